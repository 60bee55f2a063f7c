/*
 * Lets the player choose between two ways into the partner test, and shows a manicure strip with
 * three hearts below them. Both choices are made by one helper that varies the card, the heading,
 * the button and the pictures. The doll's picture starts blank, and the full hearts start hidden
 * over the gray ones. The back button and the book button stand in the upper corners.
 */
import type { SceneNode } from '../../../../src/engine/2d/sceneFormat'
import { backButton, backdrop, button, buttonWords, group, image, languageImage, panel, words } from '../../compose'
import { letteredRibbon } from '../shoe/letteredRibbon'
import { clueButton } from '../shoe/clueButton'

const ART = 'pnl_cp_test_preview'

/**
 * The id serves twice: in lower case it picks the card picture, as in card_my, and as written it
 * ends the heading's name, as in cc_spriteMy. The clip keeps the pictures inside the card, and the
 * clouds come after them to cover their lower part.
 */
const mode = (x: number, id: 'My' | 'Rz', heading: string, buttonName: string, pictures: SceneNode[]) =>
  image(`${ART}/card_${id.toLowerCase()}`, { x, y: -120, width: 256, height: 390 }, [
    group({ width: 244, height: 384, clip: true }, pictures),
    image(`${ART}/clouds`, { y: 119, width: 251, height: 150 }),
    languageImage(`${ART}_${heading}.png`, { name: `cc_sprite${id}`, y: -156, width: 236, height: 49 }),
    button({ name: buttonName, key: 'panelCpTestPreview.1', y: 142, width: 210 }),
  ])

const heart = (number: number) => {
  // Hearts 1, 2 and 3 stand at x 36, 118 and 200. Half scale makes them 75 px wide, which leaves 7
  // px between them.
  const place = { x: 118 + (number - 2) * 82, y: -8, width: 150, height: 130, scaleX: 0.5, scaleY: 0.5 }
  // Both states share one place, so a full heart covers its gray one exactly when it is shown.
  return {
    empty: image(`${ART}/heart`, { name: `cc_imageGrayHeart${number}`, ...place, gray: true, alpha: 0.55 }),
    full: image(`${ART}/heart`, { name: `cc_spriteHeart${number}`, ...place, visible: false }),
  }
}
/**
 * Built once, because the panel takes the gray hearts first and the full ones after them, which
 * keeps the full ones on top.
 */
const hearts = [1, 2, 3].map(heart)

export default panel([
  backdrop('res/ui/bg/partner_bg.jpg'),
  mode(-138, 'My', '06', 'cc_buttonRandom', [
    image(`${ART}/stranger`, { x: 58, y: -4, width: 144, height: 192 }),
    // So high that her dress shows over the clouds.
    image('', { name: 'cc_spriteDoll', x: -36, y: -15, width: 182, height: 182 }),
  ]),
  mode(138, 'Rz', '05', 'cc_buttonFixed', [image('res/texture/couple/0.webp', { y: -12, width: 244, height: 244 })]),
  image(`${ART}/pnl_nail`, { name: 'cc_spriteManicure', y: 224, width: 528, height: 230 }, [
    languageImage(`${ART}_04.png`, { name: 'cc_spriteHd', x: 118, y: -78, width: 270, height: 46 }),
    image('btns/btn_blue2', { name: 'buttonGo', x: 118, y: 68, width: 190, height: 72 }, [
      buttonWords('lilac', 30, { key: 'questItemDaily.3', y: -3, width: 140, height: 56 }),
    ]),
    ...hearts.map(({ empty }) => empty),
    ...hearts.map(({ full }) => full),
  ]),
  clueButton('crown', { name: 'cc_buttonColorEggZolvenna', x: -226, y: -352 }),
  group({ top: 0, centerX: 0 }, [
    letteredRibbon('cc_spriteTitle', `${ART}_03.png`, 320, { y: 56 }),
    words('over', { name: 'cc_labelTitle', key: 'panelCpTestPreview.2', y: 118, width: 260, fontSize: 24 }),
  ]),
  image('kit/plate', { name: 'cc_buttonCpBooks', right: 16, top: 18, width: 86, height: 86 }, [
    image('icons/couple', { y: -6, width: 66, height: 66 }),
    languageImage(`${ART}_01.png`, { y: 44, width: 104, height: 36 }),
  ]),
  backButton({ left: 14, top: 22 }),
])
