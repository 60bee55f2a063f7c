import type { Image } from '../../engine/2d/Image'
import type { Node } from '../../engine/2d/Node'
import { isBeingScrolled } from '../../script/extensions/component/isBeingScrolled'
import { UIButton } from '../../script/extensions/component/UIButton'
import type { JumpInfoEntry } from '../../sdk/qx/channel/QXChannelInfo'
import { mgrSdk } from '../../sdk/mgrSdk'
import { TweenUtil } from '../../ui/toolkit/TweenUtil'
import { UIView } from '../../ui/views/UIView'

/** One of the maker's other games in the list; a tap leads there. */
export class MoreGameIcon extends UIView {
  private entry: JumpInfoEntry | undefined

  constructor(node: Node) {
    super()
    this.createFromNode(node)
  }

  override onCreateComplete(): void {
    const node = this.resNode!
    node.alpha = 0
    TweenUtil.tween(node).to(0.2, TweenUtil.PROP.ALPHA1).start()
    const icon = this.getChild('icon')!
    icon.addComponent(UIButton)
    icon.on('uibutton_click', this, () => {
      if (this.entry && !isBeingScrolled(icon)) mgrSdk.jumpOtherGame(this.entry.index, 'list')
    })
  }

  setGameInfo(entry: JumpInfoEntry): void {
    this.entry = entry
    this.getChild<Image>('icon')!.skin = entry.url
  }
}
