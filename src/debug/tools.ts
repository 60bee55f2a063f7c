// One file of the published game, which only `withTools` fetches.
// Builds on the late panels' file: what both use would else be a third one, which every player had to fetch.
// oxlint-disable-next-line no-restricted-imports
import '../start/latePanels'
export { DebugMain } from './menu/DebugMain'
export { selfTests } from './selfTests/selfTests'
export { DebugBanner } from './viewers/DebugBanner'
export { DebugInspector } from './viewers/DebugInspector'
