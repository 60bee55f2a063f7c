import { mgrSound } from '../../core/mgrSound'
import { MathUtil } from '../../core/util/MathUtil'
import type { Node } from '../../engine/2d/Node'
import { SoundId } from '../../data/ids/SoundId'
import { mgrAlert } from '../../ui/alerts/mgrAlert'
import { UIHelper } from '../../ui/toolkit/UIHelper'
import { FishSprite } from './FishSprite'

/** Pixels: from the pond's middle within which the net dips, and from the net within which it holds a fish. */
const WATER = 150
const NET = 90
/** Seconds that the net takes to dip or rise, and for which a caught fish thrashes. */
const DIP_TIME = 1 / 3
const THRASH_TIME = 1
const SPLASH = '139'

export interface PondNodes {
  gameCenter: Node
  /** The net's head in the air, and in the water. */
  circleUpNode: Node
  circleDownNode: Node
}

const net = { x: 0, y: 0 }

/** The pond: four fish, and a net that catches the one over which it is held under water. */
export class FishGame {
  readonly fishs: FishSprite[] = []
  bTouched = false
  /** A fish is in the net and not yet handed over. */
  hasCatch = false
  private nodes: PondNodes
  private onCatch: (fish: FishSprite) => void
  /** From 0, in the air, to 1, under water. */
  private depth = 0
  private isDipping = false

  constructor(nodes: PondNodes, withBlackFish: boolean, onCatch: (fish: FishSprite) => void) {
    this.nodes = nodes
    this.onCatch = onCatch
    for (const isBlack of [false, false, false, withBlackFish]) this.add(isBlack)
  }

  private add(isBlack: boolean): void {
    this.fishs.push(this.nodes.gameCenter.addChild(new FishSprite(isBlack)))
  }

  hasBlackFish(): boolean {
    return this.fishs.some((fish) => fish.isBlack && !fish.isCaught)
  }

  /** The fish dart away. One scoop is one catch: a net with a fish in it takes no other. */
  onTouchStart(): void {
    if (this.hasCatch) return
    this.bTouched = true
    for (const fish of this.fishs) fish.swim(true)
  }
  onTouchEnd(): void {
    this.bTouched = false
  }

  update(seconds: number): void {
    const { circleDownNode, gameCenter } = this.nodes
    if (this.bTouched) gameCenter.globalToLocal(UIHelper.getSelfGlobalPos(circleDownNode, net))
    this.moveNet(this.bTouched && Math.hypot(net.x, net.y) <= WATER, seconds)
    const held = this.isDipping && this.depth === 1 ? this.findHeld() : undefined
    for (const fish of this.fishs) {
      if (!fish.isCaught && fish.hold(fish === held ? seconds : 0)) this.catch(fish)
    }
  }

  private moveNet(isDipping: boolean, seconds: number): void {
    const { circleDownNode, circleUpNode, gameCenter } = this.nodes
    if (isDipping !== this.isDipping) {
      this.isDipping = isDipping
      // Fish swim over a net that is in the water.
      gameCenter.zOrder = isDipping ? 1 : -1
      if (isDipping) mgrSound.playSoundIfTimeout(SoundId.SOAP, 'pond', 0.6)
    }
    this.depth = MathUtil.clamp01(this.depth + (isDipping ? seconds : -seconds) / DIP_TIME)
    circleDownNode.alpha = this.depth
    circleUpNode.alpha = 1 - this.depth
  }

  /** The black fish before all others, then the youngest. */
  private findHeld(): FishSprite | undefined {
    let held: FishSprite | undefined
    for (const fish of this.fishs) if (!held?.isBlack && MathUtil.distance(fish, net) < NET) held = fish
    return held
  }

  private catch(fish: FishSprite): void {
    this.hasCatch = true
    this.bTouched = false
    fish.thrash()
    mgrAlert.playParticleEffect(SPLASH, UIHelper.getSelfGlobalPos(fish), 2, 0.5)
    mgrSound.playSound(SoundId.BUTTERFLY)
    fish.timerOnce(THRASH_TIME * 1000, this, () => {
      this.hasCatch = false
      this.fishs.splice(this.fishs.indexOf(fish), 1)
      fish.destroy()
      this.add(false)
      this.onCatch(fish)
    })
  }

  dispose(): void {
    for (const fish of this.fishs.splice(0)) fish.destroy()
  }
}
