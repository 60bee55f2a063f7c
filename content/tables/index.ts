import type { TableSet } from '../../src/data/tables/index'
import { adv_db, sub_cop } from './adverts'
import * as classRoom from './classRoom'
import { pvp_base_award_db, pvp_db, szz_db } from './contests'
import { drop_db } from './drops'
import { brush_db, GOODS } from './goods'
import { attr_up_db, auto_increase_db, role_up_db, sign_db } from './growth'
import { levels } from './levels'
import * as minigames from './minigames'
import { model_db } from './models'
import * as nailArt from './nailArt'
import { hot_activity_db } from './news'
import { PARTS } from './parts'
import * as partners from './partners'
import * as playAreas from './playAreas'
import { color_egg_db, goal_db, pvp_part_award_db, quest_db } from './quests'
import { REWARDS, suitsWithPrizes } from './rewards'
import { role_contract_db, role_db } from './roles'
import { follow_rewards_db, pay_db, switch_db } from './shop'
import { shoe_config_data, shoe_part_db, shoe_suit_db } from './shoes'
import * as stage from './stage'
import { talk_db } from './stories'
import { tag_type_db } from './styles'

/** Tables that the game has getters for, but whose content comes from elsewhere or is not needed yet. */
const unused = {
  game_cfg: {},
  part_animation_change_db: {},
  skincare_db: [],
  talk_role_db: {},
  path_db: {},
  name_db: [],
  random_name_part1_db: [],
  random_name_part2_db: [],
  en_random_name_part1_db: [],
  en_random_name_part2_db: [],
  id_random_name_part1_db: [],
  id_random_name_part2_db: [],
  pt_random_name_part1_db: [],
  pt_random_name_part2_db: [],
  vi_random_name_part1_db: [],
  vi_random_name_part2_db: [],
}

/** The whole configuration database, as the game reads it. */
export const tables: TableSet = {
  ...unused,
  item_db: Object.fromEntries([...GOODS, ...PARTS].map((row) => [row.id, row])),
  drop_db,
  switch_db,
  goal_db,
  quest_db,
  color_egg_db,
  attr_up_db,
  role_up_db,
  auto_increase_db,
  pay_db,
  sign_db,
  adv_db,
  sub_cop,
  follow_rewards_db,
  hot_activity_db,
  model_db,
  part_type_db: stage.part_type_db,
  suit_db: suitsWithPrizes,
  role_db,
  role_contract_db,
  brush_db,
  tag_type_db,
  animation_db: stage.animation_db,
  animation_face_db: stage.animation_face_db,
  effect_db: stage.effect_db,
  spine_db: stage.spine_db,
  ui_role_anim_db: stage.ui_role_anim_db,
  shoe_part_db,
  shoe_suit_db,
  shoe_config_data,
  level_db: levels(REWARDS.levels),
  pvp_db,
  pvp_base_award_db,
  pvp_part_award_db,
  szz_db,
  caizhuang_db: playAreas.caizhuang_db,
  paishou_db: playAreas.paishou_db,
  linggan_db: playAreas.linggan_db,
  laji_db: playAreas.laji_db,
  laji_level_db: playAreas.laji_level_db,
  dance_anim_db: minigames.dance_anim_db,
  dance_box_animation: minigames.dance_box_animation,
  dance_draw_color: minigames.dance_draw_color,
  talk_db,
  class_matching_db: classRoom.class_matching_db,
  class_matching_item_db: classRoom.class_matching_item_db,
  class_math_stage_db: classRoom.class_math_stage_db,
  class_room_level_db: classRoom.class_room_level_db,
  class_room_role_db: classRoom.class_room_role_db,
  class_room_seat_db: classRoom.class_room_seat_db,
  student_stage_db: classRoom.student_stage_db,
  student_stage_offset_mapping_db: classRoom.student_stage_offset_mapping_db,
  student_stage_score_mapping_db: classRoom.student_stage_score_mapping_db,
  teacher_stage_db: classRoom.teacher_stage_db,
  manicure_model_db: nailArt.manicure_model_db,
  manicure_nail_decoration_db: nailArt.manicure_nail_decoration_db,
  manicure_part_container_db: nailArt.manicure_part_container_db,
  manicure_part_db: nailArt.manicure_part_db,
  manicure_part_type_db: nailArt.manicure_part_type_db,
  manicure_shape_db: nailArt.manicure_shape_db,
  manicure_stage_db: nailArt.manicure_stage_db,
  cp_animations: partners.cp_animations,
  cp_items: partners.cp_items,
  cp_npc: partners.cp_npc,
  cp_npc_fixed: partners.cp_npc_fixed,
  cp_test: partners.cp_test,
  cp_test_npc: partners.cp_test_npc,
  role_test: partners.role_test,
  role_test_answer: partners.role_test_answer,
  role_test_color: partners.role_test_color,
}
