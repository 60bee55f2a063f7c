/*
 * Sculpts the headwear of a set: `sculptHeadwear` makes a Sculptor, picks the maker by
 * `theme.headwear` and returns the filled Sculptor. Makers place parts in three ways: on the hair
 * through `perch` and `s.on`, on the crown of the head through `hat`, or directly at points from
 * `over` and `before`. `hairband`, `ears`, `circlet` and `pinned` are shared by several makers.
 * Callbacks draw in nested frames, so a shape is written round its own origin and moved, turned
 * and scaled from outside. Charms come in the set's motif or a fixed one, sometimes with palette
 * entries swapped.
 */
import { Matrix4, Vector3 } from 'three'
import type { Headwear, Theme } from '../../themes'
import { before, over } from '../hair/skull'
import { add, cross, mix, scatter, sub, unit } from '../vector'
import type { Point2, Point3 } from '../vector'
import { Sculptor, between, glossy, shade } from './Sculptor'
import type { Paint } from './Sculptor'
import { bow, drawCharm, flower, jewel } from './charms'

/** Hair stands about this far off the head where things are pinned to it, mm. */
const HAIR = 17

/** A place on the hair whose z axis looks out of the head and whose y axis points up. */
export function perch(azimuth: number, elevation: number, off = HAIR): Matrix4 {
  const place = over(azimuth, elevation, off)
  // Two points over the same spot, 5 mm apart in distance from the head, give the direction
  // outwards without any knowledge of the shape of the skull.
  const out = unit(sub(place, over(azimuth, elevation, off - 5)))
  // The 0.001 matters straight above the head: there `out` is [0, 1, 0], and its cross product
  // with a plain [0, 1, 0] would have no length and no direction.
  const x = unit(cross([0, 1, 0.001], out))
  // Both factors are unit vectors at right angles, so this one has length 1 already. The order of
  // the factors keeps the basis right-handed; swapped, shapes would be mirrored.
  const y = cross(out, x)
  return new Matrix4().makeBasis(new Vector3(...x), new Vector3(...y), new Vector3(...out)).setPosition(...place)
}

/**
 * A maker returns nothing: it adds its shapes to the Sculptor it is given. It gets the whole
 * theme, as some need the motif besides the palette.
 */
type Maker = (s: Sculptor, theme: Theme) => void

const SIDES = [1, -1]
/**
 * Both ends are included, so -84 to 84 in 9 points goes in steps of 21 degrees. `count` must be at
 * least 2: with 1 the share would be 0 / 0. `from` may be larger than `to`, which the mirrored
 * chains on the negative side use.
 */
const arc = (from: number, to: number, count: number, at: (azimuth: number, share: number) => Point3): Point3[] =>
  Array.from({ length: count }, (_, i) => at(mix(from, to, i / (count - 1)), i / (count - 1)))

/** A band from ear to ear over the top; `ahead` moves it towards the forehead. */
function hairband(s: Sculptor, paint: Paint, { wide = 8, ahead = 12, off = HAIR - 1 } = {}) {
  // `t` runs from ear to ear and `across` over the width. `across` is added to `ahead` as an
  // angle, so a `wide` of 8 means 8 degrees, not mm. At the top, with `ahead` 12, the middle line
  // comes out at azimuth 0 and an elevation of 78, 12 degrees before the highest point.
  const line = (t: number, across: number): Point3 => {
    const angle = mix(-8, 188, t)
    const [c, sin] = [Math.cos((angle * Math.PI) / 180), Math.sin((angle * Math.PI) / 180)]
    // Below the ears the sine is negative and would push the azimuth past 90, behind them. The
    // floor of 0.05 keeps the ends just before the ears as long as `ahead` is positive.
    const azimuth = (Math.atan2(c, Math.tan(((ahead + across) * Math.PI) / 180) * Math.max(0.05, sin)) * 180) / Math.PI
    // The factor 0.9998 keeps the line just off the pole, where an azimuth says nothing.
    // Headphones come that near, since with `ahead` 4 and `wide` 10 their band covers 0 degrees.
    return over(azimuth, (Math.asin(sin * 0.9998 * Math.cos(((ahead + across) * Math.PI) / 180)) * 180) / Math.PI, off)
  }
  // The sine lifts the middle of the band over its two edges, so that it is arched and not a flat
  // strip. A paint sees u across the band and v from ear to ear, which `band` uses for its
  // stripes.
  s.grid(3, 30, (u, t) => add(line(t, (u - 0.5) * wide), [0, Math.sin(u * Math.PI) * 1.6, 0]), paint)
}

/** Two ears on the hair: `outline` of the left one, its inside painted in another colour. */
function ears(
  s: Sculptor,
  outline: Point2[],
  fur: string,
  inner: string,
  { azimuth = 38, elevation = 56, size = 1, lean = 0 } = {},
) {
  for (const side of SIDES) {
    // Set 7 mm deeper than pinned things, so the foot of an ear is buried in the hair.
    s.on(perch(azimuth * side, elevation, HAIR - 7), () => {
      const turned = outline.map(([x, y]): Point2 => [x * side, y])
      s.at([0, 0, 0], () => {
        s.puff(turned, 7, (_, v) => shade(fur, mix(1, 0.9, v)), { middle: [0, 16] })
        // The inside is the same outline made smaller and raised by 3, so that it stays clear of
        // the rim. Its front reaches about 5.6 + 2.4 = 8 against 7 for the fur; with a smaller `z`
        // it would sink into the ear. A perch's y axis runs up along the hair, so the lean of 52
        // below is what stands the ear up.
        s.puff(turned.map(([x, y]): Point2 => [x * 0.66, y * 0.74 + 3]), 2.4, (_, v) => between(inner, fur, v * 0.5), { middle: [0, 14], z: 5.6, back: false })
      }, { turn: -16 * side, lean: 52 + lean, size })
    }) // prettier-ignore
  }
}

/** A hat on the crown; heights count from the rim of the head. */
const hat = (s: Sculptor, build: () => void, { tilt = 0, lean = -12, y = 134, size = 1 } = {}) =>
  s.at([0, y, -8], build, { turn: tilt, lean, size })

/** A crown of points that follows the head, each with something on it. */
function circlet(
  s: Sculptor,
  theme: Theme,
  point: (height: number, i: number) => void,
  { reach = 60, count = 7, peak = 30, elevation = 46 } = {},
) {
  const { metal } = theme.palette
  const at = (azimuth: number, height: number) => {
    // The rail drops to the sides by 0.24 degrees of elevation for each degree of azimuth: 46 at
    // the forehead becomes about 25.8 at 84. The perches of the points below use the same slope,
    // so change both together.
    const foot = over(azimuth, elevation - Math.abs(azimuth) * 0.24, HAIR + 1)
    // Height also moves a point forwards, by 0.12 of it.
    return add(foot, [0, height, height * 0.12])
  }
  s.tube(
    arc(-84, 84, 9, (azimuth) => at(azimuth, 0)),
    1.9,
    metal,
    { steps: 40 },
  )
  s.tube(
    arc(-reach, reach, 7, (azimuth) => at(azimuth, 5)),
    1,
    metal,
    { steps: 30 },
  )
  // The loop counts from minus half to half, so the points lie symmetrically about the forehead.
  // With 7 it goes from -3 to 3. `count` must be at least 2, or the share i / half becomes 0 / 0.
  const half = (count - 1) / 2
  for (let i = -half; i <= half; i++) {
    const azimuth = (i / half) * (reach - 14)
    // A bell curve, highest at the forehead. With the defaults the middle point is 37 mm high, its
    // neighbours about 31.7, the next 20.9 and the outermost 12.3. The 7 is a floor that keeps the
    // ends from vanishing.
    const height = peak * Math.exp(-((i / half / 0.76) ** 2)) + 7
    // The perch gives the directions, then its position is replaced by a place on the rail, so the
    // points stand on the metal and not beside it. `point` gets an index from 0 at the negative
    // end; makers pick out single points by it.
    s.on(perch(azimuth, elevation - Math.abs(azimuth) * 0.24, HAIR + 2).setPosition(...at(azimuth, 0)), () =>
      point(height, i + half),
    )
  }
}
/**
 * Each place is azimuth, elevation and size. The lift of 2 mm is outside the scaling, so it stays
 * the same for small and large charms.
 */
const pinned = (s: Sculptor, theme: Theme, places: [azimuth: number, elevation: number, size: number][]) => {
  for (const [azimuth, elevation, size] of places) s.on(perch(azimuth, elevation), () => s.at([0, 0, 2], () => drawCharm(s, theme.motif, theme.palette), { size }))
} // prettier-ignore

const CAT_EAR: Point2[] = [
  [-17, 0],
  [-13, 22],
  [4, 42],
  [14, 24],
  [19, 0],
  [0, -6],
]
/**
 * This outline is symmetric, so mirroring it in `ears` does not change its shape. The cat's and
 * the fox's are not, and there the side matters.
 */
const RABBIT_EAR: Point2[] = [
  [-9, 0],
  [-14, 34],
  [-11, 70],
  [0, 88],
  [11, 70],
  [14, 34],
  [9, 0],
  [0, -5],
]
const FOX_EAR: Point2[] = [
  [-19, 0],
  [-16, 26],
  [3, 56],
  [14, 28],
  [20, 0],
  [0, -6],
]

/**
 * The Record type demands a maker for each kind of headwear but 'none', so a new kind does not
 * compile until it has one here. Several makers share a name with a motif or a drawing function;
 * they are separate things.
 */
const HEADWEAR: Record<Exclude<Headwear, 'none'>, Maker> = {
  tiara(s, theme) {
    const { metal, accent, pale } = theme.palette
    circlet(s, theme, (height, i) => {
      // Each point is a loop of wire, from one foot over the tip to the other. Its flanks and the
      // stone inside scale with the height, so the outer points are small copies of the middle
      // one: at 37 mm the stone sits at 20.5, at 12.3 mm at about 8.
      s.tube([[-8, 4, 0], [-7, height * 0.5, 0], [0, height, 0], [7, height * 0.5, 0], [8, 4, 0]], 1.3, metal, { steps: 16 })
      s.ball([0, height + 2.8, 0], 2.7, glossy(pale, 0.5), 8)
      s.ball([0, height * 0.5 + 2, 0], [2.2 + height * 0.08, 2.8 + height * 0.14, 2.8], glossy(i % 2 ? pale : accent, 0.6), 10)
    })
  },
  crown(s, theme) {
    const { metal, main, accent } = theme.palette
    hat(s, () => {
      s.lathe([[44, 0], [46, 10], [47, 20]], (u) => shade(metal, 0.92 + 0.1 * Math.sin(u * 40)), { sides: 40, smoothly: false })
      s.lathe([[45, 4], [41, 28], [22, 42], [0, 46]], main, { sides: 24 })
      for (let i = 0; i < 8; i++) {
        // Sine for x and cosine for z put the first point at the front. The spin by the same angle
        // then turns each point to look outwards; without it all eight would face forwards.
        const a = (i / 8) * 6.283
        s.at([Math.sin(a) * 47, 20, Math.cos(a) * 47], () => {
          s.puff([[-15, -2], [-9, 10], [0, 26], [9, 10], [15, -2]], 1.8, metal, { middle: [0, 4] })
          s.ball([0, 28, 0], 4, glossy(i % 2 ? '#fff6ee' : accent, 0.6), 8)
          s.at([0, 6, 2], () => jewel(s, i % 2 ? main : '#3f7fe0', metal, 0.5))
        }, { spin: (a * 180) / Math.PI })
      }
    }, { y: 168, lean: -6 })
  },
  icecrown(s, theme) {
    const { pale, main, accent, metal } = theme.palette
    circlet(s, theme, (height) => {
      // Three shards make one point: offset, share of the height and turn. The middle one at the
      // forehead reaches 41 * 1.3 + 6, about 59 mm, its neighbours about 37. The turn has the
      // opposite sign to the offset, which makes the side shards lean apart.
      for (const [x, k, turn] of [[0, 1.3, 0], [-6, 0.75, 16], [6, 0.75, -16]]) s.at([x!, 0, 0], () => s.puff([[-4.4, 0], [-3.6, height * k! * 0.7], [0, height * k! + 6], [3.6, height * k! * 0.7], [4.4, 0]], 3, (u, v) => between(pale, u > 0.5 ? main : accent, v * 0.8), { middle: [0, height * 0.5], smoothly: false }), { turn: turn! })
    }, { count: 9, peak: 34, reach: 74 })
    s.on(perch(0, 40, HAIR + 4), () => jewel(s, accent, metal, 0.8))
  },
  shellcrown(s, theme) {
    const { pale, metal } = theme.palette
    circlet(s, theme, (height, i) => {
      // Pearls fall on 1, 3 and 5, the middle included, and shells on 0, 2, 4 and 6. Shells grow
      // with the height, from a size of about 1.02 at the ends to 1.52 beside the middle; pearls
      // ignore it.
      if (i % 2) s.ball([0, 6, 2], 4.6, glossy(pale, 0.6), 10)
      else s.at([0, 8 + height * 0.22, 2], () => drawCharm(s, 'shell', theme.palette), { size: 0.7 + height * 0.026 })
    }, { count: 7, peak: 30 })
    // The squared sine is zero at 0, 1/3, 2/3 and 1, so the chain is held at four places and hangs
    // in three swags of up to 9 mm. Other chains here use the same trick; the factor before the
    // square gives the number of swags.
    s.tube(arc(-40, 40, 9, (azimuth, t) => add(over(azimuth, 40, HAIR + 3), [0, -9 * Math.sin(t * Math.PI * 3) ** 2, 0])), 0.8, metal, { steps: 40 })
  },
  crescent(s, theme) {
    const { metal, accent, pale } = theme.palette
    circlet(s, theme, (height, i) => {
      // Index 3 is the middle of the 7 points that `circlet` makes by default. With another
      // `count` the crescent would move off the middle or be lost.
      if (i === 3) s.at([0, 24, 2], () => s.puff([[-15, 14], [-20, 2], [-12, -13], [0, -18], [12, -13], [20, 2], [15, 14], [11, 1], [0, -7], [-11, 1]], 3, glossy(accent), { middle: [0, -11] }))
      else s.ball([0, height * 0.5 + 5, 0], 2 + height * 0.06, glossy(pale, 0.6), 8)
    }, { peak: 16 })
    // The star charm is painted with `metal`, so the accent colour is handed in under that name.
    // The palette is spread into a new object, and the theme stays as it is.
    s.on(perch(0, 47, HAIR + 4), () => s.at([0, 30, 2], () => drawCharm(s, 'star', { ...theme.palette, metal: accent }), { size: 0.62 }))
    for (const side of SIDES) s.tube(arc(20 * side, 80 * side, 7, (azimuth, t) => add(over(azimuth, 34 - Math.abs(azimuth) * 0.2, HAIR + 2), [0, -10 * Math.sin(t * Math.PI), 0])), 0.8, metal)
  },
  wreath(s, theme) {
    const colors = [theme.palette.accent, '#fff6fa', theme.palette.second, '#ffd6a0']
    const count = 22
    for (let i = 0; i < count; i++) {
      const azimuth = -180 + (i / count) * 360
      // The wreath lies at about 36 degrees over the forehead and rises to 52 at the back; the odd
      // and even flowers stand 2 above and below that line.
      const elevation = 44 - 8 * Math.cos((azimuth * Math.PI) / 180) + (i % 2 ? 2 : -2)
      s.on(perch(azimuth, elevation), () => {
        for (const turn of [-70, 80]) s.at([0, 0, 0], () => s.puff([[0, 18], [-4.6, 9], [0, 0], [4.6, 9]], 1.2, (u) => shade(theme.palette.main, u < 0.5 ? 1 : 0.86), { middle: [0, 9], back: false }), { turn: turn + 12 * scatter(i) })
        // Colours go round in fours. With 22 flowers the last has colour 1 and the first colour 0,
        // so no equal ones meet at the back. A count that leaves a remainder of 1 would put two of
        // colour 0 together.
        s.at([0, 0, 3], () => flower(s, colors[i % 4]!, '#ffd35c', { size: 10 + 5 * scatter(i, 2) }), { turn: 70 * scatter(i) })
      })
    }
  },
  bow(s, { palette }) {
    // `bow` here is the imported function and not this method: a method in an object makes no name
    // in its own body, so the maker does not call itself.
    s.on(perch(34, 54), () => s.at([0, 0, 0], () => bow(s, palette.main, palette.deep, { dots: palette.pale }), { turn: -20, size: 1.1 }))
  },
  candybow(s, theme) {
    const { accent, pale } = theme.palette
    for (const side of SIDES) {
      s.on(perch(74 * side, 44), () => {
        s.at([0, 0, 0], () => bow(s, accent, '#c8306e', { dots: pale }), { turn: -12 * side, size: 0.72 })
        s.at([4 * side, 17, 12], () => drawCharm(s, 'candy', theme.palette), { size: 1.2, turn: 25 * side })
      })
    }
  },
  cap(s, theme) {
    const { main, second, accent } = theme.palette
    hat(s, () => {
      s.lathe([[101, -26], [103, -4], [96, 26], [74, 52], [38, 66], [0, 70]], (u) => (Math.floor(u * 6) % 2 ? main : second), { sides: 30, squash: 1.02 })
      // The peak covers about 60 degrees to either side of the front. It starts at radius 101 like
      // the foot of the cap and reaches 153 in the middle but about 133 at the ends, before the
      // narrowing in x. Keep the angle within a quarter turn: beyond it the cosine is negative and
      // its power 0.7 is not a number.
      s.grid(16, 4, (u, v) => { const a = mix(-1.05, 1.05, u); const r = 101 + v * 52 * Math.cos(a) ** 0.7; return [Math.sin(a) * r * (1 - 0.14 * v), -20 - 14 * v * v + 5 * Math.cos(a * 1.3), Math.cos(a) * r] }, (_, v) => shade(accent, v > 0.9 ? 0.8 : 1))
      s.ball([0, 71, 0], 6, accent, 8)
      s.at([0, 18, 101], () => drawCharm(s, theme.motif, theme.palette), { lean: -20, size: 1.9 })
    }, { tilt: -7, lean: -14, y: 138 })
  },
  sailorhat(s, theme) {
    const { main, second, accent } = theme.palette
    hat(s, () => {
      s.lathe([[56, -6], [62, 4], [64, 20]], second, { sides: 28, smoothly: false })
      s.lathe([[64, 20], [66, 13], [65, 9]], main, { sides: 28, smoothly: false })
      s.lathe([[60, 12], [52, 26], [30, 34], [0, 36]], second, { sides: 28 })
      s.at([0, 10, 64], () => drawCharm(s, theme.motif, theme.palette), { size: 0.95 })
      for (const [turn, x] of [[-10, 0], [16, 9]]) s.at([x! - 50, -2, -34], () => s.puff([[-5, 0], [-6, -46], [0, -40], [6, -46], [5, 0]], 1, accent, { middle: [0, -22], smoothly: false }), { turn: turn!, lean: 16 })
    }, { tilt: -12, lean: -8, y: 154, size: 1.3 })
  },
  witchhat(s, theme) {
    const { main, second, accent, deep } = theme.palette
    hat(s, () => {
      // 12.566 and 18.8 are two and about three full turns, so the waves meet where the brim
      // closes. A factor that is no whole number of turns would leave a step there. Multiplied by
      // v * v below, they die out towards the head and grow to the edge.
      const brim = (u: number) => 9 * Math.sin(u * 12.566) + 4 * Math.sin(u * 18.8)
      s.lathe([[84, 2], [112, -4], [150, -2], [152, 1]], (_, v) => (v > 0.85 ? second : between(main, deep, v * 0.5)), { sides: 44, wave: (u, v) => brim(u) * v * v })
      s.grid(26, 16, (u, v) => {
        const a = -u * 6.2832
        const r = mix(88, 3, v ** 0.8) * (1 + 0.05 * Math.sin(v * 26))
        // The cone bends with height: powers of v leave the foot nearly straight and move the tip
        // 46 sideways, 26 back and down from 168 to 134.
        return [Math.sin(a) * r + 46 * v ** 3, mix(0, 168, v) - 34 * v ** 5, Math.cos(a) * r - 26 * v ** 2]
      }, (_, v) => between(deep, main, 0.3 + v))
      s.lathe([[90, 3], [89, 22]], second, { sides: 30, smoothly: false })
      s.at([20, 16, 88], () => drawCharm(s, theme.motif, theme.palette), { size: 2, spin: 12 })
      // The star hangs beside the tip, which the bend puts near [46, 134, -26]. Change the bend
      // and this place has to follow.
      s.at([52, 132, -26], () => drawCharm(s, 'star', { ...theme.palette, metal: accent }), { size: 0.9, spin: 20 })
    }, { tilt: -8, lean: -10, y: 127 })
  },
  kanzashi(s, theme) {
    const { main, metal, accent, second } = theme.palette
    s.on(perch(62, 40), () => {
      for (const [x, y, size, color] of [[0, 0, 21, main], [24, 12, 15, '#ffffff'], [-20, 14, 13, '#ffffff'], [6, 26, 12, main]] as const) s.at([x, y, 3], () => flower(s, color, second, { size, fat: 0.6 }))
      // Strings of petals swing below.
      for (const [x, length] of [[-10, 52], [2, 66], [14, 50]] as const) {
        s.tube([[x, -8, 8], [x, -length, 4]], 0.6, metal, { steps: 2 })
        // Flowers hang at the quarters of the string, the last at its end: for a length of 52 they
        // lie at y -19, -30, -41 and -52.
        for (let i = 1; i <= 4; i++) s.at([x, -8 - (i / 4) * (length - 8), 8], () => flower(s, i % 2 ? main : '#ffffff', accent, { size: 5.6, count: 4 }))
      }
    })
    s.on(perch(-150, 40), () => s.tube([[-40, 20, 4], [46, -24, 4]], [1.4, 2], metal))
  },
  catears: (s, { palette }) => {
    hairband(s, palette.main, { wide: 7 })
    ears(s, CAT_EAR, palette.main, palette.accent)
    // Bows without tails, 0.4 of full size, sit lower and farther out than the ears, at 58 and 40
    // degrees against 38 and 56.
    for (const side of SIDES) s.on(perch(58 * side, 40), () => s.at([0, 0, 0], () => bow(s, palette.accent, palette.deep, { tails: false }), { size: 0.4 }))
  },
  bunnyears: (s, { palette }) => {
    hairband(s, palette.second, { wide: 7 })
    ears(s, RABBIT_EAR, palette.second, '#ffb0c4', { azimuth: 26, elevation: 64, lean: 4, size: 1.05 })
    s.on(perch(-40, 52), () => s.at([0, 0, 4], () => flower(s, palette.accent, palette.metal, { size: 14 })))
  },
  foxears: (s, { palette }) => {
    ears(s, FOX_EAR, '#f08a3c', palette.main, { azimuth: 36, elevation: 56, size: 1.05 })
    s.on(perch(70, 34), () => {
      s.tube([[-14, 0, 4], [0, 5, 5], [14, 0, 4]], 3, palette.second)
      for (const x of [-6, 6]) s.at([x, -4, 5], () => { s.ball([0, 0, 0], 5.4, glossy(palette.metal, 0.5), 10); s.tube([[0, -4, 0], [0, -24, 0]], [1, 3.4], palette.second) })
    })
  },
  strawhat(s, theme) {
    const { main, accent, metal } = theme.palette
    const straw = (_: number, v: number) => shade(metal, 0.94 + 0.07 * Math.sin(v * 60))
    hat(s, () => {
      // The wave is multiplied by v, so the inner edge of the brim stays level where it meets the
      // crown, and the outer one moves up and down by 7. It makes two full waves and so closes on
      // itself.
      s.lathe([[92, -4], [126, -12], [158, -20]], straw, { sides: 40, wave: (u, v) => 7 * v * Math.sin(u * 12.566 + 1) })
      s.lathe([[98, -8], [98, 16], [88, 40], [56, 54], [0, 57]], straw, { sides: 32 })
      // The ribbon has radius 100 and the straw under it 98, so it lies just outside and does not
      // flicker through.
      s.lathe([[100, -5], [100, 12]], main, { sides: 32, smoothly: false })
      s.at([-58, 4, 82], () => { bow(s, main, theme.palette.deep, { tails: true }); for (const x of [-16, 0, 16]) s.at([x, 12, 14], () => drawCharm(s, theme.motif, theme.palette), { size: 1.1, turn: -x }) }, { spin: -36, size: 0.8 })
      s.ball([-58, 2, 80], 0.1, accent, 4)
    }, { lean: -15, tilt: 5, y: 127 })
  },
  headphones(s, { palette }) {
    // With `ahead` at 4 the band runs almost straight over the top, down to the cups at the sides.
    hairband(s, palette.accent, { wide: 10, ahead: 4 })
    for (const side of SIDES) s.on(perch(90 * side, 4, HAIR), () => { s.at([0, 0, 0], () => s.torus(19, 7, palette.second)); s.ball([0, 0, 4], [17, 17, 7], glossy(palette.main), 14) })
  },
  starpins(s, theme) {
    pinned(s, theme, [[40, 44, 2], [56, 34, 1.3], [26, 56, 1.3], [68, 46, 0.9], [44, 62, 0.9], [-62, 38, 1.1]])
    // The chain falls from an elevation of 50 to 26 while it goes outwards, in three swags.
    s.tube(arc(14, 78, 10, (azimuth, t) => add(over(azimuth, 50 - 24 * t, HAIR + 2), [0, -7 * Math.sin(t * Math.PI * 3) ** 2, 0])), 0.7, theme.palette.metal, { steps: 40 })
  },
  berry(s, theme) {
    const { main, second, deep } = theme.palette
    s.on(perch(44, 50), () => {
      s.at([0, 0, 0], () => bow(s, second, main, { dots: main }), { turn: -16, size: 1.15 })
      for (const [x, y, turn] of [[-7, 4, 14], [8, 1, -18]] as const) s.at([x, y, 18], () => drawCharm(s, theme.motif, { ...theme.palette, deep }), { turn, size: 1.15 })
    })
    s.on(perch(-52, 46), () => { for (const [x, y, size] of [[0, 0, 12], [15, -6, 8.6]] as const) s.at([x, y, 3], () => flower(s, '#ffffff', '#ffd35c', { size })) })
  },
  tricorn(s, theme) {
    const { second, metal, main } = theme.palette
    hat(s, () => {
      // The cosine makes three high sides, at u 1/6, 1/2 and 5/6, with low corners between them at
      // 0, 1/3 and 2/3. The 54 sides below are a multiple of six, so highs and lows fall on
      // columns and come out alike.
      const up = (u: number) => 46 * (0.5 + 0.5 * Math.cos(u * 3 * 6.2832 + Math.PI)) ** 0.8
      s.lathe([[88, 0], [108, 8], [124, 20], [126, 22]], (_, v) => (v > 0.86 ? metal : second), { sides: 54, wave: (u, v) => up(u) * v * 1.1 })
      s.lathe([[94, -4], [94, 18], [80, 40], [44, 52], [0, 54]], (_, v) => between(second, '#4a4460', v), { sides: 30 })
      s.at([0, 34, 112], () => { jewel(s, main, metal, 1.5) }, { lean: -24 })
      // Three plumes share one foot and fan out at 14, 30 and 48 degrees.
      s.at([-70, 46, 50], () => { for (const turn of [0, 16, 34]) s.at([0, 0, 0], () => s.puff([[0, 96], [-15, 66], [-13, 20], [0, 0], [13, 20], [15, 66]], 2.4, (_, v) => between('#ffffff', main, v * 0.5), { middle: [0, 46] }), { turn: turn + 14 }) }, { spin: -50 })
    }, { lean: -8, tilt: 6, y: 124 })
  },
  halo(s, { palette }) {
    // A lean of 90 would lay the ring level. At 78 its front edge stands about 11 mm higher than
    // its middle, so it is seen as a ring from the front too.
    s.at([0, 222, -16], () => s.torus(52, 4.6, glossy(palette.metal, 0.5), { sides: 40 }), { lean: 78 })
    // Each wing is four feathers from one foot, getting shorter from 34 to 22 as they turn from 24
    // to 96 degrees. The side flips the turn, so both wings spread outwards.
    for (const side of SIDES) s.on(perch(66 * side, 36), () => { for (let i = 0; i < 4; i++) s.at([0, 0, 2], () => s.puff([[0, 34 - i * 4], [-6, 18], [0, 0], [6, 18]], 1.8, (_, v) => between('#ffffff', palette.second, v * 0.6), { middle: [0, 15] }), { turn: (-24 - i * 24) * side }) })
  },
  plume(s, theme) {
    const { main, second, accent, metal } = theme.palette
    circlet(s, theme, (height) => s.ball([0, height * 0.45 + 4, 1], 2.4 + height * 0.08, glossy(accent, 0.5), 8), { peak: 14 })
    s.on(perch(0, 52, HAIR), () => {
      for (let i = -3; i <= 3; i++) {
        s.at([i * 4, 4, -Math.abs(i) * 2], () => {
          // Feathers get shorter from the middle, 84, 73, 62 and 51, turn 15 degrees more each and
          // step 2 mm back, so that neighbours do not lie in one plane. The jewel after the loop
          // covers the feet they share.
          const tall = 84 - Math.abs(i) * 11
          s.tube([[0, 0, 0], [0, tall * 0.7, 0]], 1.1, metal, { steps: 3 })
          s.at([0, tall * 0.78, 0], () => { s.puff([[0, 22], [-10, 9], [-10, -4], [0, -20], [10, -4], [10, 9]], 1.6, main); s.ball([0, 2, 1.4], [6.4, 7.6, 1.2], second, 10); s.ball([0, 0, 2.4], [3.4, 4.2, 1], accent, 8) })
        }, { turn: -i * 15 })
      }
      jewel(s, second, metal, 1.1)
    })
  },
  planets(s, theme) {
    const { second, accent, metal } = theme.palette
    hairband(s, metal, { wide: 6 })
    // The same colour names serve two charms: the planet takes its body from `second` and its ring
    // from `metal`, while the star is painted with `metal` alone and gets a yellow there.
    for (const side of SIDES) s.on(perch(34 * side, 62, HAIR - 2), () => s.at([0, 0, 0], () => { s.tube([[0, 0, 0], [2, 22, 0], [0, 42, 0]], 1.4, metal); s.at([0, 56, 0], () => drawCharm(s, side > 0 ? 'planet' : 'star', { ...theme.palette, second: side > 0 ? second : accent, metal: side > 0 ? metal : '#ffd86a' }), { size: 2 }) }, { turn: -18 * side, lean: 62 }))
  },
  antennae(s, { palette }) {
    hairband(s, palette.second, { wide: 6 })
    // The bend in x carries the side as a factor, so the two feelers curve apart. The lean of 62
    // raises them from lying along the hair.
    for (const side of SIDES) s.on(perch(24 * side, 66, HAIR - 2), () => s.at([0, 0, 0], () => { s.tube([[0, 0, 0], [4 * side, 28, 4], [12 * side, 48, 14]], 1.6, palette.second); s.ball([13 * side, 54, 17], 9, glossy(palette.main, 0.5), 12) }, { turn: -10 * side, lean: 62 }))
  },
  sleepmask(s, theme) {
    const { main, second, accent, pale } = theme.palette
    s.grid(26, 7, (u, v) => {
      const x = (u * 2 - 1) * 66
      // The mask is 20 mm high to either side of its middle line and narrows to 13 over the nose.
      const high = 20 - 7 * Math.exp(-((x / 14) ** 2))
      // The root rounds the ends: at x 66 about a third of the height is left. The floor of 0.02
      // does nothing within this width, but past 68 the root would otherwise be of a negative
      // number. The last term bulges the mask by 6 mm between its edges.
      return before(x, 98 + (v * 2 - 1) * high * Math.sqrt(Math.max(0.02, 1 - (x / 68) ** 4)), HAIR + 6 * Math.sin(v * Math.PI))
    }, (u, v) => (v < 0.08 || v > 0.92 || u < 0.03 || u > 0.97 ? second : main))
    for (const side of SIDES) {
      s.tube(arc(40 * side, 178 * side, 10, (azimuth) => over(azimuth, 24, HAIR + 1)), 2.4, second)
      // A closed eye: the line hangs down to y 92 in its middle and comes up to about 98 at its
      // ends. It lies 9 mm beyond the hair's distance, 3 more than the mask at its fullest.
      s.tube([-14, -7, 0, 7, 14].map((x) => before(34 * side + x, 98 - 6 * Math.cos(x / 9), HAIR + 9)), 1.5, '#5a6a9a')
    }
    // The sheep's wool is painted with `second`, so the pale colour is passed as that.
    s.on(perch(-68, 60), () => s.at([0, 0, 2], () => drawCharm(s, 'sheep', { ...theme.palette, second: pale, accent }), { size: 2 }))
  },
  butterfly(s, theme) {
    pinned(s, theme, [[44, 46, 3], [66, 30, 1.7], [22, 62, 1.5], [-56, 44, 2]])
    s.tube(arc(20, 74, 8, (azimuth, t) => over(azimuth, 56 - 30 * t, HAIR)), 0.8, theme.palette.metal)
  },
  beret(s, theme) {
    const { main, deep, accent } = theme.palette
    hat(s, () => {
      // 31.4 is ten half turns, so the sine comes near 1 or -1 ten times round and darkens ten
      // seams by 0.5. The rim adds 0.3, and where both meet the share is 0.8.
      s.lathe([[72, -8], [84, 0], [106, 16], [102, 34], [64, 50], [0, 54]], (u, v) => between(main, deep, 0.5 * (Math.abs(Math.sin(u * 31.4)) > 0.94 ? 1 : 0) + 0.3 * (v < 0.2 ? 1 : 0)), { sides: 34 })
      s.tube([[0, 52, 0], [3, 64, 0]], 2.4, deep)
      s.at([-52, 16, 78], () => drawCharm(s, theme.motif, theme.palette), { size: 1.7, spin: -32 })
      s.ball([0, 66, 0], 3, accent, 6)
    }, { tilt: 14, lean: -12, y: 134 })
  },
  corals(s, theme) {
    const { main, accent, second } = theme.palette
    for (const side of SIDES) {
      s.on(perch(56 * side, 42), () => {
        // Three branches share a foot, each with two twigs that start at half its height. Turning
        // by the side as well mirrors the whole clump, since the outer branches differ in length:
        // 40 and 38.
        for (const [turn, tall] of [[-30, 40], [0, 54], [28, 38]] as const) s.at([0, 0, 0], () => { s.tube([[0, 0, 0], [2, tall * 0.5, 3], [0, tall, 6]], [4, 3.4, 2.4], main); for (const k of [1, -1]) s.tube([[0, tall * 0.5, 3], [k * 9, tall * 0.74, 6]], [2.8, 2], main) }, { turn: turn * side })
        s.at([0, 0, 8], () => flower(s, accent, second, { size: 15, count: 8, fat: 0.34 }))
      })
    }
    s.tube(arc(-50, 50, 13, (azimuth, t) => add(over(azimuth, 44, HAIR + 1), [0, -8 * Math.sin(t * Math.PI * 4) ** 2, 0])), 1, theme.palette.metal, { steps: 40 })
  },
  lotus(s, theme) {
    const { metal, second, main } = theme.palette
    s.on(perch(66, 44), () => s.at([0, 0, 4], () => drawCharm(s, 'lotus', theme.palette), { size: 2.5, turn: -14 }))
    s.on(perch(-60, 46), () => s.at([0, 0, 4], () => drawCharm(s, 'lotus', theme.palette), { size: 1.5, turn: 14 }))
    // The strings use the same perch as the large lotus but not its turn and size, so they hang
    // straight below it and their lengths are true mm.
    s.on(perch(66, 44), () => { for (const [x, length] of [[-8, 58], [6, 72], [18, 56]] as const) { s.tube([[x, -14, 8], [x, -length, 5]], 0.6, metal, { steps: 2 }); s.ball([x, -length, 5], [3, 5, 3], glossy(x > 0 ? second : main, 0.5), 8) } })
    s.tube(arc(-54, 54, 13, (azimuth, t) => add(over(azimuth, 40, HAIR + 1), [0, -7 * Math.sin(t * Math.PI * 3) ** 2, 0])), 0.9, metal, { steps: 40 })
  },
  graduate(s, theme) {
    const { main, deep, metal, accent } = theme.palette
    hat(s, () => {
      s.lathe([[88, -10], [90, 10], [82, 34]], deep, { sides: 28, smoothly: false })
      // The board is drawn as a diamond, so one corner points forwards once the lean of -90 has
      // laid it flat.
      s.at([0, 38, 0], () => s.puff([[0, 112], [-112, 0], [0, -112], [112, 0]], 5, main, { smoothly: false }), { lean: -90 })
      s.ball([0, 44, 0], 5, metal, 8)
      // The cord runs over the board and then off it: the edge is where x and z add up to 112, so
      // [54, 45, 44] is still on top and [62, 20, 52] already outside. Make the board larger and
      // the cord would pass through it. The tassel begins at -18, a little above the cord's end at
      // -22.
      s.tube([[0, 44, 0], [54, 45, 44], [62, 20, 52], [62, -22, 53]], 1.2, metal)
      s.tube([[62, -18, 53], [62, -46, 53]], [3, 6], accent)
    }, { tilt: -6, lean: -8, y: 134 })
  },
  tophat(s, theme) {
    const { main, accent, deep, metal } = theme.palette
    // Turned profiles stand along y, while a perch looks out along z. The lean of 74 raises the
    // small hat from lying along the hair to standing on it.
    s.on(perch(-36, 58, HAIR - 2), () => s.at([0, 0, 0], () => {
      s.lathe([[0, 0], [46, 0], [50, 3], [46, 5]], deep, { sides: 28, smoothly: false })
      // With the motif 'cake' the hat becomes a cake: ten stripes round its side here, and candles
      // in place of the feather further down.
      s.lathe([[31, 3], [30, 24], [35, 52]], (u) => (theme.motif === 'cake' && Math.floor(u * 10) % 2 ? theme.palette.second : main), { sides: 30 })
      s.lathe([[35, 52], [20, 54], [0, 54]], main, { sides: 30, smoothly: false })
      s.lathe([[32.6, 4], [32, 15]], accent, { sides: 30, smoothly: false })
      s.at([14, 13, 31], () => drawCharm(s, theme.motif, theme.palette), { size: 1.2, spin: 22 })
      if (theme.motif === 'cake') for (const x of [-13, 0, 13]) { s.tube([[x, 54, 0], [x, 74, 0]], 2.2, '#ffffff', { steps: 2 }); s.ball([x, 79, 0], [2.6, 5, 2.6], glossy('#ffb43a', 0.6), 8) }
      else s.at([-16, 12, 29], () => s.at([0, 22, 0], () => s.puff([[0, 30], [-8, 14], [0, -14], [8, 14]], 1.6, metal), { turn: 24 }))
    }, { lean: 74, turn: 6 }))
  },
  horns(s, { palette }) {
    hairband(s, palette.accent, { wide: 6 })
    // Radii go from 11 at the foot to 0.6 at the tip. The sine of v * 40 adds about six bands of
    // colour to the slow change along the horn.
    for (const side of SIDES) s.on(perch(40 * side, 54, HAIR - 5), () => s.at([0, 0, 0], () => s.tube([[0, 0, 0], [10 * side, 22, 0], [9 * side, 42, 4], [-2 * side, 56, 12]], [11, 9, 6, 0.6], (_, v) => between(palette.second, palette.accent, v + 0.14 * Math.sin(v * 40)), { sides: 10, steps: 20 }), { lean: 56 }))
  },
  rainbow(s, theme) {
    const { metal } = theme.palette
    s.on(perch(0, 50, HAIR - 4), () => s.at([0, 0, 0], () => {
      // One turn in u closes the stripe round the horn, while 44 in v winds it about seven times
      // from foot to tip. A factor for u that is no whole turn would leave a visible seam.
      s.tube([[0, 0, 0], [0, 78, 0]], [10, 0.6], (u, v) => between(metal, '#ffffff', 0.5 + 0.5 * Math.sin(v * 44 + u * 6.28)), { sides: 10, steps: 30 })
    }, { lean: 58 }))
    const colors = ['#ff8fb4', '#ffc86a', '#8fe0a8', '#7fc4ff', '#c49aff']
    // From the middle outwards the flowers sink from 50 to 30 degrees and shrink from 13 to 9, in
    // the same order of colours on both sides.
    for (const side of SIDES) colors.forEach((color, i) => s.on(perch((16 + i * 15) * side, 50 - i * 5), () => s.at([0, 0, 3], () => flower(s, color, '#fff6c0', { size: 13 - i }))))
    ears(s, [[-10, 0], [-11, 16], [0, 36], [9, 18], [11, 0]], '#ffffff', '#ffb8d8', { azimuth: 50, elevation: 50 })
  },
  veil(s, theme) {
    // The lace itself is a mesh of its own, since one can see through it.
    const { second, metal } = theme.palette
    // Flowers stand 12 degrees apart from -72 to 72, with number 6 in the middle. Every third one
    // is coloured, 0, 3, 6, 9 and 12, which is symmetric about the forehead. At the ends they sit
    // about 10 degrees lower.
    for (let i = 0; i < 13; i++) s.on(perch(-72 + i * 12, 46 - Math.abs(i - 6) * 1.6, HAIR + 3), () => s.at([0, 0, 3], () => flower(s, i % 3 ? '#ffffff' : second, metal, { size: 11 + 3 * scatter(i) }), { turn: i * 20 }))
  },
  maidcap(s, theme) {
    const { second, accent, main } = theme.palette
    hairband(s, main, { wide: 8, ahead: 16 })
    const frill = (t: number, h: number): Point3 => {
      const azimuth = mix(-74, 74, t)
      const elevation = 56 - Math.abs(azimuth) * 0.26
      // `h` goes from the foot, 0, to the free edge, 1. The pleats are multiplied by it, so the
      // foot lies smooth on the band. The cosine lowers the frill from 26 mm over the forehead to
      // about 14 at the ends.
      return add(over(azimuth, elevation, HAIR + 2 + 4 * Math.sin(t * 100) * h), [0, 26 * h * Math.cos((azimuth * Math.PI) / 230), 6 * h])
    }
    // There are about 16 pleats, so 64 columns leave 4 for each. With far fewer the waves would be
    // lost or come out uneven.
    s.grid(64, 3, frill, (_, v) => shade(second, v < 0.3 ? 0.88 : 1))
    for (const side of SIDES) s.on(perch(76 * side, 34), () => s.at([0, 0, 0], () => bow(s, main, accent, { tails: true }), { size: 0.6 }))
    s.on(perch(0, 52, HAIR + 8), () => s.at([0, 12, 6], () => drawCharm(s, theme.motif, theme.palette), { size: 1 }))
  },
  band(s, theme) {
    // The paint takes its stripes from v, which runs along the band from ear to ear: 26 blocks, in
    // two colours by turns.
    hairband(s, (_, v) => (Math.floor(v * 26) % 2 ? theme.palette.main : theme.palette.second), { wide: 15, ahead: 14 })
    s.on(perch(42, 50, HAIR + 2), () => { s.at([0, 0, 3], () => drawCharm(s, theme.motif, theme.palette), { size: 2 }); s.at([22, -10, 3], () => drawCharm(s, theme.motif, theme.palette), { size: 1.3 }) })
  },
  towel(s, { palette }) {
    // Wider and farther out than the usual hairband: 22 degrees across and 2 mm higher off the
    // head.
    hairband(s, palette.second, { wide: 22, ahead: 20, off: HAIR + 1 })
    s.on(perch(0, 66, HAIR + 4), () => s.at([0, 4, 0], () => bow(s, palette.second, palette.main, { dots: palette.main, tails: false }), { size: 1.1, lean: 34 }))
  },
} // prettier-ignore

export function sculptHeadwear(theme: Theme): Sculptor {
  // The table has no maker for 'none', so the lookup below would give undefined. Throwing here
  // names the set instead, and it also narrows the type so that the lookup compiles. Callers have
  // to check for 'none' first.
  if (theme.headwear === 'none') throw new Error(`Set "${theme.id}" has no headwear`)
  const s = new Sculptor()
  HEADWEAR[theme.headwear](s, theme)
  return s
}
