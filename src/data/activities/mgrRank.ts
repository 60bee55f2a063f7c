import { FileRecord } from '../../core/FileRecord'
import { GameGlobal } from '../../core/GameGlobal'
import { Language } from '../../core/texts/Language'
import { MathUtil } from '../../core/util/MathUtil'
import { MgrBase } from '../../core/MgrBase'
import { mgrI18n } from '../../core/texts/mgrI18n'
import type { NameTable } from '../../core/texts/mgrI18n'
import { Tools } from '../../core/util/Tools'

const SCORE_KEY = 'KEY_PLAYER_SCORE'
const UID_KEY = 'KEY_UID'
const HEAD_KEY = 'KEY_RANK_HEAD'
const NAME_KEY = 'player_name'
const FILE = 'FILE_RANK'
const ROWS = 20
const HEAD_ROWS = 3
const HEADS = 18
/** Draws that may give the player's own name before it is taken all the same. */
const MAX_DRAWS = 20

/** Contest stars, the doll's level, popularity at the fashion show. */
const BOARDS = [
  { maxScore: 25, rankOf: (missing: number) => 1 + Math.floor(100 * missing ** 2) },
  { maxScore: 100, rankOf: (missing: number) => Math.floor(missing ** 2.4) + 1 },
  { maxScore: 20000, rankOf: (missing: number) => Math.floor(missing ** 1.1) + 1 },
]
const OTHER_MAX_SCORE = 9999

export interface RankRow {
  name: string
  rank: number
  score: number
  /** Of the player's own row. */
  uid: string
  headUrl: string
  selfFlag: boolean
  /** Her outfit, once somebody has looked at it. */
  data1?: string[]
}

/** Three leaderboards, each made around the player's best score with rivals drawn by chance. */
export class mgrRank extends MgrBase {
  static uid = ''
  static playerName = ''
  static rankDatas: RankRow[][] = []
  static playerRankData: (RankRow | undefined)[] = []
  static headRankData: (RankRow[] | undefined)[] = []
  private static scores: (number | null)[] = []

  static override onload(): void {
    this.scores = FileRecord.getData(SCORE_KEY) ?? []
    FileRecord.setData(SCORE_KEY, this.scores)
    this.uid = FileRecord.getData(UID_KEY) ?? this.makeUid()
    this.headRankData = FileRecord.getData(HEAD_KEY) ?? []
    this.rankDatas = FileRecord.getDataFromFile<RankRow[][]>(FILE) ?? BOARDS.map(() => [])
    const name = FileRecord.getData<string>(NAME_KEY)
    this.playerRankData = this.rankDatas.map((rows) => (name ? rows?.find((row) => row.name === name) : undefined))
  }

  static setPlayerName(): void {
    this.playerName = FileRecord.getData(NAME_KEY) ?? ''
    if (this.playerName) return
    this.playerName = this.getRandomName()
    FileRecord.setData(NAME_KEY, this.playerName)
  }

  static getRandomName(): string {
    const [first, second] = nameTables()
    let name = ''
    for (let draw = 0; draw < MAX_DRAWS; draw++) {
      name = `${MathUtil.randomFromArray(first) ?? ''}${MathUtil.randomFromArray(second) ?? ''}`
      if (name !== this.playerName) break
    }
    return name
  }

  static getRandomHead(): string {
    return String(MathUtil.random(HEADS))
  }

  /** Offers a score; one that is at least as good as the best so far lets the board be made anew. */
  static commit(score: number, board = 0): void {
    const offered = Math.max(1, score)
    if ((this.scores[board] ?? 0) > offered) return
    this.scores[board] = offered
    FileRecord.setData(SCORE_KEY, this.scores)
    this.playerRankData[board] = undefined
    if (!this.rankDatas[board]?.length) return
    this.rankDatas[board] = []
    FileRecord.setDataToFile(FILE, this.rankDatas)
  }

  static getPlayerScore(board: number): number {
    return this.scores[board] ?? 0
  }

  static requestRankData(board = 0): void {
    const max = this._getMaxScore(board)
    const score = Math.min(this.getPlayerScore(board) || 1, max)
    const rank = this._calcRank(board, score)
    // The tables of names may have come after the main screen.
    if (!this.playerName) this.setPlayerName()
    const own = { name: this.playerName, rank, score, uid: this.uid, headUrl: '1', selfFlag: true }
    this.playerRankData[board] = own
    const rows = rank === 1 ? this.boardFromTop(own) : this.boardAround(own, board)
    this.rankDatas[board] = rows
    if (rank === 1 || !this.headRankData[board]?.[0]?.name) {
      // No two faces on the podium are the same.
      const first = MathUtil.random(HEADS)
      const heads = Array.from({ length: HEAD_ROWS }, (_, place) => {
        const headUrl = String(((first + (place * HEADS) / HEAD_ROWS) % HEADS) + 1)
        return { ...this.rival(max, 1), headUrl }
      })
      this.headRankData[board] = own.rank === 1 ? rows.slice(0, HEAD_ROWS) : heads
      FileRecord.setData(HEAD_KEY, this.headRankData)
    }
    GameGlobal.sendMsg('RECEIVE_RANK_DATA')
    GameGlobal.sendMsg('RECEIVE_SELF_RANK_DATA')
    FileRecord.setDataToFile(FILE, this.rankDatas)
  }

  static _getMaxScore(board: number): number {
    return BOARDS[board]?.maxScore ?? OTHER_MAX_SCORE
  }

  /** 1 for the first rank, 0 for the worst. */
  static getRankPercent(board: number, rank: number): number {
    const worst = this._calcRank(board, 0)
    return MathUtil.clamp01((rank - worst) / (1 - worst))
  }

  private static _calcRank(board: number, score: number): number {
    const missing = Math.max(0, this._getMaxScore(board) - score)
    return (BOARDS[board] ?? BOARDS[2]!).rankOf(missing)
  }

  private static boardFromTop(own: RankRow): RankRow[] {
    const rivals = Array.from({ length: ROWS - 1 }, (_, index) => this.rival(own.score, index + 2))
    return [own, ...rivals]
  }

  /** One rival is just ahead; the player stands anywhere among those of her own score. */
  private static boardAround(own: RankRow, board: number): RankRow[] {
    const ahead = Math.min(this._getMaxScore(board), own.score + 1)
    const rank = this._calcRank(board, ahead)
    const rivals = Array.from({ length: ROWS - 2 }, () => this.rival(own.score, 0))
    const others = MathUtil.shuffle([own, ...rivals])
    for (const [index, row] of others.entries()) row.rank = rank + index + 2
    return [this.rival(ahead, rank), ...others]
  }

  private static rival(score: number, rank: number): RankRow {
    return { name: this.getRandomName(), rank, score, uid: '', headUrl: this.getRandomHead(), selfFlag: false }
  }

  private static makeUid(): string {
    const uid = GameGlobal.H5_TEST ? `uid_${Tools.formatFullTime()}_${MathUtil.random(1000)}` : Tools.generateUUID()
    FileRecord.setData(UID_KEY, uid)
    return uid
  }
}

/** The two halves of names in the player's language, or in another one whose tables are there. */
function nameTables(): [string[], string[]] {
  const { zhcn1, zhcn2, en1, en2, id1, id2, vi1, vi2, pt1, pt2 } = mgrI18n
  const tables = new Map<Language, [NameTable | undefined, NameTable | undefined]>([
    [Language.zhcn, [zhcn1, zhcn2]],
    [Language.en, [en1, en2]],
    [Language.id, [id1, id2]],
    [Language.vi, [vi1, vi2]],
    [Language.pt, [pt1, pt2]],
  ])
  const language = mgrI18n.getLanguage()
  const own = tables.get(language === Language.zhtw ? Language.zhcn : language)
  const found = [own, tables.get(Language.en), ...tables.values()].find((pair) => pair?.[0]?.values && pair[1]?.values)
  return found ? [found[0]!.values, found[1]!.values] : [[], []]
}
