import { Matrix4, Vector3 } from 'three'
import type { Motif, Theme } from '../../themes'
import { torso } from '../../doll/shape/body'
import { cross, mix, unit } from '../vector'
import type { Point3 } from '../vector'
import { Sculptor, glossy, shade } from './Sculptor'
import { bow, drawCharm, flower, jewel } from './charms'

const SIDES = [1, -1]

/** What hangs between the hook and the charm of an earring. */
const LINKS = ['pearl', 'chain', 'hoop', 'stone'] as const

/** A pair of earrings below the head socket. They hang in front of the hair, or nobody would ever see them. */
export function sculptEarrings(theme: Theme): Sculptor {
  const s = new Sculptor()
  const { metal, accent, pale } = theme.palette
  const link = LINKS[(theme.motif.length + theme.name.length) % LINKS.length]!
  for (const side of SIDES) {
    s.tube(
      [
        [84 * side, -22, -8],
        [94 * side, -20, 0],
        [102 * side, -27, 8],
      ],
      1,
      metal,
      { steps: 8 },
    )
    s.at([102 * side, -30, 9], () => {
      if (link === 'pearl') s.ball([0, -4, 0], 4.6, glossy(pale, 0.6), 10)
      else if (link === 'hoop') s.at([0, -9, 0], () => s.torus(9, 1.3, metal))
      else if (link === 'stone') s.at([0, -4, 0], () => jewel(s, accent, metal, 0.6))
      else for (const y of [0, -5, -10]) s.ball([0, y, 0], 1.8, metal, 6)
      const low = link === 'hoop' ? -30 : -22
      s.at([0, low, 1], () => drawCharm(s, theme.motif, theme.palette), { size: 1.15, spin: 24 * side })
    })
  }
  return s
}

/** A place on the bare body, in mm, whose z axis looks away from it. */
function onBody(azimuth: number, height: number, gap: number): Matrix4 {
  const angle = (azimuth * Math.PI) / 180
  const [dx, dz] = [Math.sin(angle), Math.cos(angle)]
  const at = (r: number): Point3 => [dx * r, height, -0.012 + dz * r]
  let [low, high] = [0.005, 0.16]
  for (let i = 0; i < 24; i++) {
    const r = (low + high) / 2
    if (torso(...at(r)) < gap) low = r
    else high = r
  }
  const [x, y, z] = at(low)
  const step = 0.004
  const out = unit([
    torso(x + step, y, z) - torso(x - step, y, z),
    torso(x, y + step, z) - torso(x, y - step, z),
    torso(x, y, z + step) - torso(x, y, z - step),
  ])
  const across = unit(cross([0, 1, 0.001], out))
  const up = cross(out, across)
  const basis = new Matrix4().makeBasis(new Vector3(...across), new Vector3(...up), new Vector3(...out))
  return basis.setPosition(x * 1000, y * 1000, z * 1000)
}
const placeOn = (azimuth: number, height: number, gap: number): Point3 =>
  new Vector3().setFromMatrixPosition(onBody(azimuth, height, gap)).toArray()

/** A line round the neck that hangs lower in front. */
const string = (front: number, back: number, count: number, gap = 0.002): Point3[] =>
  Array.from({ length: count }, (_, i) => {
    const azimuth = (i / (count - 1)) * 360 - 180
    const share = (0.5 + 0.5 * Math.cos((azimuth * Math.PI) / 180)) ** 2.4
    return placeOn(azimuth, mix(back, front, share), gap)
  })

type Necklace = (s: Sculptor, theme: Theme) => void

const charmAt = (s: Sculptor, theme: Theme, height: number, size: number, gap = 0.004) =>
  s.on(onBody(0, height, gap), () => s.at([0, 0, 1], () => drawCharm(s, theme.motif, theme.palette), { size }))

const NECKLACES = {
  /** A band close round the neck. */
  choker(s, theme) {
    const { accent, metal } = theme.palette
    const line = string(1.313, 1.319, 33)
    s.tube(line, 3.4, accent, { steps: 48, flat: 0.4 })
    for (const k of [-1, 1])
      s.tube(
        line.map(([x, y, z]): Point3 => [x, y + k * 3.2, z]),
        0.7,
        metal,
        { steps: 48, sides: 5 },
      )
    charmAt(s, theme, 1.3, 0.9, 0.006)
  },
  /** Pearls with a charm. */
  pearls(s, theme) {
    for (const [i, place] of string(1.262, 1.3, 33).entries())
      s.ball(place, i % 4 ? 2.3 : 3, glossy(i % 4 ? '#fff6f0' : theme.palette.accent, 0.5), 6)
    charmAt(s, theme, 1.25, 0.95)
  },
  /** A fine chain and a large charm. */
  pendant(s, theme) {
    s.tube(string(1.236, 1.302, 33), 0.8, theme.palette.metal, { steps: 56, sides: 5 })
    charmAt(s, theme, 1.225, 1.25)
    for (const azimuth of [-22, 22])
      s.on(onBody(azimuth, 1.246, 0.003), () => jewel(s, theme.palette.accent, theme.palette.metal, 0.36))
  },
  /** Coloured beads. */
  beads(s, theme) {
    const colors = [theme.palette.main, theme.palette.accent, theme.palette.pale, theme.palette.second]
    for (const [i, place] of string(1.258, 1.3, 29).entries()) s.ball(place, 3.2, glossy(colors[i % 4]!, 0.4), 7)
    charmAt(s, theme, 1.244, 1.05)
  },
  /** A ribbon with a bow. */
  ribbon(s, theme) {
    const { main, deep, accent } = theme.palette
    s.tube(string(1.308, 1.315, 33), 2.6, main, { steps: 48, flat: 0.4 })
    s.on(onBody(0, 1.302, 0.006), () => {
      s.at([0, 0, 0], () => bow(s, accent, deep), { size: 0.42 })
      s.at([0, 0, 9], () => drawCharm(s, theme.motif, theme.palette), { size: 0.5 })
    })
  },
  /** Flowers or leaves in a row. */
  garland(s, theme) {
    const { main, accent, second, metal } = theme.palette
    s.tube(string(1.258, 1.302, 33), 0.8, metal, { steps: 48, sides: 5 })
    for (let i = -4; i <= 4; i++)
      s.on(onBody(i * 14, 1.258 + 0.0014 * i * i, 0.004), () =>
        s.at(
          [0, 0, 1],
          () =>
            i % 2
              ? flower(s, i % 4 === 1 ? second : '#ffffff', metal, { size: 6.4 })
              : flower(s, i ? main : accent, metal, { size: 8.4 }),
          { turn: i * 25 },
        ),
      )
    charmAt(s, theme, 1.242, 0.85, 0.005)
  },
  /** A broad collar of metal and stones. */
  collar(s, theme) {
    const { metal, accent, main } = theme.palette
    s.tube(string(1.284, 1.304, 33), 1.3, metal, { steps: 48, sides: 5 })
    s.tube(string(1.25, 1.296, 33), 1.3, metal, { steps: 48, sides: 5 })
    for (let i = -5; i <= 5; i++) {
      const [top, low] = [
        placeOn(i * 13, 1.283 + 0.0005 * i * i, 0.002),
        placeOn(i * 13, 1.251 + 0.0011 * i * i, 0.002),
      ]
      s.tube([top, low], 0.8, metal, { steps: 2, sides: 4 })
      s.on(onBody(i * 13 + 6, 1.267 + 0.0008 * i * i, 0.003), () =>
        s.ball([0, 0, 0], [3.2, 4.4, 1.8], (_, v) => shade(i % 2 ? accent : main, 1.1 - 0.3 * v), 7),
      )
    }
    charmAt(s, theme, 1.238, 1)
  },
  /** Small charms along a chain. */
  charms(s, theme) {
    s.tube(string(1.252, 1.302, 33), 0.8, theme.palette.metal, { steps: 48, sides: 5 })
    for (const [azimuth, size] of [
      [-40, 0.4],
      [-20, 0.56],
      [0, 0.9],
      [20, 0.56],
      [40, 0.4],
    ] as const)
      s.on(onBody(azimuth, 1.244 + 0.000018 * azimuth ** 2, 0.004), () =>
        s.at([0, 0, 1], () => drawCharm(s, theme.motif, theme.palette), { size }),
      )
  },
} satisfies Record<string, Necklace>

const KINDS: Partial<Record<Motif, keyof typeof NECKLACES>> = {
  rose: 'pearls',
  anchor: 'ribbon',
  moon: 'pendant',
  candy: 'beads',
  leaf: 'garland',
  feather: 'choker',
  lemon: 'beads',
  blossom: 'pendant',
  sunflower: 'garland',
  note: 'choker',
  star: 'charms',
  cake: 'pearls',
  wave: 'pendant',
  peacock: 'collar',
  lavender: 'ribbon',
  planet: 'choker',
  book: 'ribbon',
  bee: 'beads',
  drop: 'pearls',
  lotus: 'collar',
  fox: 'beads',
  butterfly: 'charms',
  gear: 'choker',
  flame: 'pendant',
  tulip: 'garland',
  cherry: 'beads',
  heart: 'choker',
  snowflake: 'collar',
}

/** A necklace in the room's own millimetres, laid on the bare body. */
export function sculptNecklace(theme: Theme): Sculptor {
  const s = new Sculptor()
  const make: Necklace = NECKLACES[KINDS[theme.motif] ?? 'pendant']
  make(s, theme)
  return s
}
