import {
  backdrop,
  button,
  circling,
  closeButton,
  group,
  image,
  languageImage,
  panel,
  ribbon,
  words,
} from '../../compose'
import { themeCard } from './shared'

const PHOTO = { width: 252, height: 420 }
const ASIDE = { Left: -143, Right: 143 }

/** As small as still fills the card on every phone, and as high: her plaits and her dress are part of the picture. */
const SEEN = { y: -26, scaleX: 0.78, scaleY: 0.78 }

/** Light behind the winner, and behind the loser's card as well. */
const joy = (which: 'Left' | 'Right') =>
  group({ name: `cc_joy${which}`, x: ASIDE[which] * 0.8, visible: false }, [
    circling({}, [image('kit/rays-white', { width: 700, height: 700, alpha: 0.8 })], 24),
  ])

/** One side of the game: a photo with its name and score. Code slides the box and lets the card grow or fade. */
function side(which: 'Left' | 'Right') {
  const own = which === 'Right'
  return group({ name: `cc_box${which}` }, [
    group({ name: `cc_card${which}`, x: ASIDE[which], rotation: own ? 2 : -2 }, [
      group({ name: `cc_spriteMask${which}`, ...PHOTO, clip: true }, [
        group({ name: `cc_spriteRole${which}`, ...SEEN }),
      ]),
      image(own ? 'pnl_pvp/frame_own' : 'pnl_pvp/frame_rival', { width: PHOTO.width + 22, height: PHOTO.height + 22 }),
      languageImage(own ? 'pnl_pvp_over_02.png' : 'pnl_pvp_over_01.png', {
        name: own ? 'cc_spriteMy' : 'cc_spriteEnemy',
        y: 140,
        width: 112,
        height: 42,
      }),
      image('kit/card', { y: 218, width: 236, height: 128 }, [
        words('head', { name: `cc_roleName${which}`, y: -36, width: 210 }),
        words('over', {
          name: `cc_score${which}`,
          text: '0',
          y: 16,
          width: 200,
          height: 70,
          fontSize: 66,
          font: 'res/font/num_over.fnt',
        }),
      ]),
      image('pnl_pvp/crown', { name: `cc_crown${which}`, y: -250, width: 130, height: 130, visible: false }),
    ]),
  ])
}

export default panel([
  backdrop('res/ui/bg/pvp_versus.jpg'),
  group({ top: 0, centerX: 0 }, [themeCard({ y: 66 })]),
  group({ y: -76 }, [joy('Left'), joy('Right'), side('Left'), side('Right')]),
  image('pnl_pvp/versus', { name: 'cc_versus', y: -40, width: 130, height: 130 }),
  group({ name: 'cc_verdictNode', y: 290, visible: false }, [
    ribbon({ key: 'panelPvpOver.5' }, { name: 'cc_wonRibbon' }, 520, 'gold-'),
    ribbon({ key: 'panelPvpOver.6' }, { name: 'cc_lostRibbon' }, 520),
    words('over', { name: 'cc_promotion', y: 66, width: 540, fontSize: 27 }),
  ]),
  closeButton({ right: 18, top: 24 }),
  group({ bottom: 0, centerX: 0 }, [
    button({ name: 'cc_buttonOk', key: 'panelItemGet.1', y: -76, width: 280, height: 84 }),
  ]),
])
