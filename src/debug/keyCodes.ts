import type { KeyEvent } from '../engine/2d/Stage'

/** The Control key's own code, by which that of a key held with it is multiplied: Ctrl+D reads 68 x 17. */
const CONTROL = 17

export const ARROW = { LEFT: 37, UP: 38, RIGHT: 39, DOWN: 40 } as const

/** Of a capital letter or a digit. */
export const key = (sign: string): number => sign.charCodeAt(0)
export const ctrl = (sign: string): number => key(sign) * CONTROL
export const combinedCode = ({ keyCode, ctrlKey }: KeyEvent): number => (ctrlKey ? keyCode * CONTROL : keyCode)
