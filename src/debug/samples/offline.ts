/*
 * Opens two panels, the first after a staged absence of exactly MAX_OFFLINE_TIME, which is
 * recorded before mgrOffline.onload runs.
 */
import { FileRecord } from '../../core/FileRecord'
import { Timer } from '../../core/Timer'
import { mgrOffline } from '../../data/activities/mgrOffline'
import type { Samples } from './Sample'

function stayAway(): void {
  FileRecord.setData('KEY_OFFLINE_DATA', { lastTime: Timer.time - mgrOffline.MAX_OFFLINE_TIME })
  mgrOffline.onload()
}

export default { PanelOffline: { prepare: stayAway }, PanelNotice: {} } satisfies Samples
