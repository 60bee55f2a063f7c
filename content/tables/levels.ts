import type { LevelRow } from '../../src/data/tables/contests'
import type { ItemRow } from '../../src/data/tables/items'
import { everydayDress, target } from './reach'
import { tag } from './styles'
import type { Style } from './styles'

interface Wish {
  /** The customer's number in `role_db`. */
  role: number
  styles: [Style, Style?]
  /** What she says on the phone before the makeup starts. */
  talk?: string[]
}

/** What customers ask for, in the order in which they call; the text table `level_db` has the titles. */
export const WISHES: Wish[] = [
  {
    role: 17,
    styles: ['sweet'],
    talk: [
      'r17;Hello, is this the fairy doll shop?',
      'main;Yes! How can we help?',
      'r17;I open my bakery today and I look like a bag of flour!',
      'r17;Please make me sweet, like strawberry cream.',
    ],
  },
  { role: 20, styles: ['lively'] },
  {
    role: 18,
    styles: ['elegant'],
    talk: [
      'r18;My dear, I am a hundred and two years old.',
      'main;You sound much younger!',
      'r18;Then let me look it, too. Something elegant for tea, please.',
    ],
  },
  { role: 23, styles: ['cool'] },
  { role: 21, styles: ['bright'] },
  {
    role: 19,
    styles: ['lively', 'cool'],
    talk: [
      'r19;Ahoy! We have found the treasure!',
      'main;Is it gold?',
      'r19;Better. It is a hundred lipsticks! Come and try them on my face.',
    ],
  },
  { role: 12, styles: ['sweet', 'bright'] },
  { role: 22, styles: ['bright', 'lively'] },
  {
    role: 10,
    styles: ['dreamy'],
    talk: [
      'r10;There will be shooting stars tonight.',
      'main;What will you wish for?',
      'r10;That they notice me. Make me shine like one of them!',
    ],
  },
  { role: 14, styles: ['elegant', 'sweet'] },
  { role: 16, styles: ['cool', 'elegant'] },
  {
    role: 20,
    styles: ['cool', 'lively'],
    talk: [
      'r20;Two thousand people have come. Two thousand!',
      'main;They came because you sing so well.',
      'r20;My knees are shaking. If my face is brave, I will be brave.',
    ],
  },
  { role: 17, styles: ['elegant', 'sweet'] },
  { role: 12, styles: ['dreamy', 'bright'] },
  {
    role: 21,
    styles: ['bright', 'elegant'],
    talk: [
      'r21;In last year’s photo I had chalk on my nose.',
      'main;And this year?',
      'r21;This year there is chalk on my ears. Help!',
    ],
  },
  { role: 23, styles: ['dreamy', 'cool'] },
  { role: 19, styles: ['cool'] },
  {
    role: 18,
    styles: ['sweet', 'elegant'],
    talk: [
      'r18;I found a letter in my hat box. From my husband, from the summer we met.',
      'main;What does it say?',
      'r18;That I was the prettiest girl on the bridge. Tonight I go back to that bridge.',
    ],
  },
  { role: 14, styles: ['dreamy', 'elegant'] },
  { role: 22, styles: ['sweet', 'dreamy'] },
  {
    role: 10,
    styles: ['bright', 'cool'],
    talk: [
      'r10;The lamp of our lighthouse is broken.',
      'main;Should we send somebody to repair it?',
      'r10;No, send me glitter. A lot of glitter. I will stand up there myself!',
    ],
  },
  { role: 16, styles: ['elegant', 'cool'] },
  { role: 12, styles: ['sweet', 'lively'] },
  { role: 20, styles: ['lively', 'dreamy'] },
  {
    role: 17,
    styles: ['sweet', 'lively'],
    talk: [
      'r17;Do you remember my first day?',
      'main;You were a bag of flour.',
      'r17;And now a princess has ordered my cake! Let us both look like the icing on it.',
    ],
  },
  { role: 23, styles: ['cool', 'bright'] },
  { role: 14, styles: ['elegant', 'dreamy'] },
  { role: 19, styles: ['dreamy', 'lively'] },
  {
    role: 21,
    styles: ['elegant', 'bright'],
    talk: [
      'r21;They gave me a prize. Me!',
      'main;You have earned it.',
      'r21;I will have to make a speech. If I forget the words, they should at least enjoy the view.',
    ],
  },
  { role: 18, styles: ['elegant', 'lively'] },
]

/** The tutorial's order: with any first doll, the two taught parts are just what it takes. */
const FIRST = { score: 25, parts: ['11015', '12013'] }

export function levels(rewards: ItemRow[]): LevelRow[] {
  return WISHES.map(({ role, styles: [first, second], talk }, level) => {
    const theme = { tag1: tag(first), tag1Weight: 1, tag2: second ? tag(second) : 0, tag2Weight: 1 }
    return {
      gid: 0,
      switchId: '',
      ...theme,
      score: target(theme, level / (WISHES.length - 1)),
      roleId: `r${role}`,
      title: `level_db.${level + 1}`,
      itemId: rewards[level]!.id,
      itemCount: 1,
      ...(talk && { talkId: `level${level}` }),
      parts: [everydayDress(theme)],
      ...(level === 0 && FIRST),
    }
  })
}
