import { registerClass } from '../engine/classes'
import { I18nComponent } from '../script/common/I18nComponent'
import { ReuseScrollList } from '../script/extensions/component/ReuseScrollList'
import { UIBarMask } from '../script/extensions/component/UIBarMask'
import { UIBesideWords } from '../script/extensions/component/UIBesideWords'
import { UIButton } from '../script/extensions/component/UIButton'
import { UIDrag } from '../script/extensions/component/UIDrag'
import { UIHVLayout } from '../script/extensions/component/UIHVLayout'
import { UIToggle } from '../script/extensions/component/UIToggle'
import { UIToggleGroup } from '../script/extensions/component/UIToggleGroup'
import { UITweener } from '../script/extensions/tweener/UITweener'
import { DESIGN } from './fitCanvas'
import { Start } from './Start'
import { UIRoot } from './UIRoot'

/** Settings of the engine's start, and the scripts that scene files name. */
export class GameConfig {
  static readonly width = DESIGN.width
  static readonly height = DESIGN.height
  static readonly startScene = 'MainScene.scene'
  /** Scenes are read in their exported form: "X.scene" from "X.json". */
  static readonly exportSceneToJson = true

  static init(): void {
    const component = 'script/extensions/component'
    registerClass(`${component}/UIRoot`, UIRoot)
    registerClass('Start', Start)
    registerClass('script/common/I18nComponent', I18nComponent)
    registerClass(`${component}/UIHVLayout`, UIHVLayout)
    registerClass(`${component}/UIToggleGroup`, UIToggleGroup)
    registerClass(`${component}/UIToggle`, UIToggle)
    registerClass(`${component}/ReuseScrollList`, ReuseScrollList)
    registerClass('script/extensions/tweener/UITweener', UITweener)
    registerClass(`${component}/UIBarMask`, UIBarMask)
    registerClass(`${component}/UIDrag`, UIDrag)
    registerClass(`${component}/UIButton`, UIButton)
    registerClass(`${component}/UIBesideWords`, UIBesideWords)
  }
}
