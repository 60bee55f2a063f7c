/*
 * Plays the dressing room as a player does: choosing tabs and parts, painting with the brush,
 * turning the doll, and leaving by OK or by the arrow. Each test opens its own player through
 * begin, which goes on into the room. Three states are compared throughout: the parts the room
 * holds, the parts on the doll, and the outfit in the save, which changes only when a look is
 * kept. Animated values are polled until they arrive. Steps that no button offers, such as opening
 * a level or losing a part, run inside the page through the side module.
 */
import { afterEach, expect, test } from 'vitest'
import type * as dressUpSide from './dressUpSide'
import { sideOf } from '../kit/inGame'
import { middleOf, Player } from '../kit/Player'
import { COINS, rewards, thank } from '../kit/rewardSteps'

/**
 * These numbers are both a tab's place in the row and the part type, so they also serve as keys of
 * wearParts and of the saved outfit.
 */
const Tab = { BROWS: 0, EYES: 3, HEADWEAR: 9, DRESS: 12, COUNT: 15 }
/** The first cells of a tab are trials. */
const TRIALS = 3
/** Pixels of the stage from the finger that holds a brush to its tip. */
const TIP = 85
/** The row of tabs reuses so many cells. */
const TAB_CELLS = 8
/**
 * The page is half the size of the 576 by 1024 stage, so stage distances are multiplied by this
 * before they reach the pointer.
 */
const SCALE = 0.5

const inside = sideOf<typeof dressUpSide>('tests/journeys/dressUp/dressUpSide.ts')
let player: Player
afterEach(() => player.close())

const room = (path: string) => player.ask('value', `PanelRoom.${path}`)
/**
 * Returns an expectation that is still to be awaited with its matcher. The path is the message, so
 * a timeout names the value that never came.
 */
const comesTo = (path: string) =>
  expect.poll(
    player.watching(() => room(path)),
    { timeout: 60_000, message: path },
  )
const saved = async () => (await player.ask('save')).KEY_PART_WEAR as Record<number, string>
const cell = (index: number) => `scrollPart.m_items.${index}.item`

async function enter(open = () => player.tap('PanelMain.buttonFree')): Promise<void> {
  await open()
  await player.settled('PanelRoom.btnOk')
}

/**
 * Without an argument open stays undefined, and enter falls back to its own default, the button on
 * the home screen.
 */
async function begin(open?: () => Promise<void>): Promise<void> {
  player = await Player.open({ width: 576 * SCALE, height: 1024 * SCALE })
  await player.startPrepared({ doll: 2 })
  await enter(open)
}

/** A chosen tab moves to the middle, from where two more can be seen whole at each side. */
async function openTab(type: number): Promise<void> {
  // Moves by two tabs at most and waits for each to be chosen, since only then are the next ones
  // in view. From 0 to 9 it goes 2, 4, 6, 8, 9, and tab 9 sits in cell 9 % 8 = 1. If the tab is
  // open already, nothing is tapped.
  for (let at = await room('menus.subMenu.data.type'); at !== type;) {
    at += Math.max(-2, Math.min(2, type - at))
    await player.tapWhenStill(`PanelRoom.scrollMenu.m_items.${at % TAB_CELLS}.item`)
    await comesTo('menus.subMenu.data.type').toBe(at)
  }
}

async function tapCell(index: number): Promise<string> {
  // Read before the tap, so that the id belongs to the cell as it was when chosen.
  const partId = await room(`${cell(index)}.partId`)
  await player.tapWhenStill(`PanelRoom.${cell(index)}`)
  return partId
}

/** Taps the first part of her own that she does not wear. */
async function chooseOther(): Promise<string> {
  // If cell 3, the first after the trials, is worn, it takes cell 4. This needs two owned parts in
  // the tab.
  return tapCell((await room(`${cell(TRIALS)}.used.visible`)) ? TRIALS + 1 : TRIALS)
}

/**
 * Checks both the room's record and the doll itself, as one could change without the other.
 * Undefined stands for no part of that type.
 */
async function wears(type: number, partId: string | undefined): Promise<void> {
  await comesTo(`wearParts.${type}`).toBe(partId)
  const onDoll = () => player.page.evaluate(`probe.value('PanelRoom.avatar').getWearParts()[${type}]`)
  await expect.poll(player.watching(onDoll), { timeout: 60_000 }).toBe(partId)
}

/** Takes the brush, rubs it over a mark of her moving face until the halves that are done change, and lets go. */
async function paint(mark: string): Promise<void> {
  const before = await room('operatePaint.checkState')
  await player.press(middleOf(await player.settled('PanelRoom.brushIcon')))
  // Ends when checkState differs from its value at the start, that is when one more half is done.
  // The limit of 200 makes a brush that paints nothing fail with the mark's name.
  for (let stroke = 0; (await room('operatePaint.checkState')) === before; stroke++) {
    expect(stroke, `strokes over ${mark}`).toBeLessThan(200)
    const { x, y } = (await player.ask('spot', mark))!
    // The finger is held right of and below the mark so that the tip meets it. Stroke 0 goes to x
    // + (85 - 45) * 0.5 = x + 20, stroke 1 to x + 65, and the height shifts by 0, 5 or 10 stage
    // pixels in turn.
    const to = { x: x + (TIP + (stroke % 2 ? 45 : -45)) * SCALE, y: y + (TIP + (stroke % 3) * 5) * SCALE }
    // It comes from afar in one step, and so touches nothing on its way.
    await player.slide(to, stroke ? 4 : 1)
  }
  await player.lift()
}

/**
 * Takes a full path, because the last button may belong to the dialog and not to the room. It
 * would wait in vain if a question came up that the caller did not expect.
 */
async function leaveBy(button: string): Promise<void> {
  await player.tapWhenStill(button)
  await player.seesNo('PanelRoom')
  await player.settled('PanelMain.buttonFree')
}

test('she is painted half by half, dressed and turned; cancel keeps her in the room, and the confirmed outfit outlasts a reload', async () => {
  await begin()
  const before = await saved()

  const brows = await chooseOther()
  await paint('mei_r_03')
  // With one half painted the old brows are still worn. The new pair is put on only when the
  // second half is done.
  expect([await room('operatePaint.checkState'), await room('wearParts.0')]).toEqual([1, before[Tab.BROWS]])
  await paint('mei_l_03')
  await wears(Tab.BROWS, brows)
  expect(await room('brushIcon.visible')).toBe(false)

  const views: number[] = []
  for (let type = 0; type < Tab.COUNT; type++) {
    await openTab(type)
    views.push(await room('room.cameraIndex'))
    // Five parts at least: three trials and the two owned ones between which chooseOther picks.
    expect(await room('menus.subMenu.data.count'), `parts of tab ${type}`).toBeGreaterThanOrEqual(TRIALS + 2)
  }
  // One digit for each tab in order: headwear, tab 9, is seen by camera 1, and the dress, tab 12,
  // by camera 2.
  expect(views.join('')).toBe('000000001112222')

  await openTab(Tab.DRESS)
  const dress = await chooseOther()
  await wears(Tab.DRESS, dress)
  await openTab(Tab.HEADWEAR)
  await wears(Tab.HEADWEAR, await tapCell(TRIALS))
  // A second tap on the worn headwear takes it off again.
  await tapCell(TRIALS)
  await wears(Tab.HEADWEAR, undefined)

  await player.press({ x: 200 * SCALE, y: 400 * SCALE })
  await player.slide({ x: 330 * SCALE, y: 400 * SCALE })
  // Dragging 130 stage pixels sideways turns her half round, and letting go brings her back to the
  // front.
  await comesTo('avatar.rotation.y').toBeCloseTo(Math.PI, 1)
  await player.lift()
  await comesTo('avatar.rotation.y').toBe(0)

  await player.tap('PanelRoom.btnOk')
  await player.tapWhenStill('PanelDialog.buttonNo')
  await player.seesNo('PanelDialog')
  // OK alone writes nothing; the save changes only once the dialog is confirmed.
  expect(await saved()).toEqual(before)
  await player.tap('PanelRoom.btnOk')
  await leaveBy('PanelDialog.buttonYes')
  await player.reload()
  expect(await saved()).toEqual({ ...before, [Tab.BROWS]: brows, [Tab.DRESS]: dress })
  expect(await player.ask('errors')).toEqual([])
})

test('in a level the score follows each change; three parts can be tried, then none; a second reset brings all back, and the arrow leaves at once', async () => {
  await begin(() => inside(player.page, 'openLevel'))
  const before = await saved()
  const scores = new Set<number>()
  const scoreFollows = async () => {
    // The expected points are summed from the tables for whatever the room says she wears, then
    // compared with the label. The bar stops at full: 150 points for a goal of 100 still give 1.
    const { points, goal } = await inside(player.page, 'pointsOf', Object.values<string>(await room('wearParts')))
    expect(await room('scoreLabel.text')).toBe(String(points))
    await comesTo('barScore.progress').toBeCloseTo(Math.min(1, points / goal))
    scores.add(points)
  }
  await scoreFollows()

  // The best part stands first.
  for (const type of [Tab.EYES, Tab.HEADWEAR, Tab.DRESS]) {
    await openTab(type)
    expect(await room(`${cell(0)}.adv.visible`)).toBe(true)
    await wears(type, await tapCell(0))
    await scoreFollows()
  }
  // The first look and the three tried parts make four different scores, so each trial really
  // changed the result.
  expect(scores.size).toBe(4)
  await openTab(Tab.HEADWEAR)
  const locks = await Promise.all([0, 1, 2].map((index) => room(`${cell(index)}.lock.visible`)))
  expect(locks).toEqual([false, false, false])

  // Kept before the first reset, which returns to the outfit she came in with; the second reset
  // must restore exactly this one.
  const styled = await room('wearParts')
  await player.tap('PanelRoom.btnReset')
  await wears(Tab.HEADWEAR, undefined)
  expect(await room('wearParts')).toEqual(before)
  await scoreFollows()
  await player.tapWhenStill('PanelRoom.btnReset')
  await wears(Tab.HEADWEAR, styled[Tab.HEADWEAR])
  expect(await room('wearParts')).toEqual(styled)
  await scoreFollows()

  await leaveBy('PanelRoom.btnBack')
  // What was tried in the level is not written to the save.
  expect(await saved()).toEqual(before)
  expect(await player.ask('errors')).toEqual([])
})

test('at home the arrow back asks what becomes of a new look, and of nothing else', async () => {
  await begin()
  const before = await saved()
  await leaveBy('PanelRoom.btnBack')

  // Her dress is no longer in the bag: the doll wears it as the usual one, and a reset changes nothing.
  await inside(player.page, 'lose', before[Tab.DRESS]!)
  await enter()
  expect(await room(`wearParts.${Tab.DRESS}`)).toBeUndefined()
  await player.tap('PanelRoom.btnReset')
  await wears(Tab.DRESS, before[Tab.DRESS])
  await openTab(Tab.HEADWEAR)
  await wears(Tab.HEADWEAR, await tapCell(TRIALS))
  await tapCell(TRIALS)
  await wears(Tab.HEADWEAR, undefined)
  // Headwear put on and taken off again is no new look, so the room must close without a question.
  await leaveBy('PanelRoom.btnBack')

  await enter()
  await openTab(Tab.DRESS)
  const dress = await chooseOther()
  await wears(Tab.DRESS, dress)
  await player.tap('PanelRoom.btnBack')
  // Closing the dialog is neither yes nor no: she stays in the room with the new dress on. Only
  // buttonNo, below, leaves and drops it.
  await player.tapWhenStill('PanelDialog.buttonClose')
  await player.seesNo('PanelDialog')
  expect(await room(`wearParts.${Tab.DRESS}`)).toBe(dress)
  await player.tapWhenStill('PanelRoom.btnBack')
  await leaveBy('PanelDialog.buttonNo')
  expect(await saved()).toEqual(before)

  await enter()
  await openTab(Tab.DRESS)
  await wears(Tab.DRESS, await chooseOther())
  const look = await room('wearParts')
  await player.tap('PanelRoom.btnBack')
  const keep = middleOf(await player.settled('PanelDialog.buttonYes'))
  // Repeated touches on the confirming button must not open the home screen twice.
  for (let taps = 0; taps < 3; taps++) await player.touch(keep)
  await player.seesNo('PanelRoom')
  await player.settled('PanelMain.buttonFree')
  expect((await player.ask('panels')).filter((panel) => panel === 'PanelMain')).toHaveLength(1)
  expect(await saved()).toEqual(look)
  expect(await player.ask('errors')).toEqual([])
})

test('what she buys while she dresses lies before her, and who follows a clue from there wears it at home', async () => {
  // The clue and the coins are given before the room opens, so that it finds them there from the
  // start.
  await begin(async () => {
    await inside(player.page, 'hideClock')
    await rewards(player.page, 'give', COINS, 9000)
    await player.tap('PanelMain.buttonFree')
  })
  await openTab(Tab.EYES)
  await player.tapWhenStill('PanelRoom.buttonShopLvup')
  const row = await inside(player.page, 'goodOf', Tab.EYES)
  await player.tapWhenStill(`PanelShopLvup.scrollView1.m_items.${row}.item.buttonBuy`)
  const eyes = (await thank(player)).itemId
  await player.tapWhenStill('PanelShopLvup.buttonClose')
  await player.seesNo('PanelShopLvup')
  // The search runs in the page, where this file's variables do not exist, so the id is handed
  // over as an argument. The result is the cell's index, as tapCell expects it.
  const place = await player.page.evaluate(
    (id) => window.probe!.value('PanelRoom.scrollPart.m_items').findIndex(({ item }: any) => item.partId === id),
    eyes,
  )
  await tapCell(place)
  await wears(Tab.EYES, eyes)

  await player.tapWhenStill('PanelRoom.buttonColorEggClock')
  await player.tapWhenStill('PanelShoeColorEggTip.buttonGo')
  await player.seesNo('PanelRoom')
  await player.reload()
  // She left by the clue and never pressed OK, yet the bought eyes must be in the save after a
  // reload.
  expect((await saved())[Tab.EYES]).toBe(eyes)
  expect(await player.ask('errors')).toEqual([])
})

test('a few strokes over each side finish every part that is painted', async () => {
  await begin()
  const finished = await inside(player.page, 'paintEverything')
  // Guards the next check, which an empty result would pass. That one lists the unfinished ids, so
  // a failure names the parts.
  expect(Object.keys(finished).length).toBeGreaterThan(100)
  expect(Object.keys(finished).filter((partId) => !finished[partId])).toEqual([])
  expect(await player.ask('errors')).toEqual([])
})
