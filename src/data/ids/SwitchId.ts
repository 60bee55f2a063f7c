/** `switch_db` rows whose new window restarts what is counted by day or by week. */
export const SwitchId = { DAILY: '1', WEEKLY: '2' } as const
