/*
 * Runs the conversation reader on small scripts and checks what it announces and which lines it
 * keeps. load() replaces the talk table and notes sounds, moods, choices and the end in heard. Its
 * listener answers each new line with next(), so a talk runs on by itself to a choice or the end.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { startGame } from '../../../tests/startGame'
import { MemoryStore } from '../../engine/host/storage'

async function load(scripts: Record<string, string[]>) {
  await startGame(new MemoryStore())
  const { db } = await import('../../data/config/db')
  const { MsgHandler } = await import('../../core/MsgHandler')
  const { mgrSound } = await import('../../core/mgrSound')
  const { mgrTalk } = await import('./mgrTalk')
  const heard: unknown[] = []
  vi.spyOn(console, 'error').mockImplementation(() => {})
  // The award of a script is its own id, so "end one" tells whose award came with the end.
  vi.spyOn(db, 'get_talk_db').mockImplementation(
    (id) => scripts[id] && { cmds: scripts[id], awardItem: String(id), itemCount: 2 },
  )
  vi.spyOn(mgrSound, 'playSound').mockImplementation((id) => void heard.push(`sound ${id}`))
  const listener = new MsgHandler()
  listener.registerListeners({
    TALK_UPDATE_TEXT: () => mgrTalk.next(),
    TALK_UPDATE_ANIM: (name) => heard.push(`anim ${name}`),
    TALK_SHOW_BTN: (choices) => heard.push(choices),
    TALK_FINISH: (award) => heard.push(`end ${award?.itemId}`),
  })
  listener.startProcMsg()
  return { mgrTalk, heard }
}

afterEach(() => vi.restoreAllMocks())

// In the third script the narration stays left, and a;2 then goes right because the line before it
// had no speaker. In the fourth, talk turns the keyword sound into plain words, and a; without
// text is a narration.
test.each([
  [['a;1', 'b;2', 'a;3'], 'L:a R:b L:a'],
  [['a;1', 'a;2', 'b;3', 'b;4'], 'L:a L:a R:b R:b'],
  [['a;1', 'meanwhile', 'a;2'], 'L:a L: R:a'],
  [['talk', 'sound', 'a;'], 'L: L:'],
])('the lines %j stand %s', async (cmds, sides) => {
  const { mgrTalk } = await load({ one: cmds })
  mgrTalk.startTalk('one')
  expect(mgrTalk.talkTexts.map(({ bLeft, roleId }) => `${bLeft ? 'L' : 'R'}:${roleId}`).join(' ')).toBe(sides)
})

test('a choice holds the script; another one goes on with its lines and its award, and ends once', async () => {
  const one = ['sound', 'ring', 'main;Hi', 'anim', 'wave', 'btn', 'Yes;two', 'No;three', 'never;said']
  const { mgrTalk, heard } = await load({ one, two: ['b;Fine;laugh'] })
  mgrTalk.startTalk('one')
  const choices = [
    { btnText: 'Yes', cmd: 'two' },
    { btnText: 'No', cmd: 'three' },
  ]
  expect([heard.splice(0), mgrTalk.isDone]).toEqual([['sound ring', 'anim wave', choices], false])
  // splice(0) has emptied heard, so only later events count. Script two ends by itself with the
  // award of one; endTalk() then finds isDone set and sends nothing.
  mgrTalk.gotoTalk('two')
  mgrTalk.endTalk()
  expect(heard).toEqual(['end one'])
  expect(mgrTalk.talkTexts.at(-1)).toEqual({ bLeft: false, roleId: 'b', text: 'Fine', anim: 'laugh' })
  expect(mgrTalk.getTalkRoleId('one')).toBe('never')
})

test('an unknown talk ends at once, and an unknown speaker has no picture', async () => {
  const { mgrTalk, heard } = await load({ one: ['nobody;Boo'] })
  mgrTalk.startTalk('none')
  expect([heard, mgrTalk.getTalkResList('one')]).toEqual([['end undefined'], []])
})
