import { afterEach, expect, test } from 'vitest'
import { Player } from './Player'

const BROWS = 0
const DRESS = 12
/** Pixels of the stage from the finger that holds a brush to its tip. */
const TIP = 85
/** The first cells of a tab are trials. */
const OWNED = 3
const TABS = { width: 80, first: 40 }
/** Of the fifth cell only the left half can be seen. */
const CELLS = { width: 122, first: 30 }

const SCALE = 0.5
let player: Player
afterEach(() => player.close())

const outfit = async () => (await player.ask('save')).KEY_PART_WEAR as Record<number, string>

/** A cell of the list of parts, counted from the left. */
async function tapCell(index: number): Promise<void> {
  const list = await player.settled('PanelRoom.scrollPart')
  const x = list.x + (CELLS.first + index * CELLS.width) * SCALE
  await player.page.mouse.click(x, list.y + list.height / 2, { delay: 50 })
  await player.page.waitForTimeout(1500)
}

/** A busy machine takes its time to bring one. */
async function brushComes(): Promise<boolean> {
  const seen = player.page.waitForFunction(() => window.probe!.rect('PanelRoom.brushIcon'), null, { timeout: 6000 })
  return seen.then(
    () => true,
    () => false,
  )
}

/** Drags the brush to and fro over a mark of the moving face. */
async function paint(mark: string): Promise<void> {
  const { mouse } = player.page
  for (let line = -3; line <= 3; line++) {
    const spot = (await player.ask('spot', mark))!
    const y = spot.y + (line * 7 + TIP) * SCALE
    await mouse.move(spot.x + (TIP - 75) * SCALE, y, { steps: 4 })
    await mouse.move(spot.x + (TIP + 75) * SCALE, y, { steps: 4 })
  }
}

test('brows are painted by dragging the brush over the face; they and a new dress are there after a reload', async () => {
  player = await Player.open({ width: 576 * SCALE, height: 1024 * SCALE })
  const { mouse } = player.page
  await player.bondQuickly(2)
  const before = { ...(await outfit()) }
  await player.tap('PanelMain.buttonFree')
  await player.settled('PanelRoom.btnOk')

  await tapCell(OWNED)
  // It may be the pair that she wears already: then no brush comes.
  if (!(await brushComes())) await tapCell(OWNED + 1)
  const brush = await player.settled('PanelRoom.brushIcon')
  await mouse.move(brush.x + brush.width / 2, brush.y + brush.height / 2)
  await mouse.down()
  await paint('mei_r_03')
  await paint('mei_l_03')
  await mouse.up()
  await player.page.waitForFunction(() => !window.probe!.rect('PanelRoom.brushIcon'))

  // The dresses' tab is out of sight until the row is pushed aside.
  const tabs = await player.settled('PanelRoom.scrollMenu')
  const y = tabs.y + tabs.height / 2
  for (let push = 0; push < 2; push++) {
    await mouse.move(tabs.x + tabs.width - 20, y)
    await mouse.down()
    await mouse.move(tabs.x + 20, y, { steps: 12 })
    await mouse.up()
    await player.page.waitForTimeout(1500)
  }
  const fromRight = (14 - DRESS) * TABS.width + TABS.first
  await mouse.click(tabs.x + tabs.width - fromRight * SCALE, y, { delay: 50 })
  await player.page.waitForTimeout(1500)
  await tapCell(OWNED + 1)

  await player.tap('PanelRoom.btnOk')
  await player.tap('PanelDialog.buttonYes')
  await player.sees('PanelMain')
  await player.seesNo('PanelRoom')
  const after = { ...(await outfit()) }
  expect(after[BROWS]).not.toBe(before[BROWS])
  expect(after[DRESS]).not.toBe(before[DRESS])

  // The record is written every five seconds.
  await player.page.waitForTimeout(6000)
  await player.start()
  await player.sees('PanelMain')
  expect(await outfit()).toEqual(after)
  expect(await player.ask('errors')).toEqual([])
})
