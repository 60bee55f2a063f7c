/** The suit whose parts are given for shared videos. */
export const SHARE_SUIT = '33'
