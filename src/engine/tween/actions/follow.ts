/** Following goes on until somebody ends it. */
export const ENDLESS = 1e8
/** Part of the way that a follower makes up in each frame. */
export const PULL = 0.1
