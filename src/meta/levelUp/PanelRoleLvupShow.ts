import { DollStage } from '../../avatar/doll/DollStage'
import { AnimName } from '../../avatar/models/AnimName'
import { GameGlobal } from '../../core/GameGlobal'
import type { ResLoader } from '../../core/loading/ResLoader'
import { mgrSound } from '../../core/mgrSound'
import { format } from '../../core/texts/format'
import { mgrI18n } from '../../core/texts/mgrI18n'
import { db } from '../../data/config/db'
import type { ItemCount } from '../../data/progress/ItemManager'
import { mgrRole } from '../../data/role/mgrRole'
import { SoundId } from '../../data/ids/SoundId'
import { mgrSdk } from '../../sdk/mgrSdk'
import { mgrAlert } from '../../ui/alerts/mgrAlert'
import { Effect3D } from '../../ui/effects/Effect3D'
import { Panel3D } from '../../ui/panels/Panel3D'
import { PanelStyle } from '../../ui/panels/PanelStyle'
import { TweenUtil } from '../../ui/toolkit/TweenUtil'
import { withScene } from '../../ui/views/withScene'

const Effect = { CONFETTI: '143', IN_HER_HAND: '136' } as const

/** The doll cheers while her badge turns to the new level; then a dialog names the reward, which is in the bag. */
export class PanelRoleLvupShow extends withScene(Panel3D, 'res/ui/PanelRoleLvupShow.json', {
  cc_badge: 'Image',
  cc_label: 'Label',
}) {
  declare context: ItemCount | undefined
  override panelStyle: PanelStyle = PanelStyle.FULL_SCREEN
  private readonly level = mgrRole.getRoleLevel()
  private stage: DollStage | undefined
  private effects: Effect3D[] = []

  override addPreloadRes(loader: ResLoader): void {
    DollStage.addPreloadRes(loader, undefined, [AnimName.SHENGJI, AnimName.FACE_SHENGJI])
    for (const id of Object.values(Effect)) loader.addModel(db.get_effect_db(id)?.res)
  }

  override buildUi(): void {
    this.showLevel(this.level - 1)
    mgrSdk.miniGameTrackEvent(`Grade${this.level}`)
    const { doll, camera } = (this.stage = new DollStage(this, { fov: 30, at: [0, 1.29, 4.12], turn: [-4, 0, 0] }))
    this.takeEffect(Effect.CONFETTI).play(null, undefined, undefined, camera)
    mgrSound.playSound(SoundId.LEVEL_WON)
    doll.whenBuilt(() => {
      this.takeEffect(Effect.IN_HER_HAND).play(null, undefined, undefined, doll.baseBody!.findChild('Guadian_handr'))
      doll.once('Exit', this, this.turnBadge)
      doll.playAnimation(AnimName.SHENGJI, false)
      doll.playFaceAnim(AnimName.FACE_SHENGJI, 0, false)
    })
    // Without her files she never comes, and the player must not be kept here.
    this.scheduleOnce(8, this.turnBadge)
  }

  private takeEffect(id: string): Effect3D {
    const effect = GameGlobal.poolManager.get(Effect3D, id)!
    effect.setPosition(0, 0, 0)
    this.effects.push(effect)
    return effect
  }

  private showLevel(level: number): void {
    this.label.text = format(mgrI18n.getText('panelRoleLvupShow.1'), level)!
  }

  private turnBadge(): void {
    if (this.isDisposed) return
    this.unschedule(this.turnBadge)
    const { tween, PROP, OPTION } = TweenUtil
    tween(this.badge, true)
      .to(0.2, PROP.SCALE0)
      .call(() => this.showLevel(this.level))
      .to(0.3, PROP.SCALE1, OPTION.BACK_OUT)
      .delay(0.5)
      .call(() => {
        const reward = this.context
        this.close()
        mgrAlert.openPanelLoading('PanelRoleLvup', reward)
      })
      .start()
  }

  override dispose(): void {
    for (const effect of this.effects.splice(0)) effect.putBack()
    this.stage?.dispose()
    super.dispose()
  }
}
