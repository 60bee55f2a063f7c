import { CanvasTexture } from 'three'
import { Node } from '../../../src/engine/2d/Node'
import { stage } from '../../../src/engine/2d/Stage'
import { makeOrthographicCamera } from '../../../src/engine/3d/cameras'
import { readEffect } from '../../../src/engine/3d/effects/effectNodes'
import type { EffectFile } from '../../../src/engine/3d/files/effectFormat'
import { instantiate } from '../../../src/engine/3d/instantiate'
import { Scene3D } from '../../../src/engine/3d/Scene3D'
import { loader } from '../../../src/engine/loader/Loader'
import { ResType } from '../../../src/engine/loader/ResType'

const SAMPLE: EffectFile = {
  sheet: 'sample',
  cells: 2,
  nodes: [
    {
      name: 'burst',
      at: [0, 2.5, 0],
      emitter: {
        cell: [0, 1],
        bursts: [[0, 40]],
        loop: true,
        duration: 1.5,
        life: [0.6, 1.2],
        speed: [1, 4],
        gravity: [0, -3, 0],
        shape: { kind: 'point', flat: true },
        size: [0.2, 0.6],
        sizeOverLife: [
          [0, 0.3],
          [0.2, 1],
          [1, 0],
        ],
        spin: [-200, 200],
        colors: ['#ff7ab0', '#ffd76a', '#8fe8ff'],
      },
    },
    {
      name: 'circle',
      at: [-1.3, -1, 0],
      turn: [60, 0, 0],
      emitter: {
        cell: 2,
        loop: true,
        duration: 2,
        bursts: [[0, 1]],
        life: 2,
        size: 2.2,
        spin: 60,
        facing: 'ground',
        colorOverLife: [
          [0, '#a684f2', 0],
          [0.3, '#a684f2', 1],
          [1, '#ff7ab0', 0],
        ],
      },
    },
    {
      name: 'confetti',
      at: [0, 4.5, 0],
      emitter: {
        cell: 3,
        glow: 0,
        loop: true,
        ahead: 4,
        rate: 20,
        life: 4,
        speed: 1,
        gravity: [0, -0.2, 0],
        wander: [0.2, 0.5],
        shape: { kind: 'box', size: [5, 0.1, 0], direction: [0, -1, 0] },
        size: [0.1, 0.2],
        stretch: 1.6,
        spin: [-300, 300],
        colors: ['#ff7ab0', '#ffd76a', '#8fe8ff', '#a0f0b0'],
      },
    },
    {
      name: 'runner',
      motion: {
        seconds: 1.5,
        loop: true,
        at: [
          [0, [-2, -3, 0]],
          [0.75, [2, -2, 0]],
          [1.5, [-2, -3, 0]],
        ],
      },
      trail: {
        cell: 3,
        seconds: 0.6,
        width: 0.4,
        colorAlong: [
          [0, '#ffffff', 1],
          [0.4, '#ffd76a', 0.8],
          [1, '#ff7ab0', 0],
        ],
      },
    },
    {
      name: 'column',
      at: [1.5, -1, 0],
      emitter: {
        cell: 3,
        rate: 6,
        loop: true,
        life: 1.2,
        facing: 'upright',
        stretch: 8,
        size: 0.25,
        shape: { kind: 'disc', radius: 0.7 },
        colorOverLife: [
          [0, '#8fe8ff', 0],
          [0.5, '#8fe8ff', 0.6],
          [1, '#8fe8ff', 0],
        ],
      },
    },
  ],
}

/** Particles of all kinds over a 2D picture; `fx=` shows an effect file. */
export async function show(): Promise<void> {
  const canvas = document.createElement('canvas')
  canvas.width = canvas.height = 256
  const g = canvas.getContext('2d')!
  const glow = g.createRadialGradient(64, 64, 0, 64, 64, 60)
  glow.addColorStop(0, '#fff')
  glow.addColorStop(1, '#fff0')
  g.fillStyle = glow
  g.fillRect(0, 0, 128, 128)
  g.fillStyle = '#fff'
  g.beginPath()
  for (let i = 0; i < 8; i++)
    g.lineTo(192 + Math.cos(i * 0.7854) * (i % 2 ? 12 : 60), 64 + Math.sin(i * 0.7854) * (i % 2 ? 12 : 60))
  g.fill()
  g.lineWidth = 8
  g.strokeStyle = '#fff'
  g.beginPath()
  g.arc(64, 192, 50, 0, 7)
  g.moveTo(64, 150)
  g.lineTo(100, 212)
  g.lineTo(28, 212)
  g.closePath()
  g.stroke()
  g.fillRect(136, 136, 112, 112)
  const sheet = new CanvasTexture(canvas)
  sheet.flipY = false
  sheet.premultiplyAlpha = true
  loader.cacheRes('sample', ResType.TEXTURE2D, sheet)

  const below = stage.addChild(new Node())
  below.graphics.drawRect(0, 0, 576, 1024, '#7a5bd0')
  below.graphics.drawRect(0, 0, 288, 1024, '#f3e8ff')
  const scene = stage.addChild(new Scene3D())
  const camera = makeOrthographicCamera()
  camera.position.z = 1
  camera.near = -20
  scene.world.add(camera)
  const file = new URLSearchParams(location.search).get('fx')
  const prefab = file
    ? await loader.loadAsync(file, ResType.PREFAB3D)
    : await readEffect(new TextEncoder().encode(JSON.stringify(SAMPLE)))
  scene.world.add(instantiate(prefab))
}
