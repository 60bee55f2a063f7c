/*
 * Gives the rest of the game one place from which to tell the player something. Dialogs are opened
 * by panel name behind a loading panel, toasts leave as a message, and effects and flying icons
 * are passed on to the effects modules. Presents are shown in a chain in which closing one dialog
 * opens the next. The class keeps no fields of its own: the counters' positions live in
 * `rewardFlight`, and the front effects are created in `onload`, before anything is played through
 * them.
 */
import type { Vector3 } from 'three'
import type { Node, Point } from '../../engine/2d/Node'
import type { ResType } from '../../engine/loader/ResType'
import { format } from '../../core/texts/format'
import { GameGlobal } from '../../core/GameGlobal'
import type { Opening } from '../../core/PanelName'
import { Logger } from '../../core/Logger'
import { MgrBase } from '../../core/MgrBase'
import { mgrI18n } from '../../core/texts/mgrI18n'
import { mgrRes } from '../../core/loading/mgrRes'
import { isComing } from '../../core/requireModule'
import type { ResLoader } from '../../core/loading/ResLoader'
import { ColorEggGroup } from '../../data/activities/ColorEgg'
import { cop } from '../../data/config/cop'
import { DataManagerHub } from '../../data/progress/DataManagerHub'
import { owed } from '../../data/progress/owed'
import { db } from '../../data/config/db'
import { itemName } from '../../data/config/itemName'
import { ItemId } from '../../data/ids/ItemId'
import { ItemType } from '../../data/ids/ItemType'
import { mgrAdv } from '../../sdk/mgrAdv'
import { mgrSdk } from '../../sdk/mgrSdk'
import type { DialogContext } from './DialogContext'
import type { Effect3D } from '../effects/Effect3D'
import type { FlyItem } from '../effects/FlyItem'
import { frontEffects } from '../effects/frontEffects'
import type { ItemGetContext, ItemRecord } from './ItemGetContext'
import { mgrPanel, type PanelClass, type PanelRef } from '../panels/mgrPanel'
import { PanelFadeIn } from '../loading/PanelFadeIn'
import { PanelGameLoading1 } from '../loading/PanelGameLoading1'
import { PanelPanelLoading } from '../loading/PanelPanelLoading'
import { PanelSPELoading } from '../loading/PanelSPELoading'
import { PanelWait } from '../loading/PanelWait'
import { flyIcons, rewardFlight, showCount } from '../effects/rewardFlights'
import { spaces } from '../toolkit/spaces'

type Done = (() => void) | undefined

const BUBBLES = ['lemon', 'green', 'blue', 'purple', 'orange'].map(
  (color) => `2d/anim_node/68_bubble_${color}/68_bubble_${color}`,
)
const asList = <Item>(itemOrList: Item | Item[]): Item[] => (Array.isArray(itemOrList) ? itemOrList : [itemOrList])

/** Several heaps of one currency make one present. */
function asPresents(items: ItemRecord[]): ItemRecord[] {
  // A currency is keyed by its id and so adds up; anything else is keyed by its index and stays
  // apart. Coins 5, a dress and coins 10 become coins 15 and a dress.
  const heaps = new Map<string, ItemRecord>()
  for (const [index, item] of items.entries()) {
    const key = db.get_item_db(item.itemId)?.type === ItemType.CURRENCY ? item.itemId : String(index)
    // The record is a copy, so the caller's counts stay as they were.
    heaps.set(key, { ...item, count: (heaps.get(key)?.count ?? 0) + item.count })
  }
  // A Map keeps the order in which keys first came; a plain object would sort the numeric ones.
  return [...heaps.values()]
}

/** Tells the player things: dialogs, toasts, what she got or lacks, waiting, and flying rewards. */
export class mgrAlert extends MgrBase {
  static override onload(): void {
    frontEffects.create()
  }

  // ---- dialogs

  /** A text with its buttons' actions, or a whole context. */
  static alertDialog(
    descOrContext: string | DialogContext,
    title?: string,
    confirm?: Done,
    cancel?: Done,
    confirmText?: string,
    cancelText?: string,
    closeMsg?: string,
  ): void {
    const context =
      typeof descOrContext === 'string'
        ? { desc: descOrContext, title, confirm, cancel, confirmText, cancelText, closeMsg }
        : descOrContext
    this.openPanelLoading('PanelDialog', context)
  }

  /**
   * When only a text is given, a missing `cancel` becomes an empty function, unlike in
   * `alertDialog`, where it stays undefined. A whole context is passed on as it is.
   */
  static alertAdvDialog(
    descOrContext: string | DialogContext,
    title?: string,
    confirm?: Done,
    confirmText?: string,
    cancel: Done = GameGlobal.EMPTY_FUN,
  ): void {
    const context =
      typeof descOrContext === 'string' ? { desc: descOrContext, title, confirm, cancel, confirmText } : descOrContext
    this.openPanelLoading('PanelAdvDialog', context)
  }

  static alertColorEggTip(group: ColorEggGroup): void {
    const showEggs = () => {
      if (group === ColorEggGroup.CLASS) this.openPanelLoading('PanelClassColorEggs')
    }
    // No cancel action is given, so the dialog has no "no" button; for groups other than the class
    // one, confirming just closes it.
    this.alertDialog(mgrI18n.getText('mgrAlert.1'), undefined, showEggs)
  }

  /**
   * Takes the price but does not put the bought item into the bag: that is up to `onBought`.
   */
  static alertQuickBuy(itemId: string, buyCount: number, costItemId: string, costCount: number, onBought?: Done): void {
    const words = [
      mgrI18n.getText('mgrAlert.4'),
      costCount,
      itemName(costItemId),
      format(mgrI18n.getText('mgrAlert.5'), buyCount),
      itemName(itemId),
    ]
    // The price is taken on confirmation, not when the dialog opens, so what counts is the bag at
    // that moment.
    const buy = () => {
      if (DataManagerHub.mItem.subItem(costItemId, costCount)) onBought?.()
      else this.alertNotEnough(costItemId)
    }
    const desc = words.map((word) => `${word} `).join('')
    // The empty function is there to give the dialog its "no" button.
    this.alertDialog(desc, undefined, buy, GameGlobal.EMPTY_FUN)
  }

  static alertInput(): void {}

  // ---- overlays

  /** Behind the small spinner; the callback comes when the panel is loaded, before it shows. The loader runs first. */
  static openPanelLoading<Key extends PanelRef>(
    panelClass: Key,
    ...[context, callback, loader]: Opening<Key, [callback: ((ok: boolean) => void) | undefined, loader: ResLoader]>
  ): void {
    mgrPanel.openPanel(PanelPanelLoading, { panelClass, context, callback, loader })
  }

  /**
   * The loading screen is the panel that opens here; the real target travels in its context.
   * `callback` is not part of that context but goes to `openPanel` as an argument of its own.
   */
  static openCustLoading(
    loadingClass: PanelClass,
    loader: ResLoader | undefined,
    panel: PanelRef,
    context?: unknown,
    callback?: (ok: boolean) => void,
    onOpenBefore?: Done,
  ): void {
    mgrPanel.openPanel(loadingClass, { loader, panel, context, onOpenBefore }, false, callback)
  }

  /** Behind the transition screen; `onOpenBefore` runs when it covers everything. */
  static openGameLoading<Key extends PanelRef>(
    panel: Key,
    ...[context, onOpenBefore]: Opening<Key, [onOpenBefore: Done]>
  ): void {
    // The spinner keeps further taps off while the target's code is on its way.
    const comes = isComing(panel)
    // The answer is taken once and kept, because the same question could be answered differently
    // when the class has arrived, and the spinner must be ended exactly if it was opened.
    if (comes) mgrPanel.openPanelWithSingleton(PanelWait)
    // Before anything closes: without its target the transition would leave the player before nothing.
    mgrPanel.withClass(panel, (panelClass) => {
      // Sent even if the class did not come, so that the spinner does not stay.
      if (comes) GameGlobal.sendMsg('RES_LOAD_END')
      if (panelClass) this.openCustLoading(PanelGameLoading1, undefined, panelClass, context, undefined, onOpenBefore)
    })
  }

  static openSPELoading(loader: ResLoader, panel: PanelRef, context?: unknown, callback?: (ok: boolean) => void): void {
    this.openCustLoading(PanelSPELoading, loader, panel, context, callback)
  }

  static alertFadeIn(
    panelClass?: PanelRef,
    callbackBeforOpen?: () => Promise<unknown> | void,
    context?: unknown,
    tip?: string,
    maskColor?: string,
    fadinTime?: number,
  ): void {
    mgrPanel.openPanel(PanelFadeIn, { panelClass, callbackBeforOpen, context, tip, maskColor, fadinTime })
  }

  /** Shows the spinner while the loader runs. */
  static openWait(loader: ResLoader, callback?: (ok: boolean) => void): void {
    mgrPanel.openPanelWithSingleton(PanelWait)
    // The callback is set before the loading starts, so a loader that finishes at once is not
    // missed.
    loader.setLoadingCallback((ok) => {
      // The spinner ends before the callback runs; the other way round, this message would also
      // reach a spinner that the callback had just opened.
      GameGlobal.sendMsg('RES_LOAD_END')
      callback?.(ok)
    })
    loader.loadAll()
  }

  static openResWait(url: string, kind: ResType, callback?: (resource: any) => void): void {
    // When the resource can be had right away there is no spinner to flash up; the callback still
    // gets it through `loadRes`.
    if (mgrRes.tryLoadRes(url)) {
      mgrRes.loadRes(url, kind, callback)
      return
    }
    mgrPanel.openPanelWithSingleton(PanelWait)
    mgrRes.loadRes(url, kind, (resource) => {
      GameGlobal.sendMsg('RES_LOAD_END')
      callback?.(resource)
    })
  }

  // ---- texts and items

  static alertText(text: string): void {
    Logger.debug('alert:', text)
    // `PanelTip` listens for this message, so callers need no reference to it.
    GameGlobal.sendMsg('UI_SHOW_TIP', text)
  }

  /** Several items, currencies and parts get a dialog each, one after another; any other single item a toast. */
  static alertItems(itemOrList: ItemRecord | ItemRecord[], bAdv = true, onDone?: Done): void {
    const items = asPresents(asList(itemOrList))
    // Nothing to show also means that `onDone` is not called.
    if (!items.length) return
    const type = db.get_item_db(items[0]!.itemId)?.type ?? 0
    // The length is that after merging: coins 5 and coins 10 are one present of 15, which gets a
    // dialog because it is a currency. A single dress goes the short way as a toast. The items are
    // only shown here; the caller has to have added them to the bag.
    if (items.length === 1 && type !== ItemType.CURRENCY && type !== ItemType.PART) {
      this.alertItemsByText(items, onDone)
      return
    }
    inTurn(items, (item, next, isFollowed) => this.showItem({ item, bAdv, onClose: next, isFollowed }), onDone)
  }

  /**
   * Puts all items into one toast, such as "… x5, … x2", without merging heaps.
   */
  static alertItemsByText(itemOrList: ItemRecord | ItemRecord[], onDone?: Done): void {
    const got = mgrI18n.getText('mgrAlert.2')
    const words = asList(itemOrList).map(({ itemId, count }) => `${got} ${itemName(itemId)} x${count}`)
    this.alertText(words.join(', '))
    // Runs at once, while the toast is still on screen.
    onDone?.()
  }

  static alertSingleItem(item: ItemRecord, bAdv = true, onClose?: Done, shareIdx?: number, count?: number): void {
    this.showItem({ item, bAdv, onClose, shareIdx, count })
  }

  /**
   * In a chain `onClose` is the step to the next item, so a dialog that fails to open is skipped
   * and the remaining ones still come.
   */
  private static showItem(context: ItemGetContext): void {
    // Who waits for the dialog's end must not wait for one that never came.
    this.openPanelLoading('PanelItemGet', context, (ok) => ok || context.onClose?.())
  }

  static addAndAlert(item: ItemRecord, reason?: number, onClose?: Done, bAdv = true, shareIdx?: number): void {
    // The item is in the bag before the dialog opens, so a failing dialog costs the player
    // nothing.
    DataManagerHub.mItem.addItem(item.itemId, item.count, reason)
    this.alertSingleItem(item, bAdv, onClose, shareIdx)
  }

  /** Each item enters the bag when its own dialog opens, or at the next start if it never does. */
  static addAndAlertItems(items: ItemRecord[], reason?: number, onDone?: Done): void {
    // All items are noted before the first dialog opens, so leaving the game halfway through the
    // chain loses none of them.
    const debts = items.map((item) => owed.note(item, reason))
    const show: Show = (item, next, isFollowed) => {
      // Debts and items have the same order and `inTurn` shows each item once, so the first
      // remaining debt belongs to this item. Heaps of one currency are not merged here, which
      // keeps the two lists in step.
      debts.shift()!.pay()
      this.showItem({ item, bAdv: true, onClose: next, isFollowed })
    }
    inTurn(items, show, onDone)
  }

  /** A single item's icons fly from a button to their counter. */
  static alertItemFromBtn(itemOrList: ItemRecord | ItemRecord[], node: Node): FlyItem | undefined {
    const items = asList(itemOrList)
    if (items.length !== 1) return undefined
    return this.playItemToCurrency(items[0]!.itemId, spaces.getSelfGlobalPos(node), 10)
  }

  /** Says so, and leads to where coins and diamonds come from. */
  static alertNotEnough(itemId: string, showTip = true): void {
    if (showTip) this.alertText(`${itemName(itemId)} ${mgrI18n.getText('mgrAlert.3')} `)
    // Coins lead to their panel in any case, diamonds only while the `shop_item` advert is active.
    // For other items the toast is all there is.
    if (itemId === ItemId.COIN) this.openPanelLoading('PanelCoinGift')
    else if (itemId === ItemId.DIAMOND && this.isDiamondGiftEnable) this.openPanelLoading('PanelDiamondGift')
  }
  static get isCoinGiftEnable(): boolean {
    return true
  }
  static get isDiamondGiftEnable(): boolean {
    return mgrAdv.getActive('shop_item')
  }

  // ---- effects above all panels

  static get scene3dfont() {
    return frontEffects.scene
  }
  static get camerafont() {
    return frontEffects.camera
  }

  static global2camera(point: Readonly<Point>, out?: Vector3): Vector3 {
    return frontEffects.global2camera(point, out)
  }

  static playParticleEffect(
    effectId: string,
    screenPoint?: Readonly<Point> | null,
    duration?: number,
    delay?: number,
    scale?: number,
  ): Effect3D | undefined {
    return frontEffects.playParticleEffect(effectId, screenPoint, duration, delay, scale)
  }

  /** Only particle effects can be played this way. */
  static playEffectId(effectId: string, point?: Readonly<Point>, a?: number, b?: number): Effect3D | undefined {
    // An unknown id gives undefined as well. `a` and `b` arrive as duration and delay.
    return db.get_effect_db(effectId)?.type === 0 ? this.playParticleEffect(effectId, point, a, b) : undefined
  }

  /** A bubble bursts; levels 1 to 5 have their colours. */
  static playHitEffect(point: Readonly<Point>, level = 1): void {
    // Level 1 takes index 0, lemon, and level 5 takes index 4, orange. Level 0 or 6 finds no
    // entry, and nothing is played.
    const bubble = BUBBLES[level - 1]
    if (bubble) this.playParticleEffect(bubble, point, 0.3, 0.4)
  }

  // ---- rewards that fly to their counters

  /** Stage points of the counters; without one, its rewards do not fly. */
  static get uiCoinPos(): Point | undefined {
    return rewardFlight.uiCoinPos
  }
  static get uiDiamondPos(): Point | undefined {
    return rewardFlight.uiDiamondPos
  }
  static get uiVitPos(): Point | undefined {
    return rewardFlight.uiVitPos
  }
  static get uiShuijingPos(): Point | undefined {
    return rewardFlight.uiShuijingPos
  }
  static set uiShuijingPos(point: Point | undefined) {
    rewardFlight.uiShuijingPos = point
  }

  static initCurrencyIconPosition(coinPos?: Point, diamondPos?: Point, vitPos?: Point): void {
    // All three are overwritten together: a position left out becomes undefined, which stops the
    // flights to that counter. The fourth position is not touched and has its own setter.
    Object.assign(rewardFlight, { uiCoinPos: coinPos, uiDiamondPos: diamondPos, uiVitPos: vitPos })
  }

  static playIconTo(
    from: Readonly<Point>,
    count = 2,
    icon = '',
    to?: Readonly<Point>,
    scale = 0.5,
  ): FlyItem | undefined {
    // Without a goal the result is undefined and no icon is made.
    return to && flyIcons(from, count, icon, to, scale)
  }

  static playItemToCurrency(itemId: string, from: Readonly<Point>, count?: number): FlyItem | undefined {
    const { uiCoinPos, uiDiamondPos, uiVitPos, uiShuijingPos } = rewardFlight
    // Each entry holds the goal and the scale of the icons. The table is built anew for each call,
    // so it has the positions as they are now.
    const goals: Record<string, [Point | undefined, number]> = {
      [ItemId.COIN]: [uiCoinPos, 0.42],
      [ItemId.DIAMOND]: [uiDiamondPos, 0.42],
      [ItemId.ROLE_EXP]: [uiVitPos, 0.42],
      '1006': [uiShuijingPos, 0.5],
    }
    const goal = goals[itemId]
    // The pair fills the last two parameters of `playIconTo`. A missing count or icon is passed as
    // undefined and gets the default there, 2 icons or an empty name. An item without an entry
    // does not fly.
    return goal && this.playIconTo(from, count, db.get_item_db(itemId)?.icon, ...goal)
  }

  static playCoinCount(point: Readonly<Point>, count: number): void {
    showCount(point, count)
  }

  // ---- others

  /** Offers a shortcut on the home screen, through the platform's own question where it has one. */
  static tryOpenInstall(): void {
    // Nothing is offered where shortcuts are not supported or where one is already installed.
    if (!cop.isSupportInstallShortcut || mgrSdk.isInstallShortcut) return
    if (mgrSdk.isInstallShortcutHasPrompt) mgrSdk.installShortcut()
    else this.openPanelLoading('PanelInstall')
  }

  static saveRecord(): void {}
}

/**
 * Shows one item. It has to call `next` once when that item is finished with: without the call the
 * chain stops and its end is never reported, and a second call would show the rest again.
 * `isFollowed` is false for the last item.
 */
type Show = (item: ItemRecord, next: () => void, isFollowed: boolean) => void

/** Shows items one after another; each `show` goes on with the next. */
function inTurn(items: ItemRecord[], show: Show, onDone: Done): void {
  const from = (index: number): void => {
    const item = items[index]
    // With two items, the first gets `isFollowed` true because 1 < 2, the second false because 2 <
    // 2 fails. The second one's `next` asks for index 2, finds nothing there and reports the end.
    // An empty list stops at index 0, where `onDone` is left out.
    if (item) show(item, () => from(index + 1), index + 1 < items.length)
    else if (index > 0) onDone?.()
  }
  from(0)
}
