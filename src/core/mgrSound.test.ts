import { beforeEach, expect, test, vi } from 'vitest'
import { frame } from '../engine/frame'
import { loader } from '../engine/loader/Loader'
import { ResType } from '../engine/loader/ResType'
import { soundPlayer } from '../engine/sound/SoundPlayer'
import { FileRecord } from './FileRecord'
import { mgrSound } from './mgrSound'
import { Timer } from './Timer'

let music: string[]
let effects: string[]

beforeEach(() => {
  vi.restoreAllMocks()
  vi.spyOn(console, 'info').mockImplementation(() => {})
  for (const id of ['one', 'two', 'click', 'talk1', 'talk2']) loader.cacheRes(`res/audio/${id}.mp3`, ResType.SOUND, {})
  music = []
  effects = []
  vi.spyOn(soundPlayer, 'playMusic').mockImplementation((url) => music.push(url))
  vi.spyOn(soundPlayer, 'playSound').mockImplementation((url) => effects.push(url))
  vi.spyOn(soundPlayer, 'stopSound').mockImplementation((url) => effects.push(`stop ${url}`))
  FileRecord.record = {}
  mgrSound.pauseMusicRouters = []
  mgrSound.pauseEffectRouters = []
})

test('running music is not started again', () => {
  for (const id of ['one', 'one', 'two']) mgrSound.playMusic(id)
  expect(music).toEqual(['res/audio/one.mp3', 'res/audio/two.mp3'])
})

test('music that is still to come leaves the line to all others, and only what was asked for last comes', () => {
  const fetched = vi.spyOn(loader, 'load').mockImplementation(() => {})
  const isBusy = vi.spyOn(loader, 'isBusy', 'get').mockReturnValue(true)
  for (const id of ['far', 'farther']) mgrSound.playMusic(id)
  frame.run(1000)
  expect(fetched).not.toHaveBeenCalled()
  isBusy.mockReturnValue(false)
  frame.run(1000)
  expect(fetched.mock.calls.map(([url]) => url)).toEqual(['res/audio/farther.mp3'])
})

test('an advert does not switch on what the player has switched off, also after a new start', () => {
  mgrSound.onload()
  mgrSound.soundEnabled = false
  mgrSound.pauseSound()
  mgrSound.pauseSound('other')
  mgrSound.resumeSound()
  expect(soundPlayer.musicVolume).toBe(0.0001)
  mgrSound.resumeSound('other')
  expect([mgrSound.musicEnabled, mgrSound.soundEnabled]).toEqual([true, false])
  expect(FileRecord.getData('sound')).toEqual({ musicVolume: 1, effectVolume: 0 })

  mgrSound.pauseEffectRouters = []
  mgrSound.onload()
  mgrSound.pauseSound()
  mgrSound.resumeSound()
  expect([soundPlayer.soundMuted, soundPlayer.musicVolume]).toEqual([true, 1])
  mgrSound.soundEnabled = true
  expect(soundPlayer.soundMuted).toBe(false)
})

test('an effect that is still to come keeps no others silent, and is not heard when its moment has passed', () => {
  const time = vi.spyOn(Timer, 'time', 'get').mockReturnValue(10)
  const come = new Map<string, () => void>()
  vi.spyOn(loader, 'load').mockImplementation((url: any, _kind, done: any) => void come.set(url, () => done({})))
  for (const id of ['lost', 'click', 'next']) mgrSound.playSound(id)
  expect([...come.keys()]).toEqual(['res/audio/lost.mp3'])
  time.mockReturnValue(13)
  mgrSound.playSound('next')
  for (const arrive of come.values()) arrive()
  expect(effects).toEqual(['res/audio/click.mp3', 'res/audio/next.mp3'])
})

test('clicks in quick succession sound once, and a new line ends the last one', () => {
  const time = vi.spyOn(Timer, 'time', 'get')
  for (const now of [10, 10.05, 10.15]) {
    time.mockReturnValue(now)
    mgrSound.playSoundIfTimeout('click', 'default_click', 0.1)
  }
  mgrSound.playTalk('talk1')
  mgrSound.playTalk('talk2')
  expect(effects.map((url) => url.replace('res/audio/', '').replace('.mp3', ''))).toEqual([
    'click',
    'click',
    'talk1',
    'stop talk1',
    'talk2',
  ])
})

test('a line that comes late does not sound into the next one', () => {
  let arrive = () => {}
  vi.spyOn(loader, 'load').mockImplementation((_url, _kind, done: any) => void (arrive = () => done({})))
  for (const id of ['late', 'talk1']) mgrSound.playTalk(id)
  arrive()
  expect(effects.at(-1)).toBe('res/audio/talk1.mp3')
})
