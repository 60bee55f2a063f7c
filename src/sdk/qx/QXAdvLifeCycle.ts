/** States that an advert request passes through. */
export const QXAdvLifeCycle = { ready: 0, show: 1, clicked: 2, close: 3, failed: 4, timeout: 5 } as const
export type AdvEvent = (typeof QXAdvLifeCycle)[keyof typeof QXAdvLifeCycle]

export const advEventNames = ['ready', 'show', 'clicked', 'close', 'failed', 'timeout']
