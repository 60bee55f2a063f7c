import { Vector3 } from 'three'
import { expect, test } from 'vitest'
import { decodeClip, encodeClip } from '../../model'
import { durationOf, perform } from '../motion/Move'
import { gapOf } from '../motion/handsApart'
import { Poser } from '../motion/Poser'
import { propClips } from '../props'
import { Skeleton } from '../skeleton'
import { bodyMoves, faceMoves, makeClip } from './index'

const things = propClips()
const lengthOf = (id: string) =>
  things[id]?.duration ?? (bodyMoves[id] ? durationOf(bodyMoves[id]) : makeClip(id).duration)

// Something happens in the game while these play, so many seconds after their start.
test.each([
  ['the stone appears from the open box', 3, ['wawahe_come-wawahe_come03', 'shexiangji_come-shexiangji_come03']],
  ['the stone is there when she can be tapped', 3, ['come-come']],
  ['the box appears for the old doll', 3.667, ['wawahe_jiechu-jiechu', 'shexiangji_jiechu-jiechu']],
  ['the old stone is hidden', 2.667, ['gs_jiechu-jiechu']],
])('%s before the clips end', (_what, moment, ids) => {
  for (const id of ids) expect(lengthOf(id), id).toBeGreaterThan(moment)
})

test.each([
  ['shenti_jiechu-jiechu', 'wawahe_jiechu-jiechu'],
  ['gj_jiesuan-gj_jiesuan', 'wawahe_gj_jiesuan-wawahe_gj_jiesuan'],
])('doll %s and box %s keep time', (doll, box) => {
  expect(lengthOf(doll)).toBeCloseTo(lengthOf(box), 3)
})

test('three rounds of any dance fit into ten seconds', () => {
  for (const id of Object.keys(bodyMoves).filter((one) => /^dance_|^kongquewu/.test(one))) {
    expect(lengthOf(id), id).toBeLessThanOrEqual(10 / 3)
  }
})

test.each([
  ['come-come', 'face_come-face_come'],
  ['come-zhanshi', 'face_come-face_zhanshi'],
  ['shenti_jiechu-jiechu', 'face_jiechu-jiechu'],
  ['gj_jiesuan-gj_jiesuan', 'face_gj_jiesuan-face_gj_jiesuan'],
  ['gj_jiesuan-sanlianpai', 'face_gj_jiesuan-face_sanlianpai'],
  ['paishou-paishou01', 'face_paishou-face_paishou01'],
  ['ljxyx-laji_diu01', 'face_ljxyx-face_laji_diu01'],
  ['paidang-idle3_zuo', 'face_paidang-idle3'],
])('body %s and face %s play in step', (body, face) => {
  expect(faceMoves[face]).toBeDefined()
  expect(lengthOf(face)).toBeCloseTo(lengthOf(body), 3)
})

test('the main idle ends as it begins, since it is played again without a transition', () => {
  for (const { name, values } of decodeClip(encodeClip(makeClip('zjm-idle_01'))).tracks) {
    const size = name.endsWith('quaternion') ? 4 : 3
    for (let k = 0; k < size; k++) expect(values[k], name).toBeCloseTo(values[values.length - size + k]!, 2)
  }
})

test('she never holds an arm out straight and level', () => {
  const poser = new Poser()
  const isStiff = (side: string) => {
    const [shoulder, elbow, wrist] = ['UpperArm', 'Forearm', 'Hand'].map((bone) =>
      new Vector3().setFromMatrixPosition(poser.skeleton.bones[`Bip001_${side}_${bone}`]!.matrixWorld),
    ) as [Vector3, Vector3, Vector3]
    const bend = elbow.clone().sub(shoulder).angleTo(wrist.clone().sub(elbow))
    return bend < 0.35 && Math.abs(wrist.sub(shoulder).normalize().y) < 0.26
  }
  const stiff = Object.entries(bodyMoves).filter(([, move]) =>
    perform(move).frames.some((frame, i) => i % 3 === 0 && (poser.apply(frame), isStiff('L') || isStiff('R'))),
  )
  expect(stiff.map(([id]) => id)).toEqual([])
}, 60_000)

test('her hands touch each other, but never go through each other', () => {
  const skeleton = new Skeleton()
  const through = Object.keys(bodyMoves).filter((id) => {
    const { tracks } = makeClip(id)
    const frames = tracks[0]!.values.length / 3
    return Array.from({ length: frames }).some((_, frame) => {
      for (const { node, property, values } of tracks) {
        if (property === 'rotation') skeleton.bones[node]!.quaternion.fromArray(values, frame * 4)
        else skeleton.bones[node]![property as 'position'].fromArray(values, frame * 3)
      }
      skeleton.root.updateMatrixWorld(true)
      return skeleton.root.scale.x > 0.5 && gapOf(skeleton) < -0.004
    })
  })
  expect(through).toEqual([])
}, 120_000)
