/*
 * Plays one talk, named by the context, with a figure and a speech bubble on either side of the
 * screen. The place is shown alone first, then begin starts mgrTalk, whose messages drive the
 * rest: each new text goes to showLine, and the end closes the panel. A tap asks mgrTalk for the
 * next line, and isTalking lets one tap through per line. Closing fades the panel out before it is
 * really removed.
 */
import type { Image } from '../../engine/2d/Image'
import type { Label } from '../../engine/2d/Label'
import type { Node } from '../../engine/2d/Node'
import { NodeEvent } from '../../engine/2d/NodeEvent'
import type { ResLoader } from '../../core/loading/ResLoader'
import { Logger } from '../../core/Logger'
import { mgrI18n } from '../../core/texts/mgrI18n'
import { db } from '../../data/config/db'
import { mgrStatistics } from '../../sdk/mgrStatistics'
import { mgrPanel } from '../../ui/panels/mgrPanel'
import { PanelBase } from '../../ui/panels/PanelBase'
import { PanelStyle } from '../../ui/panels/PanelStyle'
import { TweenUtil } from '../../ui/toolkit/TweenUtil'
import { UIHelper } from '../../ui/toolkit/UIHelper'
import { withScene } from '../../ui/views/withScene'
import { mgrDream } from '../dream/mgrDream'
import { mgrTalk, type TalkLine } from './mgrTalk'

/** Seconds in which the place is seen alone, and of every move. */
const OPENING = 1
const MOVE = 0.3
/** Pixels from the middle at which a figure speaks, and at which she waits unseen. */
const SPEAKS = 100
const WAITS = 600
/**
 * Both the state from which a speaker's bubble grows and the one to which the listener's shrinks.
 */
const SMALL = { scaleX: 0.2, scaleY: 0.2, alpha: 0 }

const { tween, PROP, OPTION } = TweenUtil

/**
 * The nodes of one side under common names, so that the code for speaker and listener is written
 * once for left and right.
 */
interface Side {
  /** -1 is left. */
  sign: number
  role: Node
  figure: Image
  face: Image
  dialog: Node
  name: Label
  text: Label
}

/** Plays a conversation as a picture story: the speakers step in by turns, and each tap brings the next line. */
export class PanelStory extends withScene(PanelBase, 'res/ui/PanelStory.json', {
  cc_bgImage: 'Image',
  cc_roleLeft: 'Sprite',
  cc_figureLeft: 'Image',
  cc_faceLeft: 'Image',
  cc_dialogLeft: 'Sprite',
  cc_nameLeft: 'Label',
  cc_textLeft: 'Label',
  cc_roleRight: 'Sprite',
  cc_figureRight: 'Image',
  cc_faceRight: 'Image',
  cc_dialogRight: 'Sprite',
  cc_nameRight: 'Label',
  cc_textRight: 'Label',
  cc_buttonClose: 'UIButton',
}) {
  override panelStyle: PanelStyle = PanelStyle.FULL_SCREEN
  /** The talk's id. */
  declare context: string

  /** A line is shown and has not been tapped away. */
  private isTalking = false
  private isLeaving = false

  private get place(): string | undefined {
    // Undefined when the talk has no row or no picture; buildUi then leaves the scene's own
    // picture in place.
    return db.get_talk_db(this.context)?.bgImage
  }

  private side(left: boolean): Side {
    // The names are put together from strings, so every node must exist in the scene as a pair
    // ending in Left and Right.
    const which = left ? 'Left' : 'Right'
    return {
      sign: left ? -1 : 1,
      role: this[`role${which}`],
      figure: this[`figure${which}`],
      face: this[`face${which}`],
      dialog: this[`dialog${which}`],
      name: this[`name${which}`],
      text: this[`text${which}`],
    }
  }

  override addPreloadRes(loader: ResLoader): void {
    loader.addImage(mgrTalk.getTalkResList(this.context))
    loader.addImage(this.place)
    mgrDream.WatchStory(this.context)
  }

  override buildUi(): void {
    // Both figures start unseen at x -600 and 600, from where the first line can bring its speaker
    // in.
    for (const { role, dialog, sign } of [this.side(true), this.side(false)]) {
      Object.assign(role, { x: sign * WAITS, alpha: 0 })
      dialog.visible = false
    }
    // The picture goes on to both sides on wide screens.
    if (this.place) for (const part of [this.bgImage, ...this.bgImage.children]) (part as Image).skin = this.place
    this.bgImage.mouseEnabled = true
    this.registerMsg({
      TALK_UPDATE_TEXT: () => this.showLine(mgrTalk.talkTexts.at(-1)!),
      TALK_SHOW_BTN: () => Logger.error('PanelStory offers no choices:', this.context),
      TALK_FINISH: () => {
        this.close()
        mgrStatistics.statisCommonEvent(7103)
      },
    })
    this.scheduleOnce(OPENING, this.begin)
  }

  private begin(): void {
    // Taps are listened to only from here on, so none can ask for a next line before the talk has
    // started.
    UIHelper.addClickEvent(this.resNode!, () => this.onTap())
    mgrTalk.startTalk(this.context)
  }

  private showLine(line: TalkLine): void {
    this.isTalking = true
    // With bLeft false the speaker is the right side, with sign 1, and the listener the left one,
    // with -1.
    const [speaker, listener] = [this.side(line.bLeft), this.side(!line.bLeft)]
    const { figure, face } = mgrTalk.getPictures(line)
    speaker.figure.skin = figure
    speaker.face.skin = face
    // A line with an empty roleId gives an empty name, and the next line then hides the name's
    // frame as well.
    speaker.name.text = line.roleId && mgrI18n.getText(db.get_role_db(line.roleId)?.tlite ?? '')
    speaker.name.parent!.visible = speaker.name.text !== ''
    speaker.text.text = mgrI18n.getText(line.text)

    Object.assign(speaker.dialog, SMALL)
    // The bubble waits 0.3 seconds while the other one shrinks, then grows, and is full after 0.6.
    // It is made small beforehand so that it grows again when the same side speaks twice.
    tween(speaker.dialog, true).delay(MOVE).show().to(MOVE, PROP.SCALE_ALPHA1, OPTION.BACK_OUT).start()
    tween(listener.dialog, true).to(MOVE, SMALL, OPTION.SINE_OUT).hide().start()
    tween(speaker.role, true)
      .to(MOVE, { x: speaker.sign * SPEAKS, alpha: 1 }, OPTION.BACK_OUT)
      .start()
    tween(listener.role, true)
      .to(MOVE, { x: listener.sign * WAITS, alpha: 0 }, OPTION.SINE_OUT)
      .start()
    // The lowest index is drawn first, which puts the listener behind the speaker where they
    // overlap.
    listener.role.parent!.setChildIndex(listener.role, 0)
  }

  private onTap(): void {
    if (mgrTalk.isDone) this.close()
    else if (this.isTalking) {
      // Cleared before next(), since showLine sets it again for the new line; clearing it
      // afterwards could undo that and block the taps.
      this.isTalking = false
      mgrTalk.next()
    }
  }

  on_click_buttonClose(): void {
    this.close()
  }

  override close(immediate = false): void {
    // No fade when an immediate end is asked for or the panel is not callable.
    if (immediate || !this.callable) {
      super.close(true)
      return
    }
    // The fade takes time, in which a second close must not start it again.
    if (this.isLeaving) return
    this.isLeaving = true
    // Drops a pending begin, so no talk starts during the fade. It has to come before scheduleOnce
    // below, or it would cancel the final close too.
    this.unscheduleAllCallbacks()
    this.resNode!.offAll(NodeEvent.CLICK)
    // What it has hidden shows through while it fades.
    const stack = mgrPanel.view_stack[this.panelLayer]!
    // For the lowest panel the index is -1, which finds nothing, and the call is skipped.
    stack[stack.indexOf(this) - 1]?.show()
    tween(this.resNode).to(MOVE, PROP.ALPHA0).start()
    this.scheduleOnce(MOVE, () => super.close(true))
  }
}
