import { loader } from '../loader/Loader'
import { ResType } from '../loader/ResType'
import type { WebFont } from './fontFormat'
import { redrawTexts } from './Text'

const LIST = 'res/font/fonts.json'
const loaded = new Set<string>()

/**
 * Gives the page the fonts that all languages need, and those of one ("en", "zhcn", ...). Texts that are shown already
 * are drawn anew. A font that cannot be loaded leaves its texts in a font of the phone.
 */
export async function loadWebFonts(language = ''): Promise<void> {
  if (typeof document === 'undefined') return
  const list = (await loader.loadAsync<WebFont[]>(LIST, ResType.JSON)) ?? []
  const missing = list.filter(({ url, languages }) => !loaded.has(url) && (languages?.includes(language) ?? true))
  if (!missing.length) return
  await Promise.all(
    missing.map(async ({ url, family, weight }) => {
      loaded.add(url)
      const bytes = await loader.loadAsync<Uint8Array<ArrayBuffer>>(url, ResType.BUFFER)
      if (!bytes) {
        loaded.delete(url)
        return
      }
      try {
        document.fonts.add(await new FontFace(family, bytes, { weight }).load())
      } catch (error) {
        console.error(`The font "${url}" is damaged:`, error)
      }
      loader.clearRes(url)
    }),
  )
  redrawTexts()
}
