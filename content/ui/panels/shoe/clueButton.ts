import { image, type Spec } from '../../compose'

const PICTURES = { clock: 'huaibiao', mask: 'mianju', crown: 'wangguan' }

/** The clue of a shoe egg, hidden until the game places it. */
export const clueButton = (thing: keyof typeof PICTURES, spec: Spec & { name: string }) =>
  image(`res/texture/color_eggs/${PICTURES[thing]}1.png`, { width: 68, height: 68, visible: false, ...spec })
