import { backdrop, circling, group, image, node, panel, words } from '../../compose'

export default panel([
  backdrop('res/ui/pnl_loading/loading_bg2.jpg', [
    image('pnl_loading/img', { y: -206, width: 460, height: 520 }),
    image('pnl_loading/role1', { y: -180, width: 330, height: 440 }),
    image('pnl_loading/img2', { y: 352, width: 480, height: 172 }),
    // The lipstick draws a ring round the mirror: code puts it where the target is.
    circling({ y: -206 }, [group({ name: 'cc_followTarget', x: 214 })], 6),
    image('pnl_loading/lipstick', { name: 'cc_kouHong', width: 64, height: 84 }),
  ]),
  // Code moves the logo to 723: between the mirror and what lies on the table.
  group({ centerX: 0, centerY: -562 }, [image('', { name: 'cc_spriteLogo', y: 723, width: 480, height: 226 })]),
  node('Box', { name: 'cc_topNode', top: 0, centerX: 0 }),
  group({ name: 'cc_nodetipsLabel', bottom: 120, centerX: 0 }, [
    words('light', { text: '健康游戏忠告', y: -60, width: 500, font: 'Display', fontSize: 24 }),
    words('light', {
      text: '抵制不良游戏，拒绝盗版游戏。注意自我保护，谨防受骗上当。',
      y: -26,
      width: 540,
      fontSize: 18,
    }),
    words('light', {
      text: '适度游戏益脑，沉迷游戏伤身。合理安排时间，享受健康生活。',
      y: 2,
      width: 540,
      fontSize: 18,
    }),
  ]),
  words('light', { name: 'cc_licenceInfo', bottom: 14, centerX: 0, width: 540, height: 24, fontSize: 16 }),
  words('over', {
    name: 'cc_progressLabel',
    text: '0%',
    centerX: 0,
    bottom: 56,
    width: 120,
    height: 48,
    fontSize: 34,
    stroke: 8,
  }),
])
