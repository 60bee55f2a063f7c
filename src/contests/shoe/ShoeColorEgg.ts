/*
 * Shows one egg quest in whichever stage it is: hunting clues, counting down, ready to give, or
 * finished. fillData names the quest, and refresh redraws the whole view from the quest's state;
 * it runs again on a matching QUEST_STATE_CHANGE and when the countdown ends. A reward is claimed
 * by the collect button or by a video message that carries this egg's quest id.
 */
import { mgrI18n } from '../../core/texts/mgrI18n'
import { MathUtil } from '../../core/util/MathUtil'
import { ColorEggState, ColorEggStep } from '../../data/activities/ColorEgg'
import { mgrColorEgg } from '../../data/activities/mgrColorEgg'
import { db } from '../../data/config/db'
import { DataManagerHub } from '../../data/progress/DataManagerHub'
import type { QuestStateChangeEvent } from '../../data/progress/QuestManager'
import type { AdvUserData } from '../../sdk/AdvUserData'
import { TweenUtil } from '../../ui/toolkit/TweenUtil'
import { UIView } from '../../ui/views/UIView'
import { withScene } from '../../ui/views/withScene'
import { claimEgg, countEgg, EGG_ADVERT, EggEvent, waitingWords, watchEggVideo } from './eggClaims'

const OPENED_EGG = 'res/ui/pnl_shoe_color_eggs/egg_opened.png'

/** One egg of the wall: it tells where its next clue hides, counts down, and gives its reward. */
export class ShoeColorEgg extends withScene(UIView, 'res/prefab/ShoeColorEgg.json', {
  cc_spriteEgg: 'Image',
  cc_buttonGo: 'UIButton',
  cc_buttonGet: 'UIButton',
  cc_buttonAdvGet: 'UIButton',
  cc_nodeDesc: 'Sprite',
  cc_labelDesc: 'Label',
  cc_nodeTime: 'Sprite',
  cc_spriteBar: 'UIBarMask',
  cc_labelTime: 'Label',
  cc_nodeTip: 'Sprite',
  cc_spriteTip: 'Image',
}) {
  questId = ''
  /** Clues found; -1 while the egg does not run. */
  stepIdx = -1

  constructor() {
    super()
    this.registerMsg({
      ADV_SHOW_SUC: ({ advName, params }: AdvUserData) => {
        // Several eggs listen to the same message, so the id in params decides which one claims.
        if (advName === EGG_ADVERT && params === this.questId) claimEgg(this.questId, true)
      },
      QUEST_STATE_CHANGE: ({ questDb }: QuestStateChangeEvent) => {
        if (questDb.id === this.questId) this.fillData(this.questId)
      },
    })
    this.create()
  }

  fillData(questId: string): void {
    this.questId = questId
    // The id is kept at once, but the nodes can be filled only after the prefab has loaded.
    this.callIfLoaded(() => this.refresh())
  }

  private refresh(): void {
    // A redraw starts with no timers, so the countdown below is not scheduled twice and a pending
    // refresh does not fire again.
    this.unscheduleAllCallbacks()
    const state = mgrColorEgg.getState(this.questId)
    const running = state === ColorEggState.OPENED
    this.stepIdx = running ? DataManagerHub.mQuest.getCurValue(this.questId) : -1
    const counting = this.stepIdx >= ColorEggStep.FOURTH
    const seeking = running && !counting
    this.buttonGo.owner.visible = this.nodeDesc.visible = this.nodeTip.visible = seeking
    this.buttonAdvGet.owner.visible = this.nodeTime.visible = counting
    this.buttonGet.owner.visible = state === ColorEggState.AWARD
    this.spriteEgg.gray = state === ColorEggState.FINISHED
    if (seeking) this.showNextClue()
    else if (state !== ColorEggState.NEW) this.spriteEgg.skin = OPENED_EGG
    if (!counting) return
    this.schedule(1, this.updateTime)
    this.updateTime()
  }

  private showNextClue(): void {
    const row = db.get_color_egg_db(this.questId)
    // Texts count from one: with 0 clues found the key ends in .1, with 2 found in .3.
    this.labelDesc.text = mgrI18n.getText(`${row?.tlite}.${this.stepIdx + 1}`)
    this.spriteTip.skin = row?.icon
    TweenUtil.tween(this.nodeTip.scale(0), true)
      .delay(MathUtil.random(50, 60) / 100)
      .to(0.3, TweenUtil.PROP.SCALE1, TweenUtil.OPTION.BACK_OUT)
      .start()
  }

  updateTime(): void {
    const left = mgrColorEgg.getLeftTime(this.questId)
    this.labelTime.text = waitingWords(left, 'shoeColorEgg.2')
    // The bar empties with time: 30 left of 120 gives 0.25. A total of zero counts as 1, which
    // avoids a division by zero.
    this.spriteBar.progress = left / (mgrColorEgg.getTotalTime(this.questId) || 1)
    // At zero the state is read anew half a second later; refresh also ends the one-second timer.
    if (left <= 0) this.scheduleOnce(0.5, this.refresh)
  }

  on_click_buttonGo(): void {
    countEgg(this.questId, EggEvent.GO)
    mgrColorEgg.tryJumpToColorEgg(this.questId, this.stepIdx)
  }
  on_click_buttonGet(): void {
    claimEgg(this.questId, false)
  }
  on_click_buttonAdvGet(): void {
    watchEggVideo(this.questId)
  }
}
