import { CrashReporter } from './CrashReporter'

type Output = (...what: unknown[]) => void
const silent: Output = () => {}

/** The game's log, by levels: 0 errors, 1 warnings, 2 notes, 3 everything. Silent until a level is set. */
export class Logger {
  static log: Output = silent
  static debug: Output = silent
  static warn: Output = silent
  static error: Output = silent
  private static level = 2

  static get isDebugLevel(): boolean {
    return this.level === 3
  }

  /** Opens outputs and closes none: a release that sets a lower level later keeps what the start has opened. */
  static setLogLevel(level: number): void {
    this.level = level
    // Bound functions keep the place of the call in the console's lines.
    if (level >= 3) this.debug = console.log.bind(console)
    if (level >= 2) this.log = console.log.bind(console)
    if (level >= 1) this.warn = console.warn.bind(console)
    if (level >= 0) this.error = console.error.bind(console)
  }

  /** For what is caught around foreign code; `location` is "Class.method", sometimes with ":" and a detail. */
  static catchError(location: string, error: unknown): void {
    const reporter = CrashReporter.getInstance()
    if (error instanceof Error) reporter.manualReport(location, error.message, error.stack)
    else reporter.manualReport(location, String(error))
  }

  static getErrorStr(error: unknown): string {
    if (error instanceof Error) return `message:${error.message} stack:${error.stack}`
    return error ? JSON.stringify(error) : String(error)
  }
}
