import { GameGlobal } from '../../../src/core/GameGlobal'
import { ItemId } from '../../../src/data/ids/ItemId'
import { DataManagerHub } from '../../../src/data/progress/DataManagerHub'
import type { Point } from '../../../src/engine/2d/Node'
import { stage } from '../../../src/engine/2d/Stage'
import type { PanelName } from '../../../src/core/PanelName'
import { show } from '../screens/screensSide'
import { Finger } from './Finger'
import { oddities, openPanels, type Target, targets } from './sight'

/** A finger that touches the served game at random, and notes what goes wrong. */

const LEAVES = /close|back/i
const AGREES = /ok$|sure$|yes|normal|thank|tks|No$|Get$|confirm|continue|finished/i
/** Seconds for which an oddity may last: one dialog fades while the next comes. */
const MOMENT = 1.5
/** Seconds in which a door of the main screen opens; a sleeping doll is woken first. */
const OPENING = 10
/** Seconds in which any game can be played to its end. */
const LONGEST_WAY_HOME = 400

const finger = new Finger()
const trail: string[] = []
const reached = new Set<string>()
const findings = new Map<string, string>()
const oddSince = new Map<string, number>()
let touched: Record<string, number> = {}
let errorsSeen = 0
let state = 1
/** Taps what has just come before it is quite there, and there the ways out first. */
let isHasty = false
let known: string[] = []

/** Of its own: the game's chance begins anew with every frame. */
function random(): number {
  state = (state * 48271) % 0x7fffffff
  return state / 0x7fffffff
}
const anywhere = (): Point => ({ x: random() * stage.width, y: stage.height * (0.1 + 0.85 * random()) })

/** Seldom touched ones first, so that it gets everywhere. */
function choose(among: Target[], leaving = 0.06): Target | undefined {
  const weights = among.map(({ name }) => (LEAVES.test(name) ? leaving : 0.02 + 1 / (1 + (touched[name] ?? 0))))
  let left = random() * weights.reduce((sum, weight) => sum + weight, 0)
  return among.find((_, index) => (left -= weights[index]!) <= 0)
}

function note(finding: string): void {
  if (!findings.has(finding)) findings.set(finding, `on ${openPanels().join(', ')} after ${trail.slice(-10).join(' ')}`)
}

function look(): void {
  for (const key of openPanels()) reached.add(key)
  const errors = window.probe!.errors()
  for (const error of errors.slice(errorsSeen)) note(error)
  errorsSeen = errors.length
  const odd = oddities()
  for (const what of oddSince.keys()) if (!odd.includes(what)) oddSince.delete(what)
  for (const what of odd) {
    if (!oddSince.has(what)) oddSince.set(what, finger.seconds)
    if (finger.seconds - oddSince.get(what)! > MOMENT) note(what)
  }
}

async function tap(target: Target): Promise<void> {
  trail.push(target.name)
  touched[target.name] = (touched[target.name] ?? 0) + 1
  // A screen that listens as a whole, without a name, has something that moves about on it.
  await finger.tap(target.name.endsWith('.') ? anywhere() : target)
}

/** Straight to somewhere, and there to and fro. */
async function scribble(from: Point): Promise<void> {
  trail.push('~')
  const to = random() < 0.5 ? anywhere() : { x: stage.width / 2, y: stage.height * (0.3 + 0.3 * random()) }
  const way = [0, 0.25, 0.5, 0.75, 1].map((t) => ({ x: from.x + (to.x - from.x) * t, y: from.y + (to.y - from.y) * t }))
  for (let rubs = random() * 24 - 8; rubs > 0; rubs--)
    way.push({ x: to.x + 240 * (random() - 0.5), y: to.y + 240 * (random() - 0.5) })
  await finger.drag(way)
}

/** False when nothing is new, or now and then. */
async function snatch(): Promise<boolean> {
  const among = targets()
  const target = choose(
    among.filter(({ name }) => !known.includes(name)),
    2,
  )
  known = among.map(({ name }) => name)
  if (!target || random() < 0.35) return false
  await tap(target)
  if (random() < 0.4) await finger.wait(0.3 * random())
  return true
}

async function gesture(): Promise<void> {
  if (isHasty && (await snatch())) return
  if (random() < 0.7 && (await finger.followGuide())) return finger.wait(0.4)
  const among = targets()
  const target = choose(among)
  const kind = random()
  if (kind < 0.04) await finger.wait(8 * random())
  else if (kind < 0.2) await scribble(target && random() < 0.6 ? target : anywhere())
  else if (kind < 0.3 || !target) await finger.tap(anywhere())
  else {
    await tap(target)
    // Twice on one spot, or at once on another.
    if (kind > 0.75) await tap(kind > 0.85 ? target : choose(among)!)
  }
  await finger.wait(random() < 0.3 ? 0.1 : 0.7)
}

/** `memory` says how often each node was touched before the page was loaded. */
export async function play(seed: number, seconds: number, memory?: Record<string, number>): Promise<void> {
  state = seed
  for (let turn = 0; turn < 4; turn++) random()
  touched = memory ?? touched
  for (const end = finger.seconds + seconds; finger.seconds < end; look()) await gesture()
}

export async function visit(key: PanelName, purse: number): Promise<void> {
  await show(key, 1)
  for (const id of [ItemId.COIN, ItemId.DIAMOND, ItemId.MOOD]) DataManagerHub.mItem.setItem(id, purse)
}

export const hurry = (): void => void (isHasty = true)

const isAtHome = () => openPanels().join() === 'PanelMain' && !GameGlobal.isGuiding && targets().length > 5

/** As somebody who has had enough: by the buttons that close or agree, and by playing on where there are none. */
export async function goHome(): Promise<boolean> {
  for (const end = finger.seconds + LONGEST_WAY_HOME; !isAtHome(); look()) {
    if (finger.seconds > end) {
      note(`no way home from ${openPanels().join(', ')}${GameGlobal.isGuiding ? ' under a guide' : ''}`)
      return false
    }
    const among = targets().filter(({ name }) => !name.startsWith('PanelMain.'))
    const ways = among.filter(({ name }) => [LEAVES, AGREES].some((words) => words.test(name.split('.')[1]!)))
    const way = ways[Math.floor(random() * ways.length)]
    if (way && random() < 0.8) await tap(way).then(() => finger.wait(0.7))
    else await gesture()
  }
  return true
}

/** Through a button of the main screen. */
export async function enter(door: string): Promise<void> {
  const isInside = () => openPanels().some((key) => key !== 'PanelMain' && !key.includes('Loading'))
  for (const end = finger.seconds + OPENING; !isInside(); await finger.wait(0.1)) {
    const target = targets().find(({ name }) => name === `PanelMain.${door}`)
    if (target) await tap(target)
    if (finger.seconds > end) return note(`${door} does not open`)
  }
}

export const report = () => ({
  findings: [...findings].map(([what, where]) => `${what}\n  ${where}`),
  reached: [...reached],
  touched,
})
