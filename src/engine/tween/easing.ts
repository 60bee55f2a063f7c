/** Turns the elapsed part of a motion, 0 to 1, into the part of the way; may overshoot in between. */
export type Easing = (t: number) => number

const { PI, cos, pow, sin, sqrt } = Math
const OVERSHOOT = 1.70158

const mirrored =
  (easeIn: Easing): Easing =>
  (t) =>
    1 - easeIn(1 - t)
const joined =
  (first: Easing, second: Easing): Easing =>
  (t) =>
    t < 0.5 ? first(2 * t) / 2 : 0.5 + second(2 * t - 1) / 2

const quadIn: Easing = (t) => t * t
const cubicIn: Easing = (t) => t * t * t
const quartIn: Easing = (t) => pow(t, 4)
const quintIn: Easing = (t) => pow(t, 5)
const sineIn: Easing = (t) => (t >= 1 ? 1 : 1 - cos((t * PI) / 2))
const expoIn: Easing = (t) => (t <= 0 ? 0 : pow(2, 10 * (t - 1)))
const circIn: Easing = (t) => 1 - sqrt(1 - Math.min(t * t, 1))
const backIn: Easing = (t) => t * t * ((OVERSHOOT + 1) * t - OVERSHOOT)
const elasticIn: Easing = (t) => {
  if (t <= 0 || t >= 1) return t <= 0 ? 0 : 1
  return -pow(2, 10 * (t - 1)) * sin(((t - 1 - 0.075) * 2 * PI) / 0.3)
}
const bounceOut: Easing = (t) => {
  if (t < 1 / 2.75) return 7.5625 * t * t
  if (t < 2 / 2.75) return 7.5625 * (t - 1.5 / 2.75) ** 2 + 0.75
  if (t < 2.5 / 2.75) return 7.5625 * (t - 2.25 / 2.75) ** 2 + 0.9375
  return 7.5625 * (t - 2.625 / 2.75) ** 2 + 0.984375
}
const bounceIn = mirrored(bounceOut)

/** The four forms of a curve: InOut is slow at both ends, OutIn in the middle. */
const outOf = (easeIn: Easing) => mirrored(easeIn)
const inOutOf = (easeIn: Easing) => joined(easeIn, mirrored(easeIn))
const outInOf = (easeIn: Easing) => joined(mirrored(easeIn), easeIn)

/** The easing curves by name. */
export const Ease = {
  constant: (() => 0) as Easing,
  linear: ((t) => t) as Easing,
  smooth: ((t) => (t <= 0 ? 0 : t >= 1 ? 1 : t * t * (3 - 2 * t))) as Easing,
  quadIn,
  quadOut: outOf(quadIn),
  quadInOut: inOutOf(quadIn),
  quadOutIn: outInOf(quadIn),
  cubicIn,
  cubicOut: outOf(cubicIn),
  cubicInOut: inOutOf(cubicIn),
  cubicOutIn: outInOf(cubicIn),
  quartIn,
  quartOut: outOf(quartIn),
  quartInOut: inOutOf(quartIn),
  quartOutIn: outInOf(quartIn),
  quintIn,
  quintOut: outOf(quintIn),
  quintInOut: inOutOf(quintIn),
  quintOutIn: outInOf(quintIn),
  sineIn,
  sineOut: outOf(sineIn),
  sineInOut: inOutOf(sineIn),
  sineOutIn: outInOf(sineIn),
  expoIn,
  expoOut: outOf(expoIn),
  expoInOut: inOutOf(expoIn),
  expoOutIn: outInOf(expoIn),
  circIn,
  circOut: outOf(circIn),
  circInOut: inOutOf(circIn),
  circOutIn: outInOf(circIn),
  elasticIn,
  elasticOut: outOf(elasticIn),
  elasticInOut: inOutOf(elasticIn),
  elasticOutIn: outInOf(elasticIn),
  backIn,
  backOut: outOf(backIn),
  backInOut: inOutOf(backIn),
  backOutIn: outInOf(backIn),
  bounceIn,
  bounceOut,
  bounceInOut: inOutOf(bounceIn),
  bounceOutIn: outInOf(bounceIn),
}

export type EaseName = keyof typeof Ease

export const findEase = (easing: Easing | EaseName): Easing => (typeof easing === 'string' ? Ease[easing] : easing)
