/*
 * Goes through the developer menu button by button and checks that each works without an error. A
 * table gives for each button the panel it should open and what to do there, and one test is made
 * from each row. All tests share one game, so each has to leave the main screen behind for the
 * next, which `goHome` sees to. Errors are gathered from two places, the game's own list and the
 * console, and counted anew for each button.
 */
import { afterAll, beforeAll, expect, test } from 'vitest'
import { sideOf } from '../kit/inGame'
import { middleOf, Player } from '../kit/Player'
import { Developer } from './Developer'
import type * as developerSide from './developerSide'

let player: Player
let developer: Developer
const inside = sideOf<typeof developerSide>('tests/journeys/developer/developerSide.ts')

beforeAll(async () => {
  player = await Player.returning({ level: 20, language: 'en', width: 432, height: 768 })
  developer = new Developer(player)
  await inside(player.page, 'loadFewParts')
})
// If the game could not be opened there is no player, and the first failure should not be hidden
// by a second one.
afterAll(() => player?.close())

/**
 * The function runs in the page and cannot see the variables of this file, so the text is handed
 * over as an argument.
 */
const shows = (text: string) => player.until((part) => window.probe!.texts().some((one) => one.includes(part)), text, 5)
const tapAll = async (panel: string, ...paths: string[]) => {
  for (const path of paths) await player.tap(`${panel}.${path}`)
}
const drag = async (from: { x: number; y: number }, to: { x: number; y: number }) => {
  await player.press(from)
  await player.slide(to)
  await player.lift()
}

/** Each button with the panel that it opens, and with what is then done or seen. */
const BUTTONS: [label: string, opens?: string, then?: () => Promise<unknown>][] = [
  ['DebugPnl', 'DebugInspector', () => player.tap('DebugInspector.nodes.cells.0')],
  [
    '验证数据',
    undefined,
    async () => {
      await player.pass(1)
      // Waits for a line in the console and not for a panel; loading all the models may take up to
      // two minutes.
      await expect
        .poll(
          player.watching(async () => developer.lines),
          { timeout: 120_000 },
        )
        .toContain('加载所有模型完成!!!')
    },
  ],
  [
    'spine动画',
    'DebugSpine',
    async () => {
      await tapAll('DebugSpine', 'spines.cells.0', 'animations.cells.0', 'buttons.创建袖标', 'buttons.前一帧')
      // After one frame back, the counter must stand on the last frame: both numbers have to be
      // the same and not zero, so 12/12 passes while 1/12 and 0/0 do not.
      expect(await player.ask('value', 'DebugSpine.frameInfo.text')).toMatch(/^([1-9]\d*)\/\1$/)
    },
  ],
  ['特效', 'DebugEffect', () => tapAll('DebugEffect', 'effects.cells.3', 'effects.cells.0', 'effects.cells.0')],
  [
    '任务',
    'DebugQuest',
    async () => {
      await tapAll('DebugQuest', 'quests.cells.0', 'buttons.直接完成', 'buttons.提交任务', 'buttons.打印状态')
      await shows('[FINISHED]')
    },
  ],
  [
    '物品',
    'DebugItem',
    async () => {
      await tapAll('DebugItem', 'types.children.0', 'items.cells.0')
      // The count is the last word of the entry's label. It is read again after the taps, and has
      // to be exactly one higher.
      const count = async () =>
        Number((await player.ask('value', 'DebugItem.items.cells.0.label.text')).split(' ').pop())
      const before = await count()
      await tapAll('DebugItem', 'buttons.添加物品', 'buttons.升级')
      expect(await count()).toBe(before + 1)
    },
  ],
  ['更新配置'],
  ['重置广告次数'],
  ['记录变体', undefined, () => shows('未链接存档服务器')],
  ['bezier', 'DebugBezier', () => drag({ x: 150, y: 150 }, { x: 60, y: 400 })],
  ['DrawLine', 'DebugDrawLine', () => drag({ x: 100, y: 200 }, { x: 300, y: 400 })],
  ['引导', 'DebugGuide', () => tapAll('DebugGuide', 'guides.cells.9')],
  ['跳过引导', 'PanelMain'],
  [
    '涂抹测试',
    'DebugDraw',
    async () => {
      // The texture is a live object of the page and no use out here, so only `true` is sent back
      // once it exists.
      await player.until(() => window.probe!.value('DebugDraw.renderMask.maskRtx') && true)
      await tapAll('DebugDraw', ...[1, 2, 3, 5, 9, 8].map((number) => `buttons.btn${number}`))
      // One of the buttons must have written a line that is nothing but a 1 or a 3.
      expect(developer.lines).toContainEqual(expect.stringMatching(/^[13]$/))
    },
  ],
  ['涂抹DEBUG', 'DebugMain', () => shows('涂抹debug=true')],
  ['编辑材质', 'DebugCartoonMat'],
  ['动态骨骼', 'DebugDynamicBone'],
  ['shader', 'DebugShader'],
  ['点赞', 'DebugMain', () => shows('当前次数')],
  ['关卡', 'DebugLevel'],
  ['开始护肤', 'PanelSkincare'],
  ['护肤结算', 'PanelOverCommon'],
  ['掉落金币', 'DebugMain'],
  ['签到', 'PanelSign'],
  ['灵感', 'PanelLingGan'],
  ['恭喜获得', 'PanelItemGet'],
  ['排行', 'PanelRank'],
  ['排行互动', 'PanelRankHuDong'],
  ['套装选择', 'PanelSuitSelect'],
  ['砸金蛋', 'PanelEgg'],
  ['每日任务', 'PanelQuest'],
  ['灵犀幻梦', 'PanelDream'],
  ['契约动画', 'PanelContract'],
  [
    '结算',
    'PanelOver',
    async () => {
      await player.tapWhenStill('PanelOver.buttonNormal')
      await player.seesNo('PanelOver')
    },
  ],
  ['照相', 'PanelPhoto'],
  ['剧情对话', 'PanelStory'],
  ['时钟动画', 'PanelWaitTime'],
  ['全屏图', 'DebugFSC', () => player.pass(0.5).then(() => tapAll('DebugFSC', 'buttons.展示面板'))],
  ['升级', 'PanelRoleLvupShow'],
  ['通关'],
  ['更多游戏', 'PanelTryGame'],
  ['获得分享0', 'PanelItemGet'],
  ['获得分享1', 'PanelItemGet'],
  ['招财猫', 'PanelCat'],
  ['随机得到物品', 'DebugMain'],
  ['神秘舞会', 'PanelDanceDraw'],
  ['我的拍档', 'PanelCpTest'],
  ['彩妆课堂', 'PanelClassRoom'],
  ['解锁孔雀', 'PanelDanceRoleGet'],
  ['解锁契约角色'],
  ['水晶鞋', 'PanelShoeSelect'],
  ['美甲', 'PanelManicurePreview'],
  ['美甲加心'],
  ['美甲心清空'],
  ['拍档图鉴', 'PanelCpBooks'],
  ['水晶鞋彩蛋', 'PanelShoeColorEggs'],
  ['退出弹窗', 'PanelDialog'],
  ['加快一天', undefined, () => shows('加快1天')],
  ['所有部件'],
  ['Stat面板', 'DebugMain', () => shows('Draw calls')],
  ['编shader'],
  ['删除存档'],
]

test('the settings and the test banner reach the tools', async () => {
  await inside(player.page, 'knockAtBothDoors')
  await player.sees('DebugBanner')
  await player.sees('DebugMain')
  await player.seesNo('PanelPanelLoading')
  await developer.look('DebugMain')
  // The one on top of the table is the button for crash reports, which has its own test at the
  // end. A button added to the menu without a row here makes this fail.
  expect(await player.ask('value', 'DebugMain.btnContent.numChildren')).toBe(BUTTONS.length + 1)
  await developer.key('Control+f')
  await player.touch({ x: 200, y: 740 })
  await player.seesNo('DebugMain')
  await player.seesNo('DebugBanner')
})

test('letters switch the language, unless they are typed into a field', async () => {
  const language = async () => JSON.stringify((await player.ask('save')).mgrI18n1)
  const english = await language()
  await developer.choose('特效')
  await player.touch(middleOf(await player.settled('DebugEffect.filter')))
  // The word holds both `c` and `e`, which act as shortcuts outside a field: further down, `e`
  // changes the language and `c` asks whether to clear the save. Here they may only reach the
  // filter, which then matches no effect.
  await player.page.keyboard.type('tcj_e')
  await player.frames(2)
  expect(await player.ask('value', 'DebugEffect.filter.text')).toBe('tcj_e')
  expect(await player.ask('value', 'DebugEffect.effects.entries')).toEqual([])
  expect(await player.ask('panels')).not.toContain('PanelDialog')
  expect(await language()).toBe(english)
  await player.tap('DebugEffect.buttons.X')
  await developer.key('e')
  expect(await language()).not.toBe(english)
  // Puts English back, since the tests that follow go on in the same game.
  await developer.key('q')
  expect(await language()).toBe(english)
  // This only raises the question. Going home closes it without an answer, so the save stays for
  // the tests below.
  await developer.key('c')
  await shows('是否清除存档?')
  await inside(player.page, 'goHome')
})

test.each(BUTTONS)('the button %s works without an error', async (label, opens, then) => {
  // The game's list keeps growing over the whole file, so its length is noted and only later
  // entries are held against this button. The console's list is simply emptied.
  const known = (await player.ask('errors')).length
  developer.complaints.length = 0
  try {
    // The list has to be cut before the button is tapped, and it stays cut for the buttons after
    // it.
    if (label === '编shader') await inside(player.page, 'listFewModels')
    await developer.choose(label)
    if (opens) await player.sees(opens, 10)
    await then?.()
    // Leaves time for errors that come only after the panel has opened.
    await player.pass(0.7)
    if (opens?.startsWith('Debug')) await developer.look(`${opens}-${label}`)
    // A choice closes the menu, except in the rows that name `DebugMain` as what they open. So
    // rows without a panel are also checked: the menu must be gone.
    expect((await player.ask('panels')).includes('DebugMain')).toBe(opens === 'DebugMain')
    await player.seesNo('PanelGameLoading1')
  } finally {
    // Done even when the button has failed, so that one broken button does not bring down all
    // those after it.
    await inside(player.page, 'goHome')
    await player.sees('PanelMain')
  }
  expect([...(await player.ask('errors')).slice(known), ...developer.complaints]).toEqual([])
})

test('the last button files a crash report', async () => {
  await developer.choose('上传日志')
  // Only the start is compared, up to three digits of a number that changes from run to run;
  // whatever follows is left open. This error is made on purpose, so here it is looked for and not
  // counted as a failure.
  expect((await player.ask('errors')).at(-1)).toMatch(/^test err: Error: random error:\d{3}/)
})
