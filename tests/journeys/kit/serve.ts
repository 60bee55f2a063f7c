import { createServer } from 'vite'
import { oneScript } from './oneScript'

/** Serves the game for all journeys; a script that plays without the test runner gets a server of its own. */
export default async function setup(): Promise<() => Promise<void>> {
  const server = await createServer({
    server: { port: 0, host: '127.0.0.1', watch: null, preTransformRequests: false },
    logLevel: 'error',
    plugins: [await oneScript()],
    optimizeDeps: { noDiscovery: true },
    // Of its own, or a developer's server that runs beside this one would lose its prepared packages.
    cacheDir: '.cache/vite-journeys',
  })
  await server.listen()
  const address = server.httpServer!.address()
  if (!address || typeof address === 'string') throw new Error('the game is served at no port')
  process.env.GAME_ADDRESS = `http://127.0.0.1:${address.port}/`
  return () => {
    delete process.env.GAME_ADDRESS
    return server.close()
  }
}
