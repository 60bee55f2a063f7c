/*
 * Makes two kinds of pictures, told apart by whether a job's data has a ground: a round backdrop
 * written as SVG, or a doll held at one moment of a dance. A dance's place among the keys of the
 * clip table is its number, and dancerOf turns that into a doll both when needs are listed and
 * when the picture is made, so the two agree. The doll must be dressed and posed before she is
 * photographed.
 */
import sharp from 'sharp'
import { dances as moves } from '../doll/clips/dances'
import { DOLLS } from '../dolls'
import { decodeClip, icon, savePicture } from '../model'
import { clip as clipPath } from '../tables/paths'
import { theme, themesOf } from '../themes'
import type { Files, Job, Recipe } from '../workshop/recipe'
import { DRAWN, MODELS, modelsOn } from './drawnDoll'
import { dressed, strike } from './dressed'

const GROUNDS = ['#ffe3f0 #ffa3cb', '#ece4ff #b79cf8', '#fff6cf #ffd05a', '#dcfbf0 #7fdcc4']

type Picture = { dance: string; number: number } | { ground: number }

/** Dolls in short skirts show the steps; the last dance is the peacock, and Halcyria's own. */
const DANCERS = [0, 1, 7, 5, 10, 6]
/**
 * The number counts from 0: 8 gives DANCERS[2], which is doll 7, while 19 takes doll 9 instead of
 * DANCERS[1].
 */
const dancerOf = (number: number) => DOLLS[number === 19 ? 9 : DANCERS[number % DANCERS.length]!]!

/** Pictures of the dances that the player draws: a doll in the middle of each, and the grounds behind her. */
const dances: Recipe<Picture> = {
  stage: 1,
  jobs(): Job<Picture>[] {
    const figures = Object.keys(moves).map((dance, number): Job<Picture> => {
      const { set } = dancerOf(number)
      const needs = [clipPath(dance), `${MODELS}body.`, `${MODELS}${set}_`]
      // Names count from 1, and a dance inserted among the others shifts the files and dancers of
      // those after it.
      return { name: `head/dances/${number + 1}`, data: { dance, number }, needs, uses: themesOf(set), limit: 300 }
    })
    return [...figures, ...GROUNDS.map((_, ground) => ({ name: `head/dances/ground${ground}`, data: { ground } }))]
  },
  async make({ data }, desk): Promise<Files> {
    if ('ground' in data) {
      const [light, deep] = GROUNDS[data.ground]!.split(' ')
      const svg = `<svg xmlns="http://www.w3.org/2000/svg" width="320" height="320"><defs><radialGradient id="g" cy=".4"><stop stop-color="#fff"/><stop offset=".45" stop-color="${light}"/><stop offset="1" stop-color="${deep}"/></radialGradient></defs><circle cx="160" cy="160" r="156" fill="url(#g)"/><g fill="#fff" opacity=".75"><path d="M60 90l5 14 14 5-14 5-5 14-5-14-14-5 14-5zM258 70l4 11 11 4-11 4-4 11-4-11-11-4 11-4zM264 214l5 14 14 5-14 5-5 14-5-14-14-5 14-5z"/><circle cx="70" cy="232" r="6"/><circle cx="228" cy="36" r="5"/></g></svg>`
      return {
        [`res/texture/dance/bg_${data.ground}.webp`]: await sharp(Buffer.from(svg)).webp({ quality: 85 }).toBuffer(),
      }
    }
    const person = dancerOf(data.number)
    // Hair and jewels are made by dressed itself, so their pieces stay out of this list, or their
    // model files would be loaded as clothes too.
    const pieces = theme(person.set).pieces.filter((piece) => !['toufa', 'toushi', 'ershi', 'jingshi'].includes(piece))
    const doll = await dressed({ ...person, mood: 'laugh' }, modelsOn(desk), { pieces })
    const clip = decodeClip(desk.read(clipPath(data.dance)), data.dance)
    strike(doll, clip, moves[data.dance]!.highlight)
    const picture = icon(doll, {
      ...DRAWN,
      size: 320,
      rim: 3,
      edge: 4,
      // Between a raised arm and her hair a small hole would be a stain.
      wide: 3.1,
      yaw: 0,
      pitch: 4,
      most: 0,
    })
    return { [`res/texture/dance/${data.number + 1}.webp`]: await savePicture(picture, { quality: 80 }) }
  },
}
export default dances
