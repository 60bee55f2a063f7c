/*
 * Tunes a material and a bone with the editors, saves both through a real save server, and checks
 * the result twice: in the file written and in the game started anew with it. The server writes to
 * a temporary folder, so the project's own tuning is only read. The helpers inside the test open
 * an editor down to the thing to be tuned, and are used again after the reload. That second look
 * is what proves that the saved values reach the game.
 */
import { mkdtempSync, readFileSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { expect, onTestFinished, test } from 'vitest'
import { configFiles, readTuning, UNTUNED } from '../../../content/tuned/tuning'
import { startSaveServer } from '../../../tools/saveServer/startSaveServer'
import { Player } from '../kit/Player'
import { Developer } from './Developer'

const MATERIALS = 'DebugCartoonMat'
const BONES = 'DebugDynamicBone'
const DRESS = 'vmr_ip001_yifu'

test('a material and a swinging bone are tuned, saved, and found again after a restart', async () => {
  const folder = mkdtempSync(join(tmpdir(), 'tuning-'))
  const tuned = join(folder, 'tuned.json')
  const log: string[] = []
  const origins = [new URL(process.env.GAME_ADDRESS!).origin]
  // Port 0 lets the system choose a free one; the real number is read from `server.port` below.
  const server = await startSaveServer({ origins, port: 0, tuned, log: (line) => log.push(line) })
  const player = await Player.open({ width: 432, height: 768 })
  // Registered before the game starts, so that game, server and folder are cleared away even if a
  // later step fails.
  onTestFinished(async () => {
    await player.close()
    server.close()
    rmSync(folder, { recursive: true })
  })
  // A developer's own save server may have the usual port.
  await player.context.addInitScript(
    `window.WebSocket = class extends WebSocket { constructor(url) { super(url.replace(8082, ${server.port})) } }`,
  )
  // An init script works only in pages loaded after it was added, so the game is started after the
  // socket has been redirected.
  await player.startPrepared({ level: 20 })
  const developer = new Developer(player)
  const valueOf = (editor: string, field: string) => player.ask('value', `${editor}.propGroup.editors.${field}.text`)

  const openDress = async () => {
    await developer.choose('编辑材质')
    await player.tap(`${MATERIALS}.filter`)
    await player.page.keyboard.type(`${DRESS}\n`)
    await developer.pick(`${MATERIALS}.models`, DRESS)
    await player.tap(`${MATERIALS}.renderers.cells.0`)
    await player.tap(`${MATERIALS}.materials.cells.0`)
  }
  const openHair = async () => {
    await developer.choose('动态骨骼')
    await player.tap(`${BONES}.kinds.children.1`)
    await player.tap(`${BONES}.parts.cells.0`)
    // The nodes arrive some time after the tap; a length of 0 counts as not yet.
    await player.until((editor) => window.probe!.value(`${editor}.nodes.entries.length`), BONES)
  }
  const save = async () => {
    // The server's callback holds this very array, so it is emptied in place. Lines of an earlier
    // save would otherwise spoil the exact count of three.
    log.length = 0
    await developer.key('Control+1')
    await expect.poll(() => log, { timeout: 60_000 }).toEqual(Array(3).fill(expect.stringMatching(/^saved/)))
  }

  await openDress()
  // The share of a slider is not its value: 0.75 gives a `shadowRange` of 0.75, but 0.5 gives an
  // `outlineWidth` of 0.05, and 0.8 further down gives a `gravity` of 0.04.
  await developer.slide(MATERIALS, 'shadowRange', 0.75)
  await developer.slide(MATERIALS, 'outlineWidth', 0.5)
  expect(await valueOf(MATERIALS, 'outlineWidth')).toBe('轮廓宽度[0.05]')
  await player.tap(`${MATERIALS}.propGroup.editors.albedoColor`)
  await player.tap('DebugColorSelector.strip')
  await player.tap('DebugColorSelector.square')
  await developer.look('colours')
  await player.touch({ x: 250, y: 100 })
  await player.seesNo('DebugColorSelector')
  await developer.look('materials')
  // The first wish to save only connects.
  await developer.key('Control+1')
  // Saving has to wait for this message, because the key pressed before it has written nothing
  // yet.
  const texts = player.watching(() => player.ask('texts'))
  await expect.poll(texts, { timeout: 60_000 }).toContain('链接存档服务器成功!可以存档！')
  await save()
  await player.tap(`${MATERIALS}.buttons.X`)

  await openHair()
  const hair = await player.ask('value', `${BONES}.parts.entries.0`)
  await player.tap(`${BONES}.buttons.应用动态骨骼`)
  await developer.slide(BONES, 'gravity', 0.8)
  await developer.look('bones')
  await save()

  const tuning = readTuning(tuned)
  expect(tuning.dynamicBoneInfos?.[hair]).toContainEqual(expect.objectContaining({ route: '/', gravity: 0.04 }))
  // The colour comes from taps in the middle of the strip and the square, which may miss by a
  // pixel; with one digit of precision, anything less than 0.05 away will do.
  expect(Object.values(tuning.materialInfos![DRESS]!)[0]![0]).toMatchObject({
    shadowRange: 0.75,
    albedoColor: [expect.closeTo(0.25, 1), expect.closeTo(0.5, 1), expect.closeTo(0.5, 1), 1],
  })
  // Nothing else has got into the file, but for what the project has tuned before.
  const before = readTuning('content/tuned/tuned.json')
  // Sets are compared because the order of the keys does not matter, and because the dress may
  // already be among those tuned before.
  expect(new Set(Object.keys(tuning.materialInfos!))).toEqual(
    new Set([...Object.keys(before.materialInfos ?? {}), DRESS]),
  )
  expect([...(await player.ask('errors')), ...developer.complaints]).toEqual([])

  // What the workshop makes of it.
  const files = configFiles(JSON.parse(readFileSync(`public/${UNTUNED}`, 'utf8')), tuning)
  // Each file built from the saved tuning takes the place of the one that the game asks for, with
  // or without a query after its name. The routes have to stand before the reload, when the game
  // reads its configuration again.
  for (const [path, body] of Object.entries(files))
    await player.page.route(`**/${path}*`, (route) => route.fulfill({ body }))
  await player.reload()
  await openDress()
  expect(await valueOf(MATERIALS, 'shadowRange')).toBe('阴影范围[0.75]')
  await player.tap(`${MATERIALS}.buttons.X`)
  await openHair()
  expect(await valueOf(BONES, 'gravity')).toBe('重力[0.04]')
  await player.tap(`${BONES}.buttons.移除`)
  await player.tap(`${BONES}.buttons.X`)
  expect(await player.ask('errors')).toEqual([])
})
