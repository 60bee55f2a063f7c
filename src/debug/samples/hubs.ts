/*
 * Gives these panels empty samples, so each opens over the main screen with no context.
 */
import type { Samples } from './Sample'

export default {
  PanelActiveClass: {},
  PanelActiveCp: {},
  PanelActiveCpTestPreview: {},
  PanelActiveDance: {},
  PanelActiveDanceNew: {},
  PanelActiveTest: {},
  PanelChallengePreview: {},
  PanelHotActivity: {},
  PanelTryGame: {},
} satisfies Samples
