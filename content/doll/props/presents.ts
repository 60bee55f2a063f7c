/*
 * Builds three containers on bones and gives the keyframes that open, close and idle them. Bone
 * places are given in the space of the whole model, while clips write positions relative to the
 * parent bone. So each moved bone that stands away from its parent needs its local place as rest
 * in propClip, and those constants repeat numbers from the makers. A part follows the bone it was
 * added to and that bone's parents, which decides what flies off and what stays behind.
 */
import type { Group } from 'three'
import { toon } from '../../model'
import type { ClipSource } from '../../model'
import { Prop } from './Prop'
import { propClip } from './propClip'
import { ball, bow, box, heart, outline, plate, put, star, tube, turned } from './shapes'
import type { Place } from './shapes'

/** Boxes with something inside: the mystery box, the present that goes to a customer, and the letter with her wishes. */

/** The lucky box stands on its own feet, with a face of stars. Its origin is the middle of its floor. */
export function makeMysteryBox(): Group {
  // The clips' rest place LID holds this same 0.3, so the two must change together.
  const size = 0.3
  // The lid and itemNode both hang on the root: when the lid flies off, itemNode stays at a height
  // of 0.24 inside the box.
  const prop = new Prop()
    .bone('manghe_root')
    .bone('manghe_lid', [0, size, 0], 'manghe_root')
    .bone('itemNode', [0, size * 0.8, 0], 'manghe_root')
  const wall = 0.016
  for (const side of [1, -1]) {
    // Half of size less wall puts the middle of the wall at 0.142, so its outer face lies exactly
    // at 0.15.
    prop.add('manghe_root', put(box(wall, size, size, 0.007), [(side * (size - wall)) / 2, size / 2, 0]), [
      '#7a5cf0',
      '#b79cff',
    ])
    prop.add('manghe_root', put(box(size, size, wall, 0.007), [0, size / 2, (side * (size - wall)) / 2]), [
      '#7a5cf0',
      '#b79cff',
    ])
    // The band is centred 0.001 outside the wall's face and is 0.006 thick, so it stands out by
    // 0.004 and does not flicker against the wall.
    prop.add(
      'manghe_root',
      put(box(0.05, size * 0.98, 0.006, 0.002), [0, size / 2, side * (size / 2 + 0.001)]),
      '#ffd24f',
    )
  }
  prop.add('manghe_root', put(box(size - 0.01, wall, size - 0.01, 0.005), [0, 0.01, 0]), '#fff0b8')
  prop.add('manghe_root', put(plate(star(0.15), 0.022), [0, size * 0.46, size / 2 + 0.012]), '#ffb52e')
  // A question mark that everyone understands.
  const mark: Place[] = [
    [-0.026, 0.028, 0],
    [-0.018, 0.048, 0],
    [0.006, 0.054, 0],
    [0.026, 0.038, 0],
    [0.018, 0.016, 0],
    [0, 0.004, 0],
    [0, -0.014, 0],
  ]
  prop.add('manghe_root', put(tube(mark, 0.008), [0, size * 0.46, size / 2 + 0.028], [0, 0, 0], 0.85), '#6a3fd0')
  // The dot is a piece of its own. The hook's stem ends at -0.014 * 0.85, about -0.012, and the
  // dot's centre lies at -0.028, which leaves them just apart.
  prop.add('manghe_root', put(ball(0.009), [0, size * 0.46 - 0.028, size / 2 + 0.028]), '#6a3fd0')
  // The lid reaches from 0.275 to 0.345 and is 0.03 wider than the box, so it grips over the upper
  // edge of the walls.
  prop.add('manghe_lid', put(box(size + 0.03, 0.07, size + 0.03, 0.018), [0, size + 0.01, 0]), ['#ff6fae', '#ffb3d6'])
  // The ribbon lies on it; below, where it shows as it flies off, it is lined.
  prop.add('manghe_lid', put(box(0.059, 0.069, size + 0.034, 0.012), [0, size + 0.0135, 0]), '#ffd24f')
  // The lining comes out 0.0025 below the lid's underside. At 0.26 wide it fits between the walls,
  // whose inner faces are 0.268 apart.
  prop.add('manghe_lid', put(box(size - 0.04, 0.004, size - 0.04, 0.0015), [0, size - 0.0255, 0]), '#ffe3f0')
  for (const piece of bow(0.2))
    prop.add('manghe_lid', put(piece, [0, size + 0.07, 0.02], [-20, 0, 0]), ['#ffbe3a', '#ffe890'])
  // The light comes from the front: a full shadow would turn its lid to mud.
  return prop.build('manghe', toon({ shadowIntensity: 0.35 }))
}

/**
 * Height of the table top, from which the heights of the box, its lid and its filling are counted.
 */
const TABLE = 0.6
/** The customer's present stands open on a little table in front of the doll. */
export function makePresent(): Group {
  const [width, height, depth] = [0.34, 0.2, 0.26]
  const at: Place = [0, TABLE, 0.4]
  const top = TABLE + height
  // The table belongs to lihe_root, while the lid and "inside" hang on lihe_box, so moving the box
  // takes them along and leaves the table. The box stands at the same place as the root and needs
  // no rest; a clip that moved lihe_root itself would have to give one.
  const prop = new Prop()
    .bone('lihe_root', at)
    .bone('lihe_box', at, 'lihe_root')
    .bone('lihe_lid', [0, top, at[2]], 'lihe_box')
    .bone('inside', [0, TABLE + height * 0.7, at[2]], 'lihe_box')
  // The leg ends at 0.58 and the table top begins at 0.575, so they overlap and no gap shows.
  const leg = turned([
    [0.13, 0],
    [0.15, 0.02],
    [0.05, 0.06],
    [0.035, 0.3],
    [0.05, 0.54],
    [0.16, 0.58],
  ])
  prop.add('lihe_root', put(leg, [0, 0, at[2]]), ['#f0c46a', '#fff0c0'])
  prop.add(
    'lihe_root',
    put(
      turned([
        [0, 0.575],
        [0.3, 0.575],
        [0.32, 0.59],
        [0.32, 0.61],
        [0.3, TABLE],
        [0, TABLE],
      ]),
      [0, 0, at[2]],
    ),
    ['#ffd0e2', '#fff4f8'],
  )
  const wall = 0.02
  for (const side of [1, -1]) {
    prop.add(
      'lihe_box',
      put(box(wall, height, depth, 0.008), [(side * (width - wall)) / 2, TABLE + height / 2, at[2]]),
      ['#58c8c0', '#a8f0e4'],
    )
    prop.add(
      'lihe_box',
      put(box(width, height, wall, 0.008), [0, TABLE + height / 2, at[2] + (side * (depth - wall)) / 2]),
      ['#58c8c0', '#a8f0e4'],
    )
  }
  prop.add('lihe_box', put(box(width - 0.01, wall, depth - 0.01, 0.008), [0, TABLE + 0.012, at[2]]), '#fff6da')
  prop.add(
    'lihe_box',
    put(box(0.07, height * 0.99, 0.008, 0.003), [0, TABLE + height / 2, at[2] + depth / 2 + 0.002]),
    '#ff6f9f',
  )
  // Tissue paper peeps out.
  for (let i = 0; i < 7; i++) {
    // Seven balls from x = -0.12 to 0.12. The remainders by 2 and 3 vary height and depth without
    // chance, so the paper looks the same each time: i = 4 lies at x = 0.04, y = 0.765, z = 0.4.
    // The highest reach at most 0.827, which the closed lid, up to 0.845, still hides.
    const x = (i - 3) * 0.04
    prop.add(
      'lihe_box',
      put(
        ball(0.05, 8),
        [x, top - 0.035 + (i % 2) * 0.012, at[2] + (i % 3) * 0.05 - 0.05],
        [0, 0, i * 40],
        [1, 0.6, 1],
      ),
      ['#ffe3ee', '#ffffff'],
    )
  }
  prop.add('lihe_lid', put(box(width + 0.035, 0.05, depth + 0.035, 0.014), [0, top + 0.02, at[2]]), [
    '#3fb0a8',
    '#90e6da',
  ])
  // The ribbon is 0.006 higher and 0.005 longer than the lid, so it shows on each face it crosses.
  prop.add('lihe_lid', put(box(0.075, 0.056, depth + 0.04, 0.012), [0, top + 0.02, at[2]]), '#ff6f9f')
  for (const piece of bow(0.24))
    prop.add('lihe_lid', put(piece, [0, top + 0.074, at[2] + 0.02], [-22, 0, 0]), ['#ff5f96', '#ffa0c4'])
  return prop.build('lihe')
}

/**
 * The lid's place relative to lihe_box: 0.8 less 0.6 is 0.2 upwards, and the depth of 0.4 cancels
 * out. It must follow the height of the present.
 */
const PRESENT_REST = { lihe_lid: [0, 0.2, 0] as Place }
/** The lid waits beside the open box. */
const LEANING: Place = [0.235, -0.09, 0.02]

/** An envelope in the air whose letter slides out towards the reader; the list of wishes appears at "center". */
export function makeLetter(): Group {
  const [width, height] = [0.46, 0.3]
  // "center" hangs on the letter, so whatever is shown there rises and grows with the paper.
  const prop = new Prop()
    .bone('xinfeng_root')
    .bone('xinfeng_flap', [0, height / 2, 0.006], 'xinfeng_root')
    .bone('xinfeng_letter', [0, 0, 0], 'xinfeng_root')
    .bone('center', [0, 0.02, 0.02], 'xinfeng_letter')
  prop.add('xinfeng_root', put(box(width, height, 0.006, 0.003), [0, 0, -0.008]), ['#ffb3cd', '#ffd9e6'])
  // The corners stand twice in the list and the point of the V once; keep the pairs together when
  // a corner is moved.
  const pocket = outline([
    [-width / 2, height / 2],
    [-width / 2, height / 2],
    [0, -0.01],
    [width / 2, height / 2],
    [width / 2, height / 2],
    [width / 2, -height / 2],
    [width / 2, -height / 2],
    [-width / 2, -height / 2],
    [-width / 2, -height / 2],
  ])
  prop.add('xinfeng_root', put(plate(pocket, 0.008), [0, 0, 0.01]), ['#ff9fc0', '#ffc8dc'])
  // Drawn downwards from y = 0, which is placed on the bone at the envelope's top edge, so the
  // flap turns about its fold. Its tip reaches -0.018, just below the V's point at -0.01, and
  // covers the opening.
  const flap = outline([
    [-width / 2, 0],
    [-width / 2, 0],
    [-0.05, -height * 0.56],
    [0.05, -height * 0.56],
    [width / 2, 0],
    [width / 2, 0],
  ])
  prop.add('xinfeng_flap', put(plate(flap, 0.008), [0, height / 2, 0.02]), ['#ff86ae', '#ffb3cd'])
  // Added to the flap's bone, so the seal lifts with it.
  prop.add('xinfeng_flap', put(plate(heart(0.085), 0.022), [0, height / 2 - height * 0.5, 0.03]), [
    '#e0305f',
    '#ff6f9a',
  ])
  prop.add('xinfeng_letter', put(box(width * 0.88, height * 0.9, 0.004, 0.002), [0, 0, 0.001]), ['#fff6e2', '#ffffff'])
  // Lines of writing, 0.036 apart. The last is shorter and moved left by 0.14 of the width, which
  // gives it the same left end as the others: -0.143.
  for (let i = 0; i < 4; i++)
    prop.add(
      'xinfeng_letter',
      put(box(width * (i === 3 ? 0.34 : 0.62), 0.009, 0.003, 0.001), [
        i === 3 ? -width * 0.14 : 0,
        0.06 - i * 0.036,
        0.005,
      ]),
      '#e8b7cb',
    )
  return prop.build('xinfeng')
}
/**
 * The same place as the flap's bone in makeLetter; half the envelope's height is 0.15.
 */
const FLAP: Place = [0, 0.15, 0.006]
/**
 * The envelope pops in until 0.45, the flap opens from 0.6 to 0.95, and only then does the letter
 * start to rise, so it does not pass through a closed flap. The turn goes to -196, past the half
 * circle, so the flap leans back behind the envelope. propClip works out the angle for each frame,
 * which makes the flap swing round by the front; a single step to the end turn would not fix that
 * direction.
 */
export const letterOpens = propClip(
  1.8,
  {
    xinfeng_root: {
      scale: [
        [0, 0.05],
        [0.45, 1, 'pop'],
      ],
      turn: [
        [0, [0, 0, -30]],
        [0.45, [0, 0, 0], 'pop'],
      ],
      at: [
        [0, [0, -0.1, 0]],
        [0.5, [0, 0, 0]],
        [1.2, [0, -0.07, 0]],
      ],
    },
    xinfeng_flap: {
      turn: [
        [0, [0, 0, 0]],
        [0.6, [0, 0, 0]],
        [0.95, [-196, 0, 0]],
      ],
    },
    xinfeng_letter: {
      at: [
        [0, [0, 0, 0]],
        [0.95, [0, 0, 0]],
        [1.45, [0, 0.2, 0.01], 'pop'],
      ],
      scale: [
        [0, 1],
        [1.1, 1],
        [1.6, 1.12],
      ],
    },
  },
  { rest: { xinfeng_flap: FLAP } },
)

/**
 * Where the lid's bone stands above manghe_root. Position keys are added to it, so a key of [0, 0,
 * 0] means closed; without this rest the lid would drop to the floor of the box.
 */
const LID: Place = [0, 0.3, 0]
/**
 * Looping clips end on their first key. Others rely on the last key being held: in "manghe-open"
 * the lid waits until 0.8, while the box shakes and squashes, and rests from 1.7 to 1.9.
 * "lihe-lihe_close" begins with the lid leaning at -68 degrees, as the idle clip does, so the
 * change between them at the loop's start is smooth. The lid is home at 0.95, the box gives way
 * under it until 1.05, and after 1.4 it flies off with the lid on.
 */
export const presentClips: Record<string, ClipSource> = {
  'manghe-idle01': propClip(
    2.4,
    {
      manghe_root: {
        scale: [
          [0, 1],
          [1.2, [1.015, 0.975, 1.015]],
          [2.4, 1],
        ],
      },
      manghe_lid: {
        at: [
          [0, [0, 0, 0]],
          [1.2, [0, 0.006, 0]],
          [2.4, [0, 0, 0]],
        ],
      },
    },
    { loop: true, rest: { manghe_lid: LID } },
  ),
  'manghe-idle02': propClip(
    1.5,
    {
      manghe_root: {
        turn: [
          [0, [0, 0, 0]],
          [0.15, [0, 0, 7]],
          [0.35, [0, 0, -7]],
          [0.55, [0, 0, 6]],
          [0.75, [0, 0, -4]],
          [0.95, [0, 0, 0]],
        ],
        at: [
          [0, [0, 0, 0]],
          [0.95, [0, 0, 0]],
          [1.1, [0, 0.05, 0], 'fast'],
          [1.25, [0, 0, 0], 'slow'],
        ],
      },
      manghe_lid: {
        at: [
          [0, [0, 0, 0]],
          [1.05, [0, 0, 0]],
          [1.18, [0, 0.035, 0]],
          [1.4, [0, 0, 0], 'slow'],
        ],
      },
    },
    { rest: { manghe_lid: LID } },
  ),
  'manghe-open': propClip(
    1.9,
    {
      manghe_root: {
        turn: [
          [0, [0, 0, 0]],
          [0.12, [0, 0, 8]],
          [0.26, [0, 0, -9]],
          [0.4, [0, 0, 10]],
          [0.54, [0, 0, -9]],
          [0.68, [0, 0, 0]],
        ],
        scale: [
          [0, 1],
          [0.7, [1.1, 0.78, 1.1]],
          [0.9, [0.94, 1.12, 0.94], 'fast'],
          [1.2, 1],
        ],
      },
      manghe_lid: {
        at: [
          [0, [0, 0, 0]],
          [0.8, [0, 0, 0]],
          [1.15, [0.05, 0.34, -0.12], 'fast'],
          [1.7, [0.2, 0.02, -0.3], 'slow'],
        ],
        turn: [
          [0, [0, 0, 0]],
          [0.8, [0, 0, 0]],
          [1.7, [-150, 20, -60]],
        ],
      },
    },
    { rest: { manghe_lid: LID } },
  ),
  'lihe-lihe_idle': propClip(
    3.6,
    {
      lihe_box: {
        scale: [
          [0, 1],
          [1.8, [1.02, 0.975, 1.02]],
          [3.6, 1],
        ],
      },
      lihe_lid: {
        at: [
          [0, LEANING],
          [3.6, LEANING],
        ],
        turn: [
          [0, [0, 0, -68]],
          [1.8, [0, 0, -65]],
          [3.6, [0, 0, -68]],
        ],
      },
    },
    { loop: true, rest: PRESENT_REST },
  ),
  /** In step with the doll: the lid jumps up under her hands, then the present flies off to its owner. */
  'lihe-lihe_close': propClip(
    2.1,
    {
      lihe_lid: {
        at: [
          [0, LEANING],
          [0.35, LEANING],
          [0.65, [0.14, 0.22, 0]],
          [0.95, [0, 0, 0], 'slow'],
        ],
        turn: [
          [0, [0, 0, -68]],
          [0.35, [0, 0, -68]],
          [0.75, [0, 0, 12]],
          [0.95, [0, 0, 0]],
        ],
      },
      lihe_box: {
        scale: [
          [0, 1],
          [0.95, 1],
          [1.05, [1.06, 0.9, 1.06]],
          [1.25, 1, 'pop'],
          [1.45, 1],
          [2.05, 0.05, 'slow'],
        ],
        at: [
          [0, [0, 0, 0]],
          [1.4, [0, 0, 0]],
          [2.05, [0.5, 1.3, 0.5], 'slow'],
        ],
        turn: [
          [0, [0, 0, 0]],
          [1.4, [0, 0, 0]],
          [2.05, [0, 260, 0]],
        ],
      },
    },
    { rest: PRESENT_REST },
  ),
}
