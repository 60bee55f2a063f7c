import type { Order } from '../engine/aside/worker'
import { getQuery } from '../engine/host/page'
import { KeptPicture } from '../engine/loader/KeptPicture'

interface Size {
  width: number
  height: number
}

/** Of a PNG, JPEG or WebP file, without decoding it. */
function sizeIn(file: Uint8Array): Size | undefined {
  const view = new DataView(file.buffer, file.byteOffset, file.length)
  const kind = String.fromCharCode(...file.subarray(12, 16))
  if (kind === 'IHDR') return { width: view.getUint32(16), height: view.getUint32(20) }
  if (kind === 'VP8 ') return { width: view.getUint16(26, true) & 0x3fff, height: view.getUint16(28, true) & 0x3fff }
  if (kind === 'VP8L') {
    const bits = view.getUint32(21, true)
    return { width: (bits & 0x3fff) + 1, height: ((bits >> 14) & 0x3fff) + 1 }
  }
  if (kind === 'VP8X') {
    const side = (at: number) => (view.getUint32(at, true) & 0xffffff) + 1
    return { width: side(24), height: side(27) }
  }
  // A JPEG is a row of parts, one of which describes the picture.
  for (let at = 2; file[0] === 0xff && at < file.length; at += 2 + view.getUint16(at + 2))
    if ([0xc0, 0xc1, 0xc2].includes(file[at + 1]!))
      return { width: view.getUint16(at + 7), height: view.getUint16(at + 5) }
  return undefined
}

/**
 * With `?unseen` the game gets one pixel for each picture until somebody looks at the screen: most journeys never do,
 * and decoding takes a fifth of their time.
 */
export const unseenPictures = {
  isOn: getQuery('unseen') !== null,

  install(): void {
    if (!unseenPictures.isOn) return
    const { postMessage } = Worker.prototype
    Worker.prototype.postMessage = function (this: Worker, order: Order, ...others: []) {
      const size = unseenPictures.isOn && order.name === 'decodePicture' && sizeIn(order.given[0] as Uint8Array)
      // The game's own trial is a picture of one pixel.
      if (!size || size.width === 1) return postMessage.call(this, order, ...others)
      void createImageBitmap(new ImageData(1, 1)).then((bitmap) => {
        this.onmessage!(new MessageEvent('message', { data: { id: order.id, result: { bitmap, ...size } } }))
      })
    }
  },

  /** From now on all pictures are real; those that are there come anew. */
  look(): void {
    if (!unseenPictures.isOn) return
    unseenPictures.isOn = false
    KeptPicture.renew()
  },
}
