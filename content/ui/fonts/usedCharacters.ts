import { readFileSync } from 'node:fs'
import { join } from 'node:path'
import { fileURLToPath } from 'node:url'
import { listFiles } from '../../workshop/files'

const root = fileURLToPath(new URL('../../../', import.meta.url))
const chinese = /[\u2e80-\u303f\u3400-\u9fff\uff00-\uffef]/g

/** Marks that players type or that stand between any texts. */
const always = '，。！？、：；“”‘’（）《》…—～·￥％＋－×０１２３４５６７８９'

/**
 * The Chinese characters that the game can show: those of the string tables, of the configuration and of texts in code.
 * Others, such as a player's own name, appear in the phone's font.
 */
export function usedChinese(): string {
  const found = new Set(always)
  for (const folder of ['content', 'src']) {
    for (const file of listFiles(join(root, folder))) {
      if (!/\.(ts|json|txt|csv|tsv)$/.test(file) || file.endsWith('.test.ts')) continue
      for (const [character] of readFileSync(join(root, folder, file), 'utf8').matchAll(chinese)) found.add(character)
    }
  }
  return [...found].sort().join('')
}
