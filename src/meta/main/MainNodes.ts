import type { Node } from '../../engine/2d/Node'
import { mgrI18n } from '../../core/texts/mgrI18n'
import { cop } from '../../data/config/cop'
import { db } from '../../data/config/db'
import type { ContractArrivalContext } from '../../room/contract/ContractIntroData'
import type { UIButton } from '../../script/extensions/component/UIButton'
import { Panel3D } from '../../ui/panels/Panel3D'
import { PanelStyle } from '../../ui/panels/PanelStyle'
import { TweenUtil } from '../../ui/toolkit/TweenUtil'
import { UIHelper } from '../../ui/toolkit/UIHelper'
import { withScene } from '../../ui/views/withScene'

/** Pictures with lettering, which are set anew for the player's language. */
const LETTERED: Record<string, string> = {
  buttonShopLvup: 'pnl_main_22.png',
  buttonDaily: 'pnl_main_19.png',
  buttonChallenge: 'hallowmas_main_02.png',
  spriteCpTest: 'pnl_main_06.png',
  buttonSuit: 'pnl_main_27.png',
  spriteRoleTest: 'pnl_main_29.png',
  spriteSwitchRole: 'pnl_main_28.png',
  spriteDanceDraw: 'pnl_main_07.png',
  spriteClassRoom: 'pnl_main_05.png',
  spriteBox: 'hallowmas_main_13.png',
  spriteFree: 'hallowmas_main_15.png',
  spritePlay: 'pnl_main_16.png',
  spriteDream: 'hallowmas_main_14.png',
  spriteEntrust: 'hallowmas_main_16.png',
  spritebtnHotBg: 'pnl_main_hot.png',
}

/** The scene of the main screen: its nodes, their pictures, and how they stir while nothing happens. */
export abstract class MainNodes extends withScene(Panel3D, 'res/ui/PanelMain.json', {
  cc_touchNode: 'Sprite',
  cc_topNode: 'Sprite',
  cc_topLeftNode: 'Sprite',
  cc_topRightNode: 'Sprite',
  cc_bottomNode: 'Sprite',
  cc_barLevel: 'UIBarMask',
  cc_labelLevel: 'Label',
  cc_buttonShopLvup: 'UIButton',
  cc_buttonCoin: 'UIButton',
  cc_coinBar: 'UIBarMask',
  cc_coinCount: 'Label',
  cc_buttonDaily: 'UIButton',
  cc_buttonChallenge: 'UIButton',
  cc_buttonCpTest: 'UIButton',
  cc_spriteCpTest: 'Image',
  cc_settingBox: 'Sprite',
  cc_imageSettingBg: 'Image',
  cc_buttonSettingBox: 'UIButton',
  cc_buttonSign: 'UIButton',
  cc_buttonSetting: 'UIButton',
  cc_buttonRoleTest: 'UIButton',
  cc_spriteRoleTest: 'Image',
  cc_spriteBubble: 'Image',
  cc_buttonSuit: 'UIButton',
  cc_buttonMainQuest: 'UIButton',
  cc_buttonHotActive: 'UIButton',
  cc_spriteHotIcon: 'Image',
  cc_spritebtnHotBg: 'Image',
  cc_buttonSwitchRole: 'UIButton',
  cc_spriteSwitchRole: 'Image',
  cc_buttonDanceDraw: 'UIButton',
  cc_spriteDanceDraw: 'Image',
  cc_buttonClassRoom: 'UIButton',
  cc_spriteClassRoom: 'Image',
  cc_buttonBox: 'UIButton',
  cc_spriteBox: 'Image',
  cc_buttonFree: 'UIButton',
  cc_spriteFree: 'Image',
  cc_buttonPlay: 'UIButton',
  cc_spritePlay: 'Image',
  cc_buttonDream: 'UIButton',
  cc_spriteDream: 'Image',
  cc_buttonEntrust: 'UIButton',
  cc_spriteEntrust: 'Image',
  cc_boxMagic: 'Sprite',
  cc_barMask1: 'UIBarMask',
  cc_barMask2: 'UIBarMask',
  cc_barMask3: 'UIBarMask',
  cc_buttonMagic: 'UIButton',
}) {
  override panelStyle: PanelStyle = PanelStyle.FULL_SCREEN
  declare context: ContractArrivalContext | undefined

  protected nodeOf(field: string): Node {
    const bound = (this as unknown as Record<string, Node | UIButton>)[field]!
    return 'owner' in bound ? bound.owner : bound
  }

  protected setLanguageImages(): void {
    for (const [field, picture] of Object.entries(LETTERED)) mgrI18n.trySetI18nImage(this.nodeOf(field), picture)
  }

  protected showHotActivity(): void {
    const row = db.get_hot_activity_db_map()?.[cop.hot_activity_list_v2[0]!]
    if (row) this.spriteHotIcon.skin = row.main_icon
  }

  protected playIdleAnims(): void {
    const { tween } = TweenUtil
    for (const field of ['spriteSwitchRole', 'spriteClassRoom', 'spriteDanceDraw']) {
      const node = this.nodeOf(field)
      const { y } = node
      const bob = tween()
        .to(0.3, { y: y + 5 })
        .to(0.6, { y: y - 5 })
        .to(0.3, { y })
      tween(node).repeatForever(bob).start()
    }
    UIHelper.playRotCycle(this.nodeOf('spriteCpTest'))
    const bubble = this.spriteBubble.scale(0)
    const wobble = tween().to(0.1, { rotation: 12 }).to(0.2, { rotation: -12 }).to(0.1, { rotation: 0 })
    const pop = tween()
      .to(0.1, TweenUtil.PROP.SCALE1)
      .repeat(2, wobble)
      .delay(2)
      .to(0.1, TweenUtil.PROP.SCALE0, TweenUtil.OPTION.BACK_IN)
      .delay(3)
    tween(bubble).repeatForever(pop).start()
  }
}
