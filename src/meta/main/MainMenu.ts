import type { Node } from '../../engine/2d/Node'
import { cop } from '../../data/config/cop'
import { db } from '../../data/config/db'
import { mgrAdv } from '../../sdk/mgrAdv'
import { TweenUtil } from '../../ui/toolkit/TweenUtil'
import { UIHelper } from '../../ui/toolkit/UIHelper'
import type { MainScene } from './MainScene'

/** A node that waits beside the screen, at `from`, and then so many seconds more before it slides to 0. */
type Slide = [node: Node, from: number, delay: number]

/** The bottom row waits this far down: out of sight also where the screen goes on below its safe area. */
const FLOOR = 320
/** Seconds for which a bubble of news shows, and between two of the destiny test's. */
const BUBBLE = { shown: 3, pause: 3 }

const { tween, PROP, OPTION } = TweenUtil

/** The buttons round the doll: which of them show, how they come in, and how they stir while nothing happens. */
export class MainMenu {
  private scene: MainScene
  private slides: Slide[]

  /** After an arrival even the channel's buttons wait for the menu. */
  constructor(scene: MainScene, firstGame: boolean) {
    this.scene = scene
    scene.buttonRank.owner.visible = false
    scene.buttonRoleTest.owner.visible = mgrAdv.checkActive('role_test')
    scene.buttonDanceDraw.owner.visible = mgrAdv.checkActive('draw_dance')
    scene.buttonCpTest.owner.visible = mgrAdv.checkActive('cp_test_show')
    // Each button slides in a row of its own; the last of the left column moves up into a gap.
    if (!scene.buttonRoleTest.owner.visible) scene.buttonCpTest.owner.parent!.y = scene.buttonRoleTest.owner.parent!.y
    this.slides = [...menuSlides(scene), ...(firstGame ? arrivalSlides(scene) : [])]
    for (const [node, from] of this.slides) node.x = from
    scene.bottomNode.y = FLOOR
    for (const node of this.resting) node.visible = false
    const hot = db.get_hot_activity_db_map()?.[cop.hot_activity_list_v2[0]!]
    if (hot) scene.spriteHotIcon.turnInto(hot.main_icon)
  }

  /** They stay where they are, and only fade in. */
  private get resting(): Node[] {
    return [this.scene.buttonCoin.owner, this.scene.levelNode]
  }

  /** Brings everything in from the edges. */
  show(): void {
    for (const node of this.resting) {
      node.visible = true
      UIHelper.playFadein(node)
    }
    for (const [node, , delay] of this.slides) tween(node).delay(delay).to(0.3, { x: 0 }, OPTION.BACK_OUT).start()
    tween(this.scene.bottomNode, true).to(0.3, { y: 0 }, OPTION.BACK_OUT).start()
  }

  playIdleAnims(): void {
    const { scene } = this
    for (const node of [scene.spriteSwitchRole, scene.spriteClassRoom, scene.spriteDanceDraw]) bob(node)
    UIHelper.playRotCycle(scene.spriteCpTest)
    pop(scene.spriteBubble, 0, BUBBLE.pause)
    // The other news take turns in that bubble's pauses, so that there is never more than one beside the doll.
    const round = BUBBLE.shown + BUBBLE.pause
    const others = [scene.bubbleCpTest, scene.bubbleClassRoom, scene.bubbleDanceDraw]
    others.forEach((node, turn) => pop(node, BUBBLE.shown + turn * round, others.length * round - BUBBLE.shown))
  }
}

const menuSlides = (scene: MainScene): Slide[] => [
  [scene.buttonShopLvup.owner, -170, 0.3],
  [scene.buttonDaily.owner, -150, 0.4],
  [scene.buttonChallenge.owner, -150, 0.5],
  [scene.buttonRoleTest.owner, -260, 0.4],
  [scene.buttonCpTest.owner, -260, 0.8],
  [scene.settingBox, 150, 0.3],
  [scene.buttonSuit.owner, 150, 0.6],
  [scene.buttonSwitchRole.owner, 260, 0.4],
  [scene.buttonClassRoom.owner, 260, 0.6],
  [scene.buttonHotActive.owner, 260, 0.6],
  [scene.buttonDanceDraw.owner, 260, 0.6],
  [scene.buttonVideoRank.owner, 260, 0.7],
  [scene.buttonSubscribe.owner, 260, 0.7],
  [scene.buttonMoreGameBox.owner, 260, 0.7],
]

const arrivalSlides = (scene: MainScene): Slide[] => [
  [scene.buttonMoreGame.owner, -320, 0.6],
  [scene.buttonInstall.owner, -320, 0.7],
  [scene.gameIcon, -320, 0.7],
]

function bob(node: Node): void {
  const { y } = node
  const round = tween()
    .to(0.3, { y: y + 5 })
    .to(0.6, { y: y - 5 })
    .to(0.3, { y })
  tween(node).repeatForever(round).start()
}

function pop(bubble: Node, delay: number, pause: number): void {
  const wobble = tween().to(0.1, { rotation: 20 }).to(0.2, { rotation: -20 }).to(0.1, { rotation: 0 })
  const round = tween()
    .to(0.1, PROP.SCALE1)
    .repeat(2, wobble)
    .delay(2)
    .to(0.1, PROP.SCALE0, OPTION.BACK_IN)
    .delay(pause)
  tween(bubble.scale(0)).delay(delay).repeatForever(round).start()
}
