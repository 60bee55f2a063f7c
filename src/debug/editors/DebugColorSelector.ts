/*
 * Builds a colour picker in code and reports picks through the panel's context. A tap on the hue
 * strip replaces `mainColor` and repaints the square, but leaves `curColor` and the listener as
 * they were. A tap in the square sets `curColor`, shows it in the swatch and the text, and calls
 * `colorChange`. Painting and picking share one function for each field, so a tap yields the
 * colour that is drawn there.
 */
import { GameGlobal } from '../../core/GameGlobal'
import { Tools } from '../../core/util/Tools'
import { Image } from '../../engine/2d/Image'
import { Node } from '../../engine/2d/Node'
import { NodeEvent } from '../../engine/2d/NodeEvent'
import type { TouchEvent } from '../../engine/2d/TouchEvent'
import { Photo } from '../../engine/3d/Photo'
import { PanelBase } from '../../ui/panels/PanelBase'
import { PanelLayer } from '../../ui/panels/PanelLayer'
import { PanelStyle } from '../../ui/panels/PanelStyle'
import { UIHelper } from '../../ui/toolkit/UIHelper'
import { DebugUI } from '../kit/DebugUI'
import { hueAt, type Rgb, shadeAt } from './palette'

/** Both are shares of a field's size. */
type ColorAt = (across: number, down: number) => Rgb

/** A strip of hues and a square of their shades; a tap beside them closes it. */
export class DebugColorSelector extends PanelBase {
  override resourceName = 'DebugColorSelector'
  override panelLayer: PanelLayer = PanelLayer.FUNCTION
  override panelStyle: PanelStyle = PanelStyle.OVERLAY
  protected override bResetRootNode = false
  declare context: { colorChange?(color: Rgb): void } | undefined

  mainColor = hueAt(0)
  curColor = this.mainColor
  readonly square = new Image().size(200, 200).pos(10, 140)
  readonly strip = new Image().size(40, 200).pos(220, 140)
  private readonly swatch = new Node().pos(30, 360)
  private readonly input = DebugUI.create_input('', 80, 350, 150)
  private readonly photos = new Map<Image, Photo>()

  override create(callback?: (ok: boolean) => void): void {
    callback?.(true)
    const { canvasWidth, canvasHeight } = GameGlobal
    const root = new Node().size(canvasWidth, canvasHeight).on(NodeEvent.CLICK, this, () => this.close())
    const block = root.addChild(new Node().size(400, 400).pos(0, canvasHeight - 400))
    // Ends the clicks that rise from the fields; if they went on to `root`, a pick would close the
    // panel.
    block.on(NodeEvent.CLICK, this, UIHelper.stopEventHandler).graphics.drawRect(0, 130, 270, 270, '#30303c')
    for (const child of [this.square, this.strip, this.swatch, this.input]) block.addChild(child)
    this.createFromNode(root)
  }

  override buildUi(): void {
    const hue: ColorAt = (_across, down) => hueAt(down)
    const shade: ColorAt = (across, down) => shadeAt(this.mainColor, across, down)
    this.paint(this.strip, hue)
    this.paint(this.square, shade)
    this.showColor()
    this.onPick(this.strip, hue, (color) => {
      this.mainColor = color
      this.paint(this.square, shade)
    })
    this.onPick(this.square, shade, (color) => {
      this.curColor = color
      this.showColor()
      this.context?.colorChange?.(color)
    })
  }

  private onPick(field: Image, colorAt: ColorAt, take: (color: Rgb) => void): void {
    field.on(NodeEvent.CLICK, this, ({ stageX, stageY }: TouchEvent) => {
      const { x, y } = field.globalToLocal({ x: stageX, y: stageY })
      // In the 200 x 200 square a tap at x 50, y 150 gives the shares 0.25 and 0.75; with pure red
      // as the hue that is { r: 63, g: 47, b: 47 }.
      take(colorAt(x / field.width, y / field.height))
    })
  }

  private paint(field: Image, colorAt: ColorAt): void {
    const { width, height } = field
    // One pixel more than the size both ways, so that the shares run from 0 to 1 inclusive and the
    // last row of the square is fully black. Four bytes a pixel: 201 x 201 x 4 for the square.
    const pixels = new Uint8Array((width + 1) * (height + 1) * 4)
    for (let y = 0; y <= height; y++) {
      for (let x = 0; x <= width; x++) {
        const { r, g, b } = colorAt(x / width, y / height)
        pixels.set([r, g, b, 255], (y * (width + 1) + x) * 4)
      }
    }
    const photo = new Photo(pixels, width + 1, height + 1)
    field.texture = photo.picture
    // The field already shows the new picture when the old photo goes. The first paint finds none
    // to destroy.
    this.photos.get(field)?.destroy()
    this.photos.set(field, photo)
  }

  private showColor(): void {
    this.input.text = Tools.toHexColor(this.curColor)
    this.swatch.graphics.clear().drawRect(0, 0, 30, 30, this.input.text)
  }

  override dispose(): void {
    super.dispose()
    for (const photo of this.photos.values()) photo.destroy()
  }
}
