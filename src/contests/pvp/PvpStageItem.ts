import { format } from '../../core/texts/format'
import { mgrI18n } from '../../core/texts/mgrI18n'
import { Image } from '../../engine/2d/Image'
import { Label } from '../../engine/2d/Label'
import { GameState } from './ladder'

const WIDTH = 106
const HEIGHT = 138
const FACES: Partial<Record<GameState, string>> = {
  [GameState.WON]: 'res/ui/pnl_pvp/face_win.png',
  [GameState.LOST]: 'res/ui/pnl_pvp/face_lose.png',
}

/** The marker of one game of the series, with a face that tells how it went. */
export class PvpStageItem extends Image {
  readonly face = this.addChild(new Image())
  private label = this.addChild(new Label())

  constructor() {
    super()
    this.size(WIDTH, HEIGHT).anchor(0.5)
    this.face.size(80, 80).pos((WIDTH - 80) / 2, 12)
    this.label.size(WIDTH - 12, 30).pos(6, 94)
    Object.assign(this.label, { font: 'Display', fontSize: 20, align: 'center', valign: 'middle', minScale: 0.8 })
  }

  setData(index: number, state: GameState | undefined): void {
    this.skin = state ? 'res/ui/pnl_pvp/stage_on.png' : 'res/ui/pnl_pvp/stage_off.png'
    this.face.skin = (state && FACES[state]) ?? ''
    this.label.text = format(mgrI18n.getText('panelPvp.7'), index + 1)!
    Object.assign(
      this.label,
      state ? { color: '#FFFFFF', stroke: 5, strokeColor: '#A01F5F' } : { color: '#6440A6', stroke: 0 },
    )
  }
}
