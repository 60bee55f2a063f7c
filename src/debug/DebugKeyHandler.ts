import { FileRecord } from '../core/FileRecord'
import { GameGlobal } from '../core/GameGlobal'
import { Logger } from '../core/Logger'
import { Language } from '../core/texts/Language'
import { mgrI18n } from '../core/texts/mgrI18n'
import type { KeyEvent } from '../engine/2d/Stage'
import { TextInput } from '../engine/2d/TextInput'
import { loadWebFonts } from '../engine/2d/webFonts'
import { mgrStatistics } from '../sdk/mgrStatistics'
import { PanelTip } from '../ui/alerts/PanelTip'
import { mgrPanel } from '../ui/panels/mgrPanel'
import { ARROW, combinedCode, ctrl, key } from './keyCodes'
import { withTools } from './withTools'

const SHORTCUTS: Record<number, () => void> = {
  [key('C')]: askToClear,
  [ctrl('F')]: closeTop,
  [ctrl('D')]: () =>
    withTools(({ DebugMain }) => {
      mgrPanel.openPanel(DebugMain)
      DebugKeyHandler.debugGameInfo()
    }),
  [key('T')]: () => speak(Language.zhcn),
  [key('Q')]: () => speak(Language.en),
  [key('W')]: () => speak(Language.id),
  [key('E')]: () => speak(Language.vi),
  [key('R')]: () => speak(Language.pt),
  [key('J')]: () => withTools(({ selfTests }) => selfTests.testMath2()),
}
const UNLOGGED: number[] = [key('Y'), key('I'), ...Object.values(ARROW)]

/** The developers' shortcuts; it gets every pressed key after the game's own listeners. */
export class DebugKeyHandler {
  /** Letters that are typed into a text are no shortcuts. */
  static onKeyDown(event: KeyEvent): void {
    if (TextInput.focused) return
    const code = combinedCode(event)
    // The browser would also bookmark the page, or search it.
    if (event.ctrlKey && code in SHORTCUTS) event.preventDefault?.()
    this.onKeyPress(code)
  }

  static onKeyPress(code: number): void {
    const action = SHORTCUTS[code]
    if (action) action()
    else if (!UNLOGGED.includes(code)) Logger.log(`press keyCode:[${code}]`)
  }

  static debugGameInfo(): void {
    console.log(`_G.canvasSize:${GameGlobal.canvasWidth}, ${GameGlobal.canvasHeight}`)
    console.log(`_G.canvasFitSize:${GameGlobal.canvasFitWidth}, ${GameGlobal.canvasFitHeight}`)
    mgrPanel.debugPanels()
    GameGlobal.poolManager.debugInfo()
    GameGlobal.pool.debugInfo()
    mgrStatistics.logAllData()
  }
}

/** The tips' panel is always the topmost, and must stay. */
function closeTop(): void {
  const panels = mgrPanel.view_stack.flat().filter((panel) => !(panel instanceof PanelTip))
  panels.at(-1)?.close()
}

function askToClear(): void {
  void loadWebFonts('zhcn')
  mgrPanel.openPanel('PanelDialog', {
    desc: '是否清除存档?\n(下次启动有效)',
    confirm: () => FileRecord.deletAllData(false),
    cancel: GameGlobal.EMPTY_FUN,
  })
}

function speak(language: Language): void {
  mgrI18n.setLanguage(language)
  GameGlobal.sendMsg('MSG_CLOSE_LABGUAGE_VIEW')
}
