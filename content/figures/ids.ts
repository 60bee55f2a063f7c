import { SPINE_DB_ID } from '../../src/data/ids/SPINE_DB_ID'

/** All moving figures: those that the game knows by name, and the teacher of the class room. */
export const FIGURES = [...Object.keys(SPINE_DB_ID), 'q_teacher']
