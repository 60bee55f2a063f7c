import { createReadStream, existsSync, readFileSync } from 'node:fs'
import { createServer, type ServerResponse } from 'node:http'
import type { AddressInfo } from 'node:net'
import { extname, join } from 'node:path'
import { PAGE, POLICY } from './markVersions'

const TYPES: Record<string, string> = { '.html': 'text/html', '.js': 'text/javascript', '.json': 'application/json' }

/**
 * Serves a published game as a plain, strict host does: nothing is compressed, the page may do only what it must, and
 * all else may be kept for good.
 * `refuses` hears of every request, and may let it fail; `send` may take its time.
 */
export async function serveSite(
  site: string,
  refuses: (path: string) => boolean = () => false,
  send = (file: string, response: ServerResponse): void => void createReadStream(file).pipe(response),
) {
  const server = createServer((request, response) => {
    const path = decodeURIComponent(new URL(request.url!, 'http://host').pathname).slice(1) || PAGE
    const file = join(site, path)
    if (refuses(path)) return void response.writeHead(503).end()
    if (!file.startsWith(site) || !existsSync(file)) return void response.writeHead(404).end()
    response.writeHead(200, {
      'Content-Type': TYPES[extname(file)] ?? 'application/octet-stream',
      ...(path === PAGE
        ? { 'Cache-Control': 'no-cache', 'Content-Security-Policy': readFileSync(join(site, POLICY), 'utf8') }
        : { 'Cache-Control': 'max-age=31536000, immutable' }),
    })
    send(file, response)
  })
  await new Promise<void>((done) => server.listen(0, '127.0.0.1', done))
  return { address: `http://127.0.0.1:${(server.address() as AddressInfo).port}/`, close: () => void server.close() }
}
