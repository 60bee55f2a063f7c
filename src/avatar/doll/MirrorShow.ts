import { GameGlobal } from '../../core/GameGlobal'
import { ResLoader } from '../../core/loading/ResLoader'
import { db } from '../../data/config/db'
import { AnimatorFixedPlayer } from '../models/AnimatorFixedPlayer'
import { AnimName } from '../models/AnimName'
import { CartoonModel } from '../models/CartoonModel'
import type { MovingDoll } from './MovingDoll'

/** When the mirror appears in her hand and when it goes, as shares of the clip. */
const APPEARS = 8 / 150
const GOES = 143 / 150

/** She looks at herself in a hand mirror that comes and goes by itself. */
export class MirrorShow {
  /** The clips are loaded once in a run. */
  private static jingziLoaded = false

  private doll: MovingDoll
  private mirror = GameGlobal.poolManager.get(CartoonModel, db.MODEL_DB_ID.jingzi)
  private player = new AnimatorFixedPlayer()
  private ready = false

  constructor(doll: MovingDoll) {
    this.doll = doll
    this.prepare()
    if (MirrorShow.jingziLoaded) return
    const clips = new ResLoader('MirrorShow')
    for (const id of [AnimName.ZJZ, AnimName.FACE_ZJZ]) clips.addAnimationClip(db.get_animation_db(id)?.path)
    clips.setLoadingCallback((ok) => {
      MirrorShow.jingziLoaded ||= ok
      if (ok) this.prepare()
    })
    clips.loadAll()
  }

  private prepare(): void {
    const { doll, mirror, player } = this
    if (!MirrorShow.jingziLoaded || doll.destroyed || player.destroyed || !mirror || !doll.isInit || this.ready) return
    this.ready = true
    mirror.initPaint()
    mirror.hide()
    doll.baseBody!.addToChild('Guadian_jingzi', mirror)
    player.addModelAnim(doll.baseBody!, AnimName.ZJZ).addModelAnim(doll.baseFace!, AnimName.FACE_ZJZ)
    player.addTimeCallback(APPEARS, () => {
      mirror.show()
      mirror.sharedMaterial?.playDissolveIn(0.5)
    })
    player.addTimeCallback(GOES, () => mirror.sharedMaterial?.playDissolveOut(0.5))
    player.addTimeCallback(1, () => {
      // She counts as idling all the while; without another clip between she would not begin to idle anew.
      doll.playBodyAnim(AnimName.ZJZ, undefined, false)
      doll.playIdle()
    })
  }

  /** Until the clips are there she idles instead. */
  play(): void {
    this.prepare()
    if (this.ready) this.player.play()
    else this.doll.playIdle()
  }

  stop(): void {
    this.player.stop()
    this.mirror?.hide()
  }

  clear(): void {
    if (this.mirror) GameGlobal.poolManager.put(this.mirror)
    this.mirror = undefined
    this.player.dispose()
  }
}
