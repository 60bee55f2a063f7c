import type { Samples } from './Sample'
import { mgrAdv } from '../../sdk/mgrAdv'

const nativeData = {
  title: 'Star Garden',
  desc: 'Grow a garden of stars',
  url: 'res/ui/icons/gift.png',
  targetTitle: 'Play',
}

export default {
  PanelShare: {},
  PanelFind: {},
  PanelFollow: {},
  PanelInstall: {},
  PanelMoreGame: {},
  PanelNativeAdv: { context: () => ({ nativeData, userData: { advName: 'enter_main' } }) },
  PanelNativeBanner: { open: () => void mgrAdv.dispatchAdv('banner_dialog', null, true) },
} satisfies Samples
