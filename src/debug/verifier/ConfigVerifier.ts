/*
 * Walks through the configuration tables, follows the references between them and writes an error
 * line for each that leads nowhere or contradicts another value. The checks keep no state and do
 * not depend on one another; `verifyAll` merely calls them in turn. They go on after a finding, so
 * one run shows them all. The item check also starts loading the models of the parts it found
 * complete, which ends after the closing line of the run.
 */
import { mgr3DConfig } from '../../avatar/config/mgr3DConfig'
import { ResLoader } from '../../core/loading/ResLoader'
import { Timer } from '../../core/Timer'
import { Tools } from '../../core/util/Tools'
import { mgrBadWord } from '../../data/activities/mgrBadWord'
import { db } from '../../data/config/db'
import { ItemDbFields } from '../../data/config/ItemDbFields'
import { mgrPart } from '../../data/outfits/mgrPart'
import { PartJumpChecker } from '../../data/outfits/PartJumpChecker'
import { ItemManager } from '../../data/progress/ItemManager'
import type { ItemRow } from '../../data/tables/items'
import { isOutfitPart } from '../../data/ids/ItemType'

/**
 * Part types are counted from 0, so the loop in `testOrder` covers 0 to 14.
 */
const PART_TYPES = 15
const CYCLE_SWITCH = 0

/**
 * A table that is not there counts as empty, so its check reports no rows and still reaches its
 * end line.
 */
const rowsOf = <Row>(table: Record<string, Row> | undefined) => Object.entries(table ?? {})
const outfitParts = (): [string, ItemRow][] => rowsOf(db.get_item_db_map()).filter(([, item]) => isOutfitPart(item))

/**
 * Checks the tables of the running game and writes each finding as an error line. A table or a row that a check needs
 * and misses is named by the database itself.
 */
export class ConfigVerifier {
  static verifyAll(): void {
    console.log('------ 验证开始 ------')
    this.questDb()
    this.nameDb()
    this.itemDb()
    this.testJump()
    this.suitDb()
    this.talkDb()
    this.switchDb()
    this.matConfig()
    this.testOrder()
    this.testPaintData()
    console.log('------ 证完结束 ------')
  }

  static questDb(): void {
    for (const [id, { goals, desc }] of rowsOf(db.get_quest_db_map())) {
      // Quests without a goal or a text have nothing to compare.
      if (!goals.length || !desc) continue
      const goal = db.get_goal_db(goals[0]!)
      // Only the first goal is compared, by looking for its value as digits in the text: a goal of
      // 3 agrees with "do 3" and not with "do 4".
      if (goal && !desc.includes(String(goal.value))) console.error(`任务描述[${id}]可能与目标值不相等.`)
    }
    console.log('验证任务配置表结束!!!')
  }

  static nameDb(): void {
    for (const { name, name1 } of db.get_name_db_arr() ?? []) {
      // Either name can be the bad one, but the line gives `name` in both cases.
      if (!mgrBadWord.checkStr(name) || !mgrBadWord.checkStr(name1)) console.error(`非法名字:${name}`)
    }
    console.log('验证名字配置表结束!!!')
  }

  static itemDb(): void {
    const models = db.get_model_db_map()
    const whole: string[] = []
    // Without the model table every view would look lost, so no part is checked and none is
    // loaded.
    for (const [id, { viewList = [] }] of models ? outfitParts() : []) {
      const missing = viewList.filter((view) => !models![view])
      for (const view of missing) console.error(`部件[${id}]外观[${view}]丢失.`)
      // One lost view keeps the whole part out of the loading below.
      if (!missing.length) whole.push(id)
    }
    console.log('验证物品配置表结束!!!')
    const files = new ResLoader('ConfigVerifier')
    mgrPart.addPartResList(whole, files)
    // Set before loading starts, so that the end cannot be missed.
    files.setLoadingCallback(() => console.log('加载所有模型完成!!!'))
    Timer.callLater(0.5, () => files.loadAll())
  }

  static testJump(): void {
    for (const [id] of outfitParts()) {
      if (PartJumpChecker.getPartJumpType(id) === -1) console.error(`部件跳转异常${id}`)
    }
    console.log('部件跳转验证结束!!!')
  }

  static suitDb(): void {
    const items = db.get_item_db_map()
    for (const [id, { parts }] of rowsOf(db.get_suit_db_map())) {
      // A missing item table is not blamed on each part of each suit.
      for (const part of parts) if (items && !items[part]) console.error(`套装[${id}]部件[${part}]丢失.`)
    }
    console.log('验证套装配置表结束!!!')
  }

  static talkDb(): void {
    const talks = db.get_talk_db_map()
    // Shared by suits and levels. An owner without a talk is in order, and a missing talk table
    // yields no lines here.
    const check = (owner: string, talkId?: string) => {
      if (talks && talkId && !talks[talkId]) console.error(`${owner}对话[${talkId}]丢失.`)
    }
    for (const [id, { talkId }] of rowsOf(db.get_suit_db_map())) check(`套装[${id}]`, talkId)
    // Levels have no id of their own here; the number is the row's place, counted from 0.
    for (const [index, { talkId }] of (db.get_level_db_arr() ?? []).entries()) check(`关卡[${index}]`, talkId)
    console.log('验证对话配置表结束!!!')
  }

  static switchDb(): void {
    for (const [, { type, params = '', delta, duration }] of rowsOf(db.get_switch_db_map())) {
      if (type !== CYCLE_SWITCH) continue
      if (![2, 5].includes(Tools.splitToNumber(params, ':').length)) console.error(`周期开关起始时间有问题:${params}`)
      // Written as a negation so that a missing or non-numeric interval is caught as well, which
      // `delta <= 0` would let through.
      if (!(delta > 0)) console.error(`周期开关间隔有问题:${delta}`)
      // An interval equal to the duration passes. With 0 and a duration of 5, both this line and
      // the one above are written.
      if (delta < duration) console.error(`周期开关间隔小于有效时间:${delta}`)
    }
    console.log('验证开关配置表结束!!!')
  }

  static matConfig(): void {
    for (const [id, records] of rowsOf(mgr3DConfig.dynamicBoneInfos)) {
      // A route can only begin another that is at least as long, so with the shortest first it is
      // enough to compare each with those after it: a is found in a/b. `map` has made a new array,
      // so sorting leaves the records in their order.
      const routes = records.map(({ route }) => route).sort((a, b) => a.length - b.length)
      for (const [i, short] of routes.entries()) {
        for (const [j, long] of routes.entries()) {
          if (i < j && long.startsWith(short)) console.error(`模型[${id}]动态骨骼[${i}:${long}]包含[${j}:${short}]!`)
        }
      }
    }
    console.log('验证动态骨骼配置结束!!!')
  }

  /** Only reports how many parts of each type suit each tag. */
  static testOrder(): void {
    // A tag is the place of its row, counted from 1.
    const tags = (db.get_tag_type_db_arr() ?? []).map((_row, index) => index + 1)
    const { getTag1, getTag2 } = ItemDbFields
    for (let type = 0; type < PART_TYPES; type++) {
      const parts = ItemManager.getOutfitParts(type).map((id) => db.get_item_db(id)!)
      const counts = tags.map(
        (tag) => parts.filter((row) => mgrPart.isMatchTag(tag, getTag1(row), getTag2(row))).length,
      )
      console.log(`type:${type}  match count: ${counts.join(', ')}`)
    }
    console.log('验证订单匹配结束!!!')
  }

  static testPaintData(): void {
    for (const [id, { gid = 0, viewList = [] }] of outfitParts()) {
      if (!db.get_part_type_db(gid)?.paintable) continue
      for (const view of viewList) {
        const model = db.get_model_db(view)
        // Without a model row there is no path by which to look for paint data.
        if (!model || mgrPart.getPaintData(model.resPath)) continue
        console.error(
          `找不到部件[${id}][${view}]的涂抹区域数据，请重新执行脚本[tools/_auto_export_part_paint_area.bat]`,
        )
      }
    }
    console.log('验证模型涂抹区域数据结束!!!')
  }
}
