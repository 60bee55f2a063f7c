/*
 * Builds the praise screen for one student: adds a flower to her count, has praiseFor judge the
 * new count, then shows the badge and the button that fits the offer. The flower must be added
 * before praiseFor is called, or the offer would lag one flower behind. The free button and a
 * finished film both end in rate, which raises her level and leaves; the other ways out leave her
 * level alone. Opened from the yearbook, the screen adds no flower and shows everything without
 * the staged entrance.
 */
import { mgrSound } from '../../../core/mgrSound'
import { format } from '../../../core/texts/format'
import { mgrI18n } from '../../../core/texts/mgrI18n'
import { db } from '../../../data/config/db'
import type { Node } from '../../../engine/2d/Node'
import { SoundId } from '../../../data/ids/SoundId'
import { mgrAdv } from '../../../sdk/mgrAdv'
import { mgrStatistics } from '../../../sdk/mgrStatistics'
import { Panel3D } from '../../../ui/panels/Panel3D'
import { PanelStyle } from '../../../ui/panels/PanelStyle'
import { TweenUtil } from '../../../ui/toolkit/TweenUtil'
import { withScene } from '../../../ui/views/withScene'
import { mgrClassRoom, TOP_LEVEL } from '../mgrClassRoom'
import { ADVERT, levelTitle, popIn, roleOf, watch } from '../school'
import { praiseFor } from './praise'
import { StudentFigure } from './StudentFigure'

interface RewardContext {
  roleId: number
  /** Runs once, when the screen is left. */
  fOnRewardEnd?: () => void
  /** She is only looked at, and gets no flower. */
  bFromBook?: boolean
}

const { tween, PROP } = TweenUtil
const PETALS = '185'
const GLEAM = '117'

/** A praised student gets her flower, and with enough of them her next rank. */
export class PanelClassReward extends withScene(Panel3D, 'res/ui/PanelClassReward.json', {
  cc_spriteFlower1: 'Image',
  cc_spriteFlower2: 'Image',
  cc_spriteFlower3: 'Image',
  cc_spriteFlower4: 'Image',
  cc_spriteFlower5: 'Image',
  cc_spriteReward: 'Image',
  cc_labelName: 'Label',
  cc_labelLevel: 'Label',
  cc_labelDesc: 'Label',
  cc_nodeBtns: 'Sprite',
  cc_buttonStart: 'UIButton',
  cc_buttonAdv: 'UIButton',
  cc_buttonSure: 'UIButton',
  cc_nodeSpine: 'Sprite',
  cc_buttonClose: 'UIButton',
}) {
  override panelStyle: PanelStyle = PanelStyle.FULL_SCREEN
  declare context: RewardContext
  private figure: StudentFigure | undefined

  override buildUi(): void {
    const { roleId } = this.context
    const row = db.get_class_room_role_db(roleId)
    // The buttons stay hidden until popIn brings them in at the end, and for good when the roleId
    // has no row.
    this.nodeBtns.visible = false
    if (!row) return
    this.figure = new StudentFigure(row, this.nodeSpine, -1)
    this.labelName.text = mgrI18n.getText(row.tlite2)
    const animated = this.showFlowers()
    const level = mgrClassRoom.getRoleLevel(roleId)
    const hasFilm = mgrAdv.checkActive(ADVERT.rate)
    const { badge, canRise, offer } = praiseFor(level, mgrClassRoom.getRoleFlowerCount(roleId), hasFilm)
    this.showBadge(badge, animated)
    // Each badge has its own event number: badge 2, for example, is sent as 2570.
    if (canRise) mgrStatistics.statisCommonEvent(2568 + badge, roleId)
    // The film is counted as shown for levels from 1 to just below TOP_LEVEL, not for level 0 or
    // the top.
    if (hasFilm && level > 0 && level < TOP_LEVEL) mgrAdv.statisVideoShow(ADVERT.rate)

    this.labelDesc.text = format(mgrI18n.getText('panelClassReward.2'), levelTitle(badge)) ?? ''
    this.labelDesc.visible = canRise
    this.labelLevel.text = canRise ? '' : levelTitle(level)
    this.buttonStart.owner.visible = offer === 'free'
    this.buttonAdv.owner.visible = offer === 'film'
    this.buttonSure.owner.visible = offer === 'none'
    // Text and buttons wait for the rest: the new flower lands within 0.3 + 0.1 + 0.1 = 0.5
    // seconds, and the badge grows from 0.5 to 0.8.
    const delay = animated ? 0.8 : 0
    tween(this.labelDesc).set(PROP.ALPHA0).delay(delay).to(0.3, PROP.ALPHA1).start()
    popIn(this.nodeBtns, delay)
    // Other films, and the same film for another student, send this message too, so both name and
    // roleId must match before she is raised.
    this.registerMsg({
      ADV_SHOW_SUC: ({ advName, params }) => advName === ADVERT.rate && roleOf(params) === roleId && this.rate(),
    })
  }

  /** True when one of them is new. */
  private showFlowers(): boolean {
    const { roleId, bFromBook } = this.context
    const before = mgrClassRoom.getRoleFlowerCount(roleId)
    if (!bFromBook) mgrClassRoom.addRoleFlowerCount(roleId)
    const count = mgrClassRoom.getRoleFlowerCount(roleId)
    const flowers = [this.spriteFlower1, this.spriteFlower2, this.spriteFlower3, this.spriteFlower4, this.spriteFlower5]
    for (const [index, flower] of flowers.entries()) flower.visible = index < count
    // An unchanged count means a visit from the book, or that the manager did not count the
    // flower; either way there is nothing to animate.
    if (count === before) return false
    mgrSound.playSound(SoundId.FLOWERS)
    // With a count of 3, the flowers at index 0 to 2 are visible and index 2 is the new one. The
    // count must lie between 1 and 5 here.
    const fresh = flowers[count - 1]!
    tween(fresh.scale(4))
      .to(0.3, PROP.SCALE1)
      .to(0.1, PROP.SCALE1_3)
      .to(0.1, PROP.SCALE1)
      .call(() => this.sparkle(PETALS, fresh))
      .start()
    return true
  }

  private showBadge(level: number, animated: boolean): void {
    const texture = db.get_class_room_level_db(level)?.texture
    this.spriteReward.skin = texture
    // Relies on the figure, so buildUi has to create it before it calls showBadge.
    const cheer = (): void => {
      this.figure!.play('happy')
      if (texture) this.sparkle(GLEAM, this.spriteReward)
    }
    if (animated) popIn(this.spriteReward, 0.5, cheer)
    else cheer()
  }

  private sparkle(effectId: string, node: Node): void {
    const effect = this.addEffect(effectId)
    effect.followTarget(node, this.cameraEffect)
    effect.play()
  }

  private rate(): void {
    mgrClassRoom.upgradeLevel(this.context.roleId)
    mgrSound.playSound(SoundId.HIGH_SCORE)
    this.leave()
  }

  private leave(): void {
    // The screen closes before the callback runs, so whatever the callback opens comes after this
    // one.
    this.close()
    this.context.fOnRewardEnd?.()
  }

  on_click_buttonStart(): void {
    this.rate()
  }
  on_click_buttonAdv(): void {
    watch(ADVERT.rate, { roleId: this.context.roleId })
  }
  on_click_buttonSure(): void {
    this.leave()
  }
  on_click_buttonClose(): void {
    this.leave()
  }

  override dispose(): void {
    // The figure goes first, because its spine returns to the pool and must not be destroyed along
    // with this screen's nodes.
    this.figure?.dispose()
    super.dispose()
  }
}
