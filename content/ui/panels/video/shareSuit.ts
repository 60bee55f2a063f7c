import { suitImage } from '../../../tables/paths'
import { SHARE_SUIT } from '../../../../src/data/outfits/shareSuit'
import { circling, image } from '../../compose'

/** The outfit that shared videos bring, in its light. */
export const shareSuit = (y: number) => [
  circling({ y }, [image('kit/halo', { width: 340, height: 340 })], 24),
  image(suitImage(Number(SHARE_SUIT)), { y, width: 231, height: 330 }),
  image('icons/camera', { x: -134, y: y + 70, width: 84, height: 84, rotation: -14 }),
  image('icons/gift', { x: 134, y: y + 70, width: 84, height: 84, rotation: 12 }),
]
