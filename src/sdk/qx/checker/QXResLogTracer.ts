/*
 * Keeps an on/off choice in a stored record and, if it is on at init, gathers the addresses of
 * loads in a set that can be exported as JSON. The buttons in the debug panel flip the stored
 * choice or ask for the export. Flipping neither starts nor stops a recording; init decides that
 * at the next start. The panel texts follow the choice, not the recording.
 */
import { downloadText } from '../../../engine/host/page'
import { QXModuleBase } from '../modules/QXModuleBase'
import { loadRecord, saveRecord } from '../storage/record'
import { time } from '../tools/dates'
import { formatDate } from '../tools/format'
import { button, label, newLine } from './CheckerItem'
import type { CheckerItem } from './CheckerItem'

/**
 * Serves as the key of the stored record, the key of the status line and the tag in the console.
 * Renaming it would lose the saved choice.
 */
const OWNER = 'QXResLogTracer'
const START_HINT = '已开启资源加载日志，请使用浏览器F5重启游戏。\n'
const PLAY_HINT =
  '1. 请先重置游戏存档\n2. 开始游戏后按照新手引导进行游戏\n3. 新手引导结束后，将所有功能开启一遍\n4. 进入金手指界面点击“下载日志”\n'
const FILE_HINT =
  '日志已生成，有两种方法配置reslog：\n1. 将下载的res_log文件保存到client/settings/res_log.json\n2. 手动将console的输出，拷贝到res_log.json中'

/** Records which files the game loads, in the order of their first load, so that a package can be put together. */
export class QXResLogTracer extends QXModuleBase {
  /** Calls back with the address of every load; the start-up sets it, since the SDK itself loads nothing. */
  static watchLoads: ((onLoad: (url: string) => void) => void) | undefined

  /**
   * The stored choice, which can differ from the running state: after it is switched on,
   * resLoadLog stays undefined until the next start.
   */
  bEnabled = false
  /** Keeps the order of the first loads; exists only while recording. */
  private resLoadLog: Set<string> | undefined

  override init(): void {
    super.init()
    // A missing or non-boolean value counts as off.
    this.bEnabled = loadRecord(OWNER).bEnabled === true
    if (this.bEnabled) this.startRecordResLoadLog()
  }

  /**
   * The bus calls higher priorities first, which puts this section ahead of the others.
   */
  override getCollectionModuleCheckerPriority(): number {
    return 100
  }

  startRecordResLoadLog(): void {
    console.log('开始记录资源加载日志')
    // The callback keeps this very set, so it needs no check for undefined at each load.
    const log = (this.resLoadLog = new Set<string>())
    QXResLogTracer.watchLoads?.((url) => {
      // Must look before the add below, or no address would ever be printed. Loads of a, b, a
      // print a and b, and the set keeps that order.
      if (!log.has(url)) console.log(OWNER, url)
      log.add(url)
    })
    this.sdk.moduleCheckerManager.addDebugInfo(OWNER, '资源加载日志跟踪中...')
  }

  /** Offers the log as a file. */
  reportResLoadLog(): void {
    if (!this.resLoadLog) {
      console.log('尚未开始记录加载日志，请在金手指界面开启日志')
      return
    }
    const file = {
      res_log: [...this.resLoadLog],
      export_time: Math.floor(time()),
      export_date: formatDate(new Date(), 'yyyy-MM-dd HH:mm:ss'),
    }
    const text = JSON.stringify(file, null, 2)
    console.log('资源日志 begin')
    console.log(text)
    console.log('资源日志 end')
    downloadText('res_log.json', text)
  }

  /**
   * The names on the state label and the switch button let switchOver rewrite both while the panel
   * is open.
   */
  override loadModuleCheckerConfig(): CheckerItem[] {
    return [
      newLine,
      label('资源加载日志：'),
      newLine,
      label(this.stateText(), 'labelResLogEnabled'),
      newLine,
      button(this.switchText(), () => this.switchOver(), 'buttonResLogEnabled'),
      button('下载日志', () => this.download()),
    ]
  }

  private stateText(): string {
    return `当前状态：${this.bEnabled ? '开启' : '关闭'}`
  }

  private switchText(): string {
    return this.bEnabled ? '关闭日志' : '开启日志'
  }

  /** Takes effect at the next start. */
  private switchOver(): void {
    const checker = this.sdk.moduleCheckerManager
    this.bEnabled = !this.bEnabled
    saveRecord(OWNER, { bEnabled: this.bEnabled })
    if (this.bEnabled) {
      // The second prompt opens from the button of the first. The callback returns nothing, so the
      // first one closes.
      checker.alertPrompt('提示', START_HINT, 'ok', () => checker.alertPrompt('注意事项', PLAY_HINT, '好的'))
    } else {
      checker.showMsgTip('资源加载日志已关闭，重启游戏生效')
    }
    // Both texts derive from bEnabled, so they are set after it has been flipped.
    checker.setItemText('buttonResLogEnabled', this.switchText())
    checker.setItemText('labelResLogEnabled', this.stateText())
  }

  private download(): void {
    const checker = this.sdk.moduleCheckerManager
    if (!this.bEnabled) return checker.showMsgTip('资源加载日志未开启，请先开启')
    this.reportResLoadLog()
    checker.alertPrompt('提示', FILE_HINT, '好的')
  }
}
