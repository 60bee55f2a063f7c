/*
 * Two journeys through an order, from the call on the main screen to the photo with the friends.
 * The first wins by a film, picks one of three photos and compares the kept picture with the
 * screen, before and after a reload. The second starts with an unreadable saved photo, leaves an
 * order and then loses it. Panels are tapped in the page, while pictures come back as small raw
 * buffers that gap() compares, and the bag is read before and after to see what was paid.
 */
import sharp from 'sharp'
import { afterEach, expect, test } from 'vitest'
import { PLAIN_OK, takeItems } from '../kit/bag'
import { sideOf } from '../kit/inGame'
import type * as photoSide from './photoSide'
import { Player } from '../kit/Player'

const inside = sideOf<typeof photoSide>('tests/journeys/photo/photoSide.ts')
/**
 * A tenth of 490 x 480. Both picture helpers shrink to this size and drop alpha, so their buffers
 * have the same length, 49 * 48 * 3 = 7056 bytes, and gap() can pair them byte by byte.
 */
const THUMB = { width: 49, height: 48 }
let player: Player
afterEach(() => player.close())

async function doOrder(): Promise<void> {
  await player.tapWhenStill('PanelMain.buttonEntrust')
  await player.tapWhenStill('PanelPhone.buttonYes')
  await player.tapWhenStill('PanelRoom.btnOk')
  await player.tapWhenStill('PanelDialog.buttonYes')
}

/** The middle 490 x 480 pixels of the stage as they are on a tall screen, small. */
async function middleOfScreen(lower = 0): Promise<Buffer> {
  const screen = sharp(await player.picture())
  const { width, height } = await screen.metadata()
  // The stage is 576 units wide, so a picture 783 x 1689 has a scale of about 1.36. The piece is
  // then 666 x 653 at left 59 and top 518, and lower = 6 moves the top to 526.
  const scale = width / 576
  const piece = { width: Math.round(490 * scale), height: Math.round(480 * scale) }
  const left = Math.round((width - piece.width) / 2)
  const top = Math.round((height - piece.height) / 2 + lower * scale)
  return screen
    .extract({ left, top, ...piece })
    .resize(THUMB)
    .removeAlpha()
    .raw()
    .toBuffer()
}

/** The picture that a panel holds as the doll's photo, small. */
async function photoOf(panel: string): Promise<Buffer> {
  const path = `${panel}.photoSprite.texture.source`
  // The texture may come later than its panel, and reading its size too early would throw.
  await player.until((key) => window.probe!.value(key) !== undefined, path)
  const { pixels, width, height } = await player.page.evaluate((key) => {
    const source = window.probe!.value(key)
    return { pixels: source.resource as Uint8Array, width: source.width as number, height: source.height as number }
  }, path)
  return sharp(pixels, { raw: { width, height, channels: 4 } })
    .resize(THUMB)
    .removeAlpha()
    .raw()
    .toBuffer()
}

/** Mean difference of the colours, 0 to 255. */
const gap = (a: Buffer, b: Buffer) => a.reduce((sum, value, at) => sum + Math.abs(value - b[at]!), 0) / a.length

test('a film wins an order; of three photos the chosen one is cut from the middle and outlasts a reload', async () => {
  player = await Player.open({ width: 261, height: 563, density: 3 })
  await player.startPrepared({ doll: 4, cop: PLAIN_OK })
  await inside(player.page, 'askFor', 10)
  const before = await inside(player.page, 'bag')
  await doOrder()
  await player.tapWhenStill('PanelOver.buttonSuper')

  await player.sees('PanelPhoto')
  await player.tapWhenStill('PanelPhoto.photo2')
  await player.settled('PanelPhoto.buttonOk')
  // The choice is animated; a picture taken before the scale settles would show a state in
  // between.
  await player.until(() => window.probe!.value('PanelPhoto.photo2.owner.children.0.scaleX') < 0.201)
  // A picture of a photo that is not kept, for contrast with the chosen one.
  const other = await middleOfScreen()
  await player.tap('PanelPhoto.photo0')
  // The sparks of her touch are no part of the photo.
  await player.frames(60)
  // Both are taken before OK takes the panel away. The second lies 6 stage units lower and shows
  // whether the comparison would notice a wrong cut.
  const [chosen, shifted] = [await middleOfScreen(), await middleOfScreen(6)]
  await player.tap('PanelPhoto.buttonOk')

  await player.sees('PanelFriends')
  const photo = await photoOf('PanelFriends')
  expect(gap(photo, chosen)).toBeLessThan(2)
  // How much a photo differs from a piece a little further down depends on how much there is to see in it.
  expect(Math.min(gap(photo, other), gap(photo, shifted))).toBeGreaterThan(2 * gap(photo, chosen))
  await takeItems(player)
  await player.tapWhenStill('PanelFriends.buttonOk')
  await player.sees('PanelMain')
  expect((await player.ask('panels')).filter((key) => /Room|Over|Photo|Friends/.test(key))).toEqual([])

  await player.reload()
  expect(await inside(player.page, 'bag')).toEqual({ tickets: 2, diamonds: before.diamonds + 3, reward: 1 })
  await player.tapWhenStill('PanelMain.buttonEntrust')
  // After the reload the photo comes from what was saved, so a little more difference is allowed
  // than the 2 above.
  expect(gap(await photoOf('PanelPhone'), chosen)).toBeLessThan(3)
  expect(await player.ask('value', 'PanelPhone.roleName.text')).toBe('Luna the Singer')
  expect(await player.ask('errors')).toEqual([])
})

test('a damaged photo is no harm; an order that is left costs nothing, a lost one its ticket', async () => {
  player = await Player.open({ width: 288, height: 512 })
  // An init script runs before the page's own scripts, so the game finds this text when it starts.
  await player.page.addInitScript(() => localStorage.setItem('FILE_ROLE_PHOTO', '/9j/4AAQ no picture'))
  await player.startPrepared({ doll: 0, cop: PLAIN_OK })
  await inside(player.page, 'askFor', 1)
  const before = await inside(player.page, 'bag')
  await doOrder()
  await player.tapWhenStill('PanelOver.buttonClose')
  await player.seesNo('PanelOver')
  expect(await inside(player.page, 'bag')).toEqual(before)

  // The room is still open below the closed result, so the order begins again from here without
  // the phone.
  await player.tapWhenStill('PanelRoom.btnOk')
  await player.tapWhenStill('PanelDialog.buttonYes')
  await player.tapWhenStill('PanelOver.buttonNormal')
  await player.sees('PanelFriends')
  expect(await player.ask('value', 'PanelFriends.spriteFail.visible')).toBe(true)
  // One byte that is not zero is enough: in spite of the damaged record the new photo is not plain
  // black.
  expect((await photoOf('PanelFriends')).some(Boolean)).toBe(true)
  await player.tapWhenStill('PanelFriends.buttonOk')
  await player.sees('PanelMain')
  await player.seesNo('PanelRoom')
  expect(await inside(player.page, 'bag')).toEqual({ ...before, tickets: before.tickets - 1 })
  expect(await player.ask('errors')).toEqual([])
})
