import { card, dialog, image } from '../../compose'

const languages = ['Zhcn', 'En', 'Id', 'Pt', 'Vi']
const ROW = { width: 388, height: 76 }

export default dialog(
  { height: 590, title: { key: 'panelSetting.1' } },
  languages.map((code, index) =>
    card({ name: `cc_button${code}`, y: (index - 2) * 88 + 6, ...ROW }, [
      card(
        { name: `cc_nodeChoice${code}`, ...ROW },
        [image('kit/tick', { x: 152, y: -2, width: 44, height: 44 })],
        true,
      ),
      image(`pnl_language/${code.toLowerCase()}`, { y: -2, x: -20, width: 300, height: 56 }),
    ]),
  ),
)
