import { circling, group, image } from '../../compose'

/** Taps that open a doll's box and wake her gem; her arrival shows them in their turn. */
export const arrivalButtons = () => [
  group({ name: 'cc_buttonBox', y: 20, width: 480, height: 520, visible: false }),
  // The game moves it onto the gem; it reaches over the doll, too.
  group({ name: 'cc_buttonCircle', width: 620, height: 720, visible: false }, [
    circling({}, [image('kit/ring', { width: 150, height: 150 })], 12),
  ]),
]
