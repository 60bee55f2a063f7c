import { mgrSzz } from '../../contests/mirror/mgrSzz'
import { GAMES_OF_SERIES, TOP_TIER } from '../../contests/pvp/ladder'
import { mgrPvp } from '../../contests/pvp/mgrPvp'
import { mgrRank, type RankRow } from '../../data/activities/mgrRank'
import { mgrPart } from '../../data/outfits/mgrPart'

/** What somebody on a board wears: the better her rank, the richer; she keeps it once it has been drawn. */
export function outfitOfRow(row: RankRow, board: number): string[] {
  if (row.selfFlag) {
    const parts = Object.values(mgrSzz.getMyParts() ?? mgrPart.partsWear)
    mgrPart.removeUnchoosePart(parts)
    return parts
  }
  const height = mgrRank.getRankPercent(board, row.rank)
  return (row.data1 ??= mgrPvp.randomParts(Math.trunc(TOP_TIER * height), Math.trunc((GAMES_OF_SERIES - 1) * height)))
}
