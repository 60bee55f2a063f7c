/*
 * Turns camera views and nodes into pictures, and puts photos, lines and points on display for
 * debugging. The photo displays share one helper that places an image on the top layer, and their
 * tweens take that image away again. The photo behind it stays with the caller unless
 * `debug_sprite` is told to destroy it.
 */
import { Color, Mesh, MeshBasicMaterial, type Camera, type Object3D, SphereGeometry, type Vector3 } from 'three'
import { capture } from '../../engine/2d/capture'
import { Image } from '../../engine/2d/Image'
import type { Node } from '../../engine/2d/Node'
import { DebugLines } from '../../engine/3d/DebugLines'
import type { PaintCanvas } from '../../engine/3d/PaintCanvas'
import { type Photo, photograph } from '../../engine/3d/Photo'
import { GameGlobal } from '../../core/GameGlobal'
import { Logger } from '../../core/Logger'
import { mgrPanel } from '../panels/mgrPanel'
import { PanelLayer } from '../panels/PanelLayer'
import { TweenUtil } from './TweenUtil'

type Picture = NonNullable<Image['texture']>

/**
 * Adds a new image on each call, so the caller has to remove it.
 */
function showOnTop(picture: Picture): Image {
  const image = mgrPanel.getLayerNode(PanelLayer.TOP).addChild(new Image())
  image.texture = picture
  image.anchor(0.5).pos(GameGlobal.centerX, GameGlobal.centerY)
  return image
}

/** Takes pictures of cameras and nodes, and shows things to developers. */
export const pictures = {
  /** What the camera sees now. Who takes it destroys it. */
  screenShot(camera: Camera, width: number, height: number): Photo {
    return photograph(camera, width, height)
  },

  /** What a node shows now, as a picture for images, upside down without `flipRows`. Who takes it destroys it. */
  spriteScreenShot(sprite: Node, flipRows = true): Picture | undefined {
    // A node without width or height is logged and yields undefined, so callers must check the
    // result.
    if (sprite.width && sprite.height) return capture(sprite, flipRows)
    Logger.error('sprite 必须要有尺寸')
    return undefined
  },

  drawToRtx(sprite: Node, x: number, y: number, target: PaintCanvas): void {
    // The node's own position is subtracted: a node at x 30 wanted at x 100 passes 70.
    target.drawNode(sprite, x - sprite.x, y - sprite.y)
  },

  testPlayPhoto(photo: Photo): void {
    const image = showOnTop(photo.picture)
    TweenUtil.tween(image).delay(2).to(0.5, { scaleX: 0.3, scaleY: 0.3, alpha: 0 }).removeSelf().start()
  },
  // The photo is destroyed only after the image has left the stage, since the image shows the
  // photo's picture until then.
  debug_sprite(photo: Photo, destroySource = false): void {
    TweenUtil.tween(showOnTop(photo.picture))
      .to(2, { scaleX: 1.5, scaleY: 1.5 })
      .removeSelf()
      .call(() => destroySource && photo.destroy())
      .start()
  },
  debug_line(parent: Object3D, from: Vector3, to: Vector3): void {
    DebugLines.on(parent).draw(from, to, new Color(1, 0, 0))
  },
  // The position is in the parent's space, and the sphere stays there until someone removes it.
  debug_point(parent: Object3D, position: Vector3, radius = 0.1): void {
    const point = new Mesh(new SphereGeometry(radius, 10, 10), new MeshBasicMaterial())
    point.position.copy(position)
    parent.add(point)
  },
}
