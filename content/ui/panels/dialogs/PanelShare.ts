import { button, dialog, group, textButton, words } from '../../compose'

export default dialog({ height: 470, title: { key: 'schoolYearbookItem.2' } }, [
  group({ name: 'cc_buttonFullScreenShare', width: 492, height: 470 }),
  words('body', {
    name: 'cc_descLabel',
    text: '真漂亮！分享给更多的人看到吧！',
    y: -92,
    width: 384,
    height: 120,
    wordWrap: true,
    leading: 3,
  }),
  group({ name: 'cc_shareLayout', y: 24 }, [
    button({ name: 'buttonShare', labelName: 'shareBtnName', text: '分 享', icon: 'share', width: 280 }),
    words('note', { name: 'shareTip', text: '每日前3次分享奖励10钻石', y: 52, width: 380 }),
    textButton('buttonNoTks', { text: '不了，谢谢', y: 174 }),
  ]),
  button({ name: 'cc_buttonOk', key: 'panelItemGet.1', kind: 'secondary', y: 140 }),
])
