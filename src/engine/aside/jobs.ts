import { gunzipSync } from 'fflate'
import { readClip } from '../3d/files/clipFile'
import { unpackingModel } from '../3d/files/packing'
import { rounding } from '../3d/rounding'
import { download, MissingFile } from '../loader/download'
import { DamagedFile, readPackedText, unpack } from '../loader/packed'
import type { Steps } from './steps'

/** An answer of the line that is no fault of the worker. */
export interface Refusal {
  reason: string
  isMissing: boolean
  isDamaged: boolean
}

async function fetchFile(address: string, cache: RequestCache): Promise<Uint8Array | Refusal> {
  try {
    return unpack(await download(address, cache))
  } catch (error) {
    return {
      reason: error instanceof Error ? error.message : String(error),
      isMissing: error instanceof MissingFile,
      isDamaged: error instanceof DamagedFile,
    }
  }
}

export interface Decoded {
  bitmap: ImageBitmap
  /** Of the file's picture, whatever the bitmap has. */
  width: number
  height: number
}

/** Decodes a picture; where that costs the page nothing, in the part of its size that is wanted. */
async function decodePicture(bytes: Uint8Array, options: ImageBitmapOptions, part = 1): Promise<Decoded> {
  const whole = await createImageBitmap(new Blob([bytes as BlobPart]), options)
  const { width, height } = whole
  if (part === 1 || typeof document !== 'undefined') return { bitmap: whole, width, height }
  const size = { resizeWidth: Math.ceil(width * part), resizeHeight: Math.ceil(height * part) }
  const bitmap = await createImageBitmap(whole, { ...options, ...size, resizeQuality: 'medium' })
  whole.close()
  return { bitmap, width, height }
}

/** All that would hold up frames and needs neither page nor game. What they give can be handed from one thread to another. */
const jobs = {
  fetchFile,
  gunzip: (bytes: Uint8Array) => gunzipSync(bytes),
  unpack,
  unpackText: (bytes: Uint8Array) => readPackedText(new TextDecoder().decode(bytes)),
  unpackModel: unpackingModel,
  readClip,
  rounding,
  decodePicture,
}

export type Jobs = typeof jobs
export type ResultOf<Name extends keyof Jobs> =
  ReturnType<Jobs[Name]> extends Steps<infer Result> ? Result : Awaited<ReturnType<Jobs[Name]>>

/** Does a job; `go` leads through work that can rest. */
export async function doJob(
  name: keyof Jobs,
  given: unknown[],
  go: (work: Steps<unknown>) => unknown,
): Promise<unknown> {
  const work = (jobs[name] as (...all: unknown[]) => unknown)(...given)
  return (work as Partial<Steps<unknown>>).next ? go(work as Steps<unknown>) : work
}
