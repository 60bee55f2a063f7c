/*
 * Loads the models named on the command line into one scene, sets all their clips to the same
 * moments, renders each moment and joins the pictures into one PNG. The order of arguments
 * matters, since a node to hang on is looked up only among models already added.
 */
import { readFileSync } from 'node:fs'
import { parseArgs } from 'node:util'
import sharp from 'sharp'
import { AnimationMixer, Group, LoopOnce, PerspectiveCamera, Vector3 } from 'three'
import type { Object3D } from 'three'
import { decodeClip, develop, loadModel, photograph } from '../model'
import type { CameraPlace, Rgb } from '../model'

// npx tsx content/doll/film.ts body:zjm-dianji02 face:face_zjm-face_dianji02@Guadian_toufa --out /tmp/film.png
// Shows finished movements as a strip of pictures: "model:clip", and after an "@" the node of an earlier model on which
// it hangs. A rig among them films; else --at and --look tell where the camera stands.
const { values, positionals } = parseArgs({
  allowPositionals: true,
  options: {
    out: { type: 'string', default: 'film.png' },
    pictures: { type: 'string', default: '8' },
    at: { type: 'string', default: '0.5,1,4' },
    look: { type: 'string', default: '0,0.85,0' },
    fov: { type: 'string', default: '30' },
  },
})
const FOLDER = 'public/res/_unity/Conventional/'
const [width, height] = [200, 355]
const GROUND = [0.9, 0.86, 1]
const place = (text: string) => text.split(',').map(Number) as Rgb

const scene = new Group()
const players: { mixer: AnimationMixer; duration: number }[] = []
let camera: PerspectiveCamera | undefined
for (const wish of positionals) {
  const [what, socket] = wish.split('@') as [string, string?]
  const [id, clipId] = what.split(':') as [string, string?]
  const model = await loadModel(readFileSync(`${FOLDER}${id}.mdl`))
  const above: Object3D | undefined = socket ? scene.getObjectByName(socket) : scene
  if (!above) throw new Error(`No node "${socket}" for "${id}" to hang on`)
  above.add(model)
  model.traverse((node) => {
    // With several cameras the last one found wins, and --at, --look and --fov are then ignored.
    if (node instanceof PerspectiveCamera) camera = node
  })
  if (!clipId) continue
  const clip = decodeClip(readFileSync(`${FOLDER}${clipId}.clip`), clipId)
  const mixer = new AnimationMixer(model)
  const action = mixer.clipAction(clip).setLoop(LoopOnce, 1)
  action.clampWhenFinished = true
  action.play()
  players.push({ mixer, duration: clip.duration })
}

function view(): CameraPlace {
  if (!camera) return { at: place(values.at), look: place(values.look), fov: Number(values.fov) }
  const at = camera.getWorldPosition(new Vector3())
  return { at: at.toArray(), look: at.clone().add(camera.getWorldDirection(new Vector3())).toArray(), fov: camera.fov }
}

const count = Number(values.pictures)
const longest = Math.max(0, ...players.map(({ duration }) => duration))
const strip = Array.from({ length: count }, (_, i) => {
  // The moments are spread evenly from 0 to the end of the longest clip: with 8 pictures and 3.5
  // s, picture 2 shows 1 s. A shorter clip waits just before its own end, because an action that
  // has finished is paused. The inner maximum avoids dividing by zero for a single picture.
  for (const { mixer, duration } of players)
    mixer.setTime(Math.min(duration - 1e-4, (longest * i) / Math.max(1, count - 1)))
  scene.updateMatrixWorld(true)
  const { pixels } = develop(photograph(scene, view(), { width, height, samples: 2 }))
  const input = Buffer.alloc(width * height * 3)
  for (let p = 0; p < width * height; p++) {
    // The ground shows through by the share the picture leaves uncovered, and the colour is added
    // as already weighted by its alpha: red 0.2 at alpha 0.25 gives 0.2 + 0.75 * 0.9 = 0.875,
    // stored as 223. Values are capped because a Buffer would wrap round above 255.
    const free = 1 - pixels[p * 4 + 3]!
    for (let k = 0; k < 3; k++) input[p * 3 + k] = Math.min(255, (pixels[p * 4 + k]! + free * GROUND[k]!) * 255)
  }
  // Eight pictures fill a row, so picture 10 sits at left 400, top 355.
  return { input, raw: { width, height, channels: 3 as const }, left: (i % 8) * width, top: Math.floor(i / 8) * height }
})
await sharp({
  create: {
    width: Math.min(8, count) * width,
    height: Math.ceil(count / 8) * height,
    channels: 3,
    background: '#ffffff',
  },
})
  .composite(strip)
  .png()
  .toFile(values.out)
console.log(values.out)
