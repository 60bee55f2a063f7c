import type { Image } from '../../engine/2d/Image'
import { MsgHandler } from '../../core/MsgHandler'
import { mgrSdk } from '../../sdk/mgrSdk'
import type { JumpInfoEntry } from '../../sdk/qx/channel/QXChannelInfo'
import { TweenUtil } from '../../ui/toolkit/TweenUtil'
import { UIHelper } from '../../ui/toolkit/UIHelper'

const TYPE = 'single'

/** An icon that shows one of the maker's other games after another; a tap leads there. */
export class MoreGameSingleIcon {
  private sprite: Image
  private entry: JumpInfoEntry | undefined
  private messages = new MsgHandler()

  constructor(sprite: Image) {
    this.sprite = sprite
    sprite.visible = false
    this.messages.registerListeners({
      SDK_COP_CHANGED: () => this.check(),
      SDK_OPEN_JUMP_RESULT: ({ jumpInfo, type }) => type === TYPE && jumpInfo?.[0] && this.show(jumpInfo[0]),
    })
    this.messages.startProcMsg()
    this.check()
  }

  private check(): void {
    if (!this.sprite.visible && mgrSdk.getSubCop('b_more_game_icon')) mgrSdk.openJump(TYPE)
  }

  private show(entry: JumpInfoEntry): void {
    if (!this.entry) this.begin()
    this.entry = entry
    if (!entry.url) return
    this.sprite.visible = true
    this.sprite.skin = entry.url
  }

  private begin(): void {
    const { tween } = TweenUtil
    const wobble = tween().to(0.1, { rotation: 5 }).to(0.2, { rotation: -5 }).to(0.2, { rotation: 5 })
    const round = tween()
      .delay(1)
      .then(wobble.to(0.1, { rotation: 0 }))
      .delay(1)
      .call(() => mgrSdk.openJump(TYPE))
    tween(this.sprite).repeatForever(round).start()
    UIHelper.addClickEvent(this.sprite, () => mgrSdk.jumpOtherGame(this.entry!.index, TYPE))
  }

  dispose(): void {
    this.messages.stopProcMsg()
    TweenUtil.clearTween(this.sprite)
  }
}
