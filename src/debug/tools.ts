// One file of the published game, which only `withTools` fetches.
export { DebugMain } from './menu/DebugMain'
export { selfTests } from './selfTests/selfTests'
export { DebugBanner } from './viewers/DebugBanner'
