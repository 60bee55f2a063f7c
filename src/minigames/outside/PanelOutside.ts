/*
 * Holds the garden's menus and starts, drives and ends its two games, the butterfly hunt and the
 * waste game. A start button leads through a dialog or straight into loading, and the game object
 * is made once its files are there. From then on update passes the time on while the panel has the
 * focus, and the games report back by message: ADD_SCORE ends the hunt and LAJI_OVER the waste
 * game, each through scheduleOnce. Both endings dispose of the game, clear its field, and bring
 * back the menus with the result.
 */
import type { Node, Point } from '../../engine/2d/Node'
import { NodeEvent } from '../../engine/2d/NodeEvent'
import { stage } from '../../engine/2d/Stage'
import { mgrSound } from '../../core/mgrSound'
import { Timer } from '../../core/Timer'
import { ColorEggId, ColorEggStep } from '../../data/activities/ColorEgg'
import { mgrOutside } from '../../data/activities/mgrOutside'
import { SoundId } from '../../data/ids/SoundId'
import { AnimName } from '../../avatar/models/AnimName'
import { OutsideRoomScene } from '../../avatar/rooms/OutsideRoomScene'
import { placeClue } from '../../room/hud/placeClue'
import { PanelStyle } from '../../ui/panels/PanelStyle'
import { TweenUtil } from '../../ui/toolkit/TweenUtil'
import { UIHelper } from '../../ui/toolkit/UIHelper'
import { withScene } from '../../ui/views/withScene'
import { mgrGuide } from '../../meta/guide/mgrGuide'
import { loadGameFiles } from '../playArea/gameFiles'
import { PLAY_AREA_NODES, PlayAreaPanel } from '../playArea/PlayAreaPanel'
import { ButterflyHunt } from './ButterflyHunt'
import { LaJiMaker } from './LaJiMaker'

const AREA = 2
const GUIDED_ANSWER = 'PanelOutside.dialog'
/** Seconds. */
const POP = 0.5
const AFTER_CARDS = 2
const AFTER_LAST_THROW = 3.3
/** Seconds before the end of a piece's time from which the clock is heard. */
const HURRY = 3

const { tween, PROP, OPTION } = TweenUtil

/** The garden, where the player catches butterflies for inspiration and sorts waste with her doll. */
export class PanelOutside extends withScene(PlayAreaPanel, 'res/ui/PanelOutside.json', {
  ...PLAY_AREA_NODES,
  cc_buttonStartLingGan: 'UIButton',
  cc_lingGanLeftTime: 'Label',
  cc_buttonStartLaJi: 'UIButton',
  cc_lajiLeftTime: 'Label',
  cc_otherDialog: 'Sprite',
  cc_buttonMyDialog: 'UIButton',
  cc_wasteNode: 'Sprite',
  cc_binsNode: 'Sprite',
  cc_piecesNode: 'Sprite',
  cc_zonesNode: 'Sprite',
  cc_spriteCountdown: 'Image',
  cc_timeCountdown: 'Label',
  cc_buttonColorEggMianJu: 'UIButton',
}) {
  override panelStyle: PanelStyle = PanelStyle.OVERLAY
  readonly room = new OutsideRoomScene()
  hunt: ButterflyHunt | undefined
  waste: LaJiMaker | undefined

  override buildUi(): void {
    // The hunt is looked up when the hook is called, because it does not exist yet while the panel
    // is being built.
    mgrGuide.setHost('outside', this, { startButterflies: () => this.hunt?.startButterflies() })
    this.buildArea(AREA, [
      {
        game: mgrOutside.lingGan,
        button: this.buttonStartLingGan,
        leftTime: this.lingGanLeftTime,
        guide: 'ENTER_HUDIE',
        enter: () => this.talk(),
      },
      {
        game: mgrOutside.laJi,
        button: this.buttonStartLaJi,
        leftTime: this.lajiLeftTime,
        guide: 'ENTER_LAJI',
        enter: () => this.startWaste(),
      },
    ])
    this.avatar.on(
      'Exit',
      this,
      (clip: string) => clip === AnimName.MAIN_IDLE && !this.playing && this.avatar.playHuDie(),
    )
    // A press counts, not a completed click, since the butterflies keep moving under the finger.
    this.resNode!.on(NodeEvent.MOUSE_DOWN, this, () => this.isFocus && this.hunt?.onTouchDown(stage.mousePoint))
    this.registerMsg({
      ADD_SCORE: (from: Point) => this.onCardsChosen(from),
      COLLECT_LAJI: (from: Point) => this.showScore(from),
      LAJI_OVER: (afterThrow: boolean) => this.onWasteOver(afterThrow),
    })
  }

  override update(): void {
    super.update()
    // Without the focus neither game gets its seconds, so butterflies stop on their curves and the
    // time of a piece stands still.
    if (!this.isFocus) return
    this.hunt?.maker?.update(Timer.deltaTime)
    this.waste?.update(Timer.deltaTime)
    // Rounded up, so 2.1 s left shows as 3, and 0 appears when the time is really over. Infinity
    // stands for no waste game or a guided piece and hides the clock.
    const seconds = Math.ceil(this.waste?.leftTime ?? Infinity)
    this.spriteCountdown.visible = seconds < Infinity
    // Comparing with the text shown lets showTime run once per new number and not at each frame.
    if (seconds < Infinity && String(seconds) !== this.timeCountdown.text) this.showTime(seconds)
  }

  private showTime(seconds: number): void {
    this.timeCountdown.text = String(seconds)
    // With HURRY at 3, the clock pulses and clicks at 3, 2 and 1, but not at 4 or at 0.
    if (seconds === 0 || seconds > HURRY) return
    UIHelper.playBigSmallOnce(this.spriteCountdown, 1, 1.25)
    mgrSound.playSound(SoundId.CLICK)
  }

  // ---- inspiration

  /** She asks what to play, and the player's answer starts the game. */
  private talk(): void {
    const answer = this.buttonMyDialog
    popIn(this.otherDialog).start()
    // The answer waits for the question to finish: it starts at 0.5 s and is complete at 1 s, and
    // only then is it given to the guide.
    popIn(answer.owner, POP)
      .call(() => mgrGuide.registerGuideNode(GUIDED_ANSWER, answer.owner, true))
      .start()
    answer.interactable = true
  }

  on_click_buttonMyDialog(): void {
    if (!this.buttonMyDialog.interactable) return
    // Locked before loading begins, so that a second tap meanwhile cannot create a second hunt;
    // talk unlocks it for the next round.
    this.buttonMyDialog.interactable = false
    mgrGuide.unregisterGuideNode(GUIDED_ANSWER)
    loadGameFiles(ButterflyHunt.FILES, this, () => {
      for (const bubble of [this.otherDialog, this.buttonMyDialog.owner]) {
        tween(bubble, true).to(0.2, PROP.ALPHA0).hide().start()
      }
      this.hunt = new ButterflyHunt(this, this.room)
    })
  }

  private onCardsChosen(from: Point): void {
    // ADD_SCORE is ignored when no hunt is running.
    if (!this.hunt) return
    this.showScore(from)
    this.scheduleOnce(AFTER_CARDS, this.endHunt)
  }

  private endHunt(): void {
    // Disposed first, so that day and doll are back before the menus show, then cleared, so that
    // the panel's own dispose does not do it again.
    this.hunt?.dispose()
    this.hunt = undefined
    this.showMenus()
    this.showResult(mgrOutside.lingGan)
  }

  // ---- waste

  private startWaste(): void {
    this.avatar.stopHuDie()
    this.avatar.playAnimation(AnimName.LAJI_IDLE, true)
    this.room.moveToLaji()
    mgrOutside.laJi.start()
    loadGameFiles(LaJiMaker.FILES, this, () => {
      // The bins slide in from 260 pixels off their place within 0.3 s.
      tween(this.wasteNode, true).set({ y: 260 }).show().to(0.3, { y: 0 }, OPTION.SINE_OUT).start()
      this.showHint('playArea.2')
      // The panel itself serves as the WasteNodes, since it has the bins, pieces and zones nodes
      // under those names.
      this.waste = new LaJiMaker(this, this.avatar, this.room.camera!)
      this.waste.create(false)
      placeClue(this.buttonColorEggMianJu, ColorEggId.MIAN_JU, ColorEggStep.SECOND)
    })
  }

  private onWasteOver(afterThrow: boolean): void {
    this.showHint()
    // After a right last throw the result waits 3.3 s; after a last mistake, whose clip and dialog
    // are already over, there is no added wait.
    this.scheduleOnce(afterThrow ? AFTER_LAST_THROW : 0, this.endWaste)
  }

  private endWaste(): void {
    this.buttonColorEggMianJu.owner.visible = this.wasteNode.visible = this.spriteCountdown.visible = false
    this.waste?.dispose()
    this.waste = undefined
    this.room.moveToMain()
    this.showMenus()
    this.showResult(mgrOutside.laJi)
  }

  override dispose(): void {
    // The panel can be closed in the middle of a game; one that has ended has left its field
    // undefined and is skipped.
    this.hunt?.dispose()
    this.waste?.dispose()
    mgrGuide.unregisterGuideNode(GUIDED_ANSWER)
    super.dispose()
  }
}

function popIn(bubble: Node, delay = 0) {
  // The bubble is made small and clear before the wait and shown after it, so it does not flash up
  // early. The tween is returned unstarted, so callers can add steps and must call start.
  return tween(bubble, true).set(PROP.SCALE_ALPHA0).delay(delay).show().to(POP, PROP.SCALE_ALPHA1, OPTION.BACK_OUT)
}
