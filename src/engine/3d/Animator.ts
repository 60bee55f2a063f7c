import type { AnimationClip, Interpolant } from 'three'
import { Component3D } from './Component3D'
import { Pose } from './Pose'
import type { Channel } from './Pose'
import { raise } from './nodes'

interface Track {
  channel: Channel
  interpolant: Interpolant
}

/** A clip under a name. Whether it repeats is a property of the clip (`userData.loop`), shared by all who play it. */
export interface AnimatorState {
  readonly name: string
  readonly clip: AnimationClip
  tracks: Track[] | null
}

/** Below this speed somebody else turns the pages: such a clip has no end of its own. */
const SCRUBBING = 0.001

/**
 * Plays clips on the nodes below its owner. The owner hears "Enter" with the state's name when a clip starts and "Exit"
 * when one that does not repeat has played to its end; the last pose then stays. Nodes that a clip does not move return
 * to their rest pose.
 */
export class Animator extends Component3D {
  /** 1 is normal, 0 holds the pose. */
  speed = 1
  /** Plays `defaultState` by itself as soon as the owner is on the screen. */
  playOnWake = true
  defaultState = ''

  private states = new Map<string, AnimatorState>()
  private pose!: Pose
  private current: AnimatorState | null = null
  private time = 0
  private ended = false
  /** The pose must be written although no time has passed. */
  private stale = false
  private fadeTime = 0
  private fadeDuration = 0
  /** What the frame had left when a clip ended: the next one starts that much later, so that a round keeps its beat. */
  private rest = 0

  override onAwake(): void {
    this.pose = new Pose(this.owner)
  }

  override onStart(): void {
    if (this.playOnWake && this.defaultState && !this.current) this.play(this.defaultState)
  }

  addState(name: string, clip: AnimationClip): AnimatorState {
    const state: AnimatorState = { name, clip, tracks: null }
    this.states.set(name, state)
    return state
  }

  getState(name: string): AnimatorState | undefined {
    return this.states.get(name)
  }

  /** Shows a clip from a point of its length (0..1) on, without a transition. */
  play(name = this.defaultState, _layer = 0, normalizedTime = 0): void {
    this.start(name, 0, normalizedTime)
  }

  /** Passes from the present pose into a clip within some seconds. */
  crossFade(name: string, duration: number, _layer = 0, normalizedTime = 0): void {
    this.start(name, duration, normalizedTime)
  }

  /** Ends whatever plays; the nodes stay as they are. */
  stop(): void {
    this.current = null
  }

  /** Ends whatever plays, and the nodes return to their rest pose: the next clip may not move all of them. */
  rewind(): void {
    if (!this.current) return
    this.current = null
    this.pose.reset()
    this.pose.apply(1)
  }

  private start(name: string, fade: number, normalizedTime: number): void {
    const state = this.states.get(name)
    if (!state) return
    const duration = state.clip.duration
    const again = state === this.current
    state.tracks ??= this.bind(state.clip)
    // Who has only just come begins in her first pose, instead of throwing up her arms.
    if (!this.current) fade = 0
    if (fade > 0) this.pose.remember()
    this.fadeTime = 0
    this.fadeDuration = fade
    this.current = state
    this.time = normalizedTime * duration + this.rest
    this.rest = 0
    this.ended = normalizedTime >= 1
    this.stale = true
    if (!again || this.speed > SCRUBBING) raise(this.owner, 'Enter', name)
  }

  override onAnimate(delta: number): void {
    const seconds = (delta / 1000) * this.speed
    if (!this.current || (seconds === 0 && !this.stale)) return
    if (!this.stale) this.advance(seconds)
    const state = this.current
    const fading = this.fadeTime < this.fadeDuration
    if (!state || (this.ended && !fading && !this.stale)) return
    this.stale = false
    this.fadeTime += seconds
    this.pose.reset()
    for (let index = 0; index < state.tracks!.length; index++) {
      const track = state.tracks![index]!
      this.pose.set(track.channel, track.interpolant.evaluate(this.time) as ArrayLike<number>)
    }
    this.pose.apply(fading ? this.fadeTime / this.fadeDuration : 1)
  }

  private advance(seconds: number): void {
    if (this.ended) return
    const state = this.current!
    const duration = state.clip.duration
    this.time += seconds
    if (this.time < duration) return
    if (state.clip.userData.loop) {
      this.time = duration > 0 ? this.time % duration : 0
      return
    }
    const over = this.time - duration
    this.time = duration
    this.ended = true
    this.stale = true
    if (this.speed <= SCRUBBING) return
    this.rest = over
    raise(this.owner, 'Exit', state.name)
    this.rest = 0
  }

  private bind(clip: AnimationClip): Track[] {
    const tracks: Track[] = []
    for (const track of clip.tracks) {
      const dot = track.name.indexOf('.')
      const channel = this.pose.channelOf(track.name.slice(0, dot), track.name.slice(dot + 1))
      if (channel) tracks.push({ channel, interpolant: makeInterpolant(track) })
    }
    return tracks
  }
}

function makeInterpolant(track: AnimationClip['tracks'][number]): Interpolant {
  const maker = (track as unknown as { createInterpolant(result?: ArrayLike<number>): Interpolant }).createInterpolant
  return maker.call(track)
}
