import { readFileSync } from 'node:fs'
import { expect, test } from 'vitest'
import { listFiles } from '../../workshop/files'
import { middle, peakOf, samples } from '../kit/signal'
import { songs } from '../songs'
import { effects, renderEffect } from '.'

test.each(Object.entries(effects))('effect %s answers at once, does not clip and ends in silence', (id, effect) => {
  const pair = renderEffect(id, effect)
  const sound = middle(pair)
  const peak = peakOf([sound])
  expect(peakOf(pair)).toBeLessThan(0.9)
  expect(peakOf([sound.subarray(0, samples(0.05))])).toBeGreaterThan(0.002)
  expect(peakOf([sound.subarray(-200)])).toBeLessThan(peak / 100)
})

test('every sound that the game names is made', () => {
  const missing = ['src/', 'content/tables/'].flatMap((folder) =>
    listFiles('.', folder)
      .filter((file) => file.endsWith('.ts') && !file.endsWith('.test.ts'))
      .flatMap((file) =>
        [...readFileSync(file, 'utf8').matchAll(/'((?:vmrsd|mj|bj)_\w+|hf_\d+)'/g)]
          .filter(([, id]) => !(id in effects) && !(id in songs))
          .map(([, id]) => `${id} in ${file}`),
      ),
  )
  expect(missing).toEqual([])
})
