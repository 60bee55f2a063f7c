import { expect, test } from 'vitest'
import { toCard } from './toCard'

test('pictures go to the card a few in a frame, and one that cannot holds up nobody', async () => {
  expect(toCard.bring(1, () => {})).toBeUndefined()
  toCard.run()
  const uploaded: string[] = []
  const settled: string[] = []
  const bring = (name: string, megabytes: number, upload = () => void uploaded.push(name)) =>
    void toCard.bring(megabytes * 1e6, upload)!.then(() => settled.push(name))
  bring('sheet', 16)
  bring('icon', 1)
  bring('lost', 1, () => {
    throw new Error('lost')
  })
  bring('other icon', 1)
  const frames = [1, 2, 3].map(() => {
    const before = uploaded.length
    try {
      toCard.run()
    } catch {}
    return uploaded.slice(before)
  })
  expect(frames).toEqual([['sheet'], ['icon'], ['other icon']])
  await Promise.resolve()
  expect(settled).toEqual(['sheet', 'icon', 'lost', 'other icon'])
})
