/*
 * Builds a dialog on a screen-wide shadow, with a clipped view that holds a draggable list of
 * rows. Everything hangs from the shadow, so destroying it closes the picker.
 */
import { scaleInRange } from '../../tools/values'
import type { Choice } from '../CheckerItem'
import type { DebugSurface } from './DebugSurface'
import type { PanelTaste } from './MCPanel'
import { scrollByDrag } from './scrollByDrag'

const ROW = 40
const GAP = 4

/** Grows with the choices, from 8 rows up to 18. */
export function pickerHeight(choices: number): number {
  // 396 pixels over 9 choices are 44 for each, one row with its gap.
  return scaleInRange(choices, 8.5, 17.5, 430, 826)
}

/** A list to choose from; a tap beside it closes it. */
export function openPicker(
  surface: DebugSurface,
  { picker: taste, shadow: shade, shrinks }: PanelTaste,
  title: string,
  choices: readonly Choice[],
  onChoose: (value: unknown) => void,
  keepOpen: boolean,
): void {
  const shadow = surface.box(null, { width: surface.width, height: surface.height }, shade)
  shadow.onTouch((touch) => {
    if (touch === 'click') shadow.destroy()
  })
  const [width, height] = [surface.width - 100, pickerHeight(choices.length)]
  const dialog = surface.box(shadow, { x: 50, y: (surface.height - height) / 2, width, height }, '#a7a7a7ff')
  // Takes touches on the dialog itself, which would otherwise count as taps on the shadow and
  // close it.
  dialog.onTouch(() => {})
  surface.label(dialog, {
    ...taste.title,
    x: 5,
    width: width - 10,
    text: title || taste.title.text,
    color: '#ffffff',
    shrink: shrinks,
  })

  const area = { x: 5, y: taste.listTop, width: width - 10, height: height - taste.listTop - 5 }
  const view = surface.box(dialog, area, '#616161ff')
  surface.clip(view)
  const listHeight = choices.length * (ROW + GAP)
  // Fills the view even with few choices, so that touches below the last row still meet the list.
  const list = surface.box(view, { width: area.width, height: Math.max(listHeight, area.height) })
  // A list 880 high in an area of 771 stops at -109; one that fits gives 0 and stays put.
  scrollByDrag(list, () => Math.min(0, area.height - listHeight))
  for (const [index, choice] of choices.entries()) {
    const row = surface.box(list, { y: index * (ROW + GAP), width: area.width, height: ROW }, '#0000003f')
    surface.label(row, { x: 5, y: 7, text: choice.text.trimEnd(), fontSize: 20, color: '#ffffff' })
    row.onTouch((touch) => {
      if (touch !== 'click') return
      // Closes before the callback runs, so a dialog opened by the callback comes after this one
      // is gone.
      if (!keepOpen) shadow.destroy()
      onChoose(choice.value)
    })
  }
}
