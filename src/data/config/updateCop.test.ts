/*
 * Checks how `updateCop` converts remote values by the kind of each built-in member, and what it
 * leaves alone. The cases write to the one shared `cop`, so it is restored before each.
 */
import { beforeEach, expect, it } from 'vitest'
import { cop } from './cop'
import { updateCop } from './updateCop'

const before = structuredClone(cop)
// Cloned anew each time, so that no case can alter the lists in `before`.
beforeEach(() => void Object.assign(cop, structuredClone(before)))

it.each([
  ['ad_inst_cd', '10', 10],
  ['ad_inst_cd', '0.5', 0],
  ['ad_inst_cd', '0x10', 16],
  ['ad_inst_cd', 'soon', 0],
  ['isShareEnabled', 'no', true],
  ['isPayEnabled', 'FALSE', false],
  ['isPayEnabled', 0, false],
  ['url_notice', 5, '5'],
  ['share_tags', 'a;;b', ['a', '', 'b']],
  ['share_tags', '', ['']],
  ['cat_ratios', '', []],
  ['cat_ratios', '100;x;50', [100, null, 50]],
  ['cat_delta_time', null, 20],
])('reads %s given as %j', (name, value, expected) => {
  updateCop({ [name]: value })
  // Comparing the whole object also proves that no other member changed.
  expect(cop).toEqual({ ...before, [name]: expected })
})

it('keeps the kind of a list that was emptied', () => {
  updateCop({ ad_video_cds: '' })
  updateCop({ ad_video_cds: '3;4' })
  expect(cop.ad_video_cds).toEqual([3, 4])
})

it('ignores names that it does not know', () => {
  updateCop({ toString: '1', news: '2' })
  expect(cop).toEqual(before)
})
