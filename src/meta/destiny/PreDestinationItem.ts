import { mgrI18n } from '../../core/texts/mgrI18n'
import { db } from '../../data/config/db'
import { UIView } from '../../ui/views/UIView'
import { withScene } from '../../ui/views/withScene'
import { mgrRoleTest } from './mgrRoleTest'

/** The card of a doll that the test can find: grey until it has. */
export class PreDestinationItem extends withScene(UIView, 'res/prefab/preDestinationItem.json', {
  cc_card: 'Image',
  cc_labelName: 'Label',
  cc_spriteNotTested: 'Image',
}) {
  constructor() {
    super()
    this.create()
  }

  refreshItem(roleId: string): void {
    this.callIfLoaded(() => {
      const role = db.get_role_db(roleId)
      this.card.skin = role?.cardUrl
      this.labelName.text = mgrI18n.getText(role?.tlite ?? '')
      this.card.gray = this.spriteNotTested.visible = !mgrRoleTest.checkIsTested(roleId)
    })
  }
}
