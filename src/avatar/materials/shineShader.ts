/*
 * Gives a material the sparkle of a cut stone, a soap film or mirror glass. applyShine copies a
 * model's numbers into the uniforms and sets defines, and these decide which branch of the GLSL
 * strings is compiled. The vertex part hands on position, place in the room and normal, from which
 * shining() works out colour and opacity. For a gem or a film the material must already carry the
 * entries of shineUniforms.
 */
import { Vector3 } from 'three'
import type { ShadedMaterial } from '../../engine/3d/ShadedMaterial'

type Rgb = [number, number, number]

/** What a model's file says about things that sparkle: cut stones, soap film, the glass of a mirror. */
export type Shine =
  | { kind: 'gem'; deep: Rgb; body: Rgb; light: Rgb; cells: number }
  | { kind: 'film'; tint: Rgb; strength: number }
  | { kind: 'glass' }

/** Uniforms of every material that can shine. */
export const shineUniforms = () => ({
  shineDeep: { value: new Vector3() },
  shineBody: { value: new Vector3() },
  shineLight: { value: new Vector3() },
  shineAmount: { value: 0 },
})

/**
 * Without a shine no define is set, so every block under SHINE drops out. Defines are only added
 * here, never taken away: a material is meant for one kind.
 */
export function applyShine(material: ShadedMaterial, shine: Shine | undefined): void {
  if (!shine) return
  const { shineDeep, shineBody, shineLight, shineAmount } = material.uniforms
  if (shine.kind === 'gem') {
    shineDeep!.value.fromArray(shine.deep)
    shineBody!.value.fromArray(shine.body)
    shineLight!.value.fromArray(shine.light)
    // Scales the mesh's own position before space is folded, so more cells mean smaller facets:
    // with 10, a step of 0.1 on the mesh moves the pattern by 1.
    shineAmount!.value = shine.cells
  } else if (shine.kind === 'film') {
    // A film has one colour, which borrows the gem's darkest slot; the shader mixes 45% of it with
    // 55% rainbow.
    shineDeep!.value.fromArray(shine.tint)
    // Scales opacity but not the highlights: at 0.5 a film without highlight has 0.06 where it
    // faces the eye and 0.46 at its rim.
    shineAmount!.value = shine.strength
  }
  material.setDefine('SHINE', true)
  // The shader asks for GEM, then FILM; glass is what remains, and needs no uniforms because its
  // colours depend on the place alone.
  material.setDefine(`SHINE_${shine.kind.toUpperCase()}`, true)
}

export const SHINE_VARYINGS = /* glsl */ `
#ifdef SHINE
  varying vec3 vOwn, vPlace, vGloss;
#endif`

/** Needs `transformed` and the mesh's own normal. */
export const SHINE_VERTEX = /* glsl */ `
  #ifdef SHINE
    vOwn = position;
    vPlace = (modelMatrix * vec4(transformed, 1.0)).xyz;
    vGloss = mat3(modelMatrix) * normal;
  #endif`

/** `shining()` gives the plain colour of such a thing. */
export const SHINE_FRAGMENT = /* glsl */ `
#ifdef SHINE
uniform vec3 shineDeep, shineBody, shineLight;
uniform float shineAmount;

/** A made-up room of bright and dark bands for stones to mirror. */
float surroundings(vec3 r) {
  return 0.5 + 0.5 * sin(r.x * 5.0 + r.y * 3.0 + 1.0) * cos(r.y * 4.0 - r.z * 3.0);
}

vec4 shining(vec2 place) {
  vec3 view = normalize(cameraPosition - vPlace);
  #if defined(SHINE_GEM)
    vec3 n = normalize(cross(dFdx(vPlace), dFdy(vPlace)));
    n *= sign(dot(n, view));
    vec3 bent = refract(-view, n, 0.62), mirrored = reflect(-view, n);
    // The far facets come from folding space three times.
    vec3 q = vOwn * shineAmount + bent * 1.6;
    float edge = 1.0;
    for (int fold = 0; fold < 3; fold++) {
      q = abs(q) - vec3(0.42, 0.5, 0.36);
      edge = min(edge, min(abs(q.x), abs(q.y)));
      q.xy = vec2(0.8 * q.x - 0.6 * q.y, 0.6 * q.x + 0.8 * q.y);
      q.yz = vec2(0.6 * q.y + 0.8 * q.z, -0.8 * q.y + 0.6 * q.z);
    }
    float facet = 0.55 * surroundings(bent * 2.3 + n * 1.4) + 0.45 * surroundings(sign(q) * 0.7 + n);
    vec3 color = mix(shineDeep, shineBody, smoothstep(0.05, 0.5, facet));
    color = mix(color, shineLight, smoothstep(0.5, 0.9, facet) * 0.85);
    float rim = 1.0 - dot(n, view);
    color += shineLight * (smoothstep(0.035, 0.0, edge) * 0.1 + smoothstep(0.7, 1.0, surroundings(mirrored)) * 0.3 + rim * rim * 0.4);
    color += 0.9 * pow(max(dot(mirrored, normalize(vec3(-0.4, 0.75, 0.55))), 0.0), 14.0);
    return vec4(min(color, 1.0), 1.0);
  #elif defined(SHINE_FILM)
    vec3 n = normalize(vGloss);
    float rim = 1.0 - abs(dot(n, view));
    float light = smoothstep(0.93, 0.97, dot(n, normalize(vec3(-0.45, 0.55, 0.72))));
    light = min(1.0, light + 0.6 * smoothstep(0.975, 0.985, dot(n, normalize(vec3(0.5, -0.5, 0.7)))));
    vec3 rainbow = 0.62 + 0.38 * cos(6.28 * (rim * 1.1 + n.y * 0.35 + n.x * 0.2) + vec3(0.0, 2.1, 4.2));
    vec3 color = mix(mix(shineDeep, rainbow, 0.55), vec3(1.0), light);
    return vec4(color, min(1.0, (0.12 + smoothstep(0.35, 1.0, rim) * 0.8) * shineAmount + light * 0.9));
  #else
    float d = place.x * 0.55 - (1.0 - place.y) * 0.8;
    vec3 color = mix(vec3(1.0, 0.88, 0.94), vec3(0.72, 0.87, 1.0), 1.0 - place.y);
    float gleam = 0.75 * smoothstep(0.01, 0.0, abs(d + 0.13) - 0.07) + 0.5 * smoothstep(0.01, 0.0, abs(d + 0.27) - 0.022);
    return vec4(mix(color, vec3(1.0), gleam), 1.0);
  #endif
}
#endif`
