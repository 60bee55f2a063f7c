import { GameGlobal } from '../../core/GameGlobal'
import { MathUtil } from '../../core/util/MathUtil'
import { DataManagerHub } from '../../data/progress/DataManagerHub'
import { db } from '../../data/config/db'
import { ItemManager } from '../../data/progress/ItemManager'
import { mgrPart } from '../../data/outfits/mgrPart'
import type { PartsMap } from '../../data/outfits/partScore'
import type { StyleTarget } from '../../data/tables/contests'
import { MenuNode } from './MenuNode'
import type { TrialParts } from './TrialParts'

export interface TabData {
  type: number
  /** So many of the tab's parts are listed, from the first on. */
  count: number
}
export interface PartData {
  partId: string
  score: number
  /** She may wear it in this visit. */
  owned: boolean
  /** The outfit in the making, and what is worn of each type without a choice. */
  parts: PartsMap
  defaultParts: PartsMap
  /** Can be had for this visit by an advert. */
  bAdv: boolean
  /** The best one for the wish. */
  bTuiJian: boolean
}
export type TabNode = MenuNode<TabData, PartData>
export type PartNode = MenuNode<PartData>
type Root = MenuNode<null, TabData>

/** What decides about the parts of one visit. */
export interface Visit {
  wearParts: PartsMap
  originPars: PartsMap
  /** The style that is asked for, if any. */
  partWeight: StyleTarget | undefined
  trials: TrialParts
}

const TABS = 15
/** Trial parts of a tab. */
const TRIALS = 3
const BEST_QUALITY = 5

/** The room's tabs with their parts: which of them a visit shows, in which order, and which can be tried for an advert. */
export class PartMenus {
  /** Built once; each visit writes its own data into it. */
  private static tree: Root | undefined

  subMenu: TabNode | undefined
  /** Types whose tab is ready in this visit. */
  resetFlag: Record<number, boolean> = {}
  private visit: Visit
  /** A customer's own clothes, which the player may lack, can be put on again and are offered for no film. */
  private firstOutfit: string[] | undefined

  constructor(visit: Visit) {
    this.visit = visit
  }

  get curMenu(): Root {
    return (PartMenus.tree ??= buildTree())
  }
  get tabs(): TabNode[] {
    return this.curMenu.children as TabNode[]
  }

  select(tab: TabNode): void {
    this.subMenu = tab
    this.resetPartsMenu(tab)
  }

  /** Once a visit. */
  resetPartsMenu(tab: TabNode): void {
    const { visit } = this
    if (this.resetFlag[tab.data.type]) return
    this.resetFlag[tab.data.type] = true
    const target = GameGlobal.isGuiding ? undefined : visit.partWeight
    const own = new Set([...(this.firstOutfit ??= Object.values(visit.wearParts)), ...visit.trials.curTryParts])
    for (const { data } of tab.children) {
      data.score = target ? mgrPart.calcPartScore(data.partId, target) : (db.get_item_db(data.partId)?.quality ?? 0)
      data.owned = own.has(data.partId) || DataManagerHub.mItem.isOwned(data.partId)
      data.parts = visit.wearParts
      data.defaultParts = visit.originPars
      data.bAdv = data.bTuiJian = false
    }
    if (visit.trials.lastAdvActive && visit.trials.checkAdv()) {
      if (visit.partWeight) this.randomMatchParts(tab)
      else this.randomHighQualityParts(tab)
    }
    this.sortMenuItem(tab)
    this.resetMenuPartCount(tab)
  }

  /** The part that suits the wish best. */
  getTuiJianMenu(tab: TabNode): PartNode | undefined {
    let best: PartNode | undefined
    for (const node of tab.children) if (node.data.score > (best?.data.score ?? 0)) best = node
    return best
  }

  randomMatchParts(tab: TabNode): void {
    MathUtil.shuffle(tab.children)
    const best = this.getTuiJianMenu(tab)
    let left = TRIALS
    if (best) {
      best.data.bTuiJian = true
      if (!best.data.owned) {
        best.data.bAdv = true
        left--
      }
    }
    this.offerTrials(tab, left, (node) => node !== best)
  }

  randomHighQualityParts(tab: TabNode): void {
    MathUtil.shuffle(tab.children)
    this.offerTrials(tab, TRIALS, ({ data }) => db.get_item_db(data.partId)?.quality === BEST_QUALITY)
  }

  private offerTrials(tab: TabNode, count: number, fits: (node: PartNode) => boolean): void {
    const found = tab.children.filter((node) => !node.data.owned && fits(node))
    for (const { data } of found.slice(0, count)) data.bAdv = true
  }

  /** Trials first, then what she owns; the tutorial's simple parts are those of the lowest score. */
  sortMenuItem(tab: TabNode): void {
    const direction = GameGlobal.isGuiding ? 1 : -1
    const rank = ({ data }: PartNode) => (data.bAdv ? 0 : data.owned ? 1 : 2)
    tab.children.sort(
      (a, b) => Number(b.data.owned) - Number(a.data.owned) || direction * (a.data.score - b.data.score),
    )
    tab.children.sort((a, b) => rank(a) - rank(b))
  }

  resetMenuPartCount(tab: TabNode): void {
    tab.data.count = tab.children.filter(({ data }) => data.owned || data.bAdv).length
  }

  /** An advert has been watched for a part. It counts in any case, but only a part of the open tab is lent. */
  tryPart(partId: string): boolean {
    const { trials } = this.visit
    trials.countAdvert()
    const part = this.subMenu?.getMenu(partId)
    if (!part) return false
    part.data.owned = true
    part.data.bAdv = false
    if (trials.lend(partId)) this.clearAllAdv()
    return true
  }

  /** What she gets during a visit is hers to wear at once. Gives its place, if it stands on the open shelf. */
  addPart(partId: string): number | undefined {
    const type = db.get_item_db(partId)?.gid ?? -1
    // A shelf that she has not seen yet is made ready with it.
    if (!this.resetFlag[type]) return undefined
    const tab = this.tabs[type]!
    const part = tab.getMenu(partId)
    // It may be lent to her.
    if (!part || part.data.owned) return undefined
    part.data.owned = true
    part.data.bAdv = false
    this.sortMenuItem(tab)
    this.resetMenuPartCount(tab)
    return tab === this.subMenu ? tab.indexOf(part) : undefined
  }

  /** No more adverts: trials that were not taken go to the end of their tabs. */
  clearAllAdv(): void {
    for (const tab of this.tabs) {
      for (let index = TRIALS - 1; index >= 0; index--) {
        const node = tab.children[index]
        if (!node?.data.bAdv) continue
        node.data.bAdv = false
        tab.children.push(...tab.children.splice(index, 1))
      }
      this.resetMenuPartCount(tab)
    }
  }

  /** She wears one of the tab's parts. */
  checkPartTypeUsed(type: number): boolean {
    const worn = this.visit.wearParts[type]
    return worn !== undefined && this.tabs[type]?.getMenu(worn) != null
  }
}

function buildTree(): Root {
  const root: Root = new MenuNode('root', null)
  for (let type = 0; type < TABS; type++) {
    const tab = root.addMenu(db.get_part_type_db(type)?.name ?? '', { type, count: 0 }) as TabNode
    const order = (id: string) => db.get_item_db(id)?.order ?? 0
    const parts = ItemManager.getOutfitParts(type).sort((a, b) => order(a) - order(b))
    for (const partId of parts) {
      tab.addMenu(partId, {
        partId,
        score: 0,
        owned: false,
        parts: {},
        defaultParts: {},
        bAdv: false,
        bTuiJian: false,
      })
    }
  }
  return root
}
