import { FileRecord } from '../core/FileRecord'
import { GameGlobal } from '../core/GameGlobal'
import { Timer } from '../core/Timer'
import { cop } from '../data/config/cop'
import { SDKBridge } from './SDKBridge'
import { SdkRequests } from './SdkRequests'
import { simulate, tip } from './sdkSimulation'
import { mgrI18n } from '../core/texts/mgrI18n'

const RECORD_KEY = 'RecordVideioEnabled'
/** Seconds after which the host ends a recording itself. */
const LONGEST_RECORDING = 120

/** Recording the screen and sharing the recording, where the host can; `mgrSdk` has it all. */
export class SdkRecorder extends SdkRequests {
  /** The player's wish that plays are recorded by themselves. */
  static isAutoRecordVideo = true
  static min_record_time = 3
  static _isVideoRecording = false
  /** The start while recording, then the length in seconds; 0 without a recording. */
  static _videoRecordTime = 0

  protected static loadRecordPreference(): void {
    this.isAutoRecordVideo = FileRecord.getData(RECORD_KEY) !== false
  }

  static get isVideoAutoRecordable(): boolean {
    return cop.isSupportRecordShare && this.isAutoRecordVideo && !this._isVideoRecording
  }

  static get isVideoShareable(): boolean {
    return cop.isSupportRecordShare && !this._isVideoRecording && this._videoRecordTime > this.min_record_time
  }

  static get isVideoRecording(): boolean {
    return cop.isSupportRecordShare && this._isVideoRecording
  }

  static startRecordVideo(): void {
    if (!cop.isSupportRecordShare) return
    this.stopRecordVideo()
    this._isVideoRecording = true
    this._videoRecordTime = Timer.time
    record('start')
  }

  static stopRecordVideo(): void {
    if (!this.isVideoRecording) return
    this._isVideoRecording = false
    this._videoRecordTime = Timer.time - this._videoRecordTime
    record('stop')
  }

  static pauseRecordVideo(): void {
    record('pause')
  }

  static resumeRecordVideo(): void {
    record('resume')
  }

  static tryStartRecord(): void {
    if (this.isAutoRecordVideo) this.startRecordVideo()
  }

  static resetRecordState(): void {
    this.stopRecordVideo()
    this.clearShareVideo()
  }

  static setAutoRecordVideo(on: boolean): void {
    FileRecord.setData(RECORD_KEY, on)
    if (!on) this.stopRecordVideo()
    this.isAutoRecordVideo = on
  }

  static clearShareVideo(): void {
    this._videoRecordTime = 0
  }

  static shareVideo(userData = '', videoTag = ''): void {
    if (!cop.isSupportRecordShare || this._isVideoRecording) return
    if (this._videoRecordTime < this.min_record_time) {
      tip(mgrI18n.getText('prompts.9'))
      console.log('录屏时长不够!')
      return
    }
    SDKBridge.sendToSdk('/c/shareGameVideo', { userData, videoTag })
    simulate(1, () => {
      this.onShareGameVideoResult({ code: 1 })
      tip('[debug]:视频分享成功')
    })
  }

  static onShareGameVideoResult({ code }: { code: number | string }): void {
    GameGlobal.sendMsg(Number(code) === 1 ? 'SDK_VIDEO_SHARE_SUC' : 'SDK_VIDEO_SHARE_FAIL')
  }
}

function record(action: string): void {
  SDKBridge.sendToSdk('/c/recorderGameVideo', { action, durationTime: LONGEST_RECORDING })
}
