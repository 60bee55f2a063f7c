/*
 * Draws a dialog of fixed size in the middle of a shadow that covers the surface and takes the
 * touches beside it. Unlike in the picker, a tap on the shadow does not close it; only the buttons
 * do. The shadow is returned because it carries the whole prompt, so the caller can watch that one
 * node.
 */
import type { DebugNode, DebugSurface } from './DebugSurface'
import type { PanelTaste } from './MCPanel'

const SIZE = { width: 460, height: 320 }
const BUTTON = { width: 160, height: 56, gap: 30 }

/** Middle of each button of a centred row, from the dialog's left edge. */
export function buttonMiddles(count: number): number[] {
  // Two buttons make a row of 350, which leaves 55 on each side and puts the middles at 135 and
  // 325.
  const row = BUTTON.width * count + BUTTON.gap * (count - 1)
  return Array.from({ length: count }, (_, index) => {
    return (SIZE.width - row) / 2 + BUTTON.width * (index + 0.5) + BUTTON.gap * index
  })
}

/** A message with buttons; a button closes it, unless its callback returns true. */
export function openPrompt(
  surface: DebugSurface,
  { prompt: taste, shadow: shade, shrinks: shrink }: PanelTaste,
  title: string,
  text: string,
  buttons: readonly string[],
  callbacks: readonly ((() => unknown) | undefined)[],
): DebugNode {
  const shadow = surface.box(null, { width: surface.width, height: surface.height }, shade)
  shadow.onTouch(() => {})
  const corner = { x: (surface.width - SIZE.width) / 2, y: (surface.height - SIZE.height) / 2 }
  const dialog = surface.picture(shadow, { ...corner, ...SIZE }, 'bg_01', taste.edges[0])
  const centred = { x: 25, width: SIZE.width - 50, align: 'center' as const, shrink }
  surface.label(dialog, { ...centred, ...taste.title, text: title || '标题', fontSize: 32, color: '#262626' })
  const words = {
    text: text || taste.content.text,
    height: taste.content.height,
    fontSize: 24,
    color: '#606060',
    wrap: true,
  }
  const content = surface.label(dialog, { ...centred, ...words })
  // Placed only now because the label's height may depend on how its text wraps: with a middle of
  // 145, a text 60 high starts at 115.
  content.y = taste.content.middle - content.height / 2

  for (const [index, middle] of buttonMiddles(buttons.length).entries()) {
    const { width, height } = BUTTON
    const place = { x: middle - width / 2, y: SIZE.height - 50 - height / 2, width, height }
    const button = surface.picture(dialog, place, 'btn_01', taste.edges[1])
    const label = buttons[index] || `按钮${index + 1}`
    surface.label(button, { y: 8, width, text: label, fontSize: 30, color: '#ffffff', align: 'center' })
    button.onTouch((touch) => {
      if (touch === 'began') button.setScale(1.1)
      else if (touch !== 'moved') button.setScale(1)
      // The callback runs before the prompt closes. A button without a callback gives undefined
      // and closes it, too; only exactly true keeps it open.
      if (touch === 'click' && callbacks[index]?.() !== true) shadow.destroy()
    })
  }
  return shadow
}
