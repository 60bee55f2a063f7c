/**
 * The kit for everything three-dimensional: build a model with three.js in plain Node, save it, photograph it.
 * Import only from here.
 *
 *     const paint = picture(256, 256, (g) => { g.fillStyle = '#f7a'; g.fillRect(0, 0, 256, 256) })
 *     const ribbon = new Mesh(geometry, toon({ map: paint, double: true }))
 *     const model = new Group().add(ribbon)
 *     files['res/_unity/Conventional/bow01.mdl'] = await writeModel(model)
 *     files['res/icon/bow01.webp'] = await savePicture(icon(model, { yaw: 16, size: 192 }))
 *
 * Geometry: metres, y up, the doll faces +z. Attributes are `position`, `normal`, `uv` (v upwards, as three.js has it),
 * `color` (0..1, three or four numbers, multiplied with the picture; left out when white), `skinIndex` and `skinWeight`.
 * Rooms may have `glow`, the light of lamps that comes in at night.
 * Expressions are relative `morphAttributes.position`, each with its `name`. At most 65,535 vertices a mesh. Small and
 * plain things want vertex colours instead of a picture.
 *
 * Materials: `toon` for nearly everything, `layer` for unlit paint such as makeup, `gem`, `film` and `glass` for what
 * shines. Several materials on one mesh (through `geometry.groups`) stay one mesh with sub-materials in that order. The
 * toon numbers travel with the model, and the game's 3D configuration is gathered from all models.
 *
 * The root: what you hand to `writeModel` is the model's root. Its direct children are what the game looks for: the
 * meshes, and for anything worn on the skeleton also the bone "Bip001". Names, sockets, cameras, `visible`, `renderOrder`
 * and `userData` are kept. Worn items take their bones from `content/doll/skeleton.ts`; only bones that an item uses,
 * and their parents, need to be in its file. `{ hide }` stores which skin an item covers. `{ clips }` gives the model an
 * animator of its own. Moving parts of clothes and hair: put `{ swing: [{ route: 'Bip001/.../toufa_root' }] }` into
 * `data`, one entry for each chain's root, with any of df, dl, c1s to c6s and gravity that differ from the usual.
 *
 * Movements: `encodeClip({ duration, tracks })` gives the bytes of a ".clip" file.
 *
 * Rules that were learned the hard way: keep drawn lines at 3 px or more, since pictures are often halved; blur is the
 * one slow thing on a canvas; no Date and no unseeded Math.random.
 */
export { createCanvas, loadImage, Path2D, picture, textureOf } from './picture'
export type { Canvas, SKRSContext2D } from './picture'
export { film, gem, glass, layer, toon, toonOf, USUAL } from './surface'
export type { Rgb, Shine, SurfaceData, SurfaceOptions, ToonNumbers } from './surface'
export { thin } from './thin'
export { webpOf, writeModel } from './writeModel'
export type { ModelOptions, WebpOptions } from './writeModel'
export { loadModel } from './loadModel'
export { develop, frame, freeze, icon, meshesOf, photograph, pointsOf, savePicture } from './photo'
export type { CameraPlace, FrameOptions, FreezeOptions, IconOptions, Photo, PhotoOptions, Picture } from './photo'
export { decodeClip, encodeClip } from '../../src/engine/3d/files'
export type { ClipProperty, ClipSource, ClipTrack } from '../../src/engine/3d/files'
