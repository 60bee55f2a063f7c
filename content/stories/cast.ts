/** Who appears in the picture stories, in which moods and where; and where these pictures lie. */

/** By their number in `role_db`. */
export const STORY_CAST = [1, 2, 7, 9, 17, 18, 19, 20, 21, 22, 23, 24, 25, 26]
/** Besides the smile that the figure itself has. */
export const STORY_MOODS = ['laugh', 'surprise', 'sad'] as const
export type Place = 'garden' | 'sea' | 'night' | 'bakery' | 'library' | 'stage'

/** A figure down to her knees, and the piece of it that a mood changes; pixels of the picture. */
export const FIGURE = { width: 560, height: 800 }
export const FACE = { left: 204, top: 186, width: 152, height: 140 }

export const storyFigure = (role: number) => `res/story/${role}.webp`
export const storyFace = (role: number, mood: string) => `res/story/${role}_${mood}.webp`
export const placePicture = (place: Place) => `res/story/${place}.webp`
