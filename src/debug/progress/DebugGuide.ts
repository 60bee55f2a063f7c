/*
 * Lists the keys of GuideEvent in a debug panel and acts on the one tapped last. A tap stores the
 * key and shows it in the label; the two buttons then hand it to mgrGuide, and do nothing before
 * the first tap.
 */
import { GuideEvent } from '../../meta/guide/GuideEvent'
import { mgrGuide } from '../../meta/guide/mgrGuide'
import { DebugBase } from '../kit/DebugBase'
import { DebugUI } from '../kit/DebugUI'
import { showTip } from '../kit/showTip'
import type { TextList } from '../kit/TextList'

/** Starts a guide, or takes it back by a phase. */
export class DebugGuide extends DebugBase {
  override resourceName = 'DebugGuide'
  guides!: TextList<GuideEvent>
  private guideId: GuideEvent | undefined

  override buildUi(): void {
    const info = this.add(DebugUI.create_label(100, 40))
    const onTap = (id: GuideEvent) => (info.text = this.guideId = id)
    this.guides = this.addList({ x: 10, y: 100, width: 400, height: 700, onTap })
    // The cast holds only while each key of GuideEvent equals its value.
    this.guides.show(Object.keys(GuideEvent) as GuideEvent[])
    this.addButtons(10, 820, { 开始: () => this.start(), 移除: () => this.rewind() })
  }

  private start(): void {
    if (!this.guideId) return
    this.close()
    mgrGuide.dispatchGuide(this.guideId)
  }

  private rewind(): void {
    if (!this.guideId) return
    mgrGuide.removeGuide(this.guideId)
    showTip(`[${this.guideId}]移除成功`)
  }
}
