import { Group, Object3D, PerspectiveCamera, Vector3 } from 'three'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { markNodes } from '../../../../content/head/marks'
import { stage } from '../../../engine/2d/Stage'
import { findChild } from '../../../engine/3d/nodes'
import type { Scene3D } from '../../../engine/3d/Scene3D'
import { GameGlobal } from '../../../core/GameGlobal'
import { MathUtil } from '../../../core/util/MathUtil'
import { mgrSound } from '../../../core/mgrSound'
import { Timer } from '../../../core/Timer'
import { BaseOpt } from '../../../avatar/models/BaseOpt'
import type { RoleAvatar } from '../../../avatar/doll/RoleAvatar'
import type { CartoonModel } from '../../../avatar/models/CartoonModel'
import { UIHelper } from '../../../ui/toolkit/UIHelper'
import { AcneMark } from '../props/AcneMark'
import { FloatingBubble } from '../props/FloatingBubble'
import type { FoamBubble } from '../props/FoamBubble'
import { StrayHair } from '../props/StrayHair'
import { WaterDrop } from '../props/WaterDrop'
import { AcneMarkOpt } from './AcneMarkOpt'
import { EyebrowTrimOpt } from './EyebrowTrimOpt'
import { FaceMaskOpt } from './FaceMaskOpt'
import { NoseStripOpt } from './NoseStripOpt'
import { PeelFaceMaskOpt } from './PeelFaceMaskOpt'
import { PeelNoseStripOpt } from './PeelNoseStripOpt'
import { RinseOpt } from './RinseOpt'
import { SoapOpt } from './SoapOpt'
import { WipeDryOpt } from './WipeDryOpt'

/** Her face's marked points before the near camera; props have no models here and count at their nodes. */
const face = new Group().add(...markNodes())
const camera = new PerspectiveCamera(25)
camera.position.set(0, 0.06, 1.35)
const nothing = () => undefined
const doll = {
  baseFace: { findChild: (name: string) => findChild(face, name) },
  ...Object.fromEntries(
    ['playAnimation', 'playFaceAnim', 'getView', 'getModelByModelId', 'setPart', 'removePart'].map((name) => [
      name,
      nothing,
    ]),
  ),
}
const setting = [doll as unknown as RoleAvatar, {} as Scene3D, camera] as const

let opt: BaseOpt
function take<Opt extends BaseOpt>(step: Opt, holding = true): Opt {
  opt = step
  Object.assign(stage.pointer, { x: 500, y: 900 })
  step.setHoldState(holding)
  step.touchDown()
  return step
}
function moveTo(x: number, y: number): void {
  Object.assign(stage.pointer, { x, y })
  opt.touchMove()
}
function moveOnto(node: Object3D): void {
  const { x, y } = UIHelper.worldToScreen(camera, node.getWorldPosition(new Vector3()), { x: 0, y: 0 })
  moveTo(x, y)
}
/** Nodes that are too far apart to be reached together. */
const spread = (count: number) =>
  Array.from({ length: count }, (_, index) => new Object3D().translateY(0.05 * index - 0.2))

beforeEach(() => {
  for (const axis of ['clientScaleX', 'clientScaleY'] as const) vi.spyOn(stage, axis, 'get').mockReturnValue(1)
  vi.spyOn(GameGlobal.poolManager, 'get').mockReturnValue(undefined)
  vi.spyOn(FloatingBubble, 'create').mockImplementation(nothing)
  vi.spyOn(mgrSound, 'playSound').mockImplementation(nothing)
})
afterEach(() => {
  opt.dispose()
  vi.restoreAllMocks()
})

test('soap foams on her face only, and not twice at one place', () => {
  const foams = take(new SoapOpt(...setting)).getFeiZaoData()
  moveTo(60, 480)
  expect(foams).toEqual([])
  for (let x = 180; x < 400; x += 10) moveTo(x, 480)
  const gaps = foams.flatMap((a, index) =>
    foams.slice(index + 1).map((b) => MathUtil.distance(a.screenPoint, b.screenPoint)),
  )
  expect(foams.length).toBeGreaterThan(6)
  expect(Math.min(...gaps)).toBeGreaterThanOrEqual(80)
})

test.each([
  ['wide circles', 120, 120],
  ['small circles', 50, 50],
  ['to and fro', 100, 0],
])('soaping in %s comes to its twenty foams', (_way, width, height) => {
  const foams = take(new SoapOpt(...setting)).getFeiZaoData()
  for (let turn = 0; turn < 100 && !opt.isFinish; turn += 0.2)
    moveTo(288 + width * Math.cos(turn), 490 + height * Math.sin(turn))
  expect(opt.isFinish).toBe(true)
  expect(foams.length).toBeGreaterThanOrEqual(20)
})

test.each([
  ['rinsing', 7, (props: WaterDrop[]) => new RinseOpt(...setting).setFeiZaoData(props as unknown as FoamBubble[])],
  ['drying', 6, (props: WaterDrop[]) => new WipeDryOpt(...setting).setShuiDiEffects(props)],
])('%s is done on the move after %d of ten are gone, and takes the rest with it', (_step, enough, make) => {
  const nodes = spread(10)
  const props = nodes.map((node) => new WaterDrop(node))
  take(make(props))
  for (const [second, node] of nodes.slice(0, enough).entries()) {
    Timer.setTimeOffset(second)
    moveTo(10, 10)
    moveOnto(node)
    // In a hurry the towel leaves the next drop.
    if (opt instanceof WipeDryOpt) moveOnto(nodes[enough]!)
  }
  Timer.setTimeOffset(enough)
  expect([opt.isFinish, props.filter((prop) => prop.isClear).length]).toEqual([false, enough])
  moveTo(10, 10)
  expect([opt.isFinish, props.every((prop) => prop.isClear)]).toEqual([true, true])
})

test.each([
  [true, true],
  [false, false],
])('a face without drops is dry at the first move (with the towel: %s)', (holding, done) => {
  take(new WipeDryOpt(...setting), holding)
  moveTo(288, 500)
  expect(opt.isFinish).toBe(done)
})

test.each([
  ['strip', PeelNoseStripOpt, false, [-189], false],
  ['strip', PeelNoseStripOpt, false, [-100, -91], true],
  ['strip', PeelNoseStripOpt, false, [-150, 50, -50], false],
  ['strip', PeelNoseStripOpt, true, [-300], false],
  ['mask', PeelFaceMaskOpt, false, [-299], false],
  ['mask', PeelFaceMaskOpt, false, [60, -300], true],
])('peeling the %s: case %#', (_sheet, Step, holding, pulls, done) => {
  take<BaseOpt>(new Step(...setting), holding)
  for (const pull of pulls) moveTo(stage.mouseX + pull, stage.mouseY)
  expect(opt.isFinish).toBe(done)
})

test.each([
  ['mask', FaceMaskOpt],
  ['nose strip', NoseStripOpt],
])('the %s lies on her face when more than three fifths are painted', (_, Sheet) => {
  take(new Sheet(...setting))
  const mask = BaseOpt.renderMask!
  const covered = vi.spyOn(mask, 'fillPercent', 'get')
  const isOnAt = (share: number) => {
    covered.mockReturnValue(share)
    moveTo(288, 500)
    return opt.isFinish
  }
  // Until its picture has come, the mask still tells of the sheet before.
  expect(isOnAt(1)).toBe(false)
  mask.model = { setLayer() {} } as unknown as CartoonModel
  expect([0, 0.6, 0.61].map(isOnAt)).toEqual([false, false, true])
})

test('the tweezers pull one hair a move, and all must go', () => {
  const [near, far] = spread(2) as [Object3D, Object3D]
  const hairs = [near, near, far].map((node) => new StrayHair('', node))
  take(new EyebrowTrimOpt(...setting).setZaMao(hairs))
  const left = [near, near, near, far].map((node) => (moveOnto(node), hairs.filter((hair) => !hair.isClear).length))
  expect([left, opt.isFinish]).toEqual([[2, 1, 1, 0], true])
})

test('a mark needs three rubs, and hasty ones do not count', () => {
  const [node] = spread(1) as [Object3D]
  take(new AcneMarkOpt(...setting).setDouYin([new AcneMark(node)]))
  const done = [10, 10.1, 10.19, 10.25, 10.4, 10.5].map((time) => {
    Timer.setTimeOffset(time)
    moveOnto(node)
    return opt.isFinish
  })
  expect(done).toEqual([false, false, false, false, false, true])
})
