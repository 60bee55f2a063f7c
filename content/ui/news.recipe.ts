/*
 * Turns portraits into embedded PNG data, hands them to the news pictures and returns every drawn
 * file by its path.
 */
import { portrait } from '../tables/paths'
import type { Files, Recipe } from '../workshop/recipe'

/** Draws the pictures that praise activities; the dolls on them are the portraits of the stage before. */
const recipe: Recipe<null> = {
  stage: 2,
  jobs: () => [
    {
      name: 'ui/news',
      data: null,
      sources: ['content/ui/news/pictures.ts', 'content/ui/pictures/Single.ts'],
      needs: ['res/role/'],
    },
  ],

  // The drawing modules and sharp load only when this runs, not when the recipe is listed.
  async make(_, desk) {
    const { default: sharp } = await import('sharp')
    const { places } = await import('./news/places')
    const { newsPictures } = await import('./news/pictures')
    const { drawSingle } = await import('./pictures/Single')
    const portraits = new Map<number, string>()
    // Covers the dolls of places only; posters draw none. A role on two banners would just be read
    // twice.
    for (const role of Object.values(places).flatMap(({ dolls }) => dolls)) {
      const png = await sharp(desk.read(portrait(role)))
        .png()
        .toBuffer()
      portraits.set(role, `data:image/png;base64,${png.toString('base64')}`)
    }
    const files: Files = {}
    for (const [path, picture] of Object.entries(newsPictures((role) => portraits.get(role)!))) {
      files[path] = await drawSingle(path, picture)
    }
    return files
  },
}
export default recipe
