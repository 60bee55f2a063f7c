import type { WebFont } from '../../../src/engine/2d/fontFormat'
import type { FontName } from '../draw/letters'

/** One file of the game's fonts: which letters it takes from which source, and how the page declares it. */
export interface WebFontSource extends Omit<WebFont, 'url'> {
  source: FontName
  characters: 'latin' | 'chinese'
}

type Script = Pick<WebFontSource, 'characters' | 'languages'>
const latin: Script = { characters: 'latin' }
const chinese: Script = { characters: 'chinese', languages: ['zhcn', 'zhtw'] }

export const webFonts: Record<string, WebFontSource> = {
  'display-latin': { family: 'Display', weight: '800', source: 'displayLatin', ...latin },
  'body-latin': { family: 'Body', weight: '600', source: 'textLatin', ...latin },
  // Declared as heavy as it is asked for: thickened by the browser, the playful face clogs.
  'display-chinese': { family: 'DisplayZh', weight: '800', source: 'displayChinese', ...chinese },
  'label-chinese': { family: 'BodyZh', weight: '800', source: 'labelChinese', ...chinese },
  'body-chinese': { family: 'BodyZh', weight: '600', source: 'textChinese', ...chinese },
}

const range = (from: number, to: number) =>
  Array.from({ length: to - from + 1 }, (_, i) => String.fromCodePoint(from + i)).join('')

/** Latin with all Vietnamese and Portuguese letters, marks, arrows and currency signs, and the blank of outlined words. */
export const latinLetters =
  range(0x20, 0x7e) +
  range(0xa0, 0x17f) +
  'ƠơƯư' +
  range(0x1ea0, 0x1ef9) +
  '\u200a' +
  range(0x2010, 0x2026) +
  '‹›€₫₹™←↑→↓−×÷\u0300\u0301\u0303\u0309\u0323'
