import { button, circling, group, image, languageImage, night, panel } from '../../compose'
import { arrivalButtons } from '../contract/arrivalButtons'
import { corner, halcyria } from './ballroom'

export default panel([
  night(),
  group({ name: 'cc_nodeAll' }, [
    circling({ y: -60 }, [image('kit/rays', { width: 820, height: 820 })], 24),
    halcyria({ y: -70, scaleX: 1.35, scaleY: 1.35 }),
    languageImage('pnl_dance_contract_01.png', { y: -360, width: 460, height: 68 }),
    button({ name: 'cc_buttonOk', key: 'panelDanceRoleGet.1', y: 310, width: 340, height: 84 }),
  ]),
  ...arrivalButtons(),
  corner(),
])
