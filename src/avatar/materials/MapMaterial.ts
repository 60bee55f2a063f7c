import { CustomBlending, DoubleSide, FrontSide, OneFactor, Vector4 } from 'three'
import type { Texture } from 'three'
import { CUT_PARTS, RenderQueue, ShadedMaterial, VERTEX_PARTS, movedVertex } from '../../engine/3d/ShadedMaterial'
import type { RenderMode } from '../../engine/3d/ShadedMaterial'

const { OPAQUE, ALPHATEST, TRANSPARENT } = RenderQueue
const MODES: Record<number, RenderMode> = {
  1: { queue: OPAQUE, alphaTest: false, depthWrite: true, side: FrontSide },
  2: { queue: ALPHATEST, alphaTest: true, depthWrite: true, side: FrontSide },
  3: { queue: ALPHATEST, alphaTest: true, depthWrite: true, side: DoubleSide },
  4: { queue: TRANSPARENT, alphaTest: false, depthWrite: false, side: FrontSide },
  5: { queue: TRANSPARENT, alphaTest: false, depthWrite: false, side: DoubleSide },
}

const vertex = /* glsl */ `
${VERTEX_PARTS}
attribute vec4 glow;
uniform vec4 tilingOffset;
varying vec2 vUv;
varying vec4 vLight;
varying vec3 vGlow;
void main() {
  ${movedVertex()}
  vUv = uv * tilingOffset.xy + tilingOffset.zw;
  vLight = vec4(1.0);
  #ifdef USE_COLOR_ALPHA
    vLight = color;
  #endif
  vGlow = glow.rgb;
  gl_Position = projectionMatrix * modelViewMatrix * vec4(transformed, 1.0);
}`

/**
 * One number dims the room and turns it blue at the same time, since each channel falls along a power of its own; the
 * baked light of the lamps comes in as the day goes.
 */
const fragment = /* glsl */ `
${CUT_PARTS}
uniform sampler2D albedoTexture;
uniform float albedoIntensity, alpha;
varying vec2 vUv;
varying vec4 vLight;
varying vec3 vGlow;
void main() {
  vec4 texel = texture2D(albedoTexture, vUv);
  #ifdef ALPHATEST
    float inside = uncut(texel.a);
    if (inside <= 0.0) discard;
    // Without the dark seam of a half empty texel.
    texel = vec4(texel.rgb / max(texel.a, 0.004), inside);
  #endif
  float night = clamp((1.0 - albedoIntensity) / 0.8, 0.0, 1.0);
  #if defined(DAYLIGHT)
    gl_FragColor = vec4(texel.rgb * vLight.rgb * (1.0 - night * 0.85) * alpha, 0.0);
  #elif defined(LAMPLIGHT)
    gl_FragColor = vec4(texel.rgb * vLight.rgb * night * alpha, 0.0);
  #else
    vec3 color = texel.rgb * vLight.rgb * pow(vec3(albedoIntensity), vec3(0.78, 0.92, 0.5)) + texel.rgb * vGlow * night;
    #if defined(OPAQUE)
      gl_FragColor = vec4(color, 1.0);
    #elif defined(ALPHA_TO_COVERAGE)
      gl_FragColor = vec4(color, texel.a);
    #else
      gl_FragColor = vec4(color, texel.a) * alpha;
    #endif
  #endif
}`

/** The look of rooms: light is baked into their colours, so that only day and night are left to do. */
export class MapMaterial extends ShadedMaterial {
  static readonly RENDERMODE_OPAQUE = 1
  static readonly RENDERMODE_CUTOUT = 2
  static readonly RENDERMODE_CUTOUT_CULL_NONE = 3
  static readonly RENDERMODE_TRANSPARENT = 4
  static readonly RENDERMODE_TRANSPARENT_CULL_NONE = 5

  private mode = 0

  constructor() {
    super('MapShader', vertex, fragment, {
      albedoTexture: { value: null },
      tilingOffset: { value: new Vector4(1, 1, 0, 0) },
      albedoIntensity: { value: 1 },
      alpha: { value: 1 },
    })
    this.renderMode = MapMaterial.RENDERMODE_OPAQUE
  }

  get albedoTexture(): Texture | null {
    return this.uniforms.albedoTexture!.value
  }
  set albedoTexture(texture: Texture | null) {
    this.uniforms.albedoTexture!.value = texture
  }
  /** Repeats and shift of the picture. */
  get tilingOffset(): Vector4 {
    return this.uniforms.tilingOffset!.value
  }
  set tilingOffset(value: Vector4) {
    this.uniforms.tilingOffset!.value.copy(value)
  }
  /** 1 by day, 0.2 at night. */
  get albedoIntensity(): number {
    return this.uniforms.albedoIntensity!.value
  }
  set albedoIntensity(value: number) {
    this.uniforms.albedoIntensity!.value = value
  }

  get renderMode(): number {
    return this.mode
  }
  set renderMode(mode: number) {
    this.mode = mode
    if (MODES[mode]) this.applyMode(MODES[mode])
  }

  /** Light that is added to the room: of the sun by day, of lamps at night. */
  set addedLight(kind: 'sun' | 'lamps') {
    this.applyMode(MODES[5]!)
    // Belongs to the walls: it must not come on top of what is drawn in front of them.
    this.renderQueue = ALPHATEST
    this.blending = CustomBlending
    this.blendSrc = this.blendDst = OneFactor
    this.setDefine(kind === 'sun' ? 'DAYLIGHT' : 'LAMPLIGHT', true)
  }

  /** Opacity of the whole room, null for none of its own. */
  get alpha(): number | null {
    return this.transparent ? this.uniforms.alpha!.value : null
  }
  set alpha(value: number | null) {
    this.uniforms.alpha!.value = value ?? 1
    const transparent = value !== null || this.renderQueue >= TRANSPARENT
    // The program for opaque things leaves the opacity out.
    if (transparent !== this.transparent) this.needsUpdate = true
    this.transparent = transparent
    this.softenCut()
  }
}
