import { backdrop, button, group, image, panel, tray, words } from '../../compose'
import { backCorner, themeCard } from './shared'

export default panel([
  { ...backdrop('res/ui/bg/pvp_select.jpg'), name: 'cc_ImageBg' },
  group({ top: 0, centerX: 0 }, [group({ name: 'cc_topNode' }, [themeCard({ y: 66 })])]),
  backCorner(),
  group({ bottom: 0, centerX: 0 }, [
    tray(140, { y: -140 }),
    group({ x: 93, y: -228 }, [
      image('kit/card', { name: 'cc_namePlate', x: -53, width: 380, height: 96 }, [
        words('link', { key: 'panelPvpSelect.5', x: 6, y: -24, width: 230, align: 'left' }),
        words('head', { name: 'cc_roleName', x: 6, y: 10, width: 230, fontSize: 30, align: 'left' }),
        image('pnl_pvp/versus', { x: 178, y: -4, width: 104, height: 104, rotation: 8 }),
      ]),
    ]),
    image('pnl_pvp/ring', { name: 'cc_photoFrame', x: -156, y: -232, width: 140, height: 140 }, [
      image('', { name: 'cc_roleSprite', width: 126, height: 126 }),
    ]),
    button({ name: 'cc_buttonChange', kind: 'secondary', key: 'panelPvpSelect.1', x: -166, y: -72, width: 216 }),
    words('over', { name: 'cc_leftTime', x: -166, y: -74, width: 216, height: 70, fontSize: 24 }),
    image('kit/btn-primary-84', { name: 'cc_buttonStart', x: 116, y: -72, width: 316, height: 84 }, [
      image('icons/film', { name: 'cc_videoMark', x: -110, y: -3, width: 50, height: 50 }),
      words('over', { name: 'cc_startLabel', x: 26, y: -3, width: 214, height: 68, fontSize: 30, drop: 1.5 }),
    ]),
  ]),
])
