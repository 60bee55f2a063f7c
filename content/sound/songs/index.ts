import { MusicId } from '../../../src/data/ids/SoundId'
import type { Song } from '../score/Song'
import { ball } from './ball'
import { dressing } from './dressing'
import { home } from './home'

/** All music by the id that the game plays. */
export const songs: Record<string, Song> = {
  [MusicId.HOME]: home,
  [MusicId.DRESSING]: dressing,
  [MusicId.BALL]: ball,
} satisfies Record<MusicId, Song>
