import { Group, Mesh } from 'three'
import type { BufferGeometry } from 'three'
import { toon } from '../model'
import { ball, box, heart, join, lathe, moulding, paint, pebble, put, ring, slab, star, surface } from '../rooms/kit'
import type { Outline, Point, Tone } from '../rooms/kit'
import { bow } from '../rooms/things/cloth'
import { flower, petal } from '../rooms/things/plants'

/** What students of the class room earn: a certificate for the wall and armbands for the left sleeve. */

const GOLD = '#F6C045'
const DEEP = '#D9922B'
const RED = '#F9669D'

const matt = (...pieces: BufferGeometry[]) => new Mesh(join(pieces), toon({ shadowIntensity: 0.5 }))
const metal = (...pieces: BufferGeometry[]) =>
  new Mesh(
    join(pieces),
    toon({ shadowColor: [0.86, 0.55, 0.42], shadowRange: 0.5, specularIntensity: 0.7, specularRange: 0.93 }),
  )

function named(...meshes: Mesh[]): Group {
  const group = new Group()
  meshes.forEach((mesh, i) => {
    mesh.name = `part${i}`
    group.add(mesh)
  })
  return group
}

/** Written in gold and framed; its middle is the origin and it looks towards +z. */
export function makeCertificate(): Group {
  const [w, h] = [0.14, 0.1]
  const corners: Outline = [
    [-w, -h],
    [w, -h],
    [w, h],
    [-w, h],
  ]
  // Three points on each side keep the corners sharp.
  const frame = corners.flatMap(([x, y], i): Outline => {
    const [x1, y1] = corners[(i + 1) % 4]
    return [0.04, 0.5, 0.96].map((t) => [x + (x1 - x) * t, y + (y1 - y) * t])
  })
  const line = (y: number, length: number, tone: Tone = '#D9B9D2') =>
    put(box(length, 0.0055, 0.002, 0.001, tone), { at: [0, y, 0.005] })
  const seal: Point = [0.088, -0.05, 0.01]
  const tail = (side: number) =>
    put(petal(0.045, 0.016, { from: RED, to: '#FFA3C6', curl: 0, tip: 0.2 }), {
      at: [seal[0] + side * 0.006, seal[1] - 0.012, 0.007],
      turn: [0, 0, Math.PI + side * 0.3],
    })
  const paper = matt(
    box(w * 2, h * 2, 0.008, 0.001, '#FFFAF3'),
    moulding(
      frame.map(([x, y]) => [x * 0.86, y * 0.82]),
      [
        [-0.0015, 0.0045],
        [0.0015, 0.0045],
      ],
      '#CDB6FF',
    ),
    line(0.042, 0.13, RED),
    line(0.02, 0.17),
    line(0.005, 0.16),
    line(-0.01, 0.17),
    line(-0.048, 0.07, '#A684F2'),
    tail(1),
    tail(-1),
    put(slab(heart(0.025), 0.005, 0.001, RED), { at: [seal[0], seal[1], 0.017] }),
    put(bow(0.04), { at: [0, h + 0.016, 0.02] }),
  )
  const gilt = metal(
    moulding(
      frame,
      [
        [-0.005, 0.004],
        [0.001, 0.016],
        [0.011, 0.013],
        [0.017, 0.02],
        [0.027, 0.011],
        [0.028, -0.008],
      ],
      GOLD,
    ),
    ...corners.map(([x, y]) =>
      put(flower(0.023, { from: DEEP, to: GOLD, heart: '#FFF3C4' }), {
        at: [x + Math.sign(x) * 0.005, y + Math.sign(y) * 0.005, 0.019],
      }),
    ),
    put(slab(star(0.028, 0.82, 12), 0.008, 0.002, GOLD), { at: seal }),
  )
  return named(paper, gilt)
}

const LEVELS: [cloth: Tone, edge: Tone, sign: (size: number) => Outline][] = [
  ['#FF8FBF', '#FFFFFF', (size) => heart(size * 1.5)],
  ['#6FB4FF', '#FFF3C4', (size) => star(size * 0.85, 0.52)],
  ['#9A6CF0', '#FFD75A', (size) => star(size * 0.85, 0.72, 8)],
]

/** A cuff round the upper arm, which hangs along -y; the badge looks forwards and outwards. */
export function makeArmband(level: 1 | 2 | 3, wide: boolean): Group {
  const [cloth, edge, sign] = LEVELS[level - 1]
  const radius = wide ? 0.044 : 0.0275
  const half = 0.02
  const cuff = surface(
    24,
    4,
    (u, v) => {
      const a = -u * 2 * Math.PI
      const r = radius + 0.0012 * Math.sin(v * Math.PI)
      return [Math.cos(a) * r, (v - 0.5) * 2 * half, Math.sin(a) * r]
    },
    { closed: true },
  )
  const piping = (y: number) =>
    put(
      lathe(
        [
          [radius - 0.001, -0.002],
          [radius + 0.0026, 0],
          [radius - 0.001, 0.002],
        ],
        24,
        edge,
        { hard: true },
      ),
      { at: [0, y, 0] },
    )
  const turn = Math.PI / 4
  const front = (out: number): Point => [Math.sin(turn) * (radius + out), 0, Math.cos(turn) * (radius + out)]
  const badge = (mesh: BufferGeometry, out: number) => put(mesh, { at: front(out), turn: [0, turn, 0] })
  return named(
    matt(
      paint(cuff, cloth),
      piping(half),
      piping(-half),
      badge(slab(pebble(0.034, 0.034, 2), 0.004, 0.0012, '#FFFFFF'), 0.002),
      badge(slab(sign(0.013), 0.004, 0.001, level === 3 ? '#FFB52E' : cloth), 0.005),
    ),
    metal(
      badge(
        moulding(
          ring(0.017, 0.017, 20),
          [
            [-0.001, 0.001],
            [0.001, 0.004],
            [0.0035, 0],
          ],
          GOLD,
        ),
        0.002,
      ),
      badge(ball(0.0026, GOLD, 6), 0.008),
    ),
  )
}
