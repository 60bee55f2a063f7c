/*
 * Draws one entry of the video ranking as a row that can be filled again and again. The
 * constructor starts the creation of its view, and setEntry replaces everything the former entry
 * showed.
 */
import { format } from '../../core/texts/format'
import { mgrI18n } from '../../core/texts/mgrI18n'
import { mgrSdk } from '../../sdk/mgrSdk'
import { UIHelper } from '../../ui/toolkit/UIHelper'
import { UIView } from '../../ui/views/UIView'
import { withScene } from '../../ui/views/withScene'
import { likesText, type VideoEntry } from './videoRanking'

/** A shared video in the ranking; a tap plays it. */
export class RankVideoItem extends withScene(UIView, 'res/prefab/RankVideoItem.json', {
  cc_head: 'Image',
  cc_rank: 'Label',
  cc_name: 'Label',
  cc_desc: 'Label',
  cc_rank1: 'Image',
  cc_rank2: 'Image',
  cc_rank3: 'Image',
}) {
  private videoId: string | undefined

  constructor() {
    super()
    this.create()
  }

  override onCreateComplete(): void {
    // The id is read at the tap, so a refilled row plays its present video; an entry without an id
    // ignores the tap.
    UIHelper.addScrollViewClick(this.resNode!, () => this.videoId && mgrSdk.jumpToVideoView(this.videoId))
  }

  setEntry({ rank, nickName = '', score, headUrl, videoId }: VideoEntry): void {
    this.videoId = videoId
    this.callIfLoaded(() => {
      this.rank.text = format(mgrI18n.getText('rankItem.1'), rank)!
      // Each medal is set on every call, since the row may have shown another rank: rank 2 lights
      // only the second, rank 4 none.
      for (const [index, medal] of [this.rank1, this.rank2, this.rank3].entries()) medal.visible = rank === index + 1
      this.name.text = nickName
      // Entries come from parsed JSON, so a score may be text or absent; what is no number counts
      // as 0.
      this.desc.text = likesText(Number(score) || 0)
      this.head.skin = headUrl
    })
  }
}
