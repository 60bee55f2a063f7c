/*
 * Lets a RandomPlayer loose on the game and expects it to find nothing wrong. The first test opens
 * panels directly by name and varies wealth and absence; the second goes through the main screen's
 * buttons, ahead of the guides. Each round goes home, gets in and plays. Findings gather in the
 * RandomPlayer and are judged only at the end, so one run can report several.
 */
import { afterEach, expect, test } from 'vitest'
import type { PanelName } from '../../../src/core/PanelName'
import { GuideEvent, type GuideId } from '../../../src/meta/guide/GuideEvent'
import { Player, SEED } from '../kit/Player'
import { RandomPlayer } from './RandomPlayer'

/** A way into each part of the game. */
const DOORS: PanelName[] = [
  'PanelRoom',
  'PanelDancePreview',
  'PanelInside',
  'PanelManicurePreview',
  'PanelClassRoom',
  'PanelPvp',
  'PanelShoe',
  'PanelMangHe',
  'PanelCpTestPreview',
  'PanelQuest',
  'PanelSuit',
  'PanelRoleTest',
  'PanelOutside',
  'PanelDream',
  'PanelSetting',
]
const MORE_DOORS: PanelName[] = [
  'PanelPvpCard',
  'PanelSzz',
  'PanelSign',
  'PanelShop',
  'PanelRank',
  'PanelRankHuDong',
  'PanelCat',
  'PanelSkincare',
  'PanelHotActivity',
  'PanelLingGan',
  'PanelRankVideo',
  'PanelMoreGame',
  'PanelLottery',
  'PanelShoeSelect',
  'PanelPhone',
  'PanelOffline',
  'PanelFishGame',
  'PanelPhoto',
]
/** Buttons of the main screen behind which guides wait. */
const GUIDED_DOORS = ['buttonPlay', 'buttonDream', 'buttonBox', 'buttonChallenge', 'buttonClassRoom', 'buttonFree']
/** `firstDay.test.ts` goes through these. */
const FIRST_DAY: GuideId[] = ['START_GAME', 'ENTER_MAIN', 'ENTER_SKINCARE']
/** Seconds behind each door of a long hunt; `BAD_LINE=1` lets a tenth of its downloads fail. */
const HUNT = Number(process.env.HUNT ?? 0)
/**
 * An unset, zero or unreadable HUNT counts as no hunt and gives 8 seconds.
 */
const SECONDS = HUNT || 8
const SMALL = { width: 225, height: 480 }
const DAY = 24 * 60 * 60

let player: Player
afterEach(() => player.close())

// A hunt may take two hours; otherwise the runner's own limit holds.
test(
  'whatever a finger does all over the game, rich and poor, with reloads and nights between, nothing breaks',
  async () => {
    const slowLine = !!process.env.BAD_LINE
    player = await Player.returning({ ...SMALL, slowLine, level: 8, greeted: true })
    const child = new RandomPlayer(player, SEED)
    if (slowLine) await child.loseDownloads()
    for (const [index, door] of [...DOORS, ...(HUNT ? MORE_DOORS : [])].entries()) {
      // The returned false can be ignored, because a failed way home is itself noted as a finding.
      await child.goHome()
      // Doors with an even index get 90,000 each of coins, diamonds and mood, those with an odd
      // one 30.
      await child.visit(door, index % 2 ? 30 : 90_000)
      await child.play(SECONDS)
      if (HUNT) console.log(door, child.reached.size, [...child.findings].join('\n'))
      // Follows every third door: index 2 is away for a second, index 5 for a day, index 8 for a
      // second again. `play` has gathered its findings by then, which matters because the reload
      // empties the page's own lists.
      if (index % 3 === 2) await child.reload(index % 2 ? DAY : 1)
    }
    await child.goHome()
    expect([...child.findings]).toEqual([])
    // At most 33 panels are opened directly, so more than 35 proves that the finger also got
    // further by itself.
    expect(child.reached.size).toBeGreaterThan(35)
  },
  HUNT ? 7_200_000 : undefined,
)

test(
  'whoever is quicker than every guide finds home, and all doors open there',
  async () => {
    const guides = Object.values(GuideEvent).filter((id) => !FIRST_DAY.includes(id))
    player = await Player.returning({ ...SMALL, guides, level: 4, items: { '1001': 90_000, '1020': 5_000 } })
    const child = new RandomPlayer(player, SEED)
    // The haste is kept inside the page and would end with a reload, so this test makes none.
    await child.hurry()
    for (const door of GUIDED_DOORS) {
      // `enter` looks for its button on the main screen, so each round has to begin there.
      await child.goHome()
      await child.enter(door)
      await child.play(SECONDS)
      if (HUNT) console.log(door, child.reached.size, [...child.findings].join('\n'))
    }
    // Also gathers once more, so that trouble on the way out of the last door still counts.
    await child.goHome()
    expect([...child.findings]).toEqual([])
  },
  HUNT ? 7_200_000 : undefined,
)
