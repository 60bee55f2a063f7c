import sharp from 'sharp'
import { sideOf } from '../tests/journeys/kit/inGame'
import { Player } from '../tests/journeys/kit/Player'
import { contactSheet, saveSheet } from './contactSheet'
import type * as galleryInGame from './galleryInGame'

const inside = sideOf<typeof galleryInGame>('tools/galleryInGame.ts')

const SCREEN = { width: 432, height: 768, density: 2 }
const TILE = 300
/** The part of the screen that each kind of picture shows, in shares of its width and height. */
const VIEWS = [
  { name: 'faces', view: 'near', crop: { left: 0, top: 0, width: 1, height: 0.7 } },
  { name: 'whole', view: 'main', crop: { left: 0.22, top: 0.11, width: 0.56, height: 0.66 } },
] as const

/** Photographs dolls in their room: faces and whole, by day and by night. */
export async function photographDolls(dolls: number[], folder: string): Promise<void> {
  const player = await Player.returning(SCREEN)
  const across = (share: number) => Math.round(share * SCREEN.width * SCREEN.density)
  const down = (share: number) => Math.round(share * SCREEN.height * SCREEN.density)
  for (const { name, view, crop } of VIEWS) {
    const part = { left: across(crop.left), top: down(crop.top), width: across(crop.width), height: down(crop.height) }
    for (const time of ['day', 'night']) {
      const tiles: Buffer[] = []
      for (const doll of dolls) {
        await inside(player.page, 'pose', doll, view, time === 'night')
        const screen = await player.picture()
        tiles.push(await sharp(screen).extract(part).resize(TILE).png().toBuffer())
      }
      await saveSheet(await contactSheet(tiles, 6), `${folder}/${name}-${time}.jpg`, 82)
    }
  }
  for (const error of await player.ask('errors')) console.error(error)
  await player.close()
}
