/** How the doll on the main screen is; the numbers are kept in the save record. */
export const RoleState = { ASLEEP: 0, FALLING_ASLEEP: 1, AWAKE: 2, WAKING: 3 } as const
export type RoleState = (typeof RoleState)[keyof typeof RoleState]
