/*
 * Samples for three partner panels; the last first unlocks two ids and then a Cp in mgrNpc.
 */
import { mgrNpc } from '../../contests/partner/mgrNpc'
import type { Samples } from './Sample'

export default {
  PanelCpTestPreview: {},
  PanelCpTest: { player: { items: { 1000: 3000 } }, context: () => ({ index: 1 }) },
  PanelCpBooks: {
    over: 'PanelCpTestPreview',
    prepare() {
      for (const id of ['0', '3']) mgrNpc.unlockNpc(id)
      mgrNpc.unlockCp('1')
    },
  },
} satisfies Samples
