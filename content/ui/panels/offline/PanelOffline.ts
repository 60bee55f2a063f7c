/*
 * Offers two coin rewards, one above the other, under a moon in a circling halo: a plain one and a
 * bigger one behind an advert button. Both cards are built by the same offer helper and differ in
 * treasure, heading, count label and button.
 */
import { button, card, circling, dialog, group, image } from '../../compose'
import { offer } from '../gifts/offerCard'

/**
 * Cards 180 px high at y -120 and 68 leave 8 px between them; a greater height needs a wider step.
 */
const size = { width: 420, height: 180 }

export default dialog({ width: 508, height: 676, title: { key: 'panelOffline.3' } }, [
  circling({ y: -190 }, [image('kit/halo', { width: 250, height: 250 })], 24),
  image('pnl_gift/moon', { y: -190, width: 300, height: 190 }),
  group({ y: 126 }, [
    card(
      { name: 'cc_smallNode', y: -120, ...size },
      offer({
        treasure: 'purse',
        heading: ['cc_spriteTitle', 'pnl_offline_02.png'],
        count: ['cc_smallCount', 'coin'],
        button: button({ name: 'cc_buttonGet', kind: 'gold', key: 'panelOffline.1', height: 56, width: 216 }),
      }),
    ),
    card(
      { name: 'cc_bigNode', y: 68, ...size },
      offer({
        treasure: 'coin_chest',
        heading: ['cc_spriteTlite2', 'pnl_offline_01.png'],
        count: ['cc_bigCount', 'coin'],
        button: button({ name: 'cc_buttonAdv', kind: 'advert', key: 'panelOffline.2', height: 56, width: 216 }),
      }),
    ),
  ]),
])
