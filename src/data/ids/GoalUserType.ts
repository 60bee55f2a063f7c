/** Tells a listener of goal changes whose goal has changed. */
export const GoalUserType = { QUEST: 'QUEST', SWITCH: 'SWITCH' } as const
