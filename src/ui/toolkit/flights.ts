import { Image } from '../../engine/2d/Image'
import type { Node, Point } from '../../engine/2d/Node'
import { ResType } from '../../engine/loader/ResType'
import { GameGlobal } from '../../core/GameGlobal'
import { MathUtil } from '../../core/util/MathUtil'
import { mgrRes } from '../../core/loading/mgrRes'
import { db } from '../../data/config/db'
import { GameConst } from '../../data/config/GameConst'
import { EffectSprite } from '../effects/EffectSprite'
import { mgrPanel } from '../panels/mgrPanel'
import { PanelLayer } from '../panels/PanelLayer'
import { TweenUtil } from './TweenUtil'
import { presets } from './presets'
import { spaces } from './spaces'

type Done = (() => void) | undefined

const { tween, PROP, OPTION } = TweenUtil
const tipLayer = () => mgrPanel.getLayerNode(PanelLayer.TIP)

/** A flying picture with a trail, from its pool. */
function takeSprite(url: string, from: Readonly<Point>, layer: Node): EffectSprite {
  const sprite = GameGlobal.poolManager.get(EffectSprite)!
  layer.addChild(sprite)
  sprite.loadUrl(url)
  sprite.pos(from.x, from.y).scale(1).alpha = 1
  sprite.startTrail()
  return sprite
}

/** The product of a node's scale and those of all its ancestors. */
function globalScale(node: Node): Point {
  const scale = { x: 1, y: 1 }
  for (let next: Node | null = node; next; next = next.parent) {
    scale.x *= next.scaleX
    scale.y *= next.scaleY
  }
  return scale
}

function placeIn(layer: Node | null | undefined, node: Node): Point {
  const place = spaces.getSelfGlobalPos(node)
  return layer ? layer.globalToLocal(place) : place
}

/** Things that fly over the screen: nodes from one place to another, and icons of items to their counters. */
export const flights = {
  /** Pops, rests a moment, and glides to a place and size. */
  playElasticAndMove(
    node: Node,
    point: Readonly<Point>,
    targetScale: Readonly<Point>,
    withMask = false,
    cb?: Done,
  ): void {
    if (withMask) darkenForFlight()
    const scaleX = 1.2 * Math.abs(node.scaleX) * MathUtil.sign(targetScale.x)
    const scaleY = 1.2 * Math.abs(node.scaleY) * MathUtil.sign(targetScale.y)
    tween(node)
      .delay(0.2)
      .to(0.1, PROP.SCALE0)
      .to(0.3, { scaleX, scaleY }, OPTION.BACK_OUT)
      .delay(0.2)
      .to(1, { scaleX: targetScale.x, scaleY: targetScale.y, x: point.x, y: point.y }, OPTION.SINE_IN_OUT)
      .call(cb)
      .start()
  },
  /** The same from where one node stands to where another does. */
  playNodeElasticAndMove(
    node: Node,
    fromNode: Node,
    toNode: Node,
    layer?: Node | null,
    withMask = false,
    cb?: Done,
  ): void {
    layer?.addChild(node)
    const from = placeIn(layer, fromNode)
    const scale = globalScale(fromNode)
    node.pos(from.x, from.y).scale(scale.x, scale.y)
    flights.playElasticAndMove(node, placeIn(layer, toNode), globalScale(toNode), withMask, cb)
  },

  playNodeScaleAndJump(
    node: Node,
    fromNode: Node,
    toNode: Node,
    takeFromScale = true,
    takeToScale = true,
    layer: Node = mgrPanel.getLayerNode(PanelLayer.DIALOG),
    cb?: Done,
  ): void {
    const from = placeIn(layer, fromNode)
    const to = placeIn(layer, toNode)
    node.pos(from.x, from.y)
    if (takeFromScale) {
      const scale = globalScale(fromNode)
      node.scale(scale.x, scale.y)
    }
    const end = takeToScale ? globalScale(toNode) : { x: node.scaleX, y: node.scaleY }
    layer.addChild(node)
    presets.playScaleAndJump(node, to, end.x, end.y, 1, cb)
  },

  playImageScaleAndJump(
    url: string,
    from: Readonly<Point>,
    to: Readonly<Point>,
    layer: Node = tipLayer(),
    cb?: Done,
  ): EffectSprite {
    return flyIn(url, from, to, layer, 1, 1, cb)
  },
  playItemScaleAndJump(itemId: string, from: Readonly<Point>, to: Readonly<Point>, layer?: Node, cb?: Done): void {
    const row = db.get_item_db(itemId)
    if (row) flights.playImageScaleAndJump(row.icon, from, to, layer, cb)
  },
  /** Ends small and faded, as if it fell into something. */
  playItemScaleAndJumpToEmpty(
    itemId: string,
    from: Readonly<Point>,
    to: Readonly<Point>,
    layer: Node = tipLayer(),
    cb?: Done,
  ): void {
    const row = db.get_item_db(itemId)
    if (row) flyIn(row.icon, from, to, layer, 0.3, 0, cb)
  },
  playItemJumpFromTo(itemId: string, from: Readonly<Point>, to: Readonly<Point>, cb?: Done): void {
    const row = db.get_item_db(itemId)
    if (!row) return
    const sprite = takeSprite(row.icon, from, tipLayer())
    presets.playJumpTo(sprite, 0.5, to, () => {
      sprite.putBack()
      cb?.()
    })
  },

  /** Along a bow to a random side. */
  playBezierTo(url: string, from: Readonly<Point>, to: Readonly<Point>, duration: number, scale = 1, cb?: Done): void {
    const sprite = takeSprite(url, from, tipLayer())
    sprite.scale(scale)
    tween(sprite, true)
      .then(TweenUtil.bezierFromTo(duration, from, to))
      .call(cb)
      .call(() => sprite.putBack())
      .start()
  },

  /** A picture that pops up, rises and fades. */
  playPopup(url: string, point: Readonly<Point>): void {
    mgrRes.loadRes(url, ResType.IMAGE, (texture) => {
      if (!texture) return
      const image = tipLayer().addChild(new Image())
      image.texture = texture
      image.anchor(0.5).pos(point.x, point.y).scale(0)
      tween(image)
        .parallel(
          tween().to(0.3, PROP.SCALE1, OPTION.BACK_OUT),
          tween().by(1, { y: -100 }),
          tween().delay(0.5).to(0.2, PROP.ALPHA0),
        )
        .removeSelf()
        .start()
    })
  },

  playPhotoFlash(): void {
    const flash = makeSheet(GameConst.img_single_color, PanelLayer.TOP)
    tween(flash).to(0.08, PROP.ALPHA1).to(0.5, PROP.ALPHA0).removeSelf().start()
  },
  /** Black for `hold` seconds; the callback runs when nothing can be seen any more. */
  playBlackFlash(hold = 1, cb?: Done): void {
    const { canvasWidth, canvasHeight } = GameGlobal
    const sheet = makeSheet('', PanelLayer.TOP)
    sheet.graphics.drawRect(0, 0, canvasWidth, canvasHeight, '#000000')
    tween(sheet).to(0.3, PROP.ALPHA1).call(cb).delay(hold).to(0.3, PROP.ALPHA0).removeSelf().start()
  },
}

function flyIn(
  url: string,
  from: Readonly<Point>,
  to: Readonly<Point>,
  layer: Node,
  scale: number,
  alpha: number,
  cb: Done,
): EffectSprite {
  const sprite = takeSprite(url, from, layer)
  presets.playScaleAndJump(sprite, to, scale, scale, alpha, () => {
    sprite.putBack()
    cb?.()
  })
  return sprite
}

/** A picture over the whole canvas, still transparent. */
function makeSheet(url: string, layer: PanelLayer): Image {
  const sheet = mgrPanel.getLayerNode(layer).addChild(new Image())
  sheet.skin = url
  sheet.size(GameGlobal.canvasWidth, GameGlobal.canvasHeight).alpha = 0
  return sheet
}

function darkenForFlight(): void {
  const sheet = makeSheet(GameConst.img_alpha_mask, PanelLayer.DIALOG)
  tween(sheet).to(0.3, PROP.ALPHA1).delay(1.3).to(0.2, PROP.ALPHA0).removeSelf().start()
}
