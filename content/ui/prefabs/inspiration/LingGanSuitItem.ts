import { buttonWords, image, words } from '../../compose'

/** A suit's card: its picture and its value; in the pick list also what it would add, and whether it takes a video. */
export default image('pnl_outside/bg_card', { width: 130, height: 180 }, [
  image('', { name: 'cc_icon', y: -17, width: 98, height: 140 }),
  image('icons/star', { x: -38, y: 64, width: 28, height: 28 }),
  words('head', { name: 'cc_valueLabel', x: 14, y: 65, width: 76, fontSize: 28 }),
  image('btns/video', { name: 'cc_adv', x: -44, y: -74, width: 44, height: 44 }),
  image('kit/round-swap', { name: 'cc_swapMark', x: 40, y: -74, width: 44, height: 44 }),
  // Below the card, where it covers neither the suit nor its value.
  image('kit/btn-gold-56', { name: 'cc_gainMark', y: 100, width: 124, height: 56, scaleX: 0.62, scaleY: 0.62 }, [
    buttonWords('gold', 32, { name: 'cc_gainLabel', y: -3, width: 100 }),
  ]),
])
