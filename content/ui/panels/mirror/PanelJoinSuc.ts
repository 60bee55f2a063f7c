/*
 * Lays out a small dialog with a circling halo behind a picture and a text slot, cc_desc, that
 * starts empty.
 */
import { button, circling, dialog, image, words } from '../../compose'
import { letteredRibbon } from '../shoe/letteredRibbon'

/**
 * The button borrows its words from panelItemGet.1, so a new text under that key shows here too.
 */
export default dialog({ height: 500 }, [
  letteredRibbon('cc_spriteEnd', 'pnl_ssz_05.png', 400, { y: -246 }),
  image('kit/crest', { y: -294, width: 136, height: 58 }),
  circling({ y: -76 }, [image('kit/halo', { width: 280, height: 280 })], 24),
  image('pnl_ssz/entered', { y: -76, width: 190, height: 220 }),
  words('head', { name: 'cc_desc', key: 'panelJoinSuc.1', y: 74, width: 390, height: 66, fontSize: 24 }),
  button({ name: 'cc_buttonOk', key: 'panelItemGet.1', y: 156, width: 220 }),
])
