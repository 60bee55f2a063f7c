import { GameGlobal } from '../../../core/GameGlobal'
import { mgrSound } from '../../../core/mgrSound'
import { mgrI18n } from '../../../core/texts/mgrI18n'
import { ColorEggId, ColorEggState } from '../../../data/activities/ColorEgg'
import { mgrColorEgg } from '../../../data/activities/mgrColorEgg'
import { db } from '../../../data/config/db'
import { JumpTarget } from '../../../data/ids/JumpTarget'
import { SoundId } from '../../../data/ids/SoundId'
import { mgrAdv } from '../../../sdk/mgrAdv'
import { mgrAlert } from '../../../ui/alerts/mgrAlert'
import { UITip } from '../../../ui/alerts/UITip'
import { Effect3D } from '../../../ui/effects/Effect3D'
import { mgrJumpPanel } from '../../../ui/panels/mgrJumpPanel'
import { mgrPanel } from '../../../ui/panels/mgrPanel'
import { TweenUtil } from '../../../ui/toolkit/TweenUtil'
import { UIHelper } from '../../../ui/toolkit/UIHelper'
import { UIView } from '../../../ui/views/UIView'
import { withScene } from '../../../ui/views/withScene'
import { ADVERT, popIn, watch } from '../school'

const { NEW, OPENED, AWARD, FINISHED } = ColorEggState
const LOOKS = {
  [NEW]: { egg: 'egg', words: 'classTalk.11', effect: '191' },
  [OPENED]: { egg: 'egg_open', words: '', effect: '190' },
  [AWARD]: { egg: 'egg_open', words: 'classTalk.12', effect: '190' },
  [FINISHED]: { egg: 'egg_open', words: 'classTalk.13', effect: '' },
}
const BURST = '189'
/** The eraser's task needs no jump: it waits behind this dialog. */
const JUMPS: Record<string, JumpTarget> = {
  [ColorEggId.CLICK_BUTTERFLY]: JumpTarget.SKINCARE,
  [ColorEggId.GET_FISH]: JumpTarget.DREAM,
}

/** An egg: opened by a film, it tells its task, and pays when that is done. */
export class ClassColorEgg extends withScene(UIView, 'res/prefab/ClassColorEgg.json', {
  cc_spriteLight: 'Image',
  cc_spriteEgg: 'Image',
  cc_nodeTip: 'Sprite',
  cc_spriteTip: 'Image',
  cc_labelState: 'Label',
  cc_buttonGet: 'UIButton',
  cc_buttonGo: 'UIButton',
  cc_buttonOpen: 'UIButton',
}) {
  private questId = ''
  private effect: Effect3D | undefined
  private classTip: UITip | undefined

  override onCreateComplete(): void {
    this.classTip = new UITip(this.buttonGet.owner, () => 0)
    this.registerMsg({
      ADV_SHOW_SUC: ({ advName, params }) => advName === ADVERT.egg && params === this.questId && this.open(),
    })
  }

  fillData(questId: string): void {
    this.questId = questId
    this.callIfLoaded(() => this.refresh())
  }

  private refresh(): void {
    const state = mgrColorEgg.getState(this.questId) ?? FINISHED
    const { egg, words, effect } = LOOKS[state]
    this.spriteEgg.skin = `res/ui/pnl_class_color_eggs/${egg}.png`
    this.labelState.text = words && mgrI18n.getText(words)
    this.buttonOpen.owner.visible = state === NEW
    this.buttonGo.owner.visible = state === OPENED
    this.buttonGet.owner.visible = state === AWARD
    mgrI18n.trySetI18nImage(this.spriteTip, db.get_quest_db(this.questId)?.icon ?? '')
    if (state === OPENED) popIn(this.nodeTip)
    else this.nodeTip.visible = false
    if (state === NEW) mgrAdv.statisVideoShow(ADVERT.egg)
    if (state === AWARD) UIHelper.playBreathe(this.buttonGet.owner, 0.72, 0.88)
    this.spriteLight.visible = state === OPENED || state === AWARD
    const pulse = TweenUtil.tween().to(0.8, { alpha: 0.5 }).to(0.8, { alpha: 1 })
    if (this.spriteLight.visible) TweenUtil.tween(this.spriteLight, true).repeatForever(pulse).start()
    else TweenUtil.clearTween(this.spriteLight)
    this.sparkle(effect)
  }

  private sparkle(effectId: string): void {
    this.effect?.putBack()
    this.effect = effectId ? (GameGlobal.poolManager.get(Effect3D, effectId) ?? undefined) : undefined
    this.effect?.play(null, 0, 0, mgrAlert.scene3dfont)
    this.effect?.followTarget(this.nodeTip, mgrAlert.camerafont)
  }

  private open(): void {
    mgrColorEgg.accept(this.questId)
    this.refresh()
    mgrSound.playSound(SoundId.WAND)
    mgrAlert.playParticleEffect(BURST, UIHelper.getSelfGlobalPos(this.nodeTip), 1.5, 1)
  }

  on_click_buttonOpen(): void {
    if (mgrColorEgg.isNew(this.questId)) watch(ADVERT.egg, this.questId)
  }

  on_click_buttonGo(): void {
    // The eggs are also shown at the pond and in skincare, which must not stay behind the hall.
    const target = JUMPS[this.questId] ?? (mgrPanel.findViewByName('PanelClassRoom') ? 0 : JumpTarget.CLASS_ROOM)
    if (target) return mgrJumpPanel.jumpTo(target)
    GameGlobal.sendMsg('CLOSE_PANEL_COLOR_EGGS')
    mgrPanel.openPanelWithSingleton('PanelClassRoom')
  }

  on_click_buttonGet(): void {
    mgrColorEgg.commit(this.questId)
    this.refresh()
  }

  override dispose(): void {
    this.sparkle('')
    this.classTip?.dispose()
    super.dispose()
  }
}
