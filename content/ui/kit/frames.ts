import { ink, lilacRim, roseRim } from '../draw/colors'
import type { Picture, Pictures } from '../draw/Picture'
import { blur, box, circle, fade, gradient, group, line, path, place } from '../draw/svg'
import { blossom } from './marks'

/** Surfaces that carry other things: dialogs, cards, ribbons, trays, bubbles. */

/** A dialog's frame of lilac enamel round a sheet of paper. */
export function frame(width: number, height: number): string {
  const radius = 40
  const enamel = gradient([
    [0, '#EBDFFF'],
    [0.2, '#CDB4FF'],
    [1, '#AF8CF3'],
  ])
  const light = gradient([
    [0, '#fff', 0.95],
    [0.3, '#fff', 0.25],
    [1, '#fff', 0.35],
  ])
  const paper = gradient([
    [0, '#FFF4EE'],
    [0.12, '#FFFCF8'],
    // Of one colour where it is stretched: a saved picture's faint blocks would grow there.
    [0.3, '#FFF9F4'],
    [0.74, '#FFF9F4'],
    [1, '#FFF3EC'],
  ])
  return (
    box(6, 14, width - 12, height - 8, radius, '#2E0F3A', `opacity=".38" filter="${blur(8)}"`) +
    box(0, 0, width, height, radius, '#5B3499') +
    box(4, 4, width - 8, height - 8, radius - 4, '#8C63D6') +
    box(4, 4, width - 8, height - 14, radius - 4, enamel) +
    box(6, 6, width - 12, height - 18, radius - 6, 'none', `stroke="${light}" stroke-width="2.6"`) +
    box(17, 17, width - 34, height - 40, radius - 15, '#8A61D0') +
    box(19, 20, width - 38, height - 45, radius - 17, paper) +
    box(19, 20, width - 38, height - 45, radius - 17, 'none', 'stroke="#fff" stroke-width="2"')
  )
}

/** A thin stationery line on the paper with sprays of petals in the lower corners: over the upper ones lie titles. */
function petals(width: number, height: number): string {
  const spray =
    path('M2 2C14 0 22 6 24 16C14 17 4 12 2 2Z', '#F7BBD3') +
    path('M6 22C2 32 6 42 16 46C20 37 16 27 6 22ZM22 6C32 2 42 6 46 16C37 20 27 16 22 6Z', '#DCC6F6') +
    circle(29, 29, 3, '#FFD98A')
  const corner = (x: number, flip: number) =>
    group(`transform="translate(${x} ${height - 33}) scale(${flip * 0.62} -0.62)"`, spray)
  return (
    box(33, 34, width - 66, height - 73, 20, 'none', 'stroke="#EFDDF3" stroke-width="2.5"') +
    corner(27, 1) +
    corner(width - 27, -1)
  )
}

const ribbonHues = {
  rose: { top: '#FFA0C4', face: '#F0548F', shade: '#B42765', rim: '#7F174D', tail: '#D23D7C' },
  gold: { top: '#FFE892', face: '#FFB02E', shade: '#C86F0E', rim: '#7F3E08', tail: '#EE9420' },
}

/** Title ribbon; its ends and stitches must not be stretched, so it comes in three widths. */
export function ribbon(width: number, hue: keyof typeof ribbonHues = 'rose', height = 70): string {
  const { top, face, shade, rim, tail } = ribbonHues[hue]
  const edge = `stroke="${rim}" stroke-width="4" stroke-linejoin="round"`
  const end =
    path(`M4 ${height * 0.34}H60V${height * 1.12}H4L22 ${height * 0.73}Z`, fade(tail, shade), edge) +
    path(`M52 ${height}H60V${height * 1.12}Z`, rim, edge)
  const silk = gradient([
    [0, top],
    [0.55, face],
    [1, face],
  ])
  const gloss = gradient([
    [0, '#fff', 0.6],
    [1, '#fff', 0.05],
  ])
  // Whole stitches, as far from the left end as from the right one.
  const stitches = Math.floor((width - 96) / 12)
  const margin = (width - stitches * 12 + 5) / 2
  return (
    // It ends within the picture.
    group(`opacity=".36" filter="${blur(2.6)}"`, box(32, 8, width - 64, height - 2, 12, '#2E0F3A')) +
    end +
    group(`transform="translate(${width} 0) scale(-1 1)"`, end) +
    // Half a point inwards: edges where the sheet's blocks meet would be saved ragged.
    box(38.5, 2, width - 77, height, 14, silk, `stroke="${rim}" stroke-width="4"`) +
    box(43, 7, width - 86, height * 0.36, 9, gloss) +
    line(`M${margin} ${height - 8}H${width - margin}`, '#FFE08A', 2.6, 'stroke-dasharray="7 5" stroke-linecap="round"')
  )
}

export function card(width: number, height: number, selected = false, radius = 22): string {
  // Of one colour but for its foot: a saved picture's faint blocks would grow where it is stretched.
  const light = selected ? '#FFF6FA' : '#FFFFFF'
  const face = gradient([
    [0, light],
    [0.62, light],
    [1, selected ? '#FFE6F0' : '#F8F0FF'],
  ])
  return (
    box(1, 5, width - 2, height - 2, radius, ink, `opacity=".16" filter="${blur(2.5)}"`) +
    box(0, 0, width, height, radius, selected ? '#E04683' : '#C3A3EA') +
    box(3, 3, width - 6, height - 6, radius - 3, selected ? '#FFC3DA' : '#E9DBFB') +
    box(3, 3, width - 6, height - 11, radius - 3, face)
  )
}

/** Scallops of 24 that stand on the edge of a tray. */
function lace(width: number): string {
  const thread = '#A27FDF'
  const count = Math.round(width / 24)
  const step = width / count
  // A scallop more at each end, so that the thread runs on where two strips meet.
  const arcs = Array.from({ length: count + 2 }, (_, i) => `A${step / 2} 11 0 0 0 ${i * step} 7`).join('')
  const holes = Array.from({ length: count }, (_, i) => circle((i + 0.5) * step, 8, 2.6, thread, 'opacity=".75"'))
  return path(`M${-step} -2V7${arcs}V-2Z`, '#fff', `stroke="${thread}" stroke-width="2"`) + holes.join('')
}

/** The enamel of the counter along the bottom of a screen; lace stands on its edge. */
function tray(width: number, height: number): string {
  const enamel = gradient([
    [0, '#D6C0FF'],
    [0.5, '#BB9AF6'],
    [1, '#A37DEB'],
  ])
  return box(0, 0, width, height, 0, enamel) + box(0, 0, width, 4, 0, '#fff')
}

const bubbleSkin = (d: string) =>
  path(d, ink, `transform="translate(0 5)" opacity=".25" filter="${blur(3)}"`) +
  path(d, fade('#FFFFFF', '#FFF1F7'), 'stroke="#8A4FA8" stroke-width="3.4" stroke-linejoin="round"')

/** Its tail stands right, for who speaks beside it. */
function sideBubble(width: number, height: number): string {
  const right = width - 3
  const bottom = height - 3
  return bubbleSkin(
    `M24 3H${width - 24}Q${right} 3 ${right} 24V${height - 66}Q${right + 9} ${height - 68} ${right + 18} ${height - 76}` +
      `Q${right + 14} ${height - 52} ${right} ${height - 42}V${height - 24}Q${right} ${bottom} ${width - 24} ${bottom}` +
      `H24Q3 ${bottom} 3 ${height - 24}V24Q3 3 24 3Z`,
  )
}

function bubble(width: number, height: number, tail: number): string {
  const right = width - 3
  const bottom = height - 3
  return bubbleSkin(
    `M24 3H${width - 24}Q${right} 3 ${right} 24V${height - 24}Q${right} ${bottom} ${width - 24} ${bottom}H${tail + 26}` +
      `Q${tail + 14} ${height + 16} ${tail - 8} ${height + 20}Q${tail + 4} ${height + 8} ${tail} ${bottom}` +
      `H24Q3 ${bottom} 3 ${height - 24}V24Q3 3 24 3Z`,
  )
}

function toast(width: number, height: number): string {
  return (
    box(3, 7, width - 6, height - 2, height / 2, '#2E0F3A', `opacity=".35" filter="${blur(4)}"`) +
    box(0, 0, width, height, height / 2, '#FFC7DD') +
    box(3, 3, width - 6, height - 6, height / 2 - 3, fade('#7B3C86', '#54225F')) +
    blossom(30, height / 2, 1.15, '#FFB6D1') +
    blossom(width - 30, height / 2, 1.15, '#FFB6D1')
  )
}

function tab(selected: boolean): Picture {
  const gloss = gradient([
    [0, '#fff', 0.55],
    [1, '#fff', 0.05],
  ])
  const body = selected
    ? box(0, 0, 150, 74, 18, roseRim) +
      box(3, 3, 144, 72, 15, fade('#FFB1CE', '#F2568F')) +
      box(8, 6, 134, 20, 8, gloss)
    : box(0, 6, 150, 68, 18, '#7E5CC0') + box(3, 9, 144, 66, 15, fade('#F4ECFF', '#D3BEFA'))
  return { width: 150, height: 64, grid: [0, 24, 0, 24], body }
}

/** A pill that shows an amount; its icon and plus sign lie on it. */
function pill(width: number, height: number): string {
  const white = gradient([
    [0, '#F1E6FF'],
    [0.3, '#FFFFFF'],
    [1, '#FFF7FB'],
  ])
  return (
    box(2, 4, width - 4, height - 2, height / 2, ink, `opacity=".28" filter="${blur(3)}"`) +
    box(0, 0, width, height, height / 2, lilacRim) +
    box(3, 3, width - 6, height - 6, height / 2 - 3, white)
  )
}

/**
 * Backdrop of dialogs: darker at the edges, so that the eye goes to the middle. Only its colour changes: a sheet keeps few
 * steps of opacity, and on a whole screen each would be seen as a ring. So coarse a picture has no blocks of its own either.
 */
function mask(): Picture {
  const shade =
    '<radialGradient id="mask" cx=".5" cy=".45" r=".75"><stop offset="0" stop-color="#4A2060"/>' +
    '<stop offset="1" stop-color="#220A30"/></radialGradient>'
  const body = `<defs>${shade}</defs>${box(0, 0, 72, 128, 0, 'url(#mask)', 'opacity=".8"')}`
  return { width: 72, height: 128, finer: 0.25, body }
}

export function frames(): Pictures {
  // Of one colour where it is stretched.
  const well = gradient([
    [0, '#FCE4F3'],
    [0.36, '#F5E2F8'],
    [0.64, '#F5E2F8'],
    [1, '#EDDEFE'],
  ])
  const pictures: Pictures = {
    frame: { width: 180, height: 180, air: 20, grid: [60, 60, 60, 60], body: frame(180, 180) },
    'frame-petal': {
      width: 180,
      height: 180,
      air: 20,
      grid: [78, 78, 82, 78],
      body: frame(180, 180) + petals(180, 180),
    },
    card: { width: 80, height: 74, air: 8, grid: [26, 26, 30, 26], body: card(80, 74) },
    'card-on': { width: 80, height: 74, air: 8, grid: [26, 26, 30, 26], body: card(80, 74, true) },
    /** Tinted square behind the picture of a row. */
    well: { width: 48, height: 48, grid: [18, 18, 18, 18], body: box(0, 0, 48, 48, 16, well) },
    /** Strip behind a detail on paper. */
    strip: { width: 60, height: 58, grid: [0, 28, 0, 28], body: box(0, 0, 60, 58, 29, '#F3E7FC') },
    tray: { width: 48, height: 140, body: tray(48, 140) },
    lace: { width: 576, height: 22, body: place(0, 22, group('transform="scale(1 -1)"', lace(576))) },
    bubble: { width: 160, height: 90, air: 24, grid: [28, 28, 28, 90], body: bubble(160, 90, 46) },
    'bubble-side': { width: 64, height: 112, air: 24, grid: [28, 28, 80, 28], body: sideBubble(64, 112) },
    toast: { width: 180, height: 58, air: 14, grid: [0, 60, 0, 60], body: toast(180, 58) },
    'tab-on': tab(true),
    'tab-off': tab(false),
    pill: { width: 100, height: 42, air: 10, grid: [0, 22, 0, 22], body: pill(100, 42) },
    mask: mask(),
  }
  for (const width of [320, 400, 520]) {
    pictures[`ribbon-${width}`] = { width, height: 70, air: 14, body: ribbon(width) }
    pictures[`ribbon-gold-${width}`] = { width, height: 70, air: 14, body: ribbon(width, 'gold') }
  }
  return pictures
}
