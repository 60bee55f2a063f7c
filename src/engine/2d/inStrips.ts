/** Bytes that go to the graphics card at once. */
const STRIP = 128 * 1024

/**
 * Lets a context take pictures in strips: Chromium copies a large one into memory that it has just been given, which
 * takes several times as long as to use a little of it over and over. Firefox would convert the whole one for each strip.
 */
export function takeInStrips(gl: WebGL2RenderingContext): void {
  const isChromium = 'userAgentData' in navigator
  if (!isChromium) return
  const take = gl.texSubImage2D.bind(gl) as (...given: unknown[]) => void
  gl.texSubImage2D = (...given: unknown[]) => {
    const picture = given[6]
    if (given.length !== 7 || !(picture instanceof ImageBitmap)) return take(...given)
    const [target, level, x, top, format, type] = given as number[]
    const { width, height } = picture
    const rows = Math.max(1, Math.floor(STRIP / 4 / width))
    for (let row = 0; row < height; row += rows) {
      gl.pixelStorei(gl.UNPACK_SKIP_ROWS, row)
      take(target, level, x, top! + row, width, Math.min(rows, height - row), format, type, picture)
    }
    gl.pixelStorei(gl.UNPACK_SKIP_ROWS, 0)
  }
}
