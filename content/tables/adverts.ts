import type { AdvRow, SubCopRow } from '../../src/data/tables/items'
import type { Keyed } from '../../src/data/tables/index'

/**
 * Rewarded videos. They are open without any remote configuration, since parts of the game can be reached through them
 * only. The number is the place of the daily limit in `ad_video_counts`.
 */
const VIDEOS: Record<string, number | undefined> = {
  change_manicure_stage: undefined,
  class_appraise: undefined,
  class_role_enter: undefined,
  class_role_leave: undefined,
  class_role_summon: undefined,
  cp_test_show: undefined,
  dance_answer: undefined,
  draw_dance: undefined,
  free_like: 1,
  get_shoe_color_egg: undefined,
  more_award: undefined,
  offline_db: undefined,
  one_click_interact: undefined,
  open_class_egg: undefined,
  open_manghe: 10,
  order_change: undefined,
  order_try: undefined,
  pvp: 3,
  pvp_add_score: undefined,
  pvp_count: 16,
  quest_db: undefined,
  quest_finish: 6,
  role_test: undefined,
  role_test_answer: undefined,
  share_part: 20,
  shop_item: 22,
  sign_adv: undefined,
  skincare_item: undefined,
  suit_award_db: undefined,
  suit_try: undefined,
  switch_role: undefined,
  try_part: undefined,
  try_shoe: undefined,
  unlock_story: undefined,
  weituo: 14,
  weituo_add_score: undefined,
}

/** Percent. The offer to skip a game is a stroke of luck, not a question before every game. */
const RATES: Record<string, number> = { one_click_interact: 20 }

const SCREENS = {
  enter: `adv_dialog cat cat_shop class_room contract cp_preview cp_test dance_draw dance_pre dialog dream enter_play
    fish_game fish_get friend item_get lottery lvup main mohe mohe_open offline over over_common part_info phone pvp
    pvp_reward pvp_select quest rank role_pre role_test room share shop sign sprite_info student_stage suit suit_award
    suit_detail szz talk teacher_stage test_over`,
  banner: `adv_dialog cat cat_dialog cat_shop class_color_eggs class_role_detail class_role_get cp_preview cp_test
    dance_answer dance_past_role dance_pre dance_pre_destination dialog egg_dialog find fish_get gift item_get lottery
    lvup mohe_open offline over over_common part_info phone pvp_card quest rank role_pre share shoe shool_year_book shop
    sign student_stage suit_award talk teacher_stage`,
  emb: 'over_common part_info shop',
}

type Kind = keyof typeof SCREENS
/** Kind of advert, its id, and the list that opens it; the lists are closed until the remote configuration changes them. */
const KINDS: Record<Kind, [AdvRow['advType'], string, string, places: number]> = {
  enter: ['interstitial', '1', 'ad_interstitial_ratios', 37],
  banner: ['banner', '2', 'ad_banner_ratios', 30],
  emb: ['embedded', '3', 'ad_embedded_ratios', 3],
}

const video = ([advName, countIndex]: [string, number | undefined]): AdvRow => ({
  advName,
  advType: 'video',
  advId: '4',
  tag: advName,
  defaultRate: RATES[advName] ?? 100,
  copIndex: 0,
  ...(countIndex !== undefined && { copCountKey: 'ad_video_counts', copCountIndex: countIndex }),
  desc: advName.replaceAll('_', ' '),
  pauseSound: true,
})

function onScreens(kind: Kind): AdvRow[] {
  const [advType, advId, copKey, places] = KINDS[kind]
  return SCREENS[kind].split(/\s+/).map((screen, i) => ({
    advName: `${kind}_${screen}`,
    advType,
    advId,
    copKey,
    copIndex: i % places,
    defaultRate: 0,
    desc: `${advType}: ${screen.replaceAll('_', ' ')}`,
  }))
}

/** The icon that the host lays over the main screen. */
const floatingIcon: AdvRow = {
  advName: 'ad_icon_hud',
  advType: 'url',
  advId: '5',
  copKey: 'ad_icon_hud_ratio',
  copIndex: 0,
  defaultRate: 0,
  desc: 'floating icon',
}

export const adv_db: Keyed<AdvRow> = Object.fromEntries(
  [
    ...Object.entries(VIDEOS).map(video),
    ...onScreens('enter'),
    ...onScreens('banner'),
    ...onScreens('emb'),
    floatingIcon,
  ].map((row) => [row.advName, row]),
)

/**
 * Features that the remote configuration switches, by their place in a list. The platform's default fills six places,
 * so the more-games features behind them are off until a channel that has other games switches them on.
 */
const SWITCHES = {
  b_cdkey_enabled: 4,
  b_more_game_banner: 6,
  b_more_game_icon: 7,
  b_more_game_list: 8,
  b_more_game_box: 9,
}

export const sub_cop: Keyed<SubCopRow> = Object.fromEntries(
  Object.entries(SWITCHES).map(([name, idx]) => [name, { copKey: 'some_function', idx }]),
)
