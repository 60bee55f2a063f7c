import type { Point } from '../../engine/2d/Node'
import type { OrderData } from '../../data/activities/mgrInside'
import type { HuDongPartItem } from '../../ui/widgets/HuDongPartItem'
import type { LingGanSuitItem } from '../inspiration/LingGanSuitItem'
import type { Butterfly } from '../outside/Butterfly'

export interface DeliveredOrder {
  star: number
  order: OrderData
  /** The parts, with the points of the stage from which they fly into the box. */
  items: { pos: Point; itemId: string }[]
}

declare module '../../core/MsgHandler' {
  interface Messages {
    SHOW_YINDAO_EFFECT: void
    CLICK_BUTTERFLY: Butterfly
    ADD_SCORE: Point
    UI_CLICK_LING_GAN_ITEM: LingGanSuitItem
    COLLECT_LAJI: Point
    /** True when the last piece was sorted right. */
    LAJI_OVER: boolean
    CLICK_PAI_SHOU_CIRCLE: Point
    PAI_SHOU_OVER: void
    ORDRE_OPENED: void
    ORDRE_FINISH: DeliveredOrder
    UI_CLOSE_ORDRE_LIST: void
    UI_SELECT_ORDER_PART_ITEM: HuDongPartItem
  }
}
