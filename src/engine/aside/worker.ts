import { doJob, type Jobs } from './jobs'
import { atOnce } from './steps'

/** What the page asks for, and its number. */
export interface Order {
  id: number
  name: keyof Jobs
  given: unknown[]
}
/** Without a result, the page has to do it itself. */
export interface Answer {
  id: number
  result?: unknown
}

const page = self as unknown as {
  onmessage: (event: MessageEvent<Order>) => void
  postMessage(answer: Answer | 'ready', handedOver?: Transferable[]): void
}

/** Numbers and pictures change hands without being copied. */
function partsOf(result: unknown, found = new Set<Transferable>()): Set<Transferable> {
  if (ArrayBuffer.isView(result)) found.add(result.buffer as ArrayBuffer)
  else if (result instanceof ImageBitmap) found.add(result)
  else if (result && typeof result === 'object') for (const part of Object.values(result)) partsOf(part, found)
  return found
}

page.onmessage = async ({ data: { id, name, given } }) => {
  try {
    const result = await doJob(name, given, atOnce)
    page.postMessage({ id, result }, [...partsOf(result)])
  } catch {
    page.postMessage({ id })
  }
}
page.postMessage('ready')
