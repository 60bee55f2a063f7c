import { mgrI18n } from '../../core/texts/mgrI18n'
import { cop } from '../../data/config/cop'
import { JumpTarget } from '../../data/ids/JumpTarget'
import { mgrAdv } from '../../sdk/mgrAdv'
import { mgrAlert } from '../../ui/alerts/mgrAlert'
import { mgrJumpPanel } from '../../ui/panels/mgrJumpPanel'

/** Where a part can be had: what the button of its card says, and what a tap on it does. */
export interface PartSource {
  label(): string
  go(): void
}

const CLOSED = { label: 11, words: 22 }
const text = (entry: number) => mgrI18n.getText(`panelPartInfo.${entry}`)
const source = (label: number, go: () => void): PartSource => ({ label: () => text(label), go })
const tell = (words: number) => mgrAlert.alertDialog(text(words))

const jumps = (label: number, target: JumpTarget) => source(label, () => mgrJumpPanel.jumpTo(target))
const opens = (label: number, panel: 'PanelSign' | 'PanelPhone' | 'PanelShopLvup') =>
  source(label, () => mgrAlert.openPanelLoading(panel))
const explains = (label: number, words: number) => source(label, () => tell(words))

/** An event that is on while its advert is. */
const event = (label: number, advName: string, target: JumpTarget): PartSource => ({
  label: () => text(mgrAdv.checkActive(advName) ? label : CLOSED.label),
  go: () => (mgrAdv.checkActive(advName) ? mgrJumpPanel.jumpTo(target) : tell(CLOSED.words)),
})

/** In the order of the numbers that `PartJumpChecker` gives. */
const SOURCES: PartSource[] = [
  jumps(2, JumpTarget.DREAM),
  jumps(3, JumpTarget.MANG_HE),
  jumps(4, JumpTarget.SZZ),
  jumps(5, JumpTarget.PVP),
  opens(6, 'PanelSign'),
  explains(7, 21),
  opens(8, 'PanelPhone'),
  opens(9, 'PanelShopLvup'),
  source(CLOSED.label, () =>
    cop.isSupportRecordShare ? mgrAlert.openPanelLoading('PanelVideoRankShare') : tell(CLOSED.words),
  ),
  event(10, 'draw_dance', JumpTarget.DANCE_DRAW),
  // The five dolls that must be found first.
  ...[0, 1, 2, 3, 4].map((doll) => explains(12 + doll, 23 + doll)),
  event(17, 'open_class_egg', JumpTarget.CLASS_ROOM),
  event(18, 'get_shoe_color_egg', JumpTarget.DANCE_DRAW),
  explains(19, 28),
]
const SMALL_GAMES = explains(20, 29)

export const partSource = (jumpType: number): PartSource => SOURCES[jumpType] ?? SMALL_GAMES
