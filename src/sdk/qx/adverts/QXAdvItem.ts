import type { AdvEvent } from '../QXAdvLifeCycle'
import { QXTimer } from '../tools/QXTimer'
import { searchAdvGroupIdByAdvId, searchAdvTypeByAdvId } from './advTypes'

/** One request for an advert. */
export class QXAdvItem {
  private static serialCounter = 0

  readonly advId: string
  /** Passed back as the game sent it. */
  readonly userData: string | undefined
  /** The game's placement, for statistics. */
  readonly tag: string | undefined
  readonly advType: string
  readonly advGroupId: string
  readonly serialId = QXAdvItem.serialCounter++

  bOpenAdvResultResponsed = false
  bClickAdvResultResponsed = false
  bRequesting = true
  readonly lifeCycleLog = new Set<AdvEvent>()

  /** The type that the channel module really shows; it sets this before it reports anything. */
  showAdvType = ''
  statisChannelName = ''
  statisSdkAdvId = ''
  statisNativeAdTitle = ''

  private timeoutTimer: QXTimer | undefined

  constructor(advId: string, userData?: string, tag?: string) {
    this.advId = advId
    this.userData = userData
    this.tag = tag
    this.advType = searchAdvTypeByAdvId(advId)
    this.advGroupId = searchAdvGroupIdByAdvId(advId)
  }

  startimeoutTimer(seconds: number, onTimeout: (item: QXAdvItem) => void): void {
    this.timeoutTimer ??= new QXTimer(seconds, 1, () => onTimeout(this)).start()
  }

  stopTimeoutTimer(): void {
    this.timeoutTimer?.stop()
    this.timeoutTimer = undefined
  }
}
