import { afterEach, expect, test } from 'vitest'
import { middleOf, Player, type Point } from '../kit/Player'
import { chooseChallenge, inContest, reads } from '../pvp/contestSteps'

const DIAMONDS = '1000'

let player: Player
afterEach(() => player.close())

const value = (path: string) => player.ask('value', path)

/** Two fingers move apart, or together, by so many pixels of the page. */
async function pinch(from: number, to: number): Promise<void> {
  const fingers = (gap: number) => [0, 1].map((id) => ({ id, x: 144, y: 250 + (id - 0.5) * gap }))
  for (const [type, touchPoints] of [
    ['touchStart', fingers(from)],
    ['touchMove', fingers(to)],
    ['touchEnd', []],
  ] as const) {
    await player.feel(type, [...touchPoints])
    await player.frames(2)
  }
}

/** Two thumbs take turns, and each lands before the other is lifted. */
async function drum({ x, y }: Point, taps: number): Promise<void> {
  const thumbs = [0, 1].map((id) => ({ id, x: x + 20 * id, y }))
  await player.feel('touchStart', [thumbs[0]!])
  for (let tap = 1; tap < taps; tap++) {
    await player.feel('touchStart', thumbs)
    await player.feel('touchEnd', [thumbs[(tap + 1) % 2]!])
  }
  await player.lift()
}

/** Taps while a thumb lies on the rim that has come there during the last touch. */
async function tapBesideThumb(path: string): Promise<void> {
  const ground = { id: 0, x: 144, y: 250 }
  const thumb = { id: 1, x: 5, y: 250 }
  const finger = { id: 0, ...middleOf(await player.settled(path)) }
  await player.feel('touchStart', [ground])
  await player.feel('touchStart', [ground, thumb])
  await player.feel('touchEnd', [ground])
  await player.pass(1)
  await player.feel('touchStart', [finger, thumb])
  await player.feel('touchEnd', [finger])
  await player.lift()
}

async function openEgg(sign: string, tap = (path: string) => player.tapWhenStill(path)): Promise<void> {
  await player.skip(61)
  await player.pass(0.5)
  await tap(`PanelRankHuDong.${sign}`)
  await player.tapWhenStill('PanelDialog.buttonYes')
  await player.seesNo('PanelDialog')
}

test('each board shows her row; the champion is zoomed and cheered, and her egg pays once', async () => {
  player = await Player.returning({ width: 288, height: 512, level: 4 })
  const diamonds = await inContest(player.page, 'countOf', DIAMONDS)
  await chooseChallenge(player, 'Szz')
  await player.tapWhenStill('PanelSzz.buttonRank')

  for (const [board, score] of [
    [2, 15],
    [0, 1],
    [1, 4],
  ]) {
    await player.tapWhenStill(`PanelRank.toggle${board}`)
    await player.pass(1.6)
    const own = (await value('PanelRank.rows')).find((row: { selfFlag: boolean }) => row.selfFlag)
    expect(own.score).toBe(score)
    await reads(player, `My rank: ${own.rank}`)
    const slot = await player.until(
      () =>
        1 +
        window
          .probe!.value('PanelRank.scroll.m_items')
          .findIndex((slot: any) => slot.item.enable && slot.item.row?.selfFlag),
    )
    expect(await player.ask('rect', `PanelRank.scroll.m_items.${slot - 1}.item`)).not.toBeNull()
  }

  // Somebody on the podium shows the same outfit each time.
  const outfits: unknown[] = []
  for (let look = 0; look < 2; look++) {
    await player.tapWhenStill('PanelRank.rank2')
    await player.settled('PanelSuitDetail.buttonClose')
    outfits.push(await value('PanelSuitDetail.context.suitIdOrParts'))
    await player.tap('PanelSuitDetail.buttonClose')
    await player.seesNo('PanelSuitDetail')
  }
  expect(outfits[1]).toEqual(outfits[0])

  await player.tap('PanelRank.buttonHuDong')
  await player.tapWhenStill('PanelRankHuDong.buttonGift')
  await reads(player, 'The event has ended. Come back next time')
  expect(await value('PanelRankHuDong.scoreLabel.text')).toBe('100')
  await pinch(40, 190)
  expect(await value('PanelRankHuDong.stage.doll.scale.x')).toBeCloseTo(1.5)
  await pinch(20, 300)
  expect(await value('PanelRankHuDong.stage.doll.scale.x')).toBe(2)
  await player.tap('PanelRankHuDong.buttonSee')
  await player.settled('PanelRankHuDong.reuseScrollParts.m_items.0.item')
  await player.tap('PanelRankHuDong.buttonChat')
  await player.settled('PanelRankHuDong.reuseScrollInput.m_items.1.item')
  await player.tap('PanelRankHuDong.reuseScrollInput.m_items.1.item')
  await player.pass(1)
  await reads(player, 'Such fine makeup!')

  // An egg whose time runs out is gone without a prize.
  await openEgg('giftTip', tapBesideThumb)
  for (let tap = 0; tap < 5; tap++) await player.tap('PanelEgg.buttonEgg')
  await player.seesNo('PanelEgg', 31)

  await openEgg('buttonGift')
  await drum(middleOf(await player.settled('PanelEgg.buttonGet')), 10)
  await player.pass(0.2)
  await player.sees('PanelItemGet')
  await player.reload()
  expect(await inContest(player.page, 'countOf', DIAMONDS)).toBe(diamonds + 10)
  expect(await player.ask('save')).toMatchObject({ gift_count: 1, egg_count: 1 })
  expect(await player.ask('errors')).toEqual([])
})
