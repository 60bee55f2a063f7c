import { mkdtempSync, readdirSync, rmSync, writeFileSync } from 'node:fs'
import { request } from 'node:http'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { afterAll, beforeEach, expect, test } from 'vitest'
import { type Config3D, configFiles, readTuning } from '../../content/tuned/tuning'
import { makeCartoonRecord, makeDynamicBoneRecord } from '../../src/avatar/config/configRecords'
import { Tools } from '../../src/core/util/Tools'
import { keepInFile } from './keepInFile'
import { startSaveServer } from './startSaveServer'

const GAME = 'http://localhost:5173'
const folder = mkdtempSync(join(tmpdir(), 'tuning-'))
const files = { tuned: join(folder, 'tuned.json'), untuned: join(folder, 'untuned.json') }
const hat = (values: object = {}): Config3D => ({
  materialInfos: { hat: { brim: { 0: { ...makeCartoonRecord(), shadowRange: 0.2, ...values } } } },
  dynamicBoneInfos: { hat: [makeDynamicBoneRecord('feather')] },
  lightRotation: [],
  camera: {},
})

function send(filePath: string, data: unknown, route = 'keepInFile'): void {
  const body = JSON.stringify({ route, data: { filePath, data } })
  keepInFile(`{"dataLength":${body.length}}${body}`, files)
}

writeFileSync(files.untuned, JSON.stringify(hat()))
beforeEach(() => rmSync(files.tuned, { force: true }))
afterAll(() => rmSync(folder, { recursive: true }))

test.each([
  [GAME, 101],
  ['http://localhost:5174', 403],
  ['http://localhost:5173.example.invalid', 403],
  [undefined, 403],
])('on the loopback address, a page of %s is answered with %i', async (origin, status) => {
  const server = await startSaveServer({ origins: [GAME], port: 0, ...files })
  const headers = { Connection: 'Upgrade', Upgrade: 'websocket', 'Sec-WebSocket-Key': 'a', ...(origin && { origin }) }
  const answer = await new Promise((done) => {
    request({ host: '127.0.0.1', port: server.port, headers }, (response) => done(response.statusCode))
      .on('upgrade', (response, socket) => (socket.destroy(), done(response.statusCode)))
      .end()
  })
  server.close()
  expect([server.address, answer]).toEqual(['127.0.0.1', status])
})

test.each([
  ['package.json', '{}', undefined],
  ['res/cfg/../../src/index.ts', '{}', undefined],
  ['res/cfg/allCfgDb.txt', '{}', undefined],
  ['constructor', '{}', undefined],
  ['res/cfg/3dConfig.json', JSON.stringify(hat()), 'remove'],
  ['res/cfg/3dConfig.json', '{}', undefined],
  ['res/cfg/3dConfig.json', '{"materialInfos":', undefined],
])('nothing is written for %s with %.20s by the route %s', (path, data, route) => {
  expect(() => send(path, data, route)).toThrow()
  expect(readdirSync(folder)).toEqual(['untuned.json'])
})

test('only what was tuned is kept: the other numbers follow the model, and an edit can be taken back', () => {
  send('res/cfg/3dConfig.txt', Tools.compressToBase64New(JSON.stringify(hat({ specularRange: 0.7 }))))
  const remade = configFiles(hat({ shadowRange: 0.9 }), readTuning(files.tuned))['res/cfg/3dConfig.json']!
  expect(JSON.parse(remade).materialInfos).toEqual(hat({ shadowRange: 0.9, specularRange: 0.7 }).materialInfos)
  send('res/cfg/3dConfig.json', JSON.stringify(hat()))
  expect(readTuning(files.tuned)).toEqual({ materialInfos: {}, dynamicBoneInfos: {}, lightRotation: [] })
})

test('places of the camera and programs of earlier runs stay', () => {
  const program = (...defineNames: string[]) => ({ shaderName: 'Toon', defineNames })
  send('res/cfg/editorConfig.json', { camera: { hat: [1, 2, 3, 4] } })
  send('res/cfg/editorConfig.json', { camera: { shoe: [0, 0, 1, 0] } })
  for (const list of [[program('A'), program('A', 'B')], [program('A', 'B')], []]) {
    send('res/cfg/shaderCompile.txt', Tools.compressToBase64(JSON.stringify(list)))
  }
  expect(readTuning(files.tuned)).toEqual({
    camera: { hat: [1, 2, 3, 4], shoe: [0, 0, 1, 0] },
    shaders: [program('A'), program('A', 'B')],
  })
})
