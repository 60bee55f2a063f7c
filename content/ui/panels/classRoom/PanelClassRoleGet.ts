import { theme } from '../../../clothes/sets/sweetheartMaid'
import { suitImage } from '../../../tables/paths'
import { button, closeButton, group, image, languageImage, mask, panel, words } from '../../compose'
import { arrivalButtons } from '../contract/arrivalButtons'
import { square } from './school'

/** Her face is the last to show. Each shard bears the badge that breaks it. */
const CORNERS = [
  [-1, 1],
  [1, 1],
  [-1, -1],
  [1, -1],
] as const
const shards = CORNERS.map(([x, y], i) =>
  group({ name: `cc_spriteChip${i + 1}`, x: x * 85, y: y * 120 }, [
    image('pnl_class_room/shard', { scaleX: -x, scaleY: -y, alpha: 0.64 }),
    image(`res/icon_class_level/badge_0${i + 1}.png`, { x: x * 30, y: y * 56, ...square(76) }),
  ]),
)

export default panel([
  mask(),
  image('kit/frame-petal', { name: 'cc_nodeAll', y: 6, width: 480, height: 700, mouseEnabled: true }, [
    image('pnl_class_stage/ground', { y: -56, width: 352, height: 494 }, [
      image('kit/halo', square(340)),
      image(suitImage(theme.parts!.number), { width: 334, height: 478 }),
      ...shards,
    ]),
    image('kit/ribbon-gold-400', { y: -346, width: 400, height: 70 }, [
      languageImage('pnl_class_role_get_01.png', { y: -2 }),
    ]),
    group({ name: 'cc_nodeLayoutDesc', y: 218 }, [
      words('body', { name: 'cc_labelDescCankao', key: 'panelClassRoleGet.1', width: 390, visible: false }),
    ]),
    words('link', { name: 'cc_labelTips', y: 250, width: 380, height: 96, fontSize: 25, wordWrap: true }),
    button({ name: 'cc_buttonSure', kind: 'gold', key: 'panelClassRoleGet.3', y: 252, width: 320, height: 84 }),
    closeButton({ x: 238, y: -332 }),
  ]),
  ...arrivalButtons(),
])
