/*
 * Opens PanelRoom alone, dressed in the parts that are worn at that moment.
 */
import { RoomType } from '../../data/ids/RoomType'
import { mgrPart } from '../../data/outfits/mgrPart'
import type { Samples } from './Sample'

export default {
  PanelRoom: { alone: true, context: () => ({ type: RoomType.NORMAL, parts: mgrPart.partsWear }) },
} satisfies Samples
