import { PanelDialog } from '../../meta/dialogs/PanelDialog'
import { InstOrBanner } from '../../sdk/InstOrBanner'

/** The hint before the gift egg: the usual dialog with a banner of its own. */
export class EggDialog extends PanelDialog {
  protected override adverts = new InstOrBanner('', 'banner_egg_dialog')
}
