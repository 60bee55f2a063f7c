import { visibility } from '../host/visibility'
import { loader } from '../loader/Loader'
import { ResType } from '../loader/ResType'
import { LOOP_INDEX, LOOP_LEAD } from './loopFormat'
import type { LoopIndex } from './loopFormat'
import { Sound } from './Sound'
import { widen } from './widen'

/** Music lies under the effects. */
const MUSIC_LEVEL = 0.7
/** Seconds in which a sound that is cut short fades: a plain stop would tick. */
const FADE = 0.03
/** What browsers take for the player's will; a finger counts when it is lifted. */
const GESTURES = ['mousedown', 'pointerup', 'touchend', 'keydown'] as const

interface Playing {
  url: string
  source: AudioBufferSourceNode
  volume: GainNode
}

/**
 * One piece of music and any number of effects. Browsers stay silent until the first touch: music that was asked for
 * before begins then, effects of that time are lost.
 */
export class SoundPlayer {
  private context: AudioContext | undefined
  private musicBus: GainNode | undefined
  private soundBus: GainNode | undefined
  private music: Playing | undefined
  private sounds = new Set<Playing>()
  private hasSounded = false
  private wantedMusic: string | undefined
  private _musicVolume = 1
  private _soundVolume = 1
  private _musicMuted = false
  private _soundMuted = false

  /** Call once: begins with the first touch, and goes to sleep with the game. */
  watch(): void {
    if (typeof document === 'undefined') return
    const wake = () => {
      this.open()
      this.resume()
    }
    for (const gesture of GESTURES) document.addEventListener(gesture, wake, true)
    visibility.watch((visible) => {
      if (visible) this.resume()
      else this.context?.suspend().catch(() => {})
    })
  }

  /** A call or another app takes the sound away at any time, and a phone may refuse to give it back: each touch asks. */
  private resume(): void {
    if (this.context && this.context.state !== 'running') this.context.resume().catch(() => {})
  }

  get musicVolume(): number {
    return this._musicVolume
  }
  set musicVolume(volume: number) {
    this._musicVolume = volume
    this.setLevels()
  }
  get soundVolume(): number {
    return this._soundVolume
  }
  set soundVolume(volume: number) {
    this._soundVolume = volume
    this.setLevels()
  }
  get musicMuted(): boolean {
    return this._musicMuted
  }
  set musicMuted(muted: boolean) {
    this._musicMuted = muted
    this.setLevels()
  }
  get soundMuted(): boolean {
    return this._soundMuted
  }
  set soundMuted(muted: boolean) {
    this._soundMuted = muted
    this.setLevels()
  }

  /** Plays a loaded file endlessly in place of the music before. */
  playMusic(url: string): void {
    this.wantedMusic = url
    if (!this.context) return
    loader.load(url, ResType.SOUND, (sound: Sound | null) => {
      if (!sound) return
      loader.load(LOOP_INDEX, ResType.JSON, (loops: LoopIndex | null) => {
        if (this.wantedMusic !== url || this.music?.url === url) return
        this.stopMusic()
        this.wantedMusic = url
        this.music = this.startLoop(url, sound, loops?.[idOf(url)])
      })
    })
  }

  stopMusic(): void {
    if (this.music) this.fadeOut(this.music)
    this.music = undefined
    this.wantedMusic = undefined
  }

  /** Plays a file once, or until `stopSound`. */
  playSound(url: string, endless = false): void {
    if (!this.context) return
    loader.load(url, ResType.SOUND, (sound: Sound | null) => {
      const context = this.context
      if (!sound || !context) return
      // A stopped context keeps what is started on it, and all clicks of the meantime would go off at once. Only the
      // very first cannot find it running: its touch has made it.
      if (this.hasSounded && !endless && context.state !== 'running') return
      this.hasSounded = true
      const source = context.createBufferSource()
      source.buffer = sound.buffer
      source.loop = endless
      source.loopStart = sound.lead
      const playing = this.connect(url, source, this.soundBus!)
      this.sounds.add(playing)
      source.onended = () => this.sounds.delete(playing)
      source.start(0, sound.lead)
    })
  }

  stopSound(url: string): void {
    for (const playing of this.sounds) {
      if (playing.url !== url) continue
      this.sounds.delete(playing)
      this.fadeOut(playing)
    }
  }

  private connect(url: string, source: AudioBufferSourceNode, bus: GainNode): Playing {
    const volume = this.context!.createGain()
    source.connect(volume)
    volume.connect(bus)
    return { url, source, volume }
  }

  private fadeOut({ source, volume }: Playing): void {
    const { currentTime: now, state } = this.context!
    // While the phone has the sound it is silent already, and must not be heard once more afterwards.
    const end = state === 'running' ? now + FADE : now
    volume.gain.setValueAtTime(1, now)
    volume.gain.linearRampToValueAtTime(0, end)
    source.stop(end)
  }

  /** Inside a touch, or the browser keeps the sound off. */
  private open(): void {
    if (this.context || typeof AudioContext === 'undefined') return
    const context = new AudioContext()
    this.context = context
    this.musicBus = context.createGain()
    this.soundBus = context.createGain()
    widen(context, this.musicBus, context.destination)
    this.soundBus.connect(context.destination)
    this.setLevels()
    if (this.wantedMusic) this.playMusic(this.wantedMusic)
  }

  private startLoop(url: string, sound: Sound, seconds: number | undefined): Playing {
    const source = this.context!.createBufferSource()
    source.buffer = sound.buffer
    source.loop = true
    if (seconds) {
      sound.mendLoop(seconds)
      source.loopStart = LOOP_LEAD
      source.loopEnd = LOOP_LEAD + seconds
    }
    source.start(0, source.loopStart)
    return this.connect(url, source, this.musicBus!)
  }

  private setLevels(): void {
    if (!this.context) return
    const now = this.context.currentTime
    const music = this._musicMuted ? 0 : this._musicVolume * MUSIC_LEVEL
    // Gliding there: a jump would tick.
    this.musicBus!.gain.setTargetAtTime(music, now, 0.03)
    this.soundBus!.gain.setTargetAtTime(this._soundMuted ? 0 : this._soundVolume, now, 0.01)
  }
}

function idOf(url: string): string {
  return url.slice(url.lastIndexOf('/') + 1).replace(/\.\w+$/, '')
}

loader.register(ResType.SOUND, async (_url, bytes) => {
  if (typeof OfflineAudioContext === 'undefined') return bytes
  // An ordinary context would complain when it is made before the first touch.
  const decoder = new OfflineAudioContext(1, 1, 48000)
  return new Sound(await decoder.decodeAudioData(bytes.slice().buffer))
})

export const soundPlayer = new SoundPlayer()
