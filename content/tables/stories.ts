/*
 * Builds the table of talks, each a list of commands whose pieces are parted by semicolons. A
 * suit's memory takes its lines from `MEMORIES` and its background and moods from `STAGING`; a
 * level's chat holds only speakers and text keys. Both kinds share one table, told apart by how
 * their keys begin.
 */
import type { TalkRow } from '../../src/data/tables/minigames'
import type { Keyed } from '../../src/data/tables/index'
import { type Place, placePicture } from '../stories/cast'
import { WISHES } from './levels'
import { MEMORIES } from './memories'

/** Where each suit's memory plays, and the mood of each line; "-" is a narration or her usual smile. */
const STAGING: Record<number, [Place, moods: string]> = {
  1: ['garden', '- sad - surprise'],
  2: ['sea', '- sad - laugh'],
  3: ['night', '- sad - surprise'],
  4: ['bakery', '- sad laugh laugh'],
  5: ['garden', '- sad - laugh'],
  6: ['garden', '- sad - laugh'],
  7: ['library', '- sad surprise laugh'],
  8: ['sea', '- sad - laugh'],
  9: ['bakery', '- surprise - laugh'],
  10: ['garden', '- surprise - laugh'],
  11: ['sea', '- surprise - laugh'],
  12: ['bakery', '- surprise - laugh'],
  13: ['garden', '- sad - laugh'],
  14: ['garden', '- sad surprise laugh'],
  15: ['sea', '- - surprise laugh'],
  16: ['stage', '- laugh surprise - laugh'],
  17: ['night', '- sad - -'],
  18: ['bakery', '- sad - laugh'],
  19: ['sea', '- sad - laugh'],
  22: ['bakery', '- sad - laugh'],
  23: ['night', '- - surprise laugh'],
  24: ['library', '- sad - -'],
  25: ['bakery', '- - surprise laugh'],
  26: ['bakery', '- sad - laugh'],
  27: ['stage', '- surprise - laugh'],
  28: ['sea', '- surprise - laugh'],
  29: ['garden', '- - surprise laugh'],
  30: ['garden', '- sad surprise laugh'],
  31: ['garden', '- sad - surprise'],
  32: ['library', '- sad - surprise laugh'],
}

function memory(suit: number, lines: string[]): TalkRow {
  const [place, moods] = STAGING[suit] ?? ['garden', '']
  const cmds = lines.map((line, index) => {
    // Moods go by position: for suit 1, "- sad - surprise" leaves the first line bare and ends the
    // second in ";sad". Lines beyond the last mood stay bare.
    const mood = moods.split(' ')[index] ?? '-'
    return mood === '-' ? line : `${line};${mood}`
  })
  return { cmds, bgImage: placePicture(place) }
}

/**
 * Level and line, both from 1, are joined with nothing between: line two of level 0 is `chats.12`.
 * Keys stay distinct while talks have fewer than ten lines.
 */
const chat = (level: number, speakers: string): TalkRow => ({
  cmds: speakers.split(' ').map((speaker, line) => `${speaker};chats.${level + 1}${line + 1}`),
})

/**
 * `suit_db` points here by `talkId`, such as `suit5`, so both must spell these keys alike.
 */
export const talk_db: Keyed<TalkRow> = {
  // Opened by the developer menu.
  test0: { cmds: ['This is a story.', 'r2;Hello!', 'r1;Nice to meet you.;laugh'] },
  ...Object.fromEntries(WISHES.flatMap(({ talk }, level) => (talk ? [[`level${level}`, chat(level, talk)]] : []))),
  ...Object.fromEntries(Object.entries(MEMORIES).map(([suit, lines]) => [`suit${suit}`, memory(Number(suit), lines)])),
}
