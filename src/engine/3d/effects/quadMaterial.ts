/*
 * Draws particles as instanced squares, with one shared shader material for each distinct
 * combination of settings. The vertex shader places, turns and tints a square from its instance
 * attributes, and the fragment shader multiplies that tint with the sheet's picture. The facing
 * and `loose` reach the shader as defines, so each combination compiles its own program, while the
 * sheet and its cell count are uniforms. Colour is multiplied by opacity before the glow lowers
 * alpha, which relies on the premultiplied blending set on the material.
 */
import { DoubleSide, ShaderMaterial } from 'three'
import type { Texture } from 'three'
import type { EffectEmitter } from '../files/effectFormat'

type Facing = NonNullable<EffectEmitter['facing']>

/** Every instance is a square: place and size, angle, cell, stretch and glow, tint, and the direction of its flight. */
const vertexShader = /* glsl */ `
attribute vec4 place, look, tint;
attribute vec3 flight;
uniform float cells;
varying vec2 vUv;
varying vec4 vTint;
void main() {
  #ifdef LOOSE
    mat4 model = mat4(1.0);
    float scale = 1.0;
  #else
    mat4 model = modelMatrix;
    float scale = length(modelMatrix[1].xyz);
  #endif
  vec2 corner = position.xy * vec2(1.0, look.z) * place.w;
  float angle = look.x;
  vec4 center = model * vec4(place.xyz, 1.0);
  #ifdef FACING_FLIGHT
    vec3 along = mat3(viewMatrix) * mat3(model) * flight;
    angle = atan(-along.x, along.y);
  #endif
  corner = mat2(cos(angle), sin(angle), -sin(angle), cos(angle)) * corner;
  #if defined(FACING_GROUND)
    center = model * vec4(place.xyz + vec3(corner.x, 0.0, -corner.y), 1.0);
    gl_Position = projectionMatrix * viewMatrix * center;
  #elif defined(FACING_NODE)
    center = model * vec4(place.xyz + vec3(corner, 0.0), 1.0);
    gl_Position = projectionMatrix * viewMatrix * center;
  #elif defined(FACING_UPRIGHT)
    vec3 right = normalize(vec3(viewMatrix[0][0], 0.0, viewMatrix[2][0]));
    gl_Position = projectionMatrix * viewMatrix * vec4(center.xyz + (right * corner.x + vec3(0.0, corner.y, 0.0)) * scale, 1.0);
  #else
    gl_Position = projectionMatrix * (viewMatrix * center + vec4(corner * scale, 0.0, 0.0));
  #endif
  // Half a texel of air would be lost at the edge of a cell, so the shapes keep clear of it.
  vUv = (vec2(mod(look.y, cells), floor(look.y / cells)) + vec2(position.x + 0.5, 0.5 - position.y)) / cells;
  vTint = vec4(tint.rgb, tint.a) * vec4(vec3(1.0), 1.0);
  vTint.rgb *= tint.a;
  vTint.a *= 1.0 - look.w;
}`

/** Glowing parts give out light without covering what is behind them. */
const fragmentShader = /* glsl */ `
uniform sampler2D sheet;
varying vec2 vUv;
varying vec4 vTint;
void main() {
  gl_FragColor = texture2D(sheet, vUv) * vTint;
}`

/**
 * Finished materials by key. Callers with equal settings get the same object, so changing a
 * uniform on it changes every particle system that uses it.
 */
const made = new Map<string, ShaderMaterial>()

/** One material for all particles of a sheet that face the same way. */
export function quadMaterial(sheet: Texture, cells: number, facing: Facing, loose: boolean): ShaderMaterial {
  // All four arguments must be in the key, because each ends up in a uniform or a define of the
  // material.
  const key = `${sheet.id} ${cells} ${facing} ${loose}`
  let material = made.get(key)
  if (!material) {
    // The facing 'ground' becomes the define FACING_GROUND; 'camera' matches no branch of the
    // shader and so takes its last one. Without depth writing, overlapping squares don't cut each
    // other out.
    material = new ShaderMaterial({
      vertexShader,
      fragmentShader,
      uniforms: { sheet: { value: sheet }, cells: { value: cells } },
      defines: { [`FACING_${facing.toUpperCase()}`]: '', ...(loose && { LOOSE: '' }) },
      transparent: true,
      premultipliedAlpha: true,
      depthWrite: false,
      side: DoubleSide,
      forceSinglePass: true,
    })
    made.set(key, material)
  }
  return material
}
