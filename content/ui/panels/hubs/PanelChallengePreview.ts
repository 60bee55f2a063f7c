import {
  backButton,
  backdrop,
  button,
  component,
  image,
  languageImage,
  mask,
  panel,
  redDot,
  ribbon,
  words,
} from '../../compose'

interface Entry {
  /** In res/texture/news. */
  art: string
  lettering: [name: string, picture: string]
  hint: string
  /** The whole banner, and the button drawn on it. */
  names: [whole: string, go: string]
}

const entry = (y: number, { art, lettering, hint, names }: Entry) =>
  image(
    `res/texture/news/${art}.webp`,
    { name: names[0], y, width: 520, height: 290, scripts: [component('UIButton', { zoomScale: 1.04 })] },
    [
      languageImage(lettering[1], { name: lettering[0], x: -146, y: -58, width: 206, height: 118, rotation: -4 }),
      button({
        name: names[1],
        key: 'questItemDaily.3',
        x: -162,
        y: 84,
        width: 156,
        height: 56,
        children: [redDot({ x: 70, y: -24 })],
      }),
      image('kit/toast', { y: 172, width: 480, height: 52 }, [
        words('light', { key: hint, y: -2, width: 380, height: 44 }),
      ]),
    ],
  )

export default panel([
  mask(),
  backdrop('res/ui/bg/challenge_bg.jpg'),
  entry(-196, {
    art: 'mirror',
    lettering: ['cc_spriteBg1', 'pnl_challenge_preview_02.png'],
    hint: 'news.16',
    names: ['cc_buttonSzzFull', 'cc_spriteSzz'],
  }),
  entry(200, {
    art: 'contest',
    lettering: ['cc_spriteBg2', 'pnl_challenge_preview_01.png'],
    hint: 'news.15',
    names: ['cc_buttonPvpFull', 'cc_spritePvp'],
  }),
  ribbon({ key: 'news.21' }, { top: 22 }),
  backButton({ left: 14, top: 22 }),
])
