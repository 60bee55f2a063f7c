/** A bare stage on which the 3D side is looked at by itself: `avatar.html?show=<name of a file in ./avatar>`. */
import { stage } from '../../src/engine/2d/Stage'
import { loader } from '../../src/engine/loader/Loader'
import { Logger } from '../../src/core/Logger'

const shows = import.meta.glob<{ show(): Promise<void> }>('./avatar/*.ts')
const name = new URLSearchParams(location.search).get('show') ?? 'toon'

Logger.setLogLevel(2)
loader.basePath = '/'
await stage.start(document.querySelector('canvas')!)
const { show } = await shows[`./avatar/${name}.ts`]!()
await show()
Object.assign(window, { ready: true })
