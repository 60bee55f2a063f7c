/*
 * Shapes, paints and joins small models, and gives the keyframes that move some of them. Each
 * maker fixes node or bone names such as mofabang or hudie_l, and the clips reach the model only
 * through those names, so both must change together. The keys go through propClip, which samples
 * them into tracks and reads positions as offsets from a rest place; no rest is given here because
 * the moved nodes stand at their parents' origin. The butterfly's clips also need one point from
 * outside, the place of her finger.
 */
import { Group, Mesh, Object3D, PlaneGeometry, SphereGeometry, Vector3 } from 'three'
import { glass, layer, picture, toon } from '../../model'
import type { ClipSource } from '../../model'
import { Prop, lit, painted, solid } from './Prop'
import type { Paint } from './Prop'
import { propClip } from './propClip'
import { ball, heart, plate, put, star, tube, turned } from './shapes'
import type { Place } from './shapes'

/** Things she holds, and what flies about her face. A handle stands on the origin and points upwards. */

function wandPieces(length: number) {
  const gold: Paint = ['#e0a23c', '#ffe79c']
  // The pieces are modelled for a length of 0.36 and stretched by k: a length of 0.36 gives 1, and
  // 0.6 gives about 1.67.
  const k = length / 0.36
  // Scales about the origin after a piece has been put in its place, so the distances between the
  // pieces grow along with their sizes.
  const part = (piece: Parameters<typeof painted>[0], paint: Paint) =>
    lit(painted(put(piece, [0, 0, 0], [0, 0, 0], k), paint))
  // The pairs given to turned are radius and height, from the bottom up. A profile that starts and
  // ends at radius 0 is closed at both ends.
  return [
    part(
      turned(
        [
          [0, -0.07],
          [0.009, -0.066],
          [0.006, -0.05],
          [0.0055, 0.2],
          [0.008, 0.215],
          [0, 0.222],
        ],
        12,
      ),
      ['#ffb3d6', '#ffffff'],
    ),
    part(put(ball(0.011), [0, -0.07, 0]), gold),
    part(put(plate(star(0.15, 5, 0.5), 0.026), [0, 0.275, 0]), ['#ffb92e', '#fff3b0']),
    part(put(plate(heart(0.05), 0.036), [0, 0.272, 0]), '#ff5f9e'),
    part(
      put(
        tube(
          [
            [-0.03, 0.21, 0.004],
            [-0.055, 0.15, 0.012],
            [-0.03, 0.1, 0.004],
            [-0.05, 0.04, 0.01],
          ],
          0.0035,
        ),
        [0, 0, 0],
      ),
      '#ff8fc0',
    ),
    part(
      put(
        tube(
          [
            [0.03, 0.21, 0.004],
            [0.05, 0.16, 0.012],
            [0.03, 0.11, 0.004],
            [0.045, 0.06, 0.01],
          ],
          0.0035,
        ),
        [0, 0, 0],
      ),
      '#ffc0dc',
    ),
  ]
}

export const makeWand = () => new Group().add(solid('mofabang', wandPieces(0.36)))

/** The large wand that strikes by itself; sparks leave it at "effect". */
export function makeFlyingWand(): Group {
  const wand = solid('mofabang', wandPieces(0.6))
  const tip = new Object3D()
  tip.name = 'effect'
  // The star's centre is at 0.275 in the small measure, and 0.275 * 0.6 / 0.36 is about 0.458, so
  // this point sits in the star. It has to be moved by hand if the length changes.
  tip.position.set(0, 0.46, 0)
  // The tip hangs on the wand and not on the group: the clips move the node mofabang, and the
  // point for the sparks must travel with it.
  return new Group().add(wand.add(tip))
}

export function makeMirror(): Group {
  // The round parts are turned about the upright axis and then tipped by 90 degrees, so the
  // heights in their profiles become depth: the rim reaches from z = -0.008 to 0.008, and the
  // backing ends at -0.003.
  const frame = [
    painted(
      turned(
        [
          // Hardly longer than her hand is wide: it went into a puff sleeve below that.
          [0, -0.046],
          [0.012, -0.042],
          [0.008, -0.028],
          [0.007, 0.03],
          [0.013, 0.045],
          [0, 0.05],
        ],
        14,
      ),
      ['#ff8fbf', '#ffc4de'],
    ),
    painted(
      put(
        turned(
          [
            [0.052, -0.006],
            [0.064, -0.008],
            [0.068, 0],
            [0.064, 0.008],
            [0.052, 0.006],
          ],
          36,
        ),
        [0, 0.112, 0],
        [90, 0, 0],
      ),
      ['#ff8fbf', '#ffe0ee'],
    ),
    painted(
      put(
        turned(
          [
            [0, -0.007],
            [0.056, -0.007],
            [0.056, -0.002],
          ],
          36,
        ),
        [0, 0.112, -0.001],
        [90, 0, 0],
      ),
      '#ffb3d2',
    ),
    painted(put(plate(heart(0.05), 0.008), [0, 0.112, -0.009]), ['#f2b53e', '#fff0b0']),
    ...[-50, 0, 50].map((angle) => {
      // The angle counts clockwise from straight up, about the middle of the glass at 0.112. For
      // 50 it gives x = 0.052 and y = 0.156, and the turn by -50 lets the heart point outwards.
      const [x, y] = [Math.sin((angle * Math.PI) / 180) * 0.068, 0.112 + Math.cos((angle * Math.PI) / 180) * 0.068]
      return painted(put(plate(heart(angle ? 0.018 : 0.03), 0.014), [x, y, 0], [0, 0, -angle]), ['#f2b53e', '#fff0b0'])
    }),
  ]
  // The fine grid is needed because only vertices can be moved; four corners alone would stay a
  // square.
  const face = new PlaneGeometry(0.106, 0.106, 12, 12)
  // A disc with its picture upright.
  const { position } = face.attributes
  for (let i = 0; i < position!.count; i++) {
    // Both old values are read before either is written, since each new one depends on the other.
    // Dividing by half the side brings them into -1 to 1.
    const [x, y] = [position!.getX(i) / 0.053, position!.getY(i) / 0.053]
    // The corner (1, 1) goes to (0.707, 0.707), at distance 1, while (1, 0) stays where it is, so
    // the outline becomes a circle. Its radius of 0.053 tucks the edge under the rim, which begins
    // at 0.052, and z = 0.004 keeps the disc in front of the backing.
    position!.setXYZ(i, x * Math.sqrt(1 - (y * y) / 2) * 0.053, y * Math.sqrt(1 - (x * x) / 2) * 0.053 + 0.112, 0.004)
  }
  const sky = picture(64, 64, (g) => {
    const light = g.createLinearGradient(0, 0, 20, 64)
    light.addColorStop(0, '#b8deff')
    light.addColorStop(1, '#ffe0f0')
    g.fillStyle = light
    g.fillRect(0, 0, 64, 64)
    g.fillStyle = '#ffffffb0'
    // Slants only what is drawn after it: a point moves left by 0.6 of its distance from the top,
    // so the wide streak starts at x = 42 and reaches the bottom at 3.6.
    g.transform(1, 0, -0.6, 1, 0, 0)
    g.fillRect(42, 0, 12, 64)
    g.fillRect(59, 0, 4, 64)
  })
  const mirror = new Mesh(face, glass({ name: 'glass', map: sky }))
  mirror.name = 'jingzi_glass'
  return new Group().add(solid('jingzi', frame.map(lit)), mirror)
}

/** One soft patch of foam, laid on the face by the score. */
export function makeFoam(): Group {
  const blobs: [Place, number][] = [
    [[0, 0, 0], 0.019], [[0.02, 0.006, 0], 0.014], [[-0.018, 0.009, 0], 0.015], [[0.005, 0.02, 0], 0.013],
    [[-0.009, -0.018, 0], 0.014], [[0.015, -0.014, 0], 0.012], [[-0.026, -0.008, 0], 0.009],
    [[0.009, 0.007, 0.017], 0.008], [[-0.011, -0.005, 0.017], 0.006], [[0.031, -0.01, 0.004], 0.005],
    [[-0.012, 0.029, 0.004], 0.0045], [[0.004, -0.033, 0.004], 0.004],
  ] // prettier-ignore
  const shimmer = ['#d5ebff', '#ecdfff', '#d5ebff', '#ffe0f0']
  // Radii above 0.01 get the finer sphere, as coarse edges would show more on them. The colours
  // repeat after four blobs.
  const pieces = blobs.map(([at, radius], i) =>
    painted(put(new SphereGeometry(radius, radius > 0.01 ? 14 : 9, radius > 0.01 ? 9 : 6), at), [
      shimmer[i % 4]!,
      '#ffffff',
    ]),
  )
  const foam = solid(
    'paopao',
    pieces,
    toon({ shadowColor: [0.82, 0.9, 1], shadowRange: 0.45, shadowBoundary: 0.3, specularIntensity: 0.1 }),
  )
  // One calm light over the whole patch, only hinting at its bubbles.
  const { position, normal } = foam.geometry.attributes
  const calm = new Vector3()
  const own = new Vector3()
  for (let i = 0; i < position!.count; i++) {
    // The direction to the vertex from a point 0.03 behind the patch. No vertex lies deeper than z
    // = -0.019, so this vector is never zero and can be normalized.
    calm
      .fromBufferAttribute(position!, i)
      .setZ(position!.getZ(i) + 0.03)
      .normalize()
    // The bubble's own normal weighs 1.2 against 1 for the shared direction. At (0.019, 0, 0) with
    // an own normal along x, the result is about (0.90, 0, 0.44), turned towards the front.
    calm.addScaledVector(own.fromBufferAttribute(normal!, i), 1.2).normalize()
    normal!.setXYZ(i, calm.x, calm.y, calm.z)
  }
  return new Group().add(foam)
}

/**
 * Side of the wing canvas in pixels. The path coordinates are written for 256 and do not follow a
 * change of this number.
 */
const WINGS = 256
/** Both right wings, drawn once; the left ones show the same picture turned over. */
const wingPicture = (upper: string, lower: string, edge: string) =>
  picture(WINGS, WINGS, (g) => {
    // Without beginPath the second wing would fill and stroke the first one's outline again. The
    // gradient starts white beside the hinge at the left edge and reaches the edge colour 230
    // pixels out.
    const draw = (color: string, path: () => void) => {
      g.beginPath()
      path()
      const light = g.createRadialGradient(10, 130, 10, 10, 130, 230)
      light.addColorStop(0, '#ffffff')
      light.addColorStop(0.35, color)
      light.addColorStop(1, edge)
      g.fillStyle = light
      g.fill()
      g.lineWidth = 7
      g.strokeStyle = edge
      g.lineJoin = 'round'
      g.stroke()
    }
    // The lower wing is drawn first, so the upper one covers it where they overlap.
    draw(lower, () => {
      g.moveTo(4, 132)
      g.bezierCurveTo(70, 118, 176, 130, 182, 178)
      g.bezierCurveTo(186, 226, 120, 252, 76, 226)
      g.bezierCurveTo(40, 204, 22, 170, 4, 132)
    })
    draw(upper, () => {
      g.moveTo(4, 130)
      g.bezierCurveTo(20, 70, 92, 8, 190, 6)
      g.bezierCurveTo(252, 4, 258, 62, 226, 104)
      g.bezierCurveTo(190, 148, 90, 146, 4, 130)
    })
    g.strokeStyle = '#ffffffa0'
    g.lineWidth = 4
    for (const [x, y] of [
      [206, 30],
      [214, 76],
      [150, 118],
      [160, 178],
      [120, 226],
    ] as const) {
      g.beginPath()
      g.moveTo(10, 131)
      g.quadraticCurveTo(90, (131 + y) / 2 - 8, x, y)
      g.stroke()
    }
    for (const [x, y, r] of [
      [206, 40, 13],
      [196, 80, 10],
      [140, 190, 12],
      [104, 214, 8],
    ] as const) {
      g.fillStyle = '#ffffffe0'
      g.beginPath()
      // 7 is more than a full turn of about 6.28 radians, so the circle closes.
      g.arc(x, y, r, 0, 7)
      g.fill()
    }
  })

/** Wings on two bones, so that one clip flaps every butterfly. `size` is the length of one wing. */
export function makeButterfly(size: number, [upper, lower, edge]: [string, string, string]): Group {
  const prop = new Prop()
    .bone('hudie_root')
    .bone('hudie_l', [0, 0, 0], 'hudie_root')
    .bone('hudie_r', [0, 0, 0], 'hudie_root')
  // Shifted by half its size so that the edge at x = 0 lies on the bone and the wing swings about
  // that edge, not about its middle.
  const wing = () => new PlaneGeometry(size, size, 1, 1).translate(size / 2, 0, 0)
  // The half turn lays the second wing on the other side with the same picture edge at the body.
  // It then shows its back to the front, which is why its material is double.
  prop.add('hudie_l', wing(), '#ffffff').add('hudie_r', wing().rotateY(Math.PI), '#ffffff')
  const map = wingPicture(upper, lower, edge)
  // The wings are built before a body piece is added, which keeps their picture off the body.
  prop.build('hudie', layer({ name: 'wings', map, double: true }))
  // Body and feelers are modelled for a wing of 0.13; a size of 0.07 makes k about 0.54.
  const k = size / 0.13
  prop.add(
    'hudie_root',
    put(
      turned(
        [
          [0, -0.034],
          [0.006, -0.02],
          [0.007, 0.01],
          [0.005, 0.022],
          [0.007, 0.03],
          [0, 0.038],
        ],
        10,
      ),
      [0, 0, 0],
      [0, 0, 0],
      k,
    ),
    ['#6a3a6a', '#a06aa0'],
  )
  for (const side of [1, -1]) {
    prop.add(
      'hudie_root',
      put(
        tube(
          [
            [0, 0.034, 0],
            [side * 0.008, 0.052, 0.002],
            [side * 0.019, 0.062, 0.004],
          ],
          0.0011,
        ),
        [0, 0, 0],
        [0, 0, 0],
        k,
      ),
      '#6a3a6a',
    )
    // The scale k does not reach the place given to put, so the place is multiplied too; the knob
    // then sits on the end of its feeler.
    prop.add('hudie_root', put(ball(0.0028, 6), [side * 0.019 * k, 0.062 * k, 0.004 * k], [0, 0, 0], k), '#ffc84f')
  }
  return prop.build('hudie_body')
}

/**
 * Swings the wings between 12 and 68 degrees, with two keys to a beat. It begins and ends at 12,
 * so a loop closes without a jump. Both clips beat alike: 0.9 / 6 and 6 / 40 are both 0.15 seconds
 * between keys.
 */
const flap = (seconds: number, beats: number) => {
  // The side flips the sign, so both wings fold towards the front together.
  const keys = (side: number): [number, Place][] =>
    Array.from({ length: beats * 2 + 1 }, (_, i) => [(i / (beats * 2)) * seconds, [0, side * (i % 2 ? -68 : -12), 0]])
  return { hudie_l: { turn: keys(1) }, hudie_r: { turn: keys(-1) } }
}

/** `finger` is where she holds out her hand to the butterfly, in the room. */
export const butterflyClips = (finger: Place): Record<string, ClipSource> => ({
  'hudie-idle': propClip(
    0.9,
    {
      ...flap(0.9, 3),
      hudie_root: {
        at: [
          [0, [0, 0, 0]],
          [0.45, [0, 0.012, 0]],
          [0.9, [0, 0, 0]],
        ],
        turn: [
          [0, [-18, 0, 0]],
          [0.9, [-18, 0, 0]],
        ],
      },
    },
    { loop: true },
  ),
  'hudie_show-show': propClip(6, {
    ...flap(6, 20),
    hudie_root: {
      at: [
        [0, [1.1, 1.9, 0.2]], [0.7, [0.5, 1.6, 0.35]], [1.3, [0.2, 1.78, 0.4]], [1.9, [-0.1, 1.72, 0.42]], [2.5, [-0.45, 1.5, 0.3]],
        [3, [-0.4, 1.35, 0.45]], [3.6, finger], [5, finger], [5.9, [-1.1, 2.1, 0.4], 'slow'],
      ], // prettier-ignore
      turn: [
        [0, [-25, -40, 10]],
        [1.3, [-25, -30, -10]],
        [2.5, [-25, -10, 12]],
        [3.6, [-45, 25, 0]],
        [5, [-45, 25, 0]],
        [5.9, [-20, -40, 20]],
      ],
      scale: [
        [0, 0.3],
        [0.5, 0.5],
        [5.3, 0.5],
        [5.9, 0.1],
      ],
    },
  }),
})

/**
 * Draws back until 0.2, strikes until 0.42 and has settled by 1. The tilt, 1 or -1, mirrors only
 * the sideways parts: with 1 the z turn runs from -34 to 42, with -1 from 34 to -42, while the
 * forward swing stays the same.
 */
const strike = (tilt: number): ClipSource =>
  propClip(1.05, {
    mofabang: {
      turn: [
        [0, [0, 0, 0]],
        [0.2, [-30, 0, -tilt * 34]],
        [0.42, [34, 0, tilt * 42], 'fast'],
        [0.62, [30, 0, tilt * 36]],
        [1, [0, 0, 0]],
      ],
      at: [
        [0, [0, 0, 0]],
        [0.2, [-tilt * 0.05, 0.04, -0.05]],
        [0.42, [tilt * 0.06, 0.02, 0.08], 'fast'],
        [1, [0, 0, 0]],
      ],
      scale: [
        [0, 1],
        [0.42, 1.12, 'fast'],
        [0.8, 1],
      ],
    },
  })
/**
 * The idle clip repeats its first key at the end, so that it loops smoothly; both strikes start
 * and end at the upright rest.
 */
export const wandClips: Record<string, ClipSource> = {
  'mozhang_anim-mz_idle': propClip(
    2.6,
    {
      mofabang: {
        at: [
          [0, [0, 0, 0]],
          [1.3, [0, 0.035, 0]],
          [2.6, [0, 0, 0]],
        ],
        turn: [
          [0, [0, 0, -6]],
          [1.3, [4, 0, 6]],
          [2.6, [0, 0, -6]],
        ],
      },
    },
    { loop: true },
  ),
  'mozhang_anim-mz_atk01': strike(1),
  'mozhang_anim-mz_atk02': strike(-1),
}
