import type { LevelRow } from '../../src/data/tables/contests'
import type { ItemRow } from '../../src/data/tables/items'
import { everydayClothes, target } from './reach'
import { partRow } from './rewards'
import { tag } from './styles'
import type { Style } from './styles'

interface Wish {
  /** The customer's number in `role_db`. */
  role: number
  styles: [Style, Style?]
  /** Who speaks each line of her chat, which only the developers' menu opens; the text table `chats` has the words. */
  talk?: string
  /** What she comes in, where everyday clothes suit her wish already, or are those of the customer before. */
  parts?: string[]
}

/** What customers ask for, in the order in which they call; the text table `level_db` has the titles. */
export const WISHES: Wish[] = [
  { role: 17, styles: ['sweet'], talk: 'r17 main r17 r17' },
  { role: 20, styles: ['sweet'], parts: ['11014', '12014', '15014'] },
  { role: 18, styles: ['sweet'], talk: 'r18 main r18' },
  { role: 23, styles: ['cool'], parts: ['11015', '12015', '15015'] },
  { role: 21, styles: ['lively'] },
  { role: 19, styles: ['lively', 'cool'], talk: 'r19 main r19' },
  { role: 12, styles: ['sweet', 'bright'], parts: ['11006', '12006', '15006'] },
  { role: 22, styles: ['bright', 'lively'], parts: ['11024', '12024', '15024'] },
  { role: 10, styles: ['dreamy'], talk: 'r10 main r10' },
  { role: 14, styles: ['elegant', 'sweet'] },
  { role: 16, styles: ['cool', 'elegant'] },
  { role: 20, styles: ['cool', 'lively'], talk: 'r20 main r20' },
  { role: 17, styles: ['elegant', 'sweet'] },
  { role: 12, styles: ['dreamy', 'bright'] },
  { role: 21, styles: ['bright', 'elegant'], talk: 'r21 main r21' },
  { role: 23, styles: ['dreamy', 'cool'] },
  { role: 19, styles: ['cool'] },
  { role: 18, styles: ['sweet', 'elegant'], talk: 'r18 main r18' },
  { role: 14, styles: ['dreamy', 'elegant'] },
  { role: 22, styles: ['sweet', 'dreamy'] },
  { role: 10, styles: ['bright', 'cool'], talk: 'r10 main r10' },
  { role: 16, styles: ['elegant', 'cool'] },
  { role: 12, styles: ['sweet', 'lively'] },
  { role: 20, styles: ['lively', 'dreamy'] },
  { role: 17, styles: ['sweet', 'lively'], talk: 'r17 main r17' },
  { role: 23, styles: ['cool', 'bright'] },
  { role: 14, styles: ['elegant', 'dreamy'] },
  { role: 19, styles: ['dreamy', 'lively'] },
  { role: 21, styles: ['elegant', 'bright'], talk: 'r21 main r21' },
  { role: 18, styles: ['elegant', 'lively'], parts: ['11022', '12022', '15022'] },
]

/**
 * The first customers have the same wish, so that what the finger has taught for one does for all: with any first doll,
 * the two taught parts are just what it takes.
 */
const TAUGHT = { customers: 3, score: 22 }

/** Who changes five or six things as she likes mostly meets it, and who cares for the theme does so with four. */
const EFFORT = 0.28

/** Customers who came after all parts were shared out pay coins. */
const COINS = { itemId: '1001', itemCount: 1500 }

export function levels(rewards: ItemRow[]): LevelRow[] {
  return WISHES.map(({ role, styles: [first, second], talk, parts }, level) => {
    const theme = { tag1: tag(first), tag1Weight: 1, tag2: second ? tag(second) : 0, tag2Weight: 1 }
    const clothes = parts?.map(partRow) ?? everydayClothes(theme)
    return {
      gid: 0,
      switchId: '',
      ...theme,
      score: level < TAUGHT.customers ? TAUGHT.score : target(theme, level, EFFORT, clothes),
      roleId: `r${role}`,
      title: `level_db.${level + 1}`,
      ...(rewards[level] ? { itemId: rewards[level].id, itemCount: 1 } : COINS),
      ...(talk && { talkId: `level${level}` }),
      parts: clothes.map(({ id }) => id),
    }
  })
}
