/*
 * Builds one-triangle back pieces and two-point hair, and checks how they make room for each other
 * and which is seen over the other. A piece's kind follows from its bone's name and its height, so
 * those two arguments choose the branch under test. Order matters: `keepHairOver` sets the hair's
 * `nearBehind`, which `keepInSight` adds to, and `layOnHair` leaves a shift in `bindMatrix` from
 * which `roomForHair` and `keepInSight` tell that a piece lies on hair.
 */
import { Bone, BufferAttribute, BufferGeometry, MeshBasicMaterial, Object3D, PerspectiveCamera, Scene, Skeleton, Vector3 } from 'three' // prettier-ignore
import type { WebGLRenderer } from 'three'
import { expect, it } from 'vitest'
import { BonedMesh } from '../../engine/3d/BonedMesh'
import { coverAlike, keepHairOver, keepInSight, layOnHair, roomForHair, roomOverCape } from './backPiece'

/** A back piece that reaches from 7 to 12 cm behind her, at a height. */
function piece(height: number, bone: string) {
  const geometry = new BufferGeometry()
  const corners = [0, height, -0.07, 0.1, height, -0.12, 0, height + 0.1, -0.12]
  geometry.setAttribute('position', new BufferAttribute(new Float32Array(corners), 3))
  geometry.setIndex([0, 1, 2])
  const mesh = new BonedMesh(geometry)
  const own = new Bone()
  own.name = bone
  mesh.skeleton = new Skeleton([own])
  return new Object3D().add(mesh)
}
/** Hair that hangs 17 cm behind her, down to a height. */
function hair(end: number, aside = 0) {
  // Ends are given above the floor, while hair is made from 1.37 up, so only y is lowered: an end
  // of 1.04 puts the lower point at 1.041 - 1.37 = -0.329.
  const places = [aside, 1.3, -0.17, 0, end + 0.001, -0.17].map((x, i) => (i % 3 === 1 ? x - 1.37 : x))
  const geometry = new BufferGeometry().setAttribute('position', new BufferAttribute(new Float32Array(places), 3))
  return new BonedMesh(geometry)
}

/**
 * The point is fixed at height 1, whatever the height of the piece, so it shows the matrix alone.
 */
const front = (worn: Object3D) => new Vector3(0, 1, -0.07).applyMatrix4((worn.children[0] as BonedMesh).bindMatrix)

it.each([
  ['a skateboard lies on it', 1, 'Bip001_Spine1', 1.04, [1, -0.09]],
  ['a skateboard stays under short curls', 1, 'Bip001_Spine1', 1.2, [1, -0.07]],
  ['it falls over a bow', 1, 'rosebow_a_0', 1.04, [0.97, -0.07]],
  ['wings stay on her back', 1.15, 'beibu_wing_l_0', 1.04, [1, -0.07]],
  ['a cape hangs under it', 1, 'beibu_cape_0', 1.05, [1, -0.07]],
  ['a parasol is held by its stick', 1.1, 'Bip001_Spine1', 1.05, [1, -0.07]],
] as const)('long hair on her back: %s', (_, height, bone, end, [y, z]) => {
  const worn = piece(height, bone)
  // For the first skateboard, hair 0.17 behind her gives a push of 0.08 - 0.17 + 0.07 = -0.02. It
  // reaches below the hair, so its lower edge, 0.1 under its top, comes back by 2.2 * 0.02 * 0.1 =
  // 0.0044 and ends at -0.0856, which is -0.09 to two decimals. Curls that end at 1.201 miss the
  // stretch from 1 to 1.06 that is searched first, so nothing moves.
  layOnHair(worn, hair(end))
  expect(front(worn).y).toBeCloseTo(y)
  expect(front(worn).z).toBeCloseTo(z)
  layOnHair(worn, undefined)
  expect(front(worn).z).toBeCloseTo(-0.07)
})

it.each([
  ['a skateboard over the hair under it', 1, 'Bip001_Spine1', true],
  ['a cape below the hair that falls on it', 1, 'beibu_cape_0', false],
] as const)('from behind one sees %s', (_, height, bone, isOver) => {
  const worn = piece(height, bone)
  const long = hair(1.04)
  long.userData.coversBack = true
  layOnHair(worn, long)
  keepInSight(worn, long, roomForHair(worn, long))
  const [nearer, below] = (worn.children[0] as BonedMesh).nearBehind
  expect(nearer).toBeGreaterThan(0)
  expect(below > 1.3).toBe(isOver)
  if (!isOver) expect(below).toBeLessThan(1.05)
})

it('what lies on long hair covers it for who sees her back, and a small thing is not seen from the front', () => {
  const long = hair(1.06)
  long.userData.coversBack = true
  const worn = piece(1.05, 'Bip001_Spine1')
  const mesh = worn.children[0] as BonedMesh
  Object.assign(mesh.skeleton, { leavePalette: () => undefined })
  // Half as wide, its outermost corner is at 0.05 instead of 0.1, within the breadth of her back,
  // so it can count as tucked into the hair.
  mesh.geometry.scale(0.5, 1, 1)
  layOnHair(worn, long)
  keepInSight(worn, long, roomForHair(worn, long))
  const seenFrom = (z: number) => {
    const camera = new PerspectiveCamera()
    camera.position.z = z
    // Nothing is rendered here, so the matrix that a render would update, and the hook it would
    // call, are run by hand.
    camera.updateMatrixWorld()
    mesh.onBeforeRender({} as WebGLRenderer, new Scene(), camera, mesh.geometry, new MeshBasicMaterial())
    return [mesh.renderOrder < long.renderOrder, mesh.geometry.drawRange.count > 0]
  }
  expect(seenFrom(-3)).toEqual([true, true])
  expect(seenFrom(3)).toEqual([false, false])
})

it('from behind, long hair lies over a cape but not over a tail, what is strapped on over both, and a veil over the hair', () => {
  const long = hair(1.04)
  long.userData.coversBack = true
  const board = piece(1, 'Bip001_Spine1')
  const see = (cape: boolean, headwear: Object3D[] = []) => {
    // At 1.2 the second piece tops out at 1.3, above the 1.25 from which a grown piece counts as a
    // cape; at 1 it reaches only 1.1, as a tail does.
    keepHairOver([board, piece(cape ? 1.2 : 1, 'beibu_own_0')], long, headwear)
    layOnHair(board, long)
    keepInSight(board, long, roomForHair(board, long))
    return [long.nearBehind, (board.children[0] as BonedMesh).nearBehind] as const
  }
  expect(see(false)[0][0]).toBe(0)
  const [[nearer, below], [nearest]] = see(true)
  expect(nearer).toBeGreaterThan(0)
  expect(nearest).toBeGreaterThan(nearer)
  const veil = new Object3D().add(hair(1.2))
  // The veil ends at 1.201 - 1.37 = -0.169, and hair is seen nearer only below that.
  expect(see(true, [veil])[0][1]).toBeLessThan(Math.min(below, 1.21 - 1.37))
})

it('tied hair falls over a cape, and hair is neither pushed by wings nor seen nearer for them', () => {
  const braid = hair(1.04)
  const [wings, cape] = [piece(1.15, 'beibu_wing_l_0'), piece(1.2, 'beibu_own_0')]
  expect(roomOverCape([cape], braid)?.side).toBe(-1)
  // Wings count as grown, so they give no room of the strapped kind, and `capesOf` leaves them
  // out.
  for (const room of [roomForHair(wings, braid), roomOverCape([wings], braid)]) expect(room).toBeUndefined()
  const seen = (...worn: Object3D[]) => {
    keepHairOver(worn, braid, [])
    return braid.nearBehind
  }
  const alone = seen(cape)
  expect(alone[2]).toBeGreaterThan(0)
  expect(seen(cape, wings)).toEqual(alone)
})

it('a thing on her back pushes only hair that reaches it', () => {
  const board = piece(1, 'Bip001_Spine1')
  // The board spans 1 to 1.1. Hair that ends at 1.001 is touched from 1.041 up, so some cells get
  // a limit; for hair that ends at 1.201 that begins at 1.241, and all cells keep 9.
  const nearest = (end: number) => Math.min(...roomForHair(board, hair(end))!.ends)
  expect(nearest(1)).toBeLessThan(0.2)
  expect(nearest(1.2)).toBeGreaterThan(1)
})

it('a head whose hair is not loose covers tall wings with its hat, and no others', () => {
  const hat = new Object3D().add(hair(1.4))
  const covers = (height: number, isLoose = false) => {
    const own = hair(1.04)
    own.userData.coversBack = isLoose
    coverAlike([hat], own, [piece(height, 'beibu_wing_l_0')])
    return (hat.children[0] as BonedMesh).overlap === 'covers unseen'
  }
  // The same hat serves all three calls, so the second result also shows that an earlier cover is
  // taken back. A wing at 1.5 tops out at 1.6, above the 1.48 that counts as tall; one at 1.2
  // reaches 1.3.
  expect([covers(1.5), covers(1.2), covers(1.5, true)]).toEqual([true, false, false])
})
