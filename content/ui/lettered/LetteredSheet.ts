import type { Lettering } from './art'

/** Lettered pictures of one activity by name: the drawing, and its words as "zhcn | en | id | pt | vi". */
export type LetteredSheet = Record<string, [draw: Lettering, words: string]>
