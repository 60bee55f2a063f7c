import { backdrop, group, image, panel, stars } from '../../compose'

export default panel(
  [
    backdrop('res/ui/bg/dream_bg.jpg'),
    group({}, [
      group({ name: 'cc_animNode' }, [
        group({ name: 'cc_fishNode', scaleX: 1.2, scaleY: 1.2 }),
        image('pnl_dream/paopao', { name: 'cc_bubbleNode', width: 280, height: 280 }, [
          image('', { name: 'cc_icon', y: -4, width: 146, height: 146 }),
          stars({ y: 170 }, 44),
        ]),
      ]),
    ]),
  ],
  { mouseThrough: false, mouseEnabled: true },
)
