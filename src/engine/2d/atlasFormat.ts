/**
 * How pictures of the 2D screens are found and measured: the form of "fileconfig.json".
 *
 * A skin path such as "res/ui/common/btn-primary-72.png" is looked up in `sheets` first; when a sheet holds it, the
 * path itself is no file. Any other path is a file of its own. Pictures are drawn at twice the canvas size, so a node
 * without a size of its own takes `width` x `height` from here, or half the size of the file.
 */
export interface PictureIndex {
  /** By the path of the sheet's picture ("res/ui/common.webp"): its frames by skin path. */
  sheets: Record<string, Record<string, SheetFrame>>
  /** Files of their own that are not simply "drawn at 2x, without air". */
  files: Record<string, PictureShape>
}

export interface PictureShape {
  /** Picture pixels per canvas pixel; 2 when absent. */
  scale?: number
  /**
   * Transparent border on every side that holds shadow or glow, in canvas pixels; 0 when absent. It is no part of the
   * node's size: a node of 112 x 56 with air 12 draws a picture of 136 x 80 whose corner lies at (-12, -12). In PixiJS
   * that is a trim of (-air, -air, width + 2 air, height + 2 air) around an `orig` of width x height.
   */
  air?: number
  /**
   * Nine-slice insets [top, right, bottom, left] in canvas pixels, counted from the visible edge, air not included (add
   * it for a mesh that draws the air too). Used when the node is stretched and names no `sizeGrid` of its own. An axis
   * that must not stretch has 0 and 0.
   */
  grid?: [number, number, number, number]
}

export interface SheetFrame extends PictureShape {
  /** Place in the sheet, in sheet pixels, air included. */
  x: number
  y: number
  w: number
  h: number
  /** Of a picture that is also shown large: so many times finer than its sheet; 1 when absent. */
  finer?: number
  /** Canvas size of the picture without its air. */
  width: number
  height: number
}

/** Skin of a picture that no sheet and no `files` entry names: drawn at 2x. */
export const PICTURE_SCALE = 2
