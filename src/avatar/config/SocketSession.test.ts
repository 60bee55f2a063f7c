/*
 * Sends a message through a fake socket, then feeds the sent text back in pieces and listens for
 * "data".
 */
import { expect, test, vi } from 'vitest'
import { SocketSession } from './SocketSession'
import type { Socket } from './SocketSession'

const makeSocket = () =>
  ({ onopen: null, onclose: null, onerror: null, onmessage: null, send: vi.fn(), close() {} }) as Socket

test('a message arrives as it was sent, however the texts are cut', () => {
  const socket = makeSocket()
  const session = new SocketSession()
  session.setSocket(socket)
  session.write({ route: '存档' })
  const [sent] = vi.mocked(socket.send).mock.calls[0]!
  // The body counts 14 characters, not bytes: each Chinese one is 1.
  expect(sent).toBe('{"dataLength":14}{"route":"存档"}')

  const heard: unknown[] = []
  session.on('data', null, (message) => heard.push(message))
  const receive = (text: string) => socket.onmessage!({ data: text })
  // The head is 17 characters long: the first cut falls inside it, the second 5 characters into
  // the body.
  receive(sent.slice(0, 5))
  receive(sent.slice(5, 22))
  expect(heard).toEqual([])
  receive(sent.slice(22))
  expect(heard).toEqual([{ route: '存档' }])
  // The second of two in one text waits for the next one.
  receive(sent + sent)
  receive('')
  expect(heard.length).toBe(3)
})
