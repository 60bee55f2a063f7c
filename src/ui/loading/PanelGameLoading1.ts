import { ResType } from '../../engine/loader/ResType'
import { GameGlobal } from '../../core/GameGlobal'
import { MathUtil } from '../../core/util/MathUtil'
import { mgrRes } from '../../core/loading/mgrRes'
import { ResLoader } from '../../core/loading/ResLoader'
import { Timer } from '../../core/Timer'
import { mgrRole } from '../../data/role/mgrRole'
import { SPINE_DB_ID } from '../../data/ids/SPINE_DB_ID'
import { frontEffects } from '../effects/frontEffects'
import { LoaderPanelBase } from './LoaderPanelBase'
import { mgrPanel, type PanelRef } from '../panels/mgrPanel'
import type { PanelBase } from '../panels/PanelBase'
import { Spine } from '../effects/Spine'
import { spaces } from '../toolkit/spaces'
import { TweenUtil } from '../toolkit/TweenUtil'
import { withScene } from '../views/withScene'
import { loader } from '../../engine/loader/Loader'

interface GameLoadingContext {
  loader?: ResLoader
  panel?: PanelRef
  context?: unknown
  /** The screen is covered: old panels can go. */
  onOpenBefore?: () => void
}

const FADE = 0.5
/** Seconds for which the screen stands at least, so that it does not flicker past. */
const SHORTEST = 2.5
const PICTURES = 3
const pictureOf = (index: number) => `res/ui/pnl_loading/role${index}.png`

/** The transition into another part of the game. */
export class PanelGameLoading1 extends withScene(LoaderPanelBase, 'res/ui/PanelGameLoading1.json', {
  cc_bg: 'Image',
  cc_roleSprite: 'Image',
  cc_animNode: 'Sprite',
  cc_followTarget: 'Sprite',
  cc_kouHong: 'Sprite',
  cc_button: 'UIButton',
}) {
  private static nextRoleIdx = 0

  // It keeps further taps off the old screen from the first moment.
  protected override waitsForPictures = false
  declare context: GameLoadingContext
  private anim: Spine | undefined
  private panelInstance: PanelBase | undefined
  private shownAt = 0

  on_click_button(): void {}

  override buildUi(): void {
    this.anim = GameGlobal.poolManager.get(Spine, SPINE_DB_ID.qieping)
    this.anim?.setParent(this.animNode)
    this.anim?.setPosition(0, 0)
    this.anim?.setAlpha(0)
    this.bg!.alpha = 0
    this.roleSprite.alpha = 0
    this.roleSprite.skin = pictureOf(PanelGameLoading1.nextRoleIdx)
    this.prepareTarget()
    // Without its pictures it would cover nothing: until they have come the old screen stays.
    loader.load(this.prefab!.pictures, ResType.IMAGE, () => this.cover())
  }

  private cover(): void {
    if (this.isDisposed) return
    const { tween, PROP } = TweenUtil
    this.shownAt = Timer.time
    this.playSparks('129')
    tween(this.bg!)
      .to(FADE, PROP.ALPHA1)
      .call(() => this.onCovered())
      .start()
    this.chooseNextPicture()
    this.scheduleOnce(FADE, this.startLoader)
  }

  /** All that the target needs is asked for at once, but not before the cover has faded in. */
  protected override startLoader(): boolean {
    this.panelInstance?.fetchAhead()
    return super.startLoader()
  }

  private playSparks(effectId: string): void {
    frontEffects.playParticleEffect(effectId, { x: GameGlobal.centerX, y: GameGlobal.centerY }, 1.5, 0.5)
  }

  private onCovered(): void {
    this.anim?.setAlpha(1)
    this.anim?.play(`idle${MathUtil.random(2)}`, false)
    this.context.onOpenBefore?.()
    TweenUtil.tween(this.roleSprite).delay(0.2).to(0.4, { alpha: 0.4 }).delay(0.6).to(0.4, { alpha: 1 }).start()
  }

  /** Never the same picture twice in a row. */
  private chooseNextPicture(): void {
    PanelGameLoading1.nextRoleIdx = (PanelGameLoading1.nextRoleIdx + MathUtil.random(2)) % PICTURES
    mgrRes.loadRes(pictureOf(PanelGameLoading1.nextRoleIdx), ResType.IMAGE)
  }

  private prepareTarget(): void {
    const { panel, context } = this.context
    const panelClass = panel && mgrPanel.getPanelClass(panel)
    if (!panelClass) return
    const files = (this.context.loader ??= new ResLoader('PanelGameLoading1'))
    const target = (this.panelInstance = new panelClass(context))
    if (target.resourceName.endsWith('.json')) files.addPrefab2D(target.resourceName)
    target.addPreloadRes(files)
  }

  override update(): void {
    super.update()
    const { x, y } = spaces.local2local(this.followTarget, this.bg!)
    this.kouHong.pos(x, y)
  }

  protected override onLoadProgress(): void {}

  protected override onLoadComplete(): boolean {
    const left = this.shownAt + SHORTEST - Timer.time
    if (left > 0) this.scheduleOnce(left, this.openTarget)
    else this.openTarget()
    return false
  }

  /** The cover stays until the target has its pictures, too. */
  private openTarget(): void {
    const { panelInstance, context } = this
    if (!panelInstance) return this.uncover()
    mgrPanel.openPanelInstance(panelInstance, context.panel!, false, (ok) => {
      this.uncover()
      // The old screens are gone by now: without a new one the player would stand before nothing.
      if (!ok) mgrRole.tryEnterMain()
    })
  }

  private uncover(): void {
    if (this.isDisposed) return
    this.playSparks('128')
    // Its file may have come late, and it still plays.
    TweenUtil.tween(this.animNode).delay(0.5).to(FADE, TweenUtil.PROP.ALPHA0).start()
    TweenUtil.tween(this.bg!)
      .delay(0.5)
      .to(FADE, TweenUtil.PROP.ALPHA0)
      .call(() => this.close())
      .start()
  }

  override dispose(): void {
    if (this.anim) GameGlobal.poolManager.put(this.anim)
    this.anim = undefined
    super.dispose()
  }
}
