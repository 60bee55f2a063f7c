/*
 * Makes one job for each song and one for the index of their lengths; the id in a job's data
 * decides which it is, so no song may be called "index".
 */
import { LOOP_INDEX } from '../../src/engine/sound/loopFormat'
import type { LoopIndex } from '../../src/engine/sound/loopFormat'
import type { Recipe } from '../workshop/recipe'
import { overlapEnds, toMp3 } from './kit/encode'
import { perform } from './score/perform'
import { renderSong } from './score/render'
import { songs } from './songs'

/** Job that writes how long one round of each song is. */
const INDEX = 'index'

/** Plays and packs the music. */
const recipe: Recipe<string> = {
  seconds: 7,
  jobs: () => [...Object.keys(songs), INDEX].map((id) => ({ name: `sound/music/${id}`, data: id })),

  async make({ data: id }) {
    if (id === INDEX) {
      const rounds: LoopIndex = {}
      // Length of the round itself, without the overlap that the packed file carries at both ends.
      for (const [song, text] of Object.entries(songs)) rounds[song] = perform(text).seconds
      return { [LOOP_INDEX]: JSON.stringify(rounds) }
    }
    return { [`res/audio/${id}.mp3`]: await toMp3([overlapEnds(renderSong(songs[id]))], 64) }
  },
}
export default recipe
