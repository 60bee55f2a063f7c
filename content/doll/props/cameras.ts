/*
 * Builds camera rigs, groups of particle effects and the timed moves that steer the cameras.
 * makeRig sets one camera beside whatever objects it is handed; skyAir and boxLight make groups of
 * effects through particles, which stores each node in userData. cameraClips gives camera places
 * and targets over time and takes its first targets from FLIGHT, so the view holds the box while
 * it flies in.
 */
import { Group, PerspectiveCamera } from 'three'
import type { Object3D } from 'three'
import type { EffectNode } from '../../../src/engine/3d/files/effectFormat'
import { emit, SHEETS } from '../../effects/build'
import { fading, pop } from '../../effects/families'
import { PAPER } from '../../effects/inRooms'
import type { Shape } from '../../effects/shapes'
import type { ClipSource } from '../../model'
import { FLIGHT } from './dollBox'
import { cameraClip } from './propClip'
import type { Shot } from './propClip'
import type { Place } from './shapes'

/** Cameras on rails: rigs whose child "camera" films an arrival, a farewell or a photo session at the origin. */

export function makeRig(fov = 45, ...more: Object3D[]): Group {
  // 0.5625 is 9 to 16, an upright picture, and three.js takes fov as the vertical angle. From 3.4
  // m away, 45 degrees span about 2.8 m in height and 1.6 m in width at the origin.
  const camera = new PerspectiveCamera(fov, 0.5625, 0.01, 100)
  camera.name = 'camera'
  camera.position.set(0, 1.05, 3.4)
  return new Group().add(camera, ...more)
}

/** Particles under one name; the game switches them on and off together. */
function particles(name: string, nodes: EffectNode[]): Group {
  const group = new Group()
  group.name = name
  const { file: sheet, cells } = SHEETS.particles
  for (const node of nodes) {
    const part = new Group()
    part.position.set(...(node.at ?? [0, 0, 0]))
    part.userData.effect = { sheet, cells, node }
    group.add(part)
  }
  return group
}

/** Clouds and stars through which the box flies. */
export const skyAir = () =>
  particles('e_sky', [
    emit(
      'puff',
      {
        loop: true,
        ahead: 9,
        rate: 2.4,
        shape: { kind: 'box', size: [9, 5, 4], direction: [1, 0.05, 0] },
        speed: [0.1, 0.3],
        life: [7, 10],
        size: [1.2, 2.8],
        glow: 0,
        colorOverLife: fading('#fff4fb', { up: 0.2, down: 0.75, alpha: 0.55 }),
        order: -2,
      },
      { at: [0, 1, -4] },
    ),
    emit(
      ['goldStar', 'spark', 'plainHeart'],
      {
        loop: true,
        ahead: 4,
        rate: 9,
        // Behind whoever stands there: near the camera, a heart would cover her mouth.
        shape: { kind: 'box', size: [4.4, 4, 2.4] },
        speed: [0.05, 0.2],
        wander: [0.1, 0.3],
        life: [2, 4],
        size: [0.04, 0.12],
        spin: [-40, 40],
        colors: ['#ffffff', '#ffe6f2', '#fff3c0'],
        colorOverLife: fading('#ffffff', { up: 0.3, down: 0.6 }),
      },
      { at: [0, 1, -2.2] },
    ),
  ])

/** What bursts out of the box when its lid flies open, 1.2 s after it was tapped. */
export const boxLight = () => {
  // The lid's last shut key in "wawahe_come03" is at 1.15 s too, so the burst starts as the lid
  // begins to move. Change both together, or the stars come through a shut lid.
  const opens = 1.15
  const flying = (shapes: Shape[], count: number, colors?: string[]) =>
    emit(
      shapes,
      {
        delay: opens,
        bursts: [[0, count]],
        shape: { kind: 'cone', angle: 34, radius: 0.2 },
        speed: [1.6, 3.6],
        gravity: [0, -2.6, 0],
        drag: 0.9,
        life: [1.4, 2.4],
        size: [0.04, 0.11],
        angle: [0, 360],
        spin: [-240, 240],
        glow: 0,
        ...(colors && { colors }),
        colorOverLife: fading('#ffffff', { up: 0.03, down: 0.7 }),
      },
      { at: [0, 0.1, 0] },
    )
  // The map at the end replaces each place: x and z become 0 and the height grows by 0.45, just
  // above the box's rim at 0.42. The 0.1 of flying thus ends at 0.55, and a node without a place
  // at 0.45.
  return particles(
    'e_wawahe_come',
    [
      pop('glow', { size: 3.4, life: 0.9, color: '#fff2c8', delay: opens, order: -1 }),
      pop('wave', { size: 2.6, life: 0.6, color: '#ffd0e8', delay: opens + 0.05 }),
      flying(['goldStar', 'heart', 'bow'], 44),
      flying(['paper', 'streamer'], 26, PAPER),
      emit('goldSpark', {
        delay: opens,
        loop: true,
        rate: 26,
        shape: { kind: 'disc', radius: 0.5 },
        gravity: [0, 0.5, 0],
        orbit: [60, 120],
        life: [1.2, 2.2],
        size: [0.03, 0.08],
        colorOverLife: fading('#ffffff'),
      }),
    ].map((node) => ({ ...node, at: [0, 0.45 + (node.at?.[1] ?? 0), 0] as Place })),
  )
}

const BOX: Place = [0, 0.3, 0]
/** From above and aside, where a round thing looks round. */
const AT_BOX: Place = [0.55, 1.4, 3]
/**
 * Used for the keys at 6.85 and 7 s alike, so the view rests at the end of the session.
 */
const PORTRAIT: Place = [0, 1.44, 2.15]
const BUST: Place = [0, 1.39, 0]
/** The view of the main screen, which takes over from here. */
const HOME: Shot = [5.3, [0, 1.25, 4.24], [0, 0.684, 0]]
/**
 * Starts at the default fov of makeRig and reaches 35 at 5.3 s, the very time of HOME, so both
 * changes end together.
 */
const HOMEWARDS: [number, number][] = [
  [0, 45],
  [4, 45],
  [5.3, 35],
]

/**
 * The first clip pairs each key of FLIGHT with the camera place of the same index, so both lists
 * need the same length. Clips that follow each other share a key, or the view would jump: the
 * first ends and the second starts at [0, 1.1, 2.7], AT_BOX joins the second to the third, and
 * both display clips start from the third one's last key. They repeat HOME's place and target at 6
 * s, which keeps the view still for the last 0.7 s.
 */
export const cameraClips: Record<string, ClipSource> = {
  'shexiangji_come-shexiangji_come01': cameraClip(
    2.4,
    FLIGHT.map(([time, box], i): Shot => [
      time,
      [
        [0.6, 1.9, 3.2],
        [0.2, 1.6, 3],
        [-0.1, 1.3, 2.8],
        [0, 1.1, 2.7],
      ][i] as Place,
      box,
    ]),
  ),
  'shexiangji_come-shexiangji_come02': cameraClip(2.6, [
    [0, [0, 1.1, 2.7], [0, 1.1, -0.4]],
    [1, [0.2, 1.25, 3.1], BOX],
    [2.6, AT_BOX, BOX],
  ]),
  'shexiangji_come-shexiangji_come03': cameraClip(4.4, [
    [0, AT_BOX, BOX],
    [1.15, [0.3, 1.2, 2.6], BOX],
    [1.9, [0.35, 1, 3.3], [0, 0.95, 0], 'fast'],
    [3.2, [0.12, 1.05, 3.6], [0, 0.92, 0]],
    [4.4, [0, 1.1, 2.9], [0, 0.88, 0]],
  ]),
  'shexiangji_come-shexiangji_zhanshi': cameraClip(
    6,
    [
      [0, [0, 1.1, 2.9], [0, 0.88, 0]],
      [1.7, [-0.5, 1.4, 1.45], [0, 1.32, 0]],
      [2.7, [0.9, 1.2, 2.4], [0, 1.05, 0]],
      [4, [0.5, 0.9, 3.4], [0, 0.86, 0]],
      HOME,
      [6, HOME[1], HOME[2]],
    ],
    HOMEWARDS,
  ),
  'shexiangji_come_tomberil-shexiangji_zhanshi_tomberil': cameraClip(
    6,
    [
      [0, [0, 1.1, 2.9], [0, 0.88, 0]],
      [1.4, [0.9, 0.55, 2.8], [0, 1, 0]],
      [2.6, [-0.6, 0.7, 3], [0, 1.05, 0]],
      [4.2, [-0.25, 1.42, 1.5], [0, 1.35, 0]],
      HOME,
      [6, HOME[1], HOME[2]],
    ],
    HOMEWARDS,
  ),
  'shexiangji_jiechu-jiechu': cameraClip(6.4, [
    [0, [0, 1.05, 2.2], [0, 0.9, 0]],
    [1.6, [-0.2, 1.3, 1.3], [0, 1.25, 0]],
    [3.1, [0, 1.1, 2.1], [0, 0.9, 0]],
    [4.2, [0.15, 1, 2.3], [0, 0.75, 0]],
    [5.2, [0.2, 1.05, 2.2], BOX],
    [6.4, [0, 0.9, 2.4], [0, 1.6, -0.5]],
  ]),
  /** Ends where the photographs are taken: her face and shoulders in the middle of the picture. */
  'shexiangji_gj_jiesuan-shexiangji_gj_jiesuan': cameraClip(7, [
    [0, [0, 0.9, 3.4], [0, 0.35, 0]],
    [1, [0, 0.9, 3], [0, 0.45, 0]],
    [1.9, [0.7, 1.3, 3.5], [0, 1.15, 0]],
    [3.2, [-0.7, 1.1, 3.4], [0, 1.02, 0]],
    [4.6, [0.4, 1.15, 3], [0, 0.92, 0]],
    [6.1, [0, 1.2, 3.2], [0, 0.95, 0]],
    [6.85, PORTRAIT, BUST],
    [7, PORTRAIT, BUST],
  ]),
}
