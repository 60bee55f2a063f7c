import type { Node, Point } from '../../engine/2d/Node'
import { GameGlobal } from '../../core/GameGlobal'
import { Spine } from '../../ui/effects/Spine'
import { UIHelper } from '../../ui/toolkit/UIHelper'

/** Two figures hold two bins each; the right pair is shown mirrored. */
const BINS = [
  { figure: 'lajitong1', mirror: 1 },
  { figure: 'lajitong1', mirror: 1 },
  { figure: 'lajitong2', mirror: -1 },
  { figure: 'lajitong2', mirror: -1 },
]
const COLUMN = 147
const MOUTH = -180

/** The four bins, in a row about the origin of their node: they open, swallow, and shake their heads. */
export class WasteBins {
  static readonly FIGURES = ['lajitong1', 'lajitong2']

  private readonly figures: Spine[]

  constructor(parent: Node) {
    this.figures = BINS.map(({ figure, mirror }) => {
      const spine = GameGlobal.poolManager.get(Spine, figure)!
      spine.setParent(parent)
      spine.setPosition(0, -12)
      spine.setScale(mirror, 1)
      spine.callIfLoaded(() => UIHelper.playFadein(spine.resNode))
      return spine
    })
    this.figures.forEach((spine, bin) => spine.play(clip('idle', bin)))
  }

  static mouthOf(bin: number): Point {
    return { x: (bin - 1.5) * COLUMN, y: MOUTH }
  }

  open(bin: number): void {
    this.figures[bin]!.play(clip('open', bin), false)
  }
  close(bin: number): void {
    this.figures[bin]!.playAnims(clip('close', bin), clip('idle', bin))
  }
  refuse(bin: number): void {
    this.figures[bin]!.playAnims(clip('no', bin), clip('idle', bin))
  }
  /** Hops and clatters with its lid: the piece was meant for it. */
  beckon(bin: number): void {
    this.figures[bin]!.playAnims(clip('me', bin), clip('idle', bin))
  }

  dispose(): void {
    for (const spine of this.figures) GameGlobal.poolManager.put(spine)
  }
}

const clip = (name: string, bin: number) => `${name}_0${bin + 1}`
