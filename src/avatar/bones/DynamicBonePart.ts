/** What a swinging bone belongs to; it is pushed by the spheres of its own part only. */
export const DynamicBonePart = {
  NONE: 1,
  /** Hair. */
  UP: 2,
  /** Dress and everything else. */
  DOWN: 3,
} as const
export type DynamicBonePart = (typeof DynamicBonePart)[keyof typeof DynamicBonePart]
