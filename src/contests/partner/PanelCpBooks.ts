import type { Image } from '../../engine/2d/Image'
import type { Label } from '../../engine/2d/Label'
import type { Node } from '../../engine/2d/Node'
import { mgrI18n } from '../../core/texts/mgrI18n'
import { db } from '../../data/config/db'
import { PanelBase } from '../../ui/panels/PanelBase'
import { TweenUtil } from '../../ui/toolkit/TweenUtil'
import { withScene } from '../../ui/views/withScene'
import { mgrNpc } from './mgrNpc'

const { tween, PROP } = TweenUtil
const FADE = 0.3

/** The album of partners and couples; those whom the player has not met are grey. */
export class PanelCpBooks extends withScene(PanelBase, 'res/ui/PanelCpBooks.json', {
  cc_mask: 'Sprite',
  cc_bg: 'Sprite',
  cc_spriteIcon: 'Image',
  cc_listNpc: 'Sprite',
  cc_listCp: 'Sprite',
  cc_contentNpc: 'Sprite',
  cc_contentCp: 'Sprite',
  cc_buttonClose: 'UIButton',
  cc_toggleNpc: 'UIToggle',
  cc_toggleCp: 'UIToggle',
}) {
  protected override openAndCloseAnimEnabled = true

  override buildUi(): void {
    for (const [id, row] of Object.entries(db.get_cp_npc_map() ?? {})) {
      fillCell(this.contentNpc.getChildByName(id), row.bookIcon, [row.tlite], mgrNpc.isNpcLock(id))
    }
    for (const [id, row] of Object.entries(db.get_cp_npc_fixed_map() ?? {})) {
      fillCell(this.contentCp.getChildByName(id), row.bookIcon, [row.tlite1, row.tlite2], mgrNpc.isCpLock(id))
    }
  }

  on_click_toggleNpc(): void {
    turnPage(this.listCp, this.listNpc)
  }
  on_click_toggleCp(): void {
    turnPage(this.listNpc, this.listCp)
  }
  on_click_buttonClose(): void {
    this.close()
  }
}

function fillCell(cell: Node | null, picture: string, nameKeys: string[], locked: boolean): void {
  if (!cell) return
  const icon = cell.getChildByName('icon') as Image
  const name = cell.getChildByName('nameBg')!.getChildByName('name') as Label
  icon.skin = picture
  icon.gray = cell.getChildByName('lock')!.visible = locked
  name.text = nameKeys.map((key) => mgrI18n.getText(key)).join(' & ')
}

function turnPage(from: Node, to: Node): void {
  tween(from, true).to(FADE, PROP.ALPHA0).hide().start()
  tween(to, true).show().to(FADE, PROP.ALPHA1).start()
}
