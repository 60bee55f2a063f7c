import { gunzipSync, gzipSync } from 'node:zlib'
import { type GlbJson, joinGlb, splitGlb } from '../../src/engine/3d/files/Glb'

/** What each run of bytes holds: "NORMAL", "indices". */
function kindsOfViews({ meshes = [], accessors }: GlbJson): Map<number, string> {
  const named = meshes
    .flatMap((mesh) => mesh.primitives)
    .flatMap(({ attributes, indices, targets = [] }) => [attributes, { indices }, ...targets].flatMap(Object.entries))
  return new Map(named.map(([kind, accessor]) => [accessors[accessor]!.bufferView, kind]))
}

/** The same model with like numbers side by side, where gzip, which looks back only 32 kB, finds their likeness. */
function sortViews(glb: Uint8Array): Uint8Array {
  const { json, bin } = splitGlb(glb)
  const kinds = kindsOfViews(json)
  const views = (json.bufferViews ?? []).map((view, index) => ({ view, kind: kinds.get(index) ?? '' }))
  views.sort((a, b) => a.kind.localeCompare(b.kind, 'en') || a.view.byteLength - b.view.byteLength)
  const sorted = new Uint8Array(bin.length)
  let at = 0
  for (const { view } of views) {
    sorted.set(bin.subarray(view.byteOffset, view.byteOffset + view.byteLength), at)
    view.byteOffset = at
    at += (view.byteLength + 3) & ~3
  }
  return joinGlb(json, sorted)
}

/** A model's file in the order that packs best; nothing of it is lost, and it is read as before. */
export const sortModel = (file: Buffer): Buffer => gzipSync(sortViews(gunzipSync(file)))
