/*
 * Shows a face that can be painted by finger, with buttons that fill the mask, measure it, time
 * pixel reads and dissolve the face. Touches go to the render mask, which paints only once the
 * face has loaded and been handed to it. The swing is a plain number that a tween changes and
 * `update` turns into a rotation. Pixel reads borrow the renderer that is shared with the 2D side
 * and must give it back.
 */
import type { Texture } from 'three'
import type { PaintMaterial } from '../../avatar/materials/PaintMaterial'
import { CartoonModel } from '../../avatar/models/CartoonModel'
import { PaintState } from '../../avatar/paint/PaintState'
import { RenderMask } from '../../avatar/paint/RenderMask'
import { mgrRes } from '../../core/loading/mgrRes'
import { Timer } from '../../core/Timer'
import { graphics } from '../../engine/2d/graphics'
import { TweenUtil } from '../../ui/toolkit/TweenUtil'
import { UIHelper } from '../../ui/toolkit/UIHelper'
import { BenchPanel } from './BenchPanel'

const PICTURE = 'res/ui/pnl_loading/loading_bg2.jpg'
const NOISE = 'res/texture/sf_noise_clouds_01.png'
const LAYER_OF_FACE = 3
/** The face has its origin at the neck, which is about this high on the doll. */
const NECK = 1.35
const READS = 1000

/** Paints on a face with the game's own brush, and measures and dissolves it. */
export class DebugDraw extends BenchPanel {
  override resourceName = 'DebugDraw'
  renderMask!: RenderMask
  private readonly face = new CartoonModel('face')
  /**
   * An object and not a bare number, because a tween needs a property to change.
   */
  private readonly swing = { degrees: 0 }

  override buildUi(): void {
    const { face, swing } = this
    const { tween } = TweenUtil
    // The buttons look up `this.renderMask` when they are tapped, so they can be listed before the
    // mask is made.
    this.createBench(1.45, 0.5, [
      () => this.renderMask.fillMask(true),
      () => console.log(this.renderMask.checkPercent(0.7, 0)),
      () =>
        tween(swing, true)
          .repeatForever(tween().to(1, { degrees: -15 }).to(1, { degrees: 15 }))
          .start(),
      () => TweenUtil.clearTween(swing),
      () => this.timeReads('cost1:', { width: 1, height: 1 }),
      () => this.timeReads('cost2:', this.renderMask.cameraRenderTarget),
      () => this.dissolve(PaintState.DISSOLVE),
      () => this.dissolve(PaintState.DISSOLVE_CENTER),
      () => this.renderMask.debugMesh(),
    ])
    const mask = (this.renderMask = new RenderMask(this.camera!))
    mask.setBrush('10')
    face.setParent(this.scene3DBack!)
    face.create()
    face.initPaint()
    face.initAnimator()
    face.setLayer(2)
    face.setPosition(0, NECK, 0)
    face.callIfLoaded(() => mask.setPaintMaterail(face, LAYER_OF_FACE, PICTURE))
    // Moves count only between a press and its release; without this flag, moving over the panel
    // unpressed would paint too.
    let drawing = false
    UIHelper.registerTouchEvent(
      this.touchNode,
      () => (drawing = true),
      () => drawing && mask.drawBrush(),
      () => {
        drawing = false
        mask.endDraw()
      },
    )
  }

  override update(): void {
    if (this.face.callable) this.face.setRotation(0, this.swing.degrees, 0)
  }

  private get materials(): PaintMaterial[] {
    return this.face.sharedMaterials as PaintMaterial[]
  }

  /**
   * Times many reads of one size, so that a single pixel can be compared with the whole target.
   * The printed time is for all the reads together; divide it by `READS` for one.
   */
  private timeReads(title: string, { width, height }: { width: number; height: number }): void {
    const { three } = graphics
    const target = this.renderMask.cameraRenderTarget
    // Four bytes a pixel: a read of 1 x 1 needs 4 bytes.
    const pixels = new Uint8Array(width * height * 4)
    // Pixi uses the same context, so three must forget the state it remembers before it works, and
    // `returnToPixi` ends the loan.
    three.resetState()
    // The target gets its framebuffer here, even if nothing has been rendered to it yet; without
    // one there would be nothing to read.
    three.initRenderTarget(target)
    const start = Timer.now
    for (let read = 0; read < READS; read++) three.readRenderTargetPixels(target, 0, 0, width, height, pixels)
    console.log(title, Timer.now - start)
    graphics.returnToPixi()
  }

  private dissolve(state: number): void {
    mgrRes.loadTexture2D<Texture>(NOISE, (noise) => {
      // The texture can arrive after the panel has closed, when the face is disposed of already.
      if (this.destroyed) return
      for (const material of this.materials) {
        // Every run starts again from 0, also when an earlier dissolve has left the material at 1.
        Object.assign(material, { transition: 0, noiseTexture: noise }).setState(state)
        TweenUtil.tween(material, true).to(2, { transition: 1 }).start()
      }
    })
  }

  override dispose(): void {
    // The swing repeats forever and would outlive the panel. The materials are asked for before
    // the face that owns them is disposed of.
    for (const target of [this.swing, ...this.materials]) TweenUtil.clearTween(target)
    this.renderMask?.dispose()
    this.face.dispose()
    super.dispose()
  }
}
