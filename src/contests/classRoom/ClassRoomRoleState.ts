/** Where a student is: not yet invited, elsewhere, on her way, in her seat, or sent out into the corridor. */
export const ClassRoomRoleState = { LOCKED: 0, FREE: 1, WAIT: 2, STUDY: 3, STAND: 4 } as const
export type ClassRoomRoleState = (typeof ClassRoomRoleState)[keyof typeof ClassRoomRoleState]
