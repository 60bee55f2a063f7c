import { Image } from '../../engine/2d/Image'
import { GameGlobal } from '../../core/GameGlobal'
import { FlyTrail } from './FlyTrail'

/** A pooled picture with a sparkling trail behind it. */
export class EffectSprite extends Image {
  private trail = new FlyTrail(this)

  loadUrl(url: string): void {
    this.loadImage(url, () => this.anchor(0.5))
  }

  reuse(): void {
    this.visible = true
  }
  /** Once it has its place: else the trail would reach there from where it ended last. */
  startTrail(): void {
    this.trail.start()
  }
  unuse(): void {
    this.removeSelf()
    this.trail.stop()
    this.visible = false
  }
  dispose(): void {
    this.trail.dispose()
    this.destroy()
  }

  putBack(): void {
    GameGlobal.poolManager.put(this)
  }
}
