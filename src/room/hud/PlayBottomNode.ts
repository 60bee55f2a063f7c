import { DataManagerHub } from '../../data/progress/DataManagerHub'
import { ItemId } from '../../data/ids/ItemId'
import { mgrRole } from '../../data/role/mgrRole'
import { mgrAlert } from '../../ui/alerts/mgrAlert'
import { TweenUtil } from '../../ui/toolkit/TweenUtil'
import { UIView } from '../../ui/views/UIView'
import { above } from '../above'
import { PlayBottomEntry } from './PlayBottomEntry'
import { withScene } from '../../ui/views/withScene'

export interface PlayBottomContext {
  /** Runs when another area has opened; hosts close themselves there. */
  onOpenCallback?: () => void
  /** The host's own area: 0 skincare, 1 inside, 2 outside. */
  curIndex: number
}

const AREAS = [
  { field: 'skincareNode', panel: 'PanelSkincare' },
  { field: 'insideNode', panel: 'PanelInside' },
  { field: 'outsideNode', panel: 'PanelOutside' },
] as const
const GUIDED = ['outsideNode', 'skincareNode'] as const
const PITCH = 160
const SLIDE = 0.3
const HIDDEN = 200

const moodShare = () => DataManagerHub.mItem.getItemCount(ItemId.MOOD) / (mgrRole.curRoleUpDb?.xinQingMax || 1)

/** The bar that leads from one play area to the others; that of skincare shows the doll's mood. */
export class PlayBottomNode extends withScene(UIView, 'res/prefab/PlayBottomNode.json', {
  cc_skincareNode: 'Sprite',
  cc_insideNode: 'Sprite',
  cc_outsideNode: 'Sprite',
}) {
  declare context: PlayBottomContext
  touchEnable = true
  private entries: PlayBottomEntry[] = []

  constructor(context: PlayBottomContext) {
    super(context)
    this.create()
  }

  override onCreateComplete(): void {
    const { curIndex, onOpenCallback } = this.context
    this.entries = AREAS.map(
      ({ field, panel }, index) =>
        new PlayBottomEntry(this[field], {
          onClick: () => this.touchEnable && mgrAlert.openGameLoading(panel, undefined, onOpenCallback),
          getProgress: index === 0 ? moodShare : () => 1,
          focused: index === curIndex,
          maskOn: index !== 0,
        }),
    )
    AREAS.forEach(({ field }, place) => (this[field].x = (place - (AREAS.length - 1) / 2) * PITCH))
    this.registerMsg({ ITEM_CHANGE: () => this.updateState() })
  }

  updateState(): void {
    for (const entry of this.entries) entry.update()
  }

  fadeIn(callback?: () => void, delay = 0.5): void {
    this.callIfLoaded(() => {
      this.show()
      TweenUtil.tween(this.resNode, true)
        .to(SLIDE, { y: 0 }, TweenUtil.OPTION.BACK_OUT)
        .delay(delay)
        .call(() => {
          this.touchEnable = true
          callback?.()
          for (const field of GUIDED) above.guide.registerGuideNode(`PlayBottomNode.${field}`, this[field])
        })
        .start()
    })
  }

  fadeOut(callback?: () => void): void {
    this.touchEnable = false
    this.callIfLoaded(() =>
      TweenUtil.tween(this.resNode, true)
        .to(SLIDE, { y: HIDDEN }, TweenUtil.OPTION.SINE_OUT)
        .hide()
        .call(callback)
        .start(),
    )
  }

  override dispose(): void {
    this.touchEnable = false
    for (const field of GUIDED) above.guide.unregisterGuideNode(`PlayBottomNode.${field}`)
    super.dispose()
  }
}
