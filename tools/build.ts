import { build } from 'vite'
import { makeContent } from './content'

if (!(await makeContent())) process.exit(1)
await build()
