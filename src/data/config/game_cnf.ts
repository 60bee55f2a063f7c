/** Starting outfits of the twelve contract dolls: what she wears when she is chosen, and what she adds to dance. */
const outfits = {
  1: [['15026', '11026', '12026'], ['20009']],
  2: [
    ['15023', '11023', '12023'],
    ['19020', '14023', '24031'],
  ],
  3: [
    ['15027', '11027', '12027'],
    ['20017', '14027'],
  ],
  4: [['15029', '11029', '12029'], ['20022']],
  5: [['15030', '11030', '12030'], ['20014']],
  6: [['15031', '11031', '12031'], ['20031']],
  7: [['15032', '11032', '12032'], ['20032']],
  8: [
    ['15034', '11034', '12034'],
    ['20034', '13034', '16019', '25011'],
  ],
  9: [
    ['15035', '11035', '12035'],
    ['20035', '13035', '14035', '19035', '16020'],
  ],
  10: [
    ['15036', '11036', '12036'],
    ['19036', '20036', '23036'],
  ],
  11: [
    ['15037', '11037', '12037'],
    ['18037', '20037'],
  ],
  12: [
    ['15038', '11038', '12038'],
    ['14038', '20038'],
  ],
} as const satisfies Record<number, [string[], string[]]>

type Doll = keyof typeof outfits
type Outfits = Record<`default_parts${Doll}` | `dance_default_parts${Doll}`, string[]>

const defaultParts = Object.fromEntries(
  Object.entries(outfits).flatMap(([doll, [parts, danceParts]]) => [
    [`default_parts${doll}`, [...parts]],
    [`dance_default_parts${doll}`, [...parts, ...danceParts]],
  ]),
) as Outfits

/** Constants of the game's rules; times are seconds. Only the developer tools change them. */
export const game_cnf = {
  /** The free coin gift pays the offline income of this time. */
  free_coin_time: 4500,
  /** The coin gift bought with diamonds pays the offline income of this time. */
  diamond_coin_time: 27000,
  /** Daily quests per day; the daily award opens when this many are done. */
  daily_quest_count: 6,
  /** Diamonds of the daily-quest award, three times as many after a rewarded video. */
  daily_quest_dianmond_count: 10,
  /** Egg gifts per day. */
  gift_count: 3,
  gift_delta_time: 60,
  /** Taps that open an egg, and the time for them. */
  egg_click_count: 10,
  egg_click_time: 30,
  bullet_chat_texts: [
    '你简直弱爆了',
    '今天的妆容很精致',
    '不敢看，丑哭',
    '爱了爱了，甜美暴击',
    '笑容比糖果还甜',
    '漂亮呀，有被惊艳到',
    '实力圈粉',
    '自带高贵气质',
    '硬生生给我看顺眼了',
    '慢慢的迷恋上小姐姐',
    '控制不住自己想笑',
    '真的长在了我的审美上',
  ],
  /** Score factor of a promotion order by its stars, 0 to 5. */
  order_star_rate: [0, 0.5, 0.6, 0.7, 0.85, 1],
  /** Score that fills the play progress bar. */
  game_bar_max_score: 200,
  /** Time given to a talk text of 20 or more characters; shorter texts get less in proportion. */
  role_talk_delta: 1.5,
  /** Likes needed for one draw of the magic mirror. */
  like_lottery_count: 12,
  /** Waits before the timed sign-in awards. */
  sign_award_delta_time: [60, 300, 600, 900],
  szz_lottery_drop_id: '20',
  /** Picture of the magic mirror's lottery by stage, the last one for all later stages. */
  szz_lottery_image: ['res/ui/bg/wawa_1.png', 'res/ui/bg/wawa_1.png', 'res/ui/bg/wawa_2.png'],
  /** Suits whose lottery parts the blind box shows. */
  mang_he_show_suits: ['20', '21'],
  /** Their count is the number of contest tiers. */
  pvp_duanwei_names: ['区级比赛', '市级比赛', '省级比赛', '全国大赛', '世界杯'],
  fish_price_origin: 2000,
  fish_price_addition: 200,
  /** The second entry is the mood that a game needs and takes. */
  pai_shou_cost: [1, 10],
  cztg_cost: [1, 10],
  butterfly_cost: [1, 10],
  garbage_cost: [1, 10],
  hu_fu_cost: 90,
  jing_li_per_sec: 0.05,
  /** Only their count is used; the declarations shown come from the string tables. */
  pvp_texts: [
    '今天我最闪亮',
    '冠军非我莫属',
    '美丽不怕比较',
    '看我的新妆容',
    '一起加油吧',
    '舞台是我的',
    '准备好惊艳了吗',
    '微笑就是魔法',
  ],
  ...defaultParts,
  game_result_texts: ['再接再厉', '还不错哦', '非常漂亮', '完美无瑕'],
}

export type GameCnf = typeof game_cnf
