import { ColorFilter } from '../../engine/2d/ColorFilter'
import { Image } from '../../engine/2d/Image'
import { Label } from '../../engine/2d/Label'
import { Node } from '../../engine/2d/Node'
import { NodeEvent } from '../../engine/2d/NodeEvent'
import { Text } from '../../engine/2d/Text'
import { GameGlobal } from '../../core/GameGlobal'
import { Timer } from '../../core/Timer'
import { Tools } from '../../core/util/Tools'
import { db } from '../../data/config/db'
import { ItemDbFields } from '../../data/config/ItemDbFields'
import { mgrI18n } from '../../core/texts/mgrI18n'
import { format } from '../../core/texts/format'

let maskFilter: ColorFilter | undefined
let maskFilter2: ColorFilter | undefined

const TEXT_PROPERTIES = ['fontSize', 'color', 'stroke', 'strokeColor', 'align', 'wordWrap', 'text'] as const

function copyByKind(node: Node): Node {
  if (node instanceof Image) {
    const copy = new Image()
    if (node.skin) copy.skin = node.skin
    else copy.texture = node.texture
    copy.sizeGrid = node.sizeGrid
    return copy
  }
  if (!(node instanceof Text)) return new Node()
  const copy = new Label()
  const values = Object.fromEntries(TEXT_PROPERTIES.map((name) => [name, node[name]]))
  return Object.assign(copy, values, { font: node.font, bold: node.bold, valign: node.valign, minScale: node.minScale })
}

/** Small changes of how nodes look and stand, copies of them, and texts about time. */
export const looks = {
  addFilterWithSingleton(node: Node, filter: ColorFilter): void {
    if (!node.filters.includes(filter)) node.filters = [...node.filters, filter]
  },
  /** Turns a picture into its even grey shape. */
  addMaskFilter(node: Node): void {
    looks.addFilterWithSingleton(node, (maskFilter ??= new ColorFilter().adjustContrast(-100)))
  },
  addMaskFilter2(node: Node): void {
    looks.addFilterWithSingleton(node, (maskFilter2 ??= new ColorFilter().adjustContrast(-80)))
  },
  removeColorMaskFilter(node: Node): void {
    node.filters = []
  },

  /** Shows the signs of an outfit part's two tags. */
  loadTagIconWithPart(itemId: string, image1?: Image | null, image2?: Image | null): void {
    const row = db.get_item_db(itemId)
    if (!row) return
    looks.loadTagIcon(ItemDbFields.getTag1(row), image1)
    looks.loadTagIcon(ItemDbFields.getTag2(row), image2)
  },
  loadTagIconWithData(data: { tag1?: number; tag2?: number }, image1?: Image | null, image2?: Image | null): void {
    looks.loadTagIcon(data.tag1, image1)
    looks.loadTagIcon(data.tag2, image2)
  },
  /** Tags count from 1; 0 shows nothing. */
  loadTagIcon(tag: number | undefined, image?: Image | null): void {
    if (!image) return
    if (!tag) {
      image.skin = ''
      return
    }
    const row = db.get_tag_type_db(tag - 1)
    if (!row) return
    image.visible = true
    image.skin = row.icon
  },

  /** Shrinks a picture whose larger side is longer than that. */
  clampSpriteSize(sprite: Node, maxSize: number): void {
    const side = Math.max(sprite.width, sprite.height)
    if (side > maxSize) sprite.scale(maxSize / side)
    else if (side === 0) sprite.once(NodeEvent.LOADED, sprite, () => looks.clampSpriteSize(sprite, maxSize))
  },

  /** A copy of a node and of the named nodes below it. */
  cloneSprite(node: Node): Node | null {
    if (!node.name) return null
    const copy = copyByKind(node)
    if (node.hasOwnWidth) copy.width = node.width
    if (node.hasOwnHeight) copy.height = node.height
    if (node.anchorX || node.anchorY) copy.anchor(node.anchorX, node.anchorY)
    else copy.pivot(node.pivotX, node.pivotY)
    const { name, x, y, scaleX, scaleY, rotation } = node
    Object.assign(copy, { name, x, y, scaleX, scaleY, rotation })
    for (const child of node.children) {
      const childCopy = looks.cloneSprite(child)
      if (childCopy) copy.addChild(childCopy)
    }
    return copy
  },

  /** Puts nodes at the edges of the area that every screen shows. */
  resetAnchor(top?: Node | null, left?: Node | null, bottom?: Node | null, right?: Node | null): void {
    if (top) top.y = GameGlobal.top
    if (left) left.x = GameGlobal.left
    if (bottom) bottom.y = GameGlobal.bottom
    if (right) right.x = GameGlobal.right
  },

  /** Heights along an arc: highest in its middle, or lowest there without `arch`. */
  getCircleConverter(height: number, width: number, arch = true): (x: number) => number {
    const half = width / 2
    const radius = (height * height + half * half) / (2 * height)
    return (x) => {
      const rise = Math.sqrt(radius * radius - (x - half) ** 2)
      return arch ? rise - (radius - height) : radius - rise
    }
  },

  /** How long ago a moment was; after a day its date. */
  formatLastTime(ms: number): string {
    const hours = (Timer.now * 1000 - ms) / 3_600_000
    if (hours > 24) return Tools.formatDate(ms)
    if (hours >= 1) return format(mgrI18n.getText('prompts.15'), Math.round(hours))!
    return hours * 60 >= 1
      ? format(mgrI18n.getText('prompts.16'), Math.round(hours * 60))!
      : mgrI18n.getText('prompts.17')
  },
}
