import { Logger } from '../core/Logger'
import { loadWebFonts } from '../engine/2d/webFonts'
import { insistOn } from '../engine/host/insistOn'

type Tools = typeof import('./tools')

let tools: Tools | undefined

/** Hands over the developers' tools: inside the call when they are there, else when their code has been fetched. */
export function withTools(use: (tools: Tools) => void): void {
  if (tools) return use(tools)
  // They speak Chinese, whatever the game does.
  void loadWebFonts('zhcn')
  insistOn(() => import('./tools'))
    .then((fetched) => use((tools = fetched)))
    .catch((error) => Logger.catchError('withTools', error))
}
