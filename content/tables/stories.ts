import type { TalkRow } from '../../src/data/tables/minigames'
import type { Keyed } from '../../src/data/tables/index'
import { WISHES } from './levels'

/** Memories that come back when a suit is complete, by suit. A line is "speaker;text", or a narration. */
export const MEMORIES: Record<number, string[]> = {
  26: [
    'A meadow, many summers ago.',
    'r1;I have looked for a clover with four leaves all day.',
    'r2;And? Did you find one?',
    'r1;No. But I found you asleep in the grass. That is luck enough.',
  ],
  23: [
    'The workshop under the observatory.',
    'r2;I have built a rocket from the old teapot.',
    'r7;Does it fly?',
    'r2;It whistles. Flying comes on Thursday.',
  ],
  27: [
    'The day of the red crown.',
    'r7;They want me to be queen. I am only nine!',
    'r18;A queen needs three things, dear: a kind heart, a straight back, and comfortable shoes.',
    'r7;Then I have two already.',
  ],
  29: [
    'By the lotus pond, at dawn.',
    'r24;Shh. They open now.',
    'r9;I can hear it! It sounds like somebody unwrapping a present.',
    'r24;That is what a morning is.',
  ],
  30: [
    'A hundred red gates, one small fox.',
    'r9;Somebody has eaten my rice cake.',
    'r25;You have rice on your nose, Orvaldin.',
    'r9;Then somebody was very clever.',
  ],
  31: [
    'The library, long after closing time.',
    'r25;I have read every book here. What do I do now?',
    'r26;Write one.',
    'And that is how our story began.',
  ],
  32: [
    'Tick, tock. A key turns in the dark.',
    'r26;Am I a girl or a clock?',
    'r17;Do you like cinnamon buns?',
    'r26;I think so.',
    'r17;Then you are a girl.',
  ],
  16: [
    'An empty stage. A broom for a microphone.',
    'r20;Thank you, thank you! You are a wonderful audience!',
    'r19;I am only here for my hat.',
    'r20;One day this hall will be full.',
    'r19;Then keep me a seat. And my hat.',
  ],
  12: [
    'Rain at the window of the little café.',
    'r17;There is a cat in the flour.',
    'r22;There is flour on the cat.',
    'r17;Then we shall call her Cupcake.',
  ],
  11: [
    'Low tide, a voice between the rocks.',
    'r19;Who sings there?',
    'r10;Nobody. Only the shells.',
    'r19;Then tell the shells that it was beautiful.',
  ],
}

export const talk_db: Keyed<TalkRow> = {
  // Opened by the developer menu.
  test0: { cmds: ['This is a story.', 'main;Hello!', 'r1;Nice to meet you.'] },
  ...Object.fromEntries(
    WISHES.flatMap(({ talk }, level): [string, TalkRow][] => (talk ? [[`level${level}`, { cmds: talk }]] : [])),
  ),
  ...Object.fromEntries(Object.entries(MEMORIES).map(([suit, cmds]) => [`suit${suit}`, { cmds }])),
}
