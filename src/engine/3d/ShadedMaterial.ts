import {
  BackSide,
  CustomBlending,
  DoubleSide,
  FrontSide,
  NormalBlending,
  OneFactor,
  OneMinusSrcAlphaFactor,
  ShaderMaterial,
  ZeroFactor,
} from 'three'
import type { IUniform, Side } from 'three'

/** Order in which materials are drawn; other numbers between these are allowed. */
export const RenderQueue = { OPAQUE: 2000, ALPHATEST: 2450, TRANSPARENT: 3000 } as const

export interface RenderMode {
  queue: number
  alphaTest: boolean
  depthWrite: boolean
  side: Side
}

/**
 * Base of the game's own materials: a shader with switches. Pictures hold colours multiplied by their opacity, and so
 * does what the shaders give out, which spares soft edges their dark seam.
 */
export abstract class ShadedMaterial extends ShaderMaterial {
  /** Hears of every program that is compiled, while somebody makes a list of them. */
  static onCompile: ((material: ShadedMaterial, parameters: Record<string, unknown>) => void) | null = null

  readonly shaderName: string

  protected constructor(
    shaderName: string,
    vertexShader: string,
    fragmentShader: string,
    uniforms: Record<string, IUniform>,
  ) {
    super({
      vertexShader,
      fragmentShader,
      uniforms: {
        alphaTestValue: { value: 0.5 },
        firstBone: { value: 0 },
        underGown: { value: false },
        nearBehind: { value: [0, 0, 0] },
        gathered: { value: [0, 0, 0, 0] },
        ...uniforms,
      },
      defines: {},
    })
    this.shaderName = shaderName
    this.vertexColors = true
    this.premultipliedAlpha = true
  }

  override onBeforeCompile(parameters: unknown): void {
    ShadedMaterial.onCompile?.(this, parameters as Record<string, unknown>)
  }
  override customProgramCacheKey(): string {
    return this.shaderName
  }

  /** Each set of switches is a program of its own, compiled once. */
  setDefine(name: string, on: boolean): void {
    if (on === name in this.defines) return
    if (on) this.defines[name] = ''
    else delete this.defines[name]
    this.needsUpdate = true
  }

  /** Cuts out what is less opaque than `alphaTestValue`. */
  get alphaTestEnabled(): boolean {
    return 'ALPHATEST' in this.defines
  }
  set alphaTestEnabled(on: boolean) {
    this.setDefine('ALPHATEST', on)
    this.softenCut()
  }
  get alphaTestValue(): number {
    return this.uniforms.alphaTestValue!.value
  }
  set alphaTestValue(value: number) {
    this.uniforms.alphaTestValue!.value = value
  }

  private queue: number = RenderQueue.OPAQUE
  get renderQueue(): number {
    return this.queue
  }
  set renderQueue(queue: number) {
    this.queue = queue
    this.transparent = queue >= RenderQueue.TRANSPARENT
    this.softenCut()
  }

  /** The edge of a cut covers some samples of a pixel, as all other edges do. What is translucent has no need of it. */
  protected softenCut(): void {
    const soft = this.alphaTestEnabled && !this.transparent
    if (soft === this.alphaToCoverage) return
    this.alphaToCoverage = soft
    this.blending = soft ? CustomBlending : NormalBlending
    this.blendSrc = OneFactor
    this.blendDst = ZeroFactor
    this.blendSrcAlpha = OneFactor
    this.blendDstAlpha = OneMinusSrcAlphaFactor
    this.needsUpdate = true
  }

  protected applyMode({ queue, alphaTest, depthWrite, side }: RenderMode): void {
    this.renderQueue = queue
    this.alphaTestEnabled = alphaTest
    this.depthWrite = depthWrite
    this.side = side
    // Layers such as lashes show both sides; drawing them in two rounds would only cost time.
    this.forceSinglePass = true
  }
}

export { BackSide, DoubleSide, FrontSide }

/** Moves a vertex with expressions, with what else `reshapes` it, and with bones: gives `transformed`. */
export const movedVertex = (reshapes = '') => /* glsl */ `
  vec3 transformed = position;
  #include <morphtarget_vertex>
  #include <skinbase_vertex>
  ${reshapes}
  #include <skinning_vertex>`

export const VERTEX_PARTS = /* glsl */ `
  #include <common>
  #include <morphtarget_pars_vertex>
  #ifdef USE_SKINNING
    uniform mat4 bindMatrix, bindMatrixInverse;
    uniform highp sampler2D boneTexture;
    // Where the mesh's bones begin in the palette.
    uniform float firstBone;
    mat4 getBoneMatrix(float index) {
      int at = int(firstBone + index) * 4;
      int width = textureSize(boneTexture, 0).x;
      ivec2 place = ivec2(at % width, at / width);
      return mat4(
        texelFetch(boneTexture, place, 0),
        texelFetch(boneTexture, place + ivec2(1, 0), 0),
        texelFetch(boneTexture, place + ivec2(2, 0), 0),
        texelFetch(boneTexture, place + ivec2(3, 0), 0)
      );
    }
  #endif`

/** How much of a pixel lies inside a cut: its edge is as wide as a pixel, wherever it is seen from. */
export const CUT_PARTS = /* glsl */ `
  uniform float alphaTestValue;
  float uncut(float alpha) {
    #ifdef ALPHA_TO_COVERAGE
      // What is wholly empty stays so, also beside a border where the picture ends at once.
      float soft = clamp(fwidth(alpha), 0.001, 2.0 * min(alphaTestValue, 1.0 - alphaTestValue));
      return clamp((alpha - alphaTestValue) / soft + 0.5, 0.0, 1.0);
    #else
      return step(alphaTestValue, alpha);
    #endif
  }`

/** Colours as pictures and screen hold them are multiplied by their opacity; formulas want them plain. */
export const COLOR_PARTS = /* glsl */ `
  vec4 plain(vec4 color) { return vec4(color.rgb / max(color.a, 0.004), color.a); }
  vec4 multiplied(vec4 color) {
    #ifdef OPAQUE
      return vec4(color.rgb, 1.0);
    #else
      float alpha = min(color.a, 1.0);
      return vec4(color.rgb * alpha, alpha);
    #endif
  }`
