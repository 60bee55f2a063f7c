/** Design size of the screens, upright. */
export const DESIGN = { width: 576, height: 1024 } as const
const DESIGN_RATE = DESIGN.width / DESIGN.height

/** Ratios of width to height between which the screens grow with the canvas, and down to which the canvas follows. */
export const RATES = { uiMin: 0.5, max: 0.75, canvasMin: 0.46 } as const

export interface CanvasFit {
  canvasWidth: number
  canvasHeight: number
  canvasFitWidth: number
  canvasFitHeight: number
}

/**
 * The full canvas for a screen, and the area in its middle in which panels lay out their content.
 * A screen that is taller or wider than any phone keeps stripes of room around that area.
 */
export function fitCanvas(screenWidth: number, screenHeight: number): CanvasFit {
  const rate = screenWidth / screenHeight
  let canvasWidth: number = DESIGN.width
  let canvasHeight: number = DESIGN.height
  let canvasFitWidth: number = DESIGN.width
  let canvasFitHeight: number = DESIGN.height
  if (rate < DESIGN_RATE) {
    // Multiplied before divided: 576 / 0.46 must not lose its last whole pixel to rounding.
    canvasHeight = DESIGN.width / rate
    canvasFitHeight = Math.floor(Math.min(canvasHeight, DESIGN.width / RATES.uiMin))
    if (rate < RATES.uiMin) canvasHeight = Math.floor(Math.min(canvasHeight, DESIGN.width / RATES.canvasMin))
  } else if (rate > DESIGN_RATE) {
    canvasWidth = DESIGN.height * rate
    canvasFitWidth = Math.floor(Math.min(canvasWidth, DESIGN.height * RATES.max))
    if (rate > RATES.max) canvasWidth = Math.floor(canvasWidth)
  }
  return { canvasWidth, canvasHeight, canvasFitWidth, canvasFitHeight }
}
