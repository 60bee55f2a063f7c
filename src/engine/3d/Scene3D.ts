import { RenderContainer } from 'pixi.js'
import { Camera, Line, Mesh, Scene } from 'three'
import type { Object3D } from 'three'
import { graphics } from '../2d/graphics'
import { Node } from '../2d/Node'
import { fitCamera, viewport } from './cameras'
import { SpotLight, SunLight, applyLights } from './lighting'
import { destroyNode } from './nodes'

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

  /** On the stage and nowhere hidden: only then do its animators and scripts run. */
  get shown(): boolean {
    if (!this.activeInTree) return false
    for (let node: Node | null = this; node; node = node.parent) if (!node.visible) return false
    return true
  }

  private draw(): void {
    const { three } = graphics
    viewport.width = three.domElement.width
    viewport.height = three.domElement.height
    survey(this.world)
    // An empty scene, such as that of effects while none plays, must cost next to nothing.
    if (cameras.length === 0 || !drawable) return
    three.resetState()
    for (let index = 0; index < cameras.length; index++) {
      const camera = cameras[index]!
      fitCamera(camera)
      applyLights(sun, spot)
      three.clearDepth()
      three.render(this.world, camera)
    }
    graphics.returnToPixi()
  }

  protected override onDestroy(): void {
    destroyNode(this.world)
  }
}

const cameras: Camera[] = []
let sun: SunLight | null = null
let spot: SpotLight | null = null
let drawable = false

/** Gives the materials the light of a scene that is drawn outside its turn. */
export function lightScene(world: Object3D): void {
  survey(world)
  applyLights(sun, spot)
}

/** Finds the active cameras and lights of a scene, the first of each kind of light. */
function survey(world: Object3D): void {
  cameras.length = 0
  sun = null
  spot = null
  drawable = false
  visit(world)
}

function sort(node: Object3D): void {
  if (node instanceof Mesh || node instanceof Line) drawable = true
  else if (node instanceof Camera) cameras.push(node)
  else if (node instanceof SunLight) sun ??= node
  else if (node instanceof SpotLight) spot ??= node
}

function visit(node: Object3D): void {
  if (!node.visible) return
  // Most nodes are bones and groups; looking at the type is quicker than at the class.
  switch (node.type) {
    case 'Bone':
      // A skeleton carries things to see, but neither cameras nor lights.
      if (drawable) return
      break
    case 'Group':
    case 'Object3D':
      break
    case 'Mesh':
    case 'SkinnedMesh':
      drawable = true
      break
    default:
      sort(node)
  }
  const children = node.children
  for (let index = 0; index < children.length; index++) visit(children[index]!)
}
