import { button, circling, closeButton, group, image, languageImage, panel, words } from '../../compose'

/** Lies over the customer's words on the result card, between the medal above and the card's own button below. */
export default panel([
  image('kit/frame', { name: 'cc_bg', y: 273, width: 548, height: 210, mouseEnabled: true }, [
    circling({ x: -146, y: -6 }, [image('kit/halo', { width: 120, height: 120 })], 24),
    words('head', { key: 'panelOverRemedy.1', y: -66, width: 450, height: 44, fontSize: 27 }),
    image('icons/star', { x: -146, y: -6, width: 72, height: 72 }),
    languageImage('pnl_over_03.png', { name: 'cc_spriteSuper', x: -146, y: 46 }),
    button({
      name: 'cc_buttonSuper',
      kind: 'advert',
      key: 'panelOverRemedy.2',
      iconName: 'cc_spriteAdFlag',
      labelName: 'cc_labelSuper',
      x: 96,
      y: -8,
      width: 260,
    }),
    group({ x: 96, y: 50 }, [
      words('link', { name: 'cc_labelRewardText', key: 'panelOver.2', x: -18, width: 110, fontSize: 22 }),
      image('icons/diamond', { x: 52, width: 36, height: 36 }),
    ]),
    closeButton({ x: 250, y: -97 }),
  ]),
])
