import type {
  AdvRow,
  AttrUpRow,
  AutoIncreaseRow,
  ColorEggRow,
  DropRow,
  FollowRewardRow,
  GameCfgRow,
  GoalRow,
  HotActivityRow,
  ItemRow,
  PayRow,
  QuestRow,
  RoleUpRow,
  SignRow,
  SubCopRow,
  SwitchRow,
} from './items'
import type {
  AnimationFaceRow,
  AnimationRow,
  BrushRow,
  EffectRow,
  ModelRow,
  PartAnimationChangeRow,
  PartTypeRow,
  RoleContractRow,
  RoleRow,
  ShoeConfigRow,
  ShoePartRow,
  ShoeSuitRow,
  SkincareRow,
  SpineRow,
  SuitRow,
  TagTypeRow,
  UiRoleAnimRow,
} from './dressUp'
import type { LevelRow, PvpBaseAwardRow, PvpPartAwardRow, PvpRow, SzzRow } from './contests'
import type {
  CaizhuangRow,
  DanceAnimRow,
  DanceBoxRow,
  DanceDrawColorRow,
  LajiLevelRow,
  LajiRow,
  LingganRow,
  PaishouRow,
  PathRow,
  TalkRoleRow,
  TalkRow,
} from './minigames'
import type {
  ClassMatchingItemRow,
  ClassMatchingRow,
  ClassMathStageRow,
  ClassRoomLevelRow,
  ClassRoomRoleRow,
  ClassRoomSeatRow,
  StudentStageOffsetRow,
  StudentStageRow,
  StudentStageScoreRow,
  TeacherStageRow,
} from './classRoom'
import type {
  ManicureModelRow,
  ManicureNailDecorationRow,
  ManicurePartContainerRow,
  ManicurePartRow,
  ManicurePartTypeRow,
  ManicureShapeRow,
  ManicureStageRow,
} from './manicure'
import type {
  CpAnimationRow,
  CpItemRow,
  CpNpcFixedRow,
  CpNpcRow,
  CpTestNpcRow,
  CpTestRow,
  RoleTestAnswerRow,
  RoleTestColorRow,
  RoleTestRow,
} from './partnerTest'
import type { NameRow, RandomNameRow } from './names'

/** Tables whose rows are found by a key. */
export interface KeyedTables {
  item_db: ItemRow
  drop_db: DropRow
  switch_db: SwitchRow
  goal_db: GoalRow
  quest_db: QuestRow
  color_egg_db: ColorEggRow
  auto_increase_db: AutoIncreaseRow
  pay_db: PayRow
  adv_db: AdvRow
  sub_cop: SubCopRow
  follow_rewards_db: FollowRewardRow
  hot_activity_db: HotActivityRow
  game_cfg: GameCfgRow
  model_db: ModelRow
  part_type_db: PartTypeRow
  part_animation_change_db: PartAnimationChangeRow
  suit_db: SuitRow
  role_db: RoleRow
  role_contract_db: RoleContractRow
  brush_db: BrushRow
  animation_db: AnimationRow
  animation_face_db: AnimationFaceRow
  effect_db: EffectRow
  spine_db: SpineRow
  shoe_part_db: ShoePartRow
  shoe_suit_db: ShoeSuitRow
  shoe_config_data: ShoeConfigRow
  pvp_part_award_db: PvpPartAwardRow
  dance_anim_db: DanceAnimRow
  dance_box_animation: DanceBoxRow
  dance_draw_color: DanceDrawColorRow
  talk_db: TalkRow
  talk_role_db: TalkRoleRow
  path_db: PathRow
  class_matching_db: ClassMatchingRow
  class_matching_item_db: ClassMatchingItemRow
  class_math_stage_db: ClassMathStageRow
  class_room_level_db: ClassRoomLevelRow
  class_room_role_db: ClassRoomRoleRow
  class_room_seat_db: ClassRoomSeatRow
  student_stage_db: StudentStageRow
  student_stage_offset_mapping_db: StudentStageOffsetRow
  teacher_stage_db: TeacherStageRow
  manicure_model_db: ManicureModelRow
  manicure_nail_decoration_db: ManicureNailDecorationRow
  manicure_part_container_db: ManicurePartContainerRow
  manicure_part_db: ManicurePartRow
  manicure_part_type_db: ManicurePartTypeRow
  manicure_stage_db: ManicureStageRow
  cp_animations: CpAnimationRow
  cp_items: CpItemRow
  cp_npc: CpNpcRow
  cp_npc_fixed: CpNpcFixedRow
  cp_test: CpTestRow
  cp_test_npc: CpTestNpcRow
  role_test: RoleTestRow
  role_test_answer: RoleTestAnswerRow
  role_test_color: RoleTestColorRow
}

/** Tables whose rows are found by their position, counted from 0. */
export interface ListTables {
  sign_db: SignRow
  tag_type_db: TagTypeRow
  skincare_db: SkincareRow
  level_db: LevelRow
  pvp_base_award_db: PvpBaseAwardRow
  szz_db: SzzRow
  caizhuang_db: CaizhuangRow
  paishou_db: PaishouRow
  linggan_db: LingganRow
  laji_db: LajiRow
  laji_level_db: LajiLevelRow
  student_stage_score_mapping_db: StudentStageScoreRow
  name_db: NameRow
  random_name_part1_db: RandomNameRow
  random_name_part2_db: RandomNameRow
  en_random_name_part1_db: RandomNameRow
  en_random_name_part2_db: RandomNameRow
  id_random_name_part1_db: RandomNameRow
  id_random_name_part2_db: RandomNameRow
  pt_random_name_part1_db: RandomNameRow
  pt_random_name_part2_db: RandomNameRow
  vi_random_name_part1_db: RandomNameRow
  vi_random_name_part2_db: RandomNameRow
}

/** Tables of lists: a row is found by the key of its list and its position in it. */
export interface GroupedTables {
  /** By level track; one row per level. */
  attr_up_db: AttrUpRow
  role_up_db: RoleUpRow
  /** By contest tier; one row per level of the tier. */
  pvp_db: PvpRow
  /** By nail shape; one row per finger. */
  manicure_shape_db: ManicureShapeRow
  /** By animation group; the list holds what is drawn from. */
  ui_role_anim_db: UiRoleAnimRow
}

export type Keyed<Row> = Record<string, Row>
export type Grouped<Row> = Record<string, Row[]>

/** The whole database as it is stored. */
export type TableSet = { [name in keyof KeyedTables]: Keyed<KeyedTables[name]> } & {
  [name in keyof ListTables]: ListTables[name][]
} & { [name in keyof GroupedTables]: Grouped<GroupedTables[name]> }

/** How the key of each keyed table is called when a row is missing. */
export const keyedTables: Record<keyof KeyedTables, string> = {
  item_db: 'id',
  drop_db: 'id',
  switch_db: 'id',
  goal_db: 'id',
  quest_db: 'id',
  color_egg_db: 'id',
  auto_increase_db: 'itemId',
  pay_db: 'id',
  adv_db: 'advName',
  sub_cop: 'subCopKey',
  follow_rewards_db: 'id',
  hot_activity_db: 'id',
  game_cfg: 'name',
  model_db: 'id',
  part_type_db: 'id',
  part_animation_change_db: 'id',
  suit_db: 'id',
  role_db: 'id',
  role_contract_db: 'contractIdx',
  brush_db: 'id',
  animation_db: 'id',
  animation_face_db: 'id',
  effect_db: 'id',
  spine_db: 'id',
  shoe_part_db: 'id',
  shoe_suit_db: 'id',
  shoe_config_data: 'id',
  pvp_part_award_db: 'partId',
  dance_anim_db: 'id',
  dance_box_animation: 'id',
  dance_draw_color: 'id',
  talk_db: 'id',
  talk_role_db: 'id',
  path_db: 'id',
  class_matching_db: 'id',
  class_matching_item_db: 'id',
  class_math_stage_db: 'id',
  class_room_level_db: 'id',
  class_room_role_db: 'id',
  class_room_seat_db: 'id',
  student_stage_db: 'id',
  student_stage_offset_mapping_db: 'offset',
  teacher_stage_db: 'id',
  manicure_model_db: 'id',
  manicure_nail_decoration_db: 'id',
  manicure_part_container_db: 'id',
  manicure_part_db: 'id',
  manicure_part_type_db: 'id',
  manicure_stage_db: 'id',
  cp_animations: 'id',
  cp_items: 'id',
  cp_npc: 'id',
  cp_npc_fixed: 'id',
  cp_test: 'id',
  cp_test_npc: 'id',
  role_test: 'id',
  role_test_answer: 'id',
  role_test_color: 'id',
}

/** How the position in each list table is called when a row is missing. */
export const listTables: Record<keyof ListTables, string> = {
  sign_db: 'idx',
  tag_type_db: 'idx',
  skincare_db: 'idx',
  level_db: 'id',
  pvp_base_award_db: 'idx',
  szz_db: 'renqi',
  caizhuang_db: 'idx',
  paishou_db: 'idx',
  linggan_db: 'idx',
  laji_db: 'idx',
  laji_level_db: 'idx',
  student_stage_score_mapping_db: 'score',
  name_db: 'name',
  random_name_part1_db: 'word',
  random_name_part2_db: 'word',
  en_random_name_part1_db: 'word',
  en_random_name_part2_db: 'word',
  id_random_name_part1_db: 'word',
  id_random_name_part2_db: 'word',
  pt_random_name_part1_db: 'word',
  pt_random_name_part2_db: 'word',
  vi_random_name_part1_db: 'word',
  vi_random_name_part2_db: 'word',
}

/** How the position in a list is called when a row of a grouped table is missing. */
export const groupedTables: Record<keyof GroupedTables, string> = {
  attr_up_db: 'level',
  role_up_db: 'level',
  pvp_db: 'idx',
  manicure_shape_db: 'fid',
  ui_role_anim_db: 'weight',
}
