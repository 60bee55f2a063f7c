/*
 * Connects the command bus, the tap recogniser and one drawing panel, which is created on first
 * need and then kept. Taps run through TapCode, and a completed code collects entries over the bus
 * and shows them between a fixed head and tail. Dialogs and reference rectangles go straight on to
 * the panel, while status lines are kept here by key and redrawn as one text. The static tapCode
 * and createPanel must be set before init, which reads the code once and attaches the tap
 * handlers.
 */
import { QXSdkConst } from '../QXSdkConst'
import type { QXSdkManager } from '../QXSdkManager'
import { time } from '../tools/dates'
import { button, label, newLine } from './CheckerItem'
import type { CheckerItem, Choice } from './CheckerItem'
import type { CheckerPanel } from './CheckerPanel'
import { TapCode } from './TapCode'

/**
 * The SDK's hidden debug tool: a secret sequence of taps opens a panel that the SDK's parts fill. Its small dialogs
 * serve them at any time. `CheckerPanel` draws; without one every call does nothing.
 */
export class QXModuleCheckerManager {
  /** Who draws; the start-up of the game sets it, since the SDK itself knows no screen. */
  static createPanel: (() => CheckerPanel) | undefined
  /** "l" and "r" for the top corners; a release may choose another code. */
  static tapCode = 'rrrrlrrr'

  /**
   * Calls that close, hide or read use this field directly, so they do not create a panel just to
   * find nothing in it.
   */
  private panel: CheckerPanel | undefined
  /**
   * Lines appear in the order in which their keys were first added; a new text for an existing key
   * keeps its place.
   */
  private debugInfos = new Map<string, string>()
  private readonly sdk: QXSdkManager

  constructor(sdk: QXSdkManager) {
    this.sdk = sdk
  }

  init(): void {
    const taps = new TapCode(QXModuleCheckerManager.tapCode)
    // If no factory is set at this moment, the handlers are attached to nothing, and a panel
    // created later does not receive them.
    this.getOrCreatePanel()?.watchTaps(
      (corner) => {
        if (taps.tap(corner, time())) this.showPanel(this.collect())
      },
      () => this.sdk.bus.dispatch(QXSdkConst.CMD_SDK_TOUCH_SCREEN_END, { lastTouchScreenEnd: time() }),
    )
    // Status lines may be added before a panel exists; they wait in the map and are drawn here for
    // the first time.
    this.refreshDebugInfo()
  }

  showPanel(entries: CheckerItem[]): void {
    const panel = this.getOrCreatePanel()
    // Closing first replaces an open panel instead of drawing over it.
    panel?.close()
    const head = [newLine, newLine, label('小游戏模块调试器'), button('关闭', () => this.closePanel()), newLine]
    panel?.show([...head, ...entries, newLine, newLine, newLine])
  }

  closePanel(): void {
    this.panel?.close()
  }

  alertPrompt(title: string, text: string, buttonText: string, onButton?: () => unknown): void {
    this.getOrCreatePanel()?.showPromptDialog(title, text, [buttonText], [onButton])
  }

  alertPrompt2(
    title: string,
    text: string,
    button1: string,
    button2: string,
    on1?: () => unknown,
    on2?: () => unknown,
  ): void {
    this.getOrCreatePanel()?.showPromptDialog(title, text, [button1, button2], [on1, on2])
  }

  showPickerDialog(title: string, choices: Choice[], onChoose: (value: unknown) => void, keepOpen = false): void {
    this.getOrCreatePanel()?.showPickerDialog(title, choices, onChoose, keepOpen)
  }

  /** A long text in short pieces; choosing one shows it whole. */
  showBigTextWithPickerDialog(title: string, text: string, pieceLength: number): void {
    // [^] also matches line breaks, which a dot would not. Seven characters with a length of 3
    // give pieces of 3, 3 and 1. An empty text matches nothing and gives null, hence the empty
    // list. The length must be a whole number of at least 1; 0 would make the pattern invalid and
    // throw.
    const pieces = text.match(new RegExp(`[^]{1,${pieceLength}}`, 'g')) ?? []
    const choices = pieces.map((piece) => ({ text: piece, value: piece }))
    const showPiece = (piece: unknown) =>
      this.alertPrompt(this.getText('qXModuleCheckerManager.1'), String(piece), this.getText('panelItemGet.1'))
    // The picker stays open, so several pieces can be read one after the other.
    this.showPickerDialog(title, choices, showPiece, true)
  }

  showMsgTip(text: string): void {
    this.getOrCreatePanel()?.showMsgTip(text)
  }

  addDebugInfo(key: string, text: string): void {
    this.debugInfos.set(key, text)
    this.refreshDebugInfo()
  }

  removeDebugInfo(key: string): void {
    if (this.debugInfos.delete(key)) this.refreshDebugInfo()
  }

  getItemText(name: string): string | undefined {
    return this.panel?.getItemText(name)
  }

  setItemText(name: string, text: string): void {
    this.panel?.setItemText(name, text)
  }

  showReferenceRect(...rect: Parameters<CheckerPanel['showReferenceRect']>): void {
    this.getOrCreatePanel()?.showReferenceRect(...rect)
  }

  showReferenceRectFromViewPoint(...rect: Parameters<CheckerPanel['showReferenceRectFromViewPoint']>): void {
    this.getOrCreatePanel()?.showReferenceRectFromViewPoint(...rect)
  }

  hideReferenceRect(name: string): void {
    this.panel?.hideReferenceRect(name)
  }

  hideAllReferenceRects(): void {
    this.panel?.hideAllReferenceRects()
  }

  /** Text lookup of the game; set with `createPanel`. */
  static getText: (key: string) => string = (key) => key
  /**
   * Reads the static at each call, so a lookup assigned after construction takes effect; until
   * then the key itself is shown.
   */
  private getText(key: string): string {
    return QXModuleCheckerManager.getText(key)
  }

  private collect(): CheckerItem[] {
    // Two separate collections, joined in this order, so the entries of the more-game command
    // stand first. Either one gives null when nobody contributes.
    const { bus } = this.sdk
    const moreGame = QXSdkConst.CMD_SDK_COLLECTION_MODULE_CHECKER_MORE_GAME_AB_TEST_CONFIG
    return [
      ...(bus.dispatchWithReturn(moreGame, {}) ?? []),
      ...(bus.dispatchWithReturn(QXSdkConst.CMD_SDK_COLLECTION_MODULE_CHECKER_CONFIG, {}) ?? []),
    ]
  }

  private refreshDebugInfo(): void {
    this.panel?.showDebugInfo([...this.debugInfos.values()].join('\n'))
  }

  private getOrCreatePanel(): CheckerPanel | undefined {
    // While no factory is set, nothing is stored and the next call tries again.
    return (this.panel ??= QXModuleCheckerManager.createPanel?.())
  }
}
