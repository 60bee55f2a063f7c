import { createHash } from 'node:crypto'
import type { Duplex } from 'node:stream'

/** Of the WebSocket standard (RFC 6455). */
const HANDSHAKE = '258EAFA5-E914-47DA-95CA-C5AB0DC85B11'
const OPCODE = { CLOSE: 8, LAST_OF_DATA: 2 }
/** Bytes: many times the whole configuration. */
const LONGEST = 16 * 1024 * 1024

interface Frame {
  opcode: number
  isLast: boolean
  payload: Buffer
  /** With its head. */
  size: number
}

/** Accepts a WebSocket and hands over each text that comes; nothing is ever answered. */
export function receiveTexts(socket: Duplex, key: string, onText: (text: string) => void): void {
  const accept = createHash('sha1').update(`${key}${HANDSHAKE}`).digest('base64')
  const head = ['HTTP/1.1 101 Switching Protocols', 'Upgrade: websocket', 'Connection: Upgrade']
  socket.write([...head, `Sec-WebSocket-Accept: ${accept}`, '', ''].join('\r\n'))
  let unread = Buffer.alloc(0)
  let message = Buffer.alloc(0)
  socket.on('end', () => socket.end())
  socket.on('data', (chunk: Buffer) => {
    unread = Buffer.concat([unread, chunk])
    if (unread.length + message.length > LONGEST) return void socket.destroy()
    for (let frame = readFrame(unread); frame; frame = readFrame(unread)) {
      unread = unread.subarray(frame.size)
      if (frame.opcode === OPCODE.CLOSE) return void socket.end(Buffer.from([0x80 | OPCODE.CLOSE, 0]))
      if (frame.opcode > OPCODE.LAST_OF_DATA) continue
      message = Buffer.concat([message, frame.payload])
      if (!frame.isLast) continue
      onText(message.toString())
      message = Buffer.alloc(0)
    }
  })
}

/** Nothing until a whole frame has come. A client masks all its frames. */
function readFrame(bytes: Buffer): Frame | undefined {
  if (bytes.length < 2) return undefined
  const short = bytes[1]! & 0x7f
  const maskAt = short === 127 ? 10 : short === 126 ? 4 : 2
  const start = maskAt + 4
  if (bytes.length < start) return undefined
  const length = short === 127 ? Number(bytes.readBigUInt64BE(2)) : short === 126 ? bytes.readUInt16BE(2) : short
  if (bytes.length < start + length) return undefined
  const payload = bytes.subarray(start, start + length).map((byte, index) => byte ^ bytes[maskAt + (index % 4)]!)
  return { opcode: bytes[0]! & 0x0f, isLast: bytes[0]! >= 0x80, payload: Buffer.from(payload), size: start + length }
}
