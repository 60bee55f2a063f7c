import { Image } from '../../engine/2d/Image'
import { Node } from '../../engine/2d/Node'
import { GameGlobal } from '../../core/GameGlobal'
import { Logger } from '../../core/Logger'
import { MsgHandler } from '../../core/MsgHandler'
import { MathUtil } from '../../core/util/MathUtil'
import { UIHVLayout } from '../../script/extensions/component/UIHVLayout'
import { mgrSdk } from '../../sdk/mgrSdk'
import type { JumpInfoEntry } from '../../sdk/qx/channel/QXChannelInfo'
import { mgrPanel } from '../../ui/panels/mgrPanel'
import { PanelLayer } from '../../ui/panels/PanelLayer'
import { TweenUtil } from '../../ui/toolkit/TweenUtil'
import { UIHelper } from '../../ui/toolkit/UIHelper'

const STRIP = { width: 520, height: 115, rim: 10 }
const CELL = { width: 70, height: 95, gap: 10 }
const WINDOW = STRIP.width - 2 * STRIP.rim
/** Room for a banner advert below the strip. */
const ABOVE_BOTTOM = 200
/** Seconds at each end of the way. */
const REST = 0.3

/** The strip of the maker's other games below a dialog. There is one, and it shows while any dialog holds it. */
export class MoreGameBanner {
  static openCount = 0
  private static instance: MoreGameBanner | undefined

  static get copEnable(): boolean {
    return mgrSdk.getSubCop('b_more_game_banner') !== 0
  }

  static setBannerVisible(visible: boolean, yOffset = 0): void {
    if (visible) this.openBanner(yOffset)
    else this.closeBanner()
  }

  static openBanner(yOffset = 0): void {
    this.openCount++
    if (!this.copEnable) return
    this.instance ??= new MoreGameBanner()
    if (this.openCount === 1) this.instance.show(yOffset)
  }

  static closeBanner(): void {
    this.openCount--
    if (this.openCount < 0) Logger.warn('re close more game banner.')
    if (this.openCount === 0) this.instance?.hide()
  }

  /** Opens the strip for a dialog, whose window moves up to stay clear of it. Gives the way to let go again. */
  static holdBelow(window: Node): () => void {
    this.setBannerVisible(true)
    if (this.copEnable) this.makeRoom(window)
    return () => this.setBannerVisible(false)
  }

  private static makeRoom(window: Node): void {
    const stripTop = GameGlobal.canvasHeight / 2 - ABOVE_BOTTOM - STRIP.height
    window.centerY = Math.min(window.centerY ?? 0, stripTop - window.height / 2)
  }

  private strip = new Image()
  private row = new Node()
  private games = 0

  private constructor() {
    const { strip, row } = this
    strip.skin = 'res/ui/pnl_chn/more_game_banner_bg.png'
    strip.size(STRIP.width, STRIP.height).anchor(0.5, 1).visible = false
    const window = strip.addChild(new Node()).size(WINDOW, CELL.height).pos(STRIP.rim, STRIP.rim)
    window.clip(true)
    window.addChild(row).attach(Object.assign(new UIHVLayout(), { align: 'head' as const, space: CELL.gap }))
    const listener = new MsgHandler()
    listener.registerListeners({
      SDK_OPEN_JUMP_RESULT: ({ jumpInfo, type }) => type === 'list' && this.fill(jumpInfo),
    })
    listener.startProcMsg()
    mgrSdk.openJump('list')
  }

  private fill(entries: JumpInfoEntry[] | undefined): void {
    if (!entries?.length) return this.hide()
    if (this.games) return
    this.games = entries.length
    for (const { url, index } of entries) {
      const cell = this.row.addChild(new Node()).size(CELL.width, CELL.height)
      const icon = cell.addChild(new Image())
      icon.size(CELL.width, CELL.width).pos(0, (CELL.height - CELL.width) / 2).skin = url
      UIHelper.addClickEvent(cell, () => mgrSdk.jumpOtherGame(index, 'list'))
    }
    this.row.getComponent(UIHVLayout)!.updateLayout(0, true)
    if (this.strip.visible) this.scroll()
  }

  show(yOffset: number): void {
    mgrPanel.getLayerNode(PanelLayer.DIALOG).addChild(this.strip)
    this.strip.pos(GameGlobal.canvasWidth / 2, GameGlobal.canvasHeight - ABOVE_BOTTOM - yOffset).visible = true
    this.scroll()
  }

  private hide(): void {
    this.strip.visible = false
    TweenUtil.clearTween(this.row)
  }

  private scroll(): void {
    const beyond = this.games * (CELL.width + CELL.gap) - CELL.gap - WINDOW
    this.row.x = 0
    if (beyond <= 0) return
    const seconds = MathUtil.lerpFromInverseLerp(4, 8, 6, 10, this.games)
    const round = TweenUtil.tween().to(seconds, { x: -beyond }).delay(REST).to(seconds, { x: 0 }).delay(REST)
    TweenUtil.tween(this.row, true).repeatForever(round).start()
  }
}
