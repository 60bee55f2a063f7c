/*
 * Lists the menu's shortcuts into the game's own screens and a few game actions. Small factories
 * turn a panel's name into a function, so that nothing opens until its button is tapped. Rows that
 * need more than one call use the functions at the end, which can stand below the table because
 * function declarations are hoisted.
 */
import { mgrNpc } from '../../contests/partner/mgrNpc'
import { GameGlobal } from '../../core/GameGlobal'
import { Logger } from '../../core/Logger'
import type { PanelName } from '../../core/PanelName'
import { MathUtil } from '../../core/util/MathUtil'
import { db } from '../../data/config/db'
import { mgrRole } from '../../data/role/mgrRole'
import { mgrAlert } from '../../ui/alerts/mgrAlert'
import { FlyItem } from '../../ui/effects/FlyItem'
import { mgrPanel } from '../../ui/panels/mgrPanel'
import { PanelLayer } from '../../ui/panels/PanelLayer'
import { DebugLevel } from '../progress/DebugLevel'
import { DebugFSC } from '../viewers/DebugFSC'
import type { MenuButton } from './MenuButton'

/**
 * The factories are constants and are called while the table is being built, so they must stay
 * above it.
 */
const open = (key: PanelName) => () => mgrPanel.openPanel(key)
const load = (key: PanelName) => () => mgrAlert.openPanelLoading(key)
/** For a panel that has an opener of its own. */
const letOpen = (key: 'PanelContract' | 'PanelPhoto' | 'PanelDanceRoleGet') => () =>
  mgrPanel.withClass(key, (panel) => (panel as { openPanel(): void } | undefined)?.openPanel())
/**
 * Closes a view of that name if there is one and then runs the opener, so the panel starts afresh
 * instead of meeting its former self.
 */
const anew = (key: PanelName, opener: () => unknown) => () => {
  mgrPanel.findViewByName(key)?.close()
  opener()
}
const showShare = (index: number) => () =>
  mgrAlert.alertSingleItem({ itemId: '1000', count: 10 }, false, undefined, index)

/**
 * The label is also the key under which `DebugMain` keeps the button, so a label used twice would
 * leave only the later one to be found. `DebugMain` looks up the first row by its label.
 */
export const GAME_BUTTONS: MenuButton[] = [
  ['关卡', () => mgrPanel.openPanelWithFadeIn(DebugLevel)],
  ['开始护肤', open('PanelSkincare')],
  ['护肤结算', open('PanelOverCommon')],
  ['掉落金币', dropCoin, 'stays'],
  ['签到', open('PanelSign')],
  ['灵感', open('PanelLingGan')],
  ['恭喜获得', () => mgrAlert.alertSingleItem({ itemId: '1001', count: 10 }, true)],
  ['排行', open('PanelRank')],
  ['排行互动', open('PanelRankHuDong')],
  ['套装选择', open('PanelSuitSelect')],
  ['砸金蛋', open('PanelEgg')],
  ['每日任务', open('PanelQuest')],
  ['灵犀幻梦', open('PanelDream')],
  ['契约动画', letOpen('PanelContract')],
  ['结算', open('PanelOver')],
  ['照相', letOpen('PanelPhoto')],
  ['剧情对话', () => mgrAlert.openGameLoading('PanelStory', 'test0')],
  ['时钟动画', () => mgrPanel.openPanel('PanelWaitTime', 5)],
  ['全屏图', () => mgrPanel.openPanel(DebugFSC)],
  ['升级', load('PanelRoleLvupShow')],
  ['通关', () => GameGlobal.sendMsg('GM_LEVEL_SUC')],
  ['更多游戏', open('PanelTryGame')],
  ['获得分享0', showShare(0)],
  ['获得分享1', showShare(1)],
  ['招财猫', open('PanelCat')],
  ['随机得到物品', logRandomPart, 'stays'],
  ['神秘舞会', anew('PanelDanceDraw', open('PanelDanceDraw'))],
  ['我的拍档', anew('PanelCpTest', () => mgrAlert.openGameLoading('PanelCpTest'))],
  ['彩妆课堂', anew('PanelClassRoom', open('PanelClassRoom'))],
  ['解锁孔雀', letOpen('PanelDanceRoleGet')],
  ['解锁契约角色', unlockDolls],
  ['水晶鞋', load('PanelShoeSelect')],
  ['美甲', load('PanelManicurePreview')],
  ['美甲加心', () => mgrNpc.addTestCount()],
  ['美甲心清空', () => mgrNpc.resetTestCount()],
  ['拍档图鉴', load('PanelCpBooks')],
  ['水晶鞋彩蛋', load('PanelShoeColorEggs')],
  ['退出弹窗', () => GameGlobal.sendMsg('SDK_EXIT_GAME')],
]

/**
 * The coin comes from the pool and is added to the UI layer. Its row is marked `stays`, so coins
 * can be dropped one after another without opening the menu again.
 */
function dropCoin(): void {
  const coin = mgrPanel.getLayerNode(PanelLayer.UI).addChild(GameGlobal.poolManager.get(FlyItem)!)
  const near = (place: number) => place + MathUtil.random(-100, 100)
  // The jump starts around 300, 600, shifted by up to 100 each way, so that repeated coins don't
  // cover each other. Item 1001 must be in the tables.
  coin.setIcon(db.get_item_db('1001')!.icon).playJumpFrom(near(300), near(600))
}

function logRandomPart(): void {
  const suit = db.get_suit_db('1')
  // One check covers both a missing suit and one with an empty list.
  if (!suit?.lotteryParts.length) return Logger.error('suit 1 has no lottery parts')
  Logger.log('查看物品', suit, suit.lotteryParts[Math.floor(Math.random() * (suit.lotteryParts.length - 1))])
}

function unlockDolls(): void {
  // The map's keys are strings, while `contractUnlock` is given numbers. Without a map the loop
  // does nothing.
  for (const index of Object.keys(db.get_role_contract_db_map() ?? {})) mgrRole.contractUnlock(Number(index))
  Logger.log('解锁成功')
}
