/** A bare stage on which the 3D side is looked at by itself: `avatar.html?show=<name of a file in ./avatar>`. */
import { stage } from '../../src/engine/2d/Stage'
import { loader } from '../../src/engine/loader/Loader'
import '../../src/engine/2d/pictures'
import { Logger } from '../../src/core/Logger'

const name = new URLSearchParams(location.search).get('show') ?? 'toon'

Logger.setLogLevel(2)
loader.basePath = '/'
await stage.start(document.querySelector('canvas')!)
const page: { show(): Promise<void> } = await import(/* @vite-ignore */ `./avatar/${name}.ts`)
await page.show()
Object.assign(window, { ready: true })
