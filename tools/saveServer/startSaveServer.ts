import { once } from 'node:events'
import { createServer } from 'node:http'
import type { AddressInfo } from 'node:net'
import type { Duplex } from 'node:stream'
import { TUNED, UNTUNED } from '../../content/tuned/tuning'
import { keepInFile, type SaveFiles } from './keepInFile'
import { receiveTexts } from './webSocket'

export interface SaveServerOptions extends Partial<SaveFiles> {
  /** Those of the served game. Any page that a developer has open can reach her loopback address. */
  origins: string[]
  port?: number
  log?(line: string): void
}

export interface SaveServer extends AddressInfo {
  close(): void
}

/** Listens on the loopback address for what the game's editors save. */
export async function startSaveServer(options: SaveServerOptions): Promise<SaveServer> {
  const { origins, port = 8082, tuned = TUNED, untuned = `public/${UNTUNED}`, log = console.log } = options
  const sockets = new Set<Duplex>()
  const server = createServer((_request, response) => response.writeHead(426).end())
  server.on('upgrade', ({ headers }, socket) => {
    sockets.add(socket)
    socket.on('error', () => socket.destroy()).on('close', () => sockets.delete(socket))
    if (!origins.includes(headers.origin ?? '')) return void socket.end('HTTP/1.1 403 Forbidden\r\n\r\n')
    receiveTexts(socket, headers['sec-websocket-key'] ?? '', (message) => {
      try {
        log(`saved ${keepInFile(message, { tuned, untuned })} into ${tuned}`)
      } catch (error) {
        log(`not saved: ${(error as Error).message}`)
      }
    })
  })
  await once(server.listen(port, '127.0.0.1'), 'listening')
  return {
    ...(server.address() as AddressInfo),
    close() {
      for (const socket of sockets) socket.destroy()
      server.close()
    },
  }
}
