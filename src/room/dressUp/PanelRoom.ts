import type { Point } from '../../engine/2d/Node'
import { GameGlobal } from '../../core/GameGlobal'
import { mgrI18n } from '../../core/texts/mgrI18n'
import { mgrSound } from '../../core/mgrSound'
import type { ResLoader } from '../../core/loading/ResLoader'
import { ColorEggId, ColorEggStep } from '../../data/activities/ColorEgg'
import { DataManagerHub } from '../../data/progress/DataManagerHub'
import { db } from '../../data/config/db'
import { mgrLevel } from '../../data/activities/mgrLevel'
import { mgrPart } from '../../data/outfits/mgrPart'
import type { Outfit, PartsMap } from '../../data/outfits/partScore'
import { RoomType } from '../../data/ids/RoomType'
import type { StyleTarget } from '../../data/tables/contests'
import { MusicId } from '../../data/ids/SoundId'
import type { AdvUserData } from '../../sdk/AdvUserData'
import { InstOrBanner } from '../../sdk/InstOrBanner'
import { mgrSdk } from '../../sdk/mgrSdk'
import { mgrStatistics } from '../../sdk/mgrStatistics'
import { AnimName } from '../../avatar/models/AnimName'
import { MainRoomScene } from '../../avatar/rooms/MainRoomScene'
import { RoleAvatar } from '../../avatar/doll/RoleAvatar'
import { mgrAlert } from '../../ui/alerts/mgrAlert'
import { UIHelper } from '../../ui/toolkit/UIHelper'
import { above } from '../above'
import { placeClue } from '../hud/placeClue'
import { PaintPartOpt } from './PaintPartOpt'
import { PartMenus, type TabNode, type Visit } from './PartMenus'
import { RoleRotateOpt } from './RoleRotateOpt'
import { passLevel, roomEndings } from './roomEndings'
import { RoomBrush } from './RoomBrush'
import { RoomMenuItem } from './RoomMenuItem'
import { RoomControls } from './RoomControls'
import { RoomPartItem } from './RoomPartItem'
import { TrialParts, TRY_ADVERT } from './TrialParts'
import { findOnStage, playWearingJoy } from './wearingJoy'
import { Panel3D } from '../../ui/panels/Panel3D'
import { PanelStyle } from '../../ui/panels/PanelStyle'
import type { RoomContext } from './RoomContext'
import { withScene } from '../../ui/views/withScene'

/** Width for which the scene is drawn; its lists grow on wider screens. */
const DRAWN_WIDTH = 576
const SCENE_WIDTH = 768
/** Seconds until the controls come in, after the camera has begun to look at her. */
const ENTRANCE = 2

/** The room in which the player paints and dresses her doll: for herself, for a customer, or for a contest. */
export class PanelRoom
  extends withScene(Panel3D, 'res/ui/PanelRoom.json', {
    cc_touchNode: 'Sprite',
    cc_topNode: 'Sprite',
    cc_topLeftNode: 'Sprite',
    cc_topRightNode: 'Sprite',
    cc_leftNode: 'Sprite',
    cc_rightNode: 'Sprite',
    cc_bottomNode: 'Sprite',
    cc_btnBack: 'UIButton',
    cc_scoreNode: 'Sprite',
    cc_barScore: 'UIBarMask',
    cc_scoreLabel: 'Label',
    cc_goalStar: 'Image',
    cc_tag1: 'Image',
    cc_tag2: 'Image',
    cc_buttonShopLvup: 'UIButton',
    cc_buttonShop: 'UIButton',
    cc_buttonColorEggClock: 'UIButton',
    cc_btnReset: 'UIButton',
    cc_btnOk: 'UIButton',
    cc_brushAnimNode: 'Sprite',
    cc_brushIcon: 'Image',
    cc_brushHead: 'Image',
    cc_hintHand: 'Sprite',
    cc_hintBrush: 'Image',
    cc_scrollMenu: 'ReuseScrollList',
    cc_scrollBg: 'Image',
    cc_scrollPart: 'ReuseScrollList',
    cc_lockToucNode: 'Sprite',
    cc_buttonEmpty1: 'UIButton',
    cc_buttonEmpty2: 'UIButton',
  })
  implements Visit
{
  override panelStyle: PanelStyle = PanelStyle.FULL_SCREEN
  declare context: RoomContext
  readonly controls = new RoomControls(this)
  /** The outfit in the making, by part type. The cells hold this very object. */
  wearParts: PartsMap = {}
  originPars: PartsMap = {}
  /** The outfit that a reset has taken off. */
  private takenOff: PartsMap | undefined
  partWeight: StyleTarget | undefined
  readonly trials = new TrialParts()

  room: MainRoomScene | undefined
  avatar: RoleAvatar | undefined
  operatePaint: PaintPartOpt | undefined
  roleOpt: RoleRotateOpt | undefined
  private brush: RoomBrush | undefined
  private menus = new PartMenus(this)
  protected override adverts = new InstOrBanner('enter_room')

  private get roomType(): RoomType {
    return this.context?.type ?? RoomType.NORMAL
  }

  override addPreloadRes(loader: ResLoader): void {
    mgrPart.addPartResList(this.context?.parts ?? mgrPart.partsWear, loader, true)
    loader.addPrefab2D('res/prefab/RoomPartItem.json')
  }

  override regGuide(): void {
    above.guide.registerGuideNode('PanelRoom.btnOk', this.btnOk.owner)
  }

  // ---- building

  override buildUi(): void {
    mgrI18n.trySetI18nImage(this.buttonShopLvup.owner, 'pnl_main_22.png')
    this.buttonShop.owner.visible = false
    this.meetGuide()
    this.controls.hideControls()
    this.prepareLists()
    this.wearParts = this.takeOutfit()
    this.originPars = mgrPart.defaultParts
    this.trials.offer()
    this.fillTag()
    this.brush = new RoomBrush(this)
    const room = (this.room = new MainRoomScene())
    room.load(() => this.onSceneReady(room))
    placeClue(this.buttonColorEggClock, ColorEggId.HUAI_BIAO, ColorEggStep.FIRST)
    this.registerMsg({
      UI_SELECT_MENU: (tab: TabNode) => tab !== this.menus.subMenu && this.selectTab(tab),
      SET_PART: (cell: RoomPartItem) => this.setPart(cell.partId),
      REMOVE_PART: (cell: RoomPartItem) => this.removePart(cell.partId),
      SET_BRUSH: (cell) => this.brush?.set(cell.partId),
      REMOVE_BRUSH: () => this.brush?.set(),
      // A clue that she finds here leads on to the next one, and nobody asks whether she keeps her new look.
      JUMP_PANEL_BEFORE: () => this.hasNewLook && mgrPart.setWearPart({ ...this.wearParts }),
      SYS_HIDE: () => this.hasNewLook && mgrPart.keepWhileHidden({ ...this.wearParts }),
      CLOSE_ROOM: () => this.close(),
      PLAY_ZANTONG_ANIM: () => this.brush?.praise(),
      GM_LEVEL_SUC: () => passLevel(this),
      ADV_SHOW_SUC: (advert: AdvUserData) => this.onAdvert(advert),
      GET_NEW_PART: (partId) => this.onNewPart(partId),
    })
    mgrSdk.tryStartRecord()
  }

  private prepareLists(): void {
    const { scrollPart, scrollMenu, scrollBg, menus } = this
    scrollPart.onItemCreate = () => new RoomPartItem()
    scrollPart.onItemChange = (cell: RoomPartItem, index) => {
      const part = menus.subMenu?.children[index]
      if (part) cell.setData(part)
    }
    scrollMenu.onItemCreate = () => new RoomMenuItem()
    scrollMenu.onItemChange = (cell: RoomMenuItem, index) => {
      const tab = menus.tabs[index]
      if (!tab) return
      cell.setData(tab)
      cell.updateWearState(menus.checkPartTypeUsed(tab.data.type))
    }
    const more = GameGlobal.canvasFitWidth - DRAWN_WIDTH
    scrollBg.width += more
    scrollBg.x -= more / 2
    scrollPart.width = scrollBg.width - 40
    scrollMenu.width = GameGlobal.canvasFitWidth
    scrollMenu.owner.x = (SCENE_WIDTH - GameGlobal.canvasFitWidth) / 2
  }

  private takeOutfit(): PartsMap {
    let parts: Outfit = this.context.parts
    if (this.roomType === RoomType.NORMAL) {
      const owned = Object.entries(mgrPart.partsWear).filter(([, id]) => DataManagerHub.mItem.isOwned(id))
      parts = Object.fromEntries(owned)
    }
    return Object.fromEntries(Object.values(parts).map((id) => [String(db.get_item_db(id)?.gid), id]))
  }

  /** Says what is asked for. */
  private fillTag(): void {
    const { roomType } = this
    this.scoreNode.visible = roomType === RoomType.LEVEL || roomType === RoomType.PVP
    if (roomType === RoomType.NORMAL) {
      mgrStatistics.statisCommonEventOnce(7011)
      mgrStatistics.statisOnStageStart(7502)
    } else if (roomType === RoomType.PVP) {
      above.pvp.startPvp()
      this.partWeight = above.pvp.curLevelDb
      mgrSound.playMusic(MusicId.DRESSING, true)
    } else if (roomType === RoomType.LEVEL) {
      mgrLevel.startLevel(mgrLevel.getLastLevel())
      this.partWeight = mgrLevel.curLevelDb
    }
    if (!this.partWeight) return
    UIHelper.loadTagIconWithData(this.partWeight, this.tag1, this.tag2)
    this.tag2.parent!.visible = this.partWeight.tag2 > 0
    this.onPartStateChange()
  }

  private onSceneReady(room: MainRoomScene): void {
    this.resNode!.addChildAt(room.scene!, 0)
    room.chagneToRoom()
    const avatar = (this.avatar = new RoleAvatar(this.wearParts))
    room.root!.add(avatar)
    avatar.playIdle()
    this.operatePaint = new PaintPartOpt(avatar, room.scene!, room.camera!)
    this.roleOpt = new RoleRotateOpt(this.touchNode, avatar)
    this.fillMenu(0)
    this.scheduleOnce(ENTRANCE, () => this.controls.showControls())
  }

  // ---- tabs

  private fillMenu(index: number): void {
    RoomMenuItem.selectType = index
    this.scrollMenu.updateList(this.menus.tabs.length)
    this.selectTab(this.menus.tabs[index]!)
  }

  private selectTab(tab: TabNode): void {
    this.brush?.set()
    this.menus.select(tab)
    this.scrollPart.stopAutoScroll()
    this.scrollPart.updateList(tab.data.count, 0)
    // Its neighbours come into sight, so that taps alone lead to every tab.
    if (!GameGlobal.isGuiding) this.scrollMenu.centerTo(tab.data.type, 0.3)
    this.moveCamera(db.get_part_type_db(tab.data.type)?.cameraIdx)
  }

  private moveCamera(view = 0): void {
    const { room } = this
    const arrive = () => {
      this.operatePaint?.syncCamera()
      if (view === 0) this.avatar?.playAnimation(AnimName.HUFU_IDLE, false)
      else this.avatar?.playIdle()
    }
    if (view === 0) room?.moveCamerToNear(arrive)
    else if (view === 1) room?.moveCamerToMid(arrive)
    else room?.moveCamerToFar(arrive)
  }

  // ---- wearing

  private setPart(partId: string): void {
    if (!this.avatar?.isInit) return
    const type = db.get_item_db(partId)!.gid!
    this.avatar.setPart(partId, true)
    this.wearParts[type] = partId
    this.onPartStateChange()
    playWearingJoy(type, this.avatar.baseBody, this.room?.camera)
  }

  private removePart(partId: string): void {
    if (!this.avatar?.isInit) return
    const type = db.get_item_db(partId)!.gid!
    const usual = this.originPars[type]
    if (usual) {
      this.setPart(usual)
      return
    }
    this.avatar.removePart(partId)
    delete this.wearParts[type]
    this.onPartStateChange()
  }

  private onPartStateChange(): void {
    if (this.partWeight) {
      const { totalScore } = mgrPart.calcLevelScore(this.wearParts, this.partWeight)
      this.controls.showScore(totalScore, this.partWeight.score)
    }
    this.scrollMenu.foreachItems((cell: RoomMenuItem | undefined) =>
      cell?.updateWearState(this.menus.checkPartTypeUsed(cell.partType)),
    )
  }

  // ---- trying parts for an advert

  private onAdvert({ advName, params }: AdvUserData): void {
    if (advName !== TRY_ADVERT || !params) return
    const tab = this.menus.subMenu
    const listed = tab?.data.count
    if (!this.menus.tryPart(params as string)) return
    if (tab!.data.count !== listed) this.scrollPart.updateList(tab!.data.count)
    GameGlobal.sendMsg('UI_SELECT_PART', params as string)
  }

  /** The cat's shop has a door in this room: she finds what she has bought in front of her. */
  private onNewPart(partId: string): void {
    const place = this.menus.addPart(partId)
    if (place !== undefined) this.scrollPart.updateList(this.menus.subMenu!.data.count, place)
  }

  // ---- buttons

  on_click_btnReset(): void {
    if (!this.avatar?.isInit) return
    const plain = mgrPart.getSelectParts() ?? mgrPart.defaultParts
    const isPlain = this.looksAsIn(plain)
    if (!isPlain) this.takenOff = { ...this.wearParts }
    // Another tap brings back what the first one took off, unless it has to wipe off a painting that was begun.
    const parts = (isPlain && !this.operatePaint?.partDb && this.takenOff) || plain
    this.avatar.setParts(mgrPart.checkDefaultParts(parts), false, null, true)
    this.brush?.set()
    for (const type of Object.keys(this.wearParts)) delete this.wearParts[type]
    Object.assign(this.wearParts, parts)
    this.onPartStateChange()
    this.scrollPart.foreachItems((cell: RoomPartItem | undefined) => cell?.resetState())
  }

  on_click_btnOk(): void {
    const commit = () => roomEndings[this.roomType].commit(this)
    if (GameGlobal.isGuiding) {
      this.scheduleOnce(0.1, commit)
      return
    }
    mgrAlert.alertDialog(mgrI18n.getText('panelRoom.1'), undefined, commit, GameGlobal.EMPTY_FUN)
  }

  on_click_btnBack(): void {
    const leave = () => {
      // Until the main screen covers the room, no call may bring back what she leaves.
      this.stopProcMsg()
      mgrSdk.resetRecordState()
      roomEndings[this.roomType].back(this)
    }
    if (GameGlobal.isGuiding || !this.hasNewLook) return leave()
    mgrAlert.alertDialog({
      title: mgrI18n.getText('panelRoom.2'),
      desc: mgrI18n.getText('panelRoom.3'),
      confirmText: mgrI18n.getText('panelRoom.4'),
      cancelText: mgrI18n.getText('panelRoom.5'),
      confirm: () => roomEndings[this.roomType].commit(this),
      cancel: leave,
      close: GameGlobal.EMPTY_FUN,
    })
  }

  /** Only her own doll would go home in the old look. */
  private get hasNewLook(): boolean {
    return this.roomType === RoomType.NORMAL && !this.looksAsIn(this.takeOutfit())
  }

  /** The doll adds what an outfit lacks. */
  private looksAsIn(outfit: PartsMap): boolean {
    const other = mgrPart.checkDefaultParts(outfit)
    const worn = mgrPart.checkDefaultParts(this.wearParts)
    return Object.keys({ ...other, ...worn }).every((type) => other[type] === worn[type])
  }

  on_click_buttonShopLvup(): void {
    mgrAlert.openPanelLoading('PanelShopLvup')
  }

  /** They only keep touches from what lies below. */
  on_click_buttonEmpty1(): void {}
  on_click_buttonEmpty2(): void {}

  // ---- for the tutorial

  private meetGuide(): void {
    above.guide.setHost('room', this, {
      getBrushPos: () => this.brush!.restingPlace,
      fingerFor: (tip) => this.brush!.fingerFor(tip),
      getCarried: () => this.brush!.carried,
      getBrowPos: (side) => this.findOnFace(side < 0 ? 'mei_r_03' : 'mei_l_03') ?? { x: 0, y: 0 },
      lockRight: (lock) => this.operatePaint && (this.operatePaint.lockRight = lock),
      lockTouch: (lock) => this.lockToucNode.setVisible(lock),
      resetMenu: () => this.resetMenu(),
    })
    this.lockToucNode.visible = above.guide.dispatchGuide('ENTER_ROOM')
  }

  private resetMenu(): void {
    const { menus } = this
    menus.resetFlag = {}
    if (!menus.subMenu) return
    this.trials.offer()
    menus.resetPartsMenu(menus.subMenu)
    this.scrollPart.updateList(menus.subMenu.data.count)
  }

  findOnFace(name: string): Point | undefined {
    return findOnStage(this.avatar?.baseFace, name, this.room?.camera)
  }

  // ---- end

  override close(immediate?: boolean): void {
    this.stopProcMsg()
    if (this.roomType === RoomType.NORMAL) mgrStatistics.statisOnStageEnd(7502)
    super.close(immediate)
  }

  override dispose(): void {
    this.brush?.dispose()
    this.operatePaint?.dispose()
    this.roleOpt?.dispose()
    this.avatar?.destroy()
    this.room?.dispose()
    this.scrollPart?.clearAllItems()
    this.scrollMenu?.clearAllItems()
    above.guide.unregisterGuideNode('PanelRoom.btnOk')
    super.dispose()
  }
}
