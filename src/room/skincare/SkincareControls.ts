import { TweenUtil } from '../../ui/toolkit/TweenUtil'
import { CurrencyBar } from '../hud/CurrencyBar'
import { PlayBottomNode } from '../hud/PlayBottomNode'
import { RoleLevelBar } from '../hud/RoleLevelBar'
import { ScoreBar } from '../hud/ScoreBar'
import type { PanelSkincare } from './PanelSkincare'

const SLIDE = 0.3
/** Seconds until the controls come in, while the camera draws near. */
const ENTRANCE = 1.2
/** Seconds in which she enjoys the end of a run alone. */
export const AFTERGLOW = 2.5

const { tween, OPTION } = TweenUtil

/** The controls of skincare, and how they make room for each other. */
export class SkincareControls {
  scoreBar: ScoreBar | undefined
  playButtons: PlayBottomNode | undefined
  currencyBar: CurrencyBar | undefined
  roleLevel: RoleLevelBar | undefined
  private view: PanelSkincare

  constructor(view: PanelSkincare) {
    this.view = view
  }

  buildControls(): void {
    this.roleLevel = new RoleLevelBar(this.view.barLevel, this.view.labelLevel)
    const scoreBar = (this.scoreBar = new ScoreBar())
    scoreBar.setParent(this.view.topLeftNode)
    scoreBar.x = -100
    scoreBar.hide()
    this.view.skincareBottomNode.visible = this.view.optItemNode.visible = false
    this.view.optItemNode.x = 100
    this.view.bottomLeftNode.x = this.view.topLeftNode.x = -150
    this.playButtons = new PlayBottomNode({ onOpenCallback: () => this.view.close(), curIndex: 0 })
    this.playButtons.setParent(this.view.bottomNode)
    this.playButtons.y = 200
    this.currencyBar = new CurrencyBar()
    this.currencyBar.setParent(this.view.topNode)
    this.view.scheduleOnce(ENTRANCE, () => this.showControls())
  }

  private showControls(): void {
    this.showPlayAreas()
    for (const node of [this.view.bottomLeftNode, this.view.topLeftNode])
      tween(node).to(SLIDE, { x: 0 }, OPTION.BACK_OUT).start()
  }

  private showPlayAreas(): void {
    this.playButtons?.fadeIn()
  }

  /** `onBegin` runs when the menus are gone and the products come. */
  enterPlayMode(onBegin: () => void): void {
    tween(this.view.levelNode, true).to(SLIDE, { x: -120 }).hide().start()
    tween(this.view.buttonStartSkincare.owner, true).to(SLIDE, { x: -150 }).hide().start()
    this.view.buttonFree.owner.visible = false
    this.playButtons?.fadeOut(() => {
      onBegin()
      this.scoreBar?.moveIn()
      this.scoreBar?.setValue(0)
      tween(this.view.optItemNode, true).show().to(SLIDE, { x: -139 }, OPTION.BACK_OUT).start()
      tween(this.view.skincareBottomNode, true).set({ y: 50 }).show().to(SLIDE, { y: -155 }).start()
    })
  }

  enterIdleMode(): void {
    this.view.buttonFree.owner.visible = true
    tween(this.view.levelNode, true).show().to(SLIDE, { x: 5 }).start()
    tween(this.view.buttonStartSkincare.owner, true).show().to(SLIDE, { x: 63 }).start()
    tween(this.view.optItemNode, true).to(SLIDE, { x: 100 }, OPTION.SINE_OUT).hide().start()
    tween(this.view.skincareBottomNode, true).to(SLIDE, { y: 50 }).hide().start()
    this.scoreBar?.moveOut()
    this.view.scheduleOnce(AFTERGLOW, () => this.showPlayAreas())
  }

  dispose(): void {
    for (const widget of [this.playButtons, this.scoreBar, this.roleLevel, this.currencyBar]) widget?.dispose()
  }
}
