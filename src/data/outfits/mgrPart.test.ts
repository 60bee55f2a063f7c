/*
 * Checks that `mgrPart` answers paint queries before and after its file arrives.
 */
import { expect, test, vi } from 'vitest'
import { loader } from '../../engine/loader/Loader'
import { mgrPart } from './mgrPart'

test('what can be painted is known once its file has come, also to who has asked before', async () => {
  vi.spyOn(console, 'warn').mockImplementation(() => {})
  let send: ((file: Uint8Array) => void) | undefined
  // Keeps the request open until `send` is called, so the first query surely comes too early.
  loader.fetchBytes = () => new Promise((resolve) => (send = resolve))
  mgrPart.onload()
  expect(mgrPart.getPaintData('res/face_01.png')).toBeUndefined()
  send!(new TextEncoder().encode('{"face_01":[[1]]}'))
  await vi.waitFor(() => expect(mgrPart.getPaintData('res/face_01.png')).toEqual([[1]]))
})
