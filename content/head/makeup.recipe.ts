import { textureOf, webpOf } from '../model'
import type { Files, Job, Recipe } from '../workshop/recipe'
import { LAYERS, SKIN_WINDOW } from './layers'
import { MAKEUP } from './makeup'
import { ownSkins } from './makeup/own'
import { draw } from './paint'
import { softWebpOf } from './softPicture'

/** How many times as wide a picture with fine shapes is. */
const FINER = 1.5

/** Every picture of makeup that she can wear. One job draws a handful. */
const pictures: Recipe<string[]> = {
  jobs(): Job<string[]>[] {
    const names = [...new Set(MAKEUP.map(({ layer }) => layer))]
    const layers = names.flatMap((layer) => {
      const ids = MAKEUP.filter((one) => one.layer === layer).map(({ id }) => id)
      const parts = Math.ceil(ids.length / 13)
      return Array.from({ length: parts }, (_, i) => ({
        name: `head/makeup/${layer}${i + 1}`,
        data: ids.filter((_id, k) => k % parts === i),
      }))
    })
    return [...layers, { name: 'head/makeup/skins', data: ownSkins.map(({ id }) => id) }]
  },
  async make({ data }) {
    const files: Files = {}
    for (const { id, layer, shapes } of MAKEUP.filter((one) => data.includes(one.id))) {
      const drawn = shapes()
      const px = LAYERS[layer].px * (drawn.some(({ fine }) => fine) ? FINER : 1)
      const canvas = draw(drawn, LAYERS[layer].window, px)
      // Lashes are nearly of one colour: their shape is in the alpha.
      const quality = layer === 'lash' ? 50 : 75
      // Where colour fades out, one sees rings and bars with fewer steps.
      const alphaQuality = ['brow', 'blush', 'shadow'].includes(layer) ? 72 : 50
      files[`res/_unity/Conventional/${id}.webp`] = await softWebpOf(canvas, { quality, alphaQuality })
    }
    for (const { id, shapes } of ownSkins.filter((one) => data.includes(one.id))) {
      const texture = textureOf(draw(shapes(), SKIN_WINDOW, 640))
      // With less, her smooth cheeks would be made of squares.
      files[`res/_unity/Conventional/${id}.webp`] = await webpOf(texture, { quality: 95 })
    }
    return files
  },
}
export default pictures
