/**
 * Builds a sample channel answer whose remote settings travel as JSON text inside `copInfo`. The
 * helpers below write number lists in the form that `updateCop` takes apart again, joined by ";",
 * so each setting in that text is a string, even a single number or a flag.
 */
const repeat = (value: number, count: number) => Array<number>(count).fill(value)
/**
 * Flattens one level, so runs and single numbers mix: `list(repeat(0, 2), 5)` gives "0;0;5".
 */
const list = (...values: (number | number[])[]) => values.flat().join(';')

/**
 * Position matters: 24 entries counted from 0, with 100 at 7, 19, 22 and 23 and 0 elsewhere. `map`
 * skips holes, so it needs the array already filled.
 */
const videoRatios = repeat(0, 24).map((_, index) => ([7, 19, 22, 23].includes(index) ? 100 : 0))

/** A channel's answer as the platform layer gives it; test builds take it in place of a real one. */
export const sampleChannel = {
  appName: 'demo',
  isShareEnabled: true,
  isPayEnabled: true,
  isSupportRecordShare: true,
  isSupportFindMinigames: true,
  isSupportInstallShortcut: true,
  findMinigamesImageUrl: 'res/ui/bg/wawa_1.png',
  jumpInfo: ['1', '2', '3', '4'].map((index) => ({
    index,
    bReceived: false,
    rewards: [[1000, 10]],
    url: 'res/ui/bg/wawa_1.png',
  })),
  copInfo: JSON.stringify({
    ad_interstitial_ratios: list(repeat(0, 29), repeat(100, 8)),
    ad_banner_ratios: list(repeat(0, 22), repeat(100, 8)),
    ad_embedded_ratios: list(repeat(0, 3)),
    ad_video_ratios: list(videoRatios),
    ad_video_ratios_: list(videoRatios),
    ad_video_cds: '',
    ad_inst_cd: '10',
    ad_mode: '0',
    ad_h5: '0',
    native_insert_mode: '1',
    some_function: list(repeat(0, 5)),
    b_open_statics_item: '1',
    url_notice: '0',
    share_mode: list(repeat(2, 11)),
    share_rate: '0',
    share_close_delta_time: '1',
    video_mode: '0',
    cat_ratios: list(repeat(100, 6)),
    cat_delta_time: '30',
    rule_graph_ratios: list(repeat(100, 7)),
    get_video_share_rank_tag_active: '',
    get_rank_tip_url: 'res/ui/bg/wawa_2.png',
    follow_close_delay_time: '2',
    b_follow_finger: '1',
    b_open_follow: '1',
    b_sign_delay_mode: '0',
    b_video_share_full_screen: '1',
    b_video_share_finger: '1',
    b_adv_reward_confirm: '1',
    b_adv_delay: '1',
    b_adv_full_screen: '1',
  }),
}
