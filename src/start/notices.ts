/*
 * Shows a fixed notice in the language of the page, with words that are part of the code and need
 * no download. The caller names the case, and the text goes straight to the page without the
 * game's own panels.
 */
import { getPageLanguage, showNotice } from '../engine/host/page'

/** What must be said when not even the text tables can be had; in the browser's language. */
const NOTICES = {
  noGraphics: {
    en: 'This game needs WebGL 2. Please open it in a newer browser.',
    zh: '本游戏需要 WebGL 2，请使用较新的浏览器打开。',
    id: 'Game ini butuh WebGL 2. Buka di browser yang lebih baru, ya.',
    pt: 'Este jogo precisa de WebGL 2. Abra-o em um navegador mais novo.',
    vi: 'Trò chơi cần WebGL 2. Hãy mở bằng trình duyệt mới hơn nhé.',
  },
  noLine: {
    en: 'Waiting for the network …',
    zh: '正在等待网络……',
    id: 'Menunggu jaringan …',
    pt: 'Esperando a rede …',
    vi: 'Đang chờ mạng …',
  },
  noFiles: {
    en: 'The game cannot be loaded just now. Your progress is safe: please try again later.',
    zh: '游戏暂时无法加载。你的进度不会丢失，请稍后再试。',
    id: 'Game belum bisa dimuat. Kemajuanmu aman: coba lagi nanti, ya.',
    pt: 'Não dá para carregar o jogo agora. Seu progresso está salvo: tente mais tarde.',
    vi: 'Chưa tải được trò chơi. Tiến trình vẫn an toàn: hãy thử lại sau nhé.',
  },
} satisfies Record<string, Record<string, string>>

/**
 * The parameter's type comes from the keys of NOTICES, so a misspelt case does not compile.
 */
export function tell(what: keyof typeof NOTICES): void {
  const words: Record<string, string> = NOTICES[what]
  // A language without an entry, such as hi, gets the English words; every notice therefore needs
  // its en text.
  showNotice(words[getPageLanguage()] ?? words.en)
}
