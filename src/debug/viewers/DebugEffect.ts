/*
 * Lists the configured effects by path and plays the one that is tapped on a turntable. The filter
 * narrows the same sorted ids, and the label shows which id was played last.
 */
import { GameGlobal } from '../../core/GameGlobal'
import { db } from '../../data/config/db'
import type { TextInput } from '../../engine/2d/TextInput'
import { DebugUI } from '../kit/DebugUI'
import type { TextList } from '../kit/TextList'
import { TurntablePanel } from '../kit/TurntablePanel'

const FOLDER = 'res/_unity/Conventional/'

const pathOf = (id: string) => db.get_effect_db(id)!.res

/** Plays any particle effect. */
export class DebugEffect extends TurntablePanel {
  override resourceName = 'DebugEffect'
  effects!: TextList<string>
  filter!: TextInput
  private readonly idLabel = DebugUI.create_label(GameGlobal.canvasWidth - 400, 10)
  private effectId: string | undefined

  override buildUi(): void {
    this.createTurntable(-15)
    this.add(this.idLabel).text = 'none'
    const ids = Object.keys(db.get_effect_db_map() ?? {}).sort()
    this.effects = this.addList({
      x: GameGlobal.canvasWidth - 190,
      y: 100,
      width: 180,
      height: 500,
      // Cuts a fixed 24 characters without looking at them, so paths are expected to begin with
      // `FOLDER`.
      text: (id) => pathOf(id).slice(FOLDER.length),
      onTap: (id) => this.play(id),
    })
    this.effects.show(ids)
    // Searches the whole path, including the folder that the list leaves out, and starts from all
    // ids each time, so a shorter text brings entries back.
    this.filter = this.addFilter((text) => this.effects.show(ids.filter((id) => pathOf(id).includes(text))))
    this.listenToKeys(this.takeLight())
  }

  private play(id: string): void {
    // Another effect replaces the old one; tapping the same id again keeps it and plays it once
    // more.
    if (this.effectId && this.effectId !== id) this.removeEffect(this.effectId)
    this.idLabel.text = this.effectId = id
    this.getEffect(id).play()
  }
}
