/*
 * Puts the playroom together and returns the finished model. `makePlayroom` draws the tiles, opens
 * a `Room` with them and the light plan, and hands that room to one helper after another; `build`
 * comes last, when all pieces, cameras and nodes are in. The helpers share only the room and the
 * constants at the top, so the places of things that touch or belong together have to be kept in
 * step by hand. Furniture is mostly modelled upright about the origin and then moved and turned as
 * a whole.
 */
import {
  arch,
  ball,
  box,
  cushion,
  heart,
  join,
  lathe,
  paint,
  pebble,
  put,
  ring,
  rod,
  Room,
  slab,
  star,
  surface,
} from './kit'
import type { LightPlan, Point, Tone } from './kit'
import { bow, drape, roundRug, rugBorder, skirt } from './things/cloth'
import { pillow, shelf, stool } from './things/furniture'
import { addLandscape } from './things/landscape'
import { GOLD } from './things/metal'
import { addGarland, potted } from './things/plants'
import { addTower } from './things/tower'
import { balloon, books, perfume, plush } from './things/toys'
import { halo, lace, planks, rug, wallpaper, white } from './tiles/home'
import { landscapeTiles, stars } from './tiles/outside'

/**
 * The indoor playroom: letters arrive here, presents are wrapped and nails are painted. A round window, mint and peach,
 * so that nobody takes it for the doll's own room.
 */

const BACK = -2.6
/** Middle and radius of the window. */
const SUN = { y: 1.55, r: 0.74 }
/**
 * `ring` lies about the origin; lifted by 1.55, the opening reaches from 0.81 to 2.29 above the
 * floor.
 */
const WINDOW = ring(SUN.r, SUN.r, 64).map(([x, y]): [number, number] => [x, y + SUN.y])
const WHITE = '#FFFDFB'
const MINT = '#BDEBDD'
/**
 * Height of the carpet. The nodes at floor level use it as well, so that what is placed there
 * stands on the carpet and not in it.
 */
const RUG = 0.012
/** Up to the top of a narrow screen, also in the near view of the claps. */
const HIGH = 3.6

/**
 * The panes are a grid of three by three points just behind the back wall, inside the window's
 * circle. The two warm lamps at x = ±0.95 belong to the moons that `addLamps` hangs at ±0.9; the
 * numbers are not linked, so whoever moves one pair must move the other.
 */
const light: LightPlan = {
  up: [0.97, 0.96, 0.93],
  down: [0.9, 0.87, 0.84],
  front: [0.17, 0.15, 0.13],
  reach: 0.7,
  panes: [-0.45, 0, 0.45].flatMap((x) => [1.1, 1.55, 2].map((y): Point => [x, y, BACK - 0.05])),
  pane: [0.42, 0.38, 0.3],
  sun: [0.4, 1, -1.5],
  sunColor: [0.42, 0.32, 0.18],
  soft: 0.02,
  lamps: [
    { at: [0, 1.9, -2.3], color: [0.2, 0.28, 0.62], reach: 4 },
    { at: [-0.95, 1.75, -1.7], color: [1.2, 0.8, 0.45], reach: 1.8 },
    { at: [0.95, 1.75, -1.7], color: [1.2, 0.8, 0.45], reach: 1.8 },
    { at: [0, 2.4, -2.1], color: [0.8, 0.6, 0.4], reach: 1.6 },
  ],
}

export function makePlayroom() {
  const floor = planks(900, 1000, 18, ['#FFE9CF', '#FFE0C2', '#FFF0DC', '#F9D8B8', '#FFE5C8'])
  const wall = wallpaper(640, 1000, { stripes: 12, tones: ['#DDFBF0', '#C9F5E5'], petals: '#FFC2A8', stem: '#8FD6BE' })
  const carpet = rug(660, { base: '#BDEBDD', inner: '#DDF6EE', trim: '#FFF8F0', rose: '#FFB59C' })
  const sharp = { wall: { ...wall, scale: 1.25 }, rug: { ...carpet, scale: 1.18 } }
  // The keys are the names that pieces ask for as `tile`. `sharp` comes last, so that its `wall`
  // and `rug`, with their own scale, win over tiles of the same name.
  const tiles = { white, halo, lace, stars, floor, ...landscapeTiles, ...sharp }
  const room = new Room('map_03', 'map_03_05', tiles, light)
  addTower(room, BACK, WINDOW, { ceiling: '#F1FAF5', high: HIGH })
  addWindow(room)
  addCraftTable(room)
  addLetterCorner(room)
  addNailBar(room)
  addCarpet(room)
  addLamps(room)
  addPlaces(room)
  return room.build()
}

function addWindow(room: Room) {
  addLandscape(room, { castleAt: 1.05, seed: 5, groves: true })
  const pane = BACK - 0.08
  // A cross that leaves the middle free.
  for (const side of [-1, 1]) {
    // The bars join the window's edge to the oval in its middle: the level ones run from 0.45 to
    // 0.75 off the centre, the upright ones from 0.55 to 0.75. The oval's half axes are 0.46 and
    // 0.552, so a change to one needs a change to the other.
    room.add(box(0.3, 0.024, 0.028, 0.009, WHITE), { at: [side * 0.6, SUN.y, pane] })
    room.add(box(0.024, 0.2, 0.028, 0.009, WHITE), { at: [0, SUN.y + side * 0.65, pane] })
  }
  const inner = Array.from({ length: 24 }, (_, i): Point => {
    const a = (i / 24) * 2 * Math.PI
    return [Math.cos(a) * 0.46, SUN.y + Math.sin(a) * 0.46 * 1.2, pane]
  })
  // A closed rod joins its last point to the first, so `inner` doesn't repeat it. 96 steps give
  // each of the 24 stretches four.
  room.add(rod(inner, 0.011, { closed: true, sides: 6, steps: 96, tone: WHITE }))
  for (const side of [-1, 1]) {
    // Left and right end of the curtain at a given depth, smaller x first. The outer end stays at
    // 1.12 while the width goes from 0.3 to 0.2 halfway down and back, as if the cloth were tied.
    const edge = (down: number): [number, number] => {
      const width = 0.3 - 0.1 * Math.sin(down * Math.PI)
      return side < 0 ? [-1.12, -1.12 + width] : [1.12 - width, 1.12]
    }
    const cloth = drape({ height: 2.3, folds: 5, depth: 0.05, light: '#FFE6D8', shade: '#FFBFA3', edge, columns: 36 })
    room.add(cloth, { at: [0, 2.46, BACK + 0.2], thin: true, cast: false })
  }
  const pole: Point[] = [
    [-1.2, 2.48, BACK + 0.2],
    [0, 2.48, BACK + 0.2],
    [1.2, 2.48, BACK + 0.2],
  ]
  room.add(rod(pole, 0.02, { steps: 12, tone: GOLD }))
  addBunting(room)
  // A low chest with cushions below.
  room.add(box(1.7, 0.4, 0.34, 0.03, WHITE), { at: [0, 0.2, BACK + 0.2], edge: 0.35 })
  // A cushion is modelled upright with its thickness along z; the quarter turn lays it down, and
  // its 0.34 becomes the depth of the chest. It reaches from 0.385 to 0.485 and so sinks a little
  // into the chest's top at 0.4, which leaves no gap.
  room.add(cushion(1.7, 0.34, 0.1, { power: 12, pinch: 0, tone: '#FFD0BC', sides: 26 }), {
    edge: 0.5,
    at: [0, 0.435, BACK + 0.2],
    turn: [-Math.PI / 2, 0, 0],
  })
  room.add(
    join(
      pillow(0.3, '#FFE9A8', [-0.62, 0.62, BACK + 0.16], [-0.25, 0.25, 0.1], 46),
      pillow(0.26, '#BDEBDD', [-0.42, 0.59, BACK + 0.24], [-0.35, 0.1, -0.2], 46),
      pillow(0.3, '#FFA98C', [0.64, 0.62, BACK + 0.16], [-0.25, -0.3, -0.1], 46),
    ),
  )
  room.add(plush('bear', '#F3CFA8', '#FFF1E4', 0.95), { at: [0.43, 0.48, BACK + 0.24], turn: [0, -0.2, 0] })
}

/** Little flags on a line. */
function addBunting(room: Room) {
  // `4 * t * (1 - t)` is 0 at both ends and 1 in the middle, so the line sags from 2.44 to 2.28.
  const line = Array.from({ length: 13 }, (_, i): Point => {
    const t = i / 12
    return [-1.15 + 2.3 * t, 2.44 - 0.16 * 4 * t * (1 - t), BACK + 0.3]
  })
  room.add(rod(line, 0.004, { sides: 4, steps: 24, tone: '#FFFFFF' }), { cast: false })
  const tones = ['#FF9CC4', '#FFD75A', '#7FDCC0', '#FFA98C', '#B79CF5']
  // The end points carry no flag, which leaves eleven.
  line.slice(1, -1).forEach(([x, y, z], i) => {
    // The top edge lies at y = 0, so that the flag hangs from its point on the line. At 6 mm it
    // has no bevel.
    const flag = slab(
      [
        [0, -0.15],
        [0.06, 0],
        [-0.06, 0],
      ],
      0.006,
      0,
      tones[i % 5],
    )
    // The shift brings the flag's front to 7 mm, just before the line with its radius of 4 mm.
    room.add(flag, { at: [x, y, z + 0.004], cast: false, edge: 1 })
  })
}

/** Left: a table full of paper, ribbons and boxes. */
function addCraftTable(room: Room) {
  // The table and what lies on it are modelled about the table's foot and share this one place, so
  // they turn together.
  const where = { at: [-0.92, 0, -1.25] as Point, turn: [0, 0.5, 0] as Point }
  // Laid flat at 0.7 with a thickness of 0.04, the top ends at 0.72, the height at which parcels
  // and bin begin.
  const top = pebble(0.86, 0.46, 3.4)
  // The ribbons are boxes a little larger than the paper, standing out by a hundredth of `size`,
  // so that they don't flicker in the same plane. The parcel of 0.17 reaches 0.858 with its
  // ribbon, where the smallest one is stacked; `isTop` is false for it because a bow would stick
  // into the one above.
  const parcel = (size: number, paper: Tone, ribbon: Tone, at: Point, turn: number, isTop = true) =>
    put(
      join(
        put(box(size, size * 0.8, size, 0.01, paper), { at: [0, size * 0.4, 0] }),
        put(box(size * 0.16, size * 0.82, size * 1.02, 0.003, ribbon), { at: [0, size * 0.4, 0] }),
        put(box(size * 1.02, size * 0.82, size * 0.16, 0.003, ribbon), { at: [0, size * 0.4, 0] }),
        ...(isTop ? [put(bow(size * 0.4, ribbon, ribbon), { at: [0, size * 0.9, 0.02], turn: [-0.5, 0, 0] })] : []),
      ),
      { at, turn: [0, turn, 0] },
    )
  // An open roll: up the outside, then inwards over the rim. The lean depends on x, from -0.216 at
  // -0.24 to -0.24 at -0.3, so that the three rolls in the bin don't stand parallel.
  const roll = (tone: Tone, x: number, z: number) =>
    put(
      lathe(
        [
          [0.022, 0],
          [0.022, 0.34],
          [0.008, 0.34],
        ],
        12,
        tone,
        { hard: true },
      ),
      { at: [x, 0.74, z], turn: [0.1, 0, -0.12 + x * 0.4] },
    )
  room.add(
    join(
      put(slab(top, 0.04, 0.012, WHITE), { at: [0, 0.7, 0], turn: [-Math.PI / 2, 0, 0] }),
      skirt(0.4, 0.21, 0.69, { folds: 22, light: '#CFF3E8', shade: '#8FD6C0' }),
      parcel(0.17, '#FFB3D0', '#FFFFFF', [0.22, 0.72, 0.04], 0.4, false),
      parcel(0.12, '#FFE08A', '#FF7FAE', [0.04, 0.72, 0.08], -0.3),
      parcel(0.1, '#B79CF5', '#FFE08A', [0.21, 0.858, 0.04], 0.1),
      lathe(
        [
          [0, 0.72],
          [0.07, 0.72],
          [0.085, 0.9],
        ],
        16,
        '#FFA98C',
        { hard: true },
      ).translate(-0.26, 0, 0),
      roll('#FF9CC4', -0.28, 0.02),
      roll('#7FDCC0', -0.24, -0.02),
      roll('#FFD75A', -0.3, -0.03),
    ),
    where,
  )
  // The stool is placed in the room's own coordinates, not the table's: moving `where` leaves it
  // behind.
  room.add(stool(0.16, 0.4), { at: [-0.56, 0, -0.72] })
}

/** Right: a wall of pigeon-holes with letters, and the letter box. */
function addLetterCorner(room: Room) {
  // Shared by the shelf, the plant and the bunny on it; the letter box has a place of its own.
  const where = { at: [1.12, 0, -1.7] as Point, turn: [0, -0.6, 0] as Point }
  const [width, height, depth] = [0.78, 1.55, 0.28]
  const holes: ReturnType<typeof box>[] = []
  const tones = ['#FFF6EC', '#FFD3E2', '#E3D4FF', '#FFE9A8', '#D8F2E9']
  for (let column = 0; column < 3; column++) {
    for (let row = 0; row < 4; row++) {
      const [x, y] = [(column - 1) * 0.24, 0.62 + row * 0.23]
      // The holes are not hollow. Each is a darker plate, half sunk into the front and standing
      // out by 14 mm, and the letters lie before it.
      holes.push(put(box(0.2, 0.18, 0.02, 0.006, '#EBC9B4'), { at: [x, y, depth / 2 + 0.004] }))
      // The loop below includes `count`, so a hole holds one to three letters: column 1, row 2
      // gives 8 % 3 = 2 and thus three.
      const count = (column * 2 + row * 3) % 3
      for (let i = 0; i <= count; i++) {
        const tone = tones[(column + row + i) % 5]
        // Each letter lies 14 mm before the last and is 12 mm thick, so they don't cut into each
        // other although each leans differently.
        holes.push(
          put(box(0.13, 0.085, 0.012, 0.003, tone), {
            at: [x + (i - 1) * 0.014, y - 0.04 + i * 0.006, depth / 2 + 0.02 + i * 0.014],
            turn: [-0.15, 0, (i - 0.5) * 0.16],
          }),
        )
      }
    }
  }
  room.add(
    join(
      put(box(width, height, depth, 0.02, WHITE), { at: [0, height / 2 + 0.03, 0] }),
      put(box(width + 0.06, 0.05, depth + 0.05, 0.016, MINT), { at: [0, height + 0.05, 0] }),
      put(box(width - 0.1, 0.3, 0.03, 0.01, '#FFF3EC'), { at: [0, 0.27, depth / 2 + 0.004] }),
      put(slab(heart(0.14), 0.02, 0.008, '#FF8FB0'), { at: [0, 0.28, depth / 2 + 0.024] }),
      holes,
    ),
    { ...where, edge: 0.35 },
  )
  // Added apart from the shelf because `thin` applies to the whole piece that is added.
  room.add(
    put(potted(0.07, 0.12, 0.24, { hang: 0.6, leaves: 14, seed: 4, pot: '#FFD0BC' }), { at: [-0.16, 1.65, 0] }),
    {
      ...where,
      thin: true,
    },
  )
  room.add(put(plush('bunny', '#FFFDFE', '#FFB59C', 0.85), { at: [0.2, 1.63, 0.02] }), where)

  // The letter box stands on a post beside the carpet.
  const box3 = join(
    lathe(
      [
        [0.09, 0],
        [0.1, 0.02],
        [0.03, 0.05],
        [0.026, 0.62],
      ],
      14,
      '#FFF7F2',
      { rows: 8 },
    ),
    slab(arch(0.25, 0.62, 0.735, 0.86, 16), 0.2, 0.012, '#FF8FA8'),
    // A rim sets its door off.
    put(slab(arch(0.276, 0.607, 0.735, 0.873, 16), 0.024, 0.006, '#FFF7F2'), { at: [0, 0, 0.08] }),
    put(box(0.15, 0.016, 0.01, 0.004, '#A8456F'), { at: [0, 0.77, 0.102] }),
    put(slab(heart(0.07), 0.012, 0.004, '#FFF6D6'), { at: [0, 0.69, 0.104] }),
    put(slab(star(0.04, 0.55), 0.012, 0.004, GOLD), { at: [0.14, 0.86, 0.02], turn: [0, 0.4, 0] }),
    rod(
      [
        [0.125, 0.7, 0.02],
        [0.135, 0.78, 0.02],
        [0.14, 0.86, 0.02],
      ],
      0.006,
      { sides: 5, tone: GOLD },
    ),
  )
  // Post and box are modelled about the foot of the post, which ends at 0.62, exactly where the
  // arched box begins.
  room.add(box3, { at: [0.52, 0, -0.7], turn: [0, -0.25, 0] })
}

/** On the left wall: shelves of nail varnish over the salon table, for the nail views. */
function addNailBar(room: Room) {
  // The frame for the whole nail bar. It turns about y only, so heights inside it are heights in
  // the room; shelves replace its y, while bottles, books and plant carry their own.
  const wall = { at: [-1.3, 0, -2.28] as Point, turn: [0, 0.55, 0] as Point }
  const tones = ['#FF6F9F', '#FFB3D0', '#B58CFF', '#6FC8FF', '#7FDCC0', '#FFC93C', '#FF8F6F']
  for (const [row, y] of [1.32, 1.62, 1.92].entries()) {
    room.add(shelf(0.56, 0.14), { ...wall, at: [wall.at[0], y, wall.at[2]] })
    // Eight bottles, 0.062 apart and centred on the shelf. Since 3 and 7 have no common factor,
    // the first seven differ in colour: row 0 takes tones 0, 3, 6, 2, 5, 1, 4 and then 0 again.
    const bottles = Array.from({ length: 8 }, (_, i) =>
      put(perfume(((i + row) % 3) as 0 | 1 | 2, tones[(i * 3 + row) % 7]), {
        at: [(i - 3.5) * 0.062, y + 0.016, 0.07],
        scale: 1.1,
      }),
    )
    // The top shelf gets no bottles; the books and the plant below stand there, at 1.92 + 0.016.
    if (row < 2) room.add(join(bottles), wall)
  }
  room.add(put(books(['#FFB3D0', '#FFE08A', '#BDEBDD', '#B79CF5'], 5), { at: [0.02, 1.936, 0.07] }), wall)
  room.add(put(potted(0.05, 0.09, 0.18, { leaves: 12, seed: 8 }), { at: [-0.16, 1.936, 0.07] }), {
    ...wall,
    thin: true,
  })
}

function addCarpet(room: Room) {
  // Rug and border take the same centre, and both use the radius 0.78, so they must change
  // together.
  const center: Point = [0, RUG, -0.12]
  room.add(roundRug(0.78, center), { tile: 'rug', texels: 110 })
  const border = rugBorder(0.78, 0.08, center)
  room.add(border.lace, { tile: 'lace', layer: 'cutout', lit: false })
  room.add(border.band, { lit: false })
  // Beside the moons' cords, which would cross them out.
  const balloons: [x: number, y: number, z: number, tone: Tone][] = [
    [-0.75, 2.12, -2.05, '#FF9CC4'],
    [-0.59, 2.28, -2.2, '#FFD75A'],
    [0.61, 2.22, -2.15, '#7FDCC0'],
    [0.76, 2.06, -2, '#B79CF5'],
  ]
  for (const [x, y, z, tone] of balloons) room.add(balloon(tone, 0.8, 24), { at: [x, y, z], cast: false })
  // Nine points over the top of the window, from 27 to 153 degrees. The radius of 0.88 keeps the
  // garland 14 cm outside the opening.
  const vine = Array.from({ length: 9 }, (_, i): Point => {
    const a = Math.PI * (0.15 + (0.7 * i) / 8)
    return [Math.cos(a) * 0.88, SUN.y + Math.sin(a) * 0.88, BACK + 0.06]
  })
  addGarland(room, vine, {
    size: 0.036,
    every: 0.07,
    flowers: 0.6,
    seed: 12,
    tones: ['#FFB59C', '#FFFFFF', '#FFE08A', '#FF9CC4'],
  })
}

/** Paper moons that shine at night. */
function addLamps(room: Room) {
  for (const side of [-1, 1]) {
    const at: Point = [side * 0.9, 1.78, -1.9]
    room.add(ball(0.09, '#FFF6D8', 22), { at, shines: true })
    // The cord starts at the top of the moon, one radius above its middle, and ends at `HIGH`. It
    // is straight, so two steps are enough.
    const cord: Point[] = [
      [at[0], at[1] + 0.09, at[2]],
      [at[0], at[1] + 0.6, at[2]],
      [at[0], HIGH, at[2]],
    ]
    room.add(rod(cord, 0.004, { sides: 4, steps: 2, tone: WHITE }), { cast: false, edge: 1 })
    // A single square whose uvs span the whole `halo` tile. It hangs 0.1 before the moon's middle,
    // just clear of the ball's radius of 0.09, which would otherwise cover it.
    const glow = surface(1, 1, (u, v) => [(u - 0.5) * 0.75, (v - 0.5) * 0.75, 0.1])
    room.add(paint(glow, '#FFB45A'), { at, tile: 'halo', layer: 'lamps' })
  }
}

/**
 * The main, customer and nail nodes share one spot on the carpet, so what sets these views apart
 * is mainly the camera: it stands at z = 4.44, 3.1 and 1.23. Moving the spot means adjusting all
 * three.
 */
function addPlaces(room: Room) {
  room.camera('MainCamera', 35, [0, 1.25, 4.44], [-7.6, 0, 0])
  room.node('MainNode', [0, RUG, 0])
  room.camera('ClapCamera', 35, [0, 1.36, 3.5], [-3, 0, 0])
  // The letter is 0.46 wide and fills most of the picture.
  room.node('LetterNode', [0.52, 1.28, -0.35], [-4, -6, 0])
  room.camera('LetterCamera', 35, [0.46, 1.48, 1.42], [-2, -2, 0])
  // A customer, then the finished nails: nearer, since hands are what matters.
  room.camera('MeijiaNpcCamera', 30, [0.15, 1.25, 3.1], [-2, 0, 0])
  room.node('MeijiaNpcNode', [0, RUG, 0], [0, 12, 0])
  room.camera('MeijiaCamera', 30, [0, 1.405, 1.23], [-1, 0, 0])
  room.node('MeijiaNode', [0, RUG, 0])
}
