import { Group } from 'three'
import sharp from 'sharp'
import { makeHair } from '../content/head/hair/makeHair'
import { STYLES } from '../content/head/hair/styles'
import { hairRoomOf, makeHeadwear } from '../content/head/wear/makeWear'
import { develop, photograph } from '../content/model'
import { THEMES } from '../content/themes'
import type { HairStyle } from '../content/themes'
import { contactSheet, saveSheet } from './contactSheet'

const PX = 110
/** Degrees round her head: from her right, from behind and from her left. */
const VIEWS = [-100, 180, 100]
const SKY = [199, 224, 247]
const FAR = 3

async function tile(head: Group, degrees: number): Promise<Buffer> {
  const angle = (degrees * Math.PI) / 180
  const at: [number, number, number] = [Math.sin(angle) * FAR, 0.55, Math.cos(angle) * FAR]
  const { pixels } = develop(photograph(head, { at, look: [0, 0.14, 0], fov: 10 }, { width: PX, samples: 2 }))
  const data = Buffer.alloc(PX * PX * 3)
  for (let i = 0; i < PX * PX; i++)
    for (let k = 0; k < 3; k++) data[i * 3 + k] = pixels[i * 4 + k]! * 255 + SKY[k]! * (1 - pixels[i * 4 + 3]!)
  return sharp(data, { raw: { width: PX, height: PX, channels: 3 } })
    .png()
    .toBuffer()
}

/** Photographs every hat on every hair from both sides and from behind: a row for each hair. */
export async function photographHats(folder: string): Promise<void> {
  const hats = THEMES.filter(({ headwear }) => headwear !== 'none').map((set) => ({ set, hat: makeHeadwear(set) }))
  const covering = hats.filter(({ hat }) => hairRoomOf(hat))
  const tiles: Buffer[] = []
  for (const style of Object.keys(STYLES) as HairStyle[]) {
    for (const { hat } of covering) {
      const head = new Group().add(makeHair({ style, color: 'honey', hat: hairRoomOf(hat) }), hat)
      for (const view of VIEWS) tiles.push(await tile(head, view))
    }
  }
  await saveSheet(await contactSheet(tiles, covering.length * VIEWS.length), `${folder}/hats.jpg`, 85)
}
