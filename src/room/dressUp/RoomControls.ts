import type { Node, Point } from '../../engine/2d/Node'
import { mgrAlert } from '../../ui/alerts/mgrAlert'
import { TweenUtil } from '../../ui/toolkit/TweenUtil'
import { UIHelper } from '../../ui/toolkit/UIHelper'
import type { PanelRoom } from './PanelRoom'

const GOAL_SPARKS = '107'

function pop(node: Node): void {
  TweenUtil.clearTween(node)
  UIHelper.playBigSmallOnce(node, 1, 1.3, 0.12)
}

/** The controls of the dress-up room, and how they slide in and out of sight. */
export class RoomControls {
  private isGoodEnough: boolean | undefined
  private view: PanelRoom

  constructor(view: PanelRoom) {
    this.view = view
  }

  /** The star on the bar sparkles when the outfit becomes good enough. */
  showScore(score: number, goal: number): void {
    const { scoreLabel, barScore, goalStar } = this.view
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

  hideControls(): void {
    this.view.topNode.y = -200
    this.view.topLeftNode.x = this.view.leftNode.x = -120
    this.view.topRightNode.x = 150
    this.view.rightNode.x = 200
    this.view.bottomNode.y = 360
    this.view.scrollMenu.owner.y = 240
  }

  showControls(): void {
    const slide = (node: Node, goal: Partial<Point>) =>
      TweenUtil.tween(node, true).to(0.3, goal, TweenUtil.OPTION.BACK_OUT).start()
    slide(this.view.topNode, { y: 0 })
    for (const node of [this.view.topLeftNode, this.view.topRightNode, this.view.leftNode, this.view.rightNode])
      slide(node, { x: 0 })
    slide(this.view.bottomNode, { y: 0 })
    slide(this.view.scrollMenu.owner, { y: 68 })
  }
}
