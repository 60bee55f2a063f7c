import { Rectangle, Texture } from 'pixi.js'

/** The part of a font's picture that holds one character, measured in the picture's own pixels. */
export function cutGlyph(picture: Texture, x: number, y: number, width: number, height: number): Texture {
  const { source } = picture
  const scale = source.resolution
  return new Texture({
    source,
    frame: new Rectangle(x / scale, y / scale, width / scale, height / scale),
    orig: new Rectangle(0, 0, width, height),
  })
}
