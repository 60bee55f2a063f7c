/*
 * Runs small experiments with arrays, strings, equality, thrown values and `this`, and prints the
 * results for a reader to judge; nothing is asserted. Probes that hand work to another do so
 * through `this`, so they must be called as methods of an object that holds them all. The two
 * classes serve the probe of detached methods, which contrasts an arrow function in a field with
 * methods on the prototype.
 */
import { GameGlobal } from '../../core/GameGlobal'

class BindBase {
  protected n = 2
  printFun(): void {
    console.log(this.n)
  }
}

class DebugBindTest extends BindBase {
  private m = 3
  /**
   * Being an arrow function in a field, it keeps its instance even when taken off it; `printFun`
   * does not.
   */
  testFun0 = (run: () => void): void => {
    console.log('create fun m :', this.m)
    run.call(this)
    console.log('fun 0 suc.')
  }
  override printFun(): void {
    console.log(this.m)
    super.printFun()
  }
  testFun1(run: () => void): void {
    run.call(this)
    console.log('fun 1 suc.')
  }
  testFun2(): void {
    this.testFun1(this.printFun)
    console.log('fun 2 suc.')
  }
}

/** Print how the browser's script engine treats lists, texts, errors and functions. */
export const runtimeProbes = {
  testArray(): void {
    const empty = Array<number>(3)
    console.log(empty.length, empty)
    const list = [3, 1, 2]
    console.log(list.indexOf(1), list.indexOf(9))
    // `sort` works in place, so the copy keeps `list` at 3, 1, 2.
    const sorted = list.slice().sort((a, b) => a - b)
    this.testMerge(sorted, 7, 8)
    console.log(list, sorted.join(','))
  },
  testMerge(list: number[], ...values: number[]): void {
    // Index -1 inserts before the last element of the caller's own list: 1, 2, 3 with 7 and 8
    // becomes 1, 2, 7, 8, 3.
    list.splice(-1, 0, ...values)
    console.log(list)
  },
  testString(): void {
    const text = 'a-b-c'
    console.log(text.indexOf('b'), text[2], text.charAt(9), text.replace('-', '+'), text.replace(/-/g, '+'))
  },
  testNull(): void {
    const values: unknown[] = [null, undefined, '', 0]
    for (const a of values) for (const b of values) console.log(a, '==', b, a == b)
  },
  debugDelete(): void {
    const record: { a?: number; b: number } = { a: 1, b: 2 }
    console.log(delete record.a, record)
  },
  testVar(): void {
    const record = { a: 0, b: 0 }
    record.a = record.b = 3
    console.log(record)
  },
  test3yuan(flag: unknown): void {
    console.log(flag ? 'yes' : 'no')
  },
  testThrow(): void {
    throw 'tes tthrow error'
  },
  testDecorector(): void {
    this.testDec.call({ m: 3 })
  },
  testDec(this: { m: number }): void {
    console.log(this.m)
  },
  testBuDingCanShu(...values: unknown[]): void {
    console.log(values.length, values)
    this.testFunc2(...values)
  },
  testFunc2(...values: unknown[]): void {
    console.log(...values)
  },
  testJsClass(): void {
    const test = new DebugBindTest()
    const { printFun, testFun0 } = test
    // The bare `printFun` has no `this` and throws at `this.m`; the other three supply the
    // instance and print 3, then 2.
    for (const call of [printFun, () => testFun0(printFun), () => test.testFun1(printFun), () => test.testFun2()]) {
      try {
        call()
      } catch (error) {
        console.log(error)
      }
      console.log('---')
    }
  },
  testError(): void {
    for (const thrown of ['haha', new Error('nono'), Array<unknown>(4), { message: 'yeye', stack: 'sss' }]) {
      try {
        throw thrown
      } catch (error) {
        console.log('type:', typeof error)
        console.log('error:', error)
        console.log('toString:', String(error))
        console.log('json:', JSON.stringify(error))
        // The plain object with `message` and `stack` is no `Error`, so it is printed as JSON like
        // the text and the array.
        console.log(...(error instanceof Error ? [error.message, error.stack] : [JSON.stringify(error)]))
        console.log('')
      }
    }
  },
  testImpl: GameGlobal.EMPTY_FUN,
  testImpl1: GameGlobal.EMPTY_FUN,
  testTouchRect: GameGlobal.EMPTY_FUN,
  testVec: GameGlobal.EMPTY_FUN,
}
