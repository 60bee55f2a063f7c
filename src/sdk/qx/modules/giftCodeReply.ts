export interface Goods {
  goodsid: number | string
  count: number
}

export type GiftCodeReply = { code: unknown; goods: Goods[] } | { code: unknown; reason: string }

/**
 * Reads the gift-code service's answer. Code 0 is success, and its message holds the goods as a list written inside a
 * text. Older services do not escape that inner list, so the whole is no JSON until the quotes around it are gone.
 */
export function readGiftCodeReply(text: string): GiftCodeReply {
  const reply = parse(text) ?? parse(text.replace('"[', '[').replace(']"', ']')) ?? {}
  const { code, message } = reply
  if (code !== 0 && code !== '0') return { code: code ?? 0, reason: String(message ?? '') }
  const goods: unknown = typeof message === 'string' && message.startsWith('[') ? parse(message) : message
  return Array.isArray(goods) ? { code, goods } : { code, reason: String(message ?? '') }
}

function parse(text: string): { code?: unknown; message?: unknown } | undefined {
  try {
    return JSON.parse(text)
  } catch {
    return undefined
  }
}
