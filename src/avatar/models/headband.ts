import type { Object3D } from 'three'

/** How much narrower and shorter a headband is on combed hair, and how far before the middle of her head it stays, metres. */
const NARROWER = 0.915
const SHORTER = 0.98
const FOREHEAD = 0.1

/** Headbands are made for loose hair; combed hair lies closer to her head. */
export function fitHeadband(band: Object3D, isCombed: boolean): void {
  band.scale.set(isCombed ? NARROWER : 1, 1, isCombed ? SHORTER : 1)
  band.position.z = isCombed ? FOREHEAD * (1 - SHORTER) : 0
}
