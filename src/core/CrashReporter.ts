import { gzipSync, strToU8 } from 'fflate'
import { build } from './build'
import { canvasSize } from './canvasSize'
import { getUserAgent, isDesktopBrowser } from '../engine/host/page'
import { toUrlBase64 } from '../engine/loader/urlBase64'

interface Crash {
  message: string
  stack: string
  location: string
  line: number
  col: number
}

export interface PlayerData {
  uid: string
  channelName: string
  gameVersion: string
}

/** Sends one statistics event; the platform layer puts itself in here. */
type Send = (eventId: number, piece1: string, piece2: string, piece3: string, piece4: string) => void

const LABELS = [
  'uid',
  'channelName',
  'gameVersion',
  'message',
  'stack',
  'location',
  'line',
  'col',
  'userAgent',
  'deviceSize',
  'viewSizeStr',
  'gitHash',
]
const STACK = 4
/** The fields behind these tell of phone and build, and go first. */
const NEEDED = 8
const CRASH_EVENT = 99999
const PIECE_LENGTH = 250
const PIECES = 4

/** Turns uncaught errors and caught exceptions into compact reports, one for each fault and run. */
export class CrashReporter {
  private static instance: CrashReporter | undefined
  /** Set by the platform layer; without it reports stay in the console. */
  static send: Send | undefined

  private sent = new Set<string>()
  private readData: (() => PlayerData) | undefined
  private userAgent = getUserAgent()
  private onDesktop = isDesktopBrowser()

  static getInstance(): CrashReporter {
    return (this.instance ??= new CrashReporter())
  }

  constructor() {
    this.listen()
  }

  /** Tells who the player is. */
  setDataHook(readData: () => PlayerData): void {
    this.readData = readData
  }

  manualReport(location?: string, message?: string, stack?: string): void {
    this.guarded({
      message: message ?? '',
      stack: stack ?? '',
      location: location ?? 'CrashReport.manualReport',
      line: 0,
      col: 0,
    })
  }

  private listen(): void {
    const host = globalThis as { onerror?: OnErrorEventHandler; document?: unknown }
    if (!host.document) return
    const previous = host.onerror
    host.onerror = (message, source, line, col, error) => {
      // Outside the failing call stack, so that the report itself cannot make things worse.
      setTimeout(() =>
        this.guarded({
          message: String(message),
          stack: error?.stack ?? '',
          location: source ?? '',
          line: line ?? 0,
          col: col ?? 0,
        }),
      )
      return previous?.call(window, message, source, line, col, error)
    }
  }

  private guarded(crash: Crash): void {
    try {
      this.report(crash)
    } catch (error) {
      console.error('CrashReporter.onError has exception:', error)
    }
  }

  private report(crash: Crash): void {
    const fields = this.fieldsOf(crash)
    if (this.onDesktop) console.error('CrashReport.onError:', crash)
    else console.log('CrashReport.onError:')
    for (const [index, label] of LABELS.entries()) console.log(`  ${label}`, fields[index])

    const key = crash.message + crash.location
    if (this.sent.has(key)) {
      console.log('当前crash信息已上报！')
      return
    }
    this.upload(fields)
    this.sent.add(key)
  }

  private fieldsOf(crash: Crash): string[] {
    const player = this.readData?.()
    const ratio = globalThis.devicePixelRatio ?? 1
    const width = Math.round((globalThis.innerWidth ?? 0) * ratio)
    const height = Math.round((globalThis.innerHeight ?? 0) * ratio)
    return [
      player?.uid ?? '',
      player?.channelName ?? '',
      player?.gameVersion ?? 'none',
      crash.message,
      crash.stack.slice(0, 1024),
      crash.location,
      String(crash.line),
      String(crash.col),
      this.userAgent,
      `${width}x${height}`,
      `${canvasSize.canvasWidth}x${canvasSize.canvasHeight}`,
      'LOCAL_PATCH_GIT_HASH',
    ]
  }

  private upload(fields: string[]): void {
    if (build.H5_TEST) {
      console.error('开发模式不需要上报数据')
      return
    }
    const pieces = toPieces(fields)
    if (!pieces) return
    try {
      CrashReporter.send?.(CRASH_EVENT, pieces[0] ?? '', pieces[1] ?? '', pieces[2] ?? '', pieces[3] ?? '')
    } catch (error) {
      console.error('mgrSdk._temp_upload_statistics has error!', error)
    }
  }
}

/** The report as at most four short texts; what is least needed goes first when it is too long. */
export function toPieces(fields: string[]): string[] | undefined {
  const withStack = (stack: string) => [...fields.slice(0, STACK), stack, ...fields.slice(STACK + 1, NEEDED)]
  const stack = fields[STACK]!
  const attempts = [fields, withStack(stack), withStack(stack.slice(0, 1000)), withStack('')]
  for (const attempt of attempts) {
    // The time stamp that gzip would write makes equal reports differ.
    const text = toUrlBase64(gzipSync(strToU8(JSON.stringify(attempt)), { mtime: 0 }))
    if (text.length <= PIECE_LENGTH * PIECES) return text.match(new RegExp(`.{1,${PIECE_LENGTH}}`, 'g'))!
  }
  console.warn('上传数据超长', fields)
  return undefined
}
