import type { Node } from '../../engine/2d/Node'
import { GameGlobal } from '../../core/GameGlobal'
import { Logger } from '../../core/Logger'
import { fetchAllPanels, isComing } from '../../core/requireModule'
import { reloadPage } from '../../engine/host/page'
import { MgrBase } from '../../core/MgrBase'
import { layerRoot } from './layerRoot'
import type { PanelBase } from './PanelBase'
import { PANEL_LAYERS, PanelLayer } from './PanelLayer'
import { PanelQueue } from './PanelQueue'
import { hides } from './PanelStyle'
import type { Opening, PanelName } from '../../core/PanelName'
import { pictureKeepers } from './pictureKeepers'

export type PanelClass<Panel extends PanelBase = PanelBase> = new (context?: any) => Panel
/** A panel is asked for by its key or by its class. */
export type PanelRef = PanelClass | PanelName
type OpenCallback = (ok: boolean) => void

/** The overlay that covers a panel's loading, as far as this manager deals with it; it makes itself known here. */
interface FadeInClass extends PanelClass {
  isWorking: boolean
  isOpening: boolean
  bCloseMsg: boolean
}

const emptyStacks = (): PanelBase[][] => Array.from({ length: PANEL_LAYERS }, () => [])

/**
 * Owns all open panels, one stack for each layer. The style of a newcomer and of the panel below it decide whether
 * that is hidden (see `hides`); the top of each stack has the focus.
 */
export class mgrPanel extends MgrBase {
  static isLoaded = false
  static view_stack = emptyStacks()
  static panelQueue: PanelQueue
  static fadeInClass: FadeInClass | undefined

  /** Classes of which an instance has been created, so that their files are there. */
  private static loadedOnce = new WeakSet<PanelClass>()
  /** Classes whose single instance is being opened. */
  private static opening = new WeakSet<PanelClass>()
  private static classOf = new WeakMap<PanelBase, PanelClass>()

  static override onload(): void {
    if (this.isLoaded) return
    const root = layerRoot.instance
    if (!root) {
      Logger.error('mgrPanel.onload: the start scene with the layers is not there')
      return
    }
    this.panelQueue = root.owner.addComponent(PanelQueue)
    this.panelQueue.open = (panel, context, bCloseMsg) => this.open(panel, context, bCloseMsg)
    root.createLayerNode(PANEL_LAYERS)
    pictureKeepers.start()
    this.view_stack = emptyStacks()
    this.isLoaded = true
  }

  static onDestory(): void {
    this.isLoaded = false
    this.view_stack = emptyStacks()
  }

  static getLayerNode(layer: PanelLayer): Node {
    return layerRoot.instance?.getLayerNode(layer) as Node
  }

  static getPanelClass(classOrKey: PanelRef): PanelClass | undefined {
    return typeof classOrKey === 'string' ? GameGlobal.requireModule(classOrKey) : classOrKey
  }

  // ---- opening

  /** Opens one more panel of the class. `callback` comes when it is loaded, just before it shows. */
  static openPanel<Ref extends PanelRef>(
    classOrKey: Ref,
    ...[context, bCloseMsg, callback]: Opening<Ref, [bCloseMsg: boolean, callback: OpenCallback]>
  ): PanelBase | undefined {
    return this.open(classOrKey, context, bCloseMsg, callback)
  }

  /** The class of a panel: inside the call when its code is there, else when that has come; none when it cannot. */
  static withClass(classOrKey: PanelRef, use: (panelClass: PanelClass | undefined) => void): void {
    if (!isComing(classOrKey)) return use(this.getPanelClass(classOrKey))
    void fetchAllPanels().then(() => {
      // A browser may take code that has not come for missing until the page is loaded anew.
      if (isComing(classOrKey)) this.openPanelWithSingleton('PanelReconnectDialog', { clickCallback: reloadPage })
      use(this.getPanelClass(classOrKey))
    })
  }

  private static open(classOrKey: PanelRef, context: unknown, bCloseMsg = false, callback?: OpenCallback) {
    let panel: PanelBase | undefined
    this.withClass(classOrKey, (panelClass) => {
      if (!panelClass) return callback?.(false)
      panel = new panelClass(context)
      this.openPanelInstance(panel, panelClass, bCloseMsg, callback)
    })
    return panel
  }

  static openPanelInstance(panel: PanelBase, classOrKey: PanelRef, bCloseMsg = false, callback?: OpenCallback): void {
    const panelClass = this.getPanelClass(classOrKey)!
    this.classOf.set(panel, panelClass)
    panel.bCloseMsg = bCloseMsg
    panel.create((ok) => {
      if (ok) this.loadedOnce.add(panelClass)
      callback?.(ok)
      Logger.debug('打开:', panel.resourceName, ok)
    })
  }

  /** An open panel of the class comes to the top with the new context; it is not built again. */
  static openPanelWithSingleton<Ref extends PanelRef>(
    classOrKey: Ref,
    ...[context, callback]: Opening<Ref, [callback: OpenCallback]>
  ): void {
    this.withClass(classOrKey, (panelClass) =>
      panelClass ? this.openSingle(panelClass, context, callback) : callback?.(false),
    )
  }

  private static openSingle(panelClass: PanelClass, context: unknown, callback?: OpenCallback): void {
    const open = this.findPanel(panelClass)
    if (open) {
      callback?.(true)
      open.setContext(context)
      open.setTop()
      open.show()
      const stack = this.view_stack[open.panelLayer]!
      stack.push(...stack.splice(stack.indexOf(open), 1))
      return
    }
    if (this.opening.has(panelClass)) {
      Logger.debug(`${panelClass.name} is opening`)
      return
    }
    this.opening.add(panelClass)
    this.open(panelClass, context, false, (ok) => {
      this.opening.delete(panelClass)
      callback?.(ok)
    })
  }

  /** Covers a panel's first load; one whose files are there opens at once. */
  static openPanelWithFadeIn<Ref extends PanelRef>(
    classOrKey: Ref,
    ...[context, callback]: Opening<Ref, [callback: OpenCallback]>
  ): void {
    this.withClass(classOrKey, (panelClass) =>
      panelClass ? this.fadeInto(panelClass, context, callback) : callback?.(false),
    )
  }

  private static fadeInto(panelClass: PanelClass, context: unknown, callback?: OpenCallback): void {
    const overlay = this.fadeInClass
    if (!overlay || this.hasLoaded(panelClass)) {
      this.open(panelClass, context, false, callback)
      return
    }
    const fadeIn = {
      panelClass,
      context,
      tip: '',
      ...(callback && { callbackBeforOpen: async () => callback(true) }),
    }
    if (!overlay.isWorking) {
      this.open(overlay, fadeIn)
    } else if (overlay.isOpening) {
      Logger.error('PanelFadeIn.isOpening.')
      this.open(panelClass, context, false, callback)
    } else {
      overlay.bCloseMsg = true
      this.panelQueue.openPanelWithPriority(overlay, fadeIn, 0, false)
      Logger.warn('mgrPanel.openPanelWithFadeIn: PanelFadeIn is opening.')
    }
  }

  /** Opens panels one after another, the highest priority first. */
  static openPanelWithPriority<Ref extends PanelRef>(
    panel: Ref,
    ...[context, priority = 0, now = true]: Opening<Ref, [priority: number, now: boolean]>
  ): void {
    this.panelQueue.openPanelWithPriority(panel, context, priority, now)
  }

  /** Puts a panel that is ready on its layer; panels call it themselves. */
  static addPanel(panel: PanelBase): void {
    if (!panel.isLoaded) {
      Logger.error('panel has not loaded, please create first!')
      return
    }
    const below = this.peekStack(panel.panelLayer)
    this.pushStack(panel, panel.panelLayer)
    panel.setParent(this.getLayerNode(panel.panelLayer))
    if (below) {
      if (hides(panel.panelStyle, below.panelStyle)) below.hide()
      below.onFocus(false)
    }
    panel.onFocus(true)
  }

  // ---- finding

  /** The lowest open panel of a class, on one layer or on any. */
  static findPanel<Panel extends PanelBase>(panelClass: PanelClass<Panel>, layer?: PanelLayer): Panel | undefined {
    const stacks = layer === undefined ? this.view_stack : [this.view_stack[layer] ?? []]
    for (const stack of stacks) {
      const found = stack.find((panel) => this.classOf.get(panel) === panelClass)
      if (found) return found as Panel
    }
    return undefined
  }

  static findViewByName(classOrKey: PanelRef): PanelBase | undefined {
    if (isComing(classOrKey)) return undefined
    const panelClass = this.getPanelClass(classOrKey)
    return panelClass && this.findPanel(panelClass)
  }

  static hasLoaded(panelClass: PanelClass): boolean {
    return this.loadedOnce.has(panelClass)
  }

  // ---- closing

  /** Takes a panel away; to be called by the panel's own `close`. */
  static closePanel(panel: PanelBase | null | undefined): void {
    if (!panel?.isLoaded) return
    const hadFocus = panel.isFocus
    if (hadFocus) panel.onFocus(false)
    const stack = this.view_stack[panel.panelLayer]
    const index = this.removeAndDispose(panel)
    const below = index > 0 ? stack?.[index - 1] : undefined
    if (below && hides(panel.panelStyle, below.panelStyle)) below.show()
    // Mostly the panel below; a single one that was brought up over this one has had no focus so far.
    const top = stack?.at(-1)
    if (top && !top.isFocus && (hadFocus || top === below)) top.onFocus(true)
  }

  /** The place in the stack that the panel had; -1 when it was in none. */
  static removeAndDispose(panel: PanelBase): number {
    const stack = this.view_stack[panel.panelLayer]
    const index = stack?.indexOf(panel) ?? -1
    if (index >= 0) {
      this.opening.delete(this.classOf.get(panel)!)
      stack!.splice(index, 1)
    } else Logger.error(`can't remove panel:${panel.resourceName} in layer:${panel.panelLayer}`)
    panel.dispose()
    return index
  }

  /** The topmost panel of a layer, or of all. */
  static closeTop(layer?: PanelLayer): void {
    const panel = this.fromTop(layer).find((open) => open.isLoaded)
    if (!panel) return
    Logger.debug('close top:', panel.resourceName)
    panel.close()
  }

  static closeLayer(layer?: PanelLayer): void {
    for (const panel of this.fromTop(layer)) if (panel.isLoaded) panel.close()
  }

  /** At once and without telling anybody. */
  static disposeAllPanel(): void {
    const panels = this.view_stack.flat()
    this.view_stack = emptyStacks()
    for (const panel of panels) {
      this.opening.delete(this.classOf.get(panel)!)
      panel.dispose()
    }
  }

  private static fromTop(layer?: PanelLayer): PanelBase[] {
    return (layer === undefined ? this.view_stack.flat() : [...(this.view_stack[layer] ?? [])]).reverse()
  }

  // ---- stacks

  static pushStack(panel: PanelBase, layer: PanelLayer): void {
    const stack = this.view_stack[layer]
    if (stack) stack.push(panel)
    else Logger.error(`push panel invalid layer: ${layer}`)
  }

  static popStack(layer: PanelLayer): PanelBase | undefined {
    return this.stackOf(layer)?.pop()
  }

  /** The top, or the nearest panel at or below an index. */
  static peekStack(layer: PanelLayer, index?: number): PanelBase | undefined {
    const stack = this.stackOf(layer)
    return stack?.[Math.min(index ?? Infinity, stack.length - 1)]
  }

  private static stackOf(layer: PanelLayer): PanelBase[] | undefined {
    const stack = this.view_stack[layer]
    if (!stack) Logger.error(`pop panel invalid layer:${layer}}`)
    return stack
  }

  static debugPanels(): void {
    console.log('------ debug panels start ------')
    for (const [layer, stack] of this.view_stack.entries()) {
      for (const panel of stack) {
        console.log(`layer:[${layer}]  name:[${panel.resourceName}] active:[${panel.enable}]`)
      }
    }
    console.log('------ debug panels end ------')
  }
}
