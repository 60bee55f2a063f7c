import { UIView } from '../../../ui/views/UIView'
import { withScene } from '../../../ui/views/withScene'

/** One of the things that are counted in a sum. */
export class ClassStageMathIconItem extends withScene(UIView, 'res/prefab/ClassStageMathIconItem.json', {
  cc_icon: 'Image',
}) {
  declare context: { iconUrl: string }

  override onCreateComplete(): void {
    this.icon.skin = this.context.iconUrl
  }
}
