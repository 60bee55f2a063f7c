import { button, circling, closeButton, group, image, languageImage, panel, words } from '../../compose'

/** Lies over the customer's words on the result card; the card's own button stays free below it. */
export default panel([
  image('kit/frame', { name: 'cc_bg', y: 262, width: 548, height: 232, mouseEnabled: true }, [
    words('head', { key: 'panelOverRemedy.1', y: -62, width: 450, height: 44, fontSize: 27 }),
    circling({ x: -146, y: 4 }, [image('kit/halo', { width: 120, height: 120 })], 24),
    image('icons/star', { x: -146, y: 4, width: 72, height: 72 }),
    languageImage('pnl_over_03.png', { name: 'cc_spriteSuper', x: -146, y: 56 }),
    button({
      name: 'cc_buttonSuper',
      kind: 'advert',
      key: 'panelOverRemedy.2',
      iconName: 'cc_spriteAdFlag',
      labelName: 'cc_labelSuper',
      x: 96,
      y: 2,
      width: 260,
    }),
    group({ x: 96, y: 60 }, [
      words('link', { name: 'cc_labelRewardText', key: 'panelOver.2', x: -18, width: 110, fontSize: 22 }),
      image('icons/diamond', { x: 52, width: 36, height: 36 }),
    ]),
    closeButton({ x: 250, y: -108 }),
  ]),
])
