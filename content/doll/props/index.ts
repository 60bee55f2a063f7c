/*
 * Gathers the props into one table of makers by model id and one set of clips by name. A maker
 * runs only when its entry is called, and each call builds a fresh model. The clips are merged
 * from the neighbouring modules, and the butterfly's flight is fitted to the doll by posing her
 * once and reading where her finger is.
 */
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
  // Here the clip travels with the model as an option, under the name "open", and is not part of
  // propClips.
  xinfeng: () => [makeLetter(), { clips: { open: letterOpens } }],
  mofabang: () => [makeWand()],
  mofabang_anim: () => [makeFlyingWand()],
  jingzi: () => [makeMirror()],
  hudie: () => [makeButterfly(0.15, ['#8fb8ff', '#c9a0ff', '#5a55d8'])],
  hudie2: () => [makeButterfly(0.07, ['#ffb0d0', '#ffd79a', '#e0508f'])],
  hudie_rose: () => [makeButterfly(0.145, ['#ff9cc4', '#ffd0a8', '#e0407f'])],
  hudie_sky: () => [makeButterfly(0.145, ['#8fd8ff', '#b8c4ff', '#3a7fe0'])],
  hudie_mint: () => [makeButterfly(0.135, ['#8ff0cf', '#e4ffa8', '#1faa88'])],
  hudie_lilac: () => [makeButterfly(0.135, ['#d5b0ff', '#ffb8ec', '#8f55e0'])],
  hudie_gold: () => [makeButterfly(0.18, ['#ffe66e', '#fff3b8', '#ff9a1f'])],
  paopao: () => [makeFoam()],
  ...Object.fromEntries(STONE_IDS.map((id) => [id, () => [makeStone(id)] as [Group]])),
}

/** Where her right forefinger ends while she plays with the butterfly. */
function fingerTip(): Place {
  const poser = new Poser()
  // Frame 132, at 30 frames a second. At 4.4 seconds the butterfly is sitting, since its path
  // stays on the finger from 3.6 to 5. The pose must be applied before the bone's world matrix is
  // read.
  poser.apply(perform(home['show-show01']!).frames[Math.round(4.4 * 30)]!)
  return new Vector3().setFromMatrixPosition(poser.skeleton.bones.nail_r_1!.matrixWorld).toArray()
}

/**
 * A function, so that the doll is posed only when the clips are asked for and not on import. With
 * equal names the later spread wins.
 */
export const propClips = (): Record<string, ClipSource> => ({
  ...dollBoxClips,
  ...cameraClips,
  ...presentClips,
  ...stoneClips,
  ...wandClips,
  ...butterflyClips(fingerTip()),
})
