/*
 * Presents the outfit as a reward. The plain and the advert button share one place, so code has to
 * show just one.
 */
import { button, dialog, words } from '../../compose'
import { shareSuit } from './shareSuit'

export default dialog({ height: 640, title: { key: 'panelRoleLvup.1' }, crest: true }, [
  ...shareSuit(-100),
  words('head', { key: 'video.17', y: 114, width: 390, height: 70 }),
  button({ name: 'cc_buttonSure', kind: 'gold', key: 'video.18', width: 260, y: 212 }),
  button({ name: 'cc_buttonSureAd', kind: 'advert', key: 'video.19', width: 260, y: 212 }),
])
