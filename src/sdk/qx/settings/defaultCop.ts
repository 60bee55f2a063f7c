const repeat = (value: string, count: number) => Array<string>(count).fill(value)
const list = (...parts: (string | string[])[]) => parts.flat().join(';')

/** Show ratios of the rewarded videos in percent; anything from 100 up always shows. */
const videoRatios = list(repeat('100', 7), '1100100', repeat('100', 28))

/**
 * The remote configuration as it holds without a service. The game takes over the keys that it knows and converts each
 * to the kind of its own default; lists are texts joined by ";".
 */
export const defaultCop = {
  share_rate: '10',
  ad_mode: 0,
  ad_h5: '0',
  ad_interstitial_ratios: list(repeat('0', 37), repeat('100', 4)),
  ad_banner_ratios: list(repeat('0', 30), repeat('100', 11)),
  ad_embedded_ratios: '0;0;0',
  ad_video_ratios_: videoRatios,
  ad_video_ratios: videoRatios,
  ad_video_cds: '',
  ad_inst_cd: '10',
  native_insert_mode: 1,
  some_function: '1;1;1;1;1;1',
  b_open_statics_item: 1,
  url_notice: '0',
  b_ad_video_replay_prompt: '0',
  ad_flag_hide_ratios: '0;0;0;0;0',
  share_mode: list(repeat('2', 14)),
  share_close_delta_time: 1,
  share_tags: Array.from({ length: 14 }, (_, index) => `vmr${index + 1}`).join(';'),
  cat_ratios: '100;100;100;100;100;100',
  cat_delta_time: 30,
  rule_graph_ratios: '100;100;100;100;100;100;100',
  get_video_share_rank_tag: 'vmr1',
  get_video_share_rank_tag_active: 'vmr2',
  get_rank_tip_url: '',
  alert_hud_prompt_cds: '20;20;20;20',
  alert_hud_prompt_ratios: '100;100;100;100',
  alert_hud_prompt_orders: '0;1;2;3',
  follow_close_delay_time: 2,
  b_follow_finger: 1,
  subscribe_close_delay_time: 2,
  b_subscribe_finger: 1,
  b_open_follow: 1,
  b_show_sub: 1,
  b_show_adv_cost: 1,
  subscribe_cd: 60,
  video_mode: '0;0',
  b_sign_delay_mode: 0,
  b_video_share_full_screen: 1,
  b_video_share_finger: 1,
  b_adv_reward_confirm: 1,
  b_adv_delay: 1,
  b_adv_full_screen: 1,
}
