import { GameGlobal } from '../../../src/core/GameGlobal'
import type { PanelName } from '../../../src/core/PanelName'
import { db } from '../../../src/data/config/db'
import { mgrLevel } from '../../../src/data/activities/mgrLevel'
import { mgrPart } from '../../../src/data/outfits/mgrPart'
import { mgrRole } from '../../../src/data/role/mgrRole'
import { NodeEvent } from '../../../src/engine/2d/NodeEvent'
import { RoomType } from '../../../src/data/ids/RoomType'
import { PanelContract } from '../../../src/room/contract/PanelContract'
import { PanelPhoto } from '../../../src/room/photo/PanelPhoto'
import { mgrPanel } from '../../../src/ui/panels/mgrPanel'
import { careUntil, makeHerTired } from '../skincare/skincareVisit'
import { findDoll, pass, until } from '../kit/stepping'
import type { Screen } from './leftovers.test'

/** Opens a panel and waits until it is built. */
export async function open<T = any>(key: PanelName, context?: unknown): Promise<T> {
  mgrPanel.openPanel(key, context)
  return (await until(key, () => mgrPanel.findViewByName(key))) as T
}

/** As the room leaves an order: here a lost one, so that no visit brings anything new. */
function judgeOutfit(): void {
  mgrLevel.startLevel(0)
  mgrPart.partsLevel = mgrPart.partsWear
  mgrPart.calcLevelScore(mgrPart.partsLevel, { ...mgrLevel.curLevelDb!, score: Infinity })
}

/**
 * What is done on each screen between opening and closing it. `round` counts from 0: a visit that ends at another
 * moment in each round must have seen all of them after five.
 */
export const visits: Record<Screen, (round: number) => Promise<void>> = {
  async main() {
    await open('PanelMain')
    await until('the doll', findDoll)
    await pass(2)
  },

  /** Ends among the cards, in the farewell, in the box's flight, at the gem, or on the main screen. */
  async contract(round) {
    const end = round % 5
    mgrRole.contractIndex = 1
    mgrRole.contractIndex = 0
    PanelContract.openPanel(undefined, { bSwitch: true })
    const panel = await until('the cards', () => mgrPanel.findPanel(PanelContract))
    await pass(3)
    if (end === 0) return
    panel['choose'](1)
    await until('the old doll', findDoll)
    if (end < 3) return pass(end === 1 ? 3 : 7)
    await until('the box', () => panel.buttonBox.owner.visible)
    panel.buttonBox.owner.event('uibutton_click')
    await until('the gem', () => panel.buttonCircle.owner.visible)
    if (end === 3) return
    panel.buttonCircle.owner.event('uibutton_click')
    await until('the main screen', () => mgrPanel.findViewByName('PanelMain'))
    await pass(10)
  },

  /** The phone, the question at the end, the snapshot and the card. */
  async order(round) {
    judgeOutfit()
    await open('PanelPhone')
    await pass(0.2)
    const over = await open('PanelOver', { fOnClick() {} })
    if (round % 5 === 0) return
    over.on_click_buttonNormal()
    await until('the card', () => mgrPanel.findViewByName('PanelFriends'))
    await pass(round % 2 ? 0.4 : 2)
  },

  /** Ends in the transformation, while a photo flies, before the choice, or on the card. */
  async photo(round) {
    judgeOutfit()
    PanelPhoto.openPanel()
    const panel = await until('the photo shoot', () => mgrPanel.findPanel(PanelPhoto))
    await pass([1, 4, 7.6, 12, 12][round % 5]!)
    if (round % 5 < 4) return
    panel.photo1.check()
    await pass(0.2)
    panel.on_click_buttonOk()
    await until('the card', () => mgrPanel.findViewByName('PanelFriends'))
  },

  async room(round) {
    const room = await open('PanelRoom', {
      type: round % 2 ? RoomType.LEVEL : RoomType.NORMAL,
      parts: mgrPart.partsWear,
    })
    await until('the doll', findDoll)
    await pass(2.5)
    GameGlobal.sendMsg('SET_BRUSH', { partId: room.wearParts[round % 3] })
    await pass(0.5)
  },

  /** Left in each of the nine steps, and before the result shows. */
  async skincare(round) {
    for (const lastStep of [round % 5, 9 - (round % 5)]) {
      makeHerTired()
      await careUntil(await open('PanelSkincare'), lastStep)
    }
    if (round % 5 < 4) return
    // The drawing library holds on to what it drew last in a room: that must be the same each time.
    await careUntil(await open('PanelSkincare'), -1)
  },

  /** Ends with the customer, with a part in the hand, or with the card over the doll. */
  async nails(round) {
    await open('PanelCpTestPreview')
    mgrRole.manicureStage = db.get_manicure_stage_db(round % 2)!
    const shop = await open('PanelManicurePreview')
    await pass(1)
    shop.on_click_buttonStart()
    if (round % 3 === 0) return
    const table: any = await until('the hand', () => mgrPanel.findViewByName('PanelManicure'))
    await pass(1)
    for (const part of table.parts) table.putOn(part, 1, { x: 0, y: 0 })
    table.boxIcon.event(NodeEvent.MOUSE_DOWN)
    if (round % 3 === 1) return
    await pass(0.5)
    table.on_click_buttonOk()
    await until('the card', () => mgrPanel.findViewByName('PanelManicureResult'))
    await until('the doll', findDoll)
    await pass(0.5)
  },

  async result() {
    await open('PanelOverCommon', { score: 120, xinQing: 30 })
    await pass(0.6)
  },
}
