import type { Weights } from './expressions'
import type { Brow } from './makeup/brows'
import type { Lash } from './makeup/lashes'
import type { Lips } from './makeup/lips'
import type { Marks } from './skin'

/** What makes a doll's face hers before anybody has painted it. */
export interface Look {
  /** Weights that stay, whatever she feels. */
  features: Weights
  lash: Pick<Lash, 'thick' | 'wing' | 'fan' | 'lower'>
  brow: Pick<Brow, 'thick' | 'arch' | 'tilt' | 'length' | 'kind'>
  lips: Pick<Lips, 'shape' | 'full'>
  /** Half width and half height of the red on her cheeks, mm, and its strength. */
  cheeks: [width: number, height: number, alpha: number]
  marks?: Marks
}

/** In the order of the contracts. */
// prettier-ignore
export const LOOKS: Look[] = [
  // Sweet and wide-eyed.
  { features: { slant: -0.15 }, lash: { thick: 3.2, wing: 4, fan: [5, 0.68, 0.92, 5, 7], lower: 2 }, brow: { thick: 2.8, arch: 3.4, tilt: 0, length: 0.95 }, lips: { shape: 'soft', full: 1 }, cheeks: [16, 10, 0.45] },
  // A daredevil with a broad grin.
  { features: { slant: 0.55, almond: 0.3, broad: 1 }, lash: { thick: 3.8, wing: 2.5, fan: [1, 0.9, 0.9, 5, 5], lower: 0 }, brow: { thick: 4.8, arch: 1, tilt: 7, length: 0.95 }, lips: { shape: 'wide', full: 0.8 }, cheeks: [14, 7, 0.3] },
  // A queen, who looks down her lashes.
  { features: { slant: 0.7, lidded: 1, almond: 0.4, broad: -0.1 }, lash: { thick: 4, wing: 8, fan: [8, 0.56, 0.92, 5, 8], lower: 3 }, brow: { thick: 2.2, arch: 5.5, tilt: 4, length: 1.1 }, lips: { shape: 'heart', full: 1.3 }, cheeks: [15, 7, 0.25], marks: { mole: [21, -64] } },
  // Calm: long eyes and a small mouth.
  { features: { slant: 0.4, lidded: 0.7, almond: 1, broad: -0.15 }, lash: { thick: 3, wing: 7, fan: [0, 0, 0, 0, 0], lower: 0 }, brow: { thick: 2, arch: 2.6, tilt: 1, length: 1.08 }, lips: { shape: 'doll', full: 1.15 }, cheeks: [19, 12, 0.35] },
  // Sly as her fox.
  { features: { slant: 1.15, lidded: 0.35, almond: 0.7, broad: 0.5 }, lash: { thick: 3.6, wing: 8.5, fan: [4, 0.74, 0.9, 4.6, 6.4], lower: 0 }, brow: { thick: 3.2, arch: 2.2, tilt: 7, length: 0.9 }, lips: { shape: 'wide', full: 0.72 }, cheeks: [15, 7, 0.4] },
  // Bright and curious.
  { features: { slant: 0.2, broad: 0.6 }, lash: { thick: 3.4, wing: 4.5, fan: [9, 0.42, 0.92, 5, 8], lower: 4 }, brow: { thick: 3.4, arch: 5.5, tilt: 2, length: 0.98 }, lips: { shape: 'soft', full: 1.3 }, cheeks: [15, 10, 0.4] },
  // A freckled tinkerer.
  { features: { slant: -0.5, broad: 0.1 }, lash: { thick: 2.6, wing: 1.5, fan: [4, 0.78, 0.94, 4, 5.2], lower: 3 }, brow: { thick: 5, arch: 1.6, tilt: 1, length: 0.92, kind: 'hairs' }, lips: { shape: 'soft', full: 0.8 }, cheeks: [15, 11, 0.4], marks: { freckles: 13 } },
  // Always about to laugh.
  { features: { slant: 0.1, almond: 0.8, broad: 0.9 }, lash: { thick: 3.2, wing: 5, fan: [6, 0.5, 0.9, 6.4, 8.5], lower: 2 }, brow: { thick: 2.8, arch: 6, tilt: 0, length: 0.9 }, lips: { shape: 'wide', full: 1.05 }, cheeks: [18, 11, 0.55] },
  // Gentle.
  { features: { slant: -0.35, lidded: 0.2, almond: 0.45, broad: 0.7 }, lash: { thick: 3.8, wing: 4, fan: [8, 0.52, 0.95, 4.8, 7.5], lower: 3 }, brow: { thick: 3.2, arch: 3.8, tilt: 0, length: 1.04 }, lips: { shape: 'soft', full: 1.35 }, cheeks: [17, 10, 0.4] },
  // A proud dancer.
  { features: { slant: 0.85, lidded: 0.4, almond: 0.35, broad: 0.25 }, lash: { thick: 4.4, wing: 9, fan: [6, 0.6, 0.86, 5.6, 8.2], lower: 4 }, brow: { thick: 3.8, arch: 4.4, tilt: 3.5, length: 1.12 }, lips: { shape: 'heart', full: 1.35 }, cheeks: [16, 7, 0.3] },
  // Shy and eager to please.
  { features: { slant: -1, broad: -0.3 }, lash: { thick: 3, wing: 2.5, fan: [6, 0.72, 0.96, 4.4, 6.2], lower: 4 }, brow: { thick: 2.6, arch: 0.4, tilt: -3.5, length: 0.85 }, lips: { shape: 'heart', full: 0.95 }, cheeks: [17, 11, 0.6], marks: { mole: [-19, -47] } },
  // Cool and dreaming.
  { features: { slant: -0.1, lidded: 1.25, almond: 0.2, broad: -0.2 }, lash: { thick: 3.2, wing: 6, fan: [9, 0.4, 0.94, 4.8, 8.5], lower: 5 }, brow: { thick: 2.2, arch: 2, tilt: 3.5, length: 1.1 }, lips: { shape: 'soft', full: 1.05 }, cheeks: [14, 8, 0.2] },
]
