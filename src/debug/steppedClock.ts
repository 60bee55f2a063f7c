import { isFetchingCode } from '../core/requireModule'
import { graphics } from '../engine/2d/graphics'
import type { Node } from '../engine/2d/Node'
import { stage } from '../engine/2d/Stage'
import { isAsideBusy } from '../engine/aside/aside'
import { measureCanvas, Scene3D } from '../engine/3d/Scene3D'
import { frame } from '../engine/frame'
import { getQuery } from '../engine/host/page'
import { loader } from '../engine/loader/Loader'
import { LateFiles } from './lateFiles'

/** Milliseconds of a stepped frame. */
const STEP = 1000 / 30
/** Real milliseconds after which files that do not come are a fault of the test. */
const PATIENCE = 120_000

let now = 0
let seed = 0
let state = 0
let isStepping = false
let lateFiles: LateFiles | undefined
const intervals = new Map<number, { every: number; due: number; tick: () => void }>()

function rowOf(occasion: string): number {
  let row = seed
  for (const letter of occasion) row = Math.imul(row ^ letter.charCodeAt(0), 0x01000193)
  return row
}

/** Files arrive in any order, and decoding draws numbers: so each frame and each arrival begins a row of its own. */
function reseed(occasion = ''): void {
  state = rowOf(`${now}${occasion}`)
}

const random = (): number => draw((state = (state + 0x6d2b79f5) | 0))

function draw(state: number): number {
  let mixed = Math.imul(state ^ (state >>> 15), state | 1)
  mixed ^= mixed + Math.imul(mixed ^ (mixed >>> 7), mixed | 61)
  return ((mixed ^ (mixed >>> 14)) >>> 0) / 2 ** 32
}

function takeOverTime(): void {
  globalThis.Date = new Proxy(Date, {
    construct: (real, given) => Reflect.construct(real, given.length ? given : [Math.floor(now)]),
    get: (real, key) => (key === 'now' ? () => Math.floor(now) : Reflect.get(real, key)),
  })
  let lastId = 0
  Object.assign(window, {
    setInterval: (tick: () => void, every: number) => {
      intervals.set(--lastId, { every, due: now + every, tick })
      return lastId
    },
    clearInterval: (id: number) => intervals.delete(id),
  })
}

function takeOverChance(): void {
  Math.random = random
  reseed()
  const { cacheRes } = loader
  loader.cacheRes = (url, kind, resource) => {
    cacheRes.call(loader, url, kind, resource)
    // Within a frame nothing arrives: a picture has been cut out of its sheet.
    if (!isStepping) reseed(url)
  }
}

function placeBones(node: Node): void {
  if (!node.visible) return
  if (node instanceof Scene3D) node.world.updateMatrixWorld()
  for (const child of node.children) placeBones(child)
}

/** Frames without the part of the two drawing libraries: what it leaves for the rules is where bones and cameras stand. */
function undrawn(run: () => void): void {
  const { draw } = graphics
  graphics.draw = () => {
    measureCanvas()
    placeBones(stage)
  }
  run()
  graphics.draw = draw
}

function step(time = STEP): void {
  now += time
  reseed()
  isStepping = true
  for (const interval of intervals.values()) {
    if (interval.due > now) continue
    interval.due = now + interval.every
    interval.tick()
  }
  frame.run(time)
  isStepping = false
}

const areFilesBusy = () => (lateFiles ? lateFiles.isBusy : loader.isBusy || isAsideBusy()) || isFetchingCode()
const isBusy = () => !graphics.ready || (steppedClock.waitsForFiles && areFilesBusy())
const rest = () => new Promise((done) => setTimeout(done, 4))

async function filesArrive(): Promise<void> {
  // What a frame has promised runs before the next.
  for (let turn = 0; turn < 8; turn++) await Promise.resolve()
  if (lateFiles?.deliver() || !steppedClock.waitsForFiles) await rest()
  const start = performance.now()
  while (isBusy()) {
    do {
      if (performance.now() - start > PATIENCE) throw new Error('files are on their way and do not come')
      await rest()
    } while (isBusy())
    // One file often asks for the next.
    await rest()
  }
  reseed('touch')
}

async function until<T>(look: () => T, seconds: number, time = STEP): Promise<T> {
  await filesArrive()
  const end = now + seconds * 1000 - 0.01
  let found = look()
  while (!found && now < end) {
    undrawn(() => step(time))
    await filesArrive()
    found = look()
  }
  return found
}

/**
 * With `?stepped=<time>&seed=<number>` no frame runs by itself: a journey steps them, as fast as they can be computed,
 * and files take no time, or with `&late=<seconds>` each its own, up to that. The same journey is then the same game on a
 * quick machine and on a busy one.
 */
export const steppedClock = {
  /** False lets time pass while files are on their way, as on a slow line. */
  waitsForFiles: true,

  install(): void {
    const start = getQuery('stepped')
    if (start === null) return
    now = Number(start)
    seed = Number(getQuery('seed'))
    steppedClock.waitsForFiles = getQuery('slowLine') === null
    stage.runsFrames = false
    takeOverTime()
    takeOverChance()
    const slowest = Number(getQuery('late'))
    const secondsOf = (address: string) => 0.05 + slowest * draw(rowOf(address)) ** 2
    if (slowest) lateFiles = new LateFiles(secondsOf, () => now)
  },

  /** Steps until `look` finds something, at most for so many seconds; gives what it saw last. */
  until,

  async pass(seconds: number, time = STEP): Promise<void> {
    await until(() => false, seconds, time)
  },

  /** The wall clock moves on without a frame, as while the phone is put away. */
  skip(seconds: number): void {
    now += seconds * 1000
  },

  draw: (): void => stage.draw(),
}
