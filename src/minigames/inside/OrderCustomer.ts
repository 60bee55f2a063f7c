import type { Image } from '../../engine/2d/Image'
import { mgrSound } from '../../core/mgrSound'
import { MOST_STARS } from '../../data/activities/mgrInside'
import { db } from '../../data/config/db'
import { UIHelper } from '../../ui/toolkit/UIHelper'
import type { OrderSheet } from './OrderSheet'

type Mood = 'calm' | 'sad' | 'glad'

const GLAD_SOUND = 'mj_01'

/** The customer's head on her order: she beams at a good choice, and is sad when it is too dear or all falls short. */
export class OrderCustomer {
  private readonly head: Image
  private readonly roleId: string
  private mood: Mood = 'calm'

  /** Her faces lie beside her usual head. */
  static faceOf(roleId: string, mood: Mood): string | undefined {
    return db.get_role_db(roleId)?.head.replace(/\.png$/, `_${mood}.webp`)
  }

  constructor(head: Image, roleId: string) {
    this.head = head
    this.roleId = roleId
    head.skin = OrderCustomer.faceOf(roleId, 'calm')
  }

  answer({ stars, moneyLeft, usedItem }: OrderSheet): void {
    const isFinal = moneyLeft < 0 || usedItem.every(Boolean)
    const mood = stars === MOST_STARS ? 'glad' : isFinal && stars < MOST_STARS - 1 ? 'sad' : 'calm'
    if (mood === this.mood) return
    this.mood = mood
    this.head.skin = OrderCustomer.faceOf(this.roleId, mood)
    UIHelper.playBigSmallOnce(this.head, 1, mood === 'glad' ? 1.25 : 1.08, 0.14)
    if (mood === 'glad') mgrSound.playTalk(GLAD_SOUND)
  }
}
