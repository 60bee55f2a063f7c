import type { AdvRow, SubCopRow } from '../../src/data/tables/items'
import type { Keyed } from '../../src/data/tables/index'

/**
 * Rewarded videos: the place in `ad_video_ratios`, and that of the daily limit in `ad_video_counts`. Parts of the game can
 * be reached through them only, so their places lie behind the default list's end: they are open until a remote
 * configuration with a longer list says otherwise. Remote configurations count on all places here: never move one.
 */
const VIDEOS: Record<string, [place: number, limit?: number]> = {
  change_manicure_stage: [36],
  class_appraise: [37],
  class_role_enter: [38],
  class_role_leave: [39],
  class_role_summon: [40],
  cp_test_show: [41],
  dance_answer: [42],
  draw_dance: [43],
  free_like: [44, 1],
  get_shoe_color_egg: [45],
  more_award: [46, 17],
  offline_db: [47],
  one_click_interact: [48],
  open_class_egg: [49],
  open_manghe: [50, 10],
  order_change: [51],
  order_try: [52],
  pvp: [53, 3],
  pvp_add_score: [54],
  pvp_count: [55, 16],
  quest_db: [56],
  quest_finish: [57, 6],
  role_test: [58],
  role_test_answer: [59],
  share_part: [60, 20],
  shop_item: [61, 22],
  sign_adv: [62],
  skincare_item: [63],
  suit_award_db: [64],
  suit_try: [65],
  switch_role: [66],
  try_part: [67],
  try_shoe: [68],
  unlock_story: [69],
  weituo: [70, 14],
  weituo_add_score: [71],
}

/** Percent. Offers that would stand in the way a hundred times an hour come now and then, as a stroke of luck. */
const RATES: Record<string, number> = { more_award: 12, one_click_interact: 20 }

/** Screens with their places. Those that the platform's default list opens are left out, so all begin closed. */
const SCREENS = {
  enter: `adv_dialog:0 cat:1 cat_shop:2 class_room:3 contract:4 cp_preview:5 cp_test:6 dance_draw:7 dance_pre:8
    dialog:9 dream:10 enter_play:11 fish_game:12 fish_get:13 friend:14 item_get:15 lottery:16 lvup:17 main:18
    mohe:19 mohe_open:20 offline:21 over:22 over_common:23 part_info:24 phone:25 pvp:26 pvp_reward:27
    pvp_select:28 quest:29 rank:30 role_pre:31 role_test:32 room:33 share:34 shop:35 sign:36 sprite_info:43
    student_stage:44 suit:45 suit_award:46 suit_detail:47 szz:48 talk:49 teacher_stage:50 test_over:51`,
  banner: `adv_dialog:0 cat:1 cat_dialog:2 cat_shop:3 class_color_eggs:4 class_role_detail:5 class_role_get:6
    cp_preview:7 cp_test:8 dance_answer:9 dance_past_role:10 dance_pre:11 dance_pre_destination:12 dialog:13
    egg_dialog:14 find:15 fish_get:16 gift:17 item_get:18 lottery:19 lvup:20 mohe_open:21 offline:22 over:23
    over_common:24 part_info:25 phone:26 pvp_card:27 quest:28 rank:29 role_pre:41 share:42 shoe:43
    shool_year_book:44 shop:45 sign:46 student_stage:47 suit_award:48 talk:49 teacher_stage:50`,
  emb: 'over_common:0 part_info:1 shop:2',
}

type Kind = keyof typeof SCREENS
/** Kind of advert, its id, and the list that opens it. */
const KINDS: Record<Kind, [AdvRow['advType'], string, string]> = {
  enter: ['interstitial', '1', 'ad_interstitial_ratios'],
  banner: ['banner', '2', 'ad_banner_ratios'],
  emb: ['embedded', '3', 'ad_embedded_ratios'],
}

const video = ([advName, [place, limit]]: [string, (typeof VIDEOS)[string]]): AdvRow => ({
  advName,
  advType: 'video',
  advId: '4',
  tag: advName,
  defaultRate: RATES[advName] ?? 100,
  copKey: 'ad_video_ratios',
  copIndex: place,
  ...(limit !== undefined && { copCountKey: 'ad_video_counts', copCountIndex: limit }),
  desc: advName.replaceAll('_', ' '),
  pauseSound: true,
})

function onScreens(kind: Kind): AdvRow[] {
  const [advType, advId, copKey] = KINDS[kind]
  return SCREENS[kind].split(/\s+/).map((entry) => {
    const [screen, place] = entry.split(':') as [string, string]
    const desc = `${advType}: ${screen.replaceAll('_', ' ')}`
    return { advName: `${kind}_${screen}`, advType, advId, copKey, copIndex: Number(place), defaultRate: 0, desc }
  })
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
