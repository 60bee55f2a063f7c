import type { Image } from '../../engine/2d/Image'
import type { Node } from '../../engine/2d/Node'
import { loader } from '../../engine/loader/Loader'
import { ResType } from '../../engine/loader/ResType'
import { FileRecord } from '../../core/FileRecord'
import { GameGlobal } from '../../core/GameGlobal'
import { MathUtil } from '../../core/util/MathUtil'
import { mgrI18n } from '../../core/texts/mgrI18n'
import { mgrSound } from '../../core/mgrSound'
import { ResLoader } from '../../core/loading/ResLoader'
import { db } from '../../data/config/db'
import { DataManagerHub } from '../../data/progress/DataManagerHub'
import { GameGoalAction } from '../../data/ids/GameGoalAction'
import { mgrRole } from '../../data/role/mgrRole'
import { MusicId } from '../../data/ids/SoundId'
import { EffectId } from '../../data/ids/EffectId'
import type { AdvUserData } from '../../sdk/AdvUserData'
import { InstOrBanner } from '../../sdk/InstOrBanner'
import { mgrAdv } from '../../sdk/mgrAdv'
import { mgrSdk } from '../../sdk/mgrSdk'
import { mgrStatistics } from '../../sdk/mgrStatistics'
import type { UIToggle } from '../../script/extensions/component/UIToggle'
import { mgrAlert } from '../../ui/alerts/mgrAlert'
import { Panel3D } from '../../ui/panels/Panel3D'
import { PanelStyle } from '../../ui/panels/PanelStyle'
import { TweenUtil } from '../../ui/toolkit/TweenUtil'
import { above } from '../above'
import { ContractArrival } from './ContractArrival'
import { FIRST_DOLLS, firstChoiceEvent, type Offer, offerFor, placesOf, SCALE, sources } from './dolls'
import { withScene } from '../../ui/views/withScene'

interface ContractContext {
  /** The player has a doll already and looks for another. */
  bSwitch?: boolean
}

const DOLLS = 12
const ADVERT = 'switch_role'
/** Effects: round the chosen card, over the screen at the start, and the finger that shows where to tap. */
const CHOSEN = '146'
const WELCOME = '141'
/** Cards fly in from the upper right, one after another; soon the first ones can be tapped. */
const FROM = { x: 520, y: -660, scaleX: 0, scaleY: 0, alpha: 0 }
const FLIGHT = { delay: 0.25, time: 1, bend: 0.8 }
const CHOICE_DELAY = 2.5
const FINGER_DELAY = 5

/** Of the dolls that a new player can choose from, or of all. */
const portraitsOf = (all = false): string[] =>
  Array.from({ length: all ? DOLLS : FIRST_DOLLS }, (_, index) => {
    return db.get_role_db(db.get_role_contract_db(index)!.roleId)!.image
  })

/** Here the player bonds with a doll: with her first one, or with another one later on. */
export class PanelContract extends withScene(Panel3D, 'res/ui/PanelContract.json', {
  cc_bg: 'Image',
  cc_layoutBtn: 'UIHVLayout',
  cc_spriteBtnAdvFlag: 'Image',
  cc_buttonOk: 'UIButton',
  cc_buttonBox: 'UIButton',
  cc_buttonCircle: 'UIButton',
  cc_buttonClose: 'UIButton',
  cc_contractNode: 'UIToggleGroup',
  ...Object.fromEntries(Array.from({ length: DOLLS }, (_, index) => [`cc_toggleContract${index}`, 'UIToggle'])),
  ...Object.fromEntries(Array.from({ length: DOLLS }, (_, index) => [`cc_portrait${index}`, 'Image'])),
}) {
  override panelStyle: PanelStyle = PanelStyle.FULL_SCREEN
  declare context: ContractContext | undefined

  selectIndex = 0
  private oldContractIdx: number | null = null
  private bClickOk = false
  /** The doll whose advert runs; others may be tapped meanwhile. */
  private advertIndex: number | undefined
  private loadState = 0
  /** A doll is chosen, or the player is on her way back. */
  private isDecided = false
  private arrival: ContractArrival | undefined
  protected override adverts = new InstOrBanner('enter_contract')

  /** All files of the screen and of the show that follows it. */
  static getResLoader(context?: ContractContext): ResLoader {
    const loader = new ResLoader('PanelContract')
    ContractArrival.addPreloadRes(loader, context?.bSwitch === true)
    if (context?.bSwitch) loader.addImage(portraitsOf(true))
    loader.addPrefab2D('res/ui/PanelContract.json')
    return loader
  }

  static openPanel(callback?: () => void, context: ContractContext = {}): void {
    mgrAlert.openPanelLoading(PanelContract, context, (ok) => ok && callback?.(), this.getResLoader(context))
  }

  /** Asks for the dolls of a new player, who needs them before all else. */
  static fetchDolls(callback: () => void): void {
    loader.load(portraitsOf(), ResType.IMAGE, callback)
  }

  private get bSwitch(): boolean {
    return this.context?.bSwitch === true
  }
  private toggle(index: number): UIToggle {
    return (this as unknown as Record<string, UIToggle>)[`toggleContract${index}`]!
  }
  private get toggles(): UIToggle[] {
    return Array.from({ length: DOLLS }, (_, index) => this.toggle(index))
  }
  /** A mark on a doll's card. */
  private mark(index: number, name: string): Node | null {
    return this.toggle(index).owner.getChildByName(name)
  }

  // ---- opening

  override buildUi(): void {
    const { bSwitch } = this
    if (!FileRecord.getData('bNewRecord')) {
      mgrAlert.openPanelLoading('PanelLanguageDialog')
    }
    this.buttonOk.owner.visible = false
    this.spriteBtnAdvFlag.visible = false
    this.buttonClose.owner.visible = bSwitch
    this.oldContractIdx = bSwitch ? mgrRole.contractIndex : null
    this.showMarks(mgrAdv.checkActive(ADVERT))
    if (!bSwitch) this.schedule(0.3, this.tellOfDolls)
    // A new player chooses her language while they come.
    loader.load(portraitsOf(bSwitch), ResType.IMAGE, () => this.isDisposed || this.showDolls())
    if (!bSwitch) above.guide.dispatchGuide('START_GAME')
    mgrSound.playMusic(MusicId.DRESSING, true)
    mgrAlert.playParticleEffect(WELCOME, { x: GameGlobal.centerX, y: GameGlobal.centerY }, 2, 1)
    if (bSwitch) {
      mgrSdk.tryStartRecord()
      mgrStatistics.statisCommonEvent(9101)
      mgrStatistics.statisOnStageStart(13001)
    } else mgrStatistics.statisCommonEvent(1003)
    this.registerMsg({
      ADV_SHOW_SUC: ({ advName }: AdvUserData) => advName === ADVERT && this.onAdvert(),
      GUIDE_SELECT_ROLE: () => this.scheduleOnce(FINGER_DELAY, this.showFinger),
    })
  }

  /** On a weak line she may have chosen her language before the dolls are there. No focus tells: the guide has it. */
  private tellOfDolls(): void {
    if (!FileRecord.getData('bNewRecord')) return
    this.unschedule(this.tellOfDolls)
    const dolls = new ResLoader('PanelContract.dolls')
    dolls.addImage(portraitsOf())
    mgrAlert.openWait(dolls)
  }

  private showDolls(): void {
    this.unschedule(this.tellOfDolls)
    const portraits = this as unknown as Record<string, Image>
    for (const [index, skin] of portraitsOf(this.bSwitch).entries()) portraits[`portrait${index}`]!.skin = skin
    this.flyIn()
    this.scheduleOnce(CHOICE_DELAY, this.offerChoice)
  }

  /** A film on dolls that an advert gives, a lock on those that must be found. */
  private showMarks(hasAdvert: boolean): void {
    for (let index = 0; index < DOLLS; index++) {
      const locked = this.bSwitch && !mgrRole.isContractUnlock(index)
      const marks: [name: string, isShown: boolean][] = [
        ['adv', locked && hasAdvert],
        ['lock', locked && !hasAdvert],
        ['spriteLockFateTest', locked],
        ['spriteFateTest', locked],
      ]
      for (const [name, isShown] of marks) {
        const mark = this.mark(index, name)
        if (mark) mark.visible = isShown
      }
    }
    if (this.toggles.some((_, index) => this.mark(index, 'adv')?.visible)) mgrAdv.statisVideoShow(ADVERT)
  }

  private flyIn(): void {
    const places = placesOf(this.bSwitch)
    this.toggles.forEach((toggle, index) => {
      const { owner } = toggle
      const place = places[index]
      toggle.enabled = false
      owner.visible = place !== undefined
      if (!place) return
      Object.assign(owner, FROM)
      TweenUtil.tween(owner, true)
        .delay(FLIGHT.delay * index)
        .parallel(
          TweenUtil.tween().to(FLIGHT.time, { scaleX: SCALE, scaleY: SCALE, alpha: 1 }),
          TweenUtil.tween().then(TweenUtil.bezierFromTo(FLIGHT.time, FROM, place, FLIGHT.bend)),
        )
        .start()
      owner.on('ui_toggle', this, (checked: boolean) => checked && this.onToggle(index))
    })
    // Tapped again, the chosen doll stays chosen.
    this.contractNode.owner.on('all_switch_off', this, () => this.toggle(this.selectIndex).check(true))
  }

  private offerChoice(): void {
    for (const toggle of this.toggles) toggle.enabled = true
    const { owner } = this.buttonOk
    owner.visible = true
    for (const node of [owner, this.spriteBtnAdvFlag]) {
      node.alpha = 0
      TweenUtil.tween(node).to(0.2, TweenUtil.PROP.ALPHA1).start()
    }
    above.guide.registerGuideNode('PanelContract.buttonOk', owner)
    this.toggle(MathUtil.random(0, FIRST_DOLLS - 1)).check()
  }

  private showFinger(): void {
    if (this.bClickOk || this.buttonOk.owner.destroyed) return
    const finger = this.getEffect(EffectId.FINGER)
    finger.followTarget(this.buttonOk.owner, this.cameraEffect, 100)
    finger.play()
  }

  // ---- choosing

  private onToggle(index: number): void {
    this.selectIndex = index
    this.spriteBtnAdvFlag.visible = this.mark(index, 'adv')?.visible ?? false
    this.layoutBtn.updateLayout(0, true)
    const effect = this.getEffect(CHOSEN)
    effect.setScale(SCALE, SCALE, SCALE)
    effect.followTarget(this.toggle(index).owner, this.cameraEffect!)
    effect.play()
    PanelContract.playToggleClickSound()
    if (this.bSwitch && this.offerFor(index) === 'source') this.showSource(index)
  }

  private offerFor(index: number): Offer {
    const source = sources[index]
    const hasWay = source ? !source.advert || mgrAdv.getActive(source.advert) : this.mark(index, 'adv')!.visible
    return offerFor(index, { current: this.oldContractIdx, isUnlocked: mgrRole.isContractUnlock(index), hasWay })
  }

  /** Leads to the activity in which a hidden doll can be found. */
  private showSource(index: number, button = sources[index]!.button): void {
    const { text, panel, context } = sources[index]!
    const go = () => mgrAlert.openPanelLoading(panel, context, (ok) => ok && this.close())
    mgrAlert.alertDialog({
      desc: mgrI18n.getText(text),
      confirm: go,
      confirmText: mgrI18n.getText(button),
      close: GameGlobal.EMPTY_FUN,
    })
  }

  on_click_buttonOk(): void {
    this.removeEffect(EffectId.FINGER)
    this.bClickOk = true
    const { selectIndex: index } = this
    const offer = this.bSwitch && this.offerFor(index)
    if (!offer) this.choose(index)
    else if (offer === 'film') this.askAdvert(index)
    else if (offer === 'source') this.showSource(index, sources[index]!.okButton)
    else if (offer === 'ask') ContractArrival.ask(index, () => this.choose(index))
    else mgrAlert.alertText(mgrI18n.getText(offer.tip))
  }

  private askAdvert(index: number): void {
    this.advertIndex = index
    mgrAdv.statisVideoClick(ADVERT)
    mgrAdv.dispatchAdv(ADVERT, {}, true)
  }
  private onAdvert(): void {
    const index = this.advertIndex
    this.advertIndex = undefined
    if (index !== undefined) this.choose(index)
  }

  private choose(index: number): void {
    if (this.isDecided || this.isDisposed) return
    this.isDecided = true
    // Another card may have been tapped while the film ran.
    this.toggle(index).check(true)
    this.spriteBtnAdvFlag.visible = false
    TweenUtil.tween(this.buttonOk.owner, true).to(0.2, TweenUtil.PROP.ALPHA0).start()
    this.buttonOk.interactable = false
    this.onSelect(index)
  }

  // ---- the chosen doll comes

  private onSelect(index: number): void {
    const { oldContractIdx: old, bSwitch } = this
    if (bSwitch) mgrStatistics.statisCommonEvent(9102 + index, index === old ? 0 : 1)
    else {
      mgrStatistics.statisCommonEvent(firstChoiceEvent(index))
      mgrStatistics.statisOnStageEnd(10002)
      mgrStatistics.statisOnStageStart(10003)
    }
    this.removeEffect(CHOSEN)
    this.arrival = ContractArrival.inPanel(this, index, {
      isFirst: !bSwitch,
      resetsOutfit: true,
      onHandOver: () => bSwitch && DataManagerHub.mGoal.commit(GameGoalAction.SWITCH_ROLE, 1),
    })
    this.arrival.bond(() => this.onReady())
    this.showChosen(index)
  }

  private showChosen(index: number): void {
    const { tween, PROP } = TweenUtil
    this.toggles.forEach((toggle, other) => {
      toggle.enabled = false
      const adv = this.mark(other, 'adv')
      if (adv) adv.visible = false
      if (other !== index) tween(toggle.owner, true).to(0.3, PROP.ALPHA0).start()
    })
    const { owner } = this.toggle(index)
    owner.zOrder = 1
    tween(owner, true)
      .to(1, { x: 0, y: 0, scaleX: 1.5, scaleY: 1.5 })
      .to(0.2, PROP.ALPHA0)
      .call(() => this.onReady())
      .start()
  }

  /** Both the files and the card's farewell are awaited. */
  private onReady(): void {
    if (++this.loadState < 2 || this.isDisposed) return
    this.buttonClose.owner.visible = false
    TweenUtil.tween(this.bg).to(0.1, TweenUtil.PROP.ALPHA0).hide().start()
    this.arrival!.play()
  }

  on_click_buttonClose(): void {
    if (this.isDecided) return
    this.isDecided = true
    mgrRole.tryEnterMain(() => this.close())
  }

  override dispose(): void {
    this.stopProcMsg()
    this.arrival?.dispose()
    above.guide.unregisterGuideNode('PanelContract.buttonOk')
    if (this.bSwitch) mgrStatistics.statisOnStageEnd(13001)
    super.dispose()
  }
}
