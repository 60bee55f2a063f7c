import type { Texture } from 'pixi.js'
import { Color, Ray, SkinnedMesh } from 'three'
import type { Camera, Mesh, Texture as Texture3D, WebGLRenderTarget } from 'three'
import { mgrRes } from '../../core/loading/mgrRes'
import { db } from '../../data/config/db'
import { GameConst } from '../../data/config/GameConst'
import { mgrPart } from '../../data/outfits/mgrPart'
import type { Node, Point } from '../../engine/2d/Node'
import { stage } from '../../engine/2d/Stage'
import { viewportPointToRay } from '../../engine/3d/cameras'
import { findSkinnedMesh, placeLike } from '../../engine/3d/nodes'
import { PaintCanvas } from '../../engine/3d/PaintCanvas'
import { Photo } from '../../engine/3d/Photo'
import { timer } from '../../engine/frame'
import { ResType } from '../../engine/loader/ResType'
import { UIHelper } from '../../ui/toolkit/UIHelper'
import type { CartoonModel } from '../models/CartoonModel'
import { FillChecker } from './FillChecker'
import { MeshPicker } from './MeshPicker'
import { mgr3DConfig } from '../config/mgr3DConfig'
import type { PaintMaterial } from '../materials/PaintMaterial'
import { PaintState } from './PaintState'
import { PointPicker } from './PointPicker'
import { sizeOf } from '../../engine/3d/textures'
import { graphics } from '../../engine/2d/graphics'

/** Canvas pixels that the finger goes from one stamp to the next. */
const SPACING = 10
/** The same in pixels of the mask, for a brush that needs several coats; and how far one of its coats shows. */
const COAT = { spacing: 4, shows: 4.5 }
/** How far beside the painted part a touch may pass, in the room. */
const REACH = 0.3
/** Share of the mask's resolution at which its coverage is counted. */
const COVERAGE = 0.3
const PAINT_LAYER = 2

/**
 * Lets a finger paint one part of a model: strokes go into a mask, and where the mask is red the part shows its new
 * picture. Counts how much has been covered.
 */
export class RenderMask {
  static bWorlking = false
  /** For the developers: shows each place that the graphics card has picked, as a colour. */
  static debug = false
  static OUT_BITMAP = new Uint8Array(4)

  normalCamera: Camera | undefined
  model: CartoonModel | undefined
  matIndex = 0
  paintMat: PaintMaterial | undefined
  meshSprite: Mesh | null = null
  maskRtx: PaintCanvas | undefined
  fillChecker: FillChecker | undefined
  brushId: string | null | undefined
  brush: Texture | undefined
  /** From the finger to the tip of the brush, in stage units. */
  brushOffset: Point = { x: 0, y: 0 }
  /** The tip on the canvas, in device pixels. */
  screenPos: Point = { x: 0, y: 0 }
  /** The last point of the stroke, on the canvas and in the mask. */
  startPos: Point | undefined
  startUV: Point = { x: 0, y: 0 }
  /** Stamps wait for the next frame. */
  bDirty = false
  isDisposed = false

  private picker = new PointPicker(PAINT_LAYER)
  private outRay = new Ray()
  private stamps: number[] = []
  /** Strokes over one place until it is covered. */
  private coats = 1
  /** Grows with each wish, so that a picture that comes late finds out that it is not wanted any more. */
  private wish = 0
  /** True for the left one. */
  private filledHalves = new Set<boolean>()
  private beginAnew: (() => void) | undefined

  constructor(camera: Camera) {
    if (RenderMask.bWorlking) console.warn('RenderMask is working.')
    RenderMask.bWorlking = true
    this.normalCamera = camera
    camera.parent?.add(this.picker.camera)
    graphics.events.on('restored', this, () => this.beginAnew?.())
  }

  /** Starts painting a sub-material with a picture; its mask has the picture's size times `scale`. */
  setPaintMaterail(model: CartoonModel, matIndex: number, texturePath: string, scale = 0.5): void {
    this.filledHalves.clear()
    this.begin(model, matIndex, texturePath, scale)
  }

  /** Also after a lost context, which takes the strokes with it; a half that was finished stays so. */
  private begin(model: CartoonModel, matIndex: number, texturePath: string, scale: number): void {
    const wish = ++this.wish
    this.beginAnew = () => wish === this.wish && this.begin(model, matIndex, texturePath, scale)
    mgrRes.loadTexture2D<Texture3D>(texturePath, (texture) => {
      const material = model.sharedMaterials[matIndex] as PaintMaterial | undefined
      if (!texture || wish !== this.wish || this.isDisposed || !model.callable || !material) return
      this.start(model, matIndex, material, texture, scale)
      const grid = mgrPart.getPaintData(texturePath)
      this.fillChecker = new FillChecker(this.maskRtx!.width, this.maskRtx!.height, grid ?? COVERAGE)
      for (const left of this.filledHalves) this.fillMask(left)
    })
  }

  private start(
    model: CartoonModel,
    matIndex: number,
    material: PaintMaterial,
    texture: Texture3D,
    scale: number,
  ): void {
    const { width, height } = sizeOf(texture)
    this.maskRtx?.destroy()
    const mask = (this.maskRtx = new PaintCanvas(Math.floor(width * scale), Math.floor(height * scale)))
    mgrRes.loadRes<Texture>(GameConst.img_alpha_mask, ResType.IMAGE, (picture) => {
      if (picture && this.maskRtx === mask) mask.stamp(picture, -1, -1)
    })
    model.setLayer(PAINT_LAYER)
    this.model = model
    this.matIndex = matIndex
    this.paintMat = material
    this.meshSprite = model.skinnedMeshSprite ?? findSkinnedMesh(model.node) ?? model.renderer
    material.newTexture = texture
    material.maskTexture = mask.texture
    material.setState(PaintState.MASK)
  }

  // ---- brush

  setBrush(brushId?: string | null): void {
    this.brushId = brushId
    this.brush = undefined
    if (!brushId) {
      this.paintMat?.setToNormal()
      return
    }
    const { resPath: path, coats = 1 } = db.get_brush_db(brushId) ?? {}
    this.coats = coats
    if (!path) return
    mgrRes.loadRes<Texture>(path, ResType.IMAGE, (picture) => {
      if (picture && this.brushId === brushId) this.brush = picture
    })
  }

  /** The finger holds this icon, whose own point of painting counts; without one the finger itself paints. */
  refreshBrushOffset(node?: Node | null): void {
    const [x, y] = (node && this.brushId && db.get_brush_db(this.brushId)?.anchor) || []
    this.brushOffset.x = this.brushOffset.y = 0
    if (!node || x === undefined || y === undefined) return
    this.brushOffset.x = x
    this.brushOffset.y = y
    node.localToGlobal(this.brushOffset)
    this.brushOffset.x -= stage.mouseX
    this.brushOffset.y -= stage.mouseY
  }

  // ---- strokes

  /** Goes on with the stroke to where the brush is now; the paint of all moves of a frame shows in the next one. */
  drawBrush(): void {
    if (!this.brush || !this.meshSprite || !this.maskRtx) return
    const point = this.pickUVFromPicker()
    if (!point) return
    if (this.coats > 1) this.addCoat(point)
    else this.addStroke(point)
    this.startPos = { x: this.screenPos.x, y: this.screenPos.y }
    if (!this.bDirty) timer.frameOnce(1, this, this.drawStamps)
    this.bDirty = true
  }

  /** Stamps at even steps, so that a stroke leaves as much paint whether it is quick or slow. */
  private addCoat(point: Point): void {
    if (!this.startPos) this.startUV = point
    const { x, y } = this.startUV
    const distance = Math.hypot(point.x - x, point.y - y)
    for (let way = COAT.spacing; way <= distance; way += COAT.spacing) {
      this.startUV = { x: x + ((point.x - x) * way) / distance, y: y + ((point.y - y) * way) / distance }
      this.stamps.push(this.startUV.x, this.startUV.y)
    }
  }

  private addStroke(point: Point): void {
    const { startPos, startUV, screenPos, stamps } = this
    if (startPos) {
      const distance = Math.hypot(screenPos.x - startPos.x, screenPos.y - startPos.y)
      for (let way = SPACING; way < distance; way += SPACING) {
        const share = way / distance
        stamps.push(startUV.x + (point.x - startUV.x) * share, startUV.y + (point.y - startUV.y) * share)
      }
    }
    stamps.push(point.x, point.y)
    this.startUV = point
  }

  private drawStamps(): void {
    this.bDirty = false
    const { brush, maskRtx, stamps } = this
    if (!brush || !maskRtx) {
      stamps.length = 0
      return
    }
    const halfWidth = brush.width / 2
    const halfHeight = brush.height / 2
    const amount = this.coats > 1 ? COAT.spacing / brush.width / this.coats : 1
    for (let index = 0; index < stamps.length; index += 2) {
      const x = stamps[index]!
      const y = stamps[index + 1]!
      this.fillChecker?.fill(x, y, halfWidth, halfHeight, amount)
      maskRtx.stamp(brush, x - halfWidth, y - halfHeight, Math.min(1, amount * COAT.shows))
    }
    stamps.length = 0
  }

  /** The finger is up: the next touch begins a new stroke. */
  endDraw(): void {
    this.startPos = undefined
  }

  // ---- coverage

  get fillPercent(): number {
    return this.fillChecker?.percent ?? 0
  }

  /** 1 when the left half is covered by more than its share, plus 2 for the right half. */
  checkPercent(left: number, right: number): number {
    const checker = this.fillChecker
    if (!checker) return 0
    return (checker.leftPercent > left ? 1 : 0) + (checker.rightPercet > right ? 2 : 0)
  }

  /** Paints a whole half at once. */
  fillMask(left: boolean): void {
    const mask = this.maskRtx
    if (!mask) return
    this.filledHalves.add(left)
    const { width, height } = mask
    this.fillChecker?.fill(Math.floor(width * (left ? 0.25 : 0.75)), height / 2, width / 4, height / 2)
    mask.fillRect(left ? 0 : width / 2, 0, width / 2, height, '#ffffff')
  }

  // ---- picking

  /** The tip of the brush on the canvas, and the camera's ray through it. */
  private aim(): Ray {
    this.screenPos.x = (stage.mouseX + this.brushOffset.x) * stage.clientScaleX
    this.screenPos.y = (stage.mouseY + this.brushOffset.y) * stage.clientScaleY
    return viewportPointToRay(this.normalCamera!, this.screenPos.x, this.screenPos.y, this.outRay)
  }

  /** The point of the mask under the brush. */
  pickUVFromPicker(): Point | undefined {
    if (!this.meshSprite || !this.maskRtx || !this.normalCamera) return undefined
    const uv = MeshPicker.pickUVInDistance(this.meshSprite, this.aim(), REACH, [this.matIndex])
    return uv && { x: uv.x * this.maskRtx.width, y: uv.y * this.maskRtx.height }
  }

  /** The same by drawing the part's places instead of its colours; coarse, but true to what is seen. */
  pickUVFromCamera(): Point | undefined {
    const { model, paintMat, maskRtx } = this
    if (!model || !paintMat || !maskRtx || !this.normalCamera) return undefined
    const found = this.picker.pick(
      this.aim(),
      model.sharedMaterials as PaintMaterial[],
      paintMat,
      RenderMask.OUT_BITMAP,
    )
    if (!found) return undefined
    if (RenderMask.debug) UIHelper.debug_sprite(new Photo(RenderMask.OUT_BITMAP.slice(), 1, 1), true)
    return { x: Math.floor(found.x * maskRtx.width), y: Math.floor(found.y * maskRtx.height) }
  }

  get cameraRenderTarget(): WebGLRenderTarget {
    return this.picker.target
  }

  syncCamera(): void {
    if (this.normalCamera) placeLike(this.picker.camera, this.normalCamera)
  }

  debugMesh(): void {
    if (this.meshSprite instanceof SkinnedMesh)
      MeshPicker.debugSkinnedMesh(this.meshSprite, new Color(1, 0, 0), [this.matIndex])
  }

  // ---- end

  /** Ends the painting; how much was covered can still be asked. */
  clear(): void {
    this.wish++
    this.model?.setLayer(0)
    this.model = undefined
    this.meshSprite = null
    if (this.paintMat) {
      this.paintMat.maskTexture = mgr3DConfig.EMPTY_TEX2D
      this.paintMat.newTexture = null
      this.paintMat.setState(PaintState.NORMAL)
    }
    this.paintMat = undefined
    this.maskRtx?.destroy()
    this.maskRtx = undefined
    this.brushId = undefined
    this.brush = undefined
  }

  dispose(): void {
    graphics.events.offAllCaller(this)
    if (this.isDisposed) return
    this.isDisposed = true
    this.clear()
    timer.clearAll(this)
    this.picker.dispose()
    this.fillChecker?.dispose()
    this.fillChecker = undefined
    this.normalCamera = undefined
    RenderMask.bWorlking = false
  }
}
