import { backButton, backdrop, group, image, ribbon, type Spec } from '../../compose'

export const ballroom = () => backdrop('res/ui/bg/dance_bg.jpg')

/** The back button in the node that slides it in. */
export const corner = () =>
  group({ left: 0, top: 0 }, [group({ name: 'cc_topLeftNode' }, [backButton({ x: 46, y: 54 })])])

/** Halcyria in her arch, her name across its foot. */
export const halcyria = (spec: Spec) =>
  group(spec, [
    image('pnl_dance/arch', { width: 300, height: 340 }),
    image('res/role/28.webp', { y: 10, width: 290, height: 290 }),
    ribbon({ key: 'role_db.28', fontSize: 32 }, { y: 172 }, 320, 'gold-'),
  ])
