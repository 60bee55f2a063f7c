import { ball, put } from '../kit'
import type { Point } from '../kit'

export const GOLD = '#F6C667'
export const CREAM = '#FFF7F6'
export const ROSE = '#FFB3CF'

export const knob = (at: Point, radius = 0.014) => put(ball(radius, GOLD, 8), { at })
