/*
 * Lays out an install prompt with a phone on a halo, a wrapped text and one button.
 */
import { button, dialog, image, words } from '../../compose'

export default dialog({ height: 470 }, [
  image('kit/halo', { y: -130, width: 190, height: 190 }),
  image('icons/phone', { y: -130, width: 120, height: 120 }),
  words('body', { key: 'platform.8', y: 26, width: 384, height: 130, wordWrap: true, leading: 3 }),
  button({ name: 'cc_buttonOk', key: 'platform.9', y: 150, width: 240 }),
])
