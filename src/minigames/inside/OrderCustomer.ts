import type { Image } from '../../engine/2d/Image'
import type { Node } from '../../engine/2d/Node'
import { mgrSound } from '../../core/mgrSound'
import { MOST_STARS } from '../../data/activities/mgrInside'
import { db } from '../../data/config/db'
import { SoundId } from '../../data/ids/SoundId'
import { TweenUtil } from '../../ui/toolkit/TweenUtil'
import { UIHelper } from '../../ui/toolkit/UIHelper'
import type { OrderSheet } from './OrderSheet'

/** The customer's head on her order: she beams at a perfect one, and weeps when it is too dear or falls far short. */
export class OrderCustomer {
  private readonly head: Image
  private readonly tears: Node
  private readonly faces: string[]
  private mood: 'calm' | 'sad' | 'glad' = 'calm'

  /** The calm one and the glad one; they lie beside her usual head. */
  static facesOf(roleId: string): string[] {
    const usual = db.get_role_db(roleId)?.head ?? ''
    return ['calm', 'glad'].map((mood) => usual.replace(/\.png$/, `_${mood}.webp`))
  }

  constructor(head: Image, tears: Node, roleId: string) {
    this.head = head
    this.tears = tears
    this.faces = OrderCustomer.facesOf(roleId)
    head.skin = this.faces[0]
  }

  answer({ stars, moneyLeft, usedItem }: OrderSheet): void {
    const { head } = this
    const isFinal = moneyLeft < 0 || usedItem.every(Boolean)
    const mood = stars === MOST_STARS ? 'glad' : isFinal && stars < MOST_STARS - 1 ? 'sad' : 'calm'
    if (mood === this.mood) return
    this.mood = mood
    TweenUtil.clearTween(head)
    head.scale(1).rotation = 0
    head.skin = this.faces[mood === 'glad' ? 1 : 0]
    this.tears.visible = mood === 'sad'
    if (mood === 'sad') UIHelper.playRotShake(head, 0.4)
    if (mood !== 'glad') return
    UIHelper.playBigSmallOnce(head, 1, 1.25, 0.14)
    mgrSound.playTalk(SoundId.LAUGHS)
  }
}
