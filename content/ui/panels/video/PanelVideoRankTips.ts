/*
 * Explains sharing in three steps, one card under another, with a share button below.
 */
import { button, card, dialog, image, words } from '../../compose'

/**
 * `i` sets both place and text: 0, 1 and 2 give y -170, -50 and 70 with `video.12` to `video.14`,
 * so the icons must keep the order of those texts.
 */
const step = (icon: string, i: number) =>
  card({ y: -170 + i * 120, width: 400, height: 110 }, [
    image('kit/well', { x: -144, y: -2, width: 86, height: 86 }),
    image(`icons/${icon}`, { x: -144, y: -2, width: 70, height: 70 }),
    words('body', { key: `video.${12 + i}`, x: 48, y: -2, width: 270, height: 96, wordWrap: true }),
  ])

export default dialog({ height: 600, title: { key: 'video.8' } }, [
  ...['dance', 'share', 'ranking'].map(step),
  button({ name: 'cc_buttonShare', key: 'video.15', icon: 'share', width: 360, y: 196 }),
])
