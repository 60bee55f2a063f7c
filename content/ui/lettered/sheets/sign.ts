import { roseRim } from '../../draw/colors'
import { heading } from '../heading'
import type { LetteredSheet } from '../LetteredSheet'

export const scale = 1.5

/** Title of the sign-in, for a ribbon. */
export default {
  pnl_sign_01: [heading(290, 38, roseRim), '每日签到 | Daily presents | Kado harian | Mimos do dia | Quà điểm danh'],
} satisfies LetteredSheet
