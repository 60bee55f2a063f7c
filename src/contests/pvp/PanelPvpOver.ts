/*
 * Plays the end of a game and settles it with mgrPvp. Both boxes slide in and count up their
 * scores; when the player's count is done, she is either offered a rescue or gets the verdict at
 * once, and a rescue leads to the same verdict later. report() is the one place that decides the
 * game, and isChecked keeps it from happening twice. Closing early still settles the game through
 * dispose().
 */
import { FileRecord } from '../../core/FileRecord'
import { GameGlobal } from '../../core/GameGlobal'
import { mgrSound } from '../../core/mgrSound'
import { format } from '../../core/texts/format'
import { mgrI18n } from '../../core/texts/mgrI18n'
import { mgrRank } from '../../data/activities/mgrRank'
import { Image } from '../../engine/2d/Image'
import type { Label } from '../../engine/2d/Label'
import type { Node } from '../../engine/2d/Node'
import type { Photo } from '../../engine/3d/Photo'
import { SoundId } from '../../data/ids/SoundId'
import { mgrSdk } from '../../sdk/mgrSdk'
import { mgrStatistics } from '../../sdk/mgrStatistics'
import { PanelBase } from '../../ui/panels/PanelBase'
import { PanelStyle } from '../../ui/panels/PanelStyle'
import { TweenUtil } from '../../ui/toolkit/TweenUtil'
import { UIHelper } from '../../ui/toolkit/UIHelper'
import { withScene } from '../../ui/views/withScene'
import { mgrPvp } from './mgrPvp'
import { Rescue } from './Rescue'

const WINS_KEY = 'key_pvp_win_count'
/**
 * Events for the first, second and third win. The second reads index 1, thus 6012; from the fourth
 * on the index finds nothing and no event is sent.
 */
const FIRST_WINS = [6011, 6012, 6013]
/** Seconds of the count-up, from a rescue to the verdict, and from there to the award parts. */
const COUNTING = 1
const AFTER_RESCUE = 1
const AWARD_DELAY = 2.2

const { tween, numberTo, OPTION } = TweenUtil

/** The end of a game of the makeup contest: two photos, two scores that count up, and a crown for the winner. */
export class PanelPvpOver extends withScene(PanelBase, 'res/ui/PanelPvpOver.json', {
  cc_boxLeft: 'Sprite',
  cc_boxRight: 'Sprite',
  cc_cardLeft: 'Sprite',
  cc_cardRight: 'Sprite',
  cc_joyLeft: 'Sprite',
  cc_joyRight: 'Sprite',
  cc_crownLeft: 'Sprite',
  cc_crownRight: 'Sprite',
  cc_spriteRoleLeft: 'Sprite',
  cc_spriteRoleRight: 'Sprite',
  cc_roleNameLeft: 'Label',
  cc_roleNameRight: 'Label',
  cc_scoreLeft: 'Label',
  cc_scoreRight: 'Label',
  cc_tag1: 'Image',
  cc_tag2: 'Image',
  cc_versus: 'Sprite',
  cc_verdictNode: 'Sprite',
  cc_wonRibbon: 'Sprite',
  cc_lostRibbon: 'Sprite',
  cc_promotion: 'Label',
  cc_buttonOk: 'UIButton',
  cc_buttonClose: 'UIButton',
}) {
  override panelStyle: PanelStyle = PanelStyle.FULL_SCREEN
  /** The photos become the panel's. */
  declare context: { text: string; selfTex?: Photo; otherTex?: Photo }

  /** The game has been decided. */
  isChecked = false
  /**
   * The scores are read once, as the panel is created. Only a rescue changes one of them
   * afterwards, and that is the player's.
   */
  private curScore = mgrPvp.rivalScore
  private myScore = mgrPvp.openScore ?? 0
  private rescue = new Rescue({ helped: (by) => this.onHelped(by), declined: () => this.checkResult() })

  override buildUi(): void {
    hang(this.context.otherTex, this.spriteRoleLeft)
    hang(this.context.selfTex, this.spriteRoleRight)
    this.roleNameLeft.text = mgrPvp.rival.name
    this.roleNameRight.text = mgrRank.playerName
    UIHelper.loadTagIconWithData(mgrPvp.curLevelDb ?? {}, this.tag1, this.tag2)
    for (const tag of [this.tag1, this.tag2]) tag.parent!.visible = !!tag.skin
    this.comeIn(this.boxLeft, this.scoreLeft, this.curScore, -1)
    // Both sides take equally long, so one callback is enough to know that the counting is over.
    this.comeIn(this.boxRight, this.scoreRight, this.myScore, 1, () => this.onCounted())
    UIHelper.playScaleOnce(this.versus, 0.3)
    const onShared = () => this.scheduleOnce(0, () => (this.buttonClose.owner.visible = false))
    this.registerMsg({ SDK_SHARE_SUC: onShared, SDK_VIDEO_SHARE_SUC: onShared })
  }

  private comeIn(box: Node, label: Label, score: number, side: -1 | 1, counted?: () => void): void {
    box.x = side * GameGlobal.canvasWidth
    label.visible = false
    // Prepared here but started only when the box has arrived, so the label stays hidden during
    // the slide.
    const count = tween(label)
      .show()
      .then(numberTo(COUNTING, 0, score))
      .call(counted)
    // One round takes 0.3 + 0.6 + 0.3 = 1.2 seconds. The sign of the side makes the two boxes
    // swing against each other: while the right one goes to -5, the left one goes to 5.
    const bob = tween()
      .to(0.3, { y: -5 * side })
      .to(0.6, { y: 5 * side })
      .to(0.3, { y: 0 })
    tween(box)
      .to(0.3, { x: 0 }, OPTION.BACK_OUT)
      .call(() => count.start())
      .start()
    tween(box).repeatForever(bob).start()
  }

  private onCounted(): void {
    // Only a player who is strictly behind gets the offer. With equal scores the verdict follows
    // directly.
    if (this.curScore > this.myScore && mgrPvp.isPaidFor) this.rescue.offer()
    else this.checkResult()
  }

  private onHelped(by: 'crystals' | 'film'): void {
    const { scoreRight, myScore: before } = this
    // The new score is fetched from mgrPvp, while the old one is kept as the start of the second
    // count. Without an open score the number stays as it was.
    const after = (this.myScore = mgrPvp.openScore ?? before)
    const count = () =>
      scoreRight.destroyed ||
      tween(scoreRight)
        .then(numberTo(0.1, before, after))
        .start()
    if (by === 'crystals') count()
    else {
      const middle = { x: GameGlobal.centerX, y: GameGlobal.centerY }
      UIHelper.playBezierTo('res/icon/star.png', middle, UIHelper.getSelfGlobalPos(scoreRight), 0.8, 0.8, count)
    }
    this.scheduleOnce(AFTER_RESCUE, this.checkResult)
  }

  private checkResult(): void {
    if (this.isChecked) return
    // Remembered before report(), since deciding the game may raise the tier. Read afterwards, the
    // two values would be equal and no promotion would ever show.
    const tier = mgrPvp.duanwei
    const won = this.report()
    mgrSound.playSound(won ? SoundId.CONTEST_WON : SoundId.CONTEST_LOST)
    this.showVerdict(won)
    if (mgrPvp.duanwei > tier) {
      // The names lie one above the tier number, so reaching tier 2 reads game_cnf2.3.
      const name = mgrI18n.getText(`game_cnf2.${mgrPvp.duanwei + 1}`)
      this.promotion.text = format(mgrI18n.getText('panelPvpOver.7'), name)!
    }
    // Whether there is an award is asked when the delay is over, not when it starts.
    this.scheduleOnce(AWARD_DELAY, () => mgrPvp.isPvpAwardCanReceive() && mgrPvp.openPanelPvpAward())
  }

  /** Tells the ladder and the statistics; true for a win. */
  private report(): boolean {
    // Set before anything else, so that a verdict still scheduled from a rescue returns at once
    // and dispose() does not report again.
    this.isChecked = true
    this.rescue.end()
    const won = mgrPvp.decideOpenGame()
    // With no decision from mgrPvp nothing is counted, and the scores on screen choose the side to
    // crown. A tie then goes to the player.
    if (won === undefined) return this.myScore >= this.curScore
    mgrStatistics.statisCommonEvent(6007, won ? 1 : 2)
    if (!won) return false
    // A missing record counts as zero wins, so the first win is stored as 1 and tracked as arena1.
    const wins = (FileRecord.getData<number>(WINS_KEY) ?? 0) + 1
    mgrSdk.miniGameTrackEvent(`arena${wins}`)
    FileRecord.setData(WINS_KEY, wins)
    const event = FIRST_WINS[wins - 1]
    if (event) mgrStatistics.statisCommonEvent(event)
    return true
  }

  /**
   * The cards swap roles by the outcome. The winner grows and moves towards zero on its own axis,
   * the loser shrinks and moves away from it: an x of 200 becomes 160 for a winner and 232 for a
   * loser.
   */
  private showVerdict(won: boolean): void {
    const [winner, loser] = won ? [this.cardRight, this.cardLeft] : [this.cardLeft, this.cardRight]
    const [crown, joy] = won ? [this.crownRight, this.joyRight] : [this.crownLeft, this.joyLeft]
    const box = winner.parent!
    box.parent!.setChildIndex(box, -1)
    tween(winner)
      .to(0.3, { scaleX: 1.12, scaleY: 1.12, x: winner.x * 0.8 }, OPTION.BACK_OUT)
      .start()
    tween(loser)
      .to(0.3, { scaleX: 0.78, scaleY: 0.78, x: loser.x * 1.16, y: 50 })
      .start()
    loser.gray = true
    this.versus.visible = false
    this.wonRibbon.visible = won
    this.lostRibbon.visible = !won
    for (const node of [joy, crown, this.verdictNode]) {
      node.visible = true
      UIHelper.playScaleOnce(node, 0.1, 0.35)
    }
  }

  on_click_buttonOk(): void {
    this.close()
  }
  on_click_buttonClose(): void {
    this.close()
  }

  override dispose(): void {
    // Her ticket has bought a game, also when she does not wait for its end.
    if (!this.isChecked) this.report()
    super.dispose()
    // The photos go after the panel, whose images use their pictures as textures.
    this.context.selfTex?.destroy()
    this.context.otherTex?.destroy()
    // Sent last, so the hub refreshes from a ladder that already knows the outcome.
    GameGlobal.sendMsg('PVP_FINISH')
  }
}

function hang(photo: Photo | undefined, holder: Node): void {
  // Without a photo the holder simply stays empty.
  if (!photo) return
  const image = holder.addChild(new Image())
  image.texture = photo.picture
  image.anchor(0.5).scale(0.6)
}
