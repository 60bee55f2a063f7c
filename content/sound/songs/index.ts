import type { Song } from '../score/Song'
import { ball } from './ball'
import { dressing } from './dressing'
import { home } from './home'

/** All music by the id that the game plays. */
export const songs: Record<string, Song> = {
  bj_001: home,
  bj_002: dressing,
  bj_003: ball,
}
