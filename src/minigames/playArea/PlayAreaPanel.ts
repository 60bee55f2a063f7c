import type { Label } from '../../engine/2d/Label'
import type { Node, Point } from '../../engine/2d/Node'
import type { ResLoader } from '../../core/loading/ResLoader'
import { mgrI18n } from '../../core/texts/mgrI18n'
import { Tools } from '../../core/util/Tools'
import { ONE_TAP_ADVERT, type PlayGame } from '../../data/activities/PlayGame'
import { RoomType } from '../../data/ids/RoomType'
import { mgrPart } from '../../data/outfits/mgrPart'
import { mgrRole } from '../../data/role/mgrRole'
import type { AdvUserData } from '../../sdk/AdvUserData'
import { InstOrBanner } from '../../sdk/InstOrBanner'
import { mgrSdk } from '../../sdk/mgrSdk'
import { mgrStatistics } from '../../sdk/mgrStatistics'
import { RoleAvatar } from '../../avatar/doll/RoleAvatar'
import type { PlayRoomScene } from '../../avatar/rooms/PlayRoomScene'
import { CurrencyBar } from '../../room/hud/CurrencyBar'
import { PlayBottomNode } from '../../room/hud/PlayBottomNode'
import { ScoreBar } from '../../room/hud/ScoreBar'
import type { UIButton } from '../../script/extensions/component/UIButton'
import { mgrAlert } from '../../ui/alerts/mgrAlert'
import { Panel3D } from '../../ui/panels/Panel3D'
import { TweenUtil } from '../../ui/toolkit/TweenUtil'
import { UIHelper } from '../../ui/toolkit/UIHelper'
import { mgrGuide } from '../../meta/guide/mgrGuide'

/** The nodes that the scenes of both areas have. */
export const PLAY_AREA_NODES = {
  cc_topNode: 'Sprite',
  cc_topLeftNode: 'Sprite',
  cc_buttonClose: 'UIButton',
  cc_buttonFree: 'UIButton',
  cc_bottomLeftNode: 'Sprite',
  cc_bottomRightNode: 'Sprite',
  cc_bottomNode: 'Sprite',
  cc_hintNode: 'Sprite',
  cc_hintLabel: 'Label',
} as const

/** A game on offer, with its button and the label of its cool-down. */
export interface GameDoor {
  game: PlayGame
  button: UIButton
  leftTime: Label
  guide: Parameters<typeof mgrGuide.dispatchGuide>[0]
  enter(): void
}

const SLIDE = 0.3
/** How far the menus go beyond the edge of the screen, also of a wide one. */
const AWAY = 320
const Effect = { PETALS: '192', HIGHLIGHT: '149' } as const

const { tween, PROP } = TweenUtil

/** A play area: the doll in a room, two games to choose from, and the menus that make way while one of them runs. */
export abstract class PlayAreaPanel extends Panel3D {
  declare readonly topNode: Node
  declare readonly topLeftNode: Node
  declare readonly buttonClose: UIButton
  declare readonly buttonFree: UIButton
  declare readonly bottomLeftNode: Node
  declare readonly bottomRightNode: Node
  declare readonly bottomNode: Node
  declare readonly hintNode: Node
  declare readonly hintLabel: Label

  abstract readonly room: PlayRoomScene
  avatar!: RoleAvatar
  scoreBar!: ScoreBar
  playButtons!: PlayBottomNode
  /** The game that has the screen. */
  playing: PlayGame | undefined
  private currencyBar: CurrencyBar | undefined
  private doors: GameDoor[] = []
  /** The menus, each with its place on the screen and the side to which it leaves. */
  private menus: { node: Node; x: number; side: number }[] = []
  protected override adverts = new InstOrBanner('enter_enter_play')

  override addPreloadRes(loader: ResLoader): void {
    loader.addModel(this.room.resourceName)
    mgrPart.addPartResList(mgrPart.partsWear, loader, true)
  }

  /** `curIndex` is the area's place on the play bar. */
  protected buildArea(curIndex: number, doors: GameDoor[]): void {
    this.doors = doors
    mgrGuide.dispatchGuide('ENTER_PLAY')
    this.currencyBar = new CurrencyBar()
    this.currencyBar.setParent(this.topNode)
    this.scoreBar = new ScoreBar()
    this.scoreBar.setParent(this.topLeftNode)
    this.scoreBar.x = -100
    this.scoreBar.hide()
    this.playButtons = new PlayBottomNode({ curIndex, onOpenCallback: () => this.close() })
    this.playButtons.setParent(this.bottomNode)
    const menu = (side: number) => (node: Node) => ({ node, x: node.x, side })
    this.menus = [
      ...[this.buttonClose.owner.parent!, this.bottomLeftNode].map(menu(-1)),
      ...[this.buttonFree.owner.parent!, this.bottomRightNode].map(menu(1)),
    ]
    for (const { node, side } of this.menus) node.x += side * AWAY
    for (const door of doors) UIHelper.addUIButtonClick(door.button.owner, () => this.choose(door))

    this.avatar = new RoleAvatar()
    this.room.load(() => {
      this.resNode!.addChildAt(this.room.scene!, 0)
      this.room.changeToMain()
      this.room.root!.add(this.avatar)
    })
    this.showMenus()
    this.registerMsg({
      SHOW_YINDAO_EFFECT: () => this.highlightDoors(),
      ADV_SHOW_SUC: (advert: AdvUserData) => this.onAdvert(advert),
    })
    this.addEffect(Effect.PETALS).play()
  }

  override update(): void {
    for (const { game, leftTime } of this.doors) {
      const coolsDown = game.leftTime > 0
      leftTime.parent!.visible = coolsDown
      leftTime.text = coolsDown ? Tools.formatTime(game.leftTime) : ''
    }
  }

  // ---- a game begins and ends

  private choose(door: GameDoor): void {
    if (this.playing || !this.room.camera || !this.avatar.isInit) return
    mgrStatistics.statisCommonEvent(door.game.spec.statistics.chosen)
    if (mgrGuide.dispatchGuide(door.guide)) this.enter(door)
    else door.game.checkPlayable(() => this.enter(door))
  }

  private enter(door: GameDoor): void {
    if (this.playing || this.destroyed) return
    this.playing = door.game
    this.scoreBar.moveIn()
    this.scoreBar.setValue(0)
    this.playButtons.fadeOut()
    this.slideMenus(false)
    this.scheduleOnce(SLIDE, door.enter)
  }

  /** The score bar catches up; its stars fly from a point of the stage. */
  showScore(from: Readonly<Point>, delay = 0): void {
    if (this.playing) this.scoreBar.setValue(this.playing.score, delay, from)
  }

  /** Says in one line what to do, by its text key; without one the line goes. */
  showHint(key?: string): void {
    if (key) this.hintLabel.text = mgrI18n.getText(key)
    const fade = tween(this.hintNode, true)
    ;(key ? fade.show().to(SLIDE, PROP.ALPHA1) : fade.to(SLIDE, PROP.ALPHA0).hide()).start()
  }

  /** Back to the choice of games. */
  showMenus(): void {
    this.playing = undefined
    this.scoreBar.moveOut()
    this.playButtons.fadeIn()
    this.slideMenus(true)
    this.showHint()
    this.avatar.playIdle()
  }

  /** The result screen hands out what was won. */
  showResult(game: PlayGame, byAdvert = false): void {
    const result = game.finish(byAdvert)
    mgrAlert.openPanelLoading('PanelOverCommon', result, (ok) => ok || result.items.pay())
  }

  private onAdvert({ advName, params }: AdvUserData): void {
    if (advName !== ONE_TAP_ADVERT) return
    const gameName = (params as { gameName?: string } | null)?.gameName
    const door = this.doors.find(({ game }) => game.name === gameName)
    if (door) this.showResult(door.game, true)
  }

  private slideMenus(shown: boolean): void {
    // A tap that misses a butterfly must not open the coin shop over a game that runs on.
    this.topNode.mouseEnabled = shown
    for (const _ of this.doors) this.removeEffect(Effect.HIGHLIGHT)
    for (const { node, x, side } of this.menus) {
      if (shown) UIHelper.playMoveIn(node, x, SLIDE)
      else UIHelper.playMoveOut(node, x + side * AWAY, SLIDE)
    }
  }

  private highlightDoors(): void {
    for (const { button } of this.doors) {
      const effect = this.addEffect(Effect.HIGHLIGHT)
      effect.followTarget(button.owner, this.cameraEffect)
      effect.play()
    }
  }

  // ---- leaving

  on_click_buttonClose(): void {
    if (!this.playing) mgrRole.tryEnterMain(() => this.close())
  }

  on_click_buttonFree(): void {
    if (!this.playing) mgrPart.openPanelRoom(RoomType.NORMAL, undefined, () => this.close())
  }

  override dispose(): void {
    for (const widget of [this.playButtons, this.scoreBar, this.currencyBar]) widget?.dispose()
    this.avatar?.destroy()
    this.room.dispose()
    mgrSdk.resetRecordState()
    super.dispose()
  }
}
