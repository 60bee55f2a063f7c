/*
 * Sends small user events over the bus in one of two forms. The share, subscription and gift-code
 * methods hand both forms to one reporter, which looks at the configured address at the time of
 * the call and then dispatches either joined words or an event id with two values. Clicks on a
 * game icon choose their own way, for their old form is a point event, which the subclass records.
 */
import type { QXEventDispatcher } from '../bus/QXEventDispatcher'
import { QXSdkConst } from '../QXSdkConst'
import { cConfig } from '../settings/cConfig'
import { QXSdkConfig } from '../settings/QXSdkConfig'

/** The service behind this host reads common events in their older form, as one text of words. */
const OLD_FORM_HOST = 'statistics.invalid'

type EventName = keyof typeof EVENT_IDS
type Field = string | number

/** They hold where a remote configuration sends a table without them. */
const EVENT_IDS = cConfig.t_sdk_common_event_ids

/** Small events about sharing, subscriptions, promoted games and gift codes, in the form that the service reads. */
export abstract class CommonEvents {
  private readonly bus: QXEventDispatcher

  constructor(bus: QXEventDispatcher) {
    this.bus = bus
  }

  abstract reportPointEvent(eventId: unknown, param: unknown): void

  reportShareSuccess(detail: Field = 0): void {
    this.report(['openShare', 'success', detail], 'open_share', 1, detail)
  }

  reportShareFail(detail: Field = 0): void {
    this.report(['openShare', 'fail', detail], 'open_share', 0, detail)
  }

  reportAppShare(detail: Field = 0): void {
    this.report(['openShare', 'appShare', detail], 'open_share', 2, detail)
  }

  reportShareClick(detail: Field = ''): void {
    this.report(['clickShare', detail], 'click_share', detail)
  }

  reportAddSubcrible(detail: Field = ''): void {
    this.report(['addSubscrible', detail], 'add_subscrible', detail)
  }

  reportSubcribleClick(detail: Field = ''): void {
    this.report(['clickSubscrible', detail], 'click_subscrible', detail)
  }

  reportOpenCdk(code: Field = 0): void {
    this.report(['openCdk', code], 'open_cdk', code)
  }

  reportClickMoreGameIcon(kind: string, detail: Field = ''): void {
    // Any kind but "single" and "reward" falls under "list", so an unknown kind still finds an id.
    const id = idOf(`click_more_game_icon_${kind === 'single' || kind === 'reward' ? kind : 'list'}`)
    if (this.isOldForm()) this.reportPointEvent(id, detail)
    else this.post([id, detail, ''])
  }

  /**
   * For reportShareFail(3) the old form is the text openShare_fail_3, and the other form is the id
   * of open_share followed by 0 and 3.
   */
  private report(words: Field[], event: EventName, first: Field, second: Field = ''): void {
    if (this.isOldForm()) {
      const list = [QXSdkConst.STATIS_USER_EVENT_COMMON_EVENT, words.join('_')]
      this.bus.dispatch(QXSdkConst.CMD_STATVANE_SERVER, list)
    } else {
      this.post([idOf(event), first, second])
    }
  }

  private post(fields: Field[]): void {
    this.bus.dispatch(QXSdkConst.CMD_POST_STATVANE, [QXSdkConst.STATIS_USER_ACTION_EVENT_COMMON_EVENT, ...fields])
  }

  /**
   * Asked anew for each event, so a changed address takes effect with the next one.
   */
  private isOldForm(): boolean {
    return String(QXSdkConfig.getConfig().s_sdk_statvane_url).includes(OLD_FORM_HOST)
  }
}

/**
 * Only a missing or null entry falls back to the built-in id; a remote id of 0 is kept.
 */
const idOf = (event: EventName): string =>
  (QXSdkConfig.getConfig().t_sdk_common_event_ids as Partial<typeof EVENT_IDS>)[event] ?? EVENT_IDS[event]
