/*
 * Describes a card with a shrunken avatar node inside a mask, a frame over it and a titled pill.
 */
import { group, image, words, type Spec } from '../compose'

/**
 * Spread after the spec, so these win over its width and height.
 */
export const WISH = { width: 200, height: 236 }

/** A small picture of the hand as the customer wants it. */
export const wishCard = (spec: Spec) =>
  group({ ...spec, ...WISH }, [
    image('pnl_manicure/wish', { name: 'cc_spritePreviewMask', ...WISH }, [
      group({ name: 'cc_nodePreviewAvatar', x: 5, y: 6, scaleX: 0.28, scaleY: 0.28 }),
    ]),
    image('pnl_manicure/wish-frame', WISH),
    image('kit/pill', { y: 128, width: 150, height: 38 }, [
      words('head', { key: 'panelManicure.3', y: -1, width: 130, height: 32, fontSize: 23 }),
    ]),
  ])
