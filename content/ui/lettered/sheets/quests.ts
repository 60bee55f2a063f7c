/*
 * Letters both quest titles with the same measures, 290 by 65 with words of at most 271, so either
 * fits the same ribbon.
 */
import { roseRim } from '../../draw/colors'
import { heading } from '../heading'
import type { LetteredSheet } from '../LetteredSheet'

export const scale = 1.5

/** Titles of the daily quests, for a ribbon. */
export default {
  pnl_quest_01: [heading(290, 38, roseRim), '每日礼物 | Daily gift | Hadiah harian | Presente do dia | Quà mỗi ngày'],
  pnl_quest_02: [heading(290, 38, roseRim), '每日任务 | Daily quests | Misi harian | Missões do dia | Nhiệm vụ ngày'],
} satisfies LetteredSheet
