import { channelSettings } from './channelSettings'
import { cities } from './cities'
import { defaultCop } from './defaultCop'

/**
 * The SDK's built-in settings. A key tells its kind: "i_" a number (times in milliseconds), "s_" a text, "t_" a table.
 * The remote configuration may overlay any of them; read them through `QXSdkConfig`.
 *
 * Addresses under ".invalid" and empty ones are services that are not set up: nothing is sent there.
 */
export const cConfig = {
  s_prj_name: 'fairy-doll',
  s_game_name: 'Velmora',
  s_sdk_version: 'unknown',
  i_net_timeout: 5000,
  /** Longest wait for the remote configuration before the game starts without it. */
  i_channel_info_timeout: 3000,
  /** Longest wait before the game start is recorded. */
  i_game_start_ready_timeout: 10000,
  /** 0 silent, 1 warnings and errors, 2 also log lines, 3 also the SDK's inner tracing. */
  i_sdk_debug_mode: 3,
  i_sdk_share_mode: 0,
  i_sdk_sdk_rank_mode: 0,
  i_sdk_pay_mode: 0,
  i_sdk_channel_user_id_mode: 0,
  i_sdk_licence_info_mode: 1,
  i_sdk_moregame_mode: 0,
  i_sdk_find_mini_game_mode: 0,

  // A real cloud-save service must ask for a login token: the user id alone is no secret.
  s_sdk_user_data_save_url: '',
  s_sdk_user_data_get_url: '',

  s_sdk_statvane_server_type_id: '1001',
  i_sdk_statvane_mode: 1,
  s_sdk_statvane_close_table_type_ids: '5',
  s_sdk_statvane_url: 'https://statistics.invalid/updata',
  s_sdk_statvane_test_url: '',
  i_sdk_statvane_upload_span: 5000,
  s_sdk_statvane_point_event_open_category_ids: '0;1;2;3;4;5;6;7;8;9;10',
  s_sdk_statvane_server_jump_game_type_id: 'jumpabtest',
  s_sdk_jump_game_statis_game_indexes: '',
  i_sdk_jump_game_resource_mode: 0,

  s_sdk_cdk_app_id: '0',
  s_sdk_cdk_url: '',

  s_sdk_cop_addr: '',
  s_sdk_cop_game_id: '1',
  s_sdk_cop_channel_id: '0',
  s_sdk_cop_version: '101',
  t_sdk_cop_default_cop: defaultCop,
  t_sdk_cop_simulate_city_data: cities,

  t_sdk_common_event_ids: {
    open_share: '100',
    click_share: '101',
    add_subscrible: '102',
    click_subscrible: '103',
    click_more_game_icon_single: '104',
    click_more_game_icon_reward: '105',
    click_more_game_icon_list: '106',
    open_cdk: '107',
  },

  s_sdk_adv_show_banner_list: '',
  s_sdk_adv_show_video_list: '',
  s_sdk_adv_show_inter_list: '',
  s_sdk_adv_show_embedded_list: '',
  s_sdk_adv_show_url_list: '',
  s_sdk_adv_show_paster_list: '',
  i_sdk_adv_banner_timeout: 30000,
  i_sdk_adv_video_timeout: 30000,
  i_sdk_adv_inter_timeout: 30000,
  i_sdk_adv_embedded_timeout: 30000,
  i_sdk_adv_url_timeout: 30000,
  i_sdk_adv_paster_timeout: 30000,
  '//': 'i_sdk_adv_reference_banner_height: rarely set it, it replaces the height that each channel knows itself',
  i_sdk_adv_reference_banner_height: null as number | null,
  i_sdk_adv_native_clicked_report_mode: 0,
  i_sdk_adv_banner_cd: 0,
  i_sdk_adv_banner_valid_show_count: 0,
  i_banner_display_delay_time: 0,
  i_sdk_adv_inter_cd: 0,
  i_sdk_adv_video_cd: 0,
  i_sdk_adv_native_life_time: 0,
  i_sdk_adv_native_request_cd: 0,
  /** Group id to advert type and the advert ids of the group. */
  s_sdk_adv_info: {
    1: { type: 'interstitial', group: ['1'] },
    2: { type: 'banner', group: ['2'] },
    3: { type: 'embedded', group: ['3'] },
    4: { type: 'video', group: ['4'] },
    5: { type: 'url', group: ['5'] },
    6: { type: 'paster', group: ['6'] },
  } as Record<string, { type: string; group: string[] }>,
  i_sdk_adv_type_interstitial_daily_limit: 0,
  i_sdk_adv_type_interstitial_cd: 0,
  i_sdk_adv_type_banner_daily_limit: 0,
  i_sdk_adv_type_banner_cd: 0,
  i_sdk_adv_type_embedded_daily_limit: 0,
  i_sdk_adv_type_embedded_cd: 0,
  i_sdk_adv_type_video_daily_limit: 0,
  i_sdk_adv_type_video_cd: 0,
  i_sdk_adv_type_url_daily_limit: 0,
  i_sdk_adv_type_url_cd: 0,
  i_sdk_adv_type_paster_daily_limit: 0,
  i_sdk_adv_type_paster_cd: 0,

  ...channelSettings,

  t_customer_service_info: [] as string[],
}

/** The settings as their readers see them: the built-in ones, and whatever the remote configuration has added. */
export type SdkSettings = typeof cConfig & Record<string, unknown>
