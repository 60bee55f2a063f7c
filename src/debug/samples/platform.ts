import type { Samples } from './Sample'
import { mgrAdv } from '../../sdk/mgrAdv'
import { mgrSdk } from '../../sdk/mgrSdk'

const nativeData = {
  title: 'Star Garden',
  desc: 'Grow a garden of stars',
  url: 'res/ui/icons/gift.png',
  targetTitle: 'Play',
}

export default {
  PanelShare: {},
  PanelFind: { prepare: () => void (mgrSdk.h5_channel = 'weixin') },
  PanelFollow: {},
  PanelInstall: {},
  PanelMoreGame: {},
  PanelNativeAdv: { context: () => ({ nativeData, userData: { advName: 'enter_main' } }) },
  PanelNativeBanner: { open: () => void mgrAdv.dispatchAdv('banner_dialog', null, true) },
} satisfies Samples
