import { Camera, Object3D } from 'three'
import { expect, test, vi } from 'vitest'
import type { Texture } from 'pixi.js'
import { mgrRes } from '../../core/loading/mgrRes'
import { frame } from '../../engine/frame'
import type { CartoonModel } from '../models/CartoonModel'
import { FillChecker } from './FillChecker'
import { RenderMask } from './RenderMask'

test('a dab covers what the brush touches, and a half that is finished counts on its own side', () => {
  const camera = new Camera()
  new Object3D().add(camera)
  const mask = new RenderMask(camera)
  const canvas = { width: 100, height: 100, stamp() {}, fillRect() {}, destroy() {} }
  const brush = { width: 20, height: 20 } as Texture
  Object.assign(mask, { brush, maskRtx: canvas, meshSprite: {}, fillChecker: new FillChecker(100, 100) })
  vi.spyOn(mask, 'pickUVFromPicker').mockReturnValue({ x: 30, y: 50 })
  mask.drawBrush()
  frame.run(50)
  expect(mask.fillPercent).toBe(0.04)

  const sides = [true, false].map((left) => (mask.fillMask(left), mask.checkPercent(0.6, 0.6)))
  expect(sides).toEqual([1, 3])

  // The next part begins with nothing.
  vi.spyOn(mgrRes, 'loadTexture2D').mockImplementation((_path, done) => done?.({} as never))
  vi.spyOn(mask as unknown as { start(): void }, 'start').mockReturnValue()
  mask.setPaintMaterail({ callable: true, sharedMaterials: [{}] } as unknown as CartoonModel, 0, 'next.png')
  expect(mask.checkPercent(0, 0)).toBe(0)
})
