import { dance } from './dance'
import { dressUp } from './dressUp'
import { firstDay } from './firstDay'
import { games } from './games'
import type { Scripts } from './phrases'
import { school } from './school'
import { skincare } from './skincare'

/** All guides; an id that comes again is a further phase. */
export const guideScripts: Scripts = [...firstDay, ...skincare, ...dressUp, ...games, ...dance, ...school]
