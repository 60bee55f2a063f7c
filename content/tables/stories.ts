import type { TalkRow } from '../../src/data/tables/minigames'
import type { Keyed } from '../../src/data/tables/index'
import { WISHES } from './levels'
import { MEMORIES } from './memories'

export const talk_db: Keyed<TalkRow> = {
  // Opened by the developer menu.
  test0: { cmds: ['This is a story.', 'main;Hello!', 'r1;Nice to meet you.'] },
  ...Object.fromEntries(
    WISHES.flatMap(({ talk }, level): [string, TalkRow][] => (talk ? [[`level${level}`, { cmds: talk }]] : [])),
  ),
  ...Object.fromEntries(Object.entries(MEMORIES).map(([suit, cmds]) => [`suit${suit}`, { cmds }])),
}
