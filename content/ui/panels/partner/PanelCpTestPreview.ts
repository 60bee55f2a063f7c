import { backButton, backdrop, button, image, panel, ribbon } from '../../compose'

export default panel([
  backdrop('res/ui/bg/contract_bg.jpg'),
  image('kit/frame-petal', { y: -10, width: 488, height: 664 }, [
    image('res/ui/pnl_cp_test_preview/pnl_nail.webp', { name: 'cc_spriteManicure', y: -50, width: 400, height: 440 }),
    ribbon({ key: 'panelManicurePreview.1' }, { y: -328 }),
    button({ name: 'cc_buttonGo', key: 'questItemDaily.3', y: 236, width: 260, height: 84 }),
  ]),
  backButton({ left: 14, top: 22 }),
])
