/*
 * Shows a pooled figure chosen from one list and plays an animation chosen from a second, which is
 * filled once the figure has loaded. The buttons step through frames, switch looping and pin an
 * armband to a bone. One figure is on the stand at a time; the old one goes back to the pool
 * before the next is taken. The frame label follows choices and steps, not the running animation.
 */
import { GameGlobal } from '../../core/GameGlobal'
import { MathUtil } from '../../core/util/MathUtil'
import { db } from '../../data/config/db'
import { Image } from '../../engine/2d/Image'
import { Node } from '../../engine/2d/Node'
import { Spine } from '../../ui/effects/Spine'
import { DebugBase } from '../kit/DebugBase'
import { DebugUI } from '../kit/DebugUI'
import type { TextList } from '../kit/TextList'

/** Plays any moving figure, also frame by frame. */
export class DebugSpine extends DebugBase {
  override resourceName = 'DebugMain'
  spines!: TextList<string>
  animations!: TextList<string>
  readonly animInfo = DebugUI.create_label(100, 10, undefined, 30)
  readonly frameInfo = DebugUI.create_label(100, 50, undefined, 30)
  private readonly stand = new Node().size(2, 2).pos(GameGlobal.centerX, GameGlobal.canvasHeight - 100)
  private spineId = ''
  private spine: Spine | undefined
  private armband: Image | undefined
  private loop = true
  /**
   * Stays at 0 while an animation runs, so the first step counts from the beginning and not from
   * what is on screen.
   */
  private curFrame = 0
  private totalFrame = 0

  override buildUi(): void {
    for (const node of [this.stand, this.animInfo, this.frameInfo]) this.add(node)
    this.spines = this.addList({ x: 10, y: 160, width: 240, height: 300, onTap: (id) => this.showSpine(id) })
    this.animations = this.addList({ x: 260, y: 160, width: 100, height: 300, onTap: (name) => this.play(name) })
    this.spines.show(Object.keys(db.get_spine_db_map() ?? {}))
    this.addButtons(10, 100, {
      前一帧: () => this.step(-1),
      后一帧: () => this.step(1),
      // Counts from the next `play`; a running animation keeps the setting it was started with.
      循环: () => console.log('loop:', (this.loop = !this.loop)),
      创建袖标: () => this.createArmband(),
    })
  }

  private showSpine(id: string): void {
    this.putSpineBack()
    this.animations.show([])
    const spine = (this.spine = GameGlobal.poolManager.get(Spine, id)!)
    spine.setParent(this.stand)
    spine.setPosition(0, 0)
    spine.setScale(2)
    spine.callIfLoaded(() => this.animations.show(spine.getSkeleton()!.animationNames))
    this.spineId = id
    this.animInfo.text = `[${id}]`
    this.showFrame(0, 0)
  }

  private play(name: string): void {
    this.spine!.play(name, this.loop)
    this.animInfo.text = `[${this.spineId}] [${name}]`
    // Read after `play`, so that the total belongs to the animation just chosen.
    this.showFrame(0, this.spine!.getSkeleton()!.frameCount)
  }

  private step(by: number): void {
    // The total is 0 until an animation has been chosen, and there is nothing to step through.
    if (!this.totalFrame) {
      this.frameInfo.text = '帧数异常.'
      return
    }
    // Frames run from 0 to the total inclusive, so a total of 30 has 31 places. Back from 0 gives
    // (0 - 1 + 31) % 31 = 30, and on from 30 gives 62 % 31 = 0.
    const places = this.totalFrame + 1
    this.showFrame((this.curFrame + by + places) % places, this.totalFrame)
    // A running figure would be gone from the frame before it is seen.
    this.spine!.stop()
    this.spine!.getSkeleton()!.frameIndex = this.curFrame
  }

  private showFrame(frame: number, total: number): void {
    this.curFrame = frame
    this.totalFrame = total
    this.frameInfo.text = `${frame}/${total}`
  }

  private createArmband(): void {
    const figure = this.spine?.getSkeleton()
    // Needs a loaded figure, and a figure gets one armband at most.
    if (!figure || this.armband) return
    const armband = (this.armband = figure.addChild(new Image().size(26, 33).anchor(0.5)))
    armband.skin = `res/icon_class_level/icon_0${MathUtil.random(3)}.png`
    // The armband is a child of the figure, so the bone's place can be used as it stands; it is
    // copied each frame to follow the movement.
    armband.frameLoop(1, armband, () => {
      const bone = figure.boneMatrix('xiubiao')
      // `a` and `b` are the bone's first axis. An axis that points straight down, a = 0 and b = 1,
      // gives 90 degrees and so a rotation of 0.
      if (bone) armband.pos(bone.tx, bone.ty).rotation = Math.atan2(bone.b, bone.a) * MathUtil.Rad2Deg - 90
    })
  }

  /**
   * Can be called with nothing on the stand. The armband must go before the figure returns to the
   * pool, or the next user of that figure would get it too.
   */
  private putSpineBack(): void {
    this.armband?.destroy()
    if (this.spine) GameGlobal.poolManager.put(this.spine)
    this.armband = this.spine = undefined
  }

  override dispose(): void {
    this.putSpineBack()
    super.dispose()
  }
}
