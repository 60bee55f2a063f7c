/*
 * Wraps a new WebSocket in a session and returns it while still connecting, so callers wait for
 * its "open" event.
 */
import { Logger } from '../../core/Logger'
import { SocketSession } from './SocketSession'

/** Opens connections to the development save server. */
export class SessionFactory {
  static newSeasion(host: string, port: number): SocketSession {
    const address = `ws://${host}:${port}`
    Logger.log('连接地址:', address)
    const session = new SocketSession()
    session.setSocket(new WebSocket(address))
    return session
  }
}
