import { ImageSource, Rectangle, Texture } from 'pixi.js'
import { graphics } from './graphics'
import type { Node } from './Node'

/**
 * A picture of what a node shows now, 3D scenes in it included, cut to its size. Everything else is hidden for one
 * drawing of the canvas, because 3D scenes draw nowhere else.
 */
export function capture(node: Node, upright = true): Texture {
  const hidden: Node[] = []
  let root = node
  for (; root.parent; root = root.parent) {
    for (const sibling of root.parent.children) {
      if (sibling === root || !sibling.display.renderable) continue
      sibling.display.renderable = false
      hidden.push(sibling)
    }
  }
  const corner = node.localToGlobal({ x: 0, y: 0 })
  const scale = graphics.width / root.width
  const picture = document.createElement('canvas')
  picture.width = Math.ceil(node.width * scale)
  picture.height = Math.ceil(node.height * scale)
  graphics.pixi.render({ container: root.display, clearColor: [0, 0, 0, 0] })
  const pen = picture.getContext('2d')!
  if (!upright) pen.setTransform(1, 0, 0, -1, 0, picture.height)
  pen.drawImage(graphics.canvas, -corner.x * scale, -corner.y * scale)
  for (const sibling of hidden) sibling.display.renderable = true
  graphics.draw(root.display)
  return new Texture({ source: new ImageSource({ resource: picture, resolution: scale }) })
}

/** A part of a picture, as far as it lies within. */
export function cutPicture(picture: Texture, x: number, y: number, width: number, height: number): Texture {
  const { frame, source } = picture
  const place = new Rectangle(
    frame.x + x,
    frame.y + y,
    Math.min(width, frame.width - x),
    Math.min(height, frame.height - y),
  )
  return new Texture({ source, frame: place })
}
