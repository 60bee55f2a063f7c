import { makeContent } from './content'
import { publish } from './publish/publish'

if (!(await makeContent())) process.exit(1)
await publish({ forApps: process.argv.includes('--app') })
