import { FileRecord } from '../../core/FileRecord'
import { MathUtil } from '../../core/util/MathUtil'
import type { ManicureStageRow } from '../../data/tables/manicure'
import type { Point } from '../../engine/2d/Node'

/** The tip of the brush lies so far above and to the left of the finger, and paints within so many pixels. */
export const TIP_OFFSET = -40
const BRUSH_REACH = 50
const DROP_REACH = 350
const COUNT_KEY = 'meijiaCount'

export const brushReaches = (touch: Readonly<Point>, nail: Readonly<Point>): boolean =>
  Math.hypot(touch.x + TIP_OFFSET - nail.x, touch.y + TIP_OFFSET - nail.y) < BRUSH_REACH

export const dropReaches = (touch: Readonly<Point>, hand: Readonly<Point>): boolean =>
  MathUtil.distance(touch, hand) < DROP_REACH

/** Nothing when there is no other. */
export const drawOtherStage = (stages: ManicureStageRow[], current?: ManicureStageRow): ManicureStageRow | undefined =>
  MathUtil.randomFromArray(stages.filter(({ id }) => id !== current?.id)) ?? undefined

/** Counts one more finished design, and names it for the platform's tracking. */
export function countDesign(): string {
  const count = (FileRecord.getData<number>(COUNT_KEY) ?? 0) + 1
  FileRecord.setData(COUNT_KEY, count)
  return `nail_beauty${count}`
}
