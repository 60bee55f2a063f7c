/** Actions that the data managers and the advert manager commit to goals; `goal_db` names them as `actionId`. */
export const GoalAction = {
  ITEM_GET: 'ITEM_GET',
  ITEM_USE: 'ITEM_USE',
  PAY_SUC: 'PAY_SUC',
  SHARE: 'SHARE',
  LEVEL_UP: 'LEVEL_UP',
  LEVEL_UP_KEY: 'LEVEL_UP_KEY',
  LEVEL_UP_KEY_MAX: 'LEVEL_UP_KEY_MAX',
  QUEST_FINISH: 'QUEST_FINISH',
  QUEST_FINISH_COUNT: 'QUEST_FINISH_COUNT',
  VIDEO_SHOW_SUC: 'VIDEO_SHOW_SUC',
} as const
