/*
 * Lays out an advert card with blank slots for picture, title and text.
 */
import { advertTag, button, dialog, image, touchArea, words } from '../../compose'

/**
 * The order matters for touches: the large area comes first, then the small one over the picture,
 * then the button, so the later ones are not covered.
 */
export default dialog({ width: 460, height: 590, skin: 'kit/frame' }, [
  image('kit/well', { y: -96, width: 384, height: 284 }),
  image('', { name: 'cc_icon', y: -96, width: 368, height: 268 }),
  advertTag({ x: -132, y: -212 }),
  words('head', { name: 'cc_title', y: 74, width: 380, height: 36, fontSize: 26 }),
  words('body', { name: 'cc_desc', y: 128, width: 380, height: 64, fontSize: 20, wordWrap: true }),
  touchArea('cc_buttonPnlBig', { width: 430, height: 560 }),
  touchArea('cc_buttonPnlSmall', { y: -96, width: 384, height: 284 }),
  button({ name: 'cc_buttonClick', labelName: 'cc_textBtn', kind: 'advert', icon: 'gift', y: 210, width: 280 }),
])
