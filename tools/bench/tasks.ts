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
  /** Milliseconds in which it could have worked, but others had the processor. */
  waited: number
  /** Milliseconds that it takes for a fixed piece of work: some 300 on a busy machine. */
  unit: number
}

const FRAME = 'ScheduledActionSendBeginMainFrame'
/** Running the page's script, before there is anything to see. */
const SCRIPT = 'PendingScriptFinished'
const UNITS = 15

/** Runs in the page: a little of all that a start is made of, several times, until its machine code is made. */
function workOften(times: number): void {
  for (let turn = 0; turn < times; turn++) {
    performance.mark('bench unit')
    const numbers = Float64Array.from({ length: 150_000 }, (_, index) => Math.sin(index * 7919))
    const words = [...numbers.sort()].map((number) => number.toFixed(3))
    JSON.parse(JSON.stringify(words))
    for (let copy = 0, bytes = new Uint8Array(8e6); copy < 4; copy++) bytes = bytes.slice()
    performance.mark('bench unit end')
  }
}

export const middle = (values: number[]) => values.sort((a, b) => a - b)[values.length >> 1] ?? 0

/** `most` is the limit in units. */
export function addLongest(screen: string, most: number, openings: Work[]): void {
  // Other work on the machine only adds.
  const longest = Math.min(...openings.map((one) => one.longest / one.unit))
  add(`${screen}: longest halt at its first opening, in units`, longest, '', most)
}

/** Watches the main thread from now on; the function that it gives ends that and tells. */
export async function watchTasks(page: Page, cdp: CDPSession): Promise<() => Promise<Work>> {
  const events: TraceEvent[] = []
  cdp.on('Tracing.dataCollected', ({ value }) => events.push(...(value as unknown as TraceEvent[])))
  const includedCategories = ['toplevel', 'blink.user_timing']
  await cdp.send('Tracing.start', { transferMode: 'ReportEvents', traceConfig: { includedCategories } })
  return async () => {
    await page.evaluate(workOften, UNITS)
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
  const workOf = (task: TraceEvent) => {
    const time = timeOf(task)
    if (!isFrame(task)) return time
    return time > usual * 3 ? time - usual : 0
  }
  return {
    busy: tasks.reduce((sum, task) => sum + workOf(task), 0),
    waited: tasks.reduce((sum, { dur, tdur }) => sum + (dur - (tdur ?? dur)) / 1000, 0),
    longest: Math.max(...tasks.filter(({ args }) => args.src_func !== SCRIPT).map(timeOf)),
    unit: middle(units),
  }
}
