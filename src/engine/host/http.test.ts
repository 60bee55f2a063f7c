import { expect, test } from 'vitest'
import { isServiceAddress, requestText } from './http'
import { serve } from './testServer'

/** Every report of one request, also those that come late. */
async function outcomes(url: string, timeoutMillisecond = 5000): Promise<string[]> {
  const reports: string[] = []
  await new Promise<void>((resolve) => {
    const report = (outcome: string) => {
      reports.push(outcome)
      resolve()
    }
    requestText({ url, timeoutMillisecond, success: (text) => report(`success ${text}`), fail: report })
  })
  await new Promise((resolve) => setTimeout(resolve, 200))
  return reports
}

test('each request ends in exactly one outcome', async () => {
  const service = await serve(({ url }, response) => {
    if (url === '/fine') response.end('text')
    if (url === '/broken') response.writeHead(500).end('not the answer')
    if (url === '/late') setTimeout(() => response.end('too late'), 200)
    if (url === '/cut') {
      response.writeHead(200, { 'Content-Length': 100 }).write('half of')
      setTimeout(() => response.destroy(), 20)
    }
    // "/endless" sends its head and then nothing more.
    if (url === '/endless') response.writeHead(200).write('...')
  })
  const { address } = service
  const cases = {
    '/fine': 'success text',
    '/broken': '500',
    '/late': 'timeout',
    '/cut': 'onerror',
    '/endless': 'timeout',
  }
  const reports = await Promise.all(
    Object.entries(cases).map(([path, outcome]) => outcomes(address + path, outcome === 'timeout' ? 100 : 5000)),
  )
  service.close()
  expect(reports).toEqual(Object.values(cases).map((outcome) => [outcome]))
  expect(await outcomes(`${address}/fine`)).toEqual(['onerror'])
})

test.each([
  ['https://service.example/a', true],
  ['http://localhost:8080/a', true],
  ['http://service.example/a', false],
  ['https://service.invalid/a', false],
  ['?gameid=1', false],
  ['', false],
])('%s may be asked: %s', (url, expected) => {
  expect(isServiceAddress(url)).toBe(expected)
})
