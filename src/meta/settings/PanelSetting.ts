import { build } from '../../core/build'
import { GameGlobal } from '../../core/GameGlobal'
import { mgrSound } from '../../core/mgrSound'
import { mgrI18n } from '../../core/texts/mgrI18n'
import { cop } from '../../data/config/cop'
import { screens } from '../../data/screens'
import type { UIToggle } from '../../script/extensions/component/UIToggle'
import { InstOrBanner } from '../../sdk/InstOrBanner'
import { mgrSdk } from '../../sdk/mgrSdk'
import { mgrAlert } from '../../ui/alerts/mgrAlert'
import { PanelLayer } from '../../ui/panels/PanelLayer'
import { UIHelper } from '../../ui/toolkit/UIHelper'
import { withScene } from '../../ui/views/withScene'
import { AdvertDialogBase } from '../dialogs/AdvertDialogBase'
import { holdsDeveloperCode } from './developerCode'

/** The tap on the version that asks for the developers' code. */
const SECRET_TAP = 20
const ROW = 84

/** Music, sound, recording, language and gift codes. */
export class PanelSetting extends withScene(AdvertDialogBase, 'res/ui/PanelSetting.json', {
  cc_mask: 'Sprite',
  cc_bg: 'Sprite',
  cc_buttonClose: 'UIButton',
  cc_btnMusic: 'UIToggle',
  cc_btnSound: 'UIToggle',
  cc_videoNode: 'Sprite',
  cc_btnVideo: 'UIToggle',
  cc_inputNode: 'Sprite',
  cc_spriteInput: 'TextInput',
  cc_buttonCdkey: 'UIButton',
  cc_footNode: 'Sprite',
  cc_buttonLanguage: 'UIButton',
  cc_version: 'Label',
  cc_buttonDebug: 'UIButton',
  cc_codeNode: 'Sprite',
  cc_codeInput: 'TextInput',
  cc_buttonCode: 'UIButton',
}) {
  override panelLayer: PanelLayer = PanelLayer.UI
  protected override adverts = new InstOrBanner()
  private debugTaps = 0

  override buildUi(): void {
    this.buttonDebug.clickDelta = 0
    this.version.text = GameGlobal.GAME_VERSION
    wire(this.btnMusic, mgrSound.musicEnabled, (on) => (mgrSound.musicEnabled = on))
    wire(this.btnSound, mgrSound.soundEnabled, (on) => (mgrSound.soundEnabled = on))
    wire(this.btnVideo, mgrSdk.isAutoRecordVideo, (on) => mgrSdk.setAutoRecordVideo(on))
    this.showRows()
    this.showPrompt()
    this.registerMsg({ SDK_COP_CHANGED: () => this.showRows(), MSG_I18N_REFRESH: () => this.showPrompt() })
  }

  /** Rows that the channel has no use for leave no gap, and the window is as high as the rest needs. */
  private showRows(): void {
    const { videoNode, inputNode, footNode } = this
    videoNode.visible = cop.isSupportRecordShare
    inputNode.visible = mgrSdk.getSubCop('b_cdkey_enabled') !== 0
    inputNode.y = videoNode.y + (videoNode.visible ? ROW : 0)
    const footY = inputNode.y + (inputNode.visible ? ROW : 0)
    this.bg.height += footY - footNode.y
    footNode.y = footY
  }

  private showPrompt(): void {
    this.spriteInput.prompt = mgrI18n.getText('panelSetting.3')
  }

  on_click_buttonCdkey(): void {
    if (this.spriteInput.text) mgrSdk.sendCDK(this.spriteInput.text)
  }
  on_click_buttonLanguage(): void {
    mgrAlert.openPanelLoading('PanelLanguageDialog')
  }
  on_click_buttonClose(): void {
    this.close()
  }
  on_click_buttonDebug(): void {
    if (++this.debugTaps === SECRET_TAP && build.DEVELOPER_PREFIX) this.codeNode.visible = true
  }
  on_click_buttonCode(): void {
    if (!holdsDeveloperCode(this.codeInput.text, build.DEVELOPER_PREFIX, new Date())) return
    this.answer(() => screens.openDeveloperMenu())
  }
}

function wire(toggle: UIToggle, isOn: boolean, onChange: (on: boolean) => void): void {
  if (isOn) toggle.check(true)
  UIHelper.addUIToggleClick(toggle.owner, onChange)
}
