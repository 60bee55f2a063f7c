import { Image } from '../../engine/2d/Image'
import { GameGlobal } from '../../core/GameGlobal'
import { db } from '../../data/config/db'
import { UIHelper } from '../../ui/toolkit/UIHelper'
import { UIView } from '../../ui/views/UIView'
import { above } from '../above'
import type { TabNode } from './PartMenus'

const SKIN = 'res/ui/pnl_room/toggle.png'
const SELECTED_SKIN = 'res/ui/pnl_room/toggle_on.png'
const TICK_SKIN = 'res/ui/pnl_common/gou.png'
const ICON = { x: 10, y: 14, size: 52 }
/** The chosen tab stands out by so many pixels. */
const RISE = 8
/** Tabs that the tutorial points at. */
const GUIDE_KEYS: Record<number, string> = { 2: 'PanelRoom.menuYanYing', 5: 'PanelRoom.menuChunCai' }

/** A tab of the dress-up room: one type of parts, with a tick while she wears one of them. */
export class RoomMenuItem extends UIView {
  /** Type of the chosen tab. */
  static selectType: number | undefined

  menu: TabNode | undefined
  private icon = picture('', ICON.x, ICON.y)
  private focus = picture(SELECTED_SKIN, 0, -RISE)
  private tick = picture(TICK_SKIN, 60, 0)

  constructor() {
    super()
    const node = picture(SKIN, 0, 0)
    node.addChild(this.focus)
    node.addChild(this.icon).size(ICON.size, ICON.size)
    node.addChild(this.tick)
    this.createFromNode(node)
    UIHelper.addScrollViewClick(node, () => this.click())
    this.registerMsg({ UI_SELECT_MENU: (tab: TabNode) => this.showFocus(tab === this.menu) })
  }

  get partType(): number {
    return this.menu?.data.type ?? -1
  }

  setData(tab: TabNode): void {
    this.menu = tab
    this.icon.skin = db.get_part_type_db(this.partType)?.icon
    this.showFocus(this.partType === RoomMenuItem.selectType)
    const key = GUIDE_KEYS[this.partType]
    if (key) above.guide.registerGuideNode(key, this.resNode!, true)
  }

  updateWearState(worn: boolean): void {
    this.tick.visible = worn
  }

  private showFocus(focused: boolean): void {
    this.focus.visible = focused
    this.icon.y = focused ? ICON.y - RISE : ICON.y
  }

  private click(): void {
    RoomMenuItem.selectType = this.partType
    GameGlobal.sendMsg('UI_SELECT_MENU', this.menu!)
  }

  override dispose(): void {
    RoomMenuItem.selectType = undefined
    super.dispose()
  }
}

function picture(skin: string, x: number, y: number): Image {
  const image = new Image()
  image.skin = skin
  return image.pos(x, y)
}
