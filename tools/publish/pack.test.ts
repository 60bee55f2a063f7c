import { readFileSync } from 'node:fs'
import { expect, test } from 'vitest'
import { unpackModel } from '../../src/engine/3d/files'
import { splitGlb } from '../../src/engine/3d/files/Glb'
import { unpack } from '../../src/engine/loader/packed'
import { packModel } from './packModel'
import { packText } from './packText'

const made = (path: string) => readFileSync(`public/${path}`)

function contentOf(model: Buffer) {
  const { json, bin } = splitGlb(unpackModel(model).glb)
  const views = json.bufferViews.map(({ byteOffset, byteLength, byteStride }) => [
    byteStride,
    Buffer.from(bin.subarray(byteOffset, byteOffset + byteLength)).toString('base64'),
  ])
  return { ...json, bufferViews: views }
}

test.each(['face.mdl', 'manghe.ls'])('%s is published lighter, and holds the same', (name) => {
  const file = made(`res/_unity/Conventional/${name}`)
  const packed = packModel(file)
  expect(packed.length).toBeLessThan(file.length)
  expect(contentOf(packed)).toEqual(contentOf(file))
})

test('a long text is packed, and the one that a publisher edits stays readable', () => {
  const long = made('res/i18n/vi.json')
  expect(packText(long).length).toBeLessThan(long.length / 2)
  expect(long.equals(unpack(packText(long)))).toBe(true)
  expect(packText(made('url_path.json'))).toEqual(made('url_path.json'))
})
