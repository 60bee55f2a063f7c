/*
 * Cuts the middle out of photos whose pixels hold their own place, so the piece's first and last
 * pixel tell where it lay.
 */
import { expect, test } from 'vitest'
import { Photo } from './Photo'

/** Each pixel says where it stands: red is its column, green its row. */
function grid(width: number, height: number): Photo {
  const pixels = Uint8Array.from({ length: width * height * 4 }, (_, at) => {
    const pixel = Math.floor(at / 4)
    return [pixel % width, Math.floor(pixel / width), 0, 255][at % 4]!
  })
  return new Photo(pixels, width, height)
}

// An odd remainder rounds down: 11 - 4 leaves 7, so the piece starts at column 3.
test.each([
  [10, 20, [3, 7], [6, 12]],
  [11, 21, [3, 7], [6, 12]],
  [4, 6, [0, 0], [3, 5]],
])('the middle 4 x 6 of a photo of %i x %i runs from %j to %j', (width, height, first, last) => {
  const whole = grid(width, height)
  const { pixels } = whole.cutMiddle(4, 6)
  // A piece that shared the photo's memory would now read as zeros.
  whole.pixels.fill(0)
  expect([[...pixels.subarray(0, 2)], [...pixels.subarray(-4, -2)]]).toEqual([first, last])
})
