/*
 * Pins part ids to the models they stood for when players received them. Each row expands a range
 * of ids and a list of models, and the number in an id picks the position in that list. A second
 * check looks for numbers given out twice.
 */
import { expect, it, test } from 'vitest'
import { expandIds } from '../../src/data/config/expandIds'
import { THEMES } from '../themes'
import { PARTS } from './parts'

const list = (patterns: string) => patterns.split(' ').flatMap(expandIds)
const makeup = (family: string, last: string) => list(`${family} ty_${family}{01-${last}}`)

/**
 * Order is what counts here, so a model put in the middle would shift all later ids. Part 11040
 * looks up index 40 - 1 = 39, which is vmr_099.
 */
const sets = list(
  'zqk_{008-011,013,015-016,018,020-024,026,028,030} vmr_{001-006,008} vmr_ip{001-014,016} vmr_{098-099}',
)
const winged = list('zqk_{008-011,013,015-016,018,020-023} vmr_{001-002,004-005,008} vmr_ip{002,011-014} vmr_098')

// Players' records name what they own by these ids.
test.each([
  ['11{001-038,040}', 1, sets],
  ['12{001-038,040}', 1, sets],
  ['13{001-007,009-012,014-015,017-038,040}', 1, sets],
  ['14{001-013,016-038}', 1, sets],
  ['15{001-038}', 1, sets],
  ['16{001-023}', 1, winged],
  ['17{001-021,037,041}', 1, list('e_vmr_fenwei{001-041}')],
  ['18{000-038}', 0, makeup('meimao', '38')],
  ['19{000-038}', 0, makeup('yanying', '38')],
  ['20{000-038}', 0, ['meitong', ...list('ty_tongkong{01-38}')]],
  ['21{000-038}', 0, makeup('jiemao', '38')],
  ['22{000-026}', 0, makeup('saihong', '26')],
  ['23{000-038}', 0, makeup('chuncai', '38')],
  ['24{000-035,037}', 0, makeup('mianwen', '37')],
  ['25{001-006,008-010}', 1, list('ty_mianshi{01-10}')],
  ['25011', 11, ['vmr_ip011_mianshi']],
])('the parts %s are for good what they were when players got them', (ids, first, models) => {
  const now = expandIds(ids).map((id) => [id, PARTS.find((part) => part.id === id)?.viewList?.[0]])
  // Models of a set go on with the name of the piece, hence a comparison of beginnings. A part
  // that no longer exists has no model and counts as changed.
  const changed = now.filter(([id, model]) => !model?.startsWith(models[Number(id!.slice(2)) - first]!))
  expect(changed).toEqual([])
})

it('gives no number to two outfit sets', () => {
  // The word "set" in front keeps the numbers of sets from being compared with part ids.
  const ids = [...THEMES.flatMap(({ parts }) => (parts ? [`set ${parts.number}`] : [])), ...PARTS.map(({ id }) => id)]
  expect(ids.filter((id, i) => ids.indexOf(id) < i)).toEqual([])
})
