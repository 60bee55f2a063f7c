import { GameUtility } from '../../core/util/GameUtility'
import { mgrOffline } from '../../data/activities/mgrOffline'
import { cop } from '../../data/config/cop'
import { mgrRole } from '../../data/role/mgrRole'
import type { AdvUserData } from '../../sdk/AdvUserData'
import { InstOrBanner } from '../../sdk/InstOrBanner'
import { mgrAdv } from '../../sdk/mgrAdv'
import { mgrSdk } from '../../sdk/mgrSdk'
import { mgrStatistics } from '../../sdk/mgrStatistics'
import { mgrAlert } from '../../ui/alerts/mgrAlert'
import { PanelLayer } from '../../ui/panels/PanelLayer'
import { UIHelper } from '../../ui/toolkit/UIHelper'
import { withScene } from '../../ui/views/withScene'
import { AdvertDialogBase } from '../dialogs/AdvertDialogBase'

const ADVERT = 'offline_db'
/** Where the plain claim stands when it is the only one. */
const ALONE_Y = -120

/** The coins that the doll has earned in her sleep: taken as they are, or three times over for a film. */
export class PanelOffline extends withScene(AdvertDialogBase, 'res/ui/PanelOffline.json', {
  cc_mask: 'Sprite',
  cc_bg: 'Sprite',
  cc_smallNode: 'Sprite',
  cc_smallCount: 'Label',
  cc_buttonGet: 'UIButton',
  cc_bigNode: 'Sprite',
  cc_bigCount: 'Label',
  cc_buttonAdv: 'UIButton',
  cc_buttonClose: 'UIButton',
}) {
  override panelLayer: PanelLayer = PanelLayer.UI
  protected override adverts = new InstOrBanner('enter_offline', 'banner_offline')

  override buildUi(): void {
    const coins = mgrOffline.offlineProfit
    this.smallCount.text = GameUtility.convertCoinString(coins, false)
    this.bigCount.text = GameUtility.convertCoinString(coins * mgrOffline.ADVERT_FACTOR, false)
    if (mgrAdv.getActive(ADVERT)) this.offerFilm()
    else {
      this.bigNode.visible = false
      this.bg.height -= this.bigNode.y - ALONE_Y
      this.smallNode.y = ALONE_Y
    }
  }

  private offerFilm(): void {
    mgrAdv.statisVideoShow(ADVERT)
    if (cop.b_adv_full_screen) UIHelper.addClickEvent(this.mask, () => this.on_click_buttonAdv())
    this.registerMsg({ ADV_SHOW_SUC: ({ advName }: AdvUserData) => advName === ADVERT && this.claim(true) })
  }

  private claim(byFilm: boolean): void {
    this.answer(() => {
      const coins = mgrOffline.tryGetOfflineProfit(byFilm)
      if (!coins) return
      mgrAlert.alertItems(coins)
      this.stayDark()
    })
  }

  on_click_buttonGet(): void {
    this.claim(false)
    mgrStatistics.statisCommonEvent(2506)
    mgrSdk.miniGameTrackEvent('offline_reward')
  }
  on_click_buttonAdv(): void {
    if (this.isAnswered) return
    mgrStatistics.statisCommonEvent(2507)
    mgrAdv.statisVideoClick(ADVERT)
    mgrSdk.miniGameTrackEvent('offline_reward_ad')
    mgrAdv.dispatchAdv(ADVERT, null, true)
  }
  on_click_buttonClose(): void {
    this.answer(() => mgrStatistics.statisCommonEvent(2401))
  }

  override dispose(): void {
    mgrRole.tryShowPanelFollow()
    super.dispose()
  }
}
