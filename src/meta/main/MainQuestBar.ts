import type { Node } from '../../engine/2d/Node'
import { GameGlobal } from '../../core/GameGlobal'
import { mgrI18n } from '../../core/texts/mgrI18n'
import { mgrInside } from '../../data/activities/mgrInside'
import { mgrOutside } from '../../data/activities/mgrOutside'
import { db } from '../../data/config/db'
import { GameGoalAction } from '../../data/ids/GameGoalAction'
import { ItemId } from '../../data/ids/ItemId'
import { sort_quest_db_by_order } from '../../data/outfits/sorting'
import { DataManagerHub } from '../../data/progress/DataManagerHub'
import type { QuestRow } from '../../data/tables/items'
import { EffectId } from '../../data/ids/EffectId'
import { UIButton } from '../../script/extensions/component/UIButton'
import { mgrAlert } from '../../ui/alerts/mgrAlert'
import { TweenUtil } from '../../ui/toolkit/TweenUtil'
import { UIHelper } from '../../ui/toolkit/UIHelper'
import { mgrMangHe } from '../../minigames/blindBox/mgrMangHe'
import { handSides } from '../guide/handSides'
import type { MainScene } from './MainScene'

export const MAIN_QUEST = 0
const OUTSIDE = 320
const TIPS = {
  reward: { key: 'panelMain.3', color: '#fffc18', strokeColor: '#53318F' },
  go: { key: 'panelMain.4', color: '#cd0370', strokeColor: '#FFFFFF' },
}
/** The button behind which a quest's goal lies. */
const BUTTONS = {
  QUEST_GOTO_OUT: 'buttonPlay',
  QUEST_GOTO_IN: 'buttonPlay',
  QUEST_GOTO_SKINCARE: 'buttonPlay',
  QUEST_GOTO_MOHE: 'buttonBox',
  QUEST_GOTO_DREAM: 'buttonDream',
  QUEST_GOTO_WEITUO: 'buttonEntrust',
  QUEST_GOTO_CAT_SHOP: 'buttonShopLvup',
  QUEST_GOTO_SZZ: 'buttonChallenge',
  QUEST_GOTO_PVP: 'buttonChallenge',
  QUEST_GOTO_SUIT: 'buttonSuit',
} as const

const GAMES = [mgrOutside.lingGan, mgrOutside.laJi, mgrInside.paiShou, mgrInside.cztg]

const { tween, OPTION } = TweenUtil

/** Names the story's next goal, points a finger at the way there, and hands out its reward. */
export class MainQuestBar {
  /** Where the last tap pointed; the Play button leads there. */
  gotoGuideId: string | undefined
  private curMainQuestDb: QuestRow | undefined
  private scene: MainScene
  private button: Node

  constructor(scene: MainScene) {
    this.scene = scene
    this.button = scene.buttonMainQuest.owner
    scene.buttonMainQuest.transition = UIButton.TRANSITION_NONE
    scene.mainQuestRedTip.visible = this.button.visible = false
    this.button.x = OUTSIDE
  }

  show(): void {
    if (DataManagerHub.mQuest.isAllFinish(MAIN_QUEST) || GameGlobal.isGuiding) return
    UIHelper.playMoveIn(this.button, 0, 0.3, 0.8)
    this.refresh()
  }

  refresh(): void {
    const { scene } = this
    const { mQuest } = DataManagerHub
    this.hideFinger()
    const rows = mQuest.getQuestDbByType(MAIN_QUEST).sort(sort_quest_db_by_order)
    const row = (this.curMainQuestDb = rows.find(({ id }) => mQuest.isCommitable(id) || mQuest.isUpdatable(id)))
    if (!row) {
      tween(this.button, true).to(0.3, { x: OUTSIDE }, OPTION.SINE_IN).hide().start()
      return
    }
    const isDone = mQuest.isCommitable(row.id)
    const { key, ...look } = isDone ? TIPS.reward : TIPS.go
    scene.mainQuestTitle.text = mgrI18n.getText(row.tlite ?? '')
    Object.assign(scene.mainQuestTip, look).text = mgrI18n.getText(key)
    scene.mainQuestRedTip.visible = isDone
    this.wobble()
    if (!isDone && asksForEmptyBoxes(row)) {
      mQuest.commit(row.id)
      this.refresh()
    }
  }

  /** Its place turns, so that a slide of the button goes on meanwhile. */
  private wobble(): void {
    const swing = tween().to(0.1, { rotation: 5 }).to(0.2, { rotation: -5 }).to(0.2, { rotation: 5 })
    tween(this.button.parent!, true)
      .repeatForever(swing.to(0.2, { rotation: -5 }).to(0.1, { rotation: 0 }).delay(3))
      .start()
  }

  onTap(): void {
    const row = this.curMainQuestDb
    if (!row) return
    if (DataManagerHub.mQuest.isCommitable(row.id)) {
      const rewards = DataManagerHub.mQuest.commit(row.id)
      if (rewards) mgrAlert.alertItems(rewards)
    } else if (row.guideId) this.pointAt(asksTooMuch(row) ? 'QUEST_GOTO_SKINCARE' : row.guideId)
  }

  private pointAt(guideId: string): void {
    const { scene } = this
    this.hideFinger()
    this.gotoGuideId = guideId
    const button = BUTTONS[guideId as keyof typeof BUTTONS]
    if (!button) return
    const { owner } = scene[button]
    const side = handSides(UIHelper.getSelfGlobalPos(owner))
    const finger = scene.getEffect(EffectId.FINGER)
    finger.setScale(side.x, side.y, 1)
    finger.play()
    finger.align(owner, scene.cameraEffect!, side.x * 10, -24)
  }

  hideFinger(): void {
    if (!this.gotoGuideId) return
    this.gotoGuideId = undefined
    // Others take it from the pool as it is.
    this.scene.getEffect(EffectId.FINGER, false)?.setScale(1, 1, 1)
    this.scene.removeEffect(EffectId.FINGER)
  }
}

/** For a game that she would refuse in her mood, care comes first. Every game brings her nearer to a level. */
function asksTooMuch({ goals }: QuestRow): boolean {
  const wanted = goals.map((id) => db.get_goal_db(id)?.targetId)
  const wantsLevel = wanted.includes(ItemId.ROLE_LEVEL)
  return GAMES.some((game) => (wantsLevel || wanted.includes(game.spec.goal)) && game.isTooMuch)
}

/** A quest that wants a blind box opened would block the story once the boxes have nothing left to give. */
function asksForEmptyBoxes({ goals }: QuestRow): boolean {
  return goals.some((id) => db.get_goal_db(id)?.actionId === GameGoalAction.OPEN_BOX) && !mgrMangHe.canGetItem()
}
