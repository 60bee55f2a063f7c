import { honey, lilac, mint, rose, sky, text } from '../draw/colors'
import { letters } from '../draw/letters'
import { inFolder, type Picture } from '../draw/Picture'
import { fade, path } from '../draw/svg'

export const scale = 1.5

/** A language's name in its own letters, which the present font may lack, beside a greeting in a speech bubble. */
const language = (name: string, hello: string, hue: readonly string[]): Picture => ({
  width: 300,
  height: 56,
  body:
    path(
      'M22 4H58Q78 4 78 24Q78 44 58 44H30L16 54L18 43Q2 40 2 24Q2 4 22 4Z',
      fade(hue[2]!, hue[3]!),
      `stroke="${hue[5]}" stroke-width="2.5" stroke-linejoin="round"`,
    ) +
    letters(hello, 40, 24, { size: 21, maxWidth: 62, outline: hue[5] }) +
    letters(name, 94, 28, { size: 27, fill: text, anchor: 'start' }),
})

export default inFolder('res/ui/pnl_language', {
  zhcn: language('简体中文', '你好', rose),
  en: language('English', 'Hello', sky),
  id: language('Indonesia', 'Halo', honey),
  pt: language('Português', 'Olá', mint),
  vi: language('Tiếng Việt', 'Chào', lilac),
})
