import { GameGlobal } from '../../core/GameGlobal'
import { Logger } from '../../core/Logger'
import { mgrSound } from '../../core/mgrSound'
import type { ResLoader } from '../../core/loading/ResLoader'
import { ItemId } from '../../data/ids/ItemId'
import { mgrOffline } from '../../data/activities/mgrOffline'
import { mgrPart } from '../../data/outfits/mgrPart'
import { mgrRank } from '../../data/activities/mgrRank'
import { mgrRole } from '../../data/role/mgrRole'
import { RoleState } from '../../data/role/RoleState'
import { MusicId } from '../../data/ids/SoundId'
import type { ContractArrivalContext } from '../../room/contract/ContractIntroData'
import { CurrencyBar } from '../../room/hud/CurrencyBar'
import { RoleLevelBar } from '../../room/hud/RoleLevelBar'
import { InstOrBanner } from '../../sdk/InstOrBanner'
import { mgrSdk } from '../../sdk/mgrSdk'
import { mgrStatistics } from '../../sdk/mgrStatistics'
import { PanelStyle } from '../../ui/panels/PanelStyle'
import { mgrGuide } from '../guide/mgrGuide'
import { autoOpen } from './autoOpen'
import { type Badges, makeBadges } from './badges'
import { CatCoins } from './CatCoins'
import { ChannelWidgets } from './ChannelWidgets'
import { MagicBox } from './MagicBox'
import { MainArrival } from './MainArrival'
import { MainDoll } from './MainDoll'
import { MainDoors } from './MainDoors'
import { MainMenu } from './MainMenu'
import { MAIN_QUEST, MainQuestBar } from './MainQuestBar'
import { SettingsDrawer } from './SettingsDrawer'

/** Seconds between her waking and the menu. */
const MENU_DELAY = 0.9
const HIDDEN_BAR = -240
const Effect = { LEVEL: '114', PLAY: '155', SNOW: '192' } as const
const QuestType = { DAILY: 8, COLOR_EGG: 11 } as const
const PLAY_STAGE = 7505

/** The screen that everything starts from: the doll in her room, and the way to all that can be done with her. */
export class PanelMain extends MainDoors {
  /** Play was tapped; the next main screen ends the statistics of it. */
  static enterHuDongGame = false

  override panelStyle: PanelStyle = PanelStyle.FULL_SCREEN
  // It is open while all other screens load, and would keep their pictures for good.
  protected override keepsPictures = false
  declare context: ContractArrivalContext | undefined

  private stageDoll = new MainDoll(this)
  private arrival: MainArrival | undefined
  private magic: MagicBox | undefined
  private menu!: MainMenu
  private drawer!: SettingsDrawer
  private questBar!: MainQuestBar
  private cat!: CatCoins
  private channel: ChannelWidgets | undefined
  private tips: Badges | undefined
  private currencyBar: CurrencyBar | undefined
  private roleLevel: RoleLevelBar | undefined
  private waitingForFocus: (() => void)[] = []

  override addPreloadRes(loader: ResLoader): void {
    mgrPart.addPartResList(mgrPart.partsWear, loader)
  }

  override regGuide(): void {
    mgrGuide.registerGuideNode('PanelMain.buttonPlay', this.buttonPlay.owner)
    mgrGuide.registerGuideNode('PanelMain.buttonWeiTuo', this.buttonEntrust.owner)
  }

  override onFocus(focused: boolean): void {
    super.onFocus(focused)
    this.channel?.onFocus(focused)
    if (!focused) return
    // The memory to which the dot has called her may be watched by now, which costs and brings nothing.
    this.tips?.dreamTip.updateTip()
    for (const call of this.waitingForFocus.splice(0)) call()
    this.getEffect(Effect.SNOW, false)?.play()
  }

  // ---- building

  override buildUi(): void {
    const arrives = Boolean(this.context?.data)
    mgrRank.setPlayerName()
    mgrSdk.getFollowOfficialAccountState()
    if (!GameGlobal.isGuiding) {
      this.adverts = new InstOrBanner('enter_main')
      this.adverts.onFocus(true)
    }
    if (!mgrGuide.dispatchGuide('ENTER_MAIN')) autoOpen.onEntry({ arrives, sleeps: MainDoll.hasIncome })
    this.buildMenu(mgrOffline.firstPlayGame || arrives)
    if (mgrOffline.firstPlayGame) {
      mgrOffline.firstPlayGame = false
      mgrOffline.resetOfflineTime()
      MainDoll.offlineShowed = true
    }
    this.init3D()
    this.tips = makeBadges(this)
    this.channel = new ChannelWidgets(this)
    mgrSound.playMusic(MusicId.HOME, true)
    this.menu.playIdleAnims()
    this.listen(this.tips)
    if (PanelMain.enterHuDongGame) {
      PanelMain.enterHuDongGame = false
      mgrStatistics.statisOnStageEnd(PLAY_STAGE)
    }
    this.addEffect(Effect.SNOW).play()
  }

  private buildMenu(firstGame: boolean): void {
    this.menu = new MainMenu(this, firstGame)
    this.questBar = new MainQuestBar(this)
    const items = [this.buttonSetting.owner, this.buttonSign.owner]
    this.drawer = new SettingsDrawer(this.buttonSettingBox, this.imageSettingBg, items)
    this.currencyBar = new CurrencyBar()
    this.currencyBar.setParent(this.topNode)
    this.currencyBar.y = HIDDEN_BAR
    this.roleLevel = new RoleLevelBar(this.barLevel, this.labelLevel)
    this.buttonCoin.stopPropagation = true
    this.cat = new CatCoins(this)
    this.boxMagic.visible = false
    const glow = this.addEffect(Effect.LEVEL)
    glow.followTarget(this.labelLevel, this.cameraEffect, 0, -48)
    glow.setScale(0.8, 0.8, 0.8)
    this.addEffect(Effect.PLAY).followTarget(this.buttonPlay.owner, this.cameraEffect)
    this.playButtonEffects()
  }

  private playButtonEffects(): void {
    for (const id of [Effect.LEVEL, Effect.PLAY]) this.getEffect(id, false)?.play()
  }

  private init3D(): void {
    if (!this.context?.data) return this.stageDoll.start()
    try {
      this.takeOver(this.context)
    } catch (error) {
      Logger.error('error:', error)
      // Whatever went wrong on the way, the player comes home.
      this.magic?.hide()
      this.arrival?.dispose()
      this.stageDoll.dispose()
      if (!mgrGuide.isGuiding) GameGlobal.isGuiding = false
      this.stageDoll.start()
    }
  }

  /** A new doll has arrived and shows herself here. */
  private takeOver({ data, bSwitch }: ContractArrivalContext): void {
    this.stageDoll.show(data.room)
    this.stageDoll.avatar = data.avatar
    if (mgrGuide.isRunning('ENTER_MAIN')) this.magic = new MagicBox(this)
    this.arrival = new MainArrival(data, {
      onRoomShown: () => {
        mgrGuide.sendMsgKey('START_MAIN')
        this.onAwake()
        this.stageDoll.playRoleAnim()
      },
      onEnd: () => {
        this.magic?.hide()
        if (bSwitch || !mgrGuide.isGuiding) GameGlobal.isGuiding = false
        if (bSwitch) autoOpen.afterSwitch()
      },
    })
    data.avatar.tryShowXiuBiao()
    data.room.tryShowJiangZhuang()
  }

  private listen(tips: Badges): void {
    const leave = () => this.close()
    this.registerMsg({
      // Activities that take the screen without closing all others.
      JOIN_LEVEL: leave,
      JOIN_SZZ: leave,
      ENTER_PVP: leave,
      ADVERTISING_JUMP_FINISH: leave,
      DANCE_ROLE_START_ANIM: leave,
      CLASS_ROLE_START_ANIM: leave,
      START_CONTRACT: leave,
      JUMP_PANEL: (target) => this.onMsgJumpPanel(target),
      GUIDE_ALL_FINISH: () => {
        // The bar keeps away from a guide, and this one has yet to close.
        this.scheduleOnce(MENU_DELAY, () => this.questBar.show())
        autoOpen.afterSkippedTutorial((call) => this.waitingForFocus.push(call))
      },
      SIGN_UPDATE: () => {
        tips.signTip.updateTip()
        tips.settingBoxTip.updateTip()
      },
      LOTTERY_SUC: () => tips.challengeTip.updateTip(),
      SUIT_UPDATE: () => tips.suitTip.updateTip(),
      CLASS_ROLE_LEVEL_CHANGE: () => {
        this.stageDoll.avatar?.tryShowXiuBiao(true)
        this.stageDoll.room?.tryShowJiangZhuang()
      },
      MANICURE_STAGE_FINISH: () => this.stageDoll.avatar?.refreshFingernails(),
      MSG_I18N_REFRESH: () => this.questBar.refresh(),
      ITEM_CHANGE: ({ itemId }) => {
        if (itemId === ItemId.COIN) tips.dreamTip.updateTip()
        if (itemId === ItemId.ENTRUST_TICKET) tips.levelTip.updateTip()
      },
      QUEST_STATE_CHANGE: ({ questDb: { type } }) => {
        if (type === MAIN_QUEST) this.questBar.refresh()
        if (type === QuestType.DAILY) tips.questTip.updateTip()
        if (type === QuestType.COLOR_EGG) tips.classTip.updateTip()
      },
    })
  }

  /** She is there and awake: the menu may come. */
  onAwake(): void {
    this.scheduleOnce(MENU_DELAY, () => {
      this.menu.show()
      this.questBar.show()
      this.currencyBar?.moveIn(() => {
        this.cat.refresh()
        this.stageDoll.initTouch()
      })
    })
  }

  override show(): void {
    this.stageDoll.avatar?.resumeAnim()
    this.playButtonEffects()
    super.show()
  }
  override hide(): void {
    this.stageDoll.avatar?.pauseAnim()
    super.hide()
  }

  // ---- buttons whose work is done here

  on_click_buttonCoin(): void {
    this.cat.collect()
  }
  on_click_buttonSettingBox(): void {
    this.drawer.toggle()
  }
  on_click_buttonMainQuest(): void {
    this.questBar.onTap()
  }
  on_click_buttonPlay(): void {
    PanelMain.enterHuDongGame = true
    mgrStatistics.statisOnStageStart(PLAY_STAGE)
    if (!GameGlobal.isGuiding) {
      if (mgrRole.roleState === RoleState.ASLEEP) return this.stageDoll.wakeup()
      mgrStatistics.statisCommonEventOnce(3031)
    }
    this.enterPlayArea(this.questBar.gotoGuideId)
  }

  override dispose(): void {
    this.magic?.hide()
    this.questBar?.hideFinger()
    this.arrival?.dispose()
    this.stageDoll.dispose()
    for (const tip of Object.values(this.tips ?? {})) tip.dispose()
    this.roleLevel?.dispose()
    this.currencyBar?.dispose()
    this.channel?.dispose()
    super.dispose()
    mgrGuide.unregisterGuideNode('PanelMain.buttonPlay')
    mgrGuide.unregisterGuideNode('PanelMain.buttonWeiTuo')
    if (mgrGuide.isRunning('GOTO_CAT_COIN')) GameGlobal.sendMsg('GUIDE_FORCE_CLOSE')
  }
}
