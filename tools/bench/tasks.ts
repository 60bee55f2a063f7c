import type { CDPSession, Page } from 'playwright-core'
import { add } from './figures'

interface TraceEvent {
  name: string
  ph: string
  pid: number
  tid: number
  ts: number
  dur: number
  /** The thread's own time, which stands still while others have the processor. */
  tts?: number
  tdur?: number
  args: { src_func?: string }
}

export interface Work {
  /** Milliseconds that the main thread has worked, without the usual frames of what it showed meanwhile. */
  busy: number
  /** Milliseconds of its longest task, in which nothing moved on the screen. */
  longest: number
  /** Milliseconds that it takes for a fixed piece of work: about 100 on a quick machine. */
  unit: number
}

const FRAME = 'ScheduledActionSendBeginMainFrame'
/** Running the page's script, before there is anything to see. */
const SCRIPT = 'PendingScriptFinished'
const UNITS = 7

/** Runs in the page: a little of all that a start is made of. */
function workOnce(): void {
  performance.mark('bench unit')
  const numbers = Float64Array.from({ length: 150_000 }, (_, index) => Math.sin(index * 7919))
  const words = [...numbers.sort()].map((number) => number.toFixed(3))
  JSON.parse(JSON.stringify(words))
  for (let copy = 0, bytes = new Uint8Array(8e6); copy < 4; copy++) bytes = bytes.slice()
  performance.mark('bench unit end')
}

const middle = (values: number[]) => values.sort((a, b) => a - b)[values.length >> 1] ?? 0

/** The most that a single task may take at the first opening of a screen, in units. */
const LONGEST = 1

export function addLongest(screen: string, openings: Work[]): void {
  // Other work on the machine only adds.
  const longest = Math.min(...openings.map((one) => one.longest / one.unit))
  add(`${screen}: longest halt at its first opening, in units`, longest, '', LONGEST)
}

/** Watches the main thread from now on; the function that it gives ends that and tells. */
export async function watchTasks(page: Page, cdp: CDPSession): Promise<() => Promise<Work>> {
  const events: TraceEvent[] = []
  cdp.on('Tracing.dataCollected', ({ value }) => events.push(...(value as unknown as TraceEvent[])))
  const includedCategories = ['toplevel', 'blink.user_timing']
  await cdp.send('Tracing.start', { transferMode: 'ReportEvents', traceConfig: { includedCategories } })
  return async () => {
    for (let turn = 0; turn < UNITS; turn++) await page.evaluate(workOnce)
    const told = new Promise((done) => cdp.once('Tracing.tracingComplete', done))
    await cdp.send('Tracing.end')
    await told
    return weigh(events)
  }
}

function weigh(events: TraceEvent[]): Work {
  const marks = events.filter(({ name }) => name.startsWith('bench unit')).sort((a, b) => a.ts - b.ts)
  const { pid, tid, ts: end } = marks[0]!
  const units = marks.flatMap((mark, index) => (index % 2 ? [(mark.tts! - marks[index - 1]!.tts!) / 1000] : []))
  const tasks: TraceEvent[] = []
  let last = 0
  for (const event of events.sort((a, b) => a.ts - b.ts)) {
    if (event.pid !== pid || event.tid !== tid || event.ph !== 'X' || !event.name.endsWith('RunTask')) continue
    // Some run inside others.
    if (event.ts < last || event.ts + event.dur > end) continue
    last = event.ts + event.dur
    tasks.push(event)
  }
  const timeOf = (task: TraceEvent) => (task.tdur ?? task.dur) / 1000
  const isFrame = ({ args }: TraceEvent) => args.src_func === FRAME
  const usual = middle(tasks.filter(isFrame).map(timeOf))
  return {
    busy: tasks.reduce((sum, task) => sum + Math.max(0, timeOf(task) - (isFrame(task) ? usual : 0)), 0),
    longest: Math.max(...tasks.filter(({ args }) => args.src_func !== SCRIPT).map(timeOf)),
    unit: middle(units),
  }
}
