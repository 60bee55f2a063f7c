import { expect, test } from 'vitest'
import { tables } from './index'
import { PARTS } from './parts'

const isPart = (item?: string) => PARTS.some(({ id }) => id === item)
const goods = (shop: number) =>
  Object.values(tables.pay_db).flatMap((good) => (good.gid === shop ? [good.getItemId] : []))
const drops = (...ids: string[]) => ids.flatMap((id) => tables.drop_db[id]!.items.map((item) => item.id))

// Players' records name what was taken by its place: a part that moves to one of these is lost to them.
// prettier-ignore
test.each([
  ['order', tables.level_db.map(({ itemId }) => itemId), `
    11003 18001 17005 24006 19008 20010 18009 21010 24014 18014 15008 17008 23017 24018 20020 24021 17007 17019
    23024 18026 11001 18027 21028 20030 14035 17018 18032 21032 18035 20036`],
  ['rare good', goods(2), `
    20001 21003 19007 24008 17009 23012 18011 23015 22011 17016 21017 24020 19022 22019 24023 24025 21026 19029
    25002 14036 22023 24033 18034 18036`],
  ["good of the cat's", goods(3), `
    21001 20001 20006 18003 12002 22004 21003 21004 18005 19007 22007 15006 19009 24008 24009 24011 17009 20012
    18010 11012 23012 23013 17013 18011 21013 21014 23015 12025 25004 22015 22011 19017 18016 17016 20018 15004
    24019 21017 19020 18020 24020 23021 18021 19022 11007 17011 22018 24022 22019 23023 18025 24023 20025 12016
    19026 24025 24026 19028 21026 18029 18030 19029 19030 15019 17002 25002 25006 17006 14036 22021 20031 22023
    21031 11018 18033 24033 23033 23034 18034 19036 21035 18036 20037 11009`],
  ['sign-in day', tables.sign_db.flatMap(({ items }) => items.map(([id]) => id)).filter(isPart), `
    24003 19001 24007 23008 23009 21009 24012 24013 19015 17017 23016 24017 23018 21019 19021 21021 22016
    19023 24024 23025 23026 20028 23029 21030 13036 17014 23031 23032 24034 21034 23036 23006`],
  ['level', tables.role_up_db.role_level!.slice(2).map(({ itemId }) => itemId), `
    24002 22003 19006 18004 21005 18006 22008 23011 22010 20013 23014 20015 21015 22014 24016 21016 18017 18018
    21020 17020 14038 22017 20023 20024 19025 20026 23027 23028 20029 23030 13035 16021 22022 24032 20032 20033
    24035 23035 21036`],
  ['turn of the wheel and the ball, and egg', drops('20', '22', '31', '32', '33', '34', '35', '36').filter(isPart), `
    22001 20008 18008 21012 17012 19019 20022 18023 19027 13034 22024 21033 23001 22005 21008 19014 22013 20019
    23022 21023 20027 14034 24029 19035 18002 19010 24015 18022 24027 24031 21002 20011 19016 21022 18028 18031`],
])('every %s gives for good the part that it gave when players came', (_, parts, first) => {
  const places = first.trim().split(/\s+/)
  expect(parts.slice(0, places.length), 'a part that moves is lost to players who have been there').toEqual(places)
})

test('a part is the first present of its day: who takes no other one misses none', () => {
  expect(tables.sign_db.flatMap(({ items }) => items.slice(1).filter(([id]) => isPart(id)))).toEqual([])
})
