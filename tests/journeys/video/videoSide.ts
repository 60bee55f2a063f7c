import { GameGlobal } from '../../../src/core/GameGlobal'
import { mgrSdk } from '../../../src/sdk/mgrSdk'

/** Leaves a finished recording of so many seconds. */
export function record(seconds: number): void {
  Object.assign(mgrSdk, { _isVideoRecording: false, _videoRecordTime: seconds })
}

export function answer(videoTag: string, list: Record<string, string>): void {
  GameGlobal.sendMsg('SDK_GET_RANK_DATA_RESULT', { rankType: 4, videoTag, list })
}
