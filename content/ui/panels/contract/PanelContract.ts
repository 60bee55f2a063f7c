import { backButton, backdrop, button, card, component, group, image, panel, ribbon, words } from '../../compose'
import { arrivalButtons } from './arrivalButtons'

/** Roles of the dolls in the order of their contracts, and what leads to those that cannot be chosen at first. */
const DOLLS: { role: number; source?: string }[] = [
  { role: 1 },
  { role: 2 },
  { role: 7 },
  { role: 24 },
  { role: 9 },
  { role: 25 },
  { role: 26 },
  { role: 3, source: 'panelContract.16' },
  { role: 27, source: 'panelContract.16' },
  { role: 28, source: 'panelContract.17' },
  { role: 29, source: 'panelContract.18' },
  { role: 30, source: 'panelDancePreview.1' },
]

/** Three in a row, the last one alone in the middle; code finds other places for all twelve. */
const place = (index: number) => ({
  x: index === 6 ? 0 : ((index % 3) - 1) * 168,
  y: -279 + Math.floor(index / 3) * 242,
})

const doll = ({ role, source }: (typeof DOLLS)[number], index: number) =>
  group(
    {
      name: `cc_toggleContract${index}`,
      ...place(index),
      width: 170,
      height: 274,
      scaleX: 0.8,
      scaleY: 0.8,
      visible: false,
      scripts: [component('UIToggle')],
    },
    [
      card({ name: 'off', width: 170, height: 274 }),
      // The gold that frames it covers its rim.
      card({ name: 'on', width: 170, height: 266, visible: false }, [], true),
      image('kit/well', { y: -34, width: 150, height: 186 }),
      image('kit/halo-150', { y: -52, width: 150, height: 150 }),
      group({ y: -34, width: 150, height: 186, clip: 16 }, [
        // Code names them: the screen does not wait for its dolls.
        image('', { name: `cc_portrait${index}`, y: 14, width: 158, height: 158 }),
      ]),
      words('head', {
        name: 'name',
        key: `role_db.${role}`,
        y: source ? 77 : 93,
        width: 150,
        // Long names may take two lines.
        height: 46,
        leading: -7,
        fontSize: 27,
      }),
      ...(source
        ? [
            image('icons/lock', { name: 'spriteLockFateTest', x: 54, y: 30, width: 48, height: 48 }),
            words('link', {
              name: 'spriteFateTest',
              key: source,
              y: 110,
              width: 148,
              height: 30,
              fontSize: 22,
              minScale: 0.7,
            }),
          ]
        : [
            // Within the gold that frames the chosen one.
            image('kit/film-badge', { name: 'adv', x: 46, y: 32, width: 54, height: 42, visible: false }),
            image('icons/lock', { name: 'lock', x: 54, y: 30, width: 48, height: 48, visible: false }),
          ]),
    ],
  )

export default panel([
  backdrop('res/ui/bg/contract_bg.jpg', [ribbon({ key: 'panelContract.19', fontSize: 32 }, { y: -460 })]),
  group(
    {
      name: 'cc_contractNode',
      centerX: 0,
      centerY: 0,
      scripts: [component('UIToggleGroup', { allowSwitchOff: true })],
    },
    DOLLS.map(doll),
  ),
  group({ name: 'cc_layoutBtn', bottom: 78, centerX: 0, scripts: [component('UIHVLayout', { space: 10 })] }, [
    group({ width: 280, height: 84 }, [
      button({ name: 'cc_buttonOk', key: 'panelContract.1', width: 280, height: 84 }),
      image('kit/film-badge', { name: 'cc_spriteBtnAdvFlag', x: 124, y: -38, width: 60, height: 46, visible: false }),
    ]),
  ]),
  ...arrivalButtons(),
  backButton({ left: 14, top: 22 }),
])
