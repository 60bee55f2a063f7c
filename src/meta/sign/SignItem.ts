/*
 * Draws one present on a node that the panel owns, and counts down to it. The panel calls fill
 * once and then showAs or showCountdown at each refresh. When the time is up, the cell turns
 * claimable and sends SIGN_REFRESH_ITEM, on which the panel brings its buttons into line.
 */
import { GameGlobal } from '../../core/GameGlobal'
import { Timer } from '../../core/Timer'
import { Tools } from '../../core/util/Tools'
import { db } from '../../data/config/db'
import type { Node } from '../../engine/2d/Node'
import { ItemType } from '../../data/ids/ItemType'
import { UIView } from '../../ui/views/UIView'

const TICK = 0.5

/** One of the day's five presents, on a node of the sign-in screen. */
export class SignItem extends UIView {
  /** By the game's clock, which also runs while the page is hidden. */
  private dueTime = 0

  constructor(node: Node) {
    super()
    this.createFromNode(node)
  }

  fill(itemId: string, count: number): void {
    const row = db.get_item_db(itemId)
    this.getChildImage('icon')!.skin = row?.icon
    this.getChildLabel('count')!.text = row?.type === ItemType.PART ? '' : `x${count}`
  }

  showAs(look: 'got' | 'claimable' | 'empty'): void {
    // Ends a countdown that still runs; its next tick would write over the new look.
    this.unschedule(this.tick)
    this.getChild('on')!.visible = look === 'claimable'
    this.getChild('off')!.visible = look !== 'claimable'
    this.getChild('getted')!.visible = look === 'got'
    this.getChildLabel('time')!.text = ''
  }

  showCountdown(seconds: number): void {
    this.showAs('empty')
    this.dueTime = Timer.time + seconds
    this.schedule(TICK, this.tick)
    // Writes the time at once instead of half a second later. A wait that is already over ends
    // here too.
    this.tick()
  }

  private tick(): void {
    const left = this.dueTime - Timer.time
    if (left > 0) {
      this.getChildLabel('time')!.text = Tools.formatTime(Math.ceil(left))
      return
    }
    this.showAs('claimable')
    GameGlobal.sendMsg('SIGN_REFRESH_ITEM')
  }
}
