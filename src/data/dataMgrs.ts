import { mgrI18n } from '../core/texts/mgrI18n'
import { mgrBadWord } from './activities/mgrBadWord'
import { mgrCat } from './activities/mgrCat'
import { mgrColorEgg } from './activities/mgrColorEgg'
import { mgrDailyQuest } from './activities/mgrDailyQuest'
import { mgrInside } from './activities/mgrInside'
import { mgrLevel } from './activities/mgrLevel'
import { mgrOffline } from './activities/mgrOffline'
import { mgrOutside } from './activities/mgrOutside'
import { mgrPart } from './outfits/mgrPart'
import { mgrRank } from './activities/mgrRank'
import { mgrRole } from './role/mgrRole'
import { mgrSign } from './activities/mgrSign'
import { mgrSuit } from './outfits/mgrSuit'

/** The managers of the boot order that need no screen. */
export const dataMgrs = {
  mgrBadWord,
  mgrRank,
  mgrLevel,
  mgrSign,
  mgrDailyQuest,
  mgrRole,
  mgrInside,
  mgrOutside,
  mgrPart,
  mgrSuit,
  mgrCat,
  mgrOffline,
  mgrColorEgg,
  mgrI18n,
}
