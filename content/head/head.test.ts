/*
 * Builds the face, hair, makeup and headwear and measures the results in geometry, drawn pixels
 * and depth pictures. The face checks share one geometry, built before any of them runs, and pick
 * out its sub-materials by index range, so none of them may alter it. The hat and wreath checks
 * photograph two objects from the same camera behind the head, which lets their depths be compared
 * pixel by pixel. Several checks gather offenders in a list and expect it to be empty, so that a
 * failure names them.
 */
import { describe, expect, it } from 'vitest'
import { BufferGeometry, DoubleSide, Mesh, MeshBasicMaterial, Raycaster, Vector3 } from 'three'
import type { Group } from 'three'
import { MODEL_DB_ID } from '../../src/data/ids/MODEL_DB_ID'
import { BaseOpt } from '../../src/avatar/models/BaseOpt'
import { photograph } from '../model'
import { bareSurface, HEAD_SOCKET, toGeometry } from '../doll'
import { withThroat } from '../doll/throat'
import { modelsOf, PIECES, THEMES } from '../themes'
import type { HairStyle, Piece } from '../themes'
import { faceGeometry } from './face'
import { EXPRESSION_NAMES } from './expressions'
import { makeHair } from './hair/makeHair'
import { STYLES, buildHair } from './hair/styles'
import { LAYERS, SKIN_INDEX } from './layers'
import { markNodes } from './marks'
import { FAMILIES, MAKEUP } from './makeup'
import { draw } from './paint'
import type { Shape } from './paint'
import { hairRoomOf, makeHeadwear, settle } from './wear/makeWear'
import { ORNAMENTS } from './wear/ornaments'

describe('the face', () => {
  const geometry = faceGeometry()
  const { position, uv } = geometry.attributes
  // Gives the vertex numbers of one group's triangles, so a vertex shared by several triangles
  // comes up repeatedly. The material number serves as a position in the groups list, which works
  // because the first test holds the two equal.
  const corners = (material: number) => {
    const { start, count } = geometry.groups[material]!
    return Array.from(geometry.index!.array.slice(start, start + count))
  }

  it('has eleven sub-materials, and every makeup picture shows her left and right as the player sees them', () => {
    expect(geometry.groups.map((group) => group.materialIndex)).toEqual([0, 1, 2, 3, 4, 5, 6, 7, 8, 9, 10])
    const outside: number[] = []
    const swapped: number[] = []
    for (const { materialIndex } of geometry.groups) {
      if (materialIndex === SKIN_INDEX) continue
      for (const i of corners(materialIndex!)) {
        const [u, v] = [uv!.getX(i), uv!.getY(i)]
        if (Math.min(u, v, 1 - u, 1 - v) < 0) outside.push(materialIndex!)
        // Vertices within 0.001 of the middle may lie on either half. Elsewhere both comparisons
        // must agree: x = -0.03 with u = 0.3 passes, with u = 0.7 it counts as swapped.
        if (Math.abs(position!.getX(i)) > 0.001 && u < 0.5 !== position!.getX(i) < 0) swapped.push(materialIndex!)
      }
    }
    expect([outside, swapped]).toEqual([[], []])
  })

  it('stands over a neck that runs on into it: from no side does one look in between them', () => {
    // Double-sided, because the raycaster would otherwise pass through the very surfaces looked
    // for: those struck from within.
    const neck = new Mesh(toGeometry(withThroat(bareSurface())), new MeshBasicMaterial({ side: DoubleSide }))
    const skin = new BufferGeometry().setAttribute('position', position!).setIndex(corners(SKIN_INDEX))
    const head = new Mesh(skin, neck.material)
    head.position.fromArray(HEAD_SOCKET)
    // Raycasting uses the world matrix, which setting the position does not refresh.
    head.updateMatrixWorld()
    const seen = Array.from({ length: 18 * 20 }, (_, i) => {
      // Goes through 18 directions, 20 degrees apart, at each of 20 heights: i = 19 gives 20
      // degrees at 1.323.
      const angle = (i % 18) * 20 * (Math.PI / 180)
      const [aside, forwards] = [Math.sin(angle), Math.cos(angle)]
      const height = 1.32 + Math.floor(i / 18) * 0.003
      const from = new Vector3(aside * 2, height - 0.2, forwards * 2)
      return [-0.03, 0, 0.03].flatMap((x) => {
        // Moves the target sideways, at right angles to the view. It lies 0.2 above the camera
        // point, so each ray looks upwards, as if under the jaw.
        const to = new Vector3(forwards * x, height, -aside * x - 0.008)
        const ray = new Raycaster(from, to.sub(from).normalize())
        const [hit] = ray.intersectObjects([neck, head])
        // A normal that points along the ray means that the nearest surface shows its inner side.
        // Normals are in the mesh's own space, which is enough here because neither mesh is
        // turned. A ray that hits nothing is no fault.
        return hit && hit.face!.normal.dot(ray.ray.direction) > 0.02 ? [`${angle} ${height} ${x}`] : []
      })
    }).flat()
    expect(seen).toEqual([])
  })

  it('has a place of its own for each group of small pictures, so that any makeup goes with any other', () => {
    const px = 312
    const { window } = LAYERS.pattern
    // Lists the pixels whose alpha exceeds 150 of 255, so faint edges don't count. Window and size
    // are the same for each drawing, so a pixel number means the same place on the face in all of
    // them.
    const solid = (shapes: Shape[]) => {
      const { data } = draw(shapes, window, px).getContext('2d').getImageData(0, 0, px, px)
      return Array.from({ length: px * px }, (_, i) => i).filter((i) => data[i * 4 + 3]! > 150)
    }
    const worn = MAKEUP.filter(({ id }) => id.startsWith('ty_'))
    const owners = new Map<number, string>()
    for (const { id, layer, shapes } of worn) {
      // A pattern may lie on soft red.
      const hard = layer === 'blush' ? shapes().filter(({ blur }) => !blur) : shapes()
      if (['blush', 'lash', 'brow', 'lips'].includes(layer)) solid(hard).forEach((i) => owners.set(i, id))
    }
    const patterns = worn.filter(({ layer }) => layer === 'pattern')
    const clashes = patterns.flatMap(({ id, shapes }) => {
      // Pixels that nobody owns drop out here. Up to 4 shared ones are tolerated.
      const covered = solid(shapes()).flatMap((i) => owners.get(i) ?? [])
      return covered.length > 4 ? [`${id} on ${covered[0]}`] : []
    })
    expect(clashes).toEqual([])
  })

  it('winks with one eye only, and no expression tears the skin away from the head', () => {
    // The cast lets any string through; a name that is not in the list gives index -1, hence
    // undefined, and the test fails at its first use.
    const move = (name: string) => geometry.morphAttributes.position![EXPRESSION_NAMES.indexOf(name as never)]!
    const wink = move('blinkLeft')
    let [left, right] = [0, 0]
    for (const i of corners(SKIN_INDEX)) {
      const amount = Math.abs(wink.getY(i))
      // Points at x = 0 count as right, so the wink must leave the middle line exactly still as
      // well.
      if (position!.getX(i) > 0) left = Math.max(left, amount)
      else right = Math.max(right, amount)
    }
    expect(left).toBeGreaterThan(0.015)
    expect(right).toBe(0)
    const skin = corners(SKIN_INDEX)
    const far = geometry.morphAttributes.position!.filter((one) =>
      skin.some((i) => Math.hypot(one.getX(i), one.getY(i), one.getZ(i)) > 0.04),
    )
    expect(far.map(({ name }) => name)).toEqual([])
  })

  it('carries every point that skin care looks for, too far apart to be touched together', () => {
    const nodes = markNodes()
    const names = nodes.flatMap((node) => [node.name, ...node.children.map((child) => child.name)])
    expect(names).toEqual(expect.arrayContaining([...BaseOpt.FACE_ATTACH_NODE, 'c_center', 'face_side', 'cc_paopao']))
    const spots = nodes.filter(({ name }) => name.startsWith('doudou'))
    // Leaves out the spot itself, whose distance of 0 would otherwise be the minimum.
    const nearest = spots.map((a) =>
      Math.min(...spots.filter((b) => b !== a).map((b) => new Vector3().subVectors(a.position, b.position).length())),
    )
    expect(Math.min(...nearest)).toBeGreaterThan(0.024)
  })
})

/** How near the things that an object shows are, seen from behind her head. */
const fromBehind = (object: Group) =>
  photograph(object, { at: [0, 0.55, -3], look: [0, 0.16, 0], fov: 10 }, { width: 60, samples: 1 }).depth.slice()

it.each(Object.keys(STYLES) as HairStyle[])('hair catches the light on its outer side: %s', (style) => {
  const { attributes, index } = buildHair(style).geometry()
  const of = (name: string, i: number) => new Vector3().fromBufferAttribute(attributes[name]!, i)
  let [all, dark] = [0, 0]
  for (let i = 0; i < index!.count; i += 3) {
    const corners = [0, 1, 2].map((k) => index!.getX(i + k))
    const [a, b, c] = corners.map((corner) => of('position', corner)) as [Vector3, Vector3, Vector3]
    // The length is twice the triangle's area, so large triangles weigh more; the factor cancels
    // in the final ratio. This overwrites b and c, so neither is a corner position afterwards.
    const face = b.sub(a).cross(c.sub(a))
    const shaded = corners.reduce((sum, corner) => sum.add(of('normal', corner)), new Vector3()).normalize()
    all += face.length()
    // Dark means that the shading normal leans more than about 66 degrees (cosine 0.4) from the
    // side the triangle faces.
    if (face.dot(shaded) < 0.4 * face.length()) dark += face.length()
  }
  expect(dark / all).toBeLessThan(0.08)
})

describe('makeup and wear', () => {
  it.each(['sailorhat', 'cap', 'witchhat', 'beret', 'tricorn', 'strawhat', 'graduate', 'crown'])(
    'no hair grows through a hat: %s',
    (headwear) => {
      const worn = makeHeadwear(THEMES.find((set) => set.headwear === headwear)!)
      const hat = fromBehind(worn)
      const seen = (['waves', 'pixie', 'pony', 'tousled'] as const).map((style) => {
        const hair = fromBehind(makeHair({ style, color: 'ink', hat: hairRoomOf(worn) }))
        // The share of the hat's pixels where hair is nearer to the camera. Of 400 hat pixels, 13
        // covered ones pass (0.0325) and 15 fail (0.0375).
        return hat.filter((near, i) => near && hair[i]! > near).length / hat.filter((near) => near).length
      })
      expect(Math.max(...seen)).toBeLessThan(0.035)
    },
  )

  it.each(['waves', 'buns', 'pixie'] as const)('a wreath lies on the hair, neither above nor in it: %s', (style) => {
    const wreath = makeHeadwear(THEMES.find((set) => set.headwear === 'wreath')!)
    const model = makeHair({ style, color: 'ink' })
    settle(wreath, model)
    const hair = fromBehind(model)
    // Nearness is the reciprocal of distance, so this is how far the wreath lies in front of the
    // hair: distances of 2.910 and 2.900 give 0.010. Pixels that lack either one are skipped.
    const gaps = [...fromBehind(wreath)].flatMap((near, i) => (near && hair[i] ? [1 / hair[i] - 1 / near] : []))
    // The median, so that a few stray strands or leaves don't decide.
    const middle = gaps.sort((a, b) => a - b)[gaps.length >> 1]!
    expect(middle).toBeGreaterThan(0.002)
    expect(middle).toBeLessThan(0.016)
  })

  it('has no two items alike', () => {
    for (const { records } of Object.values(FAMILIES)) {
      // Records with the same text collapse into one set entry. Each family is compared within
      // itself.
      expect(new Set(records.map((record) => JSON.stringify(record))).size).toBe(records.length)
    }
  })

  it('makes everything above the shoulders that the game names', () => {
    const head = (Object.keys(PIECES) as Piece[]).filter((piece) => /toufa|toushi|ershi|jingshi/.test(piece))
    const made = new Set([
      ...MAKEUP.map(({ id }) => id),
      ...Object.keys(ORNAMENTS),
      ...head.flatMap((piece) => modelsOf(piece).map(([id]) => id)),
    ])
    // The first alternative is tied to the start of the id, the second to its end: ty_saihong03
    // matches by the first, an id ending in _toufa by the second.
    const named = Object.keys(MODEL_DB_ID).filter((id) =>
      /^ty_(meimao|jiemao|yanying|tongkong|saihong|chuncai|mianwen|mianshi)|_(toufa|toushi|ershi|jingshi|mianshi)$/.test(
        id,
      ),
    )
    expect(named.filter((id) => !made.has(id))).toEqual([])
    // Without this, a pattern that matched nothing would pass the check above.
    expect(named.length).toBeGreaterThan(380)
  })
})
