/** Where the three kinds of homework lie on a marking sheet. */
export const PHOTO_NODES = {
  cc_spritePhoto1: 'Image',
  cc_spritePhoto2: 'Image',
  cc_spritePhoto3: 'Image',
} as const
/** A pale photo below, with all pieces at their places. */
export const PATTERN_NODES = { cc_sprite1: 'Image', cc_sprite2: 'Image', cc_sprite3: 'Image' } as const
export const MATCHING_NODES = { cc_nodeTest: 'Sprite' } as const
export const MATH_NODES = { cc_nodeTest1: 'Sprite', cc_nodeTest2: 'Sprite', cc_nodeTest3: 'Sprite' } as const
