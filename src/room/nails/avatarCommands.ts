import type { Point } from '../../engine/2d/Node'

export interface Slot {
  partType: number
  index: number
}

/** What a hand can be told, with the arguments of each. The model hears it first, then the view follows. */
export interface AvatarCommands {
  /** `worldPosition` is the point of the stage from which the part flies in. */
  CMD_AVATAR_PART_REPLACE: Slot & { partId: number | null; worldPosition?: Point | undefined; bUndo?: boolean }
  CMD_AVATAR_PART_REMOVE: Slot & { bSkipMoveAction?: boolean }
  CMD_AVATAR_PART_HINT_SHOW: Slot & { partId: number }
  CMD_AVATAR_PART_HINT_HIDE: Slot
  CMD_AVATAR_DRAW_MODE_BEGIN: Slot & { dstPartId: number }
  CMD_AVATAR_DRAW_MODE_CANCEL: Slot
  CMD_AVATAR_DRAW_MODE_SUBMIT: Slot
}
export type CommandName = keyof AvatarCommands
export type Handlers = { [Name in CommandName]?: (args: AvatarCommands[Name]) => void }
