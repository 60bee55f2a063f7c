import { randomBytes } from 'node:crypto'
import { mkdtempSync, readFileSync, rmSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { deflateSync, gunzipSync, gzipSync, inflateSync } from 'node:zlib'
import { expect, test } from 'vitest'
import { unpackModel } from '../../src/engine/3d/files'
import { splitGlb } from '../../src/engine/3d/files/Glb'
import { unpack } from '../../src/engine/loader/packed'
import { packText } from './packText'
import { repack } from './repack'
import { sortModel } from './sortModel'

const made = (path: string) => readFileSync(`public/${path}`)

function contentOf(model: Buffer) {
  const { json, bin } = splitGlb(unpackModel(model).glb)
  const views = json.bufferViews.map(({ byteOffset, byteLength, byteStride }) => [
    byteStride,
    Buffer.from(bin.subarray(byteOffset, byteOffset + byteLength)).toString('base64'),
  ])
  return { ...json, bufferViews: views }
}

test.each(['face.mdl', 'manghe.ls'])('%s is published in another order, and holds the same', (name) => {
  const file = made(`res/_unity/Conventional/${name}`)
  expect(contentOf(sortModel(file))).toEqual(contentOf(file))
})

test('deflated files are published lighter, and hold the same', async () => {
  const folder = mkdtempSync(join(tmpdir(), 'repack-'))
  const files = ['model', 'script', 'text'].map((name) => join(folder, name))
  // No earlier run has packed this.
  const text = Buffer.concat([readFileSync('tools/publish/startCode.js'), randomBytes(8)])
  const old = [gzipSync(text, { level: 9 }), deflateSync(text, { level: 9 }), packText(text)] as const
  files.forEach((file, i) => writeFileSync(file, old[i]!))
  await repack(files)
  const [model, script, packed] = files.map((file) => readFileSync(file)) as [Buffer, Buffer, Buffer]
  rmSync(folder, { recursive: true })
  expect([gunzipSync(model), inflateSync(script), Buffer.from(unpack(packed))]).toEqual([text, text, text])
  expect(model.length).toBeLessThan(old[0].length)
  expect(script.length).toBeLessThan(old[1].length)
  expect(packed.length).toBeLessThan(old[2].length)
})

test('a long text is packed, and the one that a publisher edits stays readable', () => {
  const long = made('res/i18n/vi.json')
  expect(packText(long).length).toBeLessThan(long.length / 2)
  expect(long.equals(unpack(packText(long)))).toBe(true)
  expect(packText(made('url_path.json'))).toEqual(made('url_path.json'))
})
