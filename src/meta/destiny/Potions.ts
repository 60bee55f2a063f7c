import { GameGlobal } from '../../core/GameGlobal'
import type { ResLoader } from '../../core/loading/ResLoader'
import { mgrSound } from '../../core/mgrSound'
import { mgrI18n } from '../../core/texts/mgrI18n'
import { MathUtil } from '../../core/util/MathUtil'
import { db } from '../../data/config/db'
import type { Image } from '../../engine/2d/Image'
import type { Label } from '../../engine/2d/Label'
import type { Node } from '../../engine/2d/Node'
import { SoundId } from '../../data/ids/SoundId'
import { Spine } from '../../ui/effects/Spine'
import type { Panel3D } from '../../ui/panels/Panel3D'
import { TweenUtil } from '../../ui/toolkit/TweenUtil'
import { UIHelper } from '../../ui/toolkit/UIHelper'
import { PICKS } from './mgrRoleTest'

/** The colour in each bottle, from left to right. */
const COLORS = [4, 2, 1, 3, 0]
const figureOf = (bottle: number) => `ui_pingzi0${bottle + 1}`
const lightOf = (color: number) => String(150 + color)
const BOTTLE_SIZE = 0.82
/** Seconds until the light leaves its bottle, and of its jump. */
const [OPENING, JUMP] = [0.3, 0.5]

interface Nodes {
  bottles: readonly Node[]
  slots: readonly Node[]
}

/** The five bottles of the destiny test; a tap lets a light jump from one of them into the next slot. */
export class Potions {
  readonly picks: number[] = []
  private readonly panel: Panel3D
  private readonly nodes: Nodes
  private readonly onPicked: () => void
  private readonly figures: Spine[]
  /** The light that jumps, in the form that tweens move. */
  private flight: object | undefined
  private isPouring = false

  static addPreloadRes(loader: ResLoader): void {
    for (const color of COLORS) loader.addModel(db.get_effect_db(lightOf(color))?.res)
    loader.addBuffer(COLORS.map((_, bottle) => db.get_spine_db(figureOf(bottle))!.skeletonData))
  }

  constructor(panel: Panel3D, nodes: Nodes, onPicked: () => void) {
    this.panel = panel
    this.nodes = nodes
    this.onPicked = onPicked
    this.figures = nodes.bottles.map((node, bottle) => this.setUp(node, bottle))
  }

  private setUp(node: Node, bottle: number): Spine {
    const { tlite, color } = db.get_role_test_color(COLORS[bottle]!)!
    Object.assign(node.getChildByName('label') as Label, { text: mgrI18n.getText(tlite), color })
    UIHelper.addClickEvent(node, () => this.pour(bottle), undefined, 0)
    const figure = GameGlobal.poolManager.get(Spine, figureOf(bottle))!
    figure.setParent(node)
    figure.setPosition(node.width / 2, node.height)
    figure.setScale(BOTTLE_SIZE)
    figure.play('idle1')
    figure.callIfLoaded(() => UIHelper.playFadein(figure.resNode))
    return figure
  }

  private pour(bottle: number): void {
    if (this.isPouring || this.picks.length >= PICKS) return
    this.isPouring = true
    this.figures[bottle]!.play('open', false)
    this.panel.scheduleOnce(OPENING, () => this.jump(bottle))
    this.panel.scheduleOnce(OPENING + JUMP, () => this.land(bottle))
  }

  private jump(bottle: number): void {
    const { panel, nodes } = this
    const light = panel.getEffect(lightOf(COLORS[bottle]!))
    const from = panel.node2Camera(nodes.bottles[bottle]!).clone()
    const to = panel.node2Camera(nodes.slots[this.picks.length]!).clone()
    this.flight = { x: from.x, y: from.y, pos: (x: number, y: number) => light.setPosition(x, y, from.z) }
    light.play(from)
    mgrSound.playSound(SoundId.WAND)
    const { tween, jumpTo } = TweenUtil
    tween(this.flight)
      .then(jumpTo(JUMP, to.x, to.y, -MathUtil.random(1, 2), 1))
      .start()
  }

  private land(bottle: number): void {
    const color = COLORS[bottle]!
    // Each colour has one light, which moves on when it is picked again: a little bottle stays in the slot.
    const drop = this.nodes.slots[this.picks.length]!.getChildByName('drop') as Image
    drop.skin = db.get_role_test_color(color)!.icon
    UIHelper.playScaleOnce(drop)
    this.panel.getEffect(lightOf(color)).stop()
    this.figures[bottle]!.play('idle1')
    this.picks.push(color)
    this.isPouring = false
    this.onPicked()
  }

  dispose(): void {
    TweenUtil.clearTween(this.flight)
    for (const figure of this.figures) GameGlobal.poolManager.put(figure)
  }
}
