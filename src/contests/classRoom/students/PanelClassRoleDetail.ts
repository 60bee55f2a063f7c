/*
 * Fills a card with one student's name, level, school, class and description beside her figure,
 * once, when the screen is built.
 */
import { mgrI18n } from '../../../core/texts/mgrI18n'
import { db } from '../../../data/config/db'
import { InstOrBanner } from '../../../sdk/InstOrBanner'
import { PanelBase } from '../../../ui/panels/PanelBase'
import { withScene } from '../../../ui/views/withScene'
import { mgrClassRoom } from '../mgrClassRoom'
import { levelTitle } from '../school'
import { StudentFigure } from './StudentFigure'

/** The card of one student. */
export class PanelClassRoleDetail extends withScene(PanelBase, 'res/ui/PanelClassRoleDetail.json', {
  cc_mask: 'Sprite',
  cc_labelName: 'Label',
  cc_labelLevel: 'Label',
  cc_labelSchool: 'Label',
  cc_labelClass: 'Label',
  cc_labelDesc: 'Label',
  cc_nodeSpine: 'Sprite',
  cc_buttonSure: 'UIButton',
}) {
  declare context: { roleId: number }
  private figure: StudentFigure | undefined
  protected override adverts = new InstOrBanner('', 'banner_class_role_detail')

  override buildUi(): void {
    const row = db.get_class_room_role_db(this.context.roleId)
    // Without a row the labels keep what the scene gave them and there is no figure, which dispose
    // allows for.
    if (!row) return
    this.labelName.text = mgrI18n.getText(row.tlite2)
    // A student whose level has no title gets the substitute text; the double bar catches an empty
    // string, which a double question mark would let through.
    this.labelLevel.text = levelTitle(mgrClassRoom.getRoleLevel(row.id)) || mgrI18n.getText('panelClassRoleDetail.1')
    this.labelSchool.text = mgrI18n.getText('panelClassRoleDetail.2')
    this.labelClass.text = mgrI18n.getText(row.tlite3)
    this.labelDesc.text = mgrI18n.getText(row.description)
    // She looks to the left, at nine tenths of her full size.
    this.figure = new StudentFigure(row, this.nodeSpine, -1, 0.9)
  }

  on_click_buttonSure(): void {
    this.close()
  }

  override dispose(): void {
    // Hands the pooled spine back before the nodes around it are destroyed.
    this.figure?.dispose()
    super.dispose()
  }
}
