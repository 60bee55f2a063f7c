/*
 * Shows samples of buttons, bars, cells, text roles, number fonts and icons together on one panel.
 * Most samples go through `row`, which centres a line of nodes; the text, font and icon grids work
 * out column and row from the index instead. The samples carry fixed texts or none, and the names
 * passed explicitly are empty, as the page is only for looking at.
 */
import type { SceneNode } from '../../../../src/engine/2d/sceneFormat'
import {
  backButton,
  bar,
  button,
  card,
  closeButton,
  group,
  image,
  menuButton,
  panel,
  redDot,
  ribbon,
  stars,
  textButton,
  words,
  type ButtonSpec,
  type Role,
} from '../../compose'
import { icons } from '../../icons'

/** The whole kit on one page, for those who compose screens: twice the canvas, shown at half its size. */

const row = (y: number, gap: number, things: SceneNode[]) =>
  things.map((thing, i) => {
    // Centred on 0: six things with a gap of 182 stand at -455, -273, -91, 91, 273 and 455. An odd
    // number puts the middle one on 0.
    const x = (i - (things.length - 1) / 2) * gap
    // Copies the node and its props, so the one passed in is left as it was. An x or y it already
    // had is replaced, the other props are kept.
    return { ...thing, props: { ...thing.props, x, y } }
  })

/**
 * Columns of the button table; the index also picks the label, so this list and `labels` must keep
 * the same length and order.
 */
const kinds: ButtonSpec['kind'][] = ['primary', 'secondary', 'advert', 'gold', 'lilac', 'disabled']
const labels = ['确 定', 'Cancel', 'Nhận', 'Claim', '300', 'Wait']
/**
 * One line for each height, at -900, -804 and -708. `flatMap` joins the three lines of six into
 * one flat list of 18 nodes, ready to be spread into the page.
 */
const buttons = ([84, 72, 56] as const).flatMap((height, line) =>
  row(
    -900 + line * 96,
    182,
    kinds.map((kind, i) => button({ name: '', kind, height, width: 170, text: labels[i] })),
  ),
)

/**
 * Endings of the `kit/round-` pictures. With the close button and the plus after them they make 13
 * things, which `row` spreads from -504 to 504 on a page that reaches 576 to either side.
 */
const rounds = [
  'back',
  'settings',
  'question',
  'reset',
  'share',
  'swap',
  'camera',
  'plus',
  'calendar',
  'sound',
  'music',
]
/**
 * Shown three to a line: `over`, at index 4, gets x 0 and y -40 + 48 = 8.
 */
const roles: Role[] = ['head', 'body', 'note', 'link', 'over', 'count']
/**
 * Mixes Vietnamese accents with Chinese characters, to show in each role how both scripts look and
 * fit.
 */
const sample = 'Hoàn thành ủy thác 恭喜'

/**
 * At half scale the page of 1152 by 2048 takes 576 by 1024. Icons come straight from the table, 13
 * to a line from y 350 in steps of 84, so a new one appears by itself. Eight lines fit, which is
 * 104 icons; a ninth would be centred at 1022 and cross the lower edge at 1024.
 */
export default panel([
  image('res/ui/bg/contract_bg.jpg', { width: 768, height: 1252 }),
  group({ scaleX: 0.5, scaleY: 0.5, width: 1152, height: 2048 }, [
    ...buttons,
    ...row(-604, 84, [...rounds.map((name) => image(`kit/round-${name}`)), closeButton(), image('kit/add')]),
    ...row(-510, 380, [
      ribbon({ text: 'Parabéns!' }, {}, 320),
      ribbon({ text: 'Gợi ý' }, {}, 320, 'gold-'),
      image('kit/toast', { width: 340, height: 58 }, [words('light', { text: 'Preparando o anúncio', width: 230 })]),
    ]),
    ...row(-410, 260, [
      bar('', 'rose', { width: 240, height: 34 }, [words('count', { text: '2/3', width: 80 })]),
      bar('', 'honey', { width: 240, height: 34 }),
      bar('', 'mint', { width: 240, height: 26 }),
      bar('', 'lilac', { width: 240, height: 26 }),
    ]),
    ...row(-270, 134, [
      ...[1, 2, 3, 4, 5].map((quality) =>
        image(`kit/cell-${quality}`, { width: 112, height: 136 }, [stars({ y: 46 }, 19)]),
      ),
      image('kit/cell-worn', { width: 112, height: 136 }, [image('kit/tick', { x: 46, y: -58 })]),
      card({ width: 112, height: 136 }),
      card({ width: 112, height: 136 }, [], true),
    ]),
    ...row(-130, 118, [
      image('kit/toggle-on'),
      image('kit/toggle-off'),
      image('kit/check-on'),
      image('kit/check-off'),
      image('kit/slider-knob'),
      redDot(),
      image('kit/tick'),
      image('kit/film-badge'),
      image('kit/spinner', { width: 90, height: 90 }),
    ]),
    ...roles.map((role, i) =>
      words(role, { text: sample, x: ((i % 3) - 1) * 360, y: -40 + Math.floor(i / 3) * 48, width: 340 }),
    ),
    ...['num_score', 'num_over', 'num_rank', 'num_laji', 'num_class', 'num_math'].map((font, i) =>
      words('head', {
        text: '0123456789',
        font: `res/font/${font}.fnt`,
        fontSize: 40,
        x: ((i % 3) - 1) * 360,
        y: 66 + Math.floor(i / 3) * 54,
        width: 340,
      }),
    ),
    ...row(230, 120, [
      menuButton('shop', { name: '', text: 'Cat Shop' }, [redDot({ x: 34, y: -34 })]),
      menuButton('quest', { name: '', text: 'Nhiệm vụ' }),
      menuButton('cap', { name: '', text: '美妆课堂' }),
      backButton({ name: '' }),
      textButton('', { text: 'No, thanks', width: 130 }),
      image('kit/pill', { width: 150, height: 42 }, [words('head', { text: '128.5K', width: 90, fontSize: 22 })]),
      image('kit/bubble', { width: 170, height: 90 }, [words('note', { text: 'Thank you!', width: 140 })]),
    ]),
    ...Object.keys(icons).map((name, i) =>
      image(`icons/${name}`, { x: ((i % 13) - 6) * 86, y: 350 + Math.floor(i / 13) * 84, width: 72, height: 72 }),
    ),
  ]),
])
