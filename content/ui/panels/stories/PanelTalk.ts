/*
 * Shows a conversation on the same phone as the call, with a title, a scrolling list and a start
 * button below.
 */
import { backdrop, button, closeButton, image, list, panel, words } from '../../compose'
import { below, phone } from './phone'

/**
 * Shared by the well and the list, so the messages stay on their ground. It runs from 124 to 732
 * of the phone's 770.
 */
const CHAT = { ...below(124), anchorY: 0, width: 438, height: 608 }

export default panel([
  backdrop('res/ui/bg/phone_bg.jpg'),
  phone('cc_imageTalkBg', [
    words('over', { name: 'cc_titleName', ...below(84), width: 400, fontSize: 32, stroke: 8 }),
    image('kit/well', { name: 'cc_spriteTalkBg', ...CHAT }),
    list('cc_dialogScroll', CHAT, {
      vertical: true,
      horizontal: false,
      itemWidth: 438,
      itemHeight: 144,
      itemAnchorX: 0.5,
      itemAnchorY: 0.54,
    }),
  ]),
  closeButton({ right: 18, top: 24 }),
  button({ name: 'cc_buttonStart', key: 'panelTalk.1', bottom: 32, width: 340, height: 84 }),
])
