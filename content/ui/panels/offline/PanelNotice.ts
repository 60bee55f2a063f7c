/*
 * Lays out a notice with a mood face beside coins, a body text and one button.
 */
import { COMMON, button, dialog, image, words } from '../../compose'

/**
 * With close set to false, cc_btnOk is the one button laid out here.
 */
export default dialog({ height: 500, title: { key: COMMON.hint }, close: false }, [
  image('kit/halo', { y: -96, width: 230, height: 230 }),
  image('kit/crest', { x: -50, y: -112, width: 190, height: 81 }),
  image('icons/mood', { x: -50, y: -109, width: 84, height: 84 }),
  image('pnl_gift/coins', { x: 92, y: -84, width: 126, height: 119 }),
  words('body', { key: 'panelNotice.1', y: 54, width: 384, height: 100, fontSize: 26, wordWrap: true }),
  button({ name: 'cc_btnOk', key: 'panelNotice.2', y: 160, width: 220 }),
])
