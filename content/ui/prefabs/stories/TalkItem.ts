import { card, group, image, words } from '../../compose'

const side = (name: 'left' | 'right', sign: number) =>
  group({ name: `cc_${name}Pnl` }, [
    card(
      { name: `cc_${name}Bg`, x: -sign * 42, width: 330, height: 126 },
      [words('body', { name: `cc_${name}Text`, y: -3, width: 292, height: 108, fontSize: 21, wordWrap: true })],
      sign > 0,
    ),
    image('', { name: `cc_${name}Head`, x: sign * 170, y: -18, width: 84, height: 84 }),
    ...(sign > 0 ? [image('kit/tick', { name: 'cc_readed', x: -198, y: 48, width: 30, height: 30 })] : []),
  ])

/** A line of the chat: the speaker's head beside her words. */
export default group({ width: 444, height: 144 }, [side('left', -1), side('right', 1)])
