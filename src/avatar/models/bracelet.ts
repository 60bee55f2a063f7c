import type { Material, Mesh, Object3D } from 'three'
import { meshesOf } from './meshesOf'
import { partsOf, pieceOf, piecesOf } from './necklace'
import type { Piece } from './necklace'
import { ReshapedMesh } from './ReshapedMesh'

/** Her left arm as clothes are made for it: where it begins, and how far it hangs from her body. */
const SHOULDER = [0.115, 1.27, -0.005] as const
const TURN = (40 * Math.PI) / 180
const [SIN, COS] = [Math.sin(TURN), Math.cos(TURN)]

/** Cloth that stands farther from the middle of her arm hangs loosely, and a bracelet has room in it; metres. */
const LOOSE = 0.03
/** A bracelet is worn over what is no thicker, and sinks into it a little. */
const THIN = 0.006
const SOFT = 0.001
/** How far out her skin reaches at a place down her arm, which grows slimmer towards the wrist. */
const skinAt = (down: number) => 0.0135 + 0.05 * Math.max(0, 0.37 - down)
/** Here her hand begins, and below a cuff a bracelet keeps this gap. */
const WRIST = 0.388
const GAP = 0.002
/** How far above a bracelet a sleeve counts. */
const NEAR = 0.01
/** Gloves lie so much higher over sleeves that one sees through, and so much deeper under others, which bend otherwise. */
const OVER = 0.0045
const DEEP = 0.003
/** Metres down her arm on which they come to that. */
const SLOPE = 0.014

/** Cuffs end above this; a bangle nearer to her hand is seen below every sleeve. */
const CUFF_END = 0.38
/** No sleeve is wider than this above her arm. */
const WIDE = 0.12

const place = { down: 0, out: 0, up: 0 }
function look(x: number, y: number, z: number): void {
  const [a, b] = [Math.abs(x) - SHOULDER[0], y - SHOULDER[1]]
  place.down = a * SIN - b * COS
  place.up = a * COS + b * SIN
  place.out = Math.hypot(place.up, z - SHOULDER[2])
}

/** Whether a sleeve hides cuffs by half. Then they aren't worn: only a strip of them would look out of it. Over close lace they are. */
export function hidesCuffs(dress: Object3D, jewels: Object3D): boolean {
  if (!jewels.userData.hide || jewels.userData.gloved) return false
  let from = CUFF_END
  eachPlace(jewels, () => (from = Math.min(from, place.down)))
  let [end, isOver] = [0, false]
  eachPlace(dress, (material) => {
    // A skirt may be as near to her arm, but never above it.
    if (place.up < 0 || place.out > WIDE || place.down < end) return
    end = place.down
    isOver = material.transparent && place.out < LOOSE
  })
  return !isOver && end > (from + CUFF_END) / 2
}

function eachPlace(node: Object3D, visit: (material: Material) => void): void {
  for (const { name, geometry, material } of meshesOf(node)) {
    if (!name.startsWith('cloth')) continue
    const { position } = geometry.attributes
    for (let i = 0; i < position!.count; i++) {
      look(position!.getX(i), position!.getY(i), position!.getZ(i))
      visit(material as Material)
    }
  }
}

/** Bracelets are made for bare arms: they lie on thin sleeves and below cuffs, and long thick sleeves hide them. */
export function layOnSleeves(jewels: Object3D, dress: Object3D | undefined, withoutCuffs = false): void {
  for (const mesh of meshesOf(jewels)) {
    if (!mesh.name.startsWith('cloth')) continue
    // What hides her skin are gloves.
    if (jewels.userData.hide)
      ReshapedMesh.of(mesh).follow(dress, (places, worn) => {
        if (withoutCuffs) takeOffCuffs(places, mesh)
        else fitGlove(places, mesh, worn)
      })
    else
      ReshapedMesh.of(mesh).follow(dress, (places, worn) => {
        let [from, to] = [Infinity, 0]
        for (let i = 0; i < places.length; i += 3) {
          look(places[i]!, places[i + 1]!, places[i + 2]!)
          from = Math.min(from, place.down)
          to = Math.max(to, place.down)
        }
        const { end, thick } = sleeveOf(worn, from - NEAR)
        if (end < from) return
        const slide = end + GAP - from
        if (thick < THIN) lift(places, piecesOf(places, mesh.geometry.index!.array), () => thick - SOFT)
        else if (to + slide < WRIST) {
          for (let i = 0; i < places.length; i += 3) {
            places[i]! += Math.sign(places[i]!) * SIN * slide
            places[i + 1]! -= COS * slide
          }
        } else places.fill(0)
      })
  }
}

function takeOffCuffs(places: Float32Array, mesh: Mesh): void {
  for (const points of partsOf(places, mesh.geometry.index!.array)) {
    const { middle } = pieceOf(places, points)
    look(...middle)
    if (place.down < CUFF_END) for (const i of points) places.set(middle, i)
  }
}

/** A glove is worn over lace and under other sleeves, where pearls and charms on it would come through. */
function fitGlove(places: Float32Array, mesh: Mesh, dress: Object3D): void {
  const pieces = piecesOf(places, mesh.geometry.index!.array)
  const downOf = ({ middle: [x, y, z] }: Piece) => (look(x!, y!, z!), place.down)
  const { end, isSheer } = sleeveOf(dress, Math.min(...pieces.map(downOf)) - NEAR)
  if (isSheer) return lift(places, pieces, (down) => OVER * share((end - down) / SLOPE + 1))
  for (const piece of pieces)
    if (piece.points.length > 1 && downOf(piece) < end) for (const i of piece.points) places.set(piece.middle, i)
  lift(places, pieces, (down) => -DEEP * share((end - down) / SLOPE))
}
const share = (value: number) => Math.min(1, Math.max(0, value))

/** Where close sleeves end, down her arm, and how thick they are from a place on. */
function sleeveOf(dress: Object3D, from: number) {
  let [end, thick, isSheer] = [0, 0, false]
  for (const { name, geometry, material } of meshesOf(dress)) {
    // The shade into which her arm fades is no cloth.
    if (name === 'shade') continue
    const { position } = geometry.attributes
    for (let i = 0; i < position!.count; i++) {
      look(position!.getX(i), position!.getY(i), position!.getZ(i))
      if (place.out > LOOSE || place.down < from) continue
      if (place.down > end) [end, isSheer] = [place.down, (material as Material).transparent]
      thick = Math.max(thick, place.out - skinAt(place.down))
    }
  }
  return { end, thick, isSheer }
}

/** Away from the middle of her arm; beads keep their shape. */
function lift(places: Float32Array, pieces: Piece[], byAt: (down: number) => number): void {
  for (const { points, middle } of pieces) {
    const [x, y, z] = middle as [number, number, number]
    look(x, y, z)
    const side = (Math.abs(x) - SHOULDER[0]) * COS + (y - SHOULDER[1]) * SIN
    const more = byAt(place.down) / place.out
    for (const i of points) {
      places[i]! += Math.sign(x) * COS * side * more
      places[i + 1]! += SIN * side * more
      places[i + 2]! += (z - SHOULDER[2]) * more
    }
  }
}
