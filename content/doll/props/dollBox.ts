/*
 * Models the box and animates it. Two smoothed outlines, BOWL and DOME, give the shape of enamel,
 * ribs and linings; single pieces are made at the front, facing +z, and copied round the upright
 * axis. makeDollBox fixes them to four bones of a Prop, and dollBoxClips moves those bones by
 * name. Both sides share the places in REST, so bones and clips have to change together.
 */
import {
  BufferGeometry,
  CatmullRomCurve3,
  Float32BufferAttribute,
  SplineCurve,
  TorusGeometry,
  TubeGeometry,
  Vector2,
  Vector3,
} from 'three'
import type { Group } from 'three'
import { toon } from '../../model'
import type { ClipSource } from '../../model'
import { Prop } from './Prop'
import type { Paint } from './Prop'
import { propClip } from './propClip'
import type { NodeMoves } from './propClip'
import { ball, heart, outline, plate, put, star, turned } from './shapes'
import type { Place } from './shapes'

/** The flying box in which dolls come and go: a round casket of rose enamel, gold and pearls, with two little wings. */

const RADIUS = 0.35
const HEIGHT = 0.42
const LOBES = 10
/**
 * The lid turns about the back of the rim, so a negative turn about x lifts its front: at -112
 * degrees it stands up and leans backwards.
 */
const HINGE: Place = [0, HEIGHT, -RADIUS]
const WING: Place = [RADIUS + 0.02, HEIGHT * 0.72, -0.08]
/**
 * The places of the bones in makeDollBox, handed to propClip with each clip. The root stands at
 * the origin and has no entry.
 */
const REST = { lid: HINGE, wing_l: WING, wing_r: [-WING[0], WING[1], WING[2]] as Place }
const GOLD: Paint = ['#e39a2c', '#fff0a8']
const PEARL: Paint = ['#f3d4ee', '#ffffff']

type Profile = [radius: number, height: number][]
/**
 * Six corners become 12 rows, since getPoints(11) returns both ends too. Heights must keep rising
 * from row to row, because onBowl searches them in order.
 */
const smooth = (corners: Profile): Profile =>
  new SplineCurve(corners.map((corner) => new Vector2(...corner))).getPoints(11).map(({ x, y }): Profile[0] => [x, y])
// prettier-ignore
const BOWL = smooth([[0.2, 0.06], [0.29, 0.1], [0.355, 0.18], [0.38, 0.27], [0.37, 0.35], [0.34, HEIGHT]])
// prettier-ignore
const DOME = smooth([[0.34, HEIGHT + 0.02], [0.345, 0.49], [0.305, 0.57], [0.22, 0.635], [0.12, 0.67], [0.04, 0.7]])

/** Copies of a piece that stands in front, all round the box. */
const around = (piece: BufferGeometry, count: number, shift = 0) =>
  Array.from({ length: count }, (_, i) => put(piece, [0, 0, 0], [0, ((i + shift) * 360) / count, 0]))

/** The enamel swells between two ribs, from -0.5 to 0.5. */
const swell = (across: number) => 0.97 + 0.08 * Math.cos(across * Math.PI)
/**
 * 36 degrees in radians. At the edges of a cushion, across = -0.5 or 0.5, swell gives 0.97 on both
 * sides, so neighbours meet without a step; in the middle it gives 1.05.
 */
const WIDTH = (2 * Math.PI) / LOBES

/** One cushion of the enamel. */
function lobe(profile: Profile): BufferGeometry {
  // The loop relies on turned laying its points column by column, each as long as the profile.
  // With 12 rows, point 40 is row 4 of column 3: across is 3 / 6 - 0.5 = 0, so it lands straight
  // in front at 1.05 times its radius. Only heights survive from turned; x and z are set anew.
  const steps = 6
  const piece = turned(profile, steps)
  const { position } = piece.attributes
  for (let i = 0; i < position!.count; i++) {
    const across = Math.floor(i / profile.length) / steps - 0.5
    const radius = profile[i % profile.length]![0] * swell(across)
    const angle = across * WIDTH
    position!.setXYZ(i, Math.sin(angle) * radius, position!.getY(i), Math.cos(angle) * radius)
  }
  piece.computeVertexNormals()
  return piece
}

/** Bends a flat piece, whose middle is the origin, onto the cushion in front. */
function onBowl(piece: BufferGeometry, height: number): BufferGeometry {
  const { position } = piece.attributes
  // Each point takes the radius of the enamel at its height, mixed from the rows below and above
  // it, and its z becomes the distance from that surface. Dividing x by the radius turns width
  // into an angle, so the piece keeps about its size. Heights must lie above 0.06 and not over
  // 0.42: beyond them a row is missing and the destructuring throws. The piece itself is changed.
  for (let i = 0; i < position!.count; i++) {
    const y = position!.getY(i) + height
    const next = BOWL.findIndex((row) => row[1] >= y)
    const [[a, low], [b, high]] = [BOWL[next - 1]!, BOWL[next]!]
    const angle = position!.getX(i) / b
    const radius = (a + ((b - a) * (y - low)) / (high - low)) * swell(angle / WIDTH) + position!.getZ(i)
    position!.setXYZ(i, Math.sin(angle) * radius, y, Math.cos(angle) * radius)
  }
  return piece
}

/**
 * Runs up the front and is later shifted by half a cushion, 18 degrees, onto the seams. There the
 * enamel lies at 0.97 of the radius, so a tube centred at 0.98 is partly sunk into it.
 */
function rib(profile: Profile): BufferGeometry {
  const path = new CatmullRomCurve3(profile.map(([radius, y]) => new Vector3(0, y, radius * 0.98)))
  return new TubeGeometry(path, 14, 0.009, 5)
}

const hoop = (radius: number, y: number, thick: number) =>
  put(new TorusGeometry(radius, thick, 7, radius > 0.2 ? 50 : 24), [0, y, 0], [90, 0, 0])

/** A cut stone that looks forwards; every facet catches the light in its own way. */
function addStone(prop: Prop, size: number, at: Place, tones: string[]) {
  // Gives 13 points, so corner i + 1 exists for the last i as well. Each of the 12 slices has two
  // facets between rim and inner ring and one up to the tip, which stands out by a quarter of the
  // size.
  const rim = heart(size).getSpacedPoints(12)
  const corner = (i: number, share: number, z: number) => new Vector3(rim[i]!.x * share, rim[i]!.y * share, z * size)
  for (let i = 0; i < 12; i++) {
    const [a, b, c, d] = [corner(i, 1, 0), corner(i + 1, 1, 0), corner(i, 0.55, 0.2), corner(i + 1, 0.55, 0.2)]
    const facets = [[a, c, b], [b, c, d], [c, corner(i, 0, 0.25), d]] // prettier-ignore
    facets.forEach((corners, k) => {
      const facet = new BufferGeometry().setFromPoints(corners)
      // Zeros that show nothing: mergeGeometries joins only pieces with the same set of
      // attributes, and the others carry uv.
      facet.setAttribute('uv', new Float32BufferAttribute(6, 2))
      // The three corners are shared with no other facet, so all get the same normal and the facet
      // stays flat.
      facet.computeVertexNormals()
      // With five tones, the first slice takes 0, 3 and 1, the next one 2, 0 and 3.
      prop.add('lid', put(facet, at), tones[(i * 2 + k * 3) % tones.length]!)
    })
  }
}

export function makeDollBox(): Group {
  // The root comes first, since Prop.bone throws when the parent does not exist yet. Places are in
  // room coordinates, as are the pieces added below.
  const prop = new Prop()
    .bone('wawahe_root')
    .bone('lid', HINGE, 'wawahe_root')
    .bone('wing_l', REST.wing_l, 'wawahe_root')
    .bone('wing_r', REST.wing_r, 'wawahe_root')
  const add = (bone: string, paint: Paint, ...pieces: BufferGeometry[]) => {
    for (const piece of pieces) prop.add(bone, piece, paint)
  }
  // At 0.93 of the radius it stays inside the enamel, which is nowhere nearer than 0.97.
  const lining = (profile: Profile) =>
    turned(profile.map(([radius, y]): Profile[0] => [radius * 0.93, y]).reverse(), 40)

  add('wawahe_root', ['#d42f86', '#ff9cc8'], ...around(lobe(BOWL), LOBES))
  // The first row moves to the axis, at height 0.08, and so closes the lining with a floor.
  add('wawahe_root', ['#ffd98a', '#fff6e0'], lining([[0, 0.08], ...BOWL.slice(1)]))
  add('wawahe_root', GOLD, ...around(rib(BOWL), LOBES, 0.5), hoop(0.335, HEIGHT, 0.022), hoop(0.22, 0.06, 0.026))
  add('wawahe_root', GOLD, ...around(put(ball(0.045, 9), [0, 0.035, 0.24]), 5, 0.5))
  const sparkle = onBowl(plate(star(0.085, 4, 0.4), 0.014, 0.0056, 3), 0.25)
  // Copies stand 36 degrees apart, so these four sit at 36 and 72 degrees to either side. The
  // front stays free for the heart that hangs down from the lid.
  add('wawahe_root', '#fff4c2', ...around(sparkle, LOBES).filter((_, i) => [1, 2, 8, 9].includes(i)))

  add('lid', ['#ff7db6', '#ffe2f0'], ...around(lobe(DOME), LOBES))
  // Low enough that no rib shows through, with a star in the middle.
  const ceiling = [...DOME.slice(0, -1), [0, 0.7]].map(([radius, y]): Profile[0] => [
    radius!,
    y! - 0.035 * (1 - radius! / 0.34),
  ])
  // The ceiling sinks by 0.035 in the middle, to 0.665, and by nothing where the radius is 0.34.
  add('lid', ['#c9a8ff', '#8f6ae8'], lining(ceiling))
  // The turn makes its front look down; with the lid at -112 degrees it looks forwards.
  add('lid', GOLD, put(plate(star(0.19, 5, 0.5), 0.014, 0.0056, 3), [0, 0.64, 0], [90, 0, 0]))
  add(
    'lid',
    GOLD,
    ...around(rib(DOME), LOBES, 0.5),
    hoop(0.345, HEIGHT + 0.028, 0.018),
    hoop(0.075, 0.69, 0.02),
    put(ball(0.07, 6), [0, 0.69, 0], [0, 0, 0], [1, 0.3, 1]),
  )
  add('lid', PEARL, ...around(put(ball(0.024, 7), [0, HEIGHT + 0.052, 0.365]), 30))
  add(
    'lid',
    GOLD,
    put(plate(heart(0.19), 0.04, 0.016, 12), [0, HEIGHT - 0.02, 0.39]),
    put(plate(heart(0.15), 0.04, 0.016, 12), [0, 0.79, 0]),
  )
  // Each stone is smaller than the gold heart behind it, 0.17 on 0.19 and 0.135 on 0.15, which
  // leaves a golden border.
  addStone(prop, 0.17, [0, HEIGHT - 0.02, 0.411], ['#e0195f', '#ff5c96', '#b80f52', '#ffb0cf', '#f5377c'])
  addStone(prop, 0.135, [0, 0.79, 0.021], ['#38b4f0', '#8fe4ff', '#2a86e0', '#e0faff', '#5fd0ff'])

  const feathers = [
    [0, 0.02, 0.3],
    [8, -0.035, 0.27],
    [18, -0.085, 0.22],
    [30, -0.125, 0.16],
  ] as const
  for (const [name, side] of [
    ['wing_l', 1],
    ['wing_r', -1],
  ] as const) {
    for (const [angle, drop, length] of feathers) {
      const feather = outline([
        [0, 0.03],
        [length * 0.5, 0.065],
        [length, 0.05],
        [length * 1.04, 0.01],
        [length * 0.5, -0.03],
        [0, -0.02],
      ])
      // The feathers fan out at 32, 24, 14 and 2 degrees, each lower and shorter than the last.
      // The second turn, 24 or 180 - 24 = 156 degrees, sweeps both wings back equally without
      // mirroring the piece.
      const piece = put(put(plate(feather, 0.022, 0.0088, 4), [0, 0, 0], [0, 0, 32 - angle]), [0, drop, drop * 0.25])
      prop.add(name, put(piece, [side * WING[0], WING[1], WING[2]], [0, side > 0 ? 24 : 156, 0]), [
        '#ffe3ee',
        '#ffffff',
      ])
    }
    add(name, GOLD, put(ball(0.04, 8), [side * WING[0], WING[1] - 0.03, WING[2]]))
  }
  return prop.build('wawahe', toon({ double: true, specularIntensity: 0.3 }))
}

/** Wings that beat `times` between two moments, and stand raised outside of them. */
function beating(start: number, end: number, times: number): Pick<Record<string, NodeMoves>, 'wing_l' | 'wing_r'> {
  // Even keys raise the wing to 38 degrees and odd ones lower it to -22, so a row of beats starts
  // and ends raised. beating(0, 2.4, 8) gives 17 beat keys, 0.15 s apart. side flips the signs for
  // the other wing.
  const keys = (side: number) => {
    const beat = (i: number): [number, Place, 'soft'] => [
      start + ((end - start) * i) / (times * 2),
      [0, 0, side * (i % 2 ? -22 : 38)],
      'soft',
    ]
    return [
      [0, [0, side * 10, side * 22]],
      ...Array.from({ length: times * 2 + 1 }, (_, i) => beat(i)),
      [end + 0.35, [0, side * 10, side * 22]],
    ] as [number, Place][]
  }
  return { wing_l: { turn: keys(1) }, wing_r: { turn: keys(-1) } }
}

/** Where the box flies on its way in; the camera follows this very path. */
export const FLIGHT: [number, Place][] = [
  [0, [1.6, 3.4, -9]],
  [0.8, [-1.3, 2.2, -5]],
  [1.6, [0.9, 1.5, -2.2]],
  [2.4, [0, 1.1, -0.4]],
]

/**
 * The three arrival clips join at equal keys: the first ends at the last place of FLIGHT, where
 * the second starts, and the second leaves the box upright on the floor at full size for the
 * third. Their lengths, 2.4, 2.6 and 4.4 s, equal those of the matching camera clips, as do the
 * 6.4 s of the farewell and the 7 s of the session.
 */
export const dollBoxClips: Record<string, ClipSource> = {
  'wawahe_come-wawahe_come01': propClip(
    2.4,
    {
      wawahe_root: {
        at: FLIGHT,
        turn: [
          [0, [10, 60, -14]],
          [0.8, [8, -40, 14]],
          [1.6, [4, 30, -9]],
          [2.4, [0, 0, 0]],
        ],
      },
      ...beating(0, 2.4, 8),
    },
    { rest: REST },
  ),
  'wawahe_come-wawahe_come02': propClip(
    2.6,
    {
      wawahe_root: {
        at: [
          [0, [0, 1.1, -0.4]],
          [0.9, [0, 0, 0], 'drop'],
          [1.5, [0, 0, 0]],
          [1.75, [0, 0.07, 0]],
          [2, [0, 0, 0], 'slow'],
        ],
        scale: [
          [0, 1],
          [0.45, 1],
          [0.56, [1.08, 0.84, 1.08]],
          [0.8, 1],
          [1.95, 1],
          [2.05, [1.05, 0.9, 1.05]],
          [2.3, 1],
        ],
        turn: [
          [0, [0, 0, 0]],
          [1.5, [0, 0, 0]],
          [1.7, [0, 0, 5]],
          [1.9, [0, 0, -5]],
          [2.1, [0, 0, 0]],
        ],
      },
      ...beating(0, 0.8, 4),
    },
    { rest: REST },
  ),
  /** Shakes, bursts open at 1.2 s, and flies away when she has stepped out. */
  'wawahe_come-wawahe_come03': propClip(
    4.4,
    {
      wawahe_root: {
        at: [
          [0, [0, 0, 0]],
          [1.15, [0, 0, 0]],
          [2.5, [0, 0, 0]],
          [3.1, [-0.5, 0.6, -0.9]],
          [4.2, [-2.6, 4.4, -6], 'slow'],
        ],
        turn: [
          [0, [0, 0, 0]],
          [0.2, [0, 0, 4]],
          [0.4, [0, 0, -5]],
          [0.6, [0, 0, 6]],
          [0.8, [0, 0, -6]],
          [1, [0, 0, 4]],
          [1.15, [0, 0, 0]],
          [2.5, [0, 0, 0]],
          [3.2, [0, 35, 10]],
        ],
        scale: [
          [0, 1],
          [1.05, [1.06, 0.9, 1.06]],
          [1.25, [0.96, 1.07, 0.96], 'fast'],
          [1.5, 1],
          [2.5, 1],
          [4.2, 0.2],
        ],
      },
      lid: {
        turn: [
          [0, [0, 0, 0]],
          [1.15, [0, 0, 0]],
          [1.4, [-118, 0, 0], 'pop'],
          [2.4, [-112, 0, 0]],
          [2.8, [0, 0, 0]],
        ],
      },
      ...beating(2.5, 4.3, 7),
    },
    { rest: REST },
  ),
  /** It appears for the old doll, takes her in and shuts; the screen turns black over its hop. */
  'wawahe_jiechu-jiechu': propClip(
    6.4,
    {
      wawahe_root: {
        scale: [
          [0, 0.01],
          [3.6, 0.01],
          [4, 1, 'pop'],
          [4.8, 1],
          [4.92, [1.07, 0.88, 1.07]],
          [5.1, 1],
        ],
        at: [
          [0, [0, 0, 0]],
          [5.3, [0, 0, 0]],
          [5.6, [0, 0.25, 0], 'fast'],
          [6.3, [0, 2.6, -1.5], 'slow'],
        ],
      },
      lid: {
        turn: [
          [0, [-112, 0, 0]],
          [4.5, [-112, 0, 0]],
          [4.85, [0, 0, 0], 'slow'],
        ],
      },
      ...beating(5.3, 6.3, 4),
    },
    { rest: REST },
  ),
  /** Beside the photographer it opens at once; it is taken away at 3.33 s. */
  'wawahe_gj_jiesuan-wawahe_gj_jiesuan': propClip(
    7,
    {
      wawahe_root: {
        turn: [
          [0, [0, 0, 0]],
          [0.25, [0, 0, 5]],
          [0.5, [0, 0, -5]],
          [0.75, [0, 0, 0]],
        ],
        scale: [
          [0, 1],
          [0.85, [1.05, 0.9, 1.05]],
          [1.05, 1, 'pop'],
          [2.8, 1],
          [3.25, 0.01, 'slow'],
          [7, 0.01],
        ],
      },
      lid: {
        turn: [
          [0, [0, 0, 0]],
          [0.85, [0, 0, 0]],
          [1.1, [-116, 0, 0], 'pop'],
        ],
      },
      ...beating(1, 1.8, 3),
    },
    { rest: REST },
  ),
}
