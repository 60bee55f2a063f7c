/**
 * Size of the canvas in design pixels. The root of the stage writes it once it knows the screen; everybody else reads
 * it through `GameGlobal`. The full canvas fills the screen, the fit area is the part that every screen shows.
 */
export const canvasSize = {
  canvasWidth: 100,
  canvasHeight: 100,
  canvasFitWidth: 100,
  canvasFitHeight: 100,

  get fitTop(): number {
    return Math.max(0, (this.canvasHeight - this.canvasFitHeight) / 2)
  },
  get fitLeft(): number {
    return Math.max(0, (this.canvasWidth - this.canvasFitWidth) / 2)
  },
}
