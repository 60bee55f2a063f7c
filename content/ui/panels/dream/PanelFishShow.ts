import { backdrop, group, image, panel, stars } from '../../compose'

export default panel(
  [
    backdrop('res/ui/bg/dream_bg.jpg'),
    group({}, [
      group({ name: 'cc_animNode' }, [
        group({ name: 'cc_fishNode', scaleX: 1.2, scaleY: 1.2 }),
        image('pnl_dream/paopao', { name: 'cc_bubbleNode', width: 260, height: 260 }, [
          image('', { name: 'cc_icon', y: -4, width: 126, height: 126 }),
          stars({ y: 160 }, 44),
        ]),
      ]),
    ]),
  ],
  { mouseThrough: false, mouseEnabled: true },
)
