import type { ContextOf, PanelName } from '../../core/PanelName'
import type { PlayerWishes } from './preparePlayer'

/** How a panel is opened without playing the way to it. */
export interface Sample<Key extends PanelName = PanelName> {
  /** Who looks at it; else a new player with her first doll. */
  player?: PlayerWishes
  /** Runs before each opening: switches settings on, starts a level, picks a rival. */
  prepare?(): void | Promise<void>
  context?(): ContextOf<Key>
  /** In place of opening it by its key, where the game has a way of its own. */
  open?(): void | Promise<void>
  /** The screen that stands behind it; by default the main screen. */
  over?: PanelName
  /** The game closes all other screens for it. */
  alone?: boolean
  /** Seconds after its opening at which a photograph shows it best, where these are not the usual three. */
  bestAfter?: number
}

/** The default export of each file in this folder that is named after an activity. */
export type Samples = { [Key in PanelName]?: Sample<Key> }
