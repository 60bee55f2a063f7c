import { CatmullRomCurve3, DoubleSide, Matrix4, Mesh, MeshBasicMaterial, Raycaster, Vector3 } from 'three'
import type { Motif, Theme } from '../../themes'
import { bareSurface } from '../../doll/body'
import { torso } from '../../doll/shape/body'
import { toGeometry } from '../../doll/shape/mesh'
import { RADIANS } from '../hair/skull'
import { add, cross, mix, pairs, smooth, triples, unit } from '../vector'
import type { Point3 } from '../vector'
import { Sculptor, between, glossy, shade, tintOf } from './Sculptor'
import type { Paint } from './Sculptor'
import { DROP, bow, drawCharm, flower, jewel, pinCharm } from './charms'

const SIDES = [1, -1]
const UP: Point3 = [0, 1, 0]

/** What hangs between the hook and the charm of an earring. */
const LINKS = ['pearl', 'chain', 'hoop', 'stone'] as const
/** How far each reaches below the hook, mm. */
const LINK_ENDS = { pearl: 8.2, chain: 11, hoop: 14.4, stone: 9 }

export const linkOf = ({ motif, name }: Theme) => LINKS[(motif.length + name.length) % LINKS.length]!

/** Where an earring hangs from her left ear. */
const LOBE: Point3 = [83, -25, -6]

/** It hangs so far before the lobe's middle, mm: locks pass close behind it. */
const AHEAD = 2.5
/** There it is hooked in, and turns about it as one piece. */
export const HOOK: Point3 = add(LOBE, [0, 0, AHEAD])

/** A pair of earrings below the head socket. Hair passes behind the ears, so they hang free beside her jaw. */
export function sculptEarrings(theme: Theme): Sculptor {
  const s = new Sculptor()
  const { metal, accent, pale } = theme.palette
  const link = linkOf(theme)
  const charm = new Sculptor()
  drawCharm(charm, theme.motif, theme.palette)
  const low = -LINK_ENDS[link]
  for (const side of SIDES) {
    const [x, y, z] = LOBE
    s.ball([(x - 0.6) * side, y + 4.6, z + AHEAD - 1], 2.8, metal, 2)
    s.tube(triples([(x + 0.4) * side, y + 4.6, z + AHEAD - 0.5, x * side, y - 1, z + AHEAD]), 1, metal, { steps: 1 })
    s.at([x * side, y, z + AHEAD], () => {
      if (link === 'pearl') s.ball([0, -4, 0], 4.6, glossy(pale, 0.6), 2)
      else if (link === 'hoop') {
        // It hangs below the locks before her ear, which would cut it in two.
        s.tube(triples([0, 0.5, 0, 0, -5, 0]), 0.8, metal, { steps: 1, sides: 4 })
        s.at([0, -9.2, 0], () => s.torus(4.6, 1.2, metal), { spin: -24 * side })
      } else if (link === 'stone') s.at([0, -4, 0], () => jewel(s, accent, metal, 0.6))
      else for (const y of [0, -5, -10]) s.ball([0, y, 0], 1.8, metal, 2)
      s.tube(triples([0, link === 'chain' ? 0 : low + 0.5, 0, 0, low - 3.5, 1]), 0.8, metal, { steps: 1, sides: 4 })
      // Held at its top, also where that stands before its middle, and turned so that it is whole from the side as well.
      const hung = () => s.at([0, 0, -charm.top[2]], () => drawCharm(s, theme.motif, theme.palette))
      s.at([0, low - 2 - charm.top[1], 1], hung, { spin: 40 * side })
    })
  }
  return s
}

/** Which way is away from the bare body at a point, in metres. */
function away([x, y, z]: Point3): Point3 {
  const step = 0.004
  return unit([
    torso(x + step, y, z) - torso(x - step, y, z),
    torso(x, y + step, z) - torso(x, y - step, z),
    torso(x, y, z + step) - torso(x, y, z - step),
  ])
}

/** The nearest point that lies `gap` over the skin. */
function settled(point: Point3, gap: number): Point3 {
  for (let i = 0; i < 12; i++) point = add(point, away(point), (gap - torso(...point)) * 0.7)
  return point
}

/** A place on the body, from metres to mm, whose z axis looks away from it. */
function frameAt(point: Point3): Matrix4 {
  const out = away(point)
  const across = unit(cross([0, 1, 0.001], out))
  const up = cross(out, across)
  const basis = new Matrix4().makeBasis(new Vector3(...across), new Vector3(...up), new Vector3(...out))
  return basis.setPosition(...inMillimetres(point))
}
const inMillimetres = (point: Point3) => add([0, 0, 0], point, 1000)

/** The middle of her chest or throat at a height. */
function onBody(height: number, gap: number): Matrix4 {
  let z = -0.012
  while (torso(0, height, z) < gap) z += 0.0005
  return frameAt([0, height, z])
}

/** Over her skin, metres: before her chest beads lie on it, and at the sides of her neck one would see any gap. */
const GAP = { ahead: 0.0036, behind: 0.0007 }

let skin: Mesh | undefined
/** Her bare skin as it is drawn: her mesh is coarser than her shape. */
const drawnSkin = () => (skin ??= new Mesh(toGeometry(bareSurface()), new MeshBasicMaterial({ side: DoubleSide })))

/** The same place, so far over the skin as it is drawn. */
function onSkin(point: Point3, gap: number): Point3 {
  const out = new Vector3(...away(point))
  const from = new Vector3(...point).addScaledVector(out, 0.02)
  const hit = new Raycaster(from, out.clone().negate(), 0, 0.04).intersectObject(drawnSkin())[0]
  return hit ? hit.point.addScaledVector(out, gap).toArray() : point
}

/** So many of a strand's forty points to each side lie on her nape. */
const NAPE_POINTS = 10

/** A line close round her neck that hangs down to a height in front. */
class Strand {
  readonly #line: CatmullRomCurve3

  constructor(front: number, back = 1.321, ahead = GAP.ahead) {
    const drop = Math.max(0, back - front)
    const gapAt = ([, , z]: Point3) => mix(GAP.behind, ahead, smooth(0.002, 0.024, z))
    const rested = (point: Point3) => settled(point, gapAt(point))
    let points = Array.from({ length: 40 }, (_, i) => {
      const angle = (i / 40) * Math.PI * 2
      const share = Math.max(0, 0.08 + 0.92 * Math.cos(angle)) ** 1.15
      const wide = mix(0.024, 0.03 + drop * 0.1, smooth(0, 0.7, Math.cos(angle)))
      const place: Point3 = [
        Math.sin(angle) * wide,
        // It is highest at her nape, and falls to both sides; held straight, it would turn corners there.
        mix(back, front, share) + 0.015 * Math.max(0, -Math.cos(angle)),
        -0.012 + Math.cos(angle) * (0.03 + drop * 0.6 * share),
      ]
      return rested(place)
    })
    // Its weight pulls it straight from the lowest point on, or it would be bent at her collarbones.
    // Round her nape it needs more of that, or it would turn sharply beside her neck.
    for (let round = 0; round < 16; round++) {
      points = points.map((point, i) => {
        if (!i || (round >= 6 && Math.abs(i - 20) > NAPE_POINTS)) return point
        const [last, next] = [points.at(i - 1)!, points[(i + 1) % points.length]!]
        return rested(point.map((v, k) => v / 2 + (last[k]! + next[k]!) / 4) as Point3)
      })
    }
    this.#line = new CatmullRomCurve3(
      points.map((point) => new Vector3(...onSkin(point, gapAt(point)))),
      true,
    )
  }

  /** All round, mm. */
  get length(): number {
    return this.#line.getLength() * 1000
  }

  /** So many mm along it from its lowest point, to her left. */
  #point(along: number): Point3 {
    return this.#line.getPointAt((1 + along / 1000 / this.#line.getLength()) % 1).toArray()
  }

  place = (along: number) => inMillimetres(this.#point(along))
  frame = (along: number) => frameAt(this.#point(along))

  /** Places all round, about `apart` mm from each other; the last is the first again. */
  places(apart = 8): Point3[] {
    const count = Math.round(this.length / apart)
    return this.#line.getSpacedPoints(count).map((point) => inMillimetres(point.toArray()))
  }
}

/** How high the bow of a ribbon round her neck lies, metres. */
const BOW = 1.332
/** Half the width of that ribbon, and how round that is in front, mm. */
const BAND = 2.6
const THROAT = 22
/**
 * Shares of it, and how far they are over her skin, metres. It is round like velvet, or it would end in square tabs at
 * both sides of her neck; its edges are pressed in, or one would see between the two.
 */
const PROFILE = pairs([-1, -0.0012, -0.8, 0.0005, -0.35, 0.0009, 0.35, 0.0009, 0.8, 0.0005, 1, -0.0012])
/** Where the middle of her neck lies, metres. */
const NECK = -0.012

/** How far out her skin lies at a place on her neck: her mesh has so few sides there that her shape won't do. */
function skinAt(angle: number, height: number): number {
  const way = new Vector3(Math.sin(angle), 0, Math.cos(angle))
  return new Raycaster(new Vector3(0, height, NECK), way, 0, 0.06).intersectObject(drawnSkin())[0]!.distance
}

type Necklace = (s: Sculptor, theme: Theme) => void

/** Her charm hangs on the body from the lowest place of a strand, so many mm below its middle. */
function hang(s: Sculptor, theme: Theme, strand: Strand, size: number, below: number) {
  const charm = new Sculptor()
  drawCharm(charm, theme.motif, theme.palette)
  const low = strand.place(0)
  const [, top, ahead] = charm.top.map((v) => v * size) as Point3
  const frame = onBody((low[1] - below - top * 0.7) / 1000, 0).setPosition(...low)
  s.whole(() =>
    s.on(frame, () => {
      s.at([0, -below - top, 0.6], () => pinCharm(s, theme.motif, theme.palette), { size })
      // A link from the strand: it holds the charm also when they are laid on a dress.
      s.tube(triples([0, 0, 0, 0, -below - 1, ahead]), 1, theme.palette.metal, { steps: 1, sides: 4 })
    }),
  )
}

/** Darker than her metal, or gold would be lost on light skin. */
const chain = (s: Sculptor, strand: Strand, { palette }: Theme) =>
  s.tube(strand.places(), [1.25, 1.25, 0.9, 1.25, 1.25], () => shade(palette.metal, 0.88), {
    steps: 52,
    sides: 4,
    beside: UP,
  })

const NAPE = -20
/** The rim of white petals. */
const BLUSH = '#ff9cc0'

/** Beads on a thread, about `apart` mm from each other. */
function string(s: Sculptor, strand: Strand, apart: number, beadAt: (i: number) => [radius: number, color: string]) {
  s.tube(strand.places(), 0.7, () => shade(beadAt(1)[1], 0.85), { steps: 40, sides: 3, beside: UP })
  strand.places(apart).forEach((place, i, { length }) => {
    const [radius, color] = beadAt(i)
    // The last place is the first again.
    if (i === length - 1) return
    const paint: Paint = (_, v) => between(color, '#ffffff', 0.45 * (1 - v) ** 3)
    if (place[2] > NAPE) s.ball(place, radius, paint, 1.4)
    // Behind her neck hair mostly covers them: there they need no side towards her skin.
    else {
      const away = Math.atan2(place[0], place[2] - NECK * 1000) / RADIANS
      s.at(place, () => s.lying(() => s.ball([0, 0, 0], radius, paint, 1.4)), { spin: away })
    }
  })
}

const NECKLACES = {
  /** Pearls with a charm. */
  pearls(s, theme) {
    const { accent } = theme.palette
    const strand = new Strand(1.262)
    string(s, strand, 6.9, (i) => (i % 4 ? [3.1, '#fff6f0'] : [3.6, accent]))
    hang(s, theme, strand, 0.95, 3)
  },
  /** A fine chain and a large charm. */
  pendant(s, theme) {
    // It also lies on shirts. A moon hangs lower, with the star of its gown between the two sides of the chain.
    const strand = new Strand(theme.motif === 'moon' ? 1.229 : 1.247, 1.318, 0.0052)
    chain(s, strand, theme)
    s.ball(add(strand.place(0), [0, -1, 1]), 2.6, theme.palette.metal)
    hang(s, theme, strand, 1.25, 2)
    for (const along of [-22, 22])
      s.on(strand.frame(along), () => jewel(s, theme.palette.accent, theme.palette.metal, 0.36))
  },
  /** Coloured beads. */
  beads(s, theme) {
    const colors = [theme.palette.main, theme.palette.accent, theme.palette.pale, theme.palette.second]
    const strand = new Strand(1.258)
    string(s, strand, 7.8, (i) => [3.7, colors[i % 4]!])
    hang(s, theme, strand, 1.05, 3)
  },
  /** A ribbon with a bow. */
  ribbon(s, theme) {
    const { main, second, deep, accent, metal } = theme.palette
    const band = (angle: number, across: number, over: number): Point3 => {
      // Where her neck is slimmest: lower, it would stand out at both sides like a funnel. In front it sinks to its bow.
      const height = mix(1.34, BOW, ((1 + Math.cos(angle)) / 2) ** 2) + across / 1000
      // A corner of her neck between two points of the ribbon would come through.
      const out = over + Math.max(...[-0.04, -0.02, 0, 0.02, 0.04].map((aside) => skinAt(angle + aside, height)))
      return inMillimetres([Math.sin(angle) * out, height, NECK + Math.cos(angle) * out])
    }
    s.grid(
      PROFILE.length - 1,
      48,
      (u, v) => {
        const [across, over] = PROFILE[Math.round(u * (PROFILE.length - 1))]!
        return band(v * Math.PI * 2, across * BAND, over)
      },
      main,
    )
    s.on(onBody(BOW, 0.0012), () => {
      // Lavender would be lost on the green of its own stalk; any other charm, in the bow's own colour.
      const [color, dark, charm, size, out] =
        theme.motif === 'lavender'
          ? ([second, main, theme.palette, 0.85, 3] as const)
          : ([accent, deep, { ...theme.palette, accent: metal }, 0.5, 3.5] as const)
      // Flat, and bent round her neck: from beside her it would be a pebble at her throat.
      const loops = () => bow(s, color, dark, { glossyKnot: false, tails: false })
      s.lying(() => s.on(new Matrix4().makeScale(0.38, 0.38, 0.2), loops), THROAT)
      // The knot is whole, or one would look between it and the loops.
      s.ball([0, 0, 1.2], [3.6, 4.4, 2.5], color)
      // A feather is longer than the knot: flat, it would be a scrap before it from the side.
      const draw = theme.motif === 'feather' ? drawCharm : pinCharm
      // The knot's gloss would peep out above it as a pale fleck.
      s.at([0, 0, out], () => draw(s, theme.motif, charm), { size })
    })
  },
  /** Flowers or leaves in a row. */
  garland(s, theme) {
    const { main, accent, second, metal } = theme.palette
    const strand = new Strand(1.258)
    chain(s, strand, theme)
    for (let i = -3; i <= 3; i++) {
      const petals = i % 2 ? (i % 4 === 1 ? second : '#ffffff') : i ? main : accent
      // White ones would be lost on a white blouse.
      const rim = Math.min(...tintOf(petals)) > 0.9 ? BLUSH : petals
      // None reaches its neighbour: their petals would cut through each other.
      s.on(strand.frame(i * 14.8), () =>
        s.at([0, 0, 1], () => flower(s, petals, metal, { size: i % 2 ? 6 : 8.4, rim }), { turn: i * 25 }),
      )
    }
    // Below the petals of the middle flower, which it would cut into.
    hang(s, theme, strand, 0.85, 8.6)
  },
  /** Drops of stone side by side below a chain. */
  collar(s, theme) {
    const { metal, accent, main, pale } = theme.palette
    const strand = new Strand(1.274)
    chain(s, strand, theme)
    for (let i = -6; i <= 6; i++) {
      const size = 1.15 - 0.055 * Math.abs(i)
      const stone = i % 2 ? main : accent
      s.on(strand.frame(i * 8), () =>
        s.at(
          [0, -5.5 * size, 0.4],
          () => {
            s.puff(DROP, 0.9, () => shade(metal, 0.92), { back: false })
            s.at([0, -0.4, 0.5], () => s.puff(DROP, 3, (_, v) => between(pale, stone, 0.3 + v), { back: false }), {
              size: 0.74,
            })
          },
          { size: 0.6 * size },
        ),
      )
    }
    hang(s, theme, strand, 0.95, 9)
  },
  /** Small charms along a chain. */
  charms(s, theme) {
    const strand = new Strand(1.252)
    chain(s, strand, theme)
    for (const [along, size] of pairs([-42, 0.45, -23, 0.6, 0, 0.95, 23, 0.6, 42, 0.45]))
      s.whole(() =>
        s.on(strand.frame(along), () => s.at([0, 0, 1], () => pinCharm(s, theme.motif, theme.palette), { size })),
      )
  },
} satisfies Record<string, Necklace>

const KINDS: Partial<Record<Motif, keyof typeof NECKLACES>> = {
  rose: 'pearls',
  anchor: 'ribbon',
  moon: 'pendant',
  candy: 'beads',
  leaf: 'garland',
  feather: 'ribbon',
  lemon: 'beads',
  blossom: 'pendant',
  sunflower: 'garland',
  note: 'ribbon',
  star: 'charms',
  cake: 'pearls',
  wave: 'ribbon',
  peacock: 'collar',
  lavender: 'ribbon',
  planet: 'ribbon',
  book: 'ribbon',
  bee: 'beads',
  drop: 'pearls',
  lotus: 'collar',
  fox: 'beads',
  butterfly: 'charms',
  gear: 'ribbon',
  flame: 'pendant',
  tulip: 'garland',
  cherry: 'ribbon',
  heart: 'ribbon',
  snowflake: 'collar',
}

/** A necklace in the room's own millimetres, laid on the bare body. */
export function sculptNecklace(theme: Theme): Sculptor {
  const s = new Sculptor()
  const make: Necklace = NECKLACES[KINDS[theme.motif] ?? 'pendant']
  make(s, theme)
  return s
}
