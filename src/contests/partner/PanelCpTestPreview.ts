import type { Node } from '../../engine/2d/Node'
import { mgrSound } from '../../core/mgrSound'
import { mgrI18n } from '../../core/texts/mgrI18n'
import { ColorEggId, ColorEggStep } from '../../data/activities/ColorEgg'
import { db } from '../../data/config/db'
import { mgrRole } from '../../data/role/mgrRole'
import { SoundId } from '../../data/ids/SoundId'
import { EffectId } from '../../data/ids/EffectId'
import { placeClue } from '../../room/hud/placeClue'
import { InstOrBanner } from '../../sdk/InstOrBanner'
import { mgrStatistics } from '../../sdk/mgrStatistics'
import { mgrAlert } from '../../ui/alerts/mgrAlert'
import { Panel3D } from '../../ui/panels/Panel3D'
import { PanelStyle } from '../../ui/panels/PanelStyle'
import { WayHome } from '../../ui/panels/WayHome'
import { TweenUtil } from '../../ui/toolkit/TweenUtil'
import { UIHelper } from '../../ui/toolkit/UIHelper'
import { withScene } from '../../ui/views/withScene'
import { mgrNpc } from './mgrNpc'
import { TestMode } from './partnerRules'

const EFFECT = { petals: '192', finger: EffectId.FINGER, heart: '195' }
const STATISTIC = { fixed: 2501, random: 2502, shopLocked: 2580 }

/** The hub of the partner test: two ways to summon, the album, and the nail shop, which three hearts open. */
export class PanelCpTestPreview extends withScene(Panel3D, 'res/ui/PanelCpTestPreview.json', {
  cc_spriteDoll: 'Image',
  cc_buttonRandom: 'UIButton',
  cc_buttonFixed: 'UIButton',
  cc_buttonColorEggZolvenna: 'UIButton',
  cc_spriteManicure: 'Image',
  cc_spriteHeart1: 'Sprite',
  cc_spriteHeart2: 'Sprite',
  cc_spriteHeart3: 'Sprite',
  cc_buttonCpBooks: 'UIButton',
  cc_buttonClose: 'UIButton',
}) {
  override panelStyle: PanelStyle = PanelStyle.FULL_SCREEN
  protected override adverts = new InstOrBanner('enter_cp_preview', 'banner_cp_preview')
  private wayHome: WayHome | undefined
  /** A test has just been finished; its heart is still to fly in. */
  private bAddHeart = false
  private lastIndex: TestMode | undefined
  /** The nail shop is being opened. */
  private bOpenManicure = false

  override buildUi(): void {
    this.wayHome = new WayHome()
    const roleId = db.get_role_contract_db(mgrRole.contractIndex ?? 0)?.roleId
    if (roleId) this.spriteDoll.skin = db.get_role_db(roleId)?.image
    UIHelper.addClickEvent(this.spriteManicure, () => this.onClickManicure())
    placeClue(this.buttonColorEggZolvenna, ColorEggId.ZOLVENNA, ColorEggStep.THIRD)
    this.addEffect(EFFECT.petals).play()
    this.registerMsg({ MANICURE_HEART_CHANGE: (change) => (this.bAddHeart = change?.bAdd ?? false) })
  }

  override onFocus(focused: boolean): void {
    super.onFocus(focused)
    if (!focused) return
    this.show()
    this.refreshHearts()
  }

  private refreshHearts(): void {
    const count = mgrNpc.getTestCount()
    const hearts = [this.spriteHeart1, this.spriteHeart2, this.spriteHeart3]
    hearts.forEach((heart, index) => (heart.visible = index < count))
    const newest = hearts[count - 1]
    if (!this.bAddHeart || !newest) return
    this.bAddHeart = false
    this.flyIn(newest)
  }

  private flyIn(heart: Node): void {
    const { x, y } = heart
    const button = this.lastIndex === TestMode.RANDOM ? this.buttonRandom : this.buttonFixed
    const from = heart.parent!.globalToLocal(UIHelper.getSelfGlobalPos(button.owner))
    TweenUtil.tween(heart.pos(from.x, from.y - 100))
      .to(0.5, { x, y })
      .call(() => {
        mgrAlert.playParticleEffect(EFFECT.heart, UIHelper.getSelfGlobalPos(heart), 1, 0.5)
        mgrSound.playSound(SoundId.ITEM)
        UIHelper.playBigSmallOnce(heart, 0.5, 0.6)
      })
      .start()
  }

  on_click_buttonRandom(): void {
    this.summon(TestMode.RANDOM, STATISTIC.random)
  }
  on_click_buttonFixed(): void {
    this.summon(TestMode.FIXED, STATISTIC.fixed)
  }

  private summon(index: TestMode, event: number): void {
    mgrStatistics.statisCommonEvent(event)
    mgrAlert.openGameLoading('PanelCpTest', { index })
    this.removeEffect(EFFECT.finger)
    this.lastIndex = index
  }

  private onClickManicure(): void {
    if (this.bOpenManicure) return
    if (mgrNpc.getTestCount() < mgrNpc.HEARTS) {
      this.explainHearts()
      return
    }
    this.bOpenManicure = true
    const fOnOpend = () => {
      this.bOpenManicure = false
      // The shop fills the screen, but hides nothing by its style.
      this.hide()
    }
    mgrAlert.openPanelLoading('PanelManicurePreview', { fOnOpend }, (ok) => (this.bOpenManicure = ok))
  }

  private explainHearts(): void {
    mgrStatistics.statisCommonEvent(STATISTIC.shopLocked, 0)
    mgrAlert.alertDialog({
      desc: mgrI18n.getText('panelCpTestPreview.3'),
      confirmText: mgrI18n.getText('panelCpTestPreview.4'),
      confirm: () => this.callable && this.pointAtSummon(),
    })
  }

  private pointAtSummon(): void {
    const { owner } = this.buttonFixed
    const finger = this.getEffect(EFFECT.finger)
    finger.setScale(1, 1, 1)
    finger.followTarget(owner, this.cameraEffect, owner.width / 2)
    finger.play()
    mgrStatistics.statisCommonEvent(STATISTIC.shopLocked, 1)
  }

  on_click_buttonCpBooks(): void {
    mgrAlert.openPanelLoading('PanelCpBooks')
  }

  on_click_buttonClose(): void {
    this.wayHome!.leave(this)
  }

  override dispose(): void {
    super.dispose()
    this.wayHome?.take()
  }
}
