import { COLOR_PARTS, CUT_PARTS, VERTEX_PARTS, movedVertex } from '../../engine/3d/ShadedMaterial'
import { TURNED_FACE } from './turnedFace'
import { SHINE_FRAGMENT, SHINE_VARYINGS, SHINE_VERTEX } from './shineShader'

export const paintVertex = /* glsl */ `
${VERTEX_PARTS}
uniform float opensAt;
varying vec2 vUv, vOpening;
varying vec4 vTint;
#ifdef SUNLIT
  uniform bool onSkin;
  uniform vec3 sunDirection;
  varying float vFacing, vWhole, vLit;
#endif
${SHINE_VARYINGS}
void main() {
  vec3 objectNormal = normal;
  ${movedVertex(`
    #if defined(SUNLIT) && defined(USE_SKINNING)
      ${TURNED_FACE}
    #endif`)}
  #ifdef SUNLIT
    #include <skinnormal_vertex>
    vec3 eye = cameraPosition - (modelMatrix * vec4(transformed, 1.0)).xyz;
    // Lashes stand off her face and have no direction.
    bool lies = onSkin && dot(objectNormal, objectNormal) > 0.1;
    vec3 outwards = lies ? normalize(mat3(modelMatrix) * objectNormal) : vec3(0.0);
    vFacing = lies ? dot(outwards, normalize(eye)) : 1.0;
    vLit = -dot(outwards, sunDirection);
    // Where it turns away paint fades quickly. Only her far brow thins out on its whole way, or it would end cut off.
    vWhole = 0.34;
    #ifdef USE_SKINNING
      float farBrow = smoothstep(0.0, -0.012, position.x * sign(turn.x)) * smoothstep(0.1, 0.106, position.y);
      vWhole += 0.15 * farBrow * smoothstep(0.6, 0.8, angle);
    #endif
  #endif
  ${SHINE_VERTEX}
  vUv = uv;
  vTint = vec4(1.0);
  #ifdef USE_COLOR_ALPHA
    vTint = color;
  #endif
  gl_Position = projectionMatrix * modelViewMatrix * vec4(transformed, 1.0);
  // From where a dissolve opens, alike in all directions; the farthest corner of the screen is 1 away.
  float aspect = projectionMatrix[1][1] / projectionMatrix[0][0];
  vec2 screen = gl_Position.xy / gl_Position.w;
  vOpening = vec2(screen.x * aspect, screen.y - opensAt) / length(vec2(aspect, 1.0 + abs(opensAt)));
}`

/**
 * Works on colours multiplied by their opacity throughout, so that mixing a picture with an empty one leaves no dark
 * fringe. Row 0 of the mask is its upper edge, as in all pictures.
 */
export const paintFragment = /* glsl */ `
${COLOR_PARTS}
${CUT_PARTS}
uniform sampler2D albedoTexture, maskTexture, newTexture, noiseTexture;
uniform vec4 albedoColor;
uniform vec3 sunColor;
uniform float transition;
varying vec2 vUv, vOpening;
varying vec4 vTint;
#ifdef SUNLIT
  uniform float brightness;
  varying float vFacing, vWhole, vLit;
#endif

${SHINE_VARYINGS}
${SHINE_FRAGMENT}

vec4 surface() {
  vec4 color = vec4(albedoColor.rgb * albedoColor.a, albedoColor.a);
  #ifdef ALBEDOTEXTURE
    color *= texture2D(albedoTexture, vUv);
  #endif
  #ifdef SHINE
    vec4 shiny = shining(vUv);
    return color * vec4(shiny.rgb * shiny.a, shiny.a);
  #else
    return color * vec4(vTint.rgb * vTint.a, vTint.a);
  #endif
}

vec4 finished(vec4 color) {
  #ifdef SUNLIT
    // Where her face turns away it lies in the shade, deeper on the side away from the sun: paint must be no paler than her
    // skin there, nor pale dots as dark as dirt.
    float lit = clamp(smoothstep(0.1, 0.5, vLit) + brightness, 0.0, 1.0);
    vec3 shade = mix(vec3(0.9, 0.74, 0.77), vec3(0.95, 0.85, 0.87), lit);
    color.rgb *= sunColor * mix(shade, vec3(1.0), smoothstep(0.38, 0.55, vFacing));
    color *= brightness < 0.0 ? smoothstep(0.12, 0.4, vFacing) : smoothstep(0.2, vWhole, vFacing);
  #endif
  #if defined(OPAQUE)
    return vec4(plain(color).rgb, 1.0);
  #elif defined(ALPHA_TO_COVERAGE)
    return vec4(plain(color).rgb, uncut(color.a));
  #else
    return color;
  #endif
}

void main() {
  #if defined(DEF_PAINT_UV)
    gl_FragColor = vec4(1.0, vUv, 1.0);

  #elif defined(DEF_PAINT_NONE)
    gl_FragColor = vec4(0.0);

  #elif defined(DEF_PAINT_MASK)
    vec4 fresh = texture2D(newTexture, vUv);
    vec4 color = mix(surface(), fresh, texture2D(maskTexture, vUv).r);
    #ifdef DEF_TRANSITION_COLOR
      color = mix(color, fresh, transition);
    #endif
    #ifdef DEF_TRANSITION_ALPHA
      color *= 1.0 - transition;
    #endif
    gl_FragColor = finished(color);

  #elif defined(DEF_TRANSITION_DISSOLVE_DIR)
    float noise = texture2D(noiseTexture, vUv * 2.0).r;
    float gap = length(vOpening) - noise * 0.06 - transition;
    if (gap <= 0.0) discard;
    vec4 color = surface();
    // A thread of gold with a rosy glow. Light that is added would only turn the pale sky white.
    color = mix(color, vec4(1.0, 0.55, 0.8, 1.0), 0.8 - 0.8 * smoothstep(0.01, 0.07, gap));
    color = mix(color, vec4(1.0, 0.9, 0.55, 1.0), 1.0 - smoothstep(0.006, 0.012, gap));
    gl_FragColor = finished(color);

  #else
    #ifdef DEF_TRANSITION_DISSOLVE
      float noise = texture2D(noiseTexture, vUv).r;
      if (noise <= transition) discard;
    #endif
    vec4 color = surface();
    #ifdef ALPHATEST
      if (uncut(color.a) <= 0.0) discard;
    #endif
    #ifdef DEF_TRANSITION_DISSOLVE
      float burnt = transition / noise;
      if (burnt >= 0.95) color = vec4(0.83, 1.0, 1.0, 1.0) * color.a;
      else if (burnt >= 0.9) color = vec4(0.28, 0.36, 0.96, 1.0) * color.a;
    #endif
    gl_FragColor = finished(color);
  #endif
}`
