import type { ItemCount } from '../../data/progress/ItemManager'
import type { TalkChoice } from './mgrTalk'

declare module '../../core/MsgHandler' {
  interface Messages {
    TALK_UPDATE_TEXT: void
    TALK_SHOW_BTN: TalkChoice[]
    TALK_UPDATE_ANIM: string
    /** With the script's award, which nobody pays. */
    TALK_FINISH: ItemCount | undefined
  }
}
