/*
 * Checks how a figure poses, reports, pauses and changes skins, using a tiny figure made in
 * memory. The template is loaded once from cached resources and shared, while each test gets its
 * own player on its own stage. Time passes only through `frame.run`, in milliseconds, so every
 * position can be worked out by hand.
 */
import { Texture } from 'pixi.js'
import { beforeAll, expect, test, vi } from 'vitest'
import { frame } from '../frame'
import { loader } from '../loader/Loader'
import { ResType } from '../loader/ResType'
import type { FigureFile } from './figureFormat'
import { FigurePlayer } from './FigurePlayer'
import { FigureTemplate } from './FigureTemplate'
import { NodeEvent } from './NodeEvent'
import { Stage } from './Stage'

/**
 * The hand hangs 40 below the arm, so at rest it is at (100, 90). `wave` also moves a bone "tail"
 * that the figure lacks, and must still play.
 */
const file: FigureFile = {
  format: 'figure-1',
  sheet: 'arm.webp',
  bones: [
    { name: 'arm', x: 100, y: 50 },
    { name: 'hand', parent: 'arm', y: 40 },
  ],
  slots: [{ name: 'hand', bone: 'hand', attachment: 'open' }],
  skins: {
    default: { hand: { open: { width: 10, height: 10, rect: [0, 0, 20, 20] } } },
    glove: { hand: { open: { width: 30, height: 10, rect: [0, 0, 20, 20] } } },
  },
  animations: {
    wave: { duration: 1, bones: { arm: { rotate: { t: [0, 1], v: [0, -90] } }, tail: { x: [1, 2] } } },
    grow: { duration: 0.5, bones: { arm: { scaleY: { t: [0, 0.25], v: [1, 3], c: [1] } } } },
  },
}

let template: FigureTemplate
beforeAll(async () => {
  // Cached under the names the template asks for, so nothing is fetched.
  loader.cacheRes('arm.json', ResType.BUFFER, new TextEncoder().encode(JSON.stringify(file)))
  loader.cacheRes('arm.webp', ResType.IMAGE, Texture.WHITE)
  template = new FigureTemplate('arm.json')
  await new Promise<void>((resolve) => template.on(NodeEvent.COMPLETE, null, resolve))
})

/**
 * The stage is needed: players outside an active tree are not advanced by the frame.
 */
function stagedPlayer() {
  const player = new Stage().addChild(new FigurePlayer(template))
  const log: string[] = []
  player.on(NodeEvent.COMPLETE, null, () => log.push('pass'))
  player.on(NodeEvent.STOPPED, null, () => log.push('stop'))
  return { player, log }
}

test('a bone carries its children, keys ease or jump, scales multiply', () => {
  const { player } = stagedPlayer()
  const hand = () => {
    const { tx, ty } = player.boneMatrix('hand')!
    return [Math.round(tx), Math.round(ty)]
  }
  expect(hand()).toEqual([100, 90])
  player.play('wave', false)
  frame.run(1000)
  // Turned by -90 degrees, the offset (0, 40) becomes (40, 0), which puts the hand at (140, 50).
  expect(hand()).toEqual([140, 50])
  player.play('grow')
  frame.run(200)
  // The key is marked as a jump, so at 0.2 s the scale is still 1; from 0.25 s it is 3, and 50 + 3
  // * 40 = 170.
  expect(hand()).toEqual([100, 90])
  frame.run(100)
  expect(hand()).toEqual([100, 170])
})

test('tells of each pass, and of the end only when an animation is over', () => {
  const { player, log } = stagedPlayer()
  player.play('grow')
  // 0.6 s in a loop of 0.5 s is one pass with 0.1 s left over; 0.5 s more makes 0.6 again, the
  // second pass.
  frame.run(600)
  frame.run(500)
  expect(log).toEqual(['pass', 'pass'])
  player.play('wave', false)
  // Replacing a running animation is not an end, so no stop is reported.
  expect(log).toEqual(['pass', 'pass'])
  frame.run(1100)
  frame.run(1100)
  expect(log).toEqual(['pass', 'pass', 'pass', 'stop'])
  expect(player.playing).toBeUndefined()
})

test('counts 30 frames a second and jumps to any of them', () => {
  const { player } = stagedPlayer()
  player.play('wave')
  expect(player.frameCount).toBe(30)
  player.frameIndex = 15
  // Frame 15 is 0.5 s, halfway to -90 degrees, and the sine of -45 degrees is about -0.707.
  expect(player.boneMatrix('arm')!.b).toBeCloseTo(-Math.SQRT1_2)
})

test('rests while it is hidden, and plays faster or slower', () => {
  const { player } = stagedPlayer()
  player.play('wave')
  player.active = false
  frame.run(300)
  expect(player.frameIndex).toBe(0)
  player.active = true
  player.playbackRate = 2
  frame.run(300)
  // 0.3 s at double speed is 0.6 s, which is frame 18; the hidden 0.3 s added nothing.
  expect(player.frameIndex).toBe(18)
})

test('changes its pictures with the skin, in the midst of a movement, and keeps them when there is no such skin', () => {
  const error = vi.spyOn(console, 'error').mockImplementation(() => {})
  const { player } = stagedPlayer()
  const width = () => player.display.getLocalBounds().width
  player.play('wave')
  expect(width()).toBeCloseTo(10)
  player.showSkin('glove')
  // The wider picture appears at once, and the animation goes on.
  expect([player.playing, Math.round(width())]).toEqual(['wave', 30])
  player.showSkin('mitten')
  // An unknown skin is turned down before the old pictures are dropped, so the glove stays and one
  // error is logged.
  expect(Math.round(width())).toBe(30)
  expect(error).toHaveBeenCalledTimes(1)
})
