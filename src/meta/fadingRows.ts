import type { ReuseScrollList } from '../script/extensions/component/ReuseScrollList'
import { UIHelper } from '../ui/toolkit/UIHelper'
import type { UIView } from '../ui/views/UIView'

/** Tells a list how its rows are made and filled; a new row fades in. */
export function fadingRows<Row extends UIView>(
  list: ReuseScrollList,
  make: () => Row,
  fill: (row: Row, index: number) => void,
): void {
  list.onItemCreate = () => {
    const row = make()
    row.callIfLoaded(() => UIHelper.playFadein(row.resNode))
    return row
  }
  list.onItemChange = fill
}
