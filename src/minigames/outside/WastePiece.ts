/*
 * Shows one piece of waste as two centred pictures, a bubble and the icon from its table row, and
 * moves it with tweens. Construction starts the pop-in, after which the owner ends the piece with
 * either fly or vanish. Both finish by destroying the node, so it must not be used afterwards.
 */
import { Image } from '../../engine/2d/Image'
import { Node, type Point } from '../../engine/2d/Node'
import type { LajiRow } from '../../data/tables/minigames'
import { TweenUtil } from '../../ui/toolkit/TweenUtil'

const SIZE = 190
const HELD = 0.65
/** Seconds. */
const FLIGHT = 1

const { tween, PROP, OPTION } = TweenUtil
const sized = (scale: number) => ({ scaleX: scale, scaleY: scale })

/** A piece of waste, in a bubble while she holds it; that of a special piece is golden. */
export class WastePiece extends Node {
  readonly row: LajiRow
  private readonly bubble: Image

  constructor(row: LajiRow) {
    super()
    this.row = row
    this.mouseEnabled = false
    this.bubble = this.addPicture(`res/ui/pnl_outside/${row.bSpe ? 'bubble_gold' : 'bubble'}.png`, 1.3 * SIZE)
    this.addPicture(row.icon, SIZE)
    Object.assign(this, PROP.SCALE_ALPHA0)
    tween(this)
      .to(0.3, { ...sized(HELD), alpha: 1 }, OPTION.BACK_OUT)
      .start()
  }

  private addPicture(skin: string, size: number): Image {
    const image = this.addChild(new Image())
    image.skin = skin
    image.size(size, size).anchor(0.5)
    return image
  }

  /** High through the air, or in a bow round the side. */
  fly(to: Readonly<Point>, high: boolean, onLanded: () => void): void {
    // A target left of the origin bends the path to the right, any other to the left. From x 100
    // to x -200 the middle point lies at x 400, 150 above the start.
    const bend = to.x < 0 ? 300 : -300
    const way = high
      ? TweenUtil.jumpTo(FLIGHT, to.x, to.y, 300, 1)
      : TweenUtil.bezierTo(FLIGHT, [this.x, this.y, this.x + bend, this.y - 150, to.x, to.y], 20)
    tween(this.bubble)
      .to(0.15, { ...sized(1.3), alpha: 0 })
      .start()
    // The scaling takes 0.2 + 0.5 + 0.2 = 0.9 seconds and so ends within the flight of 1 second.
    // onLanded runs on arrival, before the piece shrinks away and is destroyed.
    tween(this, true)
      .set(PROP.ALPHA1)
      .parallel(tween().then(way), tween().to(0.2, PROP.SCALE1_2).delay(0.5).to(0.2, sized(0.5)))
      .call(onLanded)
      .to(0.15, { ...PROP.SCALE0, y: to.y + 14 })
      .call(() => this.destroy())
      .start()
  }

  vanish(): void {
    tween(this, true)
      .to(0.2, PROP.ALPHA0)
      .call(() => this.destroy())
      .start()
  }
}
