import { createCanvas } from '@napi-rs/canvas'
import { DOMAdapter } from 'pixi.js'

/** What the drawing library asks of a browser when nodes are made and texts measured without a screen. */
DOMAdapter.set({
  createCanvas: (width = 1, height = 1) => createCanvas(width, height),
  createImage: () => ({}),
  getCanvasRenderingContext2D: () => createCanvas(1, 1).getContext('2d').constructor,
  getWebGLRenderingContext: () => class {},
  getNavigator: () => ({ userAgent: 'node', gpu: null }),
  getBaseUrl: () => '',
  getFontFaceSet: () => null,
  fetch,
  parseXML: () => null,
} as never)
