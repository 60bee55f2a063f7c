/*
 * Shows how far TOMBERIL has come, by hiding one shard for each level she has reached, and starts
 * her arrival once she is at the top. openPanel loads first and then opens the screen; the heavier
 * arrival resources are loaded only if she is already won. From there the way leads through the
 * sure button, the question of ContractArrival and startLoad, which can run just once per screen.
 */
import { GameGlobal } from '../../../core/GameGlobal'
import { ResLoader } from '../../../core/loading/ResLoader'
import { mgrI18n } from '../../../core/texts/mgrI18n'
import { mgrRole } from '../../../data/role/mgrRole'
import { ContractArrival } from '../../../room/contract/ContractArrival'
import { InstOrBanner } from '../../../sdk/InstOrBanner'
import { mgrStatistics } from '../../../sdk/mgrStatistics'
import { mgrAlert } from '../../../ui/alerts/mgrAlert'
import { mgrPanel } from '../../../ui/panels/mgrPanel'
import { Panel3D } from '../../../ui/panels/Panel3D'
import { TweenUtil } from '../../../ui/toolkit/TweenUtil'
import { withScene } from '../../../ui/views/withScene'
import { mgrClassRoom, TOP_LEVEL } from '../mgrClassRoom'
import { levelTitle, TOMBERIL } from '../school'

const { tween, PROP } = TweenUtil
/**
 * Asked afresh at each call, so the loader, the button and the label follow her level at that
 * moment.
 */
const isWon = () => mgrClassRoom.getRoleLevel(TOMBERIL) >= TOP_LEVEL

/** Tomberil behind four shards, one for each rank that she lacks; with the last one gone she can be bonded. */
export class PanelClassRoleGet extends withScene(Panel3D, 'res/ui/PanelClassRoleGet.json', {
  cc_mask: 'Sprite',
  cc_nodeAll: 'Sprite',
  cc_spriteChip1: 'Sprite',
  cc_spriteChip2: 'Sprite',
  cc_spriteChip3: 'Sprite',
  cc_spriteChip4: 'Sprite',
  cc_labelTips: 'Label',
  cc_buttonSure: 'UIButton',
  cc_buttonClose: 'UIButton',
  cc_buttonBox: 'UIButton',
  cc_buttonCircle: 'UIButton',
}) {
  /** `bReward`: she has just been praised. */
  declare context: { bReward?: boolean } | undefined
  private arrival: ContractArrival | undefined
  protected override adverts = new InstOrBanner('', 'banner_class_role_get')

  static getResLoader(): ResLoader {
    const loader = new ResLoader('PanelClassRoleGet')
    // The second argument is true when her contract is not the one currently in use.
    if (isWon()) ContractArrival.addPreloadRes(loader, mgrRole.contractIndex !== TOMBERIL)
    loader.addPrefab2D('res/ui/PanelClassRoleGet.json')
    return loader
  }

  static openPanel(callback?: ((ok: boolean) => void) | null, context?: PanelClassRoleGet['context']): void {
    mgrAlert.openWait(this.getResLoader(), () =>
      mgrPanel.openPanelWithSingleton(PanelClassRoleGet, context, callback ?? undefined),
    )
  }

  override buildUi(): void {
    const level = mgrClassRoom.getRoleLevel(TOMBERIL)
    const shards = [this.spriteChip1, this.spriteChip2, this.spriteChip3, this.spriteChip4]
    // At level 2 the shards at index 0 and 1 are gone, and those at 2 and 3 still cover her.
    for (const [index, shard] of shards.entries()) shard.visible = index >= level
    // The shard of the level just reached: level 2 gives index 1. At level 0 the index is -1,
    // which yields undefined, so nothing blinks.
    const earned = this.context?.bReward && shards[level - 1]
    if (earned) {
      // One blink takes 0.6 seconds. The loop above has already hidden this shard, so the tween
      // shows it again, blinks it three times, fades it out and hides it.
      const blink = tween().to(0.2, PROP.ALPHA0).delay(0.2).to(0.2, PROP.ALPHA1)
      tween(earned).show().repeat(3, blink).to(0.2, PROP.ALPHA0).hide().start()
    }
    this.buttonSure.owner.visible = isWon()
    this.labelTips.visible = !isWon()
    // The contract is unlocked as soon as the screen is built, so it does not depend on the button
    // being pressed.
    if (isWon()) mgrRole.contractUnlock(TOMBERIL)
    else this.labelTips.text = mgrI18n.getText('panelClassRoleGet.2') + levelTitle(level + 1)
  }

  on_click_buttonSure(): void {
    ContractArrival.ask(TOMBERIL, () => this.startLoad())
  }

  private startLoad(): void {
    // The answer may come after the screen has gone, or a second time while an arrival is already
    // running.
    if (this.arrival || this.isDisposed) return
    mgrStatistics.statisCommonEvent(2560, 1)
    // The screens behind this one are about to go: there is no way back.
    this.buttonSure.owner.visible = this.buttonClose.owner.visible = false
    GameGlobal.sendMsg('CLASS_ROLE_START_ANIM')
    this.arrival = ContractArrival.inPanel(this, TOMBERIL)
    // Once the arrival calls back, the screen's own content makes room for it: the nodes vanish at
    // once and the mask fades.
    this.arrival.start(() => {
      this.nodeAll.visible = false
      tween(this.mask).to(0.1, PROP.ALPHA0).hide().start()
    })
  }

  on_click_buttonClose(): void {
    this.close()
  }

  override dispose(): void {
    // The arrival lives inside this panel and is therefore ended before it.
    this.arrival?.dispose()
    super.dispose()
  }
}
