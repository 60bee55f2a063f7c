/*
 * Gives the dance panels their samples; three of them stand over PanelDancePreview, the others
 * over the main screen.
 */
import type { Samples } from './Sample'

const inTheHall = { over: 'PanelDancePreview' } as const

export default {
  PanelDancePreview: {},
  PanelDanceDraw: {},
  PanelDancePreDestination: {},
  PanelDancePastRole: inTheHall,
  PanelDanceRoleGet: inTheHall,
  PanelDanceAnswer: { ...inTheHall, context: () => ({ danceAnimId: 'kongquewu-kongquewu' }) },
} satisfies Samples
