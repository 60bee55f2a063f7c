import { Timer } from '../../core/Timer'

/** Seconds from one dialog that nobody has asked for to the next, whatever it wants. */
const LENGTH = 12 * 60
let end = 0

/** Leaves the player in peace between dialogs that come by themselves. */
export const quietTime = {
  get isOn(): boolean {
    return end > Timer.time
  },
  begin(): void {
    end = Timer.time + LENGTH
  },
}
