import { DollStage } from '../../avatar/doll/DollStage'
import { GameGlobal } from '../../core/GameGlobal'
import { ResLoader } from '../../core/loading/ResLoader'
import { mgrSound } from '../../core/mgrSound'
import { mgrI18n } from '../../core/texts/mgrI18n'
import { db } from '../../data/config/db'
import { SoundId } from '../../data/ids/SoundId'
import { UIButton } from '../../script/extensions/component/UIButton'
import { mgrStatistics } from '../../sdk/mgrStatistics'
import { mgrAlert } from '../../ui/alerts/mgrAlert'
import { Effect3D } from '../../ui/effects/Effect3D'
import { Panel3D } from '../../ui/panels/Panel3D'
import { PanelStyle } from '../../ui/panels/PanelStyle'
import { TweenUtil } from '../../ui/toolkit/TweenUtil'
import { withScene } from '../../ui/views/withScene'
import { mgrSzz } from './mgrSzz'

const EFFECTS = ['126', '127']
/** Pose 0 is the twirl with which every show begins. */
const bodyClip = (pose: number) => `pt_jiesuan-ptjs0${pose}`
const faceClip = (pose: number) => `face_pt_jiesuan-face_ptjs0${pose}`

const { tween, PROP, OPTION } = TweenUtil

/** Her own turn before the magic mirror: she picks a pose, and her doll twirls into it. */
export class PanelSzzShow extends withScene(Panel3D, 'res/ui/PanelSzzShow.json', {
  cc_tipText: 'Label',
  cc_buttonAnim1: 'UIButton',
  cc_buttonAnim2: 'UIButton',
  cc_buttonAnim3: 'UIButton',
}) {
  override panelStyle: PanelStyle = PanelStyle.FULL_SCREEN
  private stage: DollStage | undefined
  private effects: Effect3D[] = []

  private get buttons(): UIButton[] {
    return [this.buttonAnim1, this.buttonAnim2, this.buttonAnim3]
  }

  override addPreloadRes(loader: ResLoader): void {
    DollStage.addPreloadRes(loader, mgrSzz.getMyParts() ?? undefined)
  }

  override buildUi(): void {
    this.stage = new DollStage(this, {
      fov: 60,
      at: [0, 1.35, 1.1],
      turn: [-3, 0, 0],
      parts: mgrSzz.getMyParts() ?? undefined,
    })
    this.stage.doll.playIdle()
    this.tipText.text = mgrI18n.getText('panelSzzShow.2')
    for (const button of this.buttons) button.transition = UIButton.TRANSITION_NONE
  }

  private pick(pose: number): void {
    mgrStatistics.statisCommonEvent(7023)
    for (const [index, button] of this.buttons.entries()) {
      button.interactable = false
      const card = tween(button.owner.parent)
      if (index + 1 === pose) card.to(0.3, { x: 0, y: -327, ...PROP.SCALE1_2 }).to(0.2, PROP.ALPHA0)
      else card.to(0.1, PROP.SCALE_ALPHA0, OPTION.BACK_IN)
      card.hide().start()
    }
    tween(this.tipText.parent!).to(0.2, PROP.ALPHA0).hide().start()
    const loader = new ResLoader('PanelSzzShow')
    for (const clip of [0, pose].flatMap((n) => [bodyClip(n), faceClip(n)]))
      loader.addAnimationClip(db.get_animation_db(clip)?.path)
    for (const id of EFFECTS) loader.addModel(db.get_effect_db(id)?.res)
    mgrAlert.openWait(loader, () => this.isDisposed || this.perform(pose))
  }

  private perform(pose: number): void {
    const { doll } = this.stage!
    if (!doll.isInit) return this.finish()
    doll.on('Exit', this, (clip: string) => clip === bodyClip(pose) && this.scheduleOnce(0.1, this.finish))
    doll.playAnimations([bodyClip(0), bodyClip(pose)], false)
    doll.playFaceAnims(faceClip(0), faceClip(pose), undefined, false)
    mgrSound.playSound(SoundId.APPLAUSE)
    this.effects = EFFECTS.map((id) => GameGlobal.poolManager.get(Effect3D, id)!)
    for (const effect of this.effects) effect.play(doll.position, 0, 0, this.scene3DBack)
  }

  private finish(): void {
    mgrAlert.openPanelLoading('PanelJoinSuc', undefined, () => this.close())
  }

  on_click_buttonAnim1(): void {
    this.pick(1)
  }
  on_click_buttonAnim2(): void {
    this.pick(2)
  }
  on_click_buttonAnim3(): void {
    this.pick(3)
  }

  override dispose(): void {
    for (const effect of this.effects) effect.putBack()
    this.stage?.dispose()
    super.dispose()
  }
}
