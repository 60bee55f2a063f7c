/*
 * Gives the sharing and advertising panels made-up data to show in place of what a platform would
 * deliver.
 */
import type { Samples } from './Sample'
import { mgrAdv } from '../../sdk/mgrAdv'
import { mgrSdk } from '../../sdk/mgrSdk'

const nativeData = {
  title: 'Star Garden',
  desc: 'Grow a garden of stars',
  url: 'res/ui/icons/gift.png',
  targetTitle: 'Play',
}
const banner = { advName: 'banner_dialog' }

export default {
  PanelShare: {},
  PanelFind: {
    // The void drops the assigned object, which prepare's return type does not allow.
    prepare: () => void Object.assign(mgrSdk, { h5_channel: 'weixin', findmeImageUrl: 'res/ui/pnl_chn/games1/1.png' }),
  },
  PanelFollow: {},
  PanelInstall: {},
  PanelMoreGame: {},
  PanelNativeAdv: { context: () => ({ nativeData, userData: { advName: 'enter_main' } }) },
  PanelNativeBanner: {
    context: () => ({ userData: banner }),
    // Runs before the context is built, and uses the same banner, here as JSON.
    prepare: () => mgrAdv.openNativeAdvResult({ code: 1, nativeData, userData: JSON.stringify(banner) }),
  },
} satisfies Samples
