import { DollStage } from '../../avatar/doll/DollStage'
import { AnimName } from '../../avatar/models/AnimName'
import { GameGlobal } from '../../core/GameGlobal'
import type { ResLoader } from '../../core/loading/ResLoader'
import { mgrSound } from '../../core/mgrSound'
import { Timer } from '../../core/Timer'
import { db } from '../../data/config/db'
import { MusicId } from '../../data/ids/SoundId'
import { SoundId } from '../../data/ids/SoundId'
import { Effect3D } from '../../ui/effects/Effect3D'
import type { Panel3D } from '../../ui/panels/Panel3D'
import { type Summons, outfitOf } from './danceRules'

/** From here she is seen whole, also in a jump. */
const VIEW = { fov: 25, at: [0, 1.3, 5.6], turn: [-5, 0, 0] } as const
const PLAIN_FACE = 'face_zjm-face_dianji03'
/** What the audience can do: hearts, flowers, stars. */
const CHEERS = [
  { sound: SoundId.APPLAUSE, effect: '175' },
  { sound: SoundId.FLOWERS, effect: '174' },
  { sound: SoundId.WAND, effect: '176' },
] as const
/** Seconds between two cheers. */
const CHEER_PAUSE = 1

const faceOf = (danceId: string) => db.get_dance_anim_db(danceId)?.faceAnimId || PLAIN_FACE

/** The summoned doll on the ballroom's floor. */
export class Dancer {
  readonly summons: Summons
  readonly stage: DollStage
  private effects: Effect3D[] = []
  private nextCheerTime = 0

  static addPreloadRes(loader: ResLoader, { contract, danceId }: Summons): void {
    DollStage.addPreloadRes(loader, outfitOf(contract), [danceId, faceOf(danceId), AnimName.MAIN_IDLE], contract)
    for (const { effect } of CHEERS) loader.addModel(db.get_effect_db(effect)?.res)
    mgrSound.fetch([MusicId.BALL, ...CHEERS.map(({ sound }) => sound)])
  }

  constructor(panel: Panel3D, summons: Summons) {
    const { contract } = (this.summons = summons)
    this.stage = new DollStage(panel, { ...VIEW, parts: outfitOf(contract), contract })
    this.stage.doll.playIdle()
  }

  /** Three rounds; music and steps start together, and so stay on the beat. */
  dance(): void {
    const { doll } = this.stage
    const { danceId } = this.summons
    doll.whenBuilt(() => {
      mgrSound.playMusic(MusicId.BALL)
      doll.playAnimations([danceId, danceId, danceId, AnimName.MAIN_IDLE], false, 0)
      doll.playFaceAnims(faceOf(danceId), faceOf(danceId), 0.1, true)
    })
  }

  cheer(index: 0 | 1 | 2): void {
    if (Timer.time < this.nextCheerTime) return
    this.nextCheerTime = Timer.time + CHEER_PAUSE
    mgrSound.playSound(CHEERS[index].sound)
    const effect = GameGlobal.poolManager.get(Effect3D, CHEERS[index].effect)
    if (!effect) return
    effect.play(null, undefined, undefined, this.stage.world)
    this.effects.push(effect)
  }

  dispose(): void {
    for (const effect of this.effects) effect.putBack()
    this.stage.dispose()
  }
}
