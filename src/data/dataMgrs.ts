import { mgrI18n } from '../core/mgrI18n'
import { mgrBadWord } from './mgrBadWord'
import { mgrCat } from './mgrCat'
import { mgrColorEgg } from './mgrColorEgg'
import { mgrDailyQuest } from './mgrDailyQuest'
import { mgrLevel } from './mgrLevel'
import { mgrOffline } from './mgrOffline'
import { mgrPart } from './mgrPart'
import { mgrRank } from './mgrRank'
import { mgrRole } from './mgrRole'
import { mgrSign } from './mgrSign'
import { mgrSuit } from './mgrSuit'

/** The managers of the boot order that need no screen. */
export const dataMgrs = {
  mgrBadWord,
  mgrRank,
  mgrLevel,
  mgrSign,
  mgrDailyQuest,
  mgrRole,
  mgrPart,
  mgrSuit,
  mgrCat,
  mgrOffline,
  mgrColorEgg,
  mgrI18n,
}
