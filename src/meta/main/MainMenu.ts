import type { Node } from '../../engine/2d/Node'
import { mgrAdv } from '../../sdk/mgrAdv'
import type { UIButton } from '../../script/extensions/component/UIButton'
import { TweenUtil } from '../../ui/toolkit/TweenUtil'
import { UIHelper } from '../../ui/toolkit/UIHelper'
import { isOpen, type Door } from './doors'

/** The menu's nodes on the main screen. */
export type MenuNodes = Record<Door, UIButton> & {
  topLeftNode: Node
  topRightNode: Node
  bottomNode: Node
  buttonPlay: UIButton
  settingBox: Node
  buttonCoin: UIButton
  labelLevel: Node
}

/** Seconds that each button of a column waits before it slides in; those with an advert's name need its consent. */
const COLUMNS: [door: Door, delay: number, advert?: string][] = [
  ['buttonShopLvup', 0.3],
  ['buttonDaily', 0.4],
  ['buttonChallenge', 0.5],
  ['buttonCpTest', 0.8, 'cp_test_show'],
  ['buttonSuit', 0.6],
  ['buttonSwitchRole', 0.4],
  ['buttonClassRoom', 0.6],
  ['buttonHotActive', 0.6],
  ['buttonDanceDraw', 0.6, 'draw_dance'],
  ['buttonRoleTest', 0.4, 'role_test'],
]
const BOTTOM: Door[] = ['buttonFree', 'buttonBox', 'buttonDream', 'buttonEntrust']
/** The first row's middle from the top, and the way to the next. */
const ROWS = { first: 178, step: 114 }
/** Widths in the bottom row with the gap between neighbours. */
const PLATE = 102
const PLAY = 154
const HIDDEN = 170
const FLOOR = 200

/** The buttons round the doll: those that lead somewhere, in two columns of like length and a row at the bottom. */
export class MainMenu {
  private nodes: MenuNodes
  private shown: { node: Node; delay: number }[] = []

  constructor(nodes: MenuNodes) {
    this.nodes = nodes
    this.arrangeColumns()
    this.arrangeBottom()
    nodes.settingBox.visible = isOpen('buttonSetting') || isOpen('buttonSign')
    nodes.settingBox.x = HIDDEN
    nodes.bottomNode.y = FLOOR
    for (const node of this.resting) node.alpha = 0
  }

  /** They stay where they are, and only fade in. */
  private get resting(): Node[] {
    const { buttonCoin, labelLevel } = this.nodes
    return [buttonCoin.owner, labelLevel.parent!.parent!]
  }

  private arrangeColumns(): void {
    const { topLeftNode, topRightNode } = this.nodes
    const columns: Node[][] = [[], []]
    for (const [door, delay, advert] of COLUMNS) {
      const node = this.nodes[door].owner
      // A row is a place that stays; the button in it slides.
      const row = node.parent!
      row.visible = isOpen(door) && (!advert || mgrAdv.checkActive(advert))
      if (!row.visible) continue
      columns[topLeftNode.contains(row) ? 0 : 1]!.push(row)
      this.shown.push({ node, delay })
    }
    const [left, right] = columns as [Node[], Node[]]
    while (Math.abs(left.length - right.length) > 1) {
      if (left.length > right.length) right.push(topRightNode.addChild(left.pop()!))
      else left.push(topLeftNode.addChild(right.pop()!))
    }
    for (const column of columns) column.forEach((row, index) => (row.y = ROWS.first + index * ROWS.step))
    for (const { node } of this.shown) node.x = topLeftNode.contains(node) ? -HIDDEN : HIDDEN
  }

  private arrangeBottom(): void {
    const { buttonPlay } = this.nodes
    for (const door of BOTTOM) this.nodes[door].owner.visible = isOpen(door)
    const row = BOTTOM.filter(isOpen).map((door) => ({ node: this.nodes[door].owner, width: PLATE }))
    // A single button in the columns would look lost: it stands better at the other side of "Play".
    if (this.shown.length === 1 && row.length % 2) {
      const place = this.nodes.bottomNode.addChild(this.shown.pop()!.node.parent!)
      place.children[0]!.x = 0
      place.y = row[0]!.node.y
      row.push({ node: place, width: PLATE })
    }
    row.splice(Math.ceil(row.length / 2), 0, { node: buttonPlay.owner, width: PLAY })
    let x = -row.reduce((sum, { width }) => sum + width, 0) / 2
    for (const { node, width } of row) {
      node.x = x + width / 2
      x += width
    }
  }

  /** Brings everything in from the edges. */
  show(): void {
    for (const node of this.resting) UIHelper.playFadein(node)
    for (const { node, delay } of this.shown) UIHelper.playMoveIn(node, 0, undefined, delay)
    if (this.nodes.settingBox.visible) UIHelper.playMoveIn(this.nodes.settingBox, 0, undefined, 0.3)
    TweenUtil.tween(this.nodes.bottomNode, true).to(0.3, { y: 0 }, TweenUtil.OPTION.BACK_OUT).start()
  }
}
