import { getNativeShell } from '../engine/host/nativeShell'
import { findMiniGameHost, visibility } from '../engine/host/visibility'
import { loader } from '../engine/loader/Loader'
import { ResType } from '../engine/loader/ResType'
import { soundPlayer } from '../engine/sound/SoundPlayer'
import { FileRecord } from './FileRecord'
import { Logger } from './Logger'
import { MgrBase } from './MgrBase'
import { mgrRes } from './loading/mgrRes'
import { isFetchingCode } from './requireModule'
import { Timer } from './Timer'

const RECORD_KEY = 'sound'
const DEFAULT_ROUTER = 'wtf'
/** Holds the pause of the player's own switches, so that an advert that ends does not lift it. */
const SETTING_ROUTER = 'setting'
// The engine's volumes for "off": some hosts restart music whose volume is a plain 0.
const MUSIC_OFF = 0.0001
const EFFECT_OFF = 0.001
/** Seconds between two looks whether the line is free. */
const PATIENCE = 0.5
/** Seconds after which an effect belongs to nothing that she still sees. */
const MOMENT = 2

/** Music, effects and the doll's lines. Several callers can hold the sound paused without stepping on each other. */
export class mgrSound extends MgrBase {
  static musicVolume = 1
  static effectVolume = 1
  static playingMusicSoundId: string | undefined
  static bPlayedMusic = false
  static pauseMusicRouters: string[] = []
  static pauseEffectRouters: string[] = []

  private static musicWait: Timer | undefined
  private static _lastSoundPlayTime = new Map<string, number>()
  private static _lastTalkId: string | undefined
  /** The effect that is fetched to be played at once, and the end of its moment. */
  private static awaited: { url: string; until: number } | undefined
  private static effectUrls = new Map<string, string>()

  static override onload(): void {
    soundPlayer.watch()
    const saved = FileRecord.getData<{ musicVolume?: number; effectVolume?: number }>(RECORD_KEY)
    const music = saved?.musicVolume ?? 1
    const effect = saved?.effectVolume ?? 1
    if (music === 0) this.pauseMusicRouters.push(SETTING_ROUTER)
    if (effect === 0) this.pauseEffectRouters.push(SETTING_ROUTER)
    if (isMutingHost()) this.muteOnShow()
    this.setMusicVolume(music)
    this.setEffectVolume(effect)
  }

  static get musicEnabled(): boolean {
    return this.musicVolume !== 0
  }
  static set musicEnabled(enabled: boolean) {
    if (enabled) this.resumeMusic(SETTING_ROUTER)
    else this.pauseMusic(SETTING_ROUTER)
    this.save()
  }

  static get soundEnabled(): boolean {
    return this.effectVolume !== 0
  }
  static set soundEnabled(enabled: boolean) {
    if (enabled) this.resumeEffect(SETTING_ROUTER)
    else this.pauseEffect(SETTING_ROUTER)
    this.save()
  }

  /** Music always repeats, whatever `_loop` says; the piece that runs already goes on. */
  static playMusic(id: string, _loop = true): void {
    Logger.debug('play music:', id)
    if (id === this.playingMusicSoundId) return
    this.playingMusicSoundId = id
    const url = `res/audio/${id}.mp3`
    const start = () => {
      Logger.debug(`开始播放音乐:${url} ${this.musicVolume}`)
      soundPlayer.playMusic(url)
      if (!soundPlayer.musicMuted) this.bPlayedMusic = true
    }
    if (getNativeShell()) {
      start()
      return
    }
    const fetch = () =>
      mgrRes.loadRes(url, ResType.SOUND, (sound) => {
        if (sound && this.playingMusicSoundId === id) start()
      })
    this.musicWait?.stop()
    if (mgrRes.tryLoadRes(url)) {
      fetch()
      return
    }
    // Nobody waits for a piece of music, and nothing else is as large: it leaves the line to all others.
    this.musicWait = Timer.callLoop(PATIENCE, (wait) => {
      if (loader.isBusy || isFetchingCode()) return
      wait.stop()
      fetch()
    })
  }

  static playSound(id: string, loop = false): void {
    const url = this.effectUrl(id)
    if (getNativeShell() || mgrRes.tryLoadRes(url)) {
      soundPlayer.playSound(url, loop)
      return
    }
    // An effect that had to wait for another would come too late; one that may never come holds up no others.
    if (this.awaited && Timer.time < this.awaited.until) return
    const awaited = (this.awaited = { url, until: Timer.time + MOMENT })
    mgrRes.loadRes(url, ResType.SOUND, (sound) => {
      // It may have been stopped before it came.
      if (this.awaited !== awaited) return
      this.awaited = undefined
      if (sound && (loop || Timer.time < awaited.until)) soundPlayer.playSound(url, loop)
    })
  }

  /** Fetches effects that will soon have to sound at once; nobody waits for them. */
  static fetch(ids: readonly string[]): void {
    if (!getNativeShell()) for (const id of ids) mgrRes.loadRes(this.effectUrl(id), ResType.SOUND)
  }

  /** A new line ends the one before. */
  static playTalk(id: string): void {
    if (this._lastTalkId) this.stopSound(this._lastTalkId)
    this._lastTalkId = id
    this.playSound(id)
  }

  /** Unless the same sound came this way less than so many seconds ago. */
  static playSoundIfTimeout(id: string, _group: string, seconds: number): void {
    const last = this._lastSoundPlayTime.get(id)
    if (last !== undefined && Timer.time - last < seconds) return
    this._lastSoundPlayTime.set(id, Timer.time)
    this.playSound(id)
  }

  static stopSound(id: string): void {
    const url = this.effectUrl(id)
    if (this.awaited?.url === url) this.awaited = undefined
    soundPlayer.stopSound(url)
  }

  static getPlayingMusicSoundId(): string | undefined {
    return this.playingMusicSoundId
  }

  static pauseSound(router = DEFAULT_ROUTER): void {
    this.pauseMusic(router)
    this.pauseEffect(router)
  }

  static resumeSound(router = DEFAULT_ROUTER): void {
    this.resumeMusic(router)
    this.resumeEffect(router)
  }

  static pauseMusic(router = DEFAULT_ROUTER): void {
    console.info(`暂停背景音:${router} count:${this.pauseMusicRouters.length}`)
    if (hold(this.pauseMusicRouters, router)) this.setMusicVolume(0)
  }

  static resumeMusic(router = DEFAULT_ROUTER): void {
    console.info(`恢复背景音:${router} count:${this.pauseMusicRouters.length}`)
    if (release(this.pauseMusicRouters, router)) this.setMusicVolume(1)
  }

  static pauseEffect(router = DEFAULT_ROUTER): void {
    console.info(`暂停音效:${router}`)
    if (hold(this.pauseEffectRouters, router)) this.setEffectVolume(0)
  }

  static resumeEffect(router = DEFAULT_ROUTER): void {
    console.info(`恢复音效:${router}`)
    if (release(this.pauseEffectRouters, router)) this.setEffectVolume(1)
  }

  private static setMusicVolume(volume: number): void {
    this.musicVolume = volume
    soundPlayer.musicVolume = volume || MUSIC_OFF
    if (isMutingHost()) {
      soundPlayer.musicMuted = volume === 0
      const id = this.playingMusicSoundId
      if (volume && !this.bPlayedMusic && id) {
        this.playingMusicSoundId = undefined
        this.playMusic(id)
      }
    }
    this.save()
  }

  private static setEffectVolume(volume: number): void {
    this.effectVolume = volume
    soundPlayer.soundVolume = volume || EFFECT_OFF
    soundPlayer.soundMuted = volume === 0
    this.save()
  }

  /** The player's own choice: a game that ends during an advert is not silent for ever. */
  private static save(): void {
    const chosen = (routers: string[]) => (routers.includes(SETTING_ROUTER) ? 0 : 1)
    const musicVolume = chosen(this.pauseMusicRouters)
    FileRecord.setData(RECORD_KEY, { musicVolume, effectVolume: chosen(this.pauseEffectRouters) })
  }

  /** These hosts start their music anew when the game comes back. */
  private static muteOnShow(): void {
    console.log('=== 注册窗口消息, mgrsound ====')
    visibility.watch((visible) => {
      if (!visible) return
      soundPlayer.musicMuted = true
      Timer.callLater(0.1, () => (soundPlayer.musicMuted = this.musicVolume === 0))
    })
  }

  private static effectUrl(id: string): string {
    let url = this.effectUrls.get(id)
    if (!url) this.effectUrls.set(id, (url = `res/audio/${id}.${getNativeShell() ? 'ogg' : 'mp3'}`))
    return url
  }
}

/** True when the router is the first to pause. */
function hold(routers: string[], router: string): boolean {
  const first = routers.length === 0
  if (!routers.includes(router)) routers.push(router)
  return first
}

/** True when nobody holds the pause any more. */
function release(routers: string[], router: string): boolean {
  const index = routers.indexOf(router)
  if (index >= 0) routers.splice(index, 1)
  return routers.length === 0
}

function isMutingHost(): boolean {
  const host = findMiniGameHost()?.name
  return (
    host === 'wx' || host === 'swan' || Boolean((globalThis as { __b_jkw_platform__?: unknown }).__b_jkw_platform__)
  )
}
