import { expect, it } from 'vitest'
import type { TableSet } from '../../src/data/tables/index'
import { checkTables } from './checkTables'
import { checkTexts } from './checkTexts'

const surroundings = { hasFile: (path: string) => path === 'there.png', hasText: (key: string) => key === 'item_db.1' }
const check = (tables: object) => checkTables(tables as Partial<TableSet>, surroundings)

it('finds nothing wrong with rows that lead somewhere, or nowhere on purpose', () => {
  const { errors, missingFiles } = check({
    item_db: { 1: { icon: 'there.png', tlite: 'item_db.1', viewList: ['body'], switch: '' } },
    model_db: { body: { resPath: 'there.png' } },
    sign_db: [{ items: [['1', 100]] }],
    part_type_db: { 0: { icon: 'there.png', defaultPartId: '' } },
    cp_items: { 0: { iconUrl: 'there.png' } },
    cp_test: { 1: { selectedItemIds: [0], npcIds: [] } },
    teacher_stage_db: { 1: { pictureOffsetX: [3, -3] } },
  })
  expect(errors).toEqual([])
  expect(missingFiles.size).toBe(0)
})

it.each([
  [{ item_db: { 1: { viewList: ['arm'] } } }, 'item_db 1: viewList names arm, which is not in model_db'],
  [{ item_db: { 1: { tlite: 'item_db.2' } } }, 'item_db 1: tlite names the text item_db.2, which has no entry'],
  [{ sign_db: [{ items: [['2', 100]] }] }, 'sign_db 0: items.0 names 2, which is not in item_db'],
  [{ drop_db: { a: { items: [{ id: 'toString' }] } } }, 'drop_db a: items.id names toString, which is not in item_db'],
  [{ role_up_db: { doll: [{}, { itemId: 'x' }] } }, 'role_up_db doll[1]: itemId names x, which is not in item_db'],
  [{ cp_test: { 1: { selectedItemIds: [0] } } }, 'cp_test 1: selectedItemIds names 0, which is not in cp_items'],
  [{ hot_activity_db: { 0: { jumpId: 3 } } }, 'hot_activity_db 0: jumpId leads to screen 3, which cannot be opened'],
  [{ dance_anim_db: { hop: {} } }, 'dance_anim_db: a key names hop, which is not in animation_db'],
  [{ pay_db: { 3: { costs: [[50, -5]] } } }, 'pay_db 3.costs.0.1 is -5, below 0'],
  [{ suit_db: { 4: { prices: [600, 0] } } }, 'suit_db 4.prices.1 is 0, and must be more'],
  [
    { goal_db: { g: {} }, quest_db: { 1: { goals: ['g'] } }, color_egg_db: { 2: { goals: ['g'] } } },
    'goal g belongs to quest 1 and quest 2',
  ],
  [
    { item_db: { 1: { type: 3, wrapId: 'd' } }, drop_db: { d: { items: [{ id: '1' }] } } },
    'item_db 1: the pack holds itself',
  ],
])('names the fault in %j', (tables, error) => {
  expect(check(tables).errors).toEqual([error])
})

it('gathers missing files with the rows that name them', () => {
  const { missingFiles } = check({ item_db: { 1: { icon: 'a.png' }, 2: { icon: 'a.png' } } })
  expect(missingFiles).toEqual(new Map([['a.png', ['item_db 1: icon', 'item_db 2: icon']]]))
})

it('names texts that a language lacks or that take other values', () => {
  const languages = {
    en: { a: { 1: 'one', 2: '%s left', 3: 'three' } },
    id: { a: { 1: '', 2: 'sisa', 3: 'tiga' } },
  }
  expect(checkTexts(languages)).toEqual(['a.1 has no text in id', 'a.2 has 0 places for values in id, 1 in en'])
})
