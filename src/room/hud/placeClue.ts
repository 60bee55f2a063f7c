import { GameGlobal } from '../../core/GameGlobal'
import type { ColorEggStep, ShoeEggId } from '../../data/activities/ColorEgg'
import { mgrColorEgg } from '../../data/activities/mgrColorEgg'
import type { UIButton } from '../../script/extensions/component/UIButton'
import { UIHelper } from '../../ui/toolkit/UIHelper'
import { UIView } from '../../ui/views/UIView'

/** Shows the clue of a shoe egg if that step is due and luck has it so. A tap on it needs no handler of the screen. */
export function placeClue(clue: UIButton, egg: ShoeEggId, step: ColorEggStep): void {
  clue.owner.visible = mgrColorEgg.isStepEnable(egg, step)
  clue.owner.on('uibutton_click', undefined, collect, [egg, step])
}

/** It hops to the middle of the screen and counts, once. */
function collect(egg: ShoeEggId, step: ColorEggStep, clue: UIButton): void {
  UIView.playButtonClickSound()
  clue.interactable = false
  const middle = { x: GameGlobal.centerX, y: GameGlobal.centerY }
  UIHelper.playColorEgg(clue.owner, clue.owner.parent!.globalToLocal(middle))
  mgrColorEgg.findClue(egg, step)
}
