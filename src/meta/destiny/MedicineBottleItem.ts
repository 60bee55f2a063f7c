import { db } from '../../data/config/db'
import { UIView } from '../../ui/views/UIView'
import { withScene } from '../../ui/views/withScene'

/** One bottle of the fate password. */
export class MedicineBottleItem extends withScene(UIView, 'res/prefab/medicineBottleItem.json', { cc_icon: 'Image' }) {
  constructor() {
    super()
    this.create()
  }

  refreshItem(colorId: string): void {
    const row = db.get_role_test_color(colorId)
    if (row) this.callIfLoaded(() => (this.icon.skin = row.icon))
  }
}
