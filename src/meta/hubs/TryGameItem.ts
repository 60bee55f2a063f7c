import type { Image } from '../../engine/2d/Image'
import type { Node } from '../../engine/2d/Node'
import { mgrSdk } from '../../sdk/mgrSdk'
import type { JumpInfoEntry } from '../../sdk/qx/channel/QXChannelInfo'
import { UIHelper } from '../../ui/toolkit/UIHelper'
import { UIView } from '../../ui/views/UIView'

/** Another game, with the diamonds that trying it still brings. */
export class TryGameItem extends UIView {
  private entry: JumpInfoEntry | undefined

  constructor(node: Node) {
    super()
    this.createFromNode(node)
    UIHelper.playFadein(node)
    UIHelper.addScrollViewClick(this.getChild('icon')!, () => this.tryGame(), undefined, true)
  }

  setGameInfo(entry: JumpInfoEntry): void {
    this.entry = entry
    this.getChild<Image>('icon')!.skin = entry.url
    this.getChild('countBg')!.visible = !entry.bReceived
    const reward = entry.rewards?.[0]
    if (reward) this.getChildLabel('countBg/awardCount')!.text = `*${reward[1]}`
  }

  private tryGame(): void {
    if (this.entry) mgrSdk.jumpOtherGame(this.entry.index, 'reward', this.entry.index)
  }
}
