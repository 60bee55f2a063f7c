/**
 * What the doll's face can do. Each name is a morph target of the mesh "ty_lian00" with a weight from 0 to 1;
 * they may be mixed: `{ smile: 0.55 }` is nearly the face at rest, `{ joy: 1 }` laughs with closed eyes.
 */
export const EXPRESSIONS = {
  blink: 'both eyes closed',
  blinkLeft: 'her left eye closed (right on the screen)',
  blinkRight: 'her right eye closed',
  joy: 'eyes closed upwards, as when she laughs',
  squint: 'lower lids up: smiling, content eyes',
  wide: 'eyes wide open',
  sleepy: 'upper lids half down',
  sad: 'lids and inner brows of a sad face',
  angry: 'lids and brows of a cross face',
  smile: 'corners of the mouth up',
  laugh: 'mouth open, laughing',
  pout: 'small pursed mouth',
  frown: 'corners of the mouth down',
  mouthA: 'a',
  mouthI: 'i',
  mouthU: 'u',
  mouthE: 'e',
  mouthO: 'o',
  browsUp: 'brows raised',
  browsDown: 'brows lowered',
  lookLeft: 'pupils to her left (right on the screen)',
  lookRight: 'pupils to her right',
  lookUp: 'pupils up',
  lookDown: 'pupils down',
  // No clip moves the last four: they are a doll's own features.
  slant: 'outer corners of the eyes up, or down when negative',
  lidded: 'upper lids lower and flatter',
  almond: 'lower lids higher towards the temples',
  broad: 'a wider mouth, or a smaller one when negative',
} as const

export type Expression = keyof typeof EXPRESSIONS
export type Weights = Partial<Record<Expression, number>>

export const EXPRESSION_NAMES = Object.keys(EXPRESSIONS) as Expression[]

/** Finished faces, mixed from the targets. */
export const MOODS = {
  rest: { smile: 0.55, squint: 0.08 },
  happy: { smile: 1, squint: 0.5, browsUp: 0.3 },
  laugh: { joy: 1, laugh: 1, browsUp: 0.5 },
  surprise: { wide: 1, mouthO: 0.8, browsUp: 1 },
  sad: { sad: 1, frown: 0.7, lookDown: 0.3 },
  angry: { angry: 1, pout: 0.6 },
  sleepy: { sleepy: 1, smile: 0.2 },
  asleep: { blink: 1, smile: 0.3 },
  wink: { blinkLeft: 1, smile: 1, browsUp: 0.2 },
  shy: { lookDown: 0.6, lookLeft: 0.5, smile: 0.6, sleepy: 0.2 },
} satisfies Record<string, Weights>
export type Mood = keyof typeof MOODS
