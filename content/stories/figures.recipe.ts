import sharp from 'sharp'
import { SkinnedMesh } from 'three'
import { DOLLS, PEOPLE } from '../dolls'
import { dressed, type ModelFinder } from '../head/dressed'
import { MOODS, type Weights } from '../head/expressions'
import { express } from '../head/makeFace'
import { ownFaceOf } from '../head/makeup/own'
import { icon, type IconOptions } from '../model'
import { themesOf } from '../themes'
import type { Files, Recipe } from '../workshop/recipe'
import { FACE, FIGURE, STORY_CAST, STORY_MOODS, storyFace, storyFigure } from './cast'

const MODELS = 'res/_unity/Conventional/'
/** Metres: the height that the picture shows, its middle, and the camera's distance. */
const VIEW = { height: 1.16, y: 1.23, far: 4 }
/** She turns a little to the right of the picture. */
const TURN = -0.22

const LOOK: IconOptions = {
  size: FIGURE.height,
  samples: 2,
  depth: 0.012,
  lines: 0.7,
  strength: 0.5,
  vivid: 1.1,
  inside: [0.82, 0.66, 0.78],
  gloss: 0.25,
  soft: 0,
  rim: 3,
  edge: 4,
  shadow: 0,
  camera: {
    at: [Math.sin(TURN) * VIEW.far, VIEW.y + 0.2, Math.cos(TURN) * VIEW.far],
    look: [0, VIEW.y, 0],
    fov: (2 * Math.atan(VIEW.height / 2 / VIEW.far) * 180) / Math.PI,
    size: VIEW.height,
  },
}

function personOf(role: number) {
  const doll = DOLLS.find((one) => one.role === role)
  return doll ? { ...doll, makeup: ownFaceOf(doll.contract) } : PEOPLE.find((one) => one.role === role)!
}

/** The standing figures of the stories, each with small pictures of her face that are laid over it. */
const figures: Recipe<number> = {
  stage: 1,
  jobs: () =>
    STORY_CAST.map((role) => {
      const { set } = personOf(role)
      return {
        name: `stories/figures/${role}`,
        data: role,
        needs: [`${MODELS}body.`, `${MODELS}${set}_yifu`],
        uses: themesOf(set),
        limit: 300,
      }
    }),

  async make({ data: role }, desk) {
    const find: ModelFinder = (id) =>
      desk.list(`${MODELS}${id}.mdl`).length ? desk.read(`${MODELS}${id}.mdl`) : undefined
    const model = await dressed(personOf(role), find, { arms: 0.36 })
    const photograph = (mood: Weights, piece: typeof FACE) => {
      model.traverse(
        (node) => node instanceof SkinnedMesh && node.morphTargetDictionary?.joy !== undefined && express(node, mood),
      )
      const left = piece.left + (FIGURE.height - FIGURE.width) / 2
      const window = { left, top: piece.top, right: left + piece.width, bottom: piece.top + piece.height }
      const { data, size } = icon(model, { ...LOOK, window })
      return sharp(data, { raw: { width: size, height: size, channels: 4 } }).extract({ ...piece, left })
    }
    const files: Files = {
      [storyFigure(role)]: await photograph(MOODS.happy, { left: 0, top: 0, ...FIGURE })
        .webp({ quality: 60, alphaQuality: 71, effort: 6, preset: 'picture' })
        .toBuffer(),
    }
    for (const mood of STORY_MOODS) {
      files[storyFace(role, mood)] = await photograph(MOODS[mood], FACE)
        .webp({ quality: 68, alphaQuality: 30, effort: 6, preset: 'picture' })
        .toBuffer()
    }
    return files
  },
}
export default figures
