import { Panel3D } from '../../ui/panels/Panel3D'
import { PanelStyle } from '../../ui/panels/PanelStyle'
import { TweenUtil } from '../../ui/toolkit/TweenUtil'
import { CurrencyBar } from '../hud/CurrencyBar'
import { PlayBottomNode } from '../hud/PlayBottomNode'
import { RoleLevelBar } from '../hud/RoleLevelBar'
import { ScoreBar } from '../hud/ScoreBar'
import { withScene } from '../../ui/views/withScene'

const SLIDE = 0.3
/** Seconds until the controls come in, while the camera draws near. */
const ENTRANCE = 1.2
/** Seconds in which she enjoys the end of a run alone. */
export const AFTERGLOW = 2.5

const { tween, OPTION } = TweenUtil

/** The scene of skincare: its nodes and widgets, and how they make room for each other. */
export abstract class SkincareNodes extends withScene(Panel3D, 'res/ui/PanelSkincare.json', {
  cc_topNode: 'Sprite',
  cc_topLeftNode: 'Sprite',
  cc_buttonClose: 'UIButton',
  cc_levelNode: 'Sprite',
  cc_barLevel: 'UIBarMask',
  cc_labelLevel: 'Label',
  cc_buttonFree: 'UIButton',
  cc_bottomNode: 'Sprite',
  cc_skincareBottomNode: 'Sprite',
  cc_trayNode: 'Sprite',
  cc_skincareLayout: 'UIHVLayout',
  cc_bottomLeftNode: 'Sprite',
  cc_buttonStartSkincare: 'UIButton',
  cc_optItemNode: 'Sprite',
  cc_itemIcon: 'Image',
  cc_lockNode: 'Sprite',
  cc_buttonEmpty1: 'UIButton',
  cc_buttonEmpty2: 'UIButton',
}) {
  override panelStyle: PanelStyle = PanelStyle.FULL_SCREEN

  scoreBar: ScoreBar | undefined
  playButtons: PlayBottomNode | undefined
  currencyBar: CurrencyBar | undefined
  roleLevel: RoleLevelBar | undefined

  protected buildControls(): void {
    this.roleLevel = new RoleLevelBar(this.barLevel, this.labelLevel)
    const scoreBar = (this.scoreBar = new ScoreBar())
    scoreBar.setParent(this.topLeftNode)
    scoreBar.x = -100
    scoreBar.hide()
    this.skincareBottomNode.visible = this.optItemNode.visible = false
    this.optItemNode.x = 100
    this.bottomLeftNode.x = this.topLeftNode.x = -150
    this.playButtons = new PlayBottomNode({ onOpenCallback: () => this.close(), curIndex: 0 })
    this.playButtons.setParent(this.bottomNode)
    this.playButtons.y = 200
    this.currencyBar = new CurrencyBar()
    this.currencyBar.setParent(this.topNode)
    this.scheduleOnce(ENTRANCE, this.showControls)
  }

  private showControls(): void {
    this.showPlayAreas()
    for (const node of [this.bottomLeftNode, this.topLeftNode]) tween(node).to(SLIDE, { x: 0 }, OPTION.BACK_OUT).start()
  }

  private showPlayAreas(): void {
    this.playButtons?.fadeIn()
  }

  /** `onBegin` runs when the menus are gone and the products come. */
  protected enterPlayMode(onBegin: () => void): void {
    tween(this.levelNode, true).to(SLIDE, { x: -120 }).hide().start()
    tween(this.buttonStartSkincare.owner, true).to(SLIDE, { x: -150 }).hide().start()
    this.buttonFree.owner.visible = false
    this.playButtons?.fadeOut(() => {
      onBegin()
      this.scoreBar?.moveIn()
      this.scoreBar?.setValue(0)
      tween(this.optItemNode, true).show().to(SLIDE, { x: -139 }, OPTION.BACK_OUT).start()
      tween(this.skincareBottomNode, true).set({ y: 50 }).show().to(SLIDE, { y: -155 }).start()
    })
  }

  protected enterIdleMode(): void {
    this.buttonFree.owner.visible = true
    tween(this.levelNode, true).show().to(SLIDE, { x: 5 }).start()
    tween(this.buttonStartSkincare.owner, true).show().to(SLIDE, { x: 63 }).start()
    tween(this.optItemNode, true).to(SLIDE, { x: 100 }, OPTION.SINE_OUT).hide().start()
    tween(this.skincareBottomNode, true).to(SLIDE, { y: 50 }).hide().start()
    this.scoreBar?.moveOut()
    this.scheduleOnce(AFTERGLOW, this.showPlayAreas)
  }

  /** They only keep touches from what lies below. */
  on_click_buttonEmpty1(): void {}
  on_click_buttonEmpty2(): void {}

  override dispose(): void {
    for (const widget of [this.playButtons, this.scoreBar, this.roleLevel, this.currencyBar]) widget?.dispose()
    super.dispose()
  }
}
