import { group, image, ribbon, words, type Spec } from '../../compose'

/** What the screens of the crystal shoe have in common. */

export const title = (name: string, subtitle: string) => [
  ribbon({ name, fontSize: 34 }, { y: 54 }),
  words('over', { name: subtitle, y: 114, width: 480, fontSize: 22 }),
]

/** The princess's picture in a golden frame, behind four panes of frosted glass. */
export const pieceBoard = (spec: Spec) =>
  group({ name: 'cc_spritePieces', ...spec }, [
    image('res/ui/pnl_shoe_select/role_head.jpg', { width: 222, height: 222 }),
    ...[0, 1, 2, 3].map((piece) =>
      image('pnl_shoe_select/cover', {
        name: `piece${piece + 1}`,
        x: piece % 2 ? 55 : -55,
        y: piece < 2 ? -55 : 55,
        width: 110,
        height: 110,
      }),
    ),
    image('pnl_shoe_select/frame', { width: 252, height: 252 }),
  ])

/** Its tail is on the left, or with `side` -1 on the right. */
export const speech = (width: number, height: number, spec: Spec, side = 1) =>
  group({ name: 'cc_spriteDialog', ...spec }, [
    image('kit/bubble', { width, height, scaleX: side }),
    words('head', { name: 'cc_textDialog', width: width - 36, height: height - 20, fontSize: 23, wordWrap: true }),
  ])
