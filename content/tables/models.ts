import { MODEL_DB_ID } from '../../src/data/ids/MODEL_DB_ID'
import type { Keyed } from '../../src/data/tables/index'
import type { ModelRow } from '../../src/data/tables/dressUp'
import { FAMILIES, MAKEUP } from '../head/makeup'
import { ownPictures, ownSkins } from '../head/makeup/own'
import { LAYERS, SKIN_INDEX } from '../head/layers'
import type { LayerName } from '../head/layers'
import { THEMES } from '../themes'
import { effect, model, texture } from './paths'

/** A makeup picture, or the unpainted look of its layer. */
const layer = (name: LayerName, file: string): ModelRow => ({
  type: 1,
  resPath: texture(file),
  modelId: 'face',
  matIndex: LAYERS[name].index,
})

const BARE: Record<string, LayerName> = {
  meimao: 'brow',
  jiemao: 'lash',
  yanying: 'shadow',
  meitong: 'pupil',
  meitong_gg: 'glint',
  saihong: 'blush',
  chuncai: 'lips',
  mianwen: 'pattern',
  mianwen_zang: 'dirt',
}

/** Pictures on the nose strip and on the face mask of a skincare visit. */
const ON_PROPS: Record<string, string> = {
  heitou: 'ty_heitou',
  heitoutie: 'ty_heitou',
  mianmo_empty: 'ty_mianmo',
  mianmo_fill: 'ty_mianmo',
}

/** Groups of the bone editor, by the end of a model's id. */
const EDIT_TYPES: [RegExp, number][] = [
  [/mianshi/, 1],
  [/_toufa$/, 2],
  [/_toushi$/, 3],
  [/_ershi$/, 4],
  [/_jingshi$/, 5],
  [/_yifu$/, 6],
  [/_xiezi$/, 7],
  [/_wazi$/, 8],
  [/_shoushi$/, 9],
  [/_beibu$/, 10],
  [/_npc\d+$/, 11],
]

/** Nodes of the doll that carry a model; what is not named here is bound to her skeleton or stands alone. */
const NODES: [RegExp, string][] = [
  [/_toufa$|_toushi$|_ershi$|mianshi/, 'Guadian_toufa'],
  [/^duihui_/, 'Guadian_zuobi1'],
  [/^ty_heitou$|^ty_mianmo$/, 'ty_lian00'],
  [/^e_vmr_fenwei/, 'Bip001'],
  [/^jingzi$/, 'Guadian_jingzi'],
  [/^mofabang$/, 'Guadian_mofabang'],
]

function nodeOf(id: string): string | undefined {
  const nail = /^zj_([lr])0(\d)$/.exec(id)
  if (nail) return `nail_${nail[1]}_${Number(nail[2]) - 1}`
  // Six stray hairs on each brow.
  const hair = /^ty_zamao(\d+)$/.exec(id)
  if (hair) return `mei_${Number(hair[1]) > 6 ? 'l' : 'r'}_0${((Number(hair[1]) - 1) % 6) + 1}`
  return NODES.find(([pattern]) => pattern.test(id))?.[1]
}

function row(id: string): ModelRow {
  if (BARE[id]) return layer(BARE[id], id)
  if (ON_PROPS[id]) return { type: 1, resPath: texture(id), modelId: ON_PROPS[id], matIndex: 0 }
  if (id.endsWith('_gg')) return layer('glint', id)
  const family = FAMILIES[id.replace(/\d+$/, '') as keyof typeof FAMILIES]
  if (family) return layer(family.layer, id)
  const attachNode = nodeOf(id)
  return {
    type: 0,
    resPath: id.startsWith('e_') ? effect(id) : model(id),
    ...(attachNode && { attachNode }),
    editType: EDIT_TYPES.find(([pattern]) => pattern.test(id))?.[1] ?? 0,
  }
}

/** Those of the garden, which its game names itself. */
const BUTTERFLIES = ['hudie_rose', 'hudie_sky', 'hudie_mint', 'hudie_lilac', 'hudie_gold']

const makeup = MAKEUP.flatMap(({ id }) => (id.startsWith('ty_') ? [id] : []))
const sets = THEMES.flatMap(({ id, pieces }) => pieces.map((piece) => `${id}_${piece}`))

export const model_db: Keyed<ModelRow> = {
  ...Object.fromEntries([...Object.keys(MODEL_DB_ID), ...makeup, ...sets, ...BUTTERFLIES].map((id) => [id, row(id)])),
  // The layer of dirt, washed: the same empty picture as for a face without painting.
  mianwen_clean: layer('dirt', 'mianwen'),
  ...Object.fromEntries(ownPictures.map((one) => [one.id, layer(one.layer, one.id)])),
  ...Object.fromEntries(
    ownSkins.map(({ id, look }) => [
      id,
      { type: 1, resPath: texture(id), modelId: 'face', matIndex: SKIN_INDEX, look },
    ]),
  ),
}
