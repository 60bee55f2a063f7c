/** One scene file by itself, without its code: `screen.html?scene=PanelDialog&language=vi&height=1252`. */
import '../../src/engine/kinds'
import { GameConfig } from '../../src/start/GameConfig'
import { loadTexts } from '../../src/start/loadTexts'
import { LanguageCode, type Language } from '../../src/core/texts/Language'
import { mgrRes } from '../../src/core/loading/mgrRes'
import { GameConst } from '../../src/data/config/GameConst'
import { mgrI18n } from '../../src/core/texts/mgrI18n'
import type { PictureIndex } from '../../src/engine/2d/atlasFormat'
import type { Node } from '../../src/engine/2d/Node'
import { setPictureIndex } from '../../src/engine/2d/pictures'
import type { Prefab } from '../../src/engine/2d/Prefab'
import { stage } from '../../src/engine/2d/Stage'
import { loadWebFonts } from '../../src/engine/2d/webFonts'
import { loader } from '../../src/engine/loader/Loader'
import { ResType } from '../../src/engine/loader/ResType'

const wish = new URLSearchParams(location.search)
const name = wish.get('scene') ?? 'PanelKit'
const language = wish.get('language') ?? 'en'
const width = Number(wish.get('width') ?? 576)
const height = Number(wish.get('height') ?? 1024)

function find(name: string, node: Node = stage): Node | undefined {
  if (node.name === name) return node
  for (const child of node.children) {
    const found = find(name, child)
    if (found) return found
  }
  return undefined
}

GameConfig.init()
loader.basePath = '/'
stage.size(width, height)
await stage.start(document.querySelector('canvas')!)
setPictureIndex((await loader.loadAsync<PictureIndex>('fileconfig.json', ResType.JSON))!)
await Promise.all([loadTexts(), loadWebFonts(language)])
for (const font of Object.values(GameConst)) {
  if (typeof font === 'string' && font.endsWith('.fnt')) mgrRes.loadBmfontWithText(font, () => {})
}
mgrI18n.bonLoad = true
mgrI18n.curLanguage = LanguageCode.indexOf(language as LanguageCode) as Language

const isPart = !/^(Panel|Temp)/.test(name)
const prefab = await loader.loadAsync<Prefab>(`res/${isPart ? 'prefab' : 'ui'}/${name}.json`, ResType.PREFAB2D)
const root = stage.addChild(prefab!.create())
if (isPart) root.pos(width / 2, height / 2)
else root.size(width, height)
find('cc_mask')?.size(width, height)
Object.assign(window, { find, ready: true })
