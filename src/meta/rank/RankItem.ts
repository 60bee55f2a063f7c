import { format } from '../../core/texts/format'
import { mgrI18n } from '../../core/texts/mgrI18n'
import type { RankRow } from '../../data/activities/mgrRank'
import { GameConst } from '../../data/config/GameConst'
import { mgrPart } from '../../data/outfits/mgrPart'
import type { Label } from '../../engine/2d/Label'
import type { Node } from '../../engine/2d/Node'
import { UIHelper } from '../../ui/toolkit/UIHelper'
import { UIView } from '../../ui/views/UIView'
import { outfitOfRow } from './outfitOfRow'

export const RANK_ITEM = 'res/prefab/RankItem.json'
/** What the score of each board counts. */
const SIGNS = ['star', 'crown', 'heart']

/** Somebody on a board, as a row of the list or on a node of the panel; a tap shows her outfit. */
export class RankItem extends UIView {
  override resourceName = RANK_ITEM
  row: RankRow | undefined
  private board = 0
  private inList: boolean

  constructor(node?: Node) {
    super()
    this.inList = !node
    if (node) this.createFromNode(node)
    else this.create()
  }

  override onCreateComplete(): void {
    UIHelper.addScrollViewClick(
      this.resNode!,
      () => this.row && mgrPart.openPanelSuitDetal(outfitOfRow(this.row, this.board)),
    )
    if (!this.inList) return
    this.label('rank')!.scale(0.9).font = GameConst.bmf_rank
    UIHelper.playFadein(this.resNode)
  }

  private label(name: string): Label | null {
    return this.resNode!.getChildByName(name) as Label | null
  }

  setData(row: RankRow, board: number): void {
    this.callIfLoaded(() => {
      this.row = row
      this.board = board
      this.label('name')!.text = row.name
      this.label('desc')!.text = String(Math.floor(row.score))
      if (row.headUrl) this.getChildImage('head')!.skin = `res/icon_head/${row.headUrl}.png`
      if (!this.inList) return
      this.label('rank')!.text = String(row.rank)
      this.getChildImage('sign')!.skin = `res/ui/icons/${SIGNS[board]}.png`
      Object.assign(this.resNode!, { skin: row.selfFlag ? 'res/ui/kit/card-on.png' : 'res/ui/kit/card.png' })
    })
  }

  showOwnRank({ rank }: RankRow): void {
    this.label('name')!.text = format(mgrI18n.getText('rankItem.1'), rank)!
  }
}
