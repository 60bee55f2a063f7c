import sharp from 'sharp'
import { DOLLS } from '../../dolls'
import { portrait } from '../../tables/paths'
import { PRINCESSES, princessHead, type Princess } from '../../tables/shoes'
import type { Files, Recipe } from '../../workshop/recipe'
import { confetti, glow, sunburst } from '../draw/scenery'
import { box, circle, clip, drawn, fade, group, place, svgDocument } from '../draw/svg'
import { cutGlass, tiara } from './crystal'

/** The doll whom the four pieces show. */
const PRIZE = DOLLS[11]!
const RING = 'M-96 0A96 96 0 1 0 96 0A96 96 0 1 0 -96 0ZM-82 0A82 82 0 1 1 82 0A82 82 0 1 1 -82 0Z'

async function photo(file: Buffer, x: number, y: number, size: number): Promise<string> {
  const png = (await sharp(file).png().toBuffer()).toString('base64')
  return `<image x="${x}" y="${y}" width="${size}" height="${size}" href="data:image/png;base64,${png}"/>`
}

/** Width of a portrait, by contract: with loops over her head a doll is smaller on hers, and they would look out under her tiara. */
const WIDTHS: Partial<Record<number, number>> = { 3: 280 }
/** Where her chin is, from the middle and as a share of her portrait. */
const CHIN = [73, 0.734] as const

/** Her face in a ring of her crystal, under her tiara. */
async function medal(princess: Princess, face: Buffer): Promise<Buffer> {
  const [light, full] = princess.crystal
  const width = WIDTHS[princess.contract] ?? 241
  const body =
    circle(0, 0, 90, fade(light, full)) +
    group(
      `clip-path="${clip(circle(0, 0, 90, '#000'))}"`,
      await photo(face, -width / 2, CHIN[0] - CHIN[1] * width, width),
    ) +
    cutGlass(RING, princess.crystal, 20, 2.6) +
    place(0, -72, tiara(princess))
  return drawn(svgDocument(212, 212, body, 106, 108), 1.15)
    .webp({ quality: 70, alphaQuality: 50 })
    .toBuffer()
}

/** Pictures of the shoe's screens that are made from the dolls' portraits. */
export default {
  stage: 2,
  jobs: () => [
    {
      name: 'ui/princesses',
      data: null,
      needs: PRINCESSES.map(({ contract }) => portrait(DOLLS[contract]!.role)),
    },
  ],
  async make(_, desk) {
    const files: Files = {}
    for (const [i, princess] of PRINCESSES.entries()) {
      files[princessHead(i + 1)] = await medal(princess, desk.read(portrait(DOLLS[princess.contract]!.role)))
    }
    const ground = box(0, 0, 400, 400, 0, fade('#6F8CF0', '#D9C2FF')) + sunburst(200, 200, 300, 0.4)
    const face = await photo(desk.read(portrait(PRIZE.role)), -25, -14, 451)
    const board = ground + glow(200, 200, 200) + confetti(400, 400, 14, ['#FFFFFF', '#FFE9A6']) + face
    files['res/ui/pnl_shoe_select/role_head.jpg'] = await drawn(svgDocument(400, 400, board))
      .jpeg({ quality: 70, mozjpeg: true })
      .toBuffer()
    return files
  },
} satisfies Recipe<null>
