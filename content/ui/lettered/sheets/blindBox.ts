/*
 * Pairs a title drawing with its words in five languages.
 */
import { title } from '../art'
import type { LetteredSheet } from '../LetteredSheet'

export const scale = 1.5

export default {
  pnl_manghe_01: [title(400), '魔法盲盒 | Blind Box | Kotak Misteri | Caixa Surpresa | Hộp bí mật'],
} satisfies LetteredSheet
