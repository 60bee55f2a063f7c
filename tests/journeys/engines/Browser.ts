import type { Spot } from './likeness'
import type { Screen } from './Screen'

/** What the browsers' drivers are told, after the WebDriver standard. */
export interface Line {
  open(address: string): Promise<unknown>
  resize(rect: { x: number; y: number; width: number; height: number }): Promise<unknown>
  /** Runs the body of a function that calls its last argument with the result. */
  run(script: string): Promise<unknown>
  act(actions: object[]): Promise<unknown>
  /** A PNG in Base64. */
  photograph(): Promise<string>
}

/** A browser with another engine than Chromium's, in which a finger plays. */
export class Browser {
  private width = 1
  private height = 1
  private line: Line
  private screen: Screen

  constructor(line: Line, screen: Screen) {
    this.line = line
    this.screen = screen
  }

  /** Makes the page as wide as the browser's window can be at least, and so many times as high. */
  async shape(ratio: number): Promise<void> {
    const size = () => this.evaluate<number[]>('[innerWidth, innerHeight, outerHeight]')
    const resize = (height: number) => this.line.resize({ x: 0, y: 0, width: 400, height })
    await resize(800)
    const [width, inner, outer] = await size()
    await resize(Math.round(width! * ratio) + outer! - inner!)
    ;[this.width, this.height] = (await size()) as [number, number]
  }

  open(address: string): Promise<unknown> {
    return this.line.open(address)
  }

  async evaluate<Value>(expression: string): Promise<Value> {
    return (await this.line.run(`arguments[arguments.length - 1](${expression})`)) as Value
  }

  /** Puts a finger down at the first place and takes it along the others. */
  async touch(...way: Spot[]): Promise<void> {
    const moves = way.map(({ x, y }, index) => ({
      type: 'pointerMove',
      x: Math.round(x * this.width),
      y: Math.round(y * this.height),
      duration: index ? 250 : 0,
    }))
    const [first, ...others] = moves
    const actions = [
      first,
      { type: 'pointerDown', button: 0 },
      { type: 'pause', duration: 50 },
      ...others,
      { type: 'pointerUp', button: 0 },
    ]
    await this.line.act([{ type: 'pointer', id: 'finger', parameters: { pointerType: 'touch' }, actions }])
  }

  async picture(): Promise<Buffer> {
    return Buffer.from(await this.line.photograph(), 'base64')
  }

  close(): Promise<void> {
    return this.screen.close()
  }
}
