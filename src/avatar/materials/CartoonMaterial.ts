import { DoubleSide, FrontSide, MathUtils, Vector4 } from 'three'
import type { Texture } from 'three'
import { Logger } from '../../core/Logger'
import { lighting } from '../../engine/3d/lighting'
import { RenderQueue, ShadedMaterial } from '../../engine/3d/ShadedMaterial'
import type { RenderMode } from '../../engine/3d/ShadedMaterial'
import { cartoonFragment, cartoonVertex } from './cartoonShader'
import { PaintState } from '../paint/PaintState'
import { shineUniforms } from './shineShader'

const { OPAQUE, ALPHATEST, TRANSPARENT } = RenderQueue
const MODES: RenderMode[] = [
  { queue: OPAQUE, alphaTest: false, depthWrite: true, side: FrontSide },
  { queue: OPAQUE, alphaTest: false, depthWrite: true, side: DoubleSide },
  { queue: ALPHATEST, alphaTest: true, depthWrite: true, side: FrontSide },
  { queue: ALPHATEST, alphaTest: true, depthWrite: true, side: DoubleSide },
  { queue: TRANSPARENT, alphaTest: false, depthWrite: false, side: FrontSide },
  { queue: TRANSPARENT, alphaTest: false, depthWrite: false, side: DoubleSide },
]

/** Numbers between limits, with their values in a new material. */
const NUMBERS = {
  albedoIdentity: [0.5, 10],
  shadowRange: [0.002, 1],
  shadowIntensity: [0.98, 1],
  shadowBoundary: [0.015, 1],
  specularRange: [0.99, 1],
  specularIntensity: [0.09, 1],
  outlineWidth: [0.001, 0.05],
  outlineLightness: [0.25, 1],
  secondShadowRange: [0, 1],
  secondShadowIntensity: [0.98, 1],
  secondShadowBoundary: [0, 1],
  EdgeHightRange: [0, 1],
  EdgeHightIntensity: [0.98, 1],
  EdgeHightBoundary: [0, 1],
} as const

const COLORS = {
  albedoColor: [1, 1, 1, 1],
  shadowColor: [0.6663285, 0.6544118, 1, 1],
  specularColor: [1, 1, 1, 1],
  outlineColor: [1, 1, 1, 1],
  secondShadowColor: [1, 1, 1, 1],
  EdgeHightColor: [0, 1, 0, 1],
} as const

/**
 * The toon look of doll, clothes and props: a hard shadow band, a soft highlight, a fill on the side away from the
 * light and an edge light. The outline's values are kept for the configuration; nothing draws them.
 */
export class CartoonMaterial extends ShadedMaterial {
  static readonly RENDERMODE_OPAQUE = 0
  static readonly RENDERMODE_OPAQUE_CULL_NONE = 1
  static readonly RENDERMODE_CUTOUT = 2
  static readonly RENDERMODE_CUTOUT_CULL_NONE = 3
  static readonly RENDERMODE_TRANSPARENT = 4
  static readonly RENDERMODE_TRANSPARENT_CULL_NONE = 5

  declare albedoColor: Vector4
  declare shadowColor: Vector4
  declare specularColor: Vector4
  declare outlineColor: Vector4
  declare secondShadowColor: Vector4
  declare EdgeHightColor: Vector4
  /** Brightness: 0.5 is neutral. */
  declare albedoIdentity: number
  declare shadowRange: number
  declare shadowIntensity: number
  declare shadowBoundary: number
  declare specularRange: number
  declare specularIntensity: number
  declare outlineWidth: number
  declare outlineLightness: number
  declare secondShadowRange: number
  declare secondShadowIntensity: number
  declare secondShadowBoundary: number
  declare EdgeHightRange: number
  declare EdgeHightIntensity: number
  declare EdgeHightBoundary: number

  /** What `albedoIntensity` 1 stands for: the strength that the material was made with. */
  baseAlbedoIntensity = 1
  private mode = 0
  private paintState: number = PaintState.NORMAL

  constructor() {
    const uniforms: Record<string, { value: unknown }> = {
      albedoTexture: { value: null },
      alpha: { value: 1 },
      isHair: { value: false },
      isSkin: { value: false },
      isFace: { value: false },
    }
    for (const [name, [value]] of Object.entries(NUMBERS)) uniforms[name] = { value }
    for (const [name, value] of Object.entries(COLORS)) uniforms[name] = { value: new Vector4(...value) }
    super('CartoonShader', cartoonVertex, cartoonFragment, { ...uniforms, ...shineUniforms(), ...lighting })
  }

  get albedoTexture(): Texture | null {
    return this.uniforms.albedoTexture!.value
  }
  set albedoTexture(texture: Texture | null) {
    this.uniforms.albedoTexture!.value = texture
    this.setDefine('ALBEDOTEXTURE', !!texture)
  }

  /** Brightness as a share of the configured one: 1 by day, less at night. */
  get albedoIntensity(): number {
    return this.albedoIdentity / this.baseAlbedoIntensity
  }
  set albedoIntensity(value: number) {
    this.albedoIdentity = value * this.baseAlbedoIntensity
  }

  /** Opacity of the whole object, null for none of its own. */
  get alpha(): number | null {
    return 'WHOLE_ALPHA' in this.defines ? this.uniforms.alpha!.value : null
  }
  set alpha(value: number | null) {
    this.uniforms.alpha!.value = value ?? 1
    this.setDefine('WHOLE_ALPHA', value !== null)
  }

  /** Locks of hair lie over clothes. */
  set isHair(is: boolean) {
    this.uniforms.isHair!.value = is
  }

  /** Bare shoulders shade in one tone with arm and back. */
  set isSkin(is: boolean) {
    this.uniforms.isSkin!.value = is
  }

  /** Cheeks that are seen from behind are as light as her neck. */
  set isFace(is: boolean) {
    this.uniforms.isFace!.value = is
  }

  get renderMode(): number {
    return this.mode
  }
  set renderMode(mode: number) {
    this.mode = mode
    const states = MODES[mode]
    if (states) this.applyMode(states)
    else this.renderQueue = mode
  }

  /** Draws nothing while another part of the same model is being picked, or shades as usual. */
  setState(state: number): void {
    if (state === this.paintState) return
    this.paintState = state
    this.setDefine('DEF_PAINT_NONE', state === PaintState.NONE)
    if (state !== PaintState.NONE && state !== PaintState.NORMAL) {
      Logger.error('CartoonMaterial no state:', state)
    }
  }

  static {
    for (const [name, [, limit]] of Object.entries(NUMBERS)) {
      Object.defineProperty(this.prototype, name, {
        get(this: CartoonMaterial) {
          return this.uniforms[name]!.value
        },
        set(this: CartoonMaterial, value: number) {
          this.uniforms[name]!.value = MathUtils.clamp(value, 0, limit)
          if (name === 'albedoIdentity') refreshTint(this)
        },
      })
    }
    for (const name of Object.keys(COLORS)) {
      Object.defineProperty(this.prototype, name, {
        get(this: CartoonMaterial) {
          return this.uniforms[name]!.value
        },
        set(this: CartoonMaterial, value: Vector4) {
          this.uniforms[name]!.value = value
          if (name === 'albedoColor') refreshTint(this)
        },
      })
    }
  }
}

/** The common neutral case spares itself the multiplication. */
function refreshTint(material: CartoonMaterial): void {
  const { x, y, z, w } = material.albedoColor
  const neutral = x === 1 && y === 1 && z === 1 && w === 1 && material.albedoIdentity === 0.5
  material.setDefine('ALBEDO_COLOR', !neutral)
}
