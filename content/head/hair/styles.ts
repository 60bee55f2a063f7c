import type { HairStyle } from '../../themes'
import { clamp, mix, smooth } from '../vector'
import type { Point3 } from '../vector'
import { HairBuilder, UNDER_CROWN } from './HairBuilder'
import { addFringe, partingOf } from './fringe'
import type { Fringe } from './fringe'
import { addFall } from './loose'
import type { FallOptions } from './loose'
import { addLayers, addWool } from './short'
import { hairline, over } from './skull'
import { addDown, addTendrils } from './strays'
import { addBraid, addBun, addCombed, addGathered, addLoop, addParted, addTail } from './tied'

interface Style {
  /** How far the hair hangs below the crown, mm: its colours run out at the end. */
  drop: number
  fringe: Fringe
  /** Falls past her ears, and hides her head behind them. */
  falls?: boolean
  /** Height of the dome from under which the locks grow, mm. */
  crown?: number
  /** Runs over the crown to a tie, or to one on each side, instead of growing out of it. */
  combed?: 'to one' | 'to two'
  /** Drawn up from the nape, where the cap gives way to it. */
  gathered?: boolean
  /** Cut in layers whose tips end on her neck. */
  layered?: boolean
  /** Drawn to both sides from a parting down to the nape, where it begins at the hairline. */
  parted?: boolean
  build(hair: HairBuilder): void
  /** What stands on the crown, and gives way to a hat. */
  top?(hair: HairBuilder): void
}

const SIDES = [1, -1]
const named = (side: number) => (side > 0 ? 'l' : 'r')
/** A line given on her left, for either side. */
const to = (side: number, ...line: Point3[]): Point3[] => line.map(([x, y, z]) => [x * side, y, z])

const falling = (fringe: Fringe, fall: FallOptions): Style => ({
  drop: fall.length + 40,
  crown: 9,
  falls: true,
  fringe,
  build: (hair) => addFall(hair, fall),
})

export const STYLES: Record<HairStyle, Style> = {
  waves: falling('sweep', {
    length: 355,
    wave: 14,
    spread: 0.55,
    curl: 22,
  }),
  loose: falling('curtain', {
    // Longer hair would go through stiff skirts.
    length: 375,
    wave: 11,
    period: 230,
    part: 0,
    spread: 1,
    curl: 24,
  }),
  straight: falling('hime', { length: 365, part: 0, cut: true, spread: 0.2 }),
  curls: falling('wisps', {
    length: 180,
    wave: 14,
    period: 128,
    part: 0,
    flare: 1.04,
    // Tips that stand out at her sides are seen from their edge, as threads.
    spread: 0.62,
    curl: 8,
  }),
  flicks: falling('sweep', {
    length: 128,
    spread: 0.12,
    curl: 25,
  }),
  drills: falling('blunt', { length: 300, wave: 14, period: 145, part: 0, spread: 0.6, curl: 8 }),
  bob: {
    ...falling('blunt', {
      length: 92,
      flare: 1.08,
      spread: 0.16,
      tuck: 0.16,
      curl: -26,
      part: 0,
      cut: true,
    }),
  },
  pixie: {
    // Its colours do not run out: at the nape their end would look like skin.
    drop: 230,
    layered: true,
    fringe: 'wisps',
    build(hair) {
      addLayers(hair, { spread: 2, twist: 10 })
    },
  },
  pony: {
    drop: 420,
    combed: 'to one',
    fringe: 'sweep',
    build(hair) {
      addCombed(hair, [166, 42])
      // It falls over one shoulder: straight behind her nobody would see it.
      const path: Point3[] = [
        over(166, 42, 4),
        // Its arch leads back as well: from her side one would see only its end, a brush without a root.
        [42, 146, -124],
        [76, 154, -147],
        [112, 136, -159],
        [137, 92, -163],
        [151, 20, -161],
        [160, -60, -157],
        [164, -140, -152],
        // Behind her elbow when her hand is on her hip.
        [170, -250, -143],
      ]
      hair.tail(path[0]!, () => {
        addTail(hair, 'tail', path, { radius: 38, wave: 9, turns: 1.5, across: [0, 0, 1], knot: 10 })
      })
    },
  },
  sidepony: {
    drop: 400,
    combed: 'to one',
    fringe: 'sweep',
    build(hair) {
      addCombed(hair, [128, 30])
      const path: Point3[] = [
        over(128, 30, 3),
        // No higher: from her other side its arch would be a crumb on the outline of her head.
        [93, 131, -95],
        [114, 135, -122],
        [137, 114, -142],
        [158, 62, -146],
        // Behind her shoulder: before it, an arm that she lifts would go through it.
        [176, -40, -132],
        [180, -150, -118],
        // Behind her elbow: beside it, its tips would come out between her arm and her side.
        [172, -262, -112],
      ]
      hair.tail(path[0]!, () => {
        // Shade is reddish: on turquoise tips a deeper one would be grey.
        addTail(hair, 'l', path, { radius: 33, wave: 10, turns: 1.6, knot: 10, inside: [0.84, 0.98] })
      })
    },
  },
  twins: {
    drop: 420,
    combed: 'to two',
    fringe: 'curtain',
    build(hair) {
      for (const side of SIDES) {
        addCombed(hair, [side * 112, 32], { side })
        const tie = over(side * 112, 32, 3)
        const path = to(
          side,
          [107, 137, -64],
          [131, 141, -89],
          [157, 117, -110],
          [176, 61, -113],
          [190, -50, -93],
          [188, -170, -82],
          [194, -280, -76],
        )
        hair.tail(tie, () => {
          addTail(hair, named(side), [tie, ...path], { radius: 34, wave: 8, turns: 1.7, knot: 10 })
        })
      }
    },
  },
  lowtwins: {
    drop: 360,
    crown: 4,
    parted: true,
    fringe: 'blunt',
    build(hair) {
      addParted(hair, [116, -34])
      for (const side of SIDES) {
        const path = to(side, [108, -50, -70], [118, -84, -84], [122, -130, -92], [120, -200, -96], [122, -290, -98])
        addTail(hair, named(side), [over(side * 116, -34, 3), ...path], {
          radius: 25,
          steps: 28,
          // As dark as the head where it begins.
          picture: [0.44, 1],
          wave: 7,
          turns: 1.6,
          stem: 0.62,
          knot: 7,
          across: [1, 0, 0],
        })
      }
    },
  },
  buns: {
    // Dyed tips are for hair that hangs: at the nape they would look like skin.
    drop: 420,
    combed: 'to two',
    fringe: 'blunt',
    build: (hair) => SIDES.forEach((side) => addCombed(hair, [side * 100, 46], { side })),
    top: (hair) => SIDES.forEach((side) => addBun(hair, [side * 100, 46], 42)),
  },
  topbun: {
    // As for buns.
    drop: 420,
    combed: 'to one',
    fringe: 'curtain',
    build: (hair) => addCombed(hair, [180, 74]),
    top: (hair) => addBun(hair, [180, 76], 54, { locks: 13 }),
  },
  loops: {
    ...falling('hime', { length: 300, part: 0, flare: 0.97, spread: 0.15 }),
    top: (hair) => SIDES.forEach((side) => addLoop(hair, side)),
  },
  braid: {
    drop: 420,
    crown: 5,
    gathered: true,
    fringe: 'sweep',
    build(hair) {
      addGathered(hair, [158, -46])
      // Behind her shoulder it hangs straight down, and is seen beside her neck; laid over the shoulder it would be level.
      const path: Point3[] = [
        over(158, -44, 2),
        [54, -34, -96],
        [70, -68, -102],
        [84, -112, -104],
        [92, -170, -104],
        [95, -230, -104],
        [95, -285, -104],
      ]
      addBraid(hair, 'braid', path, { size: 21, lobes: 10 })
    },
  },
  pigtails: {
    drop: 380,
    crown: 4,
    parted: true,
    fringe: 'wisps',
    build(hair) {
      addParted(hair, [118, -40])
      for (const side of SIDES) {
        const path = to(side, [106, -52, -70], [115, -86, -84], [118, -130, -92], [116, -180, -96], [117, -238, -98])
        addBraid(hair, named(side), [over(side * 118, -38, 2), ...path], { size: 20, lobes: 7 })
      }
    },
  },
  halfup: {
    drop: 420,
    crown: 9,
    falls: true,
    fringe: 'wisps',
    build(hair) {
      addFall(hair, { length: 350, wave: 13, period: 190, part: 0, spread: 0.5, curl: 10 })
    },
    top(hair) {
      for (const side of SIDES) {
        // A little bunch on each side.
        const path = to(
          side,
          [104, 128, -43],
          [122, 118, -58],
          [137, 97, -76],
          [146, 61, -90],
          [146, 20, -96],
          [143, -30, -95],
          [146, -88, -92],
        )
        addTail(hair, named(side), [over(side * 104, 41, 6), ...path], {
          radius: 31,
          locks: 8,
          columns: 3,
          steps: 22,
          wave: 5,
          slim: true,
          stem: 0.42,
          knot: 12,
          // They have a light of their own on the arch; without it they would be flat beside the hair that has one.
          picture: [0.22, 0.78],
        })
      }
    },
  },
  short: {
    drop: 230,
    layered: true,
    fringe: 'side',
    build: (hair) => addLayers(hair, { spread: 3, twist: 22 }),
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
    crown: 9,
    fringe: 'side',
    build: (hair) => addFall(hair, { length: 50, wave: 7, period: 120, flare: 0.99, tuck: -0.04, part: -20 }),
  },
}

/** Combed locks begin at the hairline themselves; beside her face and round the nape the cap would come through them. */
const underCombed = (azimuth: number) => {
  const away = Math.abs(azimuth)
  return Math.max(hairline(azimuth) + 5 + 15 * smooth(92, 106, away), away < 95 ? 10 : -90)
}

/** Where loose hair covers it, the cap ends higher: before the ears locks run down from it to their tips. */
const underLoose = (azimuth: number) => {
  const away = Math.abs(azimuth)
  return Math.max(
    hairline(azimuth) - 4 * smooth(98, 104, away) * smooth(145, 115, away),
    mix(-16, 14, smooth(64, 74, away)) - 104 * smooth(100, 126, away),
  )
}

/** The hairline, but for the whole rim of her ear, which it leaves free. */
const roundEar = (azimuth: number) => hairline(azimuth) + 2 * smooth(84, 93, Math.abs(azimuth))

/** Short hair lies close round her ear; at the nape the cap would come through its tips. */
const underLayers = (azimuth: number) => roundEar(azimuth) + 60 * smooth(126, 150, Math.abs(azimuth))

/**
 * At her temples it runs aslant behind the lock beside her face: where a band holds the fringe one sees in between, and along the
 * hairline it would end as a square tab.
 */
const behindLock = (away: number) => (away < 64 ? mix(-8.2, -11.5, clamp((away - 52) / 8)) : -17)

/**
 * Under hair that falls past her ears it closes the gap between that and the fringe, down to the ear, and ends high behind
 * it: it would show beside her jaw and at her nape.
 */
const underFall = (azimuth: number) => {
  const away = Math.abs(azimuth)
  if (away < 70) return Math.max(hairline(azimuth), behindLock(away))
  const behind = 14 - 44 * smooth(108, 150, away)
  // Aslant to the top of her ear: level, it would hang out under the fringe as a tab.
  const beforeEar = mix(-17, hairline(91), clamp((away - 67) / 24))
  // It ends in a corner, which her ear hides.
  const atEar = away < 91 ? beforeEar : hairline(Math.max(91, away - 2.5))
  return mix(atEar, behind, smooth(98, 106, away))
}

/** Hair that is drawn to a low tie runs over her ears: before them, the cap is all that covers her temples. */
const underParted = (azimuth: number) => roundEar(azimuth) + 35 * smooth(95, 107, Math.abs(azimuth))

const built = new Map<string, HairBuilder>()

/** The hair of a style, made once for each fringe. */
export function buildHair(name: HairStyle, fringe: Fringe = STYLES[name].fringe): HairBuilder {
  const key = `${name} ${fringe}`
  let hair = built.get(key)
  if (!hair) {
    hair = new HairBuilder(STYLES[name].drop)
    STYLES[name].top?.(hair)
    hair.endTop()
    const { crown, combed, gathered, parted, falls, layered } = STYLES[name]
    const loose = falls ? underFall : layered ? underLayers : underLoose
    hair.cap(combed ? underCombed : gathered || parted ? underParted : loose, {
      part: partingOf(fringe),
      ...(combed
        ? { off: combed === 'to one' ? 0 : 1.5, crown: 6, below: UNDER_CROWN, open: combed === 'to one' }
        : {
            crown,
            flat: fringe !== 'side' && !parted && !gathered,
            temples: falls,
            ...((parted || gathered || layered) && { off: 1, drawn: !layered }),
          }),
    })
    const isDrawnBack = !!(combed || gathered || parted)
    if (!isDrawnBack) addDown(hair)
    STYLES[name].build(hair)
    if (isDrawnBack || falls) addTendrils(hair, falls)
    addFringe(hair, fringe, isDrawnBack || !!layered)
    built.set(key, hair)
  }
  return hair
}
