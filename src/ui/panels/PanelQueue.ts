import { Component } from '../../engine/2d/Component'
import { MsgHandler } from '../../core/MsgHandler'
import type { PanelRef } from './mgrPanel'

interface Entry {
  panel: PanelRef
  context: unknown
  priority: number
}

/** Panels that wait for their turn: the next one opens in the frame after one has closed that announced it. */
export class PanelQueue extends Component {
  /** Opens an entry's panel; the flag asks it to announce its closing. */
  open!: (panel: PanelRef, context: unknown, bCloseMsg: boolean) => void
  /** The lowest priority first; the last one opens next. */
  private m_panelQueue: Entry[] = []
  private m_Dirty = false
  private m_MsgHandler = new MsgHandler()

  override onAwake(): void {
    this.m_MsgHandler.registerListeners({ UI_PANEL_CLOSED: () => (this.m_Dirty = true) }, this)
    this.m_MsgHandler.startProcMsg()
  }

  override onDestroy(): void {
    this.m_MsgHandler.stopProcMsg()
  }

  openPanelWithPriority(panel: PanelRef, context?: unknown, priority = 0, now = true): void {
    if (now) this.m_Dirty = true
    const behind = this.m_panelQueue.findIndex((entry) => entry.priority > priority)
    this.m_panelQueue.splice(behind < 0 ? this.m_panelQueue.length : behind, 0, { panel, context, priority })
  }

  override onUpdate(): void {
    if (!this.m_Dirty) return
    this.m_Dirty = false
    const entry = this.m_panelQueue.pop()
    if (entry) this.open(entry.panel, entry.context, this.m_panelQueue.length > 0)
  }
}
