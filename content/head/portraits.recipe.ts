import sharp, { type Sharp } from 'sharp'
import { Mesh, type Object3D } from 'three'
import { DOLLS, PEOPLE } from '../dolls'
import type { Doll, Person } from '../dolls'
import { lowerArms } from '../doll'
import { GUESTS } from '../doll/guests/cast'
import { icon, loadModel, savePicture } from '../model'
import type { IconOptions, Picture } from '../model'
import { head, portrait } from '../tables/paths'
import { themesOf } from '../themes'
import type { Desk, Files, Job, Recipe } from '../workshop/recipe'
import { dressed, expressionOf } from './dressed'
import { MOODS, type Mood, type Weights } from './expressions'
import { ownFaceOf } from './makeup/own'
import type { ModelFinder } from './dressed'
import { pairs } from './vector'

const MODELS = 'res/_unity/Conventional/'

type Subject =
  | { kind: 'person'; role: number }
  /** A guest of the partner test, by her place in the cast. */
  | { kind: 'guest'; role: number; guest: number }
  | { kind: 'couple'; number: number; guests: [number, number] }

/** Somebody who has a portrait of her own. */
export type Sitter = Extract<Subject, { role: number }>

/** Numbers of the guests' names, in the order of the cast. */
const GUEST_ROLES = [8, 10, 11, 12, 13, 14, 15, 16]
const COUPLES: [number, number][] = pairs([0, 1, 2, 3, 4, 5, 6, 7])
const EVERYBODY: Person[] = [...DOLLS, ...PEOPLE]

/** A doll looks on her portrait as she comes to the player: in hair and dress alone, with her own face. */
const asChosen = (doll: Doll): Person => ({ ...doll, makeup: ownFaceOf(doll.contract) })

/** How far arms are lowered where hair or a veil would look out between arm and dress, as a smear. */
const ARMS: Partial<Record<number, number>> = { 1: 0.7, 27: 0.6 }

/** The sticker look of a portrait: a dark line, a white edge, soft ink between the parts. */
const STICKER: IconOptions = {
  depth: 0.012,
  lines: 1.6,
  strength: 0.5,
  vivid: 1.1,
  inside: [0.82, 0.66, 0.78],
  gloss: 0.25,
  soft: 0,
}

/** Couples, and her whose hair stands in loops: there one looks through small gaps too. */
const LOOKED_THROUGH = [0, 24]

/** Face and shoulders from slightly aside; every second one looks the other way. */
function bust(number: number, options: { near?: boolean; y?: number; width?: number } = {}): IconOptions {
  const { near = false } = options
  const { y, width } = { ...(near ? HEAD : BUST), ...options }
  const angle = number % 2 ? -0.24 : 0.24
  const far = 2.8
  return {
    ...STICKER,
    // Twice as large as it is saved, or its rims would have steps.
    size: near ? 256 : 896,
    samples: 2,
    rim: near ? 0 : 12,
    edge: near ? 0 : 12,
    // Between her neck and her tail a small hole would be a stain.
    wide: LOOKED_THROUGH.includes(number) ? undefined : 4.2,
    shadow: near ? 0 : 0.3,
    camera: {
      at: [Math.sin(angle) * far, y + 0.1, Math.cos(angle) * far],
      look: [0, y, 0],
      fov: (2 * Math.atan(width / 2 / far) * 180) / Math.PI,
      size: width,
    },
  }
}

/** On her card a doll is chosen by her face, which fills the picture down to where her dress begins. */
const CARD = { width: 0.58, y: 1.442 }
const BUST = { width: 0.62, y: 1.455 }
const HEAD = { width: 0.41, y: 1.5 }

/** Steps back until hair and hats fit; the lower edge of the picture stays where it is. */
function whole(model: Object3D, number: number, { width, y }: typeof CARD): Picture {
  const low = y - width / 2
  const steps = [1, 1.08, 1.16, 1.25]
  for (const step of steps) {
    const picture = icon(model, bust(number, { width: width * step, y: low + (width * step) / 2 }))
    if (step === steps.at(-1) || !isCut(picture)) return picture
  }
  throw new Error('no portrait was taken')
}

/** Whether anything but the shoulders reaches the edge. */
function isCut({ data, size }: Picture): boolean {
  const isSolid = (x: number, y: number) => data[(y * size + x) * 4 + 3]! > 128
  for (let i = 0; i < size; i++) {
    if (isSolid(i, 0)) return true
    if (i < size * 0.7 && (isSolid(0, i) || isSolid(size - 1, i))) return true
  }
  return false
}

/** Of her tails the round frame would leave only strands. */
const WIDE_TAILS = 14

/** Her face alone, from so far that a hat or a high bow stands within the round frame. */
function roundHead(model: Object3D, role: number): Picture {
  const { width, y } = HEAD
  const steps = role === WIDE_TAILS ? [1.2] : [1, 1.1, 1.2, 1.3]
  for (const step of steps) {
    const taken = bust(role, { near: true, width: width * step, y: y + (width * (step - 1)) / 2 })
    const picture = icon(model, taken)
    if (step === steps.at(-1) || !isCutAbove(picture)) return picture
  }
  throw new Error('no head was taken')
}

/** Whether anything reaches the round frame in the middle third of its upper half. */
function isCutAbove({ data, size }: Picture): boolean {
  const radius = size * 0.47
  for (let turn = -0.6; turn <= 0.6; turn += 0.04) {
    const x = Math.round(size / 2 + radius * Math.sin(turn))
    const y = Math.round(size / 2 - radius * Math.cos(turn))
    if (data[(y * size + x) * 4 + 3]! > 128) return true
  }
  return false
}

const BACKGROUNDS = ['#ffd0e2 #ff9cc4', '#e2d6ff #b79cf5', '#fff0b8 #ffcf5a', '#c9f7e6 #7fdcc0', '#cfe8ff #8fc0f8']

/** A round picture: her face before a bright ground. */
async function medal({ data, size }: Picture, number: number, out = 176): Promise<Sharp> {
  const [light, deep] = BACKGROUNDS[number % BACKGROUNDS.length]!.split(' ')
  const half = out / 2
  const ground = `<svg xmlns="http://www.w3.org/2000/svg" width="${out}" height="${out}"><defs><linearGradient id="g" x2="0" y2="1"><stop stop-color="${light}"/><stop offset="1" stop-color="${deep}"/></linearGradient></defs><rect width="${out}" height="${out}" fill="url(#g)"/></svg>`
  const cut = `<svg xmlns="http://www.w3.org/2000/svg" width="${out}" height="${out}"><circle cx="${half}" cy="${half}" r="${half - 1}"/></svg>`
  // A white collar would be a notch in the white ring: a line in the ground's hue parts them.
  const edge = (color: string, width: number) =>
    `<circle cx="${half}" cy="${half}" r="${half - out / 58}" fill="none" stroke="${color}" stroke-width="${width}"/>`
  const ring = `<svg xmlns="http://www.w3.org/2000/svg" width="${out}" height="${out}">${edge(deep!, out / 15)}${edge('#fff', out / 22)}</svg>`
  const face = await sharp(data, { raw: { width: size, height: size, channels: 4 } })
    .resize(out)
    .raw()
    .toBuffer()
  const raw = { width: out, height: out, channels: 4 as const }
  const layers = [
    { input: face, raw },
    { input: Buffer.from(ring) },
    { input: Buffer.from(cut), blend: 'dest-in' as const },
  ]
  return sharp(await sharp(Buffer.from(ground)).composite(layers).raw().toBuffer(), { raw })
}

async function guestModel(index: number, find: ModelFinder) {
  const { id } = GUESTS[index]!
  const [body, face, hair] = await Promise.all(
    ['body', 'face', 'toufa'].map((part) => loadModel(find(`${part}_npc${id}`)!)),
  )
  let socket = body!
  body!.traverse((node) => {
    if (node.name === 'toufa_guadian') socket = node as typeof socket
  })
  lowerArms(body!, 0.42)
  wear(face!, { smile: 0.7 })
  socket.add(face!, hair!)
  return body!
}

/** Gives a face an expression. */
function wear(model: Object3D, expression: Weights) {
  model.traverse((mesh) => {
    if (!(mesh instanceof Mesh) || mesh.morphTargetDictionary?.smile === undefined) return
    for (const [name, target] of Object.entries(mesh.morphTargetDictionary))
      mesh.morphTargetInfluences![target] = expression[name as keyof Weights] ?? 0
  })
}

function finderOf(desk: Desk): ModelFinder {
  return (id) => (desk.list(`${MODELS}${id}.mdl`).length ? desk.read(`${MODELS}${id}.mdl`) : undefined)
}

const personOf = (sitter: Sitter) => EVERYBODY.find(({ role }) => role === sitter.role)!

function modelOf(sitter: Sitter, find: ModelFinder) {
  if (sitter.kind === 'guest') return guestModel(sitter.guest, find)
  const person = personOf(sitter)
  const arms = ARMS[sitter.role]
  if (!('contract' in person)) return dressed(person, find, { arms })
  return dressed(asChosen(person as Doll), find, { jewels: false, arms })
}

/** Her head in one mood after the other. */
export async function headsInMoods(sitter: Sitter, moods: Mood[], desk: Desk, size?: number): Promise<Sharp[]> {
  const model = await modelOf(sitter, finderOf(desk))
  const heads: Sharp[] = []
  for (const mood of moods) {
    wear(model, sitter.kind === 'guest' ? MOODS[mood] : expressionOf(personOf(sitter), mood))
    heads.push(await medal(roundHead(model, sitter.role), sitter.role, size))
  }
  return heads
}

/** Portraits of everybody with a name. */
const portraits: Recipe<Subject> = {
  stage: 1,
  jobs(): Job<Subject>[] {
    const job = (name: string, data: Subject, needs: string[], uses = {}): Job<Subject> => ({
      name: `head/portraits/${name}`,
      data,
      needs: needs.map((start) => MODELS + start),
      uses,
      limit: 300,
    })
    const npc = (guest: number) => ['body', 'face', 'toufa'].map((part) => `${part}_npc${GUESTS[guest]!.id}.`)
    return [
      ...EVERYBODY.map(({ role, set }) =>
        job(`${role}`, { kind: 'person', role }, ['body.', `${set}_yifu`], themesOf(set)),
      ),
      ...GUEST_ROLES.map((role, guest) => job(`${role}`, { kind: 'guest', role, guest }, npc(guest))),
      ...COUPLES.map((guests, number) =>
        job(`couple${number}`, { kind: 'couple', number, guests }, guests.flatMap(npc)),
      ),
    ]
  },
  async make({ data }, desk: Desk): Promise<Files> {
    const find = finderOf(desk)
    if (data.kind === 'couple') {
      const pair = await Promise.all(data.guests.map((guest) => guestModel(guest, find)))
      pair.forEach((one, i) => one.position.set(i ? 0.2 : -0.2, 0, i ? 0.08 : 0))
      const both = pair[0]!.clone(false).add(...pair)
      both.position.set(0, 0, 0)
      return {
        [`res/texture/couple/${data.number}.webp`]: await savePicture(whole(both, 0, { width: 0.8, y: 1.36 }), {
          quality: 80,
          to: 400,
        }),
      }
    }
    const { role } = data
    const isDoll = data.kind === 'person' && DOLLS.some((doll) => doll.role === role)
    const model = await modelOf(data, find)
    return {
      [portrait(role)]: await savePicture(whole(model, role, isDoll ? CARD : BUST), { quality: 80, to: 448 }),
      [head(role)]: await (
        await medal(roundHead(model, role), role)
      )
        .png({ palette: true, quality: 90, effort: 8 })
        .toBuffer(),
    }
  },
}
export default portraits
