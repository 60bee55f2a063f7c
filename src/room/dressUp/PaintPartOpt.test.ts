import { Object3D, PerspectiveCamera } from 'three'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { smallTables } from '../../../tests/smallTables'
import { packTables, startGame } from '../../../tests/startGame'
import { MemoryStore } from '../../engine/host/storage'
import type { TableSet } from '../../data/tables/index'

const part = (id: string, gid: number, checkRight: number) => ({ id, gid, checkLeft: 0.6, checkRight, viewList: [id] })
const parts = [part('brows', 0, 0.6), part('lips', 5, 0)]

beforeEach(() => {
  vi.useFakeTimers({ toFake: ['Date'] })
  for (const output of ['log', 'info', 'warn', 'error'] as const) vi.spyOn(console, output).mockImplementation(() => {})
})
afterEach(() => vi.useRealTimers())

/** A brush on a mask whose coverage the test sets; all that follows from it is written down. */
async function takeBrush() {
  const item_db = { ...smallTables.item_db, ...Object.fromEntries(parts.map((row) => [row.id, row])) }
  const model_db = Object.fromEntries(parts.map(({ id }) => [id, { resPath: `${id}.webp` }]))
  const game = await startGame(new MemoryStore(), packTables({ ...smallTables, item_db, model_db } as TableSet))
  const { PaintPartOpt } = await import('./PaintPartOpt')
  const { above } = await import('../above')
  const { mgrAlert } = await import('../../ui/alerts/mgrAlert')
  const { mgrSound } = await import('../../core/mgrSound')
  const { MsgHandler } = await import('../../core/MsgHandler')

  const told: string[] = []
  const arrivals: (() => void)[] = []
  const { canvasWidth, canvasHeight } = game.GameGlobal
  vi.spyOn(mgrSound, 'playSound').mockReturnValue()
  vi.spyOn(mgrAlert, 'openResWait').mockImplementation((_path, _kind, done) => void arrivals.push(() => done?.({})))
  vi.spyOn(mgrAlert, 'playParticleEffect').mockImplementation((id, point) => {
    if (id === '104') told.push(`praise ${point!.x - canvasWidth / 2},${point!.y - canvasHeight / 2}`)
    return undefined
  })
  above.guide.sendMsgKey = (key) => told.push(key)
  const room = new MsgHandler()
  room.registerListeners({ PAINT_FINISH: (id) => told.push(`wears ${id}`) })
  room.startProcMsg()

  const doll = { getPartByType: () => ({ views: [{ model: {} }] }) }
  const camera = new PerspectiveCamera()
  new Object3D().add(camera)
  const paint = new PaintPartOpt(doll as never, undefined as never, camera)
  const mask = PaintPartOpt.renderMask!
  vi.spyOn(mask, 'fillMask').mockImplementation((left) => void told.push(left ? 'fill left' : 'fill right'))
  const started = vi.spyOn(mask, 'setPaintMaterail').mockImplementation(() => {
    mask.maskRtx = { destroy() {} } as never
  })
  return {
    paint,
    arrivals,
    started,
    /** Moves the brush when so much of each half is covered. */
    stroke(leftPercent: number, rightPercet: number): string[] {
      mask.fillChecker = { leftPercent, rightPercet, percent: (leftPercent + rightPercet) / 2 } as never
      game.wait(0.11)
      paint.touchDown()
      paint.touchMove()
      return told.splice(0)
    },
  }
}

// prettier-ignore
test.each<[string, string, [left: number, right: number, told: string[]][]]>([
  ['left, then right', 'brows', [
    [0.6, 0, []],
    [0.7, 0.1, ['fill left', 'praise -90,-160', 'PAINT_FINISH_L']],
    [1, 0.5, []],
    [1, 0.7, ['praise 90,-160', 'wears brows', 'PAINT_FINISH_A']],
    [1, 1, []],
  ]],
  ['right, then left', 'brows', [
    [0, 0.7, ['fill right', 'praise 90,-160']],
    [0.7, 1, ['praise -90,-160', 'wears brows', 'PAINT_FINISH_A']],
  ]],
  ['both at once', 'brows', [[0.7, 0.7, ['wears brows', 'PAINT_FINISH_A']]]],
  ['a part without halves', 'lips', [
    [0.7, 0, ['PAINT_FINISH_L']],
    [0.7, 0.01, ['praise 0,80', 'wears lips', 'PAINT_FINISH_A']],
  ]],
])('painting %s', async (_, partId, strokes) => {
  const { paint, arrivals, stroke } = await takeBrush()
  paint.setPaintPart(partId)
  arrivals[0]!()
  for (const [left, right, told] of strokes) expect(stroke(left, right)).toEqual(told)
})

test('until its picture has come a part is not finished by the last one, and a picture that comes too late is dropped', async () => {
  const { paint, arrivals, started, stroke } = await takeBrush()
  paint.setPaintPart('brows')
  expect(stroke(1, 1)).toEqual([])
  paint.setPaintPart('lips')
  for (const arrive of arrivals) arrive()
  expect(started.mock.calls.map(([, , path]) => path)).toEqual(['lips.webp'])
})
