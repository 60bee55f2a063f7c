/** What the dress-up room is opened for. */
export const RoomType = { NORMAL: 0, LEVEL: 1, PVP: 2, SZZ: 3 } as const
export type RoomType = (typeof RoomType)[keyof typeof RoomType]
