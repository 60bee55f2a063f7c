import { Group, Object3D, Vector3 } from 'three'
import type { ClipSource, ModelOptions } from '../../model'
import { home } from '../clips/home'
import { perform } from '../motion/Move'
import { Poser } from '../motion/Poser'
import { boxLight, cameraClips, makeRig, skyAir } from './cameras'
import { dollBoxClips, makeDollBox } from './dollBox'
import { butterflyClips, makeButterfly, makeFlyingWand, makeFoam, makeMirror, makeWand, wandClips } from './handThings'
import { letterOpens, makeLetter, makeMysteryBox, makePresent, presentClips } from './presents'
import { painted, solid } from './Prop'
import { ball } from './shapes'
import type { Place } from './shapes'
import { makeStone, STONE_IDS, stoneClips } from './stones'

export { makeMysteryBox } from './presents'

/** An empty root on which the light of an arrival hangs. */
function makeArrival(): Group {
  const node = new Object3D()
  node.name = 'effect'
  return new Group().add(node)
}

/** The things that move beside the doll, by model id. */
export const PROPS: Record<string, () => [model: Group, options?: ModelOptions]> = {
  come: () => [makeArrival()],
  /** For the developers' tools. */
  test: () => [new Group().add(solid('test', [painted(ball(0.15), ['#b58cff', '#ffc4dc'])]))],
  wawahe: () => [makeDollBox()],
  shexiangji_come: () => [makeRig(45, skyAir(), boxLight())],
  shexiangji_jiechu: () => [makeRig(60, skyAir())],
  shexiangji_gj_jiesuan: () => [makeRig(42)],
  manghe: () => [makeMysteryBox()],
  lihe: () => [makePresent()],
  xinfeng: () => [makeLetter(), { clips: { open: letterOpens } }],
  mofabang: () => [makeWand()],
  mofabang_anim: () => [makeFlyingWand()],
  jingzi: () => [makeMirror()],
  hudie: () => [makeButterfly(0.15, ['#8fb8ff', '#c9a0ff', '#5a55d8'])],
  hudie2: () => [makeButterfly(0.07, ['#ffb0d0', '#ffd79a', '#e0508f'])],
  paopao: () => [makeFoam()],
  ...Object.fromEntries(STONE_IDS.map((id) => [id, () => [makeStone(id)] as [Group]])),
}

/** Where her right forefinger ends while she plays with the butterfly. */
function fingerTip(): Place {
  const poser = new Poser()
  poser.apply(perform(home['show-show01']!).frames[Math.round(4.4 * 30)]!)
  return new Vector3().setFromMatrixPosition(poser.skeleton.bones.nail_r_1!.matrixWorld).toArray()
}

export const propClips = (): Record<string, ClipSource> => ({
  ...dollBoxClips,
  ...cameraClips,
  ...presentClips,
  ...stoneClips,
  ...wandClips,
  ...butterflyClips(fingerTip()),
})
