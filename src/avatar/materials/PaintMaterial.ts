import { DoubleSide, FrontSide, Vector2, Vector4 } from 'three'
import type { Texture } from 'three'
import { lighting } from '../../engine/3d/lighting'
import { noTexture } from '../../engine/3d/textures'
import { RenderQueue, ShadedMaterial } from '../../engine/3d/ShadedMaterial'
import type { RenderMode } from '../../engine/3d/ShadedMaterial'
import { ResType } from '../../engine/loader/ResType'
import { loader } from '../../engine/loader/Loader'
import { TweenUtil } from '../../ui/toolkit/TweenUtil'
import { paintFragment, paintVertex } from './paintShader'
import { PaintState } from '../paint/PaintState'
import { shineUniforms } from './shineShader'

const { OPAQUE, ALPHATEST, TRANSPARENT } = RenderQueue
const MODES: RenderMode[] = [
  { queue: OPAQUE, alphaTest: false, depthWrite: true, side: FrontSide },
  { queue: ALPHATEST, alphaTest: true, depthWrite: true, side: FrontSide },
  { queue: TRANSPARENT, alphaTest: false, depthWrite: false, side: FrontSide },
  { queue: TRANSPARENT, alphaTest: false, depthWrite: false, side: DoubleSide },
]

const NOISE = 'res/texture/sf_noise_clouds_01.png'

const SWITCHES: Record<number, string[]> = {
  [PaintState.UV]: ['DEF_PAINT_UV'],
  [PaintState.NONE]: ['DEF_PAINT_NONE'],
  [PaintState.MASK]: ['DEF_PAINT_MASK'],
  [PaintState.MASK_COLOR]: ['DEF_PAINT_MASK', 'DEF_TRANSITION_COLOR'],
  [PaintState.MASK_ALPHA]: ['DEF_PAINT_MASK', 'DEF_TRANSITION_ALPHA'],
  [PaintState.DISSOLVE]: ['DEF_TRANSITION_DISSOLVE'],
  [PaintState.DISSOLVE_CENTER]: ['DEF_TRANSITION_DISSOLVE_DIR'],
}
const ALL_SWITCHES = [...new Set(Object.values(SWITCHES).flat())]

/**
 * The unlit look of everything that can be painted on or dissolved: makeup layers, props, the sky. While painting, the
 * red of `maskTexture` tells where `newTexture` already shows.
 */
export class PaintMaterial extends ShadedMaterial {
  static readonly RENDERMODE_OPAQUE = 0
  static readonly RENDERMODE_CUTOUT = 1
  static readonly RENDERMODE_TRANSPARENT = 2
  static readonly RENDERMODE_ADDTIVE = 3

  /** Kept for who asks; the shader takes what it needs of the screen from the camera. */
  readonly screenSize = new Vector2()
  readonly screenPosition = new Vector2()

  private paintState: number = PaintState.NORMAL

  constructor() {
    super('PaintMaterialTest', paintVertex, paintFragment, {
      albedoTexture: { value: null },
      albedoColor: { value: new Vector4(1, 1, 1, 1) },
      maskTexture: { value: noTexture },
      newTexture: { value: noTexture },
      noiseTexture: { value: null },
      transition: { value: 0 },
      opensAt: { value: 0 },
      onSkin: { value: false },
      brightness: { value: 0 },
      ...shineUniforms(),
      sunColor: lighting.sunColor,
      sunDirection: lighting.sunDirection,
    })
  }

  setScreenSize(width: number, height: number): void {
    this.screenSize.set(width, height)
  }
  setScreenPosition(x: number, y: number): void {
    this.screenPosition.set(x, y)
  }

  get albedoTexture(): Texture | null {
    return this.uniforms.albedoTexture!.value
  }
  set albedoTexture(texture: Texture | null) {
    this.uniforms.albedoTexture!.value = texture
    this.setDefine('ALBEDOTEXTURE', !!texture)
    this.skipEmpty()
  }
  /** A layer without a picture costs no drawing while nobody paints on it. */
  private skipEmpty(): void {
    this.visible = this.albedoTexture !== noTexture || this.paintState !== PaintState.NORMAL
  }
  get albedoColor(): Vector4 {
    return this.uniforms.albedoColor!.value
  }
  set albedoColor(color: Vector4) {
    this.uniforms.albedoColor!.value = color
  }
  get maskTexture(): Texture {
    return this.uniforms.maskTexture!.value
  }
  set maskTexture(texture: Texture) {
    this.uniforms.maskTexture!.value = texture
  }
  get newTexture(): Texture | null {
    const texture = this.uniforms.newTexture!.value as Texture
    return texture === noTexture ? null : texture
  }
  set newTexture(texture: Texture | null) {
    this.uniforms.newTexture!.value = texture ?? noTexture
  }
  get noiseTexture(): Texture | null {
    return this.uniforms.noiseTexture!.value
  }
  set noiseTexture(texture: Texture | null) {
    this.uniforms.noiseTexture!.value = texture
  }
  /** How far a fade or a dissolve has come, 0 to 1. */
  get transition(): number {
    return this.uniforms.transition!.value
  }
  set transition(value: number) {
    this.uniforms.transition!.value = value
  }

  /** Height on the screen from which it dissolves outwards: 0 is the middle, 1 the upper edge. */
  set opensAt(height: number) {
    this.uniforms.opensAt!.value = height
  }

  /** Grows dark with the light of the scene, though it is not shaded: makeup must not glow at night. */
  set sunlit(on: boolean) {
    this.setDefine('SUNLIT', on)
  }

  /** Fades where her face turns out of sight: seen from its edge, a little flower would be a white line. */
  set onSkin(on: boolean) {
    this.uniforms.onSkin!.value = on
  }
  /** In the shade of her turned face: 0 is as bright as her skin, 1 as if the sun shone there, -1 as if it shone nowhere. */
  set brightness(value: number) {
    this.uniforms.brightness!.value = value
  }

  set renderMode(mode: number) {
    const states = MODES[mode]
    if (!states) throw new Error('UnlitMaterial : renderMode value error.')
    this.applyMode(states)
  }

  get state(): number {
    return this.paintState
  }
  setState(state: number): void {
    if (state === this.paintState) return
    this.paintState = state
    for (const name of ALL_SWITCHES) this.setDefine(name, SWITCHES[state]?.includes(name) ?? false)
    this.skipEmpty()
  }

  setToNormal(): void {
    this.clearTween()
    this.setState(PaintState.NORMAL)
  }

  clearTween(): void {
    TweenUtil.clearTween(this)
  }

  playDissolveIn(seconds: number, delay = 0): void {
    this.dissolve(PaintState.DISSOLVE, 1, 0, seconds, delay, () => this.setToNormal())
  }

  /** The object stays invisible afterwards, until it is set to normal. */
  playDissolveOut(seconds: number, delay = 0, done?: () => void): void {
    this.dissolve(PaintState.DISSOLVE, 0, 1, seconds, delay, done)
  }

  playDissolveOutFromCenter(seconds: number, delay = 0, done?: () => void): void {
    this.dissolve(PaintState.DISSOLVE_CENTER, 0, 1, seconds, delay, done)
  }

  private dissolve(state: number, from: number, to: number, seconds: number, delay: number, done?: () => void): void {
    this.setState(state)
    this.noiseTexture = loader.getRes<Texture>(NOISE, ResType.TEXTURE2D) ?? null
    this.transition = from
    const tween = TweenUtil.tween(this)
    if (delay) tween.delay(delay)
    tween.to(seconds, { transition: to })
    if (done) tween.call(done)
    tween.start()
  }
}
