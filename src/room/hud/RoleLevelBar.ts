import type { Text } from '../../engine/2d/Text'
import { MsgHandler } from '../../core/MsgHandler'
import { ItemId } from '../../data/ids/ItemId'
import { mgrRole } from '../../data/role/mgrRole'
import type { UpChangeEvent } from '../../data/progress/UpManager'
import type { UIBarMask } from '../../script/extensions/component/UIBarMask'

/** Keeps a label and a bar of its host at the doll's level. */
export class RoleLevelBar extends MsgHandler {
  private bar: UIBarMask
  private label: Text

  constructor(bar: UIBarMask, label: Text) {
    super()
    this.bar = bar
    this.label = label
    this.refresh()
    this.registerListeners({
      UP_STATE_CHANGE: ({ itemId }: UpChangeEvent) => itemId === ItemId.ROLE_LEVEL && this.refresh(),
    })
    this.startProcMsg()
  }

  private refresh(): void {
    this.label.text = String(mgrRole.getRoleLevel())
    this.bar.progress = mgrRole.getRoleProgress()
  }

  dispose(): void {
    this.stopProcMsg()
  }
}
