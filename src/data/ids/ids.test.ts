/*
 * Checks the expanded model list, gaps included, and the rounding of counting numbers.
 */
import { expect, it } from 'vitest'
import { defaultIntFormatter } from '../config/defaultIntFormatter'
import { MODEL_DB_ID } from './MODEL_DB_ID'

it('lists every model once, gaps left out', () => {
  expect(Object.keys(MODEL_DB_ID)).toHaveLength(697)
  expect(MODEL_DB_ID.gemstone13).toBe('gemstone13')
  expect(MODEL_DB_ID.zqk_008_toufa).toBe('zqk_008_toufa')
  expect(MODEL_DB_ID.gemstone12).toBeUndefined()
  expect(MODEL_DB_ID.ty_mianwen36).toBeUndefined()
})

// `| 0` cuts towards zero, so -2.9 gives -2, where `Math.floor` would give -3.
it.each([
  [99.99, '99'],
  [-2.9, '-2'],
])('counts %d as %s', (value, text) => expect(defaultIntFormatter(value)).toBe(text))
