/*
 * Serves as the hall from which the player reaches the ball, the shoe, the book of dances and the
 * dancer's progress. Building it takes the hostess from the pool, starts the effects and slides
 * everything in; when that is over, either the dancer's panel or the guide follows. Focus steers
 * the rest: effects play again when it returns, and the guide ends when it is lost. Messages that
 * announce a contract make the hall close without the usual way home.
 */
import { goToBall } from './hints'
import { takeHostess } from './hostess'
import { GameGlobal } from '../../core/GameGlobal'
import { mgrGuide } from '../../meta/guide/mgrGuide'
import { InstOrBanner } from '../../sdk/InstOrBanner'
import { mgrAdv } from '../../sdk/mgrAdv'
import { mgrStatistics } from '../../sdk/mgrStatistics'
import { mgrAlert } from '../../ui/alerts/mgrAlert'
import type { Spine } from '../../ui/effects/Spine'
import { Panel3D } from '../../ui/panels/Panel3D'
import { PanelStyle } from '../../ui/panels/PanelStyle'
import { WayHome } from '../../ui/panels/WayHome'
import { TweenUtil } from '../../ui/toolkit/TweenUtil'
import { UIHelper } from '../../ui/toolkit/UIHelper'
import { withScene } from '../../ui/views/withScene'
import { isDancerDue } from './danceRules'
import { PanelDanceRoleGet } from './PanelDanceRoleGet'

const { tween, OPTION } = TweenUtil
const STATISTIC = { visit: 13002, shoe: 2601, dancer: 2602, eggs: 2604 }
const EFFECT = { petals: '192', card: '198', hostess: '201' }

/** The hall before the ball: to the dance, the crystal shoe, the book of dances and Halcyria. */
export class PanelDancePreview extends withScene(Panel3D, 'res/ui/PanelDancePreview.json', {
  cc_spriteNpc: 'Sprite',
  cc_nodeNpcEffect: 'Sprite',
  cc_nodeDanceNew: 'Image',
  cc_nodeRoleNew: 'Image',
  cc_topLeftNode: 'Sprite',
  cc_topCenterNode: 'Sprite',
  cc_buttonClose: 'UIButton',
  cc_buttonDancePre: 'UIButton',
  cc_buttonPastRole: 'UIButton',
  cc_buttonColorEgg: 'UIButton',
}) {
  override panelStyle: PanelStyle = PanelStyle.FULL_SCREEN
  protected override adverts = new InstOrBanner('enter_dance_pre', 'banner_dance_pre')
  private wayHome: WayHome | undefined
  private hostess: Spine | undefined

  override buildUi(): void {
    this.wayHome = new WayHome()
    this.hostess = takeHostess(this.spriteNpc, 'idle')
    this.buttonColorEgg.owner.visible = mgrAdv.checkActive('get_shoe_color_egg')
    UIHelper.addClickEvent(this.nodeDanceNew, () => goToBall(), undefined, 0.5, true)
    UIHelper.addClickEvent(this.nodeRoleNew, () => this.goTo('PanelShoe', STATISTIC.shoe), undefined, 0.5, true)
    mgrGuide.registerGuideNode('PanelDancePreview.buttonToDanceDraw', this.nodeDanceNew)
    this.addEffects()
    this.slideIn()
    mgrStatistics.statisOnStageStart(STATISTIC.visit)
    // The way home is cancelled before the ordinary close handler runs, because that handler calls
    // `leave`; it is still used so that the end of the visit is counted.
    const makeWay = () => {
      this.wayHome!.cancel()
      this.on_click_buttonClose()
    }
    this.registerMsg({ DANCE_ROLE_START_ANIM: makeWay, START_CONTRACT: makeWay })
  }

  private addEffects(): void {
    this.addEffect(EFFECT.petals)
    for (const card of [this.nodeDanceNew, this.nodeRoleNew])
      this.addEffect(EFFECT.card).followTarget(card, this.cameraEffect)
    this.addEffect(EFFECT.hostess).followTarget(this.nodeNpcEffect, this.cameraEffect)
    // Behind the cards and their words.
    this.resNode!.setChildIndex(this.scene3DEffect!, 1)
    this.playEffects()
  }
  private playEffects(): void {
    // Runs after building and on each return of focus, which may come before any effect has been
    // added.
    for (const effect of this.panelEffects ?? []) effect.play()
  }

  private slideIn(): void {
    this.spriteNpc.x = -768
    // Sets two different axes at once: the left group waits beyond the left edge, the centre group
    // above the top, and both tween back to 0.
    this.topLeftNode.x = this.topCenterNode.y = -200
    tween(this.spriteNpc).to(0.5, { x: 0 }, OPTION.BACK_OUT).start()
    tween(this.topLeftNode).to(0.3, { x: 0 }, OPTION.BACK_OUT).start()
    tween(this.topCenterNode).to(0.3, { y: 0 }, OPTION.BACK_OUT).start()
    for (const card of [this.nodeDanceNew, this.nodeRoleNew]) {
      // The card's place in the scene has to be read before the next line moves and shrinks it, or
      // the tween would have no target to return to.
      const place = { x: card.x, y: card.y, scaleX: 1, scaleY: 1 }
      tween(card.pos(0, -350).scale(0)).delay(0.5).to(0.4, place, OPTION.BACK_OUT).start()
    }
    // The cards wait 0.5 s and move for 0.4 s, so at 0.95 s they have just landed and the guide
    // can point at them.
    this.scheduleOnce(0.95, () => {
      // If another panel has taken the focus meanwhile, neither the dancer nor the guide may push
      // in front of it.
      if (!this.isFocus) return
      // The game may have ended during her third dance.
      if (isDancerDue()) PanelDanceRoleGet.openPanel()
      else mgrGuide.dispatchGuide('PANEL_DANCE_PREVIEW')
    })
  }

  private goTo(panel: 'PanelShoe' | 'PanelDancePastRole' | 'PanelShoeColorEggs', event: number): void {
    mgrStatistics.statisCommonEvent(event)
    mgrAlert.openPanelLoading(panel)
  }
  on_click_buttonDancePre(): void {
    mgrAlert.openPanelLoading('PanelDancePreDestination')
  }
  on_click_buttonPastRole(): void {
    this.goTo('PanelDancePastRole', STATISTIC.dancer)
  }
  on_click_buttonColorEgg(): void {
    this.goTo('PanelShoeColorEggs', STATISTIC.eggs)
  }
  on_click_buttonClose(): void {
    // Closes the stage opened in buildUi, also when a contract message makes the hall close.
    mgrStatistics.statisOnStageEnd(STATISTIC.visit)
    this.wayHome!.leave(this)
  }

  override onFocus(focused: boolean): void {
    super.onFocus(focused)
    if (focused) this.playEffects()
    else this.endGuide()
  }

  /** It does not hold the player, who may go elsewhere. */
  private endGuide(): void {
    if (mgrGuide.isRunning('PANEL_DANCE_PREVIEW')) GameGlobal.sendMsg('GUIDE_FORCE_CLOSE')
  }

  override dispose(): void {
    // Messages are stopped first, so that one sent during the teardown cannot call makeWay on a
    // panel that is already going.
    this.stopProcMsg()
    this.endGuide()
    mgrGuide.unregisterGuideNode('PanelDancePreview.buttonToDanceDraw')
    // She is borrowed and hangs below a node of this scene, so she goes back to the pool before
    // super.dispose() takes the scene down.
    if (this.hostess) GameGlobal.poolManager.put(this.hostess)
    super.dispose()
    // Comes after the teardown, and is optional because a panel disposed before buildUi has no way
    // home.
    this.wayHome?.take()
  }
}
