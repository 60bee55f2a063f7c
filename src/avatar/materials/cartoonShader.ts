import { COLOR_PARTS, CUT_PARTS, VERTEX_PARTS, movedVertex } from '../../engine/3d/ShadedMaterial'
import { TURNED_FACE } from './turnedFace'
import { SHINE_FRAGMENT, SHINE_VARYINGS, SHINE_VERTEX } from './shineShader'

/** Metres above the ground, in the rest pose. The throat lies between two steps of stored places: no point has no direction. */
const THROAT = '1.40805'
const ANKLE = '0.25'
/** From her shoulders up to her jaw. */
const NECK = '1.3, 1.335'
/** From the neck below her jaw up to where it lies on her cheek. */
const CHEEK = '1.355, 1.375'
/** From her throat up to below her chin. */
const CHIN = '1.335, 1.35'
/** A foot, from the ankle down to where it is wholly one. */
const FOOT = '0.17, 0.09'
/** From the wrist to the fingers, metres beside her. */
const HAND = '0.372, 0.4'
const ELBOW = 'vec2(0.247, 1.113)'
const WRIST = 'vec2(0.369, 0.967)'
const SHOULDER = 'vec3(0.08, 1.245, -0.01)'
/** Above the joint, between neck and arm. */
const HOLLOW = 'vec3(0.08, 1.275, -0.01)'
const ARMPIT = 'vec3(0.096, 1.205, -0.006)'
/** How far round her body the shadow reaches, and how softly. Her face has numbers of its own, but runs into her neck. */
export const BODY_SHADOW = { range: 0.6, boundary: 0.48 }

export const cartoonVertex = /* glsl */ `
${VERTEX_PARTS}
// Centroid: where an edge runs through a pixel its middle can lie off the surface, and would be coloured like something else.
centroid varying vec2 vUv;
centroid varying vec3 vNormal, vView;
// Not this one: how it changes from pixel to pixel tells where a surface faces, and would leave pale dots along outlines.
varying vec3 vWorld;
centroid varying vec4 vTint;
// Sides of her limbs: how dark they are, and how far in they reach.
centroid varying vec2 vRound, vSides;
centroid varying float vShadow, vOpen;
#ifdef USE_SKINNING
  uniform bool underGown, isHair, isSkin, isFace;
  uniform vec3 sunDirection;
#endif
uniform vec3 nearBehind;
uniform vec4 gathered;
${SHINE_VARYINGS}
#ifdef USE_SKINNING
  vec2 acrossTo(vec3 eye, vec3 way) {
    vec3 limb = normalize(way);
    return vec2(length(cross(limb, eye)), length(cross(limb, sunDirection)) / max(0.3, length(sunDirection.xz)));
  }
#endif
void main() {
  vec3 objectNormal = normal;
  ${movedVertex(`
    #ifdef USE_SKINNING
      if (isFace) {
        ${TURNED_FACE}
      }
    #endif`)}
  #include <skinnormal_vertex>
  vec4 world = modelMatrix * vec4(transformed, 1.0);
  // What falls on her chest stays there.
  float held = gathered.w * smoothstep(0.03, -0.03, position.z);
  world.xz = mix(world.xz, gathered.xz, held * smoothstep(0.2, -0.05, world.y - gathered.y));
  // Drawn together, hair is longer: its short ends alone would be a torn rag there.
  world.y -= 0.8 * held * max(0.0, gathered.y - world.y);
  vUv = uv;
  vNormal = mat3(modelMatrix) * objectNormal;
  vWorld = world.xyz;
  vView = cameraPosition - world.xyz;
  vRound = vec2(1.0);
  vShadow = 1.0;
  vOpen = 0.0;
  vSides = vec2(0.0, 1.0);
  vTint = vec4(1.0);
  #ifdef USE_COLOR_ALPHA
    vTint = color;
  #endif
  #ifdef USE_SKINNING
    // At rest all limbs point away from her throat. Of one that points at the player every side lies in the shade and
    // looks burnt: it is shaded nearly as if she held it across.
    vec3 fromThroat = vec3(position.x, position.y - ${THROAT}, 0.0);
    mat3 inWorld = mat3(modelMatrix) * mat3(bindMatrixInverse);
    vec3 along = mat3(bindMatrix) * fromThroat;
    vec3 eye = normalize(vView);
    // Each bone for itself: in a sharp bend the middle of both halves points anywhere.
    // To the player and to the sun, beside what hangs straight down: turned to the sun a forearm would be a pale patch.
    vec2 across = skinWeight.x * acrossTo(eye, inWorld * (mat3(boneMatX) * along))
      + skinWeight.y * acrossTo(eye, inWorld * (mat3(boneMatY) * along))
      + skinWeight.z * acrossTo(eye, inWorld * (mat3(boneMatZ) * along))
      + skinWeight.w * acrossTo(eye, inWorld * (mat3(boneMatW) * along));
    // Only her arms, and lighter only towards the elbow: puffed sleeves would lose their folds.
    float aside = abs(position.x);
    float least = across.x * smoothstep(0.23, 0.18, aside);
    // A smooth sleeve's forearm that points at the sun would still be nearly white.
    if (!isSkin) least = max(least, 0.68 * smoothstep(0.23, 0.27, aside));
    across.y = mix(across.x, max(least, across.y), smoothstep(0.1, 0.17, aside) * smoothstep(0.8, 0.92, position.y));
    // It begins softly at the shoulder, or that would be a patch with an edge.
    // The bone of a bent elbow points between both halves, often at the player: its tip would be a pale disc.
    float fromElbow = distance(vec2(aside, position.y), ${ELBOW});
    float elbow = smoothstep(0.045, 0.012, fromElbow);
    // Seen quite from its end, what little its sides turn to the player would be light and dark in shreds.
    vRound = max(vec2(0.3), mix(vec2(1.0), across, smoothstep(0.08, 0.17, length(fromThroat)) * (1.0 - 0.5 * elbow)));
    // A shoe is short and stands across her leg: with that leg's light, a lifted one would be white beside its twin.
    if (!isSkin && !isHair) vRound = mix(vRound, vec2(1.0), smoothstep(${FOOT}, position.y));
    #ifndef ALBEDOTEXTURE
      // Beads and wool have round forms of their own, which would be flat discs in so even a light.
      if (!isSkin && !isHair) vRound = mix(vRound, vec2(1.0), 0.8);
    #endif
    // In that light the fingers of a hand that points at the player would melt into one lump.
    if (isSkin) vRound = mix(vRound, vec2(1.0), 0.4 * smoothstep(${HAND}, abs(position.x)));
    // From beside her, all that lies round the joint turns away from the player: it would be a dark arch above the arm.
    // Less on cloth, whose folds and trims would lose their form.
    float joint = distance(vec3(abs(position.x), position.yz), ${SHOULDER});
    vRound *= 1.0 - (isSkin ? 0.42 * smoothstep(0.17, 0.0, joint) : 0.2 * smoothstep(0.1, 0.03, joint));
    // From behind her one sees cheeks and nape at a flat angle: beside her back they would be those of a darker girl.
    float onHead = isFace ? 1.0 : isSkin ? smoothstep(${NECK}, position.y) : 0.0;
    vec3 ahead = normalize(mat3(modelMatrix) * (mat3(skinMatrix) * vec3(0.0, 0.0, 1.0)));
    vShadow = 1.0 - 0.8 * onHead * smoothstep(0.0, -0.5, dot(ahead, eye));
    // From in front her cheeks turn away just before her ears: their contour would be a red line between the two, and
    // her ears would lie in the dark.
    float fromFront = (isFace ? 1.0 : isSkin ? smoothstep(${CHEEK}, position.y) : 0.0) * smoothstep(0.7, 0.92, dot(ahead, eye));
    vOpen = 0.32 * fromFront;
    vShadow *= 1.0 - 0.5 * fromFront * smoothstep(0.03, 0.0, position.z);
    // From beside her, the middle of her face and what little one sees of its other half turn away: they would be a dark strip
    // along her profile.
    float fromSide = dot(normalize(mat3(modelMatrix) * (mat3(skinMatrix) * vec3(1.0, 0.0, 0.0))), eye);
    float beyond = -position.x * sign(fromSide);
    if (isFace) vShadow *= 1.0 - 0.65 * smoothstep(0.55, 0.85, abs(fromSide)) * smoothstep(-0.07, 0.0, beyond);
    // Above a lowered arm her shoulder is a little hollow: seen aslant, its shade would part arm and back.
    float aslant = smoothstep(0.95, 0.6, abs(dot(ahead, eye)));
    // Over a lifted arm her skin lies in small folds: their shade would be dark dashes along its outline.
    vec3 outwards = normalize(inWorld * (mat3(skinMatrix) * (mat3(bindMatrix) * vec3(sign(position.x), 0.0, 0.0))));
    float lifted = smoothstep(0.05, 0.3, outwards.y);
    float even = max(0.75 * aslant, 0.85 * lifted);
    if (isSkin) vShadow *= 1.0 - even * smoothstep(0.14, 0.05, distance(vec3(abs(position.x), position.yz), ${HOLLOW}));
    // A dark ring round the tip of a bent elbow would make it the ball joint of a puppet.
    // In its bend lies a small fold, whose shade would be a seam across her arm.
    float seam = isSkin ? mix(0.55, 0.9, smoothstep(-0.01, 0.005, position.z)) : 0.0;
    vShadow *= 1.0 - seam * smoothstep(0.07, 0.025, fromElbow);
    if (isSkin && !isFace) {
      // The other half of her throat would be a red corner below her chin, and what lies under her jaw a dark patch with an edge.
      float underJaw = smoothstep(0.0, 0.03, position.z);
      underJaw *= 0.8 * smoothstep(0.5, -0.2, dot(ahead, eye)) * smoothstep(-0.75, -0.4, dot(ahead, eye));
      float otherHalf = smoothstep(0.4, 0.7, abs(fromSide)) * max(underJaw, smoothstep(-0.03, 0.005, beyond));
      vShadow *= 1.0 - 0.8 * otherHalf * smoothstep(${CHIN}, position.y);
      // Held before the upper arm a forearm would melt into it: one that points at the player is a little rosier. That
      // begins softly behind the elbow, or she would seem to wear gloves.
      vec3 way = normalize(inWorld * (mat3(skinMatrix) * along));
      float points = dot(way, eye);
      float toward = max(0.0, points);
      vTint.rgb *= 1.0 - max(0.0, toward - 0.6) * smoothstep(0.235, 0.32, aside) * vec3(0.03, 0.2, 0.15);
      // One that points away hides behind her elbow: only its shade tells that her arm doesn't end there.
      float hidden = 0.6 * smoothstep(0.5, 0.95, -points) * smoothstep(0.2, 0.25, aside) * smoothstep(0.37, 0.3, aside);
      // Not where one looks into the bend: in its fold that shade would begin with an edge.
      hidden *= smoothstep(0.3, 0.0, dot(ahead, eye));
      // So does a lifted calf, which ends at her sock. Only where it is much shortened: else it would be a darker leg.
      float calf = 0.33 * smoothstep(0.8, 1.0, -points) * smoothstep(0.5, 0.4, position.y);
      vTint.rgb *= 1.0 - max(hidden, 0.5 * calf) * vec3(0.1, 0.26, 0.22);
      // Before her face, chest or other arm it stands out by its shaded sides, most where it points at the player: there
      // it has no other form. Less at the elbow, whose tip would be a ball, and on fingers, which have little else.
      float sides = mix(0.45, 0.8, smoothstep(0.95, 0.6, across.x)) * smoothstep(0.21, 0.26, aside) * smoothstep(0.8, 0.92, position.y);
      float atElbow = smoothstep(0.065, 0.03, fromElbow);
      sides *= (1.0 - atElbow * mix(1.0, 0.85, smoothstep(0.8, 0.5, across.x))) * (1.0 - 0.5 * smoothstep(${HAND}, aside));
      // Where the arm ends in the hand both turn away a little: that would be a line round her wrist.
      float wrist = smoothstep(0.055, 0.02, distance(vec2(aside, position.y), ${WRIST}));
      sides *= 1.0 - 0.9 * wrist;
      // So would the heel of a hand that is bent before it.
      vShadow *= 1.0 - 0.5 * wrist;
      sides = max(sides, 0.8 * calf);
      // From beside her, her shoulder would run into her chest. Not from behind: a turned arm would have a crease.
      float beside = smoothstep(0.12, 0.03, joint) * smoothstep(0.0, 0.6, dot(outwards, eye)) * smoothstep(-0.1, 0.15, dot(ahead, eye));
      // Lifted before her cheek and towards the player, her upper arm would melt into it.
      float raised = smoothstep(0.1, 0.17, aside) * smoothstep(0.26, 0.23, aside) * smoothstep(0.8, 0.92, position.y);
      raised *= smoothstep(0.0, 0.35, way.y) * smoothstep(0.9, 0.7, across.x);
      vSides = vec2(max(sides, 0.55 * max(beside, raised)), mix(0.8, 1.6, max(0.6 * beside, raised)));
      // With the arm away from her side there is a soft rosy hollow below it: else arm, shoulder and back would be one flat
      // patch.
      float armpit = smoothstep(0.062, 0.0, distance(vec3(aside, position.yz), ${ARMPIT}));
      vTint.rgb *= 1.0 - armpit * vec3(0.04, 0.2, 0.17);
      // Of an upper arm that does so one sees the lower side, which would be a darker arm's.
      vShadow *= 1.0 - 0.65 * toward * smoothstep(0.1, 0.16, aside) * smoothstep(0.275, 0.225, aside);
      // What lies in the shade of a hand would be a browner girl's.
      vShadow *= 1.0 - 0.3 * smoothstep(${HAND}, aside);
    }
  #endif
  ${SHINE_VERTEX}
  vec4 seen = viewMatrix * world;
  gl_Position = projectionMatrix * seen;
  // What is nearer or farther only for what covers what stays where it is seen.
  float nearer = 0.0;
  #ifdef USE_SKINNING
    // Locks that fall on her chest lie over what she wears there, also where its folds rise a little above them.
    // Hair is measured from the lower end of her head: hats and earrings stay over it.
    if (isHair) nearer = 0.011 * (1.0 - smoothstep(-0.07, -0.03, position.y)) * smoothstep(0.0, 0.03, position.z);
    // The higher a foot, the more room there is between it and the floor, behind which it must not fall.
    if (underGown && position.y < ${ANKLE}) nearer = -clamp(1.5 * transformed.y, 0.0, 0.45);
    // Below her ear neck and cheek cut through each other, in a torn line from the side: there her cheek covers the neck.
    if (isFace) {
      float belowEar = smoothstep(0.045, 0.035, position.y) * smoothstep(-0.03, -0.01, position.z) * smoothstep(0.036, 0.026, position.z);
      nearer = 0.005 * belowEar * smoothstep(0.6, 0.9, abs(fromSide));
    }
    if (nearBehind.x != 0.0) {
      // All locks and feathers alike, and softly towards her head, or they would cut through each other.
      mat3 turned = mat3(getBoneMatrix(0.0));
      float behind = dot(normalize(inWorld * (turned * vec3(0.0, 0.0, -1.0))), eye);
      float below = 1.0 - smoothstep(nearBehind.y - (isHair ? 0.2 : 0.1), nearBehind.y, position.y);
      // What hangs in front of her stays behind her; hair on her nape does not, or her skin would come through it.
      float hangs = isHair ? smoothstep(0.0, -0.3, position.y) : 1.0;
      float away = nearBehind.x * smoothstep(0.1, 0.5, behind) - nearBehind.z * hangs * smoothstep(0.1, 0.5, -behind);
      // Wings turn by themselves: how far one sees them from behind is known already.
      if (nearBehind.z < 0.0) away = nearBehind.x;
      // From the front hair goes away by how far back it is, or its outer layer would come through the inner one.
      float back = isHair && behind < 0.0 ? max(0.0, 0.03 - position.z) / 0.13 : smoothstep(0.03, -0.03, position.z);
      nearer += away * below * back;
    }
  #else
    // A veil hangs on her head without bones.
    if (nearBehind.x != 0.0) {
      float behind = dot(normalize(mat3(modelMatrix) * vec3(0.0, 0.0, -1.0)), normalize(vView));
      float hangs = smoothstep(nearBehind.y, nearBehind.y - 0.1, position.y) * smoothstep(0.03, -0.03, position.z);
      nearer = nearBehind.x * smoothstep(0.05, 0.4, behind) * hangs;
    }
  #endif
  if (nearer != 0.0) {
    seen.z += nearer;
    vec4 moved = projectionMatrix * seen;
    gl_Position.z = moved.z / moved.w * gl_Position.w;
  }
}`

export const cartoonFragment = /* glsl */ `
${COLOR_PARTS}
${CUT_PARTS}
uniform sampler2D albedoTexture;
uniform vec4 albedoColor, shadowColor, specularColor, secondShadowColor, EdgeHightColor;
uniform float albedoIdentity, alpha;
uniform float shadowRange, shadowIntensity, shadowBoundary, specularRange, specularIntensity;
uniform float secondShadowRange, secondShadowIntensity, secondShadowBoundary;
uniform float EdgeHightRange, EdgeHightIntensity, EdgeHightBoundary;
uniform vec3 sunDirection, sunColor, spotColor, spotPosition;
uniform float spotRange;
centroid varying vec2 vUv;
centroid varying vec3 vNormal, vView;
varying vec3 vWorld;
centroid varying vec4 vTint;
centroid varying vec2 vRound, vSides;
centroid varying float vShadow, vOpen;

${SHINE_VARYINGS}
${SHINE_FRAGMENT}

/** 0 below the limit, 1 above it, with a soft step of this width. */
float band(float value, float limit, float width) {
  return clamp((value - limit) / width + 0.5, 0.0, 1.0);
}

void main() {
  #ifdef DEF_PAINT_NONE
    gl_FragColor = vec4(0.0);
  #else
    vec4 texel = vec4(vTint.rgb, 1.0);
    #ifdef ALBEDOTEXTURE
      texel *= plain(texture2D(albedoTexture, vUv));
    #endif
    #ifdef ALPHATEST
      float inside = uncut(texel.a);
      if (inside <= 0.0) discard;
    #endif
    #ifdef SHINE
      vec4 shiny = shining(vUv);
      vec3 color = shiny.rgb;
      texel.a *= shiny.a;
    #else
      vec3 surface = texel.rgb;
      vec3 view = normalize(vView);
      // Where moving cloth folds over itself its back is seen in splinters, but its normals still point at the player:
      // turned round, they would be dark slits and dotted lines.
      bool backside = !gl_FrontFacing && dot(vNormal, view) < 0.0;
      vec3 normal = normalize(backside ? -vNormal : vNormal);
      // Seen from its end a limb would still be a dark lump.
      vec2 end = max(1.0 - vRound, 0.0);
      vec2 ended = 1.5 * end * end;
      float lit = min(max(dot(normal, -sunDirection), 0.0) / vRound.y + ended.y, 1.0);
      float toPlayer = abs(dot(normal, view)) / vRound.x;
      float facing = toPlayer + ended.x;
      // The normals of crumpled cloth may lean away where it faces the player: that would draw a dark zigzag on it.
      vec3 across = cross(dFdx(vWorld), dFdy(vWorld));
      facing = max(facing, (abs(dot(across, view)) / max(length(across), 1e-12) - 0.4) / vRound.x);

      float depth = shadowIntensity * vShadow;
      vec2 shadow = mix(vec2(${BODY_SHADOW.range}, ${BODY_SHADOW.boundary}), vec2(shadowRange, shadowBoundary), vTint.a);
      // It ends softly on both sides: from near a sudden end would be a line drawn on her skin.
      float reach = 0.85 * shadow.y + 0.005;
      float shade = (1.0 - smoothstep(shadow.x - reach, shadow.x + reach, lit)) * depth;
      vec3 color = (1.0 - shade) * surface * (1.0 + specularIntensity * pow(lit, specularRange * 10.0) * specularColor.rgb);
      color += shade * surface * shadowColor.rgb;

      // Where a form turns out of sight its shadow lies twice: a soft contour in its own hue.
      float contour = 1.0 - smoothstep(0.12, 0.42, max(facing, vOpen));
      // Of a fold that turns within one pixel only some pixels are seen: dark, they would be a dotted line.
      contour *= 1.0 - smoothstep(0.4, 1.0, length(fwidth(vNormal)));
      color *= mix(vec3(1.0), shadowColor.rgb * 0.94, contour * depth * 0.7);
      color *= mix(vec3(1.0), shadowColor.rgb * 0.94, (1.0 - smoothstep(0.1, vSides.y, toPlayer)) * vSides.x);

      // White has no lights to show its form: it begins to shade as soon as it turns away.
      vec3 own = surface;
      #ifdef ALBEDO_COLOR
        own *= albedoColor.rgb;
      #endif
      float white = smoothstep(0.8, 0.97, min(min(own.r, own.g), own.b));
      float turned = sqrt(max(0.0, 1.0 - facing * facing));
      // Shine would only fill its faint shades up again.
      color = mix(color, min(color, vec3(1.0)), white);
      color *= mix(vec3(1.0), shadowColor.rgb, white * depth * 0.55 * smoothstep(0.04, 0.94, turned));

      float away = max(dot(normal, sunDirection), 0.0);
      float fill = band(away, 1.0 - secondShadowRange, secondShadowBoundary + 0.01);
      color += fill * surface * secondShadowColor.rgb * secondShadowIntensity;

      float rim = (1.0 - min(facing, 1.0)) * lit;
      float edge = band(rim, 1.0 - EdgeHightRange, EdgeHightBoundary + 0.01);
      color += edge * surface * EdgeHightColor.rgb * EdgeHightIntensity * 2.0;
    #endif

    vec4 result = vec4(color, texel.a);
    #ifdef WHOLE_ALPHA
      result.a *= alpha;
    #endif
    #ifdef ALBEDO_COLOR
      result *= albedoColor * (albedoIdentity + 0.5);
    #endif
    float spot = 1.0 - clamp((distance(vWorld.xz, spotPosition.xz) - spotRange) / 0.01, 0.0, 1.0);
    result.rgb *= sunColor + spotColor * spot;
    #ifdef ALPHA_TO_COVERAGE
      gl_FragColor = vec4(result.rgb, inside);
    #else
      gl_FragColor = multiplied(result);
    #endif
  #endif
}`
