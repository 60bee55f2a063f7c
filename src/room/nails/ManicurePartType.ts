/** What can be put on the drawn hand; the ids of `manicure_part_type_db`. */
export const ManicurePartType = {
  SHAPE: 10,
  VARNISH: 20,
  DECAL_BOTTOM: 30,
  DECAL_FRONT: 31,
  NAIL_DECORATION: 40,
  RING: 50,
  HAND_DECORATION: 60,
  WRIST_DECORATION: 70,
  BACKGROUND: 80,
  PET_DECORATION: 90,
  BODY: 99,
} as const

const T = ManicurePartType
export const NAIL_PART_TYPES: readonly number[] = [T.SHAPE, T.VARNISH, T.DECAL_BOTTOM, T.DECAL_FRONT, T.NAIL_DECORATION]
export const HAND_PART_TYPES: readonly number[] = [T.HAND_DECORATION, T.WRIST_DECORATION]

/** Slots of the nails, from the thumb on. */
export const FINGERS = [1, 2, 3, 4, 5] as const

/** Slots count from 1. */
export const slotsOf = (type: { slotCount: number } | undefined): number[] =>
  Array.from({ length: type?.slotCount ?? 0 }, (_, index) => index + 1)
