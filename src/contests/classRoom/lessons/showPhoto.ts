import type { Image } from '../../../engine/2d/Image'
import type { Place } from './homework'

/** Lays the pieces of a photo at their places, or all in the middle. */
export function showPhoto(images: readonly Image[], pieces: readonly string[], places: readonly Place[] = []): void {
  for (const [index, image] of images.entries()) image.pos(...(places[index] ?? ([0, 0] as Place))).skin = pieces[index]
}
