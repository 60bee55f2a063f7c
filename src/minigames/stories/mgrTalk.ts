import { GameGlobal } from '../../core/GameGlobal'
import { Logger } from '../../core/Logger'
import { MgrBase } from '../../core/MgrBase'
import { mgrSound } from '../../core/mgrSound'
import { MathUtil } from '../../core/util/MathUtil'
import { db } from '../../data/config/db'
import { game_cnf } from '../../data/config/game_cnf'
import type { ItemCount } from '../../data/progress/ItemManager'
import { type Line, linesOf, readCommand } from './talkScript'

export interface TalkLine extends Line {
  bLeft: boolean
}
export interface TalkChoice {
  btnText: string
  cmd: string | undefined
}

const PLAYER = 'main'
/** From so many letters on, a line takes the full time to read. */
const LONG_LINE = 20

function commandsOf(talkId: string): string[] {
  const row = db.get_talk_db(talkId)
  if (!row) Logger.error(`mgrTalk: "${talkId}" is not in talk_db`)
  return row?.cmds ?? []
}

/** Reads one conversation at a time, line by line. It draws nothing: panels hear of each line and ask for the next. */
export class mgrTalk extends MgrBase {
  /** What has been said so far. */
  static talkTexts: TalkLine[] = []
  static awardItem: ItemCount | undefined
  static isDone = false
  private static _cmds: string[] = []
  private static _cmdIdx = 0

  static startTalk(talkId: string): void {
    const { awardItem, itemCount = 0 } = db.get_talk_db(talkId) ?? {}
    this.talkTexts = []
    this.awardItem = awardItem ? { itemId: awardItem, count: itemCount } : undefined
    this.gotoTalk(talkId)
  }

  /** Goes on with another script; the lines so far and the award stay. */
  static gotoTalk(talkId: string): void {
    this._cmds = commandsOf(talkId)
    this._cmdIdx = 0
    this.isDone = false
    this.next()
  }

  /** Reads on up to a line, a choice or the end. */
  static next(): void {
    while (this._cmdIdx < this._cmds.length) {
      const command = readCommand(this._cmds, this._cmdIdx)
      this._cmdIdx += command.length
      if (command.kind === 'line') return this.say(command.line)
      if (command.kind === 'btn') return this.offer(command.args)
      if (command.kind === 'sound') mgrSound.playSound(command.args[0]!)
      else GameGlobal.sendMsg('TALK_UPDATE_ANIM', command.args[0]!)
    }
    this.endTalk()
  }

  /** Another speaker stands on the other side; a narration stays where the last line was. */
  private static say(line: Line): void {
    const last = this.talkTexts.at(-1)
    const staysPut = !line.roleId || line.roleId === last?.roleId
    this.talkTexts.push({ ...line, bLeft: !last || last.bLeft === staysPut })
    GameGlobal.sendMsg('TALK_UPDATE_TEXT')
  }

  private static offer(choices: string[]): void {
    const buttons = choices.map((choice) => choice.split(';')).map(([btnText = '', cmd]) => ({ btnText, cmd }))
    GameGlobal.sendMsg('TALK_SHOW_BTN', [buttons])
  }

  static endTalk(): void {
    if (this.isDone) return
    this.isDone = true
    GameGlobal.sendMsg('TALK_FINISH', this.awardItem)
  }

  /** The pictures of a script's speakers, each once. */
  static getTalkResList(talkId: string): string[] {
    const pictures = linesOf(commandsOf(talkId)).flatMap((line) => Object.values(this.getPictures(line)))
    return [...new Set(pictures)].filter((path) => path !== undefined)
  }

  /** A speaker who has a standing figure also has a face for each mood, which is laid over it. */
  static getPictures({ roleId, anim }: Line): { figure?: string; face?: string } {
    const role = roleId ? db.get_role_db(roleId) : undefined
    if (roleId && !role) Logger.error(`mgrTalk: the speaker "${roleId}" is not in role_db`)
    return { figure: role?.standing ?? role?.image, face: anim ? role?.faces?.[anim] : undefined }
  }

  /** With whom the player talks. */
  static getTalkRoleId(talkId: string): string | undefined {
    return linesOf(commandsOf(talkId)).find(({ roleId }) => roleId && roleId !== PLAYER)?.roleId
  }

  /** Seconds that it takes to read. */
  static getTextShowTime(text: string): number {
    return game_cnf.role_talk_delta * MathUtil.clamp01(text.length / LONG_LINE)
  }
}
