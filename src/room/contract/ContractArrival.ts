import { Vector3 } from 'three'
import { AnimName } from '../../avatar/models/AnimName'
import type { RoleAvatar } from '../../avatar/doll/RoleAvatar'
import { GameGlobal } from '../../core/GameGlobal'
import { mgrSound } from '../../core/mgrSound'
import { ResLoader } from '../../core/loading/ResLoader'
import { mgrI18n } from '../../core/texts/mgrI18n'
import { mgrPart } from '../../data/outfits/mgrPart'
import { mgrRole } from '../../data/role/mgrRole'
import type { PartsMap } from '../../data/outfits/partScore'
import { RoomType } from '../../data/ids/RoomType'
import type { Node, Point } from '../../engine/2d/Node'
import { worldPosition } from '../../engine/3d/nodes'
import { SoundId } from '../../data/ids/SoundId'
import { mgrAlert } from '../../ui/alerts/mgrAlert'
import { UIHelper } from '../../ui/toolkit/UIHelper'
import { addArrivalFiles, addGemFile, LEAVING_RIG, RIG } from './arrivalFiles'
import type { ArrivalTaps } from './ArrivalTaps'
import { type ArrivalButtons, ButtonTaps } from './ButtonTaps'
import { above } from '../above'
import type { ContractIntroData } from './ContractIntroData'
import { ContractStage } from './ContractStage'

interface Options {
  /** Of the doll who comes. */
  contract: number
  /** The show stands behind everything else in this node. */
  parent: Node
  taps: ArrivalTaps
  /** The player's very first doll: nobody leaves for her. */
  isFirst?: boolean
  /** Bonded again, she changes back into the outfit that she came in. */
  resetsOutfit?: boolean
  /** The main screen is about to be opened. */
  onHandOver?(): void
  /** The main screen is there. */
  onEnd(): void
}
interface Host extends ArrivalButtons {
  resNode: Node | undefined
  close(): void
}
interface Doll {
  contract: number
  parts: PartsMap
}

/** Seconds in the clips at which boxes and stones come and go. */
const BOX_SHOWS = 110 / 30
const OLD_STONE_GOES = 80 / 30
const LID_OPENS = 1.15
const STONE_COMES = 3
/** Share of the farewell at which the screen turns black. */
const FAREWELL = 0.78

/**
 * The arrival of a doll in her box: the one before her says goodbye, the box flies in, a tap opens it, a tap on her gem
 * lets her show herself on the main screen.
 */
export class ContractArrival {
  private options: Options
  private old: Doll | undefined
  private stage = new ContractStage()
  private hasFiles = false
  private handedOver = false
  private isDisposed = false

  static readonly addPreloadRes = addArrivalFiles

  /** Asks whether the player wants to bond with this doll again, or to give up her present one for her. */
  static ask(contract: number, confirm: () => void, cancel: () => void = GameGlobal.EMPTY_FUN): void {
    const question = mgrI18n.getText(contract === mgrRole.contractIndex ? 'panelContract.11' : 'panelContract.12')
    mgrAlert.alertDialog(question, undefined, confirm, cancel)
  }

  /** An arrival behind the nodes of a panel, which has its two buttons and closes at the end. */
  static inPanel(host: Host, contract: number, options: Partial<Options> = {}): ContractArrival {
    const taps = new ButtonTaps(host)
    return new ContractArrival({ contract, parent: host.resNode!, taps, onEnd: () => host.close(), ...options })
  }

  constructor(options: Options) {
    this.options = options
  }

  /** Bonds, loads and plays; `onLoaded` is the moment for the host to get out of the picture. */
  start(onLoaded?: () => void): void {
    this.bond(() => {
      onLoaded?.()
      this.play()
    })
  }

  /** Makes her the player's doll, at once and for good, and fetches all that the show needs. */
  bond(onLoaded: () => void): void {
    const { contract, isFirst, resetsOutfit } = this.options
    const before = mgrRole.contractIndex
    if (!isFirst && before !== null && before !== contract)
      this.old = { contract: before, parts: { ...mgrPart.partsWear } }
    if (resetsOutfit || before !== contract) mgrRole.contractIndex = contract

    const loader = new ResLoader('ContractArrival')
    addArrivalFiles(loader, this.old !== undefined)
    mgrPart.addPartResList(mgrPart.partsWear, loader, true)
    addGemFile(loader, contract)
    if (this.old) addGemFile(loader, this.old.contract)
    mgrAlert.openWait(loader, (ok) => {
      this.hasFiles = ok
      if (!this.isDisposed) onLoaded()
    })
  }

  /** The show needs all of its files; without them she is simply there. */
  play(): void {
    // A main screen that is still open makes way for the new one.
    GameGlobal.sendMsg('START_CONTRACT')
    if (!this.hasFiles) this.openMain(undefined)
    else if (this.old) this.leave(this.old)
    else this.arrive()
  }

  // ---- the old doll leaves

  private leave({ contract, parts }: Doll): void {
    const { stage } = this
    stage.open(this.options.parent, LEAVING_RIG, () => {
      const { box, rig, camera } = stage
      box!.hide()
      if (camera) camera.fov = 60
      const gem = stage.addGem(contract)
      stage.addDoll(parts, contract, ({ baseBody, baseFace }) => {
        stage.play(
          [
            [box, AnimName.WAWAHE_JIECHU],
            [rig, AnimName.SHEXIANGJI_JIECHU],
            [baseBody, AnimName.SHENTI_JIECHU],
            [baseFace, AnimName.FACE_JIECHU],
          ],
          undefined,
          (duration) => [
            [BOX_SHOWS, () => box!.show()],
            [FAREWELL * duration, () => UIHelper.playBlackFlash(1, () => this.endFarewell())],
          ],
        )
        stage.play([[gem, AnimName.GEMSTONE_JIECHU]], undefined, () => [[OLD_STONE_GOES, () => gem.hide()]])
      })
    })
  }

  private endFarewell(): void {
    if (this.isDisposed) return
    this.stage.dispose()
    this.stage = new ContractStage()
    this.arrive()
  }

  // ---- the new doll comes

  private arrive(): void {
    this.stage.open(this.options.parent, RIG, () => {
      this.showBoxLight(false)
      this.playBox(AnimName.WAWAHE_COME01, AnimName.SHEXIANGJI_COME01, () =>
        this.playBox(AnimName.WAWAHE_COME02, AnimName.SHEXIANGJI_COME02, () =>
          this.options.taps.offerBox(() => this.openBox()),
        ),
      )
    })
  }

  private playBox(boxClip: string, rigClip: string, end: () => void, calls: [number, () => void][] = []): void {
    const { stage } = this
    stage.play(
      [
        [stage.box, boxClip],
        [stage.rig, rigClip],
      ],
      end,
      () => calls,
    )
  }

  private showBoxLight(shown: boolean): void {
    const light = this.stage.rig?.findChild('e_wawahe_come')
    if (light) light.visible = shown
  }

  private openBox(): void {
    const { stage } = this
    const { contract } = this.options
    this.showBoxLight(true)
    this.playBox(AnimName.WAWAHE_COME03, AnimName.SHEXIANGJI_COME03, () => stage.removeBox(), [
      [LID_OPENS, () => mgrSound.playSound(SoundId.ITEM)],
      [STONE_COMES, () => this.showGem(contract)],
    ])
    stage.addDoll(mgrPart.partsWear, contract, (avatar) => {
      stage.play(
        [
          [avatar.baseBody, AnimName.SHENTI_COME],
          [avatar.baseFace, AnimName.FACE_COME],
        ],
        () => this.offerGem(avatar),
      )
    })
  }

  private showGem(contract: number): void {
    this.stage.addGem(contract).playAnims(0.1, [AnimName.GEMSTONE_COME, AnimName.GEMSTONE_ZHANSHI], true)
    mgrSound.playSound(SoundId.WAND)
  }

  private offerGem(avatar: RoleAvatar): void {
    avatar.playBodyAnim(AnimName.SHENTI_IDLE, 0, true)
    this.options.taps.offerGem(this.gemOnStage(), () => {
      this.showBoxLight(false)
      this.openMain(this.stage.introData)
    })
  }

  /** Where the gem is seen depends on the shape of the screen. */
  private gemOnStage(): Point | undefined {
    const { camera, gemstone } = this.stage
    const gem = gemstone?.findChild('gemstone')
    return camera && gem ? UIHelper.worldToScreen(camera, worldPosition(gem, new Vector3()), { x: 0, y: 0 }) : undefined
  }

  /** With the staged scene the main screen goes on where this one ends. */
  private openMain(data: ContractIntroData | undefined): void {
    const { parent, isFirst, onHandOver, onEnd } = this.options
    onHandOver?.()
    // Without the show, the tutorial would wait for a box that never comes.
    if (!data && above.guide.isRunning('START_GAME')) GameGlobal.sendMsg('GUIDE_FORCE_CLOSE')
    const context = data && { type: RoomType.NORMAL, parts: null, data, bSwitch: !isFirst }
    mgrAlert.openPanelLoading('PanelMain', context, (ok) => {
      if (!ok) return
      this.handedOver = data !== undefined
      const scene = data?.room.scene
      if (scene?.parent === parent) scene.removeSelf()
      onEnd()
    })
  }

  dispose(): void {
    if (this.isDisposed) return
    this.isDisposed = true
    this.options.taps.dispose()
    this.stage.dispose(this.handedOver)
  }
}
