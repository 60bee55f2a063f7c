import { createCanvas, textureOf } from '../model'
import { map } from './shape/mesh'
import type { Surface } from './shape/mesh'
import { clamp } from './shape/vector'
import type { Vec3 } from './shape/vector'

/** Feet stand in shoes nearly all the time: their toes are only drawn. */
const SIZE = 64
/** Metres from her middle and round the tip of a foot that the picture shows. */
const FROM: [across: number, along: number] = [0.03, 0.034]
const SPAN = 0.056

/** Clefts between the toes, from the big one on: metres from her middle, there and at the root, and how far back they reach. */
const CLEFTS = [
  [0.0545, 0.055, 0.067],
  [0.0605, 0.06, 0.066],
  [0.0655, 0.065, 0.063],
  [0.0705, 0.0695, 0.059],
] as const

const place = (across: number, along: number) =>
  [((across - FROM[0]) / SPAN) * SIZE, (1 - (along - FROM[1]) / SPAN) * SIZE] as const

export function toePicture() {
  const canvas = createCanvas(SIZE, SIZE)
  const context = canvas.getContext('2d')
  context.fillStyle = '#fff'
  context.fillRect(0, 0, SIZE, SIZE)
  context.lineCap = 'round'
  context.lineWidth = 1.5
  context.strokeStyle = '#d99a94'
  for (const [tip, root, back] of CLEFTS) {
    context.beginPath()
    context.moveTo(...place(tip, 0.1))
    context.lineTo(...place(root, back))
    context.stroke()
  }
  return textureOf(canvas)
}

/** From the instep over the tip down to the sole: there the picture goes on, everywhere else it is white. */
const onPicture = ([x, y, z]: Vec3): [number, number] => {
  const along = clamp((z - y - FROM[1]) / SPAN)
  return y < 0.1 && along ? [clamp((Math.abs(x) - FROM[0]) / SPAN), along] : [0, 0]
}

export const withToes = (surface: Surface): Surface => map(surface, ({ at }) => ({ uv: onPicture(at) }))
