import { GameGlobal } from '../../core/GameGlobal'
import { Logger } from '../../core/Logger'
import { mgrSound } from '../../core/mgrSound'
import { hasModule } from '../../core/requireModule'
import type { ResLoader } from '../../core/loading/ResLoader'
import { ItemId } from '../../data/ids/ItemId'
import type { ItemChangeEvent } from '../../data/progress/ItemManager'
import { JumpTarget } from '../../data/ids/JumpTarget'
import { mgrOffline } from '../../data/activities/mgrOffline'
import { mgrPart } from '../../data/outfits/mgrPart'
import { mgrRank } from '../../data/activities/mgrRank'
import { mgrRole } from '../../data/role/mgrRole'
import { Msg } from '../../data/ids/Msg'
import type { QuestStateChangeEvent } from '../../data/progress/QuestManager'
import { RoleState } from '../../data/role/RoleState'
import { RoomType } from '../../data/ids/RoomType'
import { above } from '../../room/above'
import type { ContractArrivalContext } from '../../room/contract/ContractIntroData'
import { CurrencyBar } from '../../room/hud/CurrencyBar'
import { RoleLevelBar } from '../../room/hud/RoleLevelBar'
import { mgrSkincare } from '../../room/skincare/mgrSkincare'
import { PanelContract } from '../../room/contract/PanelContract'
import { InstOrBanner } from '../../sdk/InstOrBanner'
import { mgrSdk } from '../../sdk/mgrSdk'
import { mgrStatistics } from '../../sdk/mgrStatistics'
import { mgrAlert } from '../../ui/alerts/mgrAlert'
import { mgrJumpPanel } from '../../ui/panels/mgrJumpPanel'
import { UITip } from '../../ui/alerts/UITip'
import { badges } from './badges'
import { CatCoins } from './CatCoins'
import { doors, isOpen, type Door } from './doors'
import { MagicBox } from './MagicBox'
import { MainArrival } from './MainArrival'
import { MainDoll } from './MainDoll'
import { MainMenu, type MenuNodes } from './MainMenu'
import { MainNodes } from './MainNodes'
import { SettingsDrawer } from './SettingsDrawer'

/** Seconds between her waking and the menu. */
const MENU_DELAY = 0.9
const HIDDEN_BAR = -240
const SNOW = '192'
const TAKE_OVERS = [
  'JOIN_LEVEL',
  'JOIN_SZZ',
  'ENTER_PVP',
  'ADVERTISING_JUMP_FINISH',
  'DANCE_ROLE_START_ANIM',
  'CLASS_ROLE_START_ANIM',
  'START_CONTRACT',
]

/** The screen that everything starts from: the doll in her room, and the way to all that can be done with her. */
export class PanelMain extends MainNodes {
  /** Play was tapped; the next main screen ends the statistics of it. */
  static enterHuDongGame = false

  private stageDoll = new MainDoll(this)
  private arrival: MainArrival | undefined
  private magic: MagicBox | undefined
  private menu: MainMenu | undefined
  private drawer: SettingsDrawer | undefined
  private cat: CatCoins | undefined
  private tips: Record<string, UITip> = {}
  private currencyBar: CurrencyBar | undefined
  private roleLevel: RoleLevelBar | undefined
  private instOrBanner: InstOrBanner | undefined

  override addPreloadRes(loader: ResLoader): void {
    mgrPart.addPartResList(mgrPart.partsWear, loader)
  }

  override regGuide(): void {
    above.guide.registerGuideNode('PanelMain.buttonPlay', this.buttonPlay.owner)
    above.guide.registerGuideNode('PanelMain.buttonWeiTuo', this.nodeOf('buttonEntrust'))
  }

  override onFocus(focused: boolean): void {
    super.onFocus(focused)
    this.instOrBanner?.onFocus(focused)
    if (focused) this.panelEffects?.find(({ effectId }) => effectId === SNOW)?.play()
  }

  // ---- building

  override buildUi(): void {
    mgrRank.setPlayerName()
    mgrSdk.getFollowOfficialAccountState()
    this.setLanguageImages()
    if (!GameGlobal.isGuiding) {
      this.instOrBanner = new InstOrBanner('enter_main')
      this.instOrBanner.onFocus(true)
    }
    this.showHotActivity()
    above.guide.dispatchGuide('ENTER_MAIN')
    this.boxMagic.visible = false
    this.buttonMainQuest.owner.visible = false
    this.menu = new MainMenu(this as unknown as MenuNodes)
    const items = [this.buttonSetting, this.buttonSign].map(({ owner }) => owner)
    const doorsInside: Door[] = ['buttonSetting', 'buttonSign']
    this.drawer = new SettingsDrawer(
      this.buttonSettingBox,
      this.imageSettingBg,
      items.filter((_, index) => isOpen(doorsInside[index]!)),
    )
    this.currencyBar = new CurrencyBar()
    this.currencyBar.setParent(this.topNode)
    this.currencyBar.y = HIDDEN_BAR
    this.roleLevel = new RoleLevelBar(this.barLevel, this.labelLevel)
    this.buttonCoin.stopPropagation = true
    this.cat = new CatCoins(this)
    if (mgrOffline.firstPlayGame) {
      mgrOffline.firstPlayGame = false
      mgrOffline.resetOfflineTime()
      MainDoll.offlineShowed = true
    }
    this.addEffect('114').followTarget(this.labelLevel, this.cameraEffect, 0, -48)
    this.getEffect('114').setScale(0.8, 0.8, 0.8)
    this.getEffect('114').play()
    this.addEffect('155').followTarget(this.buttonPlay.owner, this.cameraEffect)
    this.getEffect('155').play()
    this.init3D()
    for (const [field, { isShown, interval }] of Object.entries(badges)) {
      this.tips[field] = new UITip(this.nodeOf(field), () => (isShown() ? 0 : -1), interval)
    }
    mgrSdk.getShortcutState()
    mgrSound.playMusic('bj_001', true)
    this.playIdleAnims()
    this.listen()
    if (PanelMain.enterHuDongGame) {
      PanelMain.enterHuDongGame = false
      mgrStatistics.statisOnStageEnd(7505)
    }
    this.addEffect(SNOW).play()
  }

  private init3D(): void {
    const data = this.context?.data
    if (!data) {
      this.stageDoll.start()
      return
    }
    try {
      this.takeOver(this.context!)
    } catch (error) {
      Logger.error('error:', error)
      // Whatever went wrong on the way, the player comes home.
      this.arrival?.dispose()
      if (!this.magic) GameGlobal.isGuiding = false
      this.stageDoll.start()
    }
  }

  /** A new doll has arrived and shows herself here. */
  private takeOver({ data, bSwitch }: ContractArrivalContext): void {
    this.stageDoll.show(data.room)
    this.stageDoll.avatar = data.avatar
    if (above.guide.isRunning('ENTER_MAIN')) this.magic = new MagicBox(this)
    this.arrival = new MainArrival(data, {
      onRoomShown: () => {
        above.guide.sendMsgKey('START_MAIN')
        this.onAwake()
        this.stageDoll.playRoleAnim()
      },
      onEnd: () => {
        this.magic?.hide()
        if (bSwitch || !this.magic) GameGlobal.isGuiding = false
      },
    })
    data.avatar.tryShowXiuBiao()
  }

  private listen(): void {
    const update = (field: string) => this.tips[field]?.updateTip()
    this.registerMsg({
      // Activities that take the screen without closing all others.
      ...Object.fromEntries(TAKE_OVERS.map((name) => [name, () => this.close()])),
      JUMP_PANEL: (target: JumpTarget) => this.onMsgJumpPanel(target),
      SIGN_UPDATE: () => {
        update('buttonSign')
        update('settingBox')
      },
      LOTTERY_SUC: () => update('buttonChallenge'),
      SUIT_UPDATE: () => update('buttonSuit'),
      CLASS_ROLE_LEVEL_CHANGE: () => this.stageDoll.avatar?.tryShowXiuBiao(true),
      MANICURE_STAGE_FINISH: () => this.stageDoll.avatar?.refreshFingernails(),
      [Msg.ITEM_CHANGE]: ({ itemId }: ItemChangeEvent) => {
        if (itemId === ItemId.COIN) update('buttonDream')
        if (itemId === ItemId.ENTRUST_TICKET) update('buttonEntrust')
      },
      [Msg.QUEST_STATE_CHANGE]: ({ questDb: { type } }: QuestStateChangeEvent) => {
        if (type === 8) update('buttonDaily')
        if (type === 11) update('spriteClassRoom')
      },
    })
    this.startProcMsg()
  }

  // ---- the doll's wishes

  onAwake(): void {
    this.scheduleOnce(MENU_DELAY, () => {
      this.menu?.show()
      this.currencyBar?.moveIn(() => {
        this.cat?.refresh()
        this.stageDoll.initTouch()
      })
    })
  }

  showOfflineProfit(): void {
    if (hasModule('PanelOffline')) mgrAlert.openPanelLoading('PanelOffline')
  }

  override show(): void {
    this.stageDoll.avatar?.resumeAnim()
    super.show()
  }
  override hide(): void {
    this.stageDoll.avatar?.pauseAnim()
    super.hide()
  }

  // ---- buttons

  private enter(door: Door, context?: unknown, leaves = false): void {
    mgrAlert.openPanelLoading(doors[door], context, (ok) => ok && leaves && this.close())
  }

  on_click_buttonShopLvup(): void {
    this.enter('buttonShopLvup')
  }
  on_click_buttonCoin(): void {
    this.cat?.collect()
  }
  on_click_buttonDaily(): void {
    this.enter('buttonDaily')
  }
  on_click_buttonChallenge(): void {
    this.enter('buttonChallenge')
  }
  on_click_buttonCpTest(): void {
    mgrStatistics.statisCommonEvent(2301)
    this.enter('buttonCpTest')
  }
  on_click_buttonSettingBox(): void {
    this.drawer?.toggle()
  }
  on_click_buttonSign(): void {
    this.enter('buttonSign')
  }
  on_click_buttonSetting(): void {
    this.enter('buttonSetting')
  }
  on_click_buttonRoleTest(): void {
    this.enter('buttonRoleTest', undefined, true)
  }
  on_click_buttonSuit(): void {
    this.enter('buttonSuit')
  }
  on_click_buttonHotActive(): void {
    this.enter('buttonHotActive')
  }
  on_click_buttonSwitchRole(): void {
    PanelContract.openPanel(() => this.close(), { bSwitch: true })
  }
  on_click_buttonDanceDraw(): void {
    mgrJumpPanel.jumpTo(JumpTarget.DANCE_DRAW)
    mgrStatistics.statisCommonEvent(2101)
  }
  on_click_buttonClassRoom(): void {
    this.enter('buttonClassRoom')
  }
  on_click_buttonBox(): void {
    mgrJumpPanel.jumpTo(JumpTarget.MANG_HE)
  }
  on_click_buttonFree(): void {
    mgrPart.openPanelRoom(RoomType.NORMAL, undefined, () => this.close())
  }
  on_click_buttonDream(): void {
    this.enter('buttonDream')
  }
  on_click_buttonEntrust(): void {
    this.enter('buttonEntrust')
  }

  on_click_buttonPlay(): void {
    PanelMain.enterHuDongGame = true
    mgrStatistics.statisOnStageStart(7505)
    if (!GameGlobal.isGuiding && mgrRole.roleState === RoleState.ASLEEP) {
      this.stageDoll.wakeup()
      return
    }
    if (!GameGlobal.isGuiding) mgrStatistics.statisCommonEventOnce(3031)
    const inside = !GameGlobal.isGuiding && mgrSkincare.isXinQingFull && hasModule('PanelInside')
    const panel = inside ? 'PanelInside' : 'PanelSkincare'
    if (hasModule(panel)) mgrAlert.openGameLoading(panel, undefined, () => this.close())
    else this.on_click_buttonFree()
  }

  /** Leads on where a quest points to, whether its button shows or not. */
  private onMsgJumpPanel(target: JumpTarget): void {
    const buttons: Partial<Record<JumpTarget, () => void>> = {
      [JumpTarget.SKINCARE]: () => mgrJumpPanel.jumpTo(target),
      [JumpTarget.MANG_HE]: () => mgrJumpPanel.jumpTo(target),
      [JumpTarget.INSIDE]: () => mgrJumpPanel.jumpTo(target),
      [JumpTarget.DREAM]: () => this.on_click_buttonDream(),
      [JumpTarget.ENTRUST]: () => this.on_click_buttonEntrust(),
      [JumpTarget.SWITCH_ROLE]: () => this.on_click_buttonSwitchRole(),
      [JumpTarget.ROLE_TEST]: () => this.on_click_buttonRoleTest(),
      [JumpTarget.DANCE_DRAW]: () => this.on_click_buttonDanceDraw(),
      [JumpTarget.CP_TEST]: () => this.on_click_buttonCpTest(),
      [JumpTarget.CLASS_ROOM]: () => this.on_click_buttonClassRoom(),
    }
    buttons[target]?.()
  }

  // ---- end

  override dispose(): void {
    this.stopProcMsg()
    this.magic?.hide()
    this.arrival?.dispose()
    this.stageDoll.dispose()
    for (const tip of Object.values(this.tips)) tip.dispose()
    this.roleLevel?.dispose()
    this.currencyBar?.dispose()
    this.instOrBanner?.dispose()
    above.guide.unregisterGuideNode('PanelMain.buttonPlay')
    above.guide.unregisterGuideNode('PanelMain.buttonWeiTuo')
    if (above.guide.isRunning('GOTO_CAT_COIN')) GameGlobal.sendMsg('GUIDE_FORCE_CLOSE')
    super.dispose()
  }
}
