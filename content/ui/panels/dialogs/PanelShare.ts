import { COMMON, button, dialog, group, image, textButton, words } from '../../compose'

export default dialog({ height: 520, title: { key: COMMON.hint } }, [
  group({ name: 'cc_buttonFullScreenShare', width: 492, height: 520 }),
  group({ name: 'cc_picture', y: -158 }, [
    image('kit/halo', { width: 170, height: 170 }),
    image('icons/camera', { width: 110, height: 110 }),
  ]),
  words('body', {
    name: 'cc_descLabel',
    text: '',
    y: -74,
    width: 384,
    height: 76,
    wordWrap: true,
    leading: 3,
  }),
  group({ name: 'cc_shareLayout', y: 6 }, [
    button({ name: 'buttonShare', labelName: 'shareBtnName', text: '', icon: 'share', width: 280 }),
    words('note', { name: 'shareTip', key: 'prompts.23', y: 52, width: 380 }),
    // Above the other button, at which a hand points that would cover it.
    textButton('buttonNoTks', { key: 'prompts.24', y: 92 }),
  ]),
  button({ name: 'cc_buttonOk', key: 'panelItemGet.1', kind: 'secondary', y: 164 }),
])
