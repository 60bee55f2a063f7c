import { Texture } from 'pixi.js'
import { beforeEach, describe, expect, test, vi } from 'vitest'
import { FileRecord } from '../../core/FileRecord'
import { db } from '../../data/config/db'
import { Node } from '../../engine/2d/Node'
import { Prefab } from '../../engine/2d/Prefab'
import { frame } from '../../engine/frame'
import { MissingFile } from '../../engine/loader/download'
import { loader } from '../../engine/loader/Loader'
import { ResType } from '../../engine/loader/ResType'
import { mgrAlert } from '../../ui/alerts/mgrAlert'
import type { AvatarCommands, CommandName } from './avatarCommands'
import { showHand } from './designs'
import { ManicurePartType as T } from './ManicurePartType'
import { brushReaches, countDesign, drawOtherStage, dropReaches } from './manicureRules'
import { mgrManicure } from './mgrManicure'
import { sAvatar } from './sAvatar'
import { vAvatar } from './vAvatar'

const MIDDLE = { apx: 0.5, apy: 0.5 }
const onNail = {
  slotCount: 5,
  defaultLayout: { ...MIDDLE, parentApx: 0.5, parentApy: 0.5 },
  shopDisplaySlotIndexes: [1, 2, 3, 4, 5],
  hitTestDistance: 30,
  bUseShapeContainer: true,
}
const TYPES: Record<number, object> = {
  [T.SHAPE]: { ...onNail, slotCount: 1, defaultId: 1001, bUseShapeResources: true, bUseFirstLayout: true },
  [T.VARNISH]: { ...onNail, defaultId: 2001, orders: [20, 21], bUseClipperParent: true, subTypes: [T.RING] },
  [T.NAIL_DECORATION]: { ...onNail, removeOrder: 1, bMoveAction: true, bUseContainerNormalizeScale: true },
  [T.RING]: { slotCount: 5, removeOrder: 2, shopDisplaySlotIndexes: [4], banSlotIndexes: [1] },
  [T.BODY]: { defaultId: 9901 },
}
const PARTS = [1001, 1002, 2001, 2002, 4001, 4002, 5001, 9001, 9901]
const byId = (ids: number[], row: (id: number) => object) => Object.fromEntries(ids.map((id) => [id, row(id)]))
/** Nails 100 px apart at a height; the second is turned and half the size. */
const fingers = (y: number) =>
  byId([1, 2, 3, 4, 5], (finger) => {
    const own = finger === 2 ? { rotate: 90, normalizeScale: 0.5 } : { rotate: 0, normalizeScale: 1 }
    return { ...MIDDLE, width: 40, height: 60, x: finger * 100, y, ...own }
  })
const FILES = {
  container_layout: { 1001: fingers(10), 1002: fingers(50) },
  part_layout: {
    4002: { 2: { apx: 0, apy: 0.25, parentApx: 0.5, parentApy: 1, rotate: 5, scaleX: 2, scaleY: 2, x: 3, y: 4 } },
    10000001: { 1: { x: 100, y: 100 }, 2: { x: 150, y: 100 } },
  },
  part_grid: {},
  part_special_resources: { 4001: { 1: { 1: 1, 2: 'bow' } } },
}
const fileOf = (name: string) => `res/cfg/mpart/${name}.json`

function setTables(): void {
  const plain = { slotCount: 1, defaultId: 0, removeOrder: 0, subTypes: [], banSlotIndexes: [], hitTestDistance: 0 }
  db.setAllDbs({
    manicure_part_type_db: byId(Object.values(T), (id) => ({ id, orders: [id], ...plain, ...TYPES[id] })),
    manicure_part_db: byId(PARTS, (id) => ({
      id,
      type: Math.floor(id / 100),
      resources: [[1, 'picture']],
      effectResources: [],
    })),
    manicure_part_container_db: byId([1001, 1002], (id) => ({ id })),
    manicure_shape_db: byId([1001, 1002], () => Array(5).fill({ resources: [[1, 'picture']] })),
  } as never)
}

const pass = (ms: number) => {
  for (let time = 0; time < ms; time += 20) frame.run(20)
}
const count = (node: Node): number => node.children.reduce((sum, child) => sum + count(child), 1)
const sparkles = vi.spyOn(mgrAlert, 'playParticleEffect').mockReturnValue(undefined)

beforeEach(() => {
  setTables()
  for (const [name, file] of Object.entries(FILES)) loader.cacheRes(fileOf(name), ResType.JSON, file)
  for (const name of ['picture', 'bow']) loader.cacheRes(name, ResType.IMAGE, Texture.WHITE)
  loader.cacheRes(vAvatar.PREFAB, ResType.PREFAB2D, new Prefab('', {}))
  mgrManicure.onload()
  sparkles.mockClear()
})

describe('the layout files', () => {
  test('complete the rows', () => {
    const { layouts } = db.get_manicure_part_db(4002)!
    expect(layouts![2]).toMatchObject({ x: 3 })
    expect(layouts![5]).toEqual({ ...onNail.defaultLayout, rotate: 0, scaleX: 1, scaleY: 1, x: 0, y: 0, order: 0 })
    expect(db.get_manicure_part_db(4001)!.resources).toEqual([[1, 'bow']])
    expect(db.get_manicure_part_type_db(T.RING)!.banSlotIndexes).toEqual(new Set([1]))
    expect(mgrManicure.AVATAR_REMOVABLE_PART_TYPES).toEqual([T.RING, T.NAIL_DECORATION])
  })

  test.each(['container_layout', 'part_layout'])('fail without %s, and a hand is still drawn', async (name) => {
    setTables()
    loader.clearRes(fileOf(name))
    loader.fetchBytes = () => Promise.reject(new MissingFile('gone'))
    expect(await new Promise((done) => mgrManicure.loadManicureLayout(done))).toBe(false)
    expect(showHand(new Node()).getPart(T.VARNISH, 3).nodes[0]).toMatchObject({ x: 0, zOrder: 20 })
  })
})

describe('the model', () => {
  test('takes a design, and falls back to its defaults part by part', () => {
    const model = new sAvatar()
    expect([model.isAllUsedPartIsDefault(), model.isPartTypeUsed(T.RING)]).toEqual([true, false])
    model.fillByDesign([2002, 5001])
    expect(model.getUsedPartIds()).toEqual([1001, 2002, 5001, 9901])
    expect([model.isAllUsedPartIsDefault(), model.isPartTypeUsed(T.RING)]).toEqual([false, true])
    model.onCmd('CMD_AVATAR_PART_REMOVE', { partType: T.VARNISH, index: 2 })
    model.onCmd('CMD_AVATAR_PART_REMOVE', { partType: T.RING, index: 4 })
    model.onCmd('CMD_AVATAR_PART_REPLACE', { partType: 7, index: 1, partId: 5001 })
    expect([1, 2].map((slot) => model.getPartId(T.VARNISH, slot))).toEqual([2002, 2001])
    expect(model.isPartUsed(5001)).toBe(false)
  })

  const TEXT = '1|1001@|2002@2002@2002@2002@2002@|@|@|@@@@@|@@@5001@@|@|@|@'
  test('is written and read as a text, without its pet', () => {
    const model = new sAvatar().fillByDesign([2002, 5001])
    model.fillByParts({ [T.PET_DECORATION]: { 1: { partId: 9001 } } })
    expect(model.serializeToText()).toBe(TEXT)
    model.fillBySerializeText(TEXT.replace('5001', '5001,more'))
    expect(model.allParts).toEqual(new sAvatar().fillByDesign([2002, 5001]).allParts)
  })
  test.each([`${TEXT}|`, TEXT.slice(0, -2), `2${TEXT.slice(1)}`])('stays bare with the text %s', (text) => {
    const model = new sAvatar().fillByDesign([4001])
    model.fillBySerializeText(text)
    expect(model.allParts).toEqual(new sAvatar().allParts)
  })
})

describe('the view', () => {
  let hand: vAvatar
  beforeEach(() => void (hand = showHand(new Node().addChild(new Node()).pos(1000, 0))))
  function tell<Name extends CommandName>(name: Name, args: AvatarCommands[Name]): void {
    hand.context.structAvatar.onCmd(name, args)
    hand.onCmd(name, args)
  }
  const gem = { partType: T.NAIL_DECORATION, index: 2 }
  const varnish = { partType: T.VARNISH, index: 2 }
  const nodeOf = ({ partType, index }: typeof gem | typeof varnish) => hand.getPart(partType, index).nodes[0]!

  test('lays a part by its layout on a turned finger', () => {
    tell('CMD_AVATAR_PART_REPLACE', { ...gem, partId: 4002 })
    // The top of a box that is turned to the right lies 30 px right of its middle at 200, -10.
    expect(nodeOf(gem)).toMatchObject({ x: 233, y: -14, rotation: 95, scaleX: 1, anchorX: 0, anchorY: 0.75 })
    expect(sparkles).toHaveBeenCalledWith('196', { x: 1233, y: -14 }, 1, 0.5)
  })

  test('moves the paint and its cut to a new shape, and does not grow with refreshes', () => {
    const before = count(hand.node)
    tell('CMD_AVATAR_PART_REPLACE', { partType: T.SHAPE, index: 1, partId: 1002 })
    hand.refreshAll()
    expect(nodeOf(varnish)).toMatchObject({ x: 200, y: -50 })
    const outline = nodeOf(varnish).parent!.parent!.mask!
    expect(outline.rotation).toBe(90)
    expect(outline.localToGlobal({ x: 0.5, y: 0.5 })).toEqual({ x: 1200, y: -50 })
    expect(count(hand.node)).toBe(before)
  })

  test('lets a gem fly in while the old one drops', () => {
    tell('CMD_AVATAR_PART_REPLACE', { ...gem, partId: 4002 })
    const old = nodeOf(gem)
    sparkles.mockClear()
    tell('CMD_AVATAR_PART_REPLACE', { ...gem, partId: 4001, worldPosition: { x: 1000, y: 500 } })
    expect(nodeOf(gem)).toMatchObject({ x: 0, y: 500, rotation: 0, scaleX: 1 })
    pass(200)
    expect([old.y > 10, old.destroyed, sparkles.mock.calls.length]).toEqual([true, false, 0])
    pass(200)
    expect(nodeOf(gem)).toMatchObject({ x: 200, y: -10, rotation: 90, scaleY: 0.5 })
    expect([old.destroyed, sparkles.mock.calls.length]).toEqual([true, 1])
  })

  test('hints only at an empty slot', () => {
    tell('CMD_AVATAR_PART_HINT_SHOW', { ...varnish, partId: 2002 })
    tell('CMD_AVATAR_PART_HINT_SHOW', { ...gem, partId: 4001 })
    const [hint] = hand.getPart(gem.partType, 2).hintNodes
    pass(600)
    expect([hand.getPart(T.VARNISH, 2).hintNodes.length, hint!.alpha]).toEqual([0, 127 / 255])
    tell('CMD_AVATAR_PART_HINT_HIDE', gem)
    expect(hint!.destroyed).toBe(true)
  })

  test('keeps what was drawn only when the drawing was begun', () => {
    const old = nodeOf(varnish)
    const { parent } = old
    tell('CMD_AVATAR_DRAW_MODE_SUBMIT', varnish)
    expect(old.destroyed).toBe(false)
    tell('CMD_AVATAR_DRAW_MODE_BEGIN', { ...varnish, dstPartId: 2002 })
    const brushed = hand['drawClipper']!.mask!
    hand.drawLine({ x: 1200, y: 0 }, { x: 1240, y: 0 })
    expect([230, 260].map((x) => brushed.containsPoint(x, 5))).toEqual([true, false])
    tell('CMD_AVATAR_DRAW_MODE_SUBMIT', varnish)
    expect([old.destroyed, hand.getPart(T.VARNISH, 2).partId, nodeOf(varnish).parent === parent]).toEqual([
      true,
      2002,
      true,
    ])
    expect(brushed.containsPoint(230, 5)).toBe(false)
  })

  test.each([
    [T.VARNISH, 160, -10, [2, 40], null],
    [T.VARNISH, 150, -10, [1, 50], null],
    [T.VARNISH, 300, 20, [3, 30], 3],
    [T.RING, 150, 100, [2, 0], 2],
    // Nearer to the second ring, but close to the first nail.
    [T.RING, 130, 0, [1, expect.closeTo(104.4, 1)], null],
    [T.HAND_DECORATION, 0, -200, [1, 0], 1],
    [T.HAND_DECORATION, 0, 100, [null, null], null],
    [T.PET_DECORATION, 300, -300, [1, 0], 1],
    [T.BACKGROUND, 900, 900, [1, 0], 1],
  ])('type %i at %i, %i is nearest to %j and hits %s', (type, x, y, nearest, hit) => {
    expect(hand.calcNearestIndex(type, { x: x + 1000, y })).toEqual(nearest)
    expect(hand.clacHitPartIndex(type, { x: x + 1000, y })).toBe(hit)
  })
})

describe('the rules', () => {
  const origin = { x: 0, y: 0 }
  test('a drop counts within 350 px of the hand, the tip of the brush within 50 px of a nail', () => {
    expect([349, 351].map((y) => dropReaches({ x: 0, y }, origin))).toEqual([true, false])
    expect([89, 91, -9, -11].map((x) => brushReaches({ x, y: 40 }, origin))).toEqual([true, false, true, false])
  })

  test('the next customer is never the same one', () => {
    const [one, other] = [0, 1].map((id) => ({ id, npcId: '', handId: 9901, partIds: [], modelMaps: {} }))
    for (let draw = 0; draw < 20; draw++) expect(drawOtherStage([one!, other!], { ...one! })).toBe(other)
    expect(drawOtherStage([one!], one)).toBeUndefined()
  })

  test('designs are counted from one', () => {
    FileRecord.init()
    expect([countDesign(), countDesign(), FileRecord.getData('meijiaCount')]).toEqual([
      'nail_beauty1',
      'nail_beauty2',
      2,
    ])
  })
})
