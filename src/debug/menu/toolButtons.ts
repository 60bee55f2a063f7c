/*
 * Lists the menu's tools in two groups: general ones for saves, data and time, and ones for single
 * modules such as guides, painting and materials. Most rows fade in a debug panel; the others run
 * a short action, and several confirm it with a tip. These actions work on the live game state, so
 * what they change in saved data or items remains after the menu is gone.
 */
import { mgr3DConfig } from '../../avatar/config/mgr3DConfig'
import { CartoonModel } from '../../avatar/models/CartoonModel'
import { RenderMask } from '../../avatar/paint/RenderMask'
import { mgrSzz } from '../../contests/mirror/mgrSzz'
import { FileRecord } from '../../core/FileRecord'
import { GameGlobal } from '../../core/GameGlobal'
import { Logger } from '../../core/Logger'
import { Timer } from '../../core/Timer'
import { MathUtil } from '../../core/util/MathUtil'
import { db } from '../../data/config/db'
import { DataManagerHub } from '../../data/progress/DataManagerHub'
import { ItemManager } from '../../data/progress/ItemManager'
import { mgrRole } from '../../data/role/mgrRole'
import { mgrGuide } from '../../meta/guide/mgrGuide'
import type { PanelGuide } from '../../meta/guide/PanelGuide'
import { mgrAdv } from '../../sdk/mgrAdv'
import { mgrAlert } from '../../ui/alerts/mgrAlert'
import { mgrPanel, type PanelClass } from '../../ui/panels/mgrPanel'
import { PanelLayer } from '../../ui/panels/PanelLayer'
import { DebugCartoonMat } from '../editors/DebugCartoonMat'
import { DebugDynamicBone } from '../editors/DebugDynamicBone'
import { showTip } from '../kit/showTip'
import { DebugGuide } from '../progress/DebugGuide'
import { DebugItem } from '../progress/DebugItem'
import { DebugQuest } from '../progress/DebugQuest'
import { ConfigVerifier } from '../verifier/ConfigVerifier'
import { DebugBezier } from '../viewers/DebugBezier'
import { DebugDraw } from '../viewers/DebugDraw'
import { DebugDrawLine } from '../viewers/DebugDrawLine'
import { DebugEffect } from '../viewers/DebugEffect'
import { DebugInspector } from '../viewers/DebugInspector'
import { DebugShader } from '../viewers/DebugShader'
import { DebugSpine } from '../viewers/DebugSpine'
import { showStatistics } from '../viewers/showStatistics'
import type { MenuButton } from './MenuButton'
import { reloadSettings } from './reloadSettings'

/**
 * In seconds.
 */
const DAY = 86400
const TIME_OFFSET = 'key_time_offset'

/**
 * Takes the class itself, since these panels are opened without a registered name.
 */
const fadeInto = (panel: PanelClass) => () => mgrPanel.openPanelWithFadeIn(panel)

export const BASE_BUTTONS: MenuButton[] = [
  ['Stat面板', showStatistics, 'stays'],
  ['DebugPnl', () => mgrPanel.openPanel(DebugInspector)],
  ['删除存档', () => FileRecord.deletAllData(false)],
  ['验证数据', () => ConfigVerifier.verifyAll()],
  ['spine动画', fadeInto(DebugSpine)],
  ['特效', fadeInto(DebugEffect)],
  ['加快一天', skipDay],
  ['任务', fadeInto(DebugQuest)],
  ['物品', fadeInto(DebugItem)],
  ['更新配置', reloadSettings],
  ['重置广告次数', () => mgrAdv.resetAllCount()],
  ['记录变体', () => mgr3DConfig.recordShaderCompileInfo()],
  ['bezier', fadeInto(DebugBezier)],
  ['DrawLine', fadeInto(DebugDrawLine)],
]

export const MODULE_BUTTONS: MenuButton[] = [
  ['引导', fadeInto(DebugGuide)],
  ['跳过引导', skipGuides],
  ['涂抹测试', fadeInto(DebugDraw)],
  ['涂抹DEBUG', () => showTip(`涂抹debug=${(RenderMask.debug = !RenderMask.debug)}`), 'stays'],
  ['编辑材质', fadeInto(DebugCartoonMat)],
  ['动态骨骼', fadeInto(DebugDynamicBone)],
  ['shader', fadeInto(DebugShader)],
  ['所有部件', giveAllParts],
  ['编shader', compileShaders],
  ['点赞', like, 'stays'],
  ['上传日志', reportTestError, 'stays'],
]

function skipDay(): void {
  // Offsets add up over taps: with 86400 saved, the next tap gives 172800, and the tip says 2
  // days. With nothing saved it starts from 0.
  const offset = (FileRecord.getData<number>(TIME_OFFSET) ?? 0) + DAY
  Timer.setTimeOffset(offset)
  // The clock and the record get the same number, so that the next tap counts on from the offset
  // now in use.
  FileRecord.setData(TIME_OFFSET, offset)
  showTip(`加快${Math.round(offset / DAY)}天`)
  showTip('加快后时间计算不可逆，为避免错误，会强行清除存档!')
  // Sent after the offset is set, so that listeners who ask for the time get the new day.
  GameGlobal.sendMsg('DAILY_SWITCH_ACTIVE')
}

function skipGuides(): void {
  const overlay = mgrPanel.findViewByName('PanelGuide') as PanelGuide | undefined
  // The guides are skipped only while their overlay is open. The layer is closed and the main
  // screen entered in either case.
  if (overlay) {
    overlay.forceClose()
    mgrGuide.skipAll()
  }
  mgrPanel.closeLayer(PanelLayer.UI)
  mgrRole.tryEnterMain()
}

function giveAllParts(): void {
  const { mItem } = DataManagerHub
  // Parts already owned are passed over, so their counts don't grow and a second tap adds nothing.
  for (const id of ItemManager.getOutfitParts()) if (!mItem.isOwned(id)) mItem.addItem(id, 1)
}

/** Shows every effect and every model once. */
function compileShaders(): void {
  const { poolManager, centerX, centerY } = GameGlobal
  for (const id of Object.keys(db.get_effect_db_map() ?? {})) {
    // Effects are played at the middle of the screen, so that they are really drawn and their
    // shaders get compiled.
    mgrAlert.playParticleEffect(id, { x: centerX, y: centerY }, 5, 1)
  }
  for (const [id, { type }] of Object.entries(db.get_model_db_map() ?? {})) {
    // Only models of type 0 are shown here.
    if (type !== 0) continue
    const model = poolManager.get(CartoonModel, id)!
    model.setParent(mgrAlert.scene3dfont!)
    // The model goes back to the pool only after it has loaded and a short delay has passed, which
    // leaves it time in the scene to be drawn.
    model.callIfLoaded(() => Timer.callLater(1, () => poolManager.put(model)))
  }
}

function like(): void {
  // Added before the tip is made, so the tip shows the new count.
  mgrSzz.addLike()
  showTip(`当前次数${mgrSzz.likeCount}`)
}

function reportTestError(): void {
  // The random number tells one test report from another. It takes the same way through the logger
  // as a caught error.
  Logger.catchError('test err:', new Error(`random error:${MathUtil.random(100, 999)}`))
  showTip('上传成功.')
}
