import type { Node, Point } from '../../engine/2d/Node'
import { timer } from '../../engine/frame'
import { GameGlobal } from '../../core/GameGlobal'
import { isLoading } from '../../ui/loading/isLoading'
import { mgrPanel } from '../../ui/panels/mgrPanel'
import type { PanelBase } from '../../ui/panels/PanelBase'
import { PanelLayer } from '../../ui/panels/PanelLayer'
import { PanelStyle } from '../../ui/panels/PanelStyle'
import type { Carried } from '../../room/above'
import { GuideBubble } from './GuideBubble'
import { GuideFingers } from './GuideFingers'
import { fadeSheet, GuideMask, type GuideMaskStyle } from './GuideMask'
import { GuideNodes } from './GuideNodes'
import { GuideRunner, type GuideState } from './GuideRunner'
import { mgrGuide } from './mgrGuide'

export type Step = (overlay: PanelGuide) => void

/** So many taps on the skip button end the tutorial: no child does it by chance. */
const SKIP_TAPS = 12
/** What it waits for in these states comes from the screen. */
const WAITING: ReadonlySet<GuideState> = new Set(['wait_click', 'wait_msg', 'wait_panel'])
/** In these it is about to have something tapped. */
const POINTING: ReadonlySet<GuideState> = new Set(['wait_click', 'wait_panel'])
/** Seconds for which it may keep all touches from the game and show nothing. */
const PATIENCE = 20
/** Seconds for which words cannot be tapped away. */
const READING = 0.6

const topScreen = () =>
  mgrPanel.view_stack[PanelLayer.UI]!.findLast((panel) => panel.panelStyle === PanelStyle.FULL_SCREEN)

/** The overlay that runs a guide's steps and shows what they ask for. Once it is closed, it shows nothing more. */
export class PanelGuide extends GuideNodes {
  override panelStyle: PanelStyle = PanelStyle.OVERLAY
  protected override bResetRootNode = false
  /** It has to listen before the screen that started it goes on. */
  protected override waitsForPictures = false
  protected override btnsClickSound = { centerNode: '', msgMask: '' }
  declare context: { script: readonly Step[]; context: unknown }

  runner!: GuideRunner<PanelGuide>
  /** Undoes what the script has locked, when it is broken off. */
  onForceClose: (() => void) | undefined
  private parts: { mask: GuideMask; fingers: GuideFingers; bubble: GuideBubble } | undefined
  /** The screen that the guide leads through. */
  private screen: PanelBase | undefined
  private skipTaps = 0
  /** Since when it has been in the way for nothing. */
  private idleSeconds = 0
  private isFinished = false

  get params(): unknown {
    return this.context.context
  }

  get fingerTip(): GuideFingers['tip'] {
    return this.parts?.fingers.tip
  }

  override buildUi(): void {
    const { canvasWidth, canvasHeight } = GameGlobal
    for (const node of [this.resNode!, this.blockNode, this.msgMask.owner]) node.size(canvasWidth, canvasHeight)
    this.btnJump.owner.pos(canvasWidth - this.btnJump.owner.pivotX - 10, 100 + this.btnJump.owner.pivotY)
    this.btnJump.clickDelta = this.centerNode.clickDelta = 0
    const mask = new GuideMask(this)
    this.parts = { mask, fingers: new GuideFingers(this, mask.center), bubble: new GuideBubble(this) }
    this.screen = topScreen()
    this.runner = new GuideRunner<PanelGuide>(this.context.script, this, () => this.closeGuide(false))
    this.registerMsg({
      GUD_COMPLETE_KEY: (key) => this.runner.hear(key),
      GUIDE_NODE_GONE: (key) => this.runner.awaits(key) && this.forceClose(),
      GUIDE_FORCE_CLOSE: () => this.forceClose(),
    })
    this.runner.run()
  }

  override onResourceLoadedFail(): void {
    super.onResourceLoadedFail()
    mgrGuide.finish(false)
  }

  override update(): void {
    if (!this.parts) return
    const seconds = timer.delta / 1000
    this.parts.mask.update()
    this.parts.fingers.update()
    this.idleSeconds = this.isInTheWay ? this.idleSeconds + seconds : 0
    if (this.isLeftAlone || this.idleSeconds > PATIENCE) this.forceClose()
    else this.runner.update(seconds)
  }

  /** What it waits for can never come. */
  private get isLeftAlone(): boolean {
    const { screen } = this
    const { state } = this.runner
    if (POINTING.has(state) && (this.parts!.mask.hasLostTarget || topScreen() !== screen)) return true
    return WAITING.has(state) && !!screen?.isDisposed
  }

  /** It keeps all touches from the game, and shows neither a finger nor words; while a screen loads, that one does. */
  private get isInTheWay(): boolean {
    if (!this.blockNode.visible || this.fingerTip || this.msgNode.visible || isLoading()) return false
    return this.resNode!.parent!.children.at(-1) === this.resNode && !mgrPanel.peekStack(PanelLayer.DIALOG)
  }

  // ---- mask and blocker

  moveTo(target: Node | Point, offset?: Point, width?: number, height?: number): void {
    this.parts?.mask.moveTo(target, offset, width, height)
  }

  setMaskStyle(style: GuideMaskStyle): void {
    this.parts?.mask.setStyle(style)
  }

  setMaskVisible(show: boolean, seconds = 0.2): void {
    if (!this.parts) return
    fadeSheet(this.maskNode, show ? 1 : 0, seconds)
    if (show) {
      this.setMsgMaskVisible(false)
      return
    }
    this.parts.mask.stopTracking()
    this.parts.fingers.hideTapping()
  }

  setMsgMaskVisible(show: boolean, alpha = 1, seconds = 0.3): void {
    if (!this.parts) return
    fadeSheet(this.msgMask.owner, show ? alpha : 0, seconds)
    if (show) this.setMaskVisible(false)
  }

  setBlockEnabled(on: boolean): void {
    if (this.parts) this.blockNode.visible = on
  }

  setJumpEnable(on: boolean): void {
    if (this.parts) this.btnJump.owner.visible = on
  }

  // ---- fingers

  showFingerClickAnim(): void {
    this.parts?.fingers.tap()
  }

  showFingerMoveAnim(from: Point, to: Point, pingPong = false, seconds = 1): void {
    this.parts?.mask.stopTracking()
    this.parts?.fingers.between(from, to, pingPong, seconds)
  }

  showFingerMovePathAnim(points: readonly Point[], speed = 450, endDelay = 0, hold = 0): void {
    this.parts?.mask.stopTracking()
    this.parts?.fingers.along(points, speed, endDelay, hold)
  }

  /** What the moving finger takes along. */
  carry(thing: Carried | undefined): void {
    if (thing) this.parts?.fingers.carry(thing)
  }

  /** From now on the moving finger leaves the stage to the player's own. */
  makeWay(): void {
    if (this.parts) this.parts.fingers.makesWay = true
  }

  followSprite(sprite: Node): void {
    this.parts?.fingers.follow(sprite)
  }

  hideMoveFinger(): void {
    this.parts?.fingers.hideMoving()
  }

  // ---- words

  showMsg(text: string, x = 0, y = 0, waitTap = false, mirrored = false): void {
    this.parts?.bubble.show(text, x, y, mirrored)
    if (waitTap) this.runner.hold('wait_talk')
  }

  showClickMsg(text: string, x = 0, y = 0, delay = 0, facing = true): void {
    if (!this.parts) return
    const show = () => {
      this.showMsg(text, x, y, false, !facing)
      this.parts?.bubble.askForTap()
    }
    if (delay) this.scheduleOnce(delay, show)
    else show()
    this.runner.hold('wait_free')
    this.scheduleOnce(delay + READING, () => this.runner.hold('wait_talk'))
  }

  hideMsg(): void {
    this.parts?.bubble.hide()
  }

  setHead(name: string, image: string | undefined, x: number, y: number): void {
    this.parts?.bubble.setHead(name, image, x, y)
  }

  // ---- taps

  on_click_centerNode(): void {
    this.runner.click()
  }

  on_click_msgMask(): void {
    this.runner.read()
  }

  on_click_btnJump(): void {
    if (++this.skipTaps < SKIP_TAPS) return
    mgrGuide.skipAll()
    this.closeGuide(true)
  }

  // ---- end

  /** Steps that follow in the script still act on the game. */
  closeGuide(save: boolean): void {
    if (!this.parts) return
    this.isFinished = true
    mgrGuide.finish(save)
    this.close()
  }

  /** Nothing is saved, and no further step is taken. */
  forceClose(): void {
    if (!this.parts) return
    this.runner.stop()
    this.closeGuide(false)
    this.onForceClose?.()
  }

  override dispose(): void {
    this.stopProcMsg()
    this.runner?.end()
    this.parts?.fingers.hideTapping()
    this.parts?.fingers.hideMoving()
    this.parts?.bubble.dispose()
    this.parts = undefined
    // A jump closes all panels, this one too.
    if (!this.isFinished) mgrGuide.finish(false)
    super.dispose()
  }
}
