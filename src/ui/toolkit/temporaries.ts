import { Vector2, Vector3 } from 'three'

/** Shared by the whole toolkit: whatever they hold is good only until the next call. */
export const temporaries = {
  vec2_temp: new Vector2(),
  vec3_temp: new Vector3(),
  point_temp: { x: 0, y: 0 },
}
