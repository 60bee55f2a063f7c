import { MsgHandler } from '../../core/MsgHandler'
import { mgrRole } from '../../data/role/mgrRole'

/** Leads back to the main screen when an activity closes, unless a jump or a doll's arrival has closed it. */
export class WayHome {
  private open = true
  private isLeaving = false
  private readonly messages = new MsgHandler()

  constructor() {
    this.messages.registerListeners({ JUMP_PANEL_BEFORE: () => this.cancel(), START_CONTRACT: () => this.cancel() })
    this.messages.startProcMsg()
  }

  /** Something else takes over the screen. */
  cancel(): void {
    this.open = false
    this.messages.stopProcMsg()
  }

  /** For the button that leaves: the panel stays until the way home covers it. */
  leave(panel: { close(): void }): void {
    if (this.isLeaving) return
    if (!this.open) return panel.close()
    this.isLeaving = true
    this.cancel()
    mgrRole.tryEnterMain(() => panel.close())
  }

  /** For the panel's `dispose`. */
  take(): void {
    const { open } = this
    this.cancel()
    if (open) mgrRole.tryEnterMain()
  }
}
