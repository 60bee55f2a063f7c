/*
 * Simulates cross-promotion: lists of other games, jumps to them and recommendation areas drawn as
 * reference rectangles. Lists and jumps work on the entries in the channel info, which must be
 * filled before such a command arrives. A list hands out clones, whereas a jump looks up the entry
 * itself and marks it there once its reward is given. The recommendation and grid commands answer
 * first and touch their rectangles only after a success.
 */
import type { JumpInfoEntry } from '../channel/QXChannelInfo'
import { QXSdkConst } from '../QXSdkConst'
import { random } from '../tools/random'
import { clone } from '../tools/values'
import { DemoPart } from './DemoPart'

interface JumpRequest {
  gameIndex: string | number
  type: string
  userData?: string
  count?: number
}

/** Simulated lists of the maker's other games, and jumps to them with a reward for the first one. */
export class DemoJumps extends DemoPart {
  /**
   * Names of the recommendation rectangles opened so far, since the close command names none and
   * has to hide them all. As a set it holds a type opened twice only once.
   */
  private openedRects = new Set<string>()

  listen(): void {
    this.take(QXSdkConst.CMD_OPEN_JUMP, (request) => this.openList(request))
    this.take(QXSdkConst.CMD_JUMP_OTHER_GAME, (request) => this.jump(request))
    this.take(QXSdkConst.CMD_OPEN_RECOMMENDATION, (request) => this.openRecommendation(request))
    this.take(QXSdkConst.CMD_CLOSE_RECOMMENDATION, () => {
      const { ok, code, msg } = this.decide('模拟关闭交叉推荐 确定（成功） 取消（失败）')
      this.response(QXSdkConst.CMD_CLOSE_RECOMMENDATION_RESULT, { code, msg })
      if (ok) for (const name of this.openedRects) this.sdk.moduleCheckerManager.hideReferenceRect(name)
    })
    // Without a style the rectangle lands at 0, 0. The grid has one fixed name, so closing needs
    // no record of what was opened.
    this.take(QXSdkConst.CMD_OPEN_GRID_AD, ({ style = { x: 0, y: 0 }, userData }) => {
      const { ok, code, msg } = this.decide('模拟开启交叉推荐 确定（成功） 取消（失败）')
      this.response(QXSdkConst.CMD_OPEN_GRID_AD_RESULT, { code, msg, userData })
      if (ok) this.sdk.moduleCheckerManager.showReferenceRect('Grid', style.x, style.y, 80, 120, 0, 1)
    })
    this.take(QXSdkConst.CMD_CLOSE_GRID_AD, ({ userData }) => {
      const { ok, code, msg } = this.decide('模拟关闭交叉推荐 确定（成功） 取消（失败）')
      this.response(QXSdkConst.CMD_CLOSE_GRID_AD_RESULT, { code, msg, userData })
      if (ok) this.sdk.moduleCheckerManager.hideReferenceRect('Grid')
    })
  }

  private openList({ type, userData, count }: JumpRequest): void {
    const { ok, code, msg } = this.decide('模拟打开互推成功 确定（成功） 取消（失败）')
    // The type 'single' overrules the count. A refusal sends an empty list, so the member is
    // present either way.
    const jumpInfo = ok ? pickEntries(this.sdk.channelInfo.jumpInfo, type === 'single' ? 1 : count) : []
    this.response(QXSdkConst.CMD_OPEN_JUMP_RESULT, { code, msg, type, userData, jumpInfo })
  }

  private jump({ gameIndex, type, userData }: JumpRequest): void {
    const answer = (code: 0 | 1, msg: string) =>
      this.response(QXSdkConst.CMD_JUMP_OTHER_GAME_RESULT, { code, msg, userData })
    // Entries keep their index as a text; the conversion lets a game ask for 4 as well as '4'.
    const entry = this.sdk.channelInfo.jumpInfo.find(({ index }) => index === String(gameIndex))
    if (!entry) return answer(0, 'gameIndex错误，互推游戏未找到')
    const { ok, code, msg } = this.decide('模拟跳转游戏 确定（成功） 取消（失败）')
    // The jump is answered before the reward is considered. A rewarded jump thus yields two result
    // commands, the second after a question of its own.
    answer(code, msg)
    if (ok && type === 'reward') this.reward(entry, userData)
  }

  /** Each game rewards one jump in a run. */
  private reward(entry: JumpInfoEntry, userData?: string): void {
    const answer = (code: 0 | 1, msg: string, rewards: unknown[] = []) =>
      this.response(QXSdkConst.CMD_JUMP_OTHER_GAME_REWARD_RESULT, { code, msg, userData, rewards })
    const { ok, msg } = this.decide('模拟跳转成功 确定（发奖） 取消（不发奖）')
    if (!ok) return answer(0, '模拟：跳转未完成，不能发奖')
    if (entry.bReceived) return answer(0, '已领取')
    // The mark sits on the entry in the channel info, so a second jump to the same game finds it
    // and gets code 0 with no rewards. A refusal returns earlier and leaves the reward open for
    // another try.
    entry.bReceived = true
    answer(1, msg, entry.rewards)
  }

  private openRecommendation({ typeId = 0, style }: { typeId?: number; style?: { left: number; top: number } }): void {
    const { ok, code, msg } = this.decide('模拟开启交叉推荐 确定（成功） 取消（失败）')
    this.response(QXSdkConst.CMD_OPEN_RECOMMENDATION_RESULT, { code, msg })
    // The success has been answered by now; without a style there is no place to draw, so no
    // rectangle is shown or remembered.
    if (!ok || !style) return
    const name = `R${typeId}`
    this.openedRects.add(name)
    this.sdk.moduleCheckerManager.showReferenceRectFromViewPoint(name, style.left + 28, style.top + 28, 80, 80)
  }
}

/** Picks entries at random and keeps their order; without a count all of them. */
export function pickEntries(entries: JumpInfoEntry[], count?: number): JumpInfoEntry[] {
  // Works on positions and strikes out random ones until enough are left; the rest stay in
  // ascending order. Of ten entries with count 3, seven are struck out. A count of 0, a negative
  // one or 99 strikes out nothing.
  const places = [...entries.keys()]
  const wanted = count && count > 0 ? count : entries.length
  while (places.length > wanted) places.splice(random(places.length) - 1, 1)
  // Clones keep the game's changes away from the originals, on which the received mark is kept.
  return places.map((place) => clone(entries[place]!))
}
