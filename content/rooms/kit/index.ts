/**
 * The kit for rooms: shapes that carry their paint, tiles that are drawn into one picture, and `Room`, which collects
 * them, works the light into their colours and leaves a handful of meshes.
 *
 *     const room = new Room('map_01', 'map_01_02', { white, floor: planks(...) }, light)
 *     room.add(surface(1, 1, (u, v) => [...]), { tile: 'floor', texels: 150 })
 *     room.add(daybed(), { at: [0.98, 0, -1.25], turn: [0, -0.55, 0] })
 *     room.camera('MainCamera', 35, [0, 1.2, 4.4], [-7, 0, 0])
 *     writeModel(room.build())
 */
export { Room } from './Room'
export type { LightPlan, Lamp } from './Daylight'
export type { Tile } from './Atlas'
export { blend, clamp, hex, rgb, seeded, smooth } from './color'
export type { Tone } from './color'
export { bend, fade, join, makeMesh, paint, project, put, surface } from './mesh'
export type { Paint, Point, Where } from './mesh'
export { arch, heart, pebble, plate, ring, star } from './outlines'
export type { Outline } from './outlines'
export { ball, box, cushion, lathe, moulding, rod, slab } from './solids'
