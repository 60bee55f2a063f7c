/*
 * Serves one customer from the choice of the design to the finished nails and compares what is
 * drawn after each stage. `rooms` tells which room is drawn and which pictures its nails carry, so
 * a single comparison covers both the place and the design. The stage data read after the change
 * of customer supplies the expected colour and pictures up to the end.
 */
import { afterEach, expect, test } from 'vitest'
import { brushNails, inShop, putOnPart, startWork, takePart, until } from './nailSteps'
import { Player } from '../kit/Player'

const VARNISH = 20
const PATIENT = { timeout: 60_000 }

let player: Player
afterEach(() => player.close())

test('a customer is changed, given up, and served; the doll wears the design, also after a reload', async () => {
  player = await Player.open({ width: 288, height: 512 })
  const { page } = player
  const value = (path: string) => player.ask('value', path)
  const rooms = () => inShop(page, 'rooms')
  await player.startPrepared({ doll: 1 })
  await inShop(page, 'earnHearts')
  await player.tapWhenStill('PanelMain.buttonCpTest')
  await player.tapWhenStill('PanelCpTestPreview.spriteManicure')
  await player.settled('PanelManicurePreview.buttonChange')
  // `{ shop: [] }` means that the shop is drawn and no painted nail has a picture in it, while
  // `{}` means that neither room is drawn.
  expect(await rooms()).toEqual({ shop: [] })

  // A film brings another customer.
  const first = await value('PanelManicurePreview.stageData.id')
  const firstBody = await value('PanelManicurePreview.customer.body.modelId')
  await player.tap('PanelManicurePreview.buttonChange')
  // The new customer comes only after the film, so the id is polled for up to 60 seconds.
  await expect
    .poll(
      player.watching(() => value('PanelManicurePreview.stageData.id')),
      PATIENT,
    )
    .not.toBe(first)
  await player.settled('PanelManicurePreview.buttonStart')
  const stage = await value('PanelManicurePreview.stageData')
  expect(await value('PanelManicurePreview.customer.body.modelId')).not.toBe(firstBody)

  // Giving up leads back to her.
  await startWork(player)
  await putOnPart(player)
  expect(await rooms()).toEqual({})
  await player.tap('PanelManicure.buttonClose')
  await player.seesNo('PanelManicure')
  expect(await rooms()).toEqual({ shop: [] })

  // A part that is let go at the plate comes back; a brush that is put down keeps its work.
  await startWork(player)
  await takePart(player)
  await player.lift()
  expect(await value('PanelManicure.curIndex')).toBe(0)
  await putOnPart(player)
  // One slot stands for the bare state of all five and has to be read before the brush touches
  // them.
  const [bare] = await inShop(page, 'drawn', VARNISH)
  // The first part is on, so `curIndex` is 1 and the plate holds `partIds[1]`.
  const color = stage.partIds[1]
  await takePart(player)
  await brushNails(player, [1, 2, 3])
  await player.lift()
  await expect
    .poll(
      player.watching(() => inShop(page, 'drawn', VARNISH)),
      PATIENT,
    )
    .toEqual([color, color, color, bare, bare])
  // The index moves on to 2 only when the last two nails are brushed as well; the three done
  // earlier need no second stroke.
  await takePart(player)
  await brushNails(player, [4, 5])
  await until(player, 'PanelManicure.curIndex', 2)
  await player.lift()
  // Parts 0 and 1 are on, so the loop starts at 2. `putOnPart` waits until the index has risen,
  // which keeps the next round from taking the same part.
  for (let index = 2; index < stage.partIds.length; index++) await putOnPart(player)

  await player.tap('PanelManicure.buttonOk')
  await player.tapWhenStill('PanelManicureResult.buttonOk')
  await player.seesNo('PanelManicureResult')
  const nails = Object.values(stage.modelMaps)
  expect(nails).toHaveLength(10)
  // The arrays are compared in order, so each of the ten pictures must also be in its place.
  await expect.poll(player.watching(rooms), PATIENT).toEqual({ shop: nails })
  await player.tap('PanelManicurePreview.buttonOk')
  await player.tap('PanelCpTestPreview.buttonClose')
  await expect.poll(player.watching(rooms), PATIENT).toEqual({ home: nails })
  await player.settled('PanelMain.buttonFree')
  expect(await player.ask('errors')).toEqual([])

  await player.reload()
  await expect.poll(player.watching(rooms), PATIENT).toEqual({ home: nails })
  expect(await player.ask('save')).toMatchObject({ meijiaCount: 1, MANICURE_STAGE_DATA: stage })
})
