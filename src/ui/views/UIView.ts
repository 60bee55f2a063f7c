import { findClass, registerClass } from '../../engine/classes'
import type { Component, ComponentClass } from '../../engine/2d/Component'
import type { Image } from '../../engine/2d/Image'
import type { Label } from '../../engine/2d/Label'
import type { Node } from '../../engine/2d/Node'
import type { Prefab } from '../../engine/2d/Prefab'
// Lets the loader read scene files.
import '../../engine/2d/Prefab'
import type { Text } from '../../engine/2d/Text'
import { ResType } from '../../engine/loader/ResType'
import { Logger } from '../../core/Logger'
import { MsgHandler, type MsgMap } from '../../core/MsgHandler'
import { mgrSound } from '../../core/mgrSound'
import { UIObject } from './UIObject'
import { ViewUpdateScript } from './ViewUpdateScript'

const COMPONENTS = 'script/extensions/component/'
const PREFIX = 'cc_'
/** Kinds of nodes, which need no component. */
const NODE_KINDS = new Set(['Sprite', 'Text', 'Label', 'Image', 'Box', 'View', 'TextInput'])
const CLICKED_KINDS = new Set(['UIButton', 'UIToggle'])
/** Seconds in which the default click sound plays once, however many buttons are hit. */
const CLICK_SOUND_PAUSE = 0.1

/**
 * Base of every part of a screen that is built from a scene or prefab file. Nodes named in `_exportNodeInfo` become
 * fields of the view: "cc_title" is `title`, and a click on "cc_buttonOk" calls `on_click_buttonOk`. Subclasses
 * write such fields with `declare`, because a plain field would wipe what a cached file has already bound.
 */
export class UIView extends UIObject {
  private static m_buttonClickSoundName: string | undefined
  private static m_toggleClickSoundName: string | undefined

  override resourceType: ResType | undefined = ResType.PREFAB2D
  /** Node names with their kinds: "Label", "Image", "Sprite", ..., or a component such as "UIButton". */
  protected _exportNodeInfo: Record<string, string> | undefined
  /** Click sounds by field; an empty text silences that button. */
  protected btnsClickSound: Record<string, string> | undefined
  protected m_MsgHandler: MsgHandler | undefined
  private _needClearTimer = false

  /** Called once per frame, when a subclass has it. */
  update?(): void

  static setClickSound(buttonSound: string, toggleSound: string): void {
    this.m_buttonClickSoundName = buttonSound
    this.m_toggleClickSoundName = toggleSound
  }
  /** Without a sound, the default one; with an empty text, none. */
  static playButtonClickSound(sound?: string): void {
    playClickSound(sound, UIView.m_buttonClickSoundName)
  }
  static playToggleClickSound(sound?: string): void {
    playClickSound(sound, UIView.m_toggleClickSoundName)
  }

  /** A registered component by its plain name. */
  static getClass(name: string): ComponentClass | undefined {
    const known = findClass(name)
    if (known) return known
    const found = findClass(COMPONENTS + name)
    if (found) registerClass(name, found)
    return found
  }

  override onResourceLoaded(prefab: Prefab): void {
    this.createFromNode(prefab.create())
  }

  /** Makes this view of a tree of nodes, from a file or built in code. */
  createFromNode(node: Node | null | undefined): this {
    if (!node) return this
    this._isLoaded = true
    this.resNode = node
    if (this._exportNodeInfo) this.bindChildren(node, this._exportNodeInfo)
    this.onCreateComplete()
    if (this.update && !this._isDisposed) {
      const script = node.getComponent(ViewUpdateScript) ?? node.addComponent(ViewUpdateScript)
      script.view = this
    }
    return this
  }

  /** The nodes are bound. */
  onCreateComplete(): void {}

  private bindChildren(parent: Node, kinds: Record<string, string>): void {
    for (let index = parent.numChildren - 1; index >= 0; index--) {
      const child = parent.children[index]!
      const kind = Object.hasOwn(kinds, child.name) ? kinds[child.name] : undefined
      if (kind) this.bind(child, child.name.slice(PREFIX.length), kind)
      this.bindChildren(child, kinds)
    }
  }

  private bind(node: Node, field: string, kind: string): void {
    const fields = this as unknown as Record<string, unknown>
    if (NODE_KINDS.has(kind)) {
      fields[field] = node
      return
    }
    if (kind === 'Button') {
      Logger.warn(`UIView: "${node.name}" of ${this.resourceName} is a plain button, its click is not wired`)
      fields[field] = node
      return
    }
    const componentClass = UIView.getClass(kind)
    if (!componentClass) {
      console.error(`UIView: no component "${kind}" for "${node.name}" of ${this.resourceName}`)
      return
    }
    fields[field] = node.getComponent<Component>(componentClass) ?? node.addComponent(componentClass)
    if (CLICKED_KINDS.has(kind)) this.wireClick(node, field)
  }

  private wireClick(node: Node, field: string): void {
    const handler = (this as unknown as Record<string, (() => void) | undefined>)[`on_click_${field}`]
    if (!handler) return
    const sound = this.btnsClickSound?.[field]
    node.on('uibutton_click', this, () => {
      UIView.playButtonClickSound(sound)
      handler.call(this)
    })
  }

  // ---- messages

  /** The listeners hear messages at once, with the view as `this`, until it closes. */
  registerMsg(map: MsgMap): void {
    this.m_MsgHandler ??= new MsgHandler()
    this.m_MsgHandler.registerListeners(map, this)
    this.m_MsgHandler.startProcMsg()
  }
  startProcMsg(): void {
    this.m_MsgHandler?.startProcMsg()
  }
  stopProcMsg(): void {
    this.m_MsgHandler?.stopProcMsg()
  }

  // ---- timers that end with the view; from `onCreateComplete` on

  schedule(seconds: number, run: () => void): void {
    // An answer that comes when the screen has gone starts nothing.
    if (this._isDisposed) return
    this._needClearTimer = true
    this.resNode!.timerLoop(seconds * 1000, this, run)
  }
  /** Asking again for the same function replaces the pending call. */
  scheduleOnce(seconds: number, run: () => void): void {
    if (this._isDisposed) return
    this._needClearTimer = true
    this.resNode!.timerOnce(seconds * 1000, this, run)
  }
  unschedule(run: () => void): void {
    this.resNode?.clearTimer(this, run)
  }
  unscheduleAllCallbacks(): void {
    this.resNode?.clearTimers(this)
  }

  getChildText(path: string): Text | null {
    return this.getChild<Text>(path)
  }
  getChildLabel(path: string): Label | null {
    return this.getChild<Label>(path)
  }
  getChildSprite(path: string): Node | null {
    return this.getChild(path)
  }
  getChildImage(path: string): Image | null {
    return this.getChild<Image>(path)
  }

  override dispose(): void {
    this.stopProcMsg()
    if (this._needClearTimer) this.unscheduleAllCallbacks()
    super.dispose()
  }
}

function playClickSound(sound: string | undefined, standard: string | undefined): void {
  if (sound) mgrSound.playSound(sound)
  else if (sound === undefined && standard) mgrSound.playSoundIfTimeout(standard, 'default_click', CLICK_SOUND_PAUSE)
}
