import type { Node } from '../../engine/2d/Node'
import { FileRecord } from '../../core/FileRecord'
import { GameGlobal } from '../../core/GameGlobal'
import { Logger } from '../../core/Logger'
import { MgrBase } from '../../core/MgrBase'
import { mgrPanel } from '../../ui/panels/mgrPanel'
import type { GuideId } from './GuideEvent'
import type { GuideHosts } from './GuideHosts'
import type { GuideTarget } from './GuideTarget'
import type { Step } from './PanelGuide'
import type { ProgressKey } from './ProgressKey'

const RECORD_KEY = 'key_guide_data'

export interface GuideRecord {
  /** The highest phase of each guide that is done. */
  steps: { [id in GuideId]?: number }
  unlocks: object
  skipAll: boolean
}

interface Owner {
  destroyed: boolean
}

interface Phase {
  steps: readonly Step[]
  leadsTo: GuideId | undefined
}

/** Starts the guides, one at a time, and remembers which are done. Screens talk to the tutorial only through it. */
export class mgrGuide extends MgrBase {
  private static record: GuideRecord = { steps: {}, unlocks: {}, skipAll: false }
  private static scripts = new Map<GuideId, Phase[]>()
  private static begun = new Set<GuideId>()
  private static nodes = new Map<string, Node>()
  /** Held by their screens alone, so that a closed one can go. */
  private static hosts = new WeakMap<Owner, Partial<GuideHosts>>()
  private static owners = new Map<keyof GuideHosts, WeakRef<Owner>>()
  private static current: { id: GuideId; phase: number } | undefined

  static override onload(): void {
    this.record = { steps: {}, unlocks: {}, skipAll: false, ...FileRecord.getData<GuideRecord>(RECORD_KEY) }
  }

  /**
   * Appends a phase to a guide. One that shows the way to another guide comes once more in the next run of the game,
   * when that other guide has not ended by then.
   */
  static AddGuide(id: GuideId, steps: readonly Step[], leadsTo?: GuideId): void {
    this.scripts.set(id, [...(this.scripts.get(id) ?? []), { steps, leadsTo }])
  }

  // ---- running

  /** A guide runs. `GameGlobal.isGuiding` is also set while a new doll is brought home. */
  static get isGuiding(): boolean {
    return this.current !== undefined
  }

  static getCurGuideId(): GuideId | undefined {
    return this.current?.id
  }

  static isRunning(id: GuideId): boolean {
    return this.current?.id === id
  }

  /** Starts the guide's next phase, if it has one and no other guide runs; true when it has taken over. */
  static dispatchGuide(id: GuideId, params?: unknown): boolean {
    if (!id) {
      Logger.error('invalid guide id')
      return false
    }
    const phases = this.scripts.get(id)
    if (!phases) return false
    if (this.current) {
      Logger.debug(`trigger ${id} failed, ${this.current.id} is guiding`)
      return false
    }
    if (this.record.skipAll) {
      Logger.debug(`guide ${id} is skipped`)
      return false
    }
    const phase = this.nextPhase(id, phases)
    const script = phases[phase]?.steps
    if (!script) return false
    this.begun.add(id)
    this.current = { id, phase }
    GameGlobal.isGuiding = true
    mgrPanel.openPanel('PanelGuide', { script, context: params })
    return true
  }

  private static nextPhase(id: GuideId, phases: Phase[]): number {
    const { steps } = this.record
    const last = steps[id] ?? -1
    const goal = phases[last]?.leadsTo
    return goal && steps[goal] === undefined && !this.begun.has(id) ? last : last + 1
  }

  /** Tells a running guide what has happened. It goes on, and may even end, before this returns. */
  static sendMsgKey(key: ProgressKey | GuideTarget): void {
    if (GameGlobal.isGuiding) GameGlobal.sendMsg('GUD_COMPLETE_KEY', key)
  }

  /** For the overlay alone; screens send "GUIDE_FORCE_CLOSE". */
  static finish(save: boolean): void {
    Logger.debug('guide finished:', this.current?.id)
    if (save && this.current) this.saveGuideStep(this.current.id, this.current.phase)
    this.current = undefined
    GameGlobal.isGuiding = false
  }

  // ---- what screens show to guides

  /** The node should be ready for a click: a guide that waits for it goes on at once. */
  static registerGuideNode(key: GuideTarget, node: Node, onlyWhileGuiding = false): void {
    if (onlyWhileGuiding && !GameGlobal.isGuiding) return
    this.nodes.set(key, node)
    this.sendMsgKey(key)
  }

  static unregisterGuideNode(key: GuideTarget): void {
    this.nodes.delete(key)
    if (this.current) GameGlobal.sendMsg('GUIDE_NODE_GONE', key)
  }

  static getRegisterNode(key: string): Node | null {
    const node = this.nodes.get(key)
    return node && !node.destroyed ? node : null
  }

  /** A screen answers its guide's questions for as long as it is open. To be called before the guide is dispatched. */
  static setHost<Name extends keyof GuideHosts>(name: Name, owner: Owner, host: GuideHosts[Name]): void {
    this.owners.set(name, new WeakRef(owner))
    this.hosts.set(owner, { ...this.hosts.get(owner), [name]: host })
  }

  static getHost<Name extends keyof GuideHosts>(name: Name): GuideHosts[Name] | undefined {
    const owner = this.owners.get(name)?.deref()
    return owner && !owner.destroyed ? this.hosts.get(owner)?.[name] : undefined
  }

  // ---- progress

  /** Progress moves on by one phase at a time. */
  static saveGuideStep(id: GuideId, phase: number): void {
    const saved = this.record.steps[id] ?? -1
    if (saved >= phase) return
    if (phase === saved + 1) this.record.steps[id] = phase
    FileRecord.setData(RECORD_KEY, this.record)
  }

  static skipAll(): void {
    this.record.skipAll = true
    FileRecord.setData(RECORD_KEY, this.record)
    GameGlobal.sendMsg('GUIDE_SKIP')
    GameGlobal.sendMsg('GUIDE_ALL_FINISH')
  }

  /** For developers: the guide's last phase comes again. */
  static removeGuide(id: GuideId): void {
    const saved = this.record.steps[id] ?? 0
    if (saved > 0) this.record.steps[id] = saved - 1
    else delete this.record.steps[id]
  }
}
