/**
 * The doll for those who dress her: her skeleton, her body as a field to wrap cloth round, and the tools to cut it.
 *
 *     const rig = new Rig()
 *     rig.skeleton.add('qunbai_1_0', 'Bip001_Hips', [0, 0.9, 0.1])      // chains for what swings
 *     rig.add('dress', offset(cut(skinSurface(), (at) => 1.2 - at[1]), 0.004), toon({ map }))
 *     writeModel(rig.prune().root, { hide: hiddenSkin([covered]), data: { swing: [{ route: rig.skeleton.route('Bip001_Hips') }] } })
 */
export { bareHands, bareSurface, SKIN, skinMaterial, skinSurface, softShoulder } from './body'
export { hiddenSkin } from './hiddenSkin'
export type { Cover } from './hiddenSkin'
export { lowerArms } from './lowerArms'
export { Rig } from './Rig'
export { pointElbow, roundWhenBent } from './shape/bentElbow'
export * from './shape/body'
export { handSurface, nailSurfaces } from './shape/hands'
export type { HandOptions, NailOptions } from './shape/hands'
export * from './shape/mesh'
export { armRows, ringArms, ringLegs } from './shape/rings'
export { simplify, tidy } from './shape/simplify'
export { roundOff } from './shape/roundOff'
export { turnEdges } from './shape/turnEdges'
export { neighboursOf, softShading } from './shape/softShading'
export * from './shape/vector'
export {
  alongArm,
  ARM_TURN,
  ELBOW,
  FINGERS,
  HEAD_SCALE,
  HEAD_SOCKET,
  inHand,
  SHOULDER,
  Skeleton,
  WRIST,
} from './skeleton'
