/*
 * Offers one object of routines that exercise tools, path finding, tweens, panels, tables and
 * sound, and print what comes out for a reader to judge. The language probes are spread into the
 * same object, so their calls through `this` still find one another. Samples shared by several
 * routines or too long to stand inside one are declared first. Some routines need the running
 * game, because they reach for panel layers, the item table or the sound manager, and some results
 * come after the call has returned, through `Timer` or a started tween.
 */
import { GameGlobal } from '../../core/GameGlobal'
import { mgrSound } from '../../core/mgrSound'
import { format } from '../../core/texts/format'
import { Timer } from '../../core/Timer'
import { GameUtility } from '../../core/util/GameUtility'
import { MathUtil } from '../../core/util/MathUtil'
import { Tools } from '../../core/util/Tools'
import { db } from '../../data/config/db'
import { Node } from '../../engine/2d/Node'
import { downloadText } from '../../engine/host/page'
import { SoundId } from '../../data/ids/SoundId'
import { mgrPanel } from '../../ui/panels/mgrPanel'
import { PanelLayer } from '../../ui/panels/PanelLayer'
import { TweenUtil } from '../../ui/toolkit/TweenUtil'
import { AStarFinder } from './AStarFinder'
import { AStarGrid } from './AStarGrid'
import { IdGenerator } from './IdGenerator'
import { runtimeProbes } from './runtimeProbes'

/**
 * Ten columns by eleven rows, parted by any white space; 0 can be walked on. The rows must be
 * equally long, since the grid takes its width from the first.
 */
const MAZE = `0001000000 0001000000 0000100000 0000100000 0000100000 0000111000
  0000100000 0111100111 0100010100 0001010100 0001000000`

const at = (x: number, y: number, z = 0) => ({ x, y, z })

/**
 * Prints the time for all ten million runs together, not for one, and then the last result. The
 * loop blocks the page until it is done.
 */
function time(title: string, run: () => unknown): void {
  const start = Timer.now
  let result: unknown
  for (let count = 0; count < 10_000_000; count++) result = run()
  console.log(title, Timer.now - start, result)
}

class SampleBase {
  a = 1
  print(): void {
    console.log(this.a)
  }
}
class SampleRecord extends SampleBase {
  b = [3]
  override print(): void {
    super.print()
    console.log('===')
    console.log(this.b.length)
  }
}

/** Routines to be called from the console, where they print what they find; the key J runs the first. */
export const selfTests = {
  ...runtimeProbes,

  testMath2(): void {
    const [origin, a, b, down] = [at(0, 0), at(0, 0, 1), at(1, 0), at(0, -1)] as const
    time('point2line:', () => MathUtil.point2line(a, b, origin))
    // Put off so that the two long loops do not run in one go.
    Timer.callLater(1, () => time('intersectTriangle:', () => MathUtil.intersectTriangle(origin, down, origin, a, b)))
  },

  astarTest(): void {
    const rows = MAZE.split(/\s+/).map((row) => row.split(''))
    const print = () => rows.forEach((row) => console.log(row.join(' ')))
    const grid = new AStarGrid(rows[0]!.length, rows.length)
    // The grid is filled before the path is drawn into `rows`, so the marks do not change what can
    // be walked on.
    rows.forEach((row, y) => row.forEach((cell, x) => grid.setWalkable(x, y, cell === '0')))
    print()
    const finder = new AStarFinder(grid, true)
    if (!finder.searchPath(at(1, 1), at(9, 9))) return console.error('no path')
    // `print` reads the same `rows` again, so the second printout shows the path as 2s in the
    // maze.
    for (const { x, y } of finder.path) rows[y]![x] = '2'
    print()
  },

  testPointInPathDistance(): void {
    console.log('---------- test point in path distance.')
    // Its length is √2 + 2√2 + 3, about 7.24. The steps go from 0 to 7.5 in halves, so the last
    // one asks for a point beyond the end.
    const path = [at(0, 0), at(1, 1), at(3, 3), at(3, 0)]
    for (const backwards of [false, true]) {
      if (backwards) console.log('')
      for (let step = 0; step < 16; step++) console.log(GameUtility.getPointInPath(path, step / 2, backwards))
    }
  },

  testPathLerp(): void {
    console.log('---------- test path lerp')
    const path = [at(0, 0), at(1, 1), at(1, 2), at(1, 3)]
    for (let step = 0; step <= 10; step++) console.log(GameUtility.lerpPath(path, step / 10))
  },

  testSerializeObject(): void {
    const fresh = new SampleRecord()
    // The source differs from the defaults of `fresh` in both fields: 3 and a length of 2 show
    // that the values came across, 1 and 1 that they did not.
    Tools.deserializeObject(Tools.serializeObject(Object.assign(new SampleRecord(), { a: 3, b: [1, 2] })), fresh)
    fresh.print()
  },

  testConvertCoin(): void {
    console.log('start convert')
    const sums = [999, 1000, 10_421, 112_456, 1_234_000, 12_340_000, 123_400_000, 12_340_000_001_235, Number.MAX_VALUE]
    for (const sum of sums) console.log(GameUtility.convertCoinString(sum, false))
    for (const value of [0.34, 1.34, 12.34, -12.34]) console.log(MathUtil.getDigits(value))
  },

  testDir(): void {
    const rot = MathUtil.random(360)
    const dir = GameUtility.convertRot2Dir(rot)
    console.log('rot:', rot)
    console.log('dir:', dir)
    // The first line turns the random direction back into an angle, to be compared with `rot`
    // above.
    for (const one of [dir, at(-1, 1), at(1, 1), at(-1, -1)]) console.log('cRot:', GameUtility.convertDir2Rot(one))
  },

  testTween(): void {
    const { tween, jumpTo, PROP, OPTION } = TweenUtil
    const say = (words: string) => () => console.log(words)
    const square = mgrPanel.getLayerNode(PanelLayer.TOP).addChild(new Node().size(100, 100))
    square.pos(GameGlobal.centerX, GameGlobal.centerY).graphics.drawRect(0, 0, 100, 100, '#ffffff')
    // These three are only built here. They run as parts of the chain below, which alone is
    // started.
    const moving = tween().to(0.5, { x: 200, y: 200 }, OPTION.BACK_OUT).call(say('放大完毕'))
    const turning = tween().to(2, { rotation: 360 }).call(say('旋转完毕'))
    const waiting = tween().call(say('最后阶段开始，等待1秒')).delay(1)
    // The square takes its first state at once, while the chain is being built, and not when the
    // chain starts.
    tween(Object.assign(square, PROP.SCALE_ALPHA0))
      .call(say('start action'))
      .delay(1)
      .to(1, PROP.SCALE_ALPHA1)
      .repeat(3, tween().parallel(moving, turning))
      .call(say('parallel完毕,开始位移'))
      .to(0.1, { x: 100, y: 800 })
      .then(jumpTo(1, 500, 600, 200, 2))
      .sequence(waiting, tween().call(say('阶段2,等待一秒')).delay(1).call(say('完毕')))
      .to(2, { x: 150, y: 200 })
      .call(say('最终完毕'))
      .start()
  },

  md5Test(): void {
    const ids = new IdGenerator(100, 10)
    // The bounds 10 and 100 are never given, which leaves 89 numbers: 11 to 99 come first, then
    // the remaining 16 calls give 11 to 26.
    for (let count = 0; count < 105; count++) console.log(ids.next())
    console.log('-----')
    for (const text of ['日本', 'test111']) console.log(Tools.getMd5(text))
  },

  testMath(): void {
    // Moves the drawn number to a centre of 20: a draw of 0 gives 20, -3 gives 0 and 3 gives 40.
    const samples = Array.from({ length: 100 }, () => 20 * (MathUtil.uniform2NormalDistribution() / 3 + 1))
    for (const sample of samples) console.log(sample)
    console.log('-----min:', Math.min(...samples), 'max:', Math.max(...samples), -80, -50.5)
  },

  testDump(): void {
    const record = { a: 1, b: { c: 'text', d: [1, 2] } }
    Tools.dump(db.get_item_db('1001'), 'itemDb')
    console.log('dump:')
    Tools.dump(record, 'obj1')
    for (const view of ['dir', 'log', 'table'] as const) {
      console.log(`${view}:`)
      console[view](record)
    }
  },

  testFormat(): void {
    for (const [form, ...values] of [
      ['[%2d]', 1.456],
      ['%02d-%s', 1, 'a'],
      ['%.2f', 1.456],
    ]) {
      console.log(format(form, ...values))
    }
  },

  testUtf8(): void {
    // In UTF-8 these texts take 6, 10 and 8 bytes: three for each Chinese character and for the
    // wide comma, one for each of the others.
    for (const text of ['你好', '你好，1', '是a,的']) console.log(text, Tools.utf8Len(text))
  },

  testSound(): void {
    console.log('play sound')
    mgrSound.playSound(SoundId.READY)
  },

  testWorldPos(): void {
    console.log(mgrPanel.getLayerNode(PanelLayer.BOTTOM).localToGlobal({ x: 0, y: 0 }))
  },

  testDownload(): void {
    // The leading byte order mark lets spreadsheet programs recognise the text as UTF-8, without
    // which the Chinese names may come out garbled.
    downloadText('测试.csv', '\ufeff姓名,期中成绩,期末成绩\n小明,58,95\n小红,98,74', 'text/csv')
  },
}
