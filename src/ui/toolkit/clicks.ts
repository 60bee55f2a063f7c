import type { Node, Point } from '../../engine/2d/Node'
import { NodeEvent } from '../../engine/2d/NodeEvent'
import { stage } from '../../engine/2d/Stage'
import type { TouchEvent } from '../../engine/2d/TouchEvent'
import { MathUtil } from '../../core/util/MathUtil'
import { Timer } from '../../core/Timer'
import { isBeingScrolled } from '../../script/extensions/component/isBeingScrolled'
import { UIButton } from '../../script/extensions/component/UIButton'
import { TweenUtil } from './TweenUtil'
import { UIView } from '../views/UIView'
import { spaces } from './spaces'
import { temporaries } from './temporaries'

type TouchHandler = (event: TouchEvent) => unknown

/** Owner of the listeners that `registerTouchEvent` binds. */
const TOOLKIT = {}
/** Pixels of the stage between two moves; more is a drag and no click. */
const SLIP = 4

function bounceOnce(node: Node): void {
  TweenUtil.tween(node).to(0.05, TweenUtil.PROP.SCALE1_2).to(0.05, TweenUtil.PROP.SCALE1).start()
}

/** Wires touches of nodes to handlers. Without a sound id the default click sounds, with an empty one none. */
export const clicks = {
  /** For a used handler that keeps touches from the nodes below. */
  stopEventHandler(event?: { stopPropagation?(): void }): void {
    event?.stopPropagation?.()
  },

  /** `debounce` seconds after a click, further ones only sound. */
  addClickEvent(node: Node, handler: () => void, soundId?: string, debounce = 0.5, bounce = false): void {
    let waitsUntil = -Infinity
    node.on(NodeEvent.CLICK, node, (event?: TouchEvent) => {
      clicks.stopEventHandler(event)
      UIView.playButtonClickSound(soundId)
      if (Timer.time < waitsUntil) return
      if (debounce) waitsUntil = Timer.time + debounce
      if (bounce) bounceOnce(node)
      handler()
    })
  },

  addUIButtonClick(node: Node, handler: () => void, soundId?: string): void {
    node.on('uibutton_click', node, () => {
      UIView.playButtonClickSound(soundId)
      handler()
    })
  },

  addUIToggleClick(node: Node, handler: (isChecked: boolean) => void, soundId?: string): void {
    node.on('ui_toggle', node, (isChecked: boolean) => {
      UIView.playButtonClickSound(soundId)
      handler(isChecked)
    })
  },

  /** For items of a list: dragging the list by the item is no click. */
  addScrollViewClick(node: Node, handler: () => void, soundId?: string, bounce = false): void {
    let pressed = false
    const last: Point = { x: 0, y: 0 }
    const click = (event?: TouchEvent) => {
      UIView.playButtonClickSound(soundId)
      handler()
      clicks.stopEventHandler(event)
    }
    node.on(NodeEvent.MOUSE_DOWN, node, ({ stageX, stageY }: TouchEvent) => {
      pressed = true
      last.x = stageX
      last.y = stageY
      if (bounce) bounceOnce(node)
    })
    node.on(NodeEvent.MOUSE_MOVE, node, ({ stageX, stageY }: TouchEvent) => {
      if (pressed && MathUtil.distanceSqr2(stageX - last.x, stageY - last.y) > SLIP ** 2) pressed = false
      last.x = stageX
      last.y = stageY
    })
    node.on(NodeEvent.CLICK, node, (event?: TouchEvent) => {
      if (pressed && !isBeingScrolled(node)) click(event)
      pressed = false
    })
    node.on('uibutton_click', node, () => click())
  },

  registerTouchEvent(
    node: Node,
    down?: TouchHandler | null,
    move?: TouchHandler | null,
    up?: TouchHandler | null,
    out?: TouchHandler | null,
  ): void {
    if (down) node.on(NodeEvent.MOUSE_DOWN, TOOLKIT, down)
    if (move) node.on(NodeEvent.MOUSE_MOVE, TOOLKIT, move)
    if (up) node.on(NodeEvent.MOUSE_UP, TOOLKIT, up)
    if (out) node.on(NodeEvent.MOUSE_OUT, TOOLKIT, out)
  },
  unregisterTouchEvent(node: Node): void {
    node.offAllCaller(TOOLKIT)
  },

  /** The pointer is nearer to the node than the radius. */
  isTouched(node: Node, radius: number): boolean {
    const { x, y } = spaces.getSelfGlobalPos(node, temporaries.point_temp)
    return MathUtil.distance2(stage.mouseX - x, stage.mouseY - y) < radius
  },

  setButtonToNormal(node: Node): void {
    const button = node.getComponent(UIButton)
    if (button) button.interactable = true
    console.error('setButtonToNormal')
  },
}
