/*
 * Runs the waste game piece by piece: create puts a piece in the doll's hand and starts its time,
 * and a tap on a zone or the end of the time leads to answer. A right answer tosses the piece and
 * goes on when it has landed; a wrong or late one goes on after the doll's clip of regret has
 * ended. When no pieces are left, create sends LAJI_OVER and the owner ends the game. The owner
 * calls update for the clock and to keep the piece at the hand.
 */
import type { Camera } from 'three'
import type { Node, Point } from '../../engine/2d/Node'
import { NodeEvent } from '../../engine/2d/NodeEvent'
import { GameGlobal } from '../../core/GameGlobal'
import { mgrSound } from '../../core/mgrSound'
import { mgrI18n } from '../../core/texts/mgrI18n'
import { MathUtil } from '../../core/util/MathUtil'
import { mgrOutside } from '../../data/activities/mgrOutside'
import { SoundId } from '../../data/ids/SoundId'
import { mgrStatistics } from '../../sdk/mgrStatistics'
import type { RoleAvatar } from '../../avatar/doll/RoleAvatar'
import { AnimName } from '../../avatar/models/AnimName'
import { mgrAlert } from '../../ui/alerts/mgrAlert'
import { TweenUtil } from '../../ui/toolkit/TweenUtil'
import { UIHelper } from '../../ui/toolkit/UIHelper'
import { UIView } from '../../ui/views/UIView'
import { mgrGuide } from '../../meta/guide/mgrGuide'
import type { GameFiles } from '../playArea/gameFiles'
import { screenPoint } from '../playArea/screenPoint'
import { shout } from '../playArea/shout'
import { WasteBins } from './WasteBins'
import { WastePiece } from './WastePiece'

/** The nodes of the waste game; bins and pieces count from the middle of the screen's lower edge. */
export interface WasteNodes {
  binsNode: Node
  piecesNode: Node
  /** Its children are the places that are tapped, one over each bin. */
  zonesNode: Node
}

const THROWS = [AnimName.LAJI_1, AnimName.LAJI_2]
/** Share of a throw at which the piece leaves her hand. */
const RELEASE = 15 / 39
/** Pixels between her hand and the middle of the piece. */
const ABOVE_HAND = 84
const Sound = { RIGHT: SoundId.JOINED, WRONG: SoundId.BIN_REFUSES, LANDED: SoundId.BIN_GULPS } as const
const FIRST_ANSWER = 3042
const GUIDED_BIN = 'PanelOutside.lajiTong'

const hand: Point = { x: 0, y: 0 }

/** The waste game: the doll holds up piece after piece, and the player taps its bin before its time is up. */
export class LaJiMaker {
  static readonly FILES: GameFiles = {
    clips: [
      ...THROWS,
      AnimName.LAJI_IDLE,
      AnimName.LAJI_CUO,
      AnimName.LAJI_WANCHENG,
      AnimName.FACE_LAJI_DIU01,
      AnimName.FACE_LAJI_DIU02,
      AnimName.FACE_LAJI_IDLE,
      AnimName.FACE_LAJI_CUO,
      AnimName.FACE_LAJI_WANCHENG,
    ],
    figures: WasteBins.FIGURES,
    sounds: Object.values(Sound),
  }

  /** The piece that waits for an answer. */
  piece: WastePiece | undefined
  /** Seconds for it; endless in the tutorial. */
  leftTime = 0
  private readonly nodes: WasteNodes
  private readonly doll: RoleAvatar
  private readonly camera: Camera
  private readonly bins: WasteBins
  private readonly pieces = mgrOutside.createLaJi()
  /** The piece that goes with her hand, also while she swings it. */
  private inHand: WastePiece | undefined
  /**
   * What follows the clip of regret; set by miss and used up by onClipEnd.
   */
  private afterMistake: (() => void) | undefined
  private hasAnswered = false
  private disposed = false

  constructor(nodes: WasteNodes, doll: RoleAvatar, camera: Camera) {
    this.nodes = nodes
    this.doll = doll
    this.camera = camera
    this.bins = new WasteBins(nodes.binsNode)
    // A zone's index is the bin's number, which is compared with the type of a piece, so zones,
    // bins and types have to share one order.
    nodes.zonesNode.children.forEach((zone, bin) => zone.on(NodeEvent.CLICK, this, this.onTap, [bin]))
    doll.on('Exit', this, this.onClipEnd)
  }

  /** Presents the next piece, or ends the game when none is left. */
  create(afterRightThrow: boolean): void {
    // A dialog or a landing piece can still call this after dispose, and a piece that waits must
    // not be replaced.
    if (this.piece || this.disposed) return
    const row = this.pieces.pop()
    if (!row) {
      this.doll.playAnimation(AnimName.LAJI_WANCHENG, false, AnimName.MAIN_IDLE)
      GameGlobal.sendMsg('LAJI_OVER', afterRightThrow)
      return
    }
    this.doll.playAnimation(AnimName.LAJI_IDLE, true, undefined, 0.2)
    this.piece = this.inHand = this.nodes.piecesNode.addChild(new WastePiece(row))
    // Places the new piece at once, so that it is not seen at the node's origin until the next
    // update.
    this.followHand()
    this.leftTime = mgrOutside.laJi.level.eachTime
    if (!GameGlobal.isGuiding) return
    // Infinity stays Infinity however many seconds are taken off, so a guided piece does not run
    // out of time.
    this.leftTime = Infinity
    mgrGuide.registerGuideNode(GUIDED_BIN, this.nodes.zonesNode.children[row.type]!)
    mgrGuide.sendMsgKey('LAJI_CREATE')
  }

  update(seconds: number): void {
    this.followHand()
    if (!this.piece) return
    // Held at 0, so the test below can ask for exactly 0. With no piece waiting, leftTime keeps
    // its last value until the next create.
    this.leftTime = Math.max(0, this.leftTime - seconds)
    if (this.leftTime === 0) this.answer(this.piece)
  }

  private followHand(): void {
    const palm = this.inHand && this.doll.baseBody!.findChild('Guadian_handr')
    if (!palm) return
    const { x, y } = this.nodes.piecesNode.globalToLocal(screenPoint(palm, this.camera, hand))
    // Up is negative here: with the palm at y -200, the piece is placed at -284.
    this.inHand!.pos(x, y - ABOVE_HAND)
  }

  private onTap(bin: number): void {
    if (this.piece) this.answer(this.piece, bin)
    else UIView.playButtonClickSound()
  }

  /** Without a bin, the time has run out. */
  private answer(piece: WastePiece, bin?: number): void {
    if (!this.hasAnswered) mgrStatistics.statisCommonEvent(FIRST_ANSWER)
    this.hasAnswered = true
    // Cleared before anything else happens, so further taps and the clock cannot answer the same
    // piece twice. inHand is separate, because the piece still has to follow the swing.
    this.piece = undefined
    mgrGuide.unregisterGuideNode(GUIDED_BIN)
    // A missing bin equals no type, so running out of time lands in miss.
    if (bin === piece.row.type) this.toss(piece)
    else this.miss(piece, bin)
  }

  private toss(piece: WastePiece): void {
    const bin = piece.row.type
    const clip = MathUtil.randomFromArray(THROWS)!
    const onLanded = () => {
      mgrSound.playSound(Sound.LANDED)
      this.bins.close(bin)
      mgrOutside.addLajiScore(piece.row)
      const mouth = UIHelper.getSelfGlobalPos(piece)
      shout(piece.row.bSpe ? 'perfect' : 'good', { x: mouth.x, y: mouth.y - 60 })
      GameGlobal.sendMsg('COLLECT_LAJI', mouth)
      this.create(true)
    }
    mgrSound.playSound(Sound.RIGHT)
    this.bins.open(bin)
    this.doll.playAnimation(clip, false)
    // Waits for the moment in the clip when the hand lets go: a clip of 1.3 s gives 15 / 39 * 1.3
    // = 0.5 s.
    TweenUtil.tween(this)
      .delay(RELEASE * this.doll.baseBody!.getAnimationDuration(clip))
      .call(() => {
        // From here the flight moves the piece; if it were still in hand, followHand would pull it
        // back at each update.
        this.inHand = undefined
        piece.fly(WasteBins.mouthOf(bin), clip === AnimName.LAJI_2, onLanded)
      })
      .start()
  }

  private miss(piece: WastePiece, tappedBin: number | undefined): void {
    const { type, tlite } = piece.row
    const next = () => this.create(false)
    const explain = () => mgrAlert.alertDialog(mgrI18n.getText(tlite), mgrI18n.getText('laJiMaker.5'), next)
    // After a wrong tap, a dialog explains the piece and the next one comes from its callback;
    // after a timeout the next one comes directly.
    this.afterMistake = tappedBin === undefined ? next : explain
    this.inHand = undefined
    piece.vanish()
    mgrSound.playSound(Sound.WRONG)
    // A wrong tap moves two bins, the tapped one that refuses and the right one that beckons; a
    // timeout moves the right one alone.
    if (tappedBin !== undefined) this.bins.refuse(tappedBin)
    this.bins.beckon(type)
    this.doll.playAnimation(AnimName.LAJI_CUO, false)
  }

  private onClipEnd(clip: string): void {
    // The doll reports the end of its other clips here too, and those must not bring the next
    // piece.
    if (clip !== AnimName.LAJI_CUO) return
    const goOn = this.afterMistake
    // Emptied before the call, so that another end of the same clip cannot go on twice.
    this.afterMistake = undefined
    goOn?.()
  }

  dispose(): void {
    this.disposed = true
    TweenUtil.clearTween(this)
    mgrGuide.unregisterGuideNode(GUIDED_BIN)
    this.doll.off('Exit', this, this.onClipEnd)
    for (const zone of this.nodes.zonesNode.children) zone.offAllCaller(this)
    // Goes through a copy, since destroying a piece may take it out of the list being walked.
    for (const piece of this.nodes.piecesNode.children.slice()) piece.destroy()
    this.bins.dispose()
  }
}
