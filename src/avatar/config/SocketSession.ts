import { Logger } from '../../core/Logger'
import { EventDispatcher } from '../../engine/EventDispatcher'

const ST_READ_HEAD = 1
const ST_READ_DATA = 2

/** What is needed of a WebSocket; a test brings its own. */
export interface Socket {
  onopen: ((event: any) => unknown) | null
  onclose: ((event: any) => unknown) | null
  onerror: ((event: any) => unknown) | null
  onmessage: ((event: any) => unknown) | null
  send(text: string): void
  close(): void
}

/** JSON messages over a socket, each behind a head that tells its length in characters. Raises "data" for each. */
export class SocketSession extends EventDispatcher {
  revDataBuffer = ''
  socket: Socket | undefined
  readState = ST_READ_HEAD
  head: { dataLength: number } | undefined

  setSocket(socket: Socket): void {
    this.socket = socket
    socket.onopen = () => this.event('open')
    socket.onclose = () => this.event('close')
    socket.onerror = () => this.event('error')
    socket.onmessage = ({ data }: { data: string }) => this.read(data)
  }

  write(message: object): void {
    const body = JSON.stringify(message)
    this.socket?.send(JSON.stringify({ dataLength: body.length }) + body)
  }

  close(): void {
    this.socket?.close()
  }

  /** At most one message for each text that arrives; the rest waits for the next one. */
  private read(text: string): void {
    this.revDataBuffer += text
    if (this.readState === ST_READ_HEAD) this.readHead()
    if (this.readState === ST_READ_DATA) this.readBody()
  }

  private readHead(): void {
    const from = this.revDataBuffer.indexOf('{')
    const to = this.revDataBuffer.indexOf('}', from)
    if (from < 0 || to < 0) return
    this.head = JSON.parse(this.revDataBuffer.slice(from, to + 1))
    this.revDataBuffer = this.revDataBuffer.slice(0, from) + this.revDataBuffer.slice(to + 1)
    this.readState = ST_READ_DATA
  }

  private readBody(): void {
    const length = this.head!.dataLength
    if (this.revDataBuffer.length < length) return
    const body = this.revDataBuffer.slice(0, length)
    this.revDataBuffer = this.revDataBuffer.slice(length)
    this.readState = ST_READ_HEAD
    let message: object
    try {
      message = JSON.parse(body)
    } catch (error) {
      Logger.error('ST_READ_DATA error:', error)
      return
    }
    this.event('data', message)
  }
}
