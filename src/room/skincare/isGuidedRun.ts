import { above } from '../above'

/** The tutorial leads her through the run. A hint for a player who hesitates is a guide, too, but changes no rule. */
export const isGuidedRun = (): boolean =>
  above.guide.isRunning('ENTER_SKINCARE') || above.guide.isRunning('wait_then_select_item_and_move_to')
