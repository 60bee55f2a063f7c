/** What a paint material shows; one at a time. */
export const PaintState = {
  /** Texture coordinates, for picking. */
  UV: 1,
  /** Nothing. */
  NONE: 2,
  /** The new picture where the mask is painted. */
  MASK: 4,
  /** The same, passing into the new picture everywhere. */
  MASK_COLOR: 8,
  /** The same, fading away. */
  MASK_ALPHA: 16,
  NORMAL: 32,
  /** Dissolving through noise. */
  DISSOLVE: 64,
  /** Dissolving from the middle of the screen outwards. */
  DISSOLVE_CENTER: 128,
} as const
