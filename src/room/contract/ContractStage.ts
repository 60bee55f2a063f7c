import { PerspectiveCamera } from 'three'
import { AnimatorFixedPlayer } from '../../avatar/models/AnimatorFixedPlayer'
import { CartoonModel } from '../../avatar/models/CartoonModel'
import { MainRoomScene } from '../../avatar/rooms/MainRoomScene'
import type { Model } from '../../avatar/models/Model'
import { RoleAvatar } from '../../avatar/doll/RoleAvatar'
import { GameGlobal } from '../../core/GameGlobal'
import { db } from '../../data/config/db'
import type { PartsMap } from '../../data/outfits/partScore'
import type { Node } from '../../engine/2d/Node'
import { NodeEvent } from '../../engine/2d/NodeEvent'
import { frameAsPortrait } from '../../engine/3d/cameras'
import { SunLight } from '../../engine/3d/lighting'
import { setAngles } from '../../engine/3d/nodes'
import { Panel3D } from '../../ui/panels/Panel3D'
import type { ContractIntroData } from './ContractIntroData'

export const BOX = 'wawahe'

/** The sky over the home room with a doll's box, a camera on rails, her gem and herself: where dolls come and go. */
export class ContractStage {
  private room = new MainRoomScene()
  private players: AnimatorFixedPlayer[] = []
  box: CartoonModel | undefined
  rig: CartoonModel | undefined
  gemstone: CartoonModel | undefined
  avatar: RoleAvatar | undefined

  /** Behind everything else in the host. */
  open(host: Node, rigId: string, run: () => void): void {
    const { room } = this
    room.load(() => {
      host.addChildAt(room.scene!, 0)
      room.changeToMain()
      room.skybox.visible = true
      room.camera!.visible = false
      room.mapNode.visible = false
      room.mapNode.scale.setScalar(3)
      this.box = this.addModel(BOX)
      this.box.initPart()
      this.rig = this.addModel(rigId)
      this.lightCamera()
      run()
    })
  }

  get camera(): PerspectiveCamera | undefined {
    const camera = this.rig?.findChild('camera')
    return camera instanceof PerspectiveCamera ? camera : undefined
  }

  private addModel(id: string): CartoonModel {
    const model = new CartoonModel(id)
    model.create()
    model.setParent(this.room.root!)
    model.initAnimator()
    return model
  }

  private lightCamera(): void {
    const { camera } = this
    if (!camera) return
    camera.near = 0.01
    frameAsPortrait(camera)
    const sun = new SunLight()
    const { x, y, z } = Panel3D.defaultLightEular
    setAngles(sun, x, y, z)
    camera.add(sun)
  }

  addGem(contract: number): CartoonModel {
    const gem = GameGlobal.poolManager.get(CartoonModel, db.get_role_contract_db(contract)!.gemstoneModelId)!
    gem.setParent(this.room.root!)
    gem.initAnimator()
    gem.initPaint()
    gem.setPosition(0, 0.05, 0)
    gem.setRotation(0, 0, 0)
    return (this.gemstone = gem)
  }

  addDoll(parts: PartsMap, contract: number, run: (avatar: RoleAvatar) => void): void {
    const avatar = (this.avatar = new RoleAvatar(parts, undefined, contract))
    avatar.whenBuilt(() => run(avatar))
    this.room.root!.add(avatar)
  }

  removeBox(): void {
    this.box?.dispose()
    this.box = undefined
  }

  /** Plays clips together; `end` comes after the longest, and `calls` at their seconds. */
  play(
    clips: [Model | undefined, string][],
    end?: () => void,
    calls?: (duration: number) => [second: number, run: () => void][],
  ): void {
    const player = new AnimatorFixedPlayer()
    this.players.push(player)
    for (const [model, clip] of clips) if (model?.callable) player.addModelAnim(model, clip)
    for (const [second, run] of calls?.(player.duration) ?? []) player.addTimeCallback(second / player.duration, run)
    if (end) player.once(NodeEvent.COMPLETE, this, end)
    player.play()
  }

  /** What the main screen goes on with, once all of it stands. */
  get introData(): ContractIntroData | undefined {
    const { room, avatar, rig, gemstone } = this
    return avatar && rig && gemstone && { room, avatar, shexiangji: rig, gemstone }
  }

  /** What has been handed over stays. */
  dispose(handedOver = false): void {
    for (const player of this.players) player.dispose()
    this.removeBox()
    if (handedOver) return
    this.avatar?.destroy()
    this.rig?.dispose()
    if (this.gemstone) GameGlobal.poolManager.put(this.gemstone)
    this.room.dispose()
  }
}
