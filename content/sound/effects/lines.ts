import type { Effect } from './Effect'

const NEAR = { time: 0.5 }

export const laughs: Effect = {
  seconds: 1.1,
  loud: -20,
  room: NEAR,
  draw: (sketch) => sketch.say('giggle'),
}

export const hums: Effect = {
  seconds: 0.6,
  loud: -21,
  room: NEAR,
  draw: (sketch) => sketch.say('hum'),
}

/** "Ta-daa": look at my nails! */
export const showsNails: Effect = {
  seconds: 1.6,
  loud: -19,
  room: { time: 1 },
  draw: (sketch) => sketch.say('tada').glitter(9, [0.3, 0.9], 0.1),
}

/** "Mm-mm, hmm?": my nails are still bare. */
export const wantsNails: Effect = {
  seconds: 1.3,
  loud: -20,
  room: NEAR,
  draw: (sketch) => sketch.say('please').note('celesta', 'E6', { at: 0.95, force: 0.3, volume: 0.3 }),
}
