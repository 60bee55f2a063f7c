import { createHash } from 'node:crypto'

/** The strictest content policy under which a published page plays, as the value of the header that a host sends. */
export function contentPolicy(page: string): string {
  const own = (element: string) =>
    [...page.matchAll(new RegExp(`<${element}>(.*?)</${element}>`, 'gs'))].map(
      ([, text]) => `'sha256-${createHash('sha256').update(text!).digest('base64')}'`,
    )
  return [
    `default-src 'self'`,
    ['script-src', `'self'`, 'blob:', ...own('script')].join(' '),
    ['style-src', ...own('style')].join(' '),
    'img-src data:',
    `worker-src 'self'`,
    `object-src 'none'`,
    `base-uri 'none'`,
  ].join('; ')
}
