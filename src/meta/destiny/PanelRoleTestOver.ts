import { ResLoader } from '../../core/loading/ResLoader'
import { mgrSound } from '../../core/mgrSound'
import { mgrI18n } from '../../core/texts/mgrI18n'
import { db } from '../../data/config/db'
import { mgrRole } from '../../data/role/mgrRole'
import type { RoleTestRow } from '../../data/tables/partnerTest'
import { SoundId } from '../../data/ids/SoundId'
import { ContractArrival } from '../../room/contract/ContractArrival'
import { InstOrBanner } from '../../sdk/InstOrBanner'
import { mgrAdv } from '../../sdk/mgrAdv'
import { mgrStatistics } from '../../sdk/mgrStatistics'
import { mgrAlert } from '../../ui/alerts/mgrAlert'
import { TweenUtil } from '../../ui/toolkit/TweenUtil'
import { UIHelper } from '../../ui/toolkit/UIHelper'
import { withScene } from '../../ui/views/withScene'
import { Panel3D } from '../../ui/panels/Panel3D'

interface Context {
  roleTestData: RoleTestRow
}

const SCENE = 'res/ui/PanelRoleTestOver.json'
const ADVERT = 'switch_role'
const STAGE = 13004

const roleOf = ({ roleTestData }: Context) => db.get_role_db(db.get_role_contract_db(roleTestData.contractIdx)!.roleId)!

/** Shows the doll that the destiny test has found, and lets her arrive. */
export class PanelRoleTestOver extends withScene(Panel3D, SCENE, {
  cc_bg: 'Image',
  cc_resultNode: 'Sprite',
  cc_spriteRole: 'Image',
  cc_nameNode: 'Sprite',
  cc_labelName: 'Label',
  cc_buttonSwitch: 'UIButton',
  cc_buttonAdv: 'UIButton',
  cc_buttonOk: 'UIButton',
  cc_buttonBox: 'UIButton',
  cc_buttonCircle: 'UIButton',
  cc_buttonClose: 'UIButton',
}) {
  declare context: Context
  protected override adverts = new InstOrBanner('enter_test_over')
  private arrival: ContractArrival | undefined
  /** She is on her way, or the player on hers back to the main screen. */
  private isDecided = false

  static getResLoader(context: Context): ResLoader {
    const loader = new ResLoader('PanelRoleTestOver')
    ContractArrival.addPreloadRes(loader, context.roleTestData.contractIdx !== mgrRole.contractIndex)
    loader.addImage(roleOf(context).figure)
    loader.addPrefab2D(SCENE)
    return loader
  }

  static openPanel(onOpened: () => void, context: Context): void {
    mgrAlert.openPanelLoading(PanelRoleTestOver, context, (ok) => ok && onOpened(), this.getResLoader(context))
  }

  private get contract(): number {
    return this.context.roleTestData.contractIdx
  }

  override buildUi(): void {
    const role = roleOf(this.context)
    this.labelName.text = mgrI18n.getText(role.tlite)
    this.spriteRole.skin = role.figure
    UIHelper.playScaleOnce(this.spriteRole, 0.2, 0.5)
    UIHelper.playScaleOnce(this.nameNode, 0.6, 0.3)
    mgrSound.playSound(SoundId.HIGH_SCORE)

    const isHers = this.contract === mgrRole.contractIndex || mgrRole.isContractUnlock(this.contract)
    const hasFilm = !isHers && mgrAdv.checkActive(ADVERT)
    this.buttonSwitch.owner.visible = isHers
    this.buttonAdv.owner.visible = hasFilm
    this.buttonOk.owner.visible = !isHers && !hasFilm
    if (hasFilm) mgrAdv.statisVideoShow(ADVERT)
    this.registerMsg({ ADV_SHOW_SUC: ({ advName }) => advName === ADVERT && this.bond() })
    mgrStatistics.statisCommonEvent(9303)
    mgrStatistics.statisOnStageStart(STAGE)
  }

  on_click_buttonSwitch(): void {
    ContractArrival.ask(this.contract, () => this.bond())
  }

  on_click_buttonAdv(): void {
    mgrAdv.statisVideoClick(ADVERT)
    mgrAdv.dispatchAdv(ADVERT, {}, true)
  }

  private bond(): void {
    if (this.isDecided || this.isDisposed) return
    this.isDecided = true
    for (const { owner } of [this.buttonSwitch, this.buttonAdv, this.buttonClose]) owner.visible = false
    this.arrival = ContractArrival.inPanel(this, this.contract)
    this.arrival.start(() => {
      this.resultNode.visible = false
      TweenUtil.tween(this.bg).to(0.1, TweenUtil.PROP.ALPHA0).hide().start()
    })
  }

  on_click_buttonOk(): void {
    this.on_click_buttonClose()
  }
  on_click_buttonClose(): void {
    if (this.isDecided) return
    this.isDecided = true
    mgrRole.tryEnterMain(() => this.close())
  }

  override dispose(): void {
    this.arrival?.dispose()
    mgrStatistics.statisOnStageEnd(STAGE)
    super.dispose()
  }
}
