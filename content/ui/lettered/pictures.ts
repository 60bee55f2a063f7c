import { care, caption, film, logo, menu, play, stamp, tag, title, trial, type Lettering } from './art'

/** How each lettered picture is drawn; its words stand in words.txt. */
export const letterings: Record<string, Lettering> = {
  pnl_loading_01: logo,

  pnl_main_22: menu('shop'),
  pnl_main_19: menu('quest'),
  hallowmas_main_02: menu('ranking'),
  pnl_main_06: menu('polish'),
  pnl_main_27: menu('hanger'),
  pnl_main_29: menu('ball'),
  pnl_main_28: menu('swap'),
  pnl_main_07: menu('dance'),
  pnl_main_05: menu('cap'),
  /** Its icon changes with the news. */
  pnl_main_hot: menu(undefined),
  hallowmas_main_13: menu('box'),
  hallowmas_main_14: menu('moon'),
  hallowmas_main_15: menu('dress'),
  hallowmas_main_16: menu('letter'),
  pnl_main_16: play,
  pnl_main_20: menu('ranking'),
  pnl_main_33: stamp(),

  pnl_play_01: caption,
  pnl_play_02: caption,
  pnl_play_03: caption,
  pnl_skincare_01: title(400, 'rose', true),

  pnl_main_13: menu('dress'),
  pnl_play_08: care,

  pnl_room_02: trial,
  pnl_room_03: tag(),

  pnl_over_01: stamp('#7E57D1'),

  pnl_manicure_05: film('swap'),
  pnl_manicure_06: play,

  pnl_item_get_01: title(400, 'rose', true),
}
