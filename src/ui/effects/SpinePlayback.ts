import { FigurePlayer } from '../../engine/2d/FigurePlayer'
import { FigureTemplate } from '../../engine/2d/FigureTemplate'
import { NodeEvent } from '../../engine/2d/NodeEvent'
import type { SpineRow } from '../../data/tables/dressUp'

type Callback = (...args: any[]) => unknown

/** What the two kinds of skeletal animation have in common: their files, and playing once the figure is built. */
export class SpinePlayback {
  /** Parsed skeletons by path, for the whole run. */
  static readonly allTemplets = new Map<string, FigureTemplate>()

  /** Calls when the skeleton of a path can be built, or cannot; at once when that is known. */
  static load(path: string, done: (template: FigureTemplate | null) => void): void {
    let template = this.allTemplets.get(path)
    if (!template) this.allTemplets.set(path, (template = new FigureTemplate(path)))
    if (template.isReady) done(template)
    else if (template.isFailed) done(null)
    else {
      // The template stays for good, and must not hold on to who waited for its other outcome.
      const end = (result: FigureTemplate | null) => {
        template.offAllCaller(done)
        done(result)
      }
      template.on(NodeEvent.COMPLETE, done, () => end(template))
      template.on(NodeEvent.ERROR, done, () => end(null))
    }
  }

  readonly figure: FigurePlayer
  curAnimName: string | undefined
  private row: SpineRow
  private skin: string
  /** What follows when the present animation is over. */
  private rest: string[] = []

  constructor(template: FigureTemplate, row: SpineRow) {
    this.row = row
    this.figure = new FigurePlayer(template)
    this.skin = row.skin
    if (row.skin) this.figure.showSkin(row.skin)
    this.figure.on(NodeEvent.STOPPED, this, this.playNext)
    this.reset()
    this.playDefaultAnim()
  }

  /** As the table has it. */
  reset(): void {
    this.figure.scale(this.row.scaleX, this.row.scaleY).alpha = 1
    this.figure.playbackRate = this.row.timeScale
  }

  play(name: string, loop = true): void {
    this.rest = []
    this.start(name, loop)
  }
  private start(name: string, loop: boolean): void {
    this.curAnimName = name
    this.figure.play(name, loop)
  }
  playDefaultAnim(): void {
    if (this.row.anim) this.play(this.row.anim, this.row.loop)
  }
  playAnims(...names: string[]): void {
    const [first, ...rest] = names
    if (first === undefined) return
    this.start(first, rest.length === 0)
    this.rest = rest
  }
  private playNext(): void {
    const next = this.rest.shift()
    if (next !== undefined) this.start(next, this.rest.length === 0)
  }

  stop(): void {
    this.rest = []
    this.curAnimName = undefined
    this.figure.stop()
  }

  setSkin(name: string): void {
    if (name === this.skin) return
    this.skin = name
    this.figure.showSkin(name)
  }

  listen(event: string, owner: unknown, callback: Callback, once: boolean): void {
    if (once) this.figure.once(event, owner, callback)
    else this.figure.on(event, owner, callback)
  }
  clearAllListener(): void {
    this.figure.offAll(NodeEvent.COMPLETE).offAll(NodeEvent.STOPPED)
    this.figure.on(NodeEvent.STOPPED, this, this.playNext)
  }
}
