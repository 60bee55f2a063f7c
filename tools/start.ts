import { createServer } from 'vite'
import { makeContent } from './content'

await makeContent()
const server = await createServer({ server: { port: 5173, host: process.env.HOST ?? 'localhost' } })
await server.listen()
server.printUrls()
