/*
 * Shows the garden's eggs and lets the player unlock them together. Building it makes one
 * ShoeColorEgg for each quest of the shoe group and puts it in the slot with the same index.
 * Unlocking accepts the quests of those eggs; the eggs redraw themselves from quest messages, so
 * the panel keeps no copy of their state. The panel owns the eggs and disposes them with itself.
 */
import type { ResLoader } from '../../core/loading/ResLoader'
import { mgrSound } from '../../core/mgrSound'
import { MathUtil } from '../../core/util/MathUtil'
import { ColorEggGroup } from '../../data/activities/ColorEgg'
import { mgrColorEgg } from '../../data/activities/mgrColorEgg'
import { SoundId } from '../../data/ids/SoundId'
import { mgrAdv } from '../../sdk/mgrAdv'
import { mgrStatistics } from '../../sdk/mgrStatistics'
import { Panel3D } from '../../ui/panels/Panel3D'
import { PanelStyle } from '../../ui/panels/PanelStyle'
import { TweenUtil } from '../../ui/toolkit/TweenUtil'
import { UIHelper } from '../../ui/toolkit/UIHelper'
import { withScene } from '../../ui/views/withScene'
import { EGG_ADVERT } from './eggClaims'
import { ShoeColorEgg } from './ShoeColorEgg'

const SPARKS = '201'
const OPENED_EVENT = 2605

/** The palace garden with three eggs, each of which hides its clues in three other activities. */
export class PanelShoeColorEggs extends withScene(Panel3D, 'res/ui/PanelShoeColorEggs.json', {
  cc_nodeNpcEffect: 'Sprite',
  cc_spriteTitle: 'Image',
  cc_nodeEgg0: 'Sprite',
  cc_nodeEgg1: 'Sprite',
  cc_nodeEgg2: 'Sprite',
  cc_buttonUnlockEggs: 'UIButton',
  cc_btnOpen: 'Sprite',
  cc_buttonClose: 'UIButton',
}) {
  override panelStyle: PanelStyle = PanelStyle.FULL_SCREEN
  eggs: ShoeColorEgg[] = []

  override addPreloadRes(loader: ResLoader): void {
    loader.addPrefab2D('res/prefab/ShoeColorEgg.json')
  }

  private get slots() {
    return [this.nodeEgg0, this.nodeEgg1, this.nodeEgg2]
  }

  override buildUi(): void {
    mgrAdv.statisVideoShow(EGG_ADVERT)
    if (mgrColorEgg.isShoeColorEggEnable()) this.buttonUnlockEggs.owner.visible = false
    else UIHelper.playBreathe(this.btnOpen)
    // Quests fill the slots by index, so the group may hold at most three. fillData sets questId
    // at once, which lets the unlock button read it even if the egg's prefab is still loading.
    this.eggs = mgrColorEgg.getAllQuest(ColorEggGroup.SHOE).map((questId, index) => {
      const egg = new ShoeColorEgg()
      egg.setParent(this.slots[index]!)
      egg.fillData(questId)
      return egg
    })
    const sparks = this.addEffect(SPARKS)
    sparks.followTarget(this.nodeNpcEffect, this.cameraEffect)
    sparks.play()
  }

  on_click_buttonUnlockEggs(): void {
    mgrStatistics.statisCommonEvent(OPENED_EVENT)
    // Disabled at once, because the button stays on screen for the 0.4 seconds of its fade and a
    // second tap would accept the quests again.
    this.buttonUnlockEggs.interactable = false
    for (const { questId } of this.eggs) mgrColorEgg.accept(questId)
    mgrSound.playSound(SoundId.WAND)
    TweenUtil.tween(this.buttonUnlockEggs.owner).to(0.4, TweenUtil.PROP.ALPHA0).hide().start()
    for (const slot of this.slots) UIHelper.playRotShake(slot, MathUtil.random(40, 60) / 100)
  }

  on_click_buttonClose(): void {
    this.close()
  }

  override dispose(): void {
    for (const egg of this.eggs) egg.dispose()
    super.dispose()
  }
}
