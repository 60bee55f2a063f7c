import type { ResLoader } from '../../../core/loading/ResLoader'
import { ColorEggGroup } from '../../../data/activities/ColorEgg'
import { mgrColorEgg } from '../../../data/activities/mgrColorEgg'
import { InstOrBanner } from '../../../sdk/InstOrBanner'
import { PanelBase } from '../../../ui/panels/PanelBase'
import { withScene } from '../../../ui/views/withScene'
import { ClassColorEgg } from './ClassColorEgg'

/** Three eggs, each with a task that is hidden somewhere in the game. */
export class PanelClassColorEggs extends withScene(PanelBase, 'res/ui/PanelClassColorEggs.json', {
  cc_mask: 'Sprite',
  cc_bg: 'Sprite',
  cc_nodeEgg0: 'Sprite',
  cc_nodeEgg1: 'Sprite',
  cc_nodeEgg2: 'Sprite',
  cc_buttonClose: 'UIButton',
}) {
  protected override openAndCloseAnimEnabled = true
  eggs: ClassColorEgg[] = []
  protected override adverts = new InstOrBanner('', 'banner_class_color_eggs')

  override addPreloadRes(loader: ResLoader): void {
    loader.addPrefab2D('res/prefab/ClassColorEgg.json')
  }

  override buildUi(): void {
    const nests = [this.nodeEgg0, this.nodeEgg1, this.nodeEgg2]
    const quests = mgrColorEgg.getAllQuest(ColorEggGroup.CLASS).slice(0, nests.length)
    this.eggs = quests.map((questId, n) => {
      const egg = new ClassColorEgg()
      egg.create()
      egg.setParent(nests[n]!)
      egg.fillData(questId)
      return egg
    })
    this.registerMsg({ CLOSE_PANEL_COLOR_EGGS: () => this.close(true) })
  }

  on_click_buttonClose(): void {
    this.close()
  }

  override dispose(): void {
    for (const egg of this.eggs) egg.dispose()
    super.dispose()
  }
}
