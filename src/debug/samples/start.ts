/*
 * Opens the loading panels, PanelGameLoading1 by way of mgrAlert.
 */
import { mgrAlert } from '../../ui/alerts/mgrAlert'
import type { Samples } from './Sample'

export default {
  PanelLoading: {},
  PanelGameLoading1: { open: () => mgrAlert.openGameLoading('Temp') },
  Temp: {},
} satisfies Samples
