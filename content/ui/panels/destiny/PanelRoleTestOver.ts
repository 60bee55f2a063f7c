import { backButton, backdrop, button, circling, group, image, panel, ribbon, words } from '../../compose'
import { arrivalButtons } from '../contract/arrivalButtons'

const BUTTON = { y: 432, width: 330, height: 84 } as const

export default panel([
  backdrop('res/ui/pnl_role_test/bg.jpg'),
  group({ name: 'cc_resultNode' }, [
    circling({ y: -60 }, [image('kit/rays-white', { width: 1000, height: 1000, alpha: 0.5 })], 24),
    ribbon({ key: 'panelRoleTestOver.1' }, { y: -444 }),
    words('over', { key: 'panelRoleTestOver.2', y: -376, width: 500, fontSize: 26 }),
    image('pnl_role_test/art_04', { name: 'cc_spriteMaskBg', y: -20, width: 427, height: 640 }),
    image('', { name: 'cc_spriteRole', y: 300, width: 441, height: 630, anchorY: 1 }),
    ribbon({ name: 'cc_labelName' }, { name: 'cc_nameNode', y: 322 }, 400, 'gold-'),
    button({ name: 'cc_buttonSwitch', key: 'panelRoleTestOver.5', ...BUTTON }),
    button({ name: 'cc_buttonAdv', key: 'panelRoleTestOver.3', kind: 'advert', ...BUTTON, width: 380 }),
    button({ name: 'cc_buttonOk', key: 'panelRoleTestOver.4', ...BUTTON }),
  ]),
  ...arrivalButtons(),
  backButton({ left: 14, top: 22 }),
])
