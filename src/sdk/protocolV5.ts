import { SdkVersion } from '../core/build'
import { GameGlobal } from '../core/GameGlobal'

/** The game is built for a platform layer with the older commands. */
export const speaksV5 = (): boolean => GameGlobal.SDK_VERSION === SdkVersion.V5
