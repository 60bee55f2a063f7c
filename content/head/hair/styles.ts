import type { HairStyle } from '../../themes'
import type { Point3 } from '../vector'
import { HairBuilder } from './HairBuilder'
import { addFringe } from './fringe'
import type { Fringe } from './fringe'
import { addDrills, addFall } from './loose'
import { addCowlick, addTufts, addWool } from './short'
import { hairline, over } from './skull'
import { addStrays } from './strays'
import { addBraid, addBun, addCombed, addGathered, addTail, addTie } from './tied'

interface Style {
  /** How far the hair hangs below the crown, mm: its colours run out at the end. */
  drop: number
  fringe: Fringe
  /** Height of the dome from under which the locks grow, mm; combed hair runs over the crown and needs none. */
  crown?: number
  build(hair: HairBuilder): void
}

const SIDES = [1, -1]
const named = (side: number) => (side > 0 ? 'l' : 'r')
/** A line given on her left, for either side. */
const to = (side: number, ...line: Point3[]): Point3[] => line.map(([x, y, z]) => [x * side, y, z])

export const STYLES: Record<HairStyle, Style> = {
  waves: { drop: 420, crown: 14, fringe: 'sweep', build: (hair) => addFall(hair, { length: 390, wave: 13 }) },
  loose: {
    drop: 420,
    crown: 14,
    fringe: 'curtain',
    build: (hair) => addFall(hair, { length: 400, wave: 16, period: 185, part: 0 }),
  },
  straight: {
    drop: 440,
    crown: 14,
    fringe: 'hime',
    build: (hair) => addFall(hair, { length: 410, part: 0, cut: true, flare: 1.01 }),
  },
  curls: {
    drop: 300,
    crown: 14,
    fringe: 'wisps',
    build: (hair) => addFall(hair, { length: 262, wave: 18, period: 124, part: 0, flare: 1.06, width: 46 }),
  },
  drills: {
    drop: 330,
    crown: 14,
    fringe: 'blunt',
    build(hair) {
      addFall(hair, { length: 62, flare: 0.99, tuck: 0.08, part: 0 })
      addDrills(hair)
    },
  },
  bob: {
    drop: 150,
    crown: 14,
    fringe: 'blunt',
    build: (hair) => addFall(hair, { length: 84, flare: 1.05, tuck: 0.16, part: 0 }),
  },
  pixie: {
    drop: 130,
    fringe: 'wisps',
    build(hair) {
      addTufts(hair, { rows: [62, 42, 16, -12, -38], spread: 10, twist: 10 })
      addCowlick(hair)
    },
  },
  pony: {
    drop: 420,
    fringe: 'sweep',
    build(hair) {
      addCombed(hair, [166, 42])
      addTie(hair, [166, 42], { size: 14, up: 8 })
      // It falls over one shoulder: straight behind her nobody would see it.
      const path: Point3[] = [
        over(166, 42, 4),
        [46, 160, -126],
        [76, 138, -136],
        [104, 62, -122],
        [108, -60, -92],
        [118, -230, -70],
      ]
      addTail(hair, 'tail', path, { radius: 29, wave: 9, across: [1, 0, 0] })
    },
  },
  sidepony: {
    drop: 400,
    fringe: 'sweep',
    build(hair) {
      addCombed(hair, [128, 30])
      addTie(hair, [128, 30], { size: 14, up: 8 })
      const path: Point3[] = [
        over(128, 30, 3),
        [112, 118, -78],
        [128, 72, -70],
        [126, -40, -40],
        [112, -150, 10],
        [120, -270, 34],
      ]
      addTail(hair, 'l', path, { radius: 29, wave: 14, turns: 2.4 })
    },
  },
  twins: {
    drop: 420,
    fringe: 'curtain',
    build(hair) {
      for (const side of SIDES) {
        addCombed(hair, [side * 112, 32], { side })
        addTie(hair, [side * 112, 32])
        const path = to(side, [118, 122, -56], [136, 80, -46], [140, -40, -30], [134, -190, -14], [146, -310, 0])
        addTail(hair, named(side), [over(side * 112, 32, 3), ...path], { radius: 25, wave: 10, turns: 2.6 })
      }
    },
  },
  lowtwins: {
    drop: 360,
    crown: 14,
    fringe: 'blunt',
    build(hair) {
      for (const side of SIDES) {
        addGathered(hair, [side * 116, -34], { only: side, part: 0 })
        addTie(hair, [side * 116, -34], { size: 11, up: 6 })
        const path = to(side, [92, -38, -46], [104, -72, -26], [102, -130, 30], [92, -200, 54], [96, -262, 60])
        addTail(hair, named(side), [over(side * 116, -34, 3), ...path], { radius: 22, wave: 9, turns: 2 })
      }
    },
  },
  buns: {
    drop: 200,
    fringe: 'blunt',
    build(hair) {
      for (const side of SIDES) {
        addCombed(hair, [side * 100, 52], { side })
        addBun(hair, [side * 100, 52], 36)
      }
    },
  },
  topbun: {
    drop: 200,
    fringe: 'curtain',
    build(hair) {
      addCombed(hair, [180, 74])
      addBun(hair, [180, 74], 42, { locks: 13 })
    },
  },
  braid: {
    drop: 420,
    crown: 14,
    fringe: 'sweep',
    build(hair) {
      addGathered(hair, [158, -46])
      const path: Point3[] = [
        over(158, -44, 2),
        [56, -76, -46],
        [86, -112, -4],
        [84, -150, 46],
        [68, -210, 66],
        [60, -290, 72],
      ]
      addBraid(hair, 'braid', path, { size: 17 })
    },
  },
  pigtails: {
    drop: 380,
    crown: 14,
    fringe: 'wisps',
    build(hair) {
      for (const side of SIDES) {
        addGathered(hair, [side * 118, -40], { only: side, part: 0 })
        const path = to(side, [88, -62, -44], [102, -100, -8], [98, -146, 44], [90, -206, 60], [94, -256, 62])
        addBraid(hair, named(side), [over(side * 118, -38, 2), ...path], { size: 15, weaves: 4 })
      }
      addCowlick(hair, -1)
    },
  },
  halfup: {
    drop: 420,
    crown: 14,
    fringe: 'wisps',
    build(hair) {
      addFall(hair, { length: 370, wave: 15, period: 160, part: 0, flare: 1.02 })
      for (const side of SIDES) {
        // Braids from the temples meet at the back of the head.
        const path = [40, 62, 86, 110, 134, 158, 178].map((azimuth, i) => over(azimuth * side, 42 - i * 2.6, 17))
        addBraid(hair, named(side), path, { size: 11, weaves: 5, swing: false })
      }
    },
  },
  short: {
    drop: 130,
    fringe: 'side',
    build: (hair) => addTufts(hair, { rows: [64, 44, 20, -8, -34], spread: 12, twist: 22 }),
  },
  tousled: {
    drop: 130,
    fringe: 'wisps',
    build(hair) {
      addWool(hair)
    },
  },
  prince: {
    drop: 190,
    crown: 14,
    fringe: 'side',
    build: (hair) => addFall(hair, { length: 50, wave: 7, period: 120, flare: 0.99, tuck: -0.04, part: -20 }),
  },
}

const built = new Map<string, HairBuilder>()

/** The hair of a style, made once for each fringe. */
export function buildHair(name: HairStyle, fringe: Fringe = STYLES[name].fringe): HairBuilder {
  const key = `${name} ${fringe}`
  let hair = built.get(key)
  if (!hair) {
    hair = new HairBuilder(STYLES[name].drop)
    hair.cap(hairline, { crown: STYLES[name].crown })
    STYLES[name].build(hair)
    if (STYLES[name].crown) addStrays(hair)
    addFringe(hair, fringe)
    built.set(key, hair)
  }
  return hair
}
