import { COMMON, advertCard, button, closeButton, group, image, mask, panel, stars } from '../../compose'

const TOP = -330

export default panel([
  mask(),
  // As high as the card is with an advert in it.
  group({ name: 'cc_bg', y: 30, width: 492, height: 550 }, [
    group({ y: 55 }, [
      image('kit/frame-petal', { name: 'cc_bgImage', y: TOP, anchorY: 0, width: 492, height: 460, mouseEnabled: true }),
      image('kit/halo', { y: -184, width: 236, height: 236 }),
      image('', { name: 'cc_icon', y: -188, width: 152, height: 152 }),
      image('', { name: 'cc_tag1', x: 150, y: -214, width: 48, height: 48 }),
      image('', { name: 'cc_tag2', x: 150, y: -160, width: 48, height: 48 }),
      stars({ y: -60 }, 38),
      advertCard('cc_advNode', { y: 16, scaleX: 0.92, scaleY: 0.92, visible: false }),
      group({ name: 'cc_btnNode', y: 20 }, [
        button({ name: 'cc_buttonOk', key: COMMON.ok, y: 14, width: 220 }),
        button({ name: 'cc_buttonGet', labelName: 'cc_getLabel', y: 14, width: 380 }),
      ]),
      closeButton({ x: 234, y: TOP + 2 }),
    ]),
  ]),
])
