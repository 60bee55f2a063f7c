/*
 * Announces that the dancer is won and lets the player bond with her at once. Opening loads the
 * files of her arrival first; building the panel already unlocks the contract, so closing it loses
 * nothing. Agreeing starts a ContractArrival inside this panel, which the panel owns and disposes
 * with itself.
 */
import { GameGlobal } from '../../core/GameGlobal'
import { ResLoader } from '../../core/loading/ResLoader'
import { mgrSound } from '../../core/mgrSound'
import { mgrRole } from '../../data/role/mgrRole'
import { SoundId } from '../../data/ids/SoundId'
import { ContractArrival } from '../../room/contract/ContractArrival'
import { mgrStatistics } from '../../sdk/mgrStatistics'
import { mgrAlert } from '../../ui/alerts/mgrAlert'
import { mgrPanel } from '../../ui/panels/mgrPanel'
import { PanelBase } from '../../ui/panels/PanelBase'
import { TweenUtil } from '../../ui/toolkit/TweenUtil'
import { UIHelper } from '../../ui/toolkit/UIHelper'
import { withScene } from '../../ui/views/withScene'
import { DANCER } from './danceRules'

const STATISTIC = { opened: 2545, bonded: 2546 }

/** Halcyria has been won; the player may bond with her now, or later among the contracts. */
export class PanelDanceRoleGet extends withScene(PanelBase, 'res/ui/PanelDanceRoleGet.json', {
  cc_mask: 'Image',
  cc_nodeAll: 'Sprite',
  cc_buttonOk: 'UIButton',
  cc_buttonBox: 'UIButton',
  cc_buttonCircle: 'UIButton',
  cc_buttonClose: 'UIButton',
}) {
  private arrival: ContractArrival | undefined

  static getResLoader(): ResLoader {
    const loader = new ResLoader('PanelDanceRoleGet')
    // The second argument is false when Halcyria is already the current contract.
    ContractArrival.addPreloadRes(loader, mgrRole.contractIndex !== DANCER.contract)
    loader.addPrefab2D('res/ui/PanelDanceRoleGet.json')
    return loader
  }

  static openPanel(onOpened?: (ok: boolean) => void): void {
    mgrAlert.openWait(this.getResLoader(), () =>
      mgrPanel.openPanelWithSingleton(PanelDanceRoleGet, undefined, onOpened),
    )
  }

  override buildUi(): void {
    // Once this is done isDancerDue turns false, so neither the ball nor the hall opens the panel
    // again.
    mgrRole.contractUnlock(DANCER.contract)
    mgrStatistics.statisCommonEvent(STATISTIC.opened)
    UIHelper.playScaleOnce(this.nodeAll, 0, 0.35)
    mgrSound.playSound(SoundId.HIGH_SCORE)
  }

  on_click_buttonOk(): void {
    ContractArrival.ask(DANCER.contract, () => this.bond())
  }

  private bond(): void {
    // The answer may come after the panel has gone, or a second time; one arrival is the limit.
    if (this.arrival || !this.callable) return
    mgrStatistics.statisCommonEvent(STATISTIC.bonded, 1)
    // With both buttons hidden the player can neither ask again nor close the panel under the
    // running arrival.
    this.buttonOk.owner.visible = this.buttonClose.owner.visible = false
    this.arrival = ContractArrival.inPanel(this, DANCER.contract)
    this.arrival.start(() => {
      // Only now, so that the hall stays behind her while the files come.
      GameGlobal.sendMsg('DANCE_ROLE_START_ANIM')
      this.nodeAll.visible = false
      TweenUtil.tween(this.mask).to(0.1, TweenUtil.PROP.ALPHA0).hide().start()
    })
  }

  on_click_buttonClose(): void {
    mgrStatistics.statisCommonEvent(STATISTIC.bonded, 0)
    // The statistic carries 0 for leaving and 1 for bonding, under the same event.
    this.close()
  }

  override dispose(): void {
    this.arrival?.dispose()
    super.dispose()
  }
}
