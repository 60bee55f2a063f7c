import { stage } from '../../engine/2d/Stage'
import { timer } from '../../engine/frame'
import { type Keeper, KeptPicture } from '../../engine/loader/KeptPicture'
import { shownPictures } from '../../engine/shownPictures'

/** Bytes up to which pictures that nobody needs stay at hand. */
const BUDGET = 72e6
/** Seconds for which a picture stays after it was asked for: its screen may be about to open. */
const GRACE = 3
const TIDY_EVERY = 1

let keepers: Keeper[] = []

/** What is asked for while a screen is the newest belongs to it, and may leave memory once it has closed. */
export const pictureKeepers = {
  start(): void {
    KeptPicture.asker = () => keepers.at(-1)
    timer.loop(TIDY_EVERY * 1000, this, () => KeptPicture.tidy(() => shownPictures(stage), BUDGET, GRACE))
  },
  add(screen: Keeper): void {
    keepers.push(screen)
  },
  remove(screen: Keeper): void {
    keepers = keepers.filter((other) => other !== screen)
  },
}
