/*
 * Invites the player to share a video: the outfit to be had from it, two texts and the share
 * button.
 */
import { button, dialog, words } from '../../compose'
import { shareSuit } from './shareSuit'

export default dialog({ height: 760, y: 0, title: { key: 'video.8' } }, [
  ...shareSuit(-160),
  words('head', { name: 'cc_labelTips', key: 'video.9', y: 62, width: 390, height: 100, fontSize: 23, wordWrap: true }),
  words('note', { key: 'video.10', y: 164, width: 390, height: 90, wordWrap: true }),
  button({ name: 'cc_buttonShare', key: 'video.11', icon: 'share', width: 380, y: 272 }),
])
