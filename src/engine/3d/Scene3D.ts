import { RenderContainer } from 'pixi.js'
import { Scene } from 'three'
import type { Object3D } from 'three'
import { graphics } from '../2d/graphics'
import { Node } from '../2d/Node'
import { fitCamera, viewport } from './cameras'
import { drawCloseUps } from './closeUps'
import { gather, gathered } from './gather'
import { applyLights } from './lighting'
import { destroyNode } from './nodes'
import { wipeMarks } from './overlap'

/**
 * A 3D scene as a node of the 2D tree: drawn over what comes before it and under what comes after it, always over the
 * whole canvas and transparent where nothing stands. What it shows hangs in `world`, cameras and lights included.
 */
export class Scene3D extends Node {
  readonly world: Scene

  constructor(world = new Scene()) {
    super()
    this.world = world
    world.userData.view = this
    this.mouseEnabled = false
    this.addContent(new RenderContainer({ render: () => this.draw() }))
  }

  /** Only then do its animators and scripts run. */
  get shown(): boolean {
    return this.isSeen
  }

  private draw(): void {
    const { three } = graphics
    measureCanvas()
    gather(this.world)
    const { cameras, shapes, sun, spot } = gathered
    // An empty scene, such as that of effects while none plays, must cost next to nothing.
    if (cameras.length === 0 || shapes.children.length === 0) return
    three.resetState()
    for (let index = 0; index < cameras.length; index++) {
      const camera = cameras[index]!
      fitCamera(camera)
      applyLights(sun, spot)
      three.clearDepth()
      drawCloseUps(shapes.children, camera, () => three.render(shapes, camera))
      wipeMarks(three)
    }
    graphics.returnToPixi()
  }

  protected override onDestroy(): void {
    destroyNode(this.world)
  }
}

/** Tells the cameras what shape they have. */
export function measureCanvas(): void {
  const { width, height } = graphics.three.domElement
  viewport.width = width
  viewport.height = height
}

/** Gives the materials the light of a scene that is drawn outside its turn. */
export function lightScene(world: Object3D): void {
  gather(world)
  applyLights(gathered.sun, gathered.spot)
}
