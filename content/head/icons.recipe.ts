/*
 * Splits the icons into jobs and renders each job's shots to WebP files named by item id. Makeup
 * and ornaments carry an id alone; outfit pieces also carry piece and set, and that difference
 * picks the renderer in make.
 */
import { savePicture } from '../model'
import { PIECES, THEMES, themesOf } from '../themes'
import type { Piece } from '../themes'
import type { Files, Job, Recipe } from '../workshop/recipe'
import { WORN } from '../clothes/photographed'
import { hasPhoto, makeupIcon, ornamentIcon, wearIcon } from './icons'
import { MAKEUP } from './makeup'
import { ownPictures } from './makeup/own'
import { ORNAMENTS } from './wear/ornaments'

interface Shot {
  id: string
  piece?: Piece
  set?: string
}

/** Photographs of everything above the shoulders that can be owned: a job for each outfit set, and one for a dozen others. */
const icons: Recipe<Shot[]> = {
  jobs(): Job<Shot[]>[] {
    // A doll's own face is no item.
    const makeup = MAKEUP.filter((one) => one.layer !== 'glint' && one.layer !== 'dirt' && !ownPictures.includes(one))
    const pieces = (Object.keys(PIECES) as Piece[]).filter(hasPhoto)
    const others = [...makeup.map(({ id }) => id), ...Object.keys(ORNAMENTS)].map((id): Shot => ({ id }))
    // Dealing by remainder keeps jobs even and at most 12 long: 25 items make 3 jobs of 9, 8 and
    // 8.
    const count = Math.ceil(others.length / 12)
    return [
      ...Array.from({ length: count }, (_, i) => ({
        name: `head/icons${i + 1}`,
        data: others.filter((_shot, k) => k % count === i),
        limit: 300,
      })),
      ...THEMES.map(({ id: set, pieces: own }) => ({
        name: `head/icons/${set}`,
        data: pieces.filter((piece) => own.includes(piece)).map((piece) => ({ id: `${set}_${piece}`, piece, set })),
        uses: themesOf(set),
        limit: 300,
      })),
    ]
  },
  async make({ data }) {
    const files: Files = {}
    for (const { id, piece, set } of data) {
      // Kept as a function so that it runs for makeup and ornaments alone; an outfit piece's id
      // belongs to neither table.
      const small = () => savePicture(id in ORNAMENTS ? ornamentIcon(id) : makeupIcon(id), { quality: 75 })
      files[`res/icon/${id}.webp`] = await (piece ? savePicture(wearIcon(piece, set!), WORN) : small())
    }
    return files
  },
}
export default icons
