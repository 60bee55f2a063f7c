import { Texture, WebGLRenderTarget } from 'three'
import { graphics } from '../2d/graphics'
import { KeptPicture } from '../loader/KeptPicture'
import { fromUrlBase64 } from '../loader/urlBase64'
import { byWorker, keepHere } from './aside'

/** One white pixel, as a PNG. */
const PIXEL = 'iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAAAAAA6fptVAAAACklEQVR42mP4DwABAQEAHLCMmQAAAABJRU5ErkJggg=='

/** Whether a picture of one white pixel can be read back from the graphics card. */
async function reachesCard(pixel: ImageBitmap): Promise<boolean> {
  const { three } = graphics
  const target = new WebGLRenderTarget(1, 1, { depthBuffer: false })
  three.resetState()
  three.initRenderTarget(target)
  three.copyTextureToTexture(new Texture(pixel), target.texture)
  const bytes = new Uint8Array(4)
  const reading = three.readRenderTargetPixelsAsync(target, 0, 0, 1, 1, bytes)
  graphics.returnToPixi()
  // Fails when the context is lost meanwhile: then nothing has arrived.
  await reading.catch(() => {})
  target.dispose()
  return bytes[0] === 255
}

/**
 * Pictures that the worker has decoded never reach the card in some browsers, and nothing tells so. One pixel finds out.
 * Nobody waits for it: where it is lost, the page decodes anew what has come by then, and all that follows.
 */
export async function tryPictures(): Promise<void> {
  const decoded = await byWorker('decodePicture', fromUrlBase64(PIXEL), { premultiplyAlpha: 'premultiply' })
  if (!decoded || (await reachesCard(decoded.bitmap))) return
  keepHere('decodePicture')
  KeptPicture.renew()
}
