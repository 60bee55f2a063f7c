import { backButton, component, group, image, styleMedal, words, type Spec } from '../../compose'

/** The way back, in a holder that code slides in from the left. */
export const backCorner = (name = 'cc_buttonClose') =>
  group({ left: 0, top: 0 }, [group({ name: 'cc_topLeftNode' }, [backButton({ name, x: 46, y: 54 })])])

/** The styles that a game asks for. */
export const themeCard = (spec: Spec) =>
  image('kit/card', { width: 320, height: 92, ...spec }, [
    words('head', { key: 'panelPvpOver.1', x: -76, y: -2, width: 132, fontSize: 30 }),
    group({ x: 70, y: -2, scripts: [component('UIHVLayout', { space: 6 })] }, [
      styleMedal('cc_tag1', 68),
      styleMedal('cc_tag2', 68),
    ]),
  ])
