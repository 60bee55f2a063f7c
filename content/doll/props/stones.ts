import { BufferGeometry, Float32BufferAttribute, Group, LatheGeometry, Mesh, Vector2, Vector3 } from 'three'
import { develop, gem, layer, photograph, picture } from '../../model'
import type { ClipSource, Rgb } from '../../model'
import { painted, solid } from './Prop'
import { propClip } from './propClip'
import { heart, outline, plate } from './shapes'
import type { Place } from './shapes'

/** The stone of each contract: one cut and one colour for every doll. Its only child carries its name. */

type Cut = 'brilliant' | 'drop' | 'heart' | 'star' | 'moon' | 'column' | 'flower'
const STONES: Record<string, [cut: Cut, deep: string, body: string, light: string]> = {
  gemstone01: ['heart', '#a80f4e', '#ff4f93', '#ffd0e4'],
  gemstone02: ['drop', '#0d4fa8', '#3fa0ff', '#d0ecff'],
  gemstone03: ['star', '#b06a00', '#ffc02e', '#fff3c0'],
  gemstone04: ['flower', '#5f1fa0', '#b06cff', '#eedcff'],
  gemstone05: ['brilliant', '#0a7a50', '#2fd08a', '#d0ffe6'],
  gemstone06: ['moon', '#3a3fa0', '#8f9cff', '#e6eaff'],
  gemstone07: ['column', '#b03a0a', '#ff8a3f', '#ffe4cc'],
  gemstone08: ['brilliant', '#0a6f8a', '#2fd0e8', '#d4fbff'],
  gemstone09: ['drop', '#8a0f1f', '#f0364f', '#ffd0d4'],
  gemstone10: ['column', '#0a5f5f', '#1fb0a0', '#c8fff0'],
  gemstone11: ['flower', '#a0305f', '#ff86b0', '#ffe6ee'],
  gemstone13: ['star', '#4f5a8a', '#b8c8f0', '#ffffff'],
}
export const STONE_IDS = Object.keys(STONES)

const rgb = (hex: string) => [1, 3, 5].map((i) => parseInt(hex.slice(i, i + 2), 16) / 255) as Rgb

/** Turned with few sides, each flat: a cut stone. */
const facets = (profile: [number, number][], sides: number) =>
  new LatheGeometry(
    profile.map(([r, y]) => new Vector2(Math.max(r, 0.00001), y)),
    sides,
  ).toNonIndexed()

/** Cut alike on both sides of a flat outline whose middle is the origin: a slope, then a low roof. */
function cutFlat(rim: Vector2[], thick: number): BufferGeometry {
  const corners: Vector3[] = []
  for (const side of [1, -1]) {
    const at = (i: number, share: number, high: number) => {
      const { x, y } = rim[i % rim.length]!
      return new Vector3(x * share, y * share, side * high * thick)
    }
    for (let i = 0; i < rim.length; i++) {
      const [a, b, c, d] = [at(i, 1, 0.12), at(i + 1, 1, 0.12), at(i, 0.58, 0.42), at(i + 1, 0.58, 0.42)]
      const facets = [[a, b, c], [b, d, c], [c, d, at(i, 0, 0.5)]] // prettier-ignore
      if (side > 0) facets.push([a, at(i, 1, -0.12), b], [b, at(i, 1, -0.12), at(i + 1, 1, -0.12)])
      for (const [p, q, r] of facets) corners.push(p!, ...(side > 0 ? [q!, r!] : [r!, q!]))
    }
  }
  return new BufferGeometry().setFromPoints(corners)
}

/** Corners of a star, counterclockwise. */
const points = (count: number, radius: number, inner: number) =>
  Array.from({ length: count * 2 }, (_, i) => {
    const angle = (i * Math.PI) / count
    return new Vector2(-Math.sin(angle), Math.cos(angle)).multiplyScalar(radius * (i % 2 ? inner : 1))
  })

function cutStone(cut: Cut): BufferGeometry {
  switch (cut) {
    case 'brilliant':
      return facets(
        [
          [0, -0.075],
          [0.04, -0.03],
          [0.078, 0.018],
          [0.07, 0.034],
          [0.042, 0.052],
          [0, 0.052],
        ],
        8,
      )
    case 'drop':
      return facets(
        [
          [0, -0.075],
          [0.045, -0.058],
          [0.062, -0.022],
          [0.05, 0.018],
          [0.026, 0.058],
          [0, 0.1],
        ],
        8,
      )
    case 'column':
      return facets(
        [
          [0, -0.1],
          [0.038, -0.06],
          [0.045, 0],
          [0.038, 0.05],
          [0, 0.1],
        ],
        6,
      )
    case 'heart':
      // Its points go round clockwise.
      return cutFlat(heart(0.19).getSpacedPoints(16).slice(1).reverse(), 0.085)
    case 'star':
      return cutFlat(points(5, 0.112, 0.55), 0.085)
    case 'flower':
      return cutFlat(points(6, 0.102, 0.74), 0.085)
    case 'moon':
      return plate(
        outline([
          [0.02, 0.08],
          [-0.07, 0.055],
          [-0.085, -0.02],
          [-0.03, -0.08],
          [0.06, -0.065],
          [0.005, -0.035],
          [-0.012, 0.02],
        ]),
        0.06,
        0.022,
      )
  }
}

/**
 * The game shows stones unlit, since they dissolve. So the stone is photographed here, sparks and all, and the picture
 * laid on its front and, turned over, on its back.
 */
export function makeStone(id: string): Group {
  const [cut, deep, body, light] = STONES[id]!
  const stone = cutStone(cut)
  stone.computeVertexNormals()
  const shine = gem({ deep: rgb(deep), body: rgb(body), light: rgb(light), cells: 14 })
  const size = 0.22
  const model = new Mesh(stone, shine)
  model.rotation.set(0.3, -0.42, 0)
  model.updateMatrixWorld(true)
  const far = size / 2 / Math.tan((6 * Math.PI) / 360)
  const photo = develop(
    photograph(new Group().add(model), { at: [0, 0, far], look: [0, 0, 0], fov: 6 }, { width: PHOTO, samples: 3 }),
  )
  const map = picture(PHOTO, PHOTO, (g) => {
    // What lies beyond the outline takes the stone's own colour, or the sides would show white.
    g.fillStyle = body
    g.fillRect(0, 0, PHOTO, PHOTO)
    const pixels = g.getImageData(0, 0, PHOTO, PHOTO)
    for (let i = 0; i < pixels.data.length; i += 4) {
      const alpha = photo.pixels[i + 3]!
      for (let k = 0; k < 3; k++) pixels.data[i + k] = photo.pixels[i + k]! * 255 + pixels.data[i + k]! * (1 - alpha)
    }
    g.putImageData(pixels, 0, 0)
  })
  const { position } = stone.attributes
  const at = new Vector3()
  const uv = Array.from({ length: position!.count }, (_, i) => {
    at.fromBufferAttribute(position!, i).applyMatrix4(model.matrixWorld)
    return [0.5 + (0.97 * at.x) / size, 0.5 + (0.97 * at.y) / size]
  }).flat()
  stone.setAttribute('uv', new Float32BufferAttribute(uv, 2))
  return new Group().add(
    solid('gemstone', [painted(stone, '#ffffff')], layer({ name: 'gem', map, transparent: false })),
  )
}
const PHOTO = 256

/** Where it floats beside a doll who stands at the origin. */
const BESIDE: Place = [0.36, 1.16, 0.26]
const turning = (seconds: number): [number, Place, 'even'][] =>
  [0, 1, 2, 3].map((third) => [(third / 3) * seconds, [0, third * 120, 0], 'even'])

export const stoneClips: Record<string, ClipSource> = {
  /** Out of the box in a spiral, then to her side. */
  'come-gemstone_come': propClip(1.6, {
    gemstone: {
      at: [
        [0, [0, 0.25, 0]],
        [0.4, [-0.3, 0.9, 0.25]],
        [0.8, [0.1, 1.5, 0.35]],
        [1.3, BESIDE],
      ],
      scale: [
        [0, 0.01],
        [0.4, 0.8],
        [1.3, 1.1],
        [1.6, 1],
      ],
      turn: [
        [0, [0, 0, 0], 'even'],
        [0.4, [0, 150, 0], 'even'],
        [0.8, [0, 300, 0], 'even'],
        [1.6, [0, 360, 0]],
      ],
    },
  }),
  'come-gemstone_idle': propClip(
    3,
    {
      gemstone: {
        at: [
          [0, BESIDE],
          [1.5, [BESIDE[0], BESIDE[1] + 0.035, BESIDE[2]]],
          [3, BESIDE],
        ],
        scale: [
          [0, 1],
          [3, 1],
        ],
      },
    },
    { loop: true },
  ),
  'come-gemstone_zhanshi': propClip(
    4.5,
    {
      gemstone: {
        at: [
          [0, BESIDE],
          [2.25, [BESIDE[0], BESIDE[1] + 0.04, BESIDE[2]]],
          [4.5, BESIDE],
        ],
        turn: turning(4.5),
        scale: [
          [0, 1],
          [2.25, 1.06],
          [4.5, 1],
        ],
      },
    },
    { loop: true },
  ),
  'come-gemstone_yuandian': propClip(
    6,
    {
      gemstone: {
        at: [
          [0, [0, 0, 0]],
          [3, [0, 0.03, 0]],
          [6, [0, 0, 0]],
        ],
        turn: turning(6),
        scale: [
          [0, 1],
          [6, 1],
        ],
      },
    },
    { loop: true },
  ),
  'gs_jiechu-jiechu': propClip(3.2, {
    gemstone: {
      at: [
        [0, BESIDE],
        [0.9, [0.3, 1.02, 0.2]],
        [1.5, [0.34, 1.5, -0.2]],
        [2.1, [-0.1, 2, -0.5]],
        [2.7, [-0.2, 3.2, -1.4], 'slow'],
      ],
      scale: [
        [0, 1],
        [0.9, 1.25],
        [1.5, 1],
        [2.65, 0.05],
        [3.2, 0.01],
      ],
      turn: [
        [0, [0, 0, 0], 'even'],
        [0.9, [0, 120, 0], 'even'],
        [1.5, [0, 260, 0], 'even'],
        [2.1, [0, 400, 0], 'even'],
        [2.7, [0, 540, 0], 'even'],
      ],
    },
  }),
}
