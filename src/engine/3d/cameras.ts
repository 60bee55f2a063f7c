import { Matrix4, OrthographicCamera, PerspectiveCamera, Vector3 } from 'three'
import type { Camera, Ray } from 'three'

/** Size of the canvas in device pixels; `Scene3D` keeps it up to date. */
export const viewport = { width: 576, height: 1024 }

/** Height in units that an orthographic camera shows unless told otherwise. */
export const DEFAULT_VERTICAL_SIZE = 10

const sizes = new WeakMap<OrthographicCamera, number>()

/** A camera without perspective that shows `verticalSize` units from top to bottom and as much sideways as fits. */
export function makeOrthographicCamera(
  verticalSize = DEFAULT_VERTICAL_SIZE,
  near = 0.1,
  far = 100,
): OrthographicCamera {
  const camera = new OrthographicCamera(-1, 1, 1, -1, near, far)
  camera.layers.enableAll()
  setVerticalSize(camera, verticalSize)
  return camera
}

export function setVerticalSize(camera: OrthographicCamera, verticalSize: number): void {
  sizes.set(camera, verticalSize)
  fitCamera(camera)
}

/** The field of view is the vertical one, in degrees. */
export function makePerspectiveCamera(fieldOfView: number, near = 0.01, far = 100): PerspectiveCamera {
  const camera = new PerspectiveCamera(fieldOfView, viewport.width / viewport.height, near, far)
  camera.layers.enableAll()
  return camera
}

/** Width to height of the screen for which all fields of view are meant. */
const DESIGN_ASPECT = 576 / 1024

/** How much of a tall screen's extra height a portrait spends on showing more; the rest makes its subject larger. */
const PORTRAIT_WIDENING = 0.25
const portraits = new WeakSet<Camera>()

/** For a camera on somebody who stands upright, with nothing at the sides that must be seen. */
export function frameAsPortrait(camera: PerspectiveCamera): void {
  portraits.add(camera)
}

/**
 * Gives a camera the shape of the canvas, or of the picture that it draws. A taller one than designed for shows more
 * above and below, instead of less to the sides.
 */
export function fitCamera(camera: Camera, aspect = viewport.width / viewport.height): void {
  if (camera instanceof PerspectiveCamera) {
    camera.aspect = aspect
    camera.zoom = Math.min(1, aspect / DESIGN_ASPECT) ** (portraits.has(camera) ? PORTRAIT_WIDENING : 1)
  } else if (camera instanceof OrthographicCamera) {
    camera.top = (sizes.get(camera) ?? DEFAULT_VERTICAL_SIZE) / 2
    camera.bottom = -camera.top
    camera.right = camera.top * aspect
    camera.left = -camera.right
  } else return
  camera.updateProjectionMatrix()
}

const view = new Matrix4()

function refresh(camera: Camera): void {
  fitCamera(camera)
  camera.updateWorldMatrix(true, false)
}

/** The ray from the camera through a point of the canvas, in device pixels from its upper left corner. */
export function viewportPointToRay<R extends Ray>(camera: Camera, x: number, y: number, out: R): R {
  refresh(camera)
  view.copy(camera.projectionMatrix).invert().premultiply(camera.matrixWorld)
  const right = (x / viewport.width) * 2 - 1
  const up = 1 - (y / viewport.height) * 2
  out.origin.set(right, up, -1).applyMatrix4(view)
  out.direction.set(right, up, 1).applyMatrix4(view).sub(out.origin).normalize()
  return out
}

/** Where a point of the room appears on the canvas, in device pixels; z above 1 lies behind the camera. */
export function worldToViewport(camera: Camera, world: Vector3, out: Vector3): Vector3 {
  refresh(camera)
  view.copy(camera.matrixWorld).invert().premultiply(camera.projectionMatrix)
  out.copy(world).applyMatrix4(view)
  return out.set(((out.x + 1) / 2) * viewport.width, ((1 - out.y) / 2) * viewport.height, out.z)
}

/** The place in an orthographic camera's scene that appears at a point of the canvas, on the plane z = 0. */
export function viewportToOrthographic(camera: OrthographicCamera, x: number, y: number, out: Vector3): Vector3 {
  refresh(camera)
  const right = (x / viewport.width) * 2 - 1
  const up = 1 - (y / viewport.height) * 2
  out.set(camera.right * right, camera.top * up, 0).applyMatrix4(camera.matrixWorld)
  out.z = 0
  return out
}
