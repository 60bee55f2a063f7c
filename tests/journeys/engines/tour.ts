import { mkdirSync } from 'node:fs'
import { middleOf, Player, type Point } from '../kit/Player'
import { recordOf } from '../kit/published'
import { atHome } from '../main/home'
import { type Look, lookOf, type Spot } from './likeness'

/** What Chromium shows, and what she does there. */
export interface Step {
  name: string
  /** At a few moments, as some things never rest. */
  looks: Look[]
  /** Of her finger; she taps where it has but one place, and only looks where it has none. */
  way: Spot[]
  /** Besides where she touches, it must look the same close to these places. */
  signs: Spot[]
}

export interface Tour {
  /** Of a new player. */
  firstVisit: Step[]
  /** Of one who has her doll, with what her browser has stored and when. */
  laterVisit: Step[]
  record: string
  time: number
  /** The brows that she wears before. */
  brows: string
}

/** Lots are drawn in all browsers, and always in the middle: what they decide looks the same everywhere. */
export const EVEN_CHANCE = 'Object.defineProperty(Math, "random", { get: () => () => 0.5, set() {} })'
const MOMENTS = 5
/** Seconds between them, which no swing and no blink repeats. */
const PAUSE = 1.3

const SIZE = { width: 288, height: 512 }
/** From the finger that holds a brush to its tip. */
const TIP = 42
const RUBS = 14

/** Every run leaves its pictures there. */
const PICTURES = '.cache/engines'
export const pictureFile = (browser: string, name: string) => `${PICTURES}/${browser} ${name}.png`

const browsOf = async (player: Player) => ((await player.ask('save')).KEY_PART_WEAR as string[])[0]!

/** She plays in Chromium first, and notes what she sees and does, so that others can follow her without a probe. */
export async function leadTheWay(): Promise<Tour> {
  mkdirSync(PICTURES, { recursive: true })
  const player = await Player.open(SIZE)
  try {
    await player.page.addInitScript(EVEN_CHANCE)
    const spotOf = ({ x, y }: Point): Spot => ({ x: x / SIZE.width, y: y / SIZE.height })
    const note = async (name: string, way: Point[] = [], signs: Point[] = []): Promise<Step> => {
      // All has come to rest, and pictures are there.
      await player.pass(1)
      const looks = [await lookOf(await player.picture(pictureFile('Chromium', name)))]
      while (looks.length < MOMENTS) {
        await player.pass(PAUSE)
        looks.push(await lookOf(await player.picture()))
      }
      return { name, looks, way: way.map(spotOf), signs: signs.map(spotOf) }
    }
    const tap = async (name: string, path: string, signs?: Point[]): Promise<Step> => {
      const middle = middleOf(await player.settled(path))
      const step = await note(name, [middle], signs)
      await player.touch(middle)
      return step
    }

    await player.start()
    const firstVisit = [await tap('languages', 'PanelLanguageDialog.buttonClose')]
    const bond = middleOf(await player.settled('PanelContract.buttonOk'))
    firstVisit.push(await note('dolls', [], [bond]))

    await player.startAnew({ doll: 2, level: 4 })
    await atHome(player.page, 'takeFreePresents')
    // Else her coins, which grow by the clock, would differ.
    await atHome(player.page, 'fillPurse')
    const record = await recordOf(player)
    // She comes back to the same home as the others.
    await player.reload()
    const time = await player.page.evaluate(() => Date.now())
    const brows = await browsOf(player)

    const laterVisit = [await tap('home', 'PanelMain.buttonFree')]
    await player.settled('PanelRoom.btnOk')
    const other = (await player.ask('value', 'PanelRoom.scrollPart.m_items.3.item.used.visible')) ? 4 : 3
    laterVisit.push(await tap('brows', `PanelRoom.scrollPart.m_items.${other}.item`))
    const brush = middleOf(await player.settled('PanelRoom.brushIcon'))
    for (const mark of ['mei_r_03', 'mei_l_03']) {
      const { x, y } = (await player.ask('spot', mark))!
      const rubs = Array.from({ length: RUBS }, (_, rub) => ({
        x: x + TIP + (rub % 2 ? 22 : -22),
        y: y + TIP + (rub % 3) * 2,
      }))
      laterVisit.push(await note(`brush for ${mark}`, [brush, ...rubs]))
      await player.press(brush)
      for (const place of rubs) await player.slide(place)
      await player.lift()
      await player.pass(1)
    }
    await player.untilValue('PanelRoom.brushIcon.visible', false)
    laterVisit.push(await tap('painted', 'PanelRoom.btnOk', [brush]))
    laterVisit.push(await tap('question', 'PanelDialog.buttonYes'))
    await player.seesNo('PanelRoom')
    laterVisit.push(await tap('painted home', 'PanelMain.buttonDream'))
    laterVisit.push(await tap('dreams', 'PanelDream.suitList.m_items.1.item'))
    await player.sees('PanelFishGame')
    await player.seesNo('PanelGameLoading1')
    laterVisit.push(await note('fishing'))
    return { firstVisit, laterVisit, record, time, brows }
  } finally {
    await player.close()
  }
}
