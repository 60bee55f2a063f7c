import type { Node, Point } from '../../engine/2d/Node'
import { mgrAlert } from '../../ui/alerts/mgrAlert'
import { Panel3D } from '../../ui/panels/Panel3D'
import { PanelStyle } from '../../ui/panels/PanelStyle'
import { TweenUtil } from '../../ui/toolkit/TweenUtil'
import { UIHelper } from '../../ui/toolkit/UIHelper'
import type { RoomContext } from './RoomContext'
import { withScene } from '../../ui/views/withScene'

const GOAL_SPARKS = '107'

function pop(node: Node): void {
  TweenUtil.clearTween(node)
  UIHelper.playBigSmallOnce(node, 1, 1.3, 0.12)
}

/** The scene of the dress-up room: its nodes, and how they slide in and out of sight. */
export abstract class RoomNodes extends withScene(Panel3D, 'res/ui/PanelRoom.json', {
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
}) {
  override panelStyle: PanelStyle = PanelStyle.FULL_SCREEN
  declare context: RoomContext
  private isGoodEnough: boolean | undefined

  /** The star on the bar sparkles when the outfit becomes good enough. */
  protected showScore(score: number, goal: number): void {
    const { scoreLabel, barScore, goalStar } = this
    const text = String(Math.floor(score))
    if (text !== scoreLabel.text) pop(scoreLabel)
    scoreLabel.text = text
    barScore.progressTo(Math.min(1, score / goal))
    if (this.isGoodEnough === false && score >= goal) {
      pop(goalStar)
      const middle = goalStar.localToGlobal({ x: goalStar.width / 2, y: goalStar.height / 2 })
      mgrAlert.playParticleEffect(GOAL_SPARKS, middle, 0.5, 0.5)
    }
    this.isGoodEnough = score >= goal
  }

  protected hideControls(): void {
    this.topNode.y = -200
    this.topLeftNode.x = this.leftNode.x = -120
    this.topRightNode.x = 150
    this.rightNode.x = 200
    this.bottomNode.y = 360
    this.scrollMenu.owner.y = 240
  }

  protected showControls(): void {
    const slide = (node: Node, goal: Partial<Point>) =>
      TweenUtil.tween(node, true).to(0.3, goal, TweenUtil.OPTION.BACK_OUT).start()
    slide(this.topNode, { y: 0 })
    for (const node of [this.topLeftNode, this.topRightNode, this.leftNode, this.rightNode]) slide(node, { x: 0 })
    slide(this.bottomNode, { y: 0 })
    slide(this.scrollMenu.owner, { y: 68 })
  }
}
