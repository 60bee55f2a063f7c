import { expect, test, vi } from 'vitest'
import { db } from '../../src/data/config/db'
import { defaultCop } from '../../src/sdk/qx/settings/defaultCop'
import { mgrAdv } from '../../src/sdk/mgrAdv'
import { mgrSdk } from '../../src/sdk/mgrSdk'
import { adv_db } from './adverts'

const rows = Object.values(adv_db)
const open = () => rows.filter(({ advName }) => mgrAdv.getActive(advName)).map(({ advName }) => advName)

test('by default the videos are open and nothing else; a remote configuration switches each advert by itself', () => {
  vi.spyOn(console, 'log').mockImplementation(() => {})
  db.setAllDbs({ adv_db } as never)
  mgrSdk.hotfixCop_V6(JSON.stringify(defaultCop))
  expect(open()).toEqual(rows.filter(({ advType }) => advType === 'video').map(({ advName }) => advName))

  const lists = [...new Set(rows.map(({ copKey }) => copKey!))]
  for (const { advName, copKey, copIndex } of rows) {
    const ratios = (key: string) => Array.from({ length: 99 }, (_, at) => (key === copKey && at === copIndex ? 100 : 0))
    mgrSdk.hotfixCop_V6(JSON.stringify(Object.fromEntries(lists.map((key) => [key, ratios(key).join(';')]))))
    expect(open()).toEqual([advName])
  }
})
