/** Where a quest stands; the numbers are kept in the save record. */
export const QuestState = {
  /** Not accepted. */
  NONE: 0,
  /** Accepted, its goals are running. */
  UPDATABLE: 1,
  FAIL: 2,
  /** Its goals are done, the reward is ready. */
  COMMITABLE: 3,
  /** The reward was taken. */
  FINISHED: 4,
} as const

export type QuestState = (typeof QuestState)[keyof typeof QuestState]
