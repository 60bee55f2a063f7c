import { Camera, Object3D, Texture } from 'three'
import { beforeEach, expect, test, vi } from 'vitest'
import { db } from '../../data/config/db'
import { GameConst } from '../../data/config/GameConst'
import type { BrushRow } from '../../data/tables/dressUp'
import { frame } from '../../engine/frame'
import { loader } from '../../engine/loader/Loader'
import { ResType } from '../../engine/loader/ResType'
import type { CartoonModel } from '../models/CartoonModel'
import { RenderMask } from './RenderMask'

/** A canvas without a graphics card: only what is counted beside it matters. */
vi.mock('../../engine/3d/PaintCanvas', () => ({
  PaintCanvas: function (width: number, height: number) {
    return { width, height, stamp() {}, fillRect() {}, destroy() {} }
  },
}))

let mask: RenderMask

/** A part whose mask has 100 x 100 pixels. */
function begin(picture: string): void {
  const part = { callable: true, sharedMaterials: [{ setState() {} }], skinnedMeshSprite: {}, setLayer() {} }
  loader.cacheRes(picture, ResType.TEXTURE2D, new Texture({ width: 200, height: 200 }))
  mask.setPaintMaterail(part as unknown as CartoonModel, 0, picture, 0.5)
}

/** One stroke through these points of the mask; gives how much is covered then. */
function stroke(...way: number[]): number {
  for (const x of way) {
    vi.spyOn(mask, 'pickUVFromPicker').mockReturnValue({ x, y: 50 })
    mask.drawBrush()
  }
  mask.endDraw()
  frame.run(50)
  return mask.fillPercent
}

beforeEach(() => {
  const camera = new Camera()
  new Object3D().add(camera)
  mask = new RenderMask(camera)
  loader.cacheRes(GameConst.img_alpha_mask, ResType.IMAGE, {})
  loader.cacheRes('tip.png', ResType.IMAGE, { width: 20, height: 20 })
  begin('red.png')
  return () => mask.dispose()
})

test.each([
  ['a dab covers what the brush touches', undefined, [30], [0.04, 0.04]],
  ['a brush that needs four coats covers a quarter with each stroke', 4, [20, 80], [0.03, 0.06, 0.09, 0.12]],
])('%s', (_, coats, way, covered) => {
  vi.spyOn(db, 'get_brush_db').mockReturnValue({ resPath: 'tip.png', coats } as BrushRow)
  mask.setBrush('1')
  for (const share of covered) expect(stroke(...way)).toBeCloseTo(share, 2)
})

test('a finished half counts on its own side, and the next part begins with nothing', () => {
  const halves = () => mask.checkPercent(0.6, 0.6)
  mask.fillMask(true)
  expect(halves()).toBe(1)
  mask.fillMask(false)
  expect(halves()).toBe(3)
  begin('pink.png')
  expect(mask.fillPercent).toBe(0)
})
