import { advertCard, button, circling, dialog, group, image, languageImage, words } from '../../compose'

const rowY = (row: number) => -40 + row * 40
const number = { width: 36, fontSize: 24, font: 'res/font/num_rank.fnt' }
const template = { y: rowY(0), height: 38, fontSize: 20, visible: false }

const ranking = image('kit/well', { name: 'cc_rankNode', y: 92, width: 388, height: 216 }, [
  words('link', { name: 'cc_myRank', y: -82, width: 360, fontSize: 25 }),
  ...[1, 2, 3].map((place) =>
    image(`pnl_dialogs/medal_${place}`, { x: -160, y: rowY(place - 1), width: 36, height: 36 }, [
      words('count', { text: String(place), width: 36 }),
    ]),
  ),
  words('over', { name: 'cc_rank4', text: '4', x: -160, y: rowY(3), ...number }),
  words('body', { name: 'cc_templateName', x: -38, width: 190, align: 'left', ...template }),
  words('head', { name: 'cc_templateScore', x: 118, width: 124, align: 'right', ...template }),
])

const mood = image('kit/well', { name: 'cc_moodNode', y: 92, width: 388, height: 190 }, [
  image('icons/mood', { y: -42, width: 88, height: 88 }),
  words('body', { name: 'cc_descLabel', y: 46, width: 350, height: 84, wordWrap: true }),
])

export default dialog({ height: 690, y: -16 }, [
  languageImage('pnl_skincare_01.png', { name: 'cc_spriteScore', y: -359, width: 400, height: 124 }),
  circling({ x: -88, y: -192 }, [image('kit/halo', { width: 230, height: 230 })], 24),
  image('', { name: 'cc_spriteRole', x: -88, y: -192, width: 160, height: 160 }),
  image('icons/star', { x: 104, y: -230, width: 72, height: 72 }),
  words('over', { name: 'cc_myScore', x: 104, y: -158, width: 170, fontSize: 68, font: 'res/font/num_over.fnt' }),
  words('head', { name: 'cc_titleLabel', y: -60, width: 384, height: 76, fontSize: 27, wordWrap: true }),
  ranking,
  mood,
  group({ name: 'cc_btnNode', y: 256 }, [button({ name: 'cc_buttonOk', key: 'panelItemGet.1', width: 220 })]),
  advertCard('cc_advNode', { y: 408, visible: false }),
])
