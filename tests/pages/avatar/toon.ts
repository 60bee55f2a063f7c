import {
  AnimationClip,
  Bone,
  CapsuleGeometry,
  Group,
  QuaternionKeyframeTrack,
  Skeleton,
  SkinnedMesh,
  Uint16BufferAttribute,
  Float32BufferAttribute,
  Vector4,
} from 'three'
import { Node } from '../../../src/engine/2d/Node'
import { stage } from '../../../src/engine/2d/Stage'
import { CartoonMaterial } from '../../../src/avatar/materials/CartoonMaterial'
import { Animator } from '../../../src/engine/3d/Animator'
import { addComponent } from '../../../src/engine/3d/Component3D'
import { makePerspectiveCamera } from '../../../src/engine/3d/cameras'
import { SunLight } from '../../../src/engine/3d/lighting'
import { setAngles } from '../../../src/engine/3d/nodes'
import { Scene3D } from '../../../src/engine/3d/Scene3D'

/** A bending capsule between two 2D shapes. */
export async function show(): Promise<void> {
  const below = new Node()
  below.graphics.drawRect(60, 250, 456, 520, '#cdb6ff')
  const scene = new Scene3D()
  const above = new Node()
  above.graphics.drawRect(250, 600, 80, 80, '#f9669d')
  stage.addChild(below)
  stage.addChild(scene)
  stage.addChild(above)

  const geometry = new CapsuleGeometry(0.4, 1.2, 12, 32, 12)
  const heights = geometry.attributes.position!
  const indices: number[] = []
  const weights: number[] = []
  for (let i = 0; i < heights.count; i++) {
    const share = Math.min(1, Math.max(0, heights.getY(i) / 1.2 + 0.5))
    indices.push(0, 1, 0, 0)
    weights.push(1 - share, share, 0, 0)
  }
  geometry.setAttribute('skinIndex', new Uint16BufferAttribute(indices, 4))
  geometry.setAttribute('skinWeight', new Float32BufferAttribute(weights, 4))
  const root = new Bone()
  const tip = new Bone()
  tip.name = 'tip'
  root.add(tip)
  const material = new CartoonMaterial()
  material.albedoColor = new Vector4(1, 0.75, 0.8, 1)
  material.shadowRange = 0.35
  material.shadowBoundary = 0.1
  const mesh = new SkinnedMesh(geometry, material)
  mesh.frustumCulled = false
  const model = new Group().add(mesh, root)
  model.updateMatrixWorld(true)
  mesh.bind(new Skeleton([root, tip]))

  const half = Math.SQRT1_2
  const track = new QuaternionKeyframeTrack('tip.quaternion', [0, 1, 2], [0, 0, 0, 1, 0, 0, half, half, 0, 0, 0, 1])
  const clip = new AnimationClip('bend', 2, [track])
  clip.userData.loop = true
  const animator = addComponent(model, new Animator())
  animator.addState('bend', clip)
  animator.play('bend')

  const camera = makePerspectiveCamera(30)
  camera.position.set(0, 0, 6)
  const sun = new SunLight()
  setAngles(sun, -35, -11, 0)
  camera.add(sun)
  scene.world.add(model, camera)
}
