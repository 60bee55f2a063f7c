import { button, circling, dialog, image, strip, words, type WordsSpec } from '../../compose'
import { letteredRibbon } from '../shoe/letteredRibbon'

const entry = (key: string, value: WordsSpec, y: number) =>
  strip({ y, width: 392 }, [
    words('note', { key, x: -120, width: 112, fontSize: 22, align: 'left' }),
    words('head', { x: 60, width: 240, height: 50, ...value }),
  ])

export default dialog({ height: 620 }, [
  letteredRibbon('cc_spriteBg', 'pnl_pvp_04.png', 400, { y: -306 }, 'gold-'),
  circling({ y: -160 }, [image('kit/halo', { width: 230, height: 230 })], 24),
  image('pnl_pvp/cup', { y: -160, width: 150, height: 150 }),
  image('icons/lipstick', { x: -130, y: -140, width: 72, height: 72, rotation: -14 }),
  image('icons/brush', { x: 130, y: -140, width: 72, height: 72 }),
  entry('panelPvpCard.1', { name: 'cc_roleName' }, -24),
  entry('panelPvpCard.2', { key: 'panelPvpCard.5' }, 44),
  entry('panelPvpCard.3', { key: 'panelPvpCard.6' }, 112),
  button({ name: 'cc_buttonJoin', key: 'panelPvpCard.4', y: 208, width: 260 }),
])
