const zeros = (count: number) => Array<number>(count).fill(0)

/**
 * Values that the remote configuration may change, with their built-in defaults. Read them at the moment of use.
 * Ratios are percentages, times are seconds. A value keeps its kind; the order of the members is the order of updates.
 *
 * `defaultCop.ts` of the platform layer lies over more than half of them from the start, and `childCop.ts` over that: a
 * value that is named there has no effect when it is changed here.
 */
export const cop = {
  /**
   * Show ratio of each interstitial placement; the advert table names the list through its `copKey` and the position
   * through `copIndex`; 0 switches the placement off.
   */
  ad_interstitial_ratios: zeros(43),
  /** The same for banner placements. */
  ad_banner_ratios: zeros(40),
  /** The same for embedded (native) placements. */
  ad_embedded_ratios: zeros(3),
  /** The same for rewarded-video placements. */
  ad_video_ratios: zeros(35),
  /** Cool-down in seconds of each placement, named by the advert table's `copCdKey` and `copCdIndex`. */
  ad_video_cds: zeros(23),
  /**
   * Daily show limit of each placement, named by `copCountKey` and `copCountIndex` (the show counts restart on
   * "DAILY_SWITCH_ACTIVE").
   */
  ad_video_counts: [0, 10, 0, 10, 2, 2, 12, 0, 0, 2, 3, 0, 0, 0, 5, 0, 10, 5, 0, 0, 2, 1, 10],
  /** Cool-down in seconds between two interstitials. */
  ad_inst_cd: 0.5,
  /** 1: a panel's banner opens only when its interstitial fails to show. */
  b_inst_or_banner: 0,
  /**
   * Click layout of the native interstitial panel: 2 only the big button, 3 no button and the whole mask clickable, 4
   * only the small button, any other value no button.
   */
  native_insert_mode: 1,
  /** During the tutorial: 1 interstitials only, 0 no panel adverts. */
  b_inst_in_guide: 0,
  /** Switches of single features; the table `sub_cop` names their places. */
  some_function: zeros(6),
  /** Non-zero: gains and spends of counted goods are sent as statistics. */
  b_open_statics_item: 0,
  /** Non-zero: the review prompt may open on the native runtime on iOS; set from the channel information. */
  pop_review_ratio: 0,
  /** Address of a notice page; a non-empty text opens it in a web view and counts as a notice being present. */
  url_notice: '',
  /** Non-zero: the sign-in panel runs in its delayed mode. */
  b_sign_delay_mode: 0,
  /** Non-zero: a share button in video mode also shows its full-screen share area. */
  b_video_share_full_screen: 0,
  /** Non-zero: share and item-got panels show the pointing hand on the share button. */
  b_video_share_finger: 0,
  /** Non-zero: reward panels show the reward-confirm option beside the advert button. */
  b_adv_reward_confirm: 0,
  /** Non-zero: the decline button of a reward panel is shown only after `adv_thank_delay_time`. */
  b_adv_delay: 0,
  /** That delay in seconds (0 counts as 0.1). */
  adv_thank_delay_time: 2,
  /** 1: declining an advert reward opens an advert prompt dialog. */
  b_adv_thank_prompt: 0,
  /** 1: that prompt is the tagged variant. */
  b_adv_thank_prompt_tag: 0,
  /** Non-zero: a tap on the background of a reward panel counts as the advert button. */
  b_adv_full_screen: 0,
  /** 1: the follow-account panel may open by itself (with `isSupportFollowOfficialAccount`). */
  b_open_follow: 0,
  /** Not read yet. */
  b_show_sub: 0,
  /** 1: pay-instead-of-advert options are offered. */
  b_show_adv_cost: 0,
  /** 1: a rewarded video closed early asks "需要观看完整视频才能获得奖励" and offers to replay it. */
  b_ad_video_replay_prompt: 0,
  /**
   * Chance to hide the advert mark on an advert button, by button group: 0 free gift buttons, 1 item-got panel, 2
   * blind-box opening, 3 daily quests, 4 photo and result panels.
   */
  ad_flag_hide_ratios: zeros(5),
  /** Egg count below which an egg gives diamonds. */
  egg_diamond_count: 3,
  /** Egg count below which another egg is offered. */
  egg_count_max: 5,
  /** Share mode of each share button, by the button's index: 0 none, 1 normal share, 2 video share. */
  share_mode: zeros(14),
  /** Seconds after which a video-share row shows its decline button; 0 shows it at once. */
  share_close_delta_time: 0,
  /** Chance of the lucky-cat dialog, by trigger. */
  cat_ratios: zeros(6),
  /** Seconds before the lucky cat may appear again. */
  cat_delta_time: 20,
  /** Share tag of each share button, by the button's index. */
  share_tags: Array<string>(14).fill(''),
  /** Not read yet. */
  rule_graph_ratios: zeros(7),
  /** Not read yet. */
  rule_graph_cd: 20,
  /** Seconds between two subscribe prompts. */
  subscribe_cd: 60,
  /** Not read yet. */
  alert_hud_prompt_cds: [60, 60, 60, 60],
  /** Not read yet. */
  alert_hud_prompt_ratios: zeros(4),
  /** Not read yet. */
  alert_hud_prompt_orders: [0, 1, 2, 3],
  /** 1: the item-got panel offers no film when it has a share index. */
  isItemGetShareFirst: 0,
  /** Seconds before the follow panel's close button is shown. */
  follow_close_delay_time: 0,
  /** Non-zero: the follow panel shows the pointing hand. */
  b_follow_finger: 0,
  /** Seconds before the subscribe panel's close button is shown. */
  subscribe_close_delay_time: 0,
  /** Non-zero: the subscribe panel shows the pointing hand. */
  b_subscribe_finger: 0,
  /** Video-rank tag of the first tag index. */
  get_video_share_rank_tag: '',
  /** Video-rank tag of the second tag index. */
  get_video_share_rank_tag_active: '',
  /** Image address of the video-rank tip; non-empty selects the remote tip panel. */
  get_rank_tip_url: '',
  /** Cool-down in seconds of each main-screen promotion prompt. */
  alert_hud_prompt_cds_v2: [60, 60, 60, 60, 60, 60],
  /** Chance of each promotion prompt. */
  alert_hud_prompt_ratios_v2: zeros(6),
  /** Promotion prompts in the order they are tried. */
  alert_hud_prompt_list_v2: [0, 1, 2, 3, 4, 5],
  /** Hot activities shown, in order; the first is the main screen's featured one. */
  hot_activity_list_v2: [0, 1, 2, 3, 4, 5],
  /** Chance of each advert icon on the main screen, by the icon's index. */
  ad_icon_hud_ratio: [0],
  /** Leaving the game goes through the platform's own exit instead of the game's confirm dialog. */
  isThirdExit: false,
  /** Channel flag, not read yet. */
  isAbout: false,
  /** Share buttons are shown. */
  isShareEnabled: false,
  /** Channel flag, not read yet. */
  isPayEnabled: true,
  /** The maker's more-games button is shown. */
  isQXMoreGame: false,
  /** Channel flag, not read yet. */
  isUseSdkRank: false,
  /** Channel flag, not read yet. */
  isWebView: false,
  /** Channel flag, not read yet. */
  isShowUrlAdIcon: false,
  /** Screen recording and video sharing are available. */
  isSupportRecordShare: false,
  /** Adding a desktop shortcut is available. */
  isSupportInstallShortcut: false,
  /** The find-me guide is available. */
  isSupportFindMinigames: false,
  /** The cross-recommendation button is available. */
  isSupportRecommendationBtn: false,
  /** Channel flag, not read yet. */
  is4399Watermark: false,
  /** Channel flag, not read yet. */
  isJumpLeisureEnabled: false,
  /** Following the official account is available. */
  isSupportFollowOfficialAccount: false,
  /** The add-to-favourites guide is available. */
  isSupportFavoriteGuide: false,
  /** The video-rank button is shown. */
  isSupportVideoRank: false,
  /** Channel flag, not read yet. */
  isSupportSubscribe: false,
  /** The channel's more-game box is available. */
  isSupportChannelMoreGameBox: false,
}
