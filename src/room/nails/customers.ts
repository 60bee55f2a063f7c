import type { Act } from '../../avatar/doll/Guest'
import type { CpNpcRow } from '../../data/tables/partnerTest'

/** What a guest does in the nail shop; when ready, she claps and holds out both hands. */
export function customerActs(row: CpNpcRow): Record<'idle' | 'showOff' | 'ready', Act> {
  const act = (index: 0 | 1 | 2) => ({ body: row.manicureBodyAnimIds[index], face: row.manicureFaceAnimIds[index] })
  return { idle: act(0), showOff: act(1), ready: act(2) }
}
