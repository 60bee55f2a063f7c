/** A millimetre of her face, in metres. */
const MM = '0.00118'

/**
 * How her face gives way to the player's eye, as painters have it. Goes before the bones, which turn her head.
 *
 * Half turned away, the edge of her face would cut off the far eye: it slides towards her nose and grows a little narrower, with
 * its lids and all that is painted there. It goes back to its place once it is hidden behind her nose. And in profile the near cheek
 * would hide her mouth: nose, lips and chin come forward.
 */
export const TURNED_FACE = /* glsl */ `
  mat4 head = modelMatrix * bindMatrixInverse * boneMatX * bindMatrix;
  vec3 toEye = cameraPosition - (head * vec4(0.0, 0.07, 0.06, 1.0)).xyz;
  vec2 turn = vec2(dot(head[0].xyz, toEye), dot(head[2].xyz, toEye));
  float angle = atan(abs(turn.x), turn.y);
  // Seen from behind her ears stand off in a round bow, broad at the top: edge on, they would be thorns.
  vec3 ear = vec3(abs(transformed.x), transformed.y - 0.072, transformed.z) / ${MM} + vec3(0.0, 4.0, 10.0);
  if (angle > 1.9 && ear.x > 79.5 && abs(ear.z) < 14.0) {
    // The far one stays behind her hair.
    float near = smoothstep(0.0, 0.25, turn.x * sign(transformed.x) / length(turn));
    float back = near * smoothstep(2.1, 2.45, angle);
    float ahead = mix(5.0 * smoothstep(-10.0, 2.0, ear.z) * smoothstep(1.9, 2.25, angle), 4.0, back);
    ahead *= smoothstep(-12.0, 14.0, ear.y) * smoothstep(79.5, 84.0, ear.x);
    float bow = 10.0 * sqrt(max(0.0, 1.0 - ear.y * ear.y / 450.0)) * smoothstep(82.0, 88.0, ear.x);
    transformed.x += sign(transformed.x) * mix(1.4 * ahead, bow, back) * ${MM};
    transformed.z += ahead * ${MM};
  }
  if (angle > 0.45 && transformed.z > 0.0) {
    // Millimetres from the middle of her face, above her eyes, and forward.
    vec3 place = vec3(abs(transformed.x), transformed.y - 0.072, transformed.z) / ${MM};
    float profile = smoothstep(1.25, 1.6, angle) * exp(-place.x * place.x / 220.0) * smoothstep(40.0, 65.0, place.z);
    float ahead = 5.0 * profile * smoothstep(-95.0, -60.0, place.y) * smoothstep(0.0, -22.0, place.y);
    // The near half of her mouth turns towards the player, with its corner, or in profile she would have none.
    float mouth = smoothstep(-92.0, -70.0, place.y) * smoothstep(-34.0, -46.0, place.y);
    float aside = min(place.x, 13.0) * smoothstep(70.0, 13.0, place.x);
    bool far = transformed.x * turn.x < 0.0;
    if (!far) {
      mouth *= smoothstep(1.06, 1.57, angle);
      // From behind her it slides out of sight behind her cheek.
      ahead -= 0.55 * mouth * smoothstep(2.05, 1.7, angle) * aside;
      // In profile the front of her cheek and her near eye lean back, or their edge would cut off what lies beside her nose.
      float lean = 0.6 * max(0.0, angle - 1.4) * smoothstep(1.94, 1.85, angle) * smoothstep(10.0, 60.0, place.z);
      ahead -= lean * max(0.0, place.x - 10.0);
      #ifdef SUNLIT
        // What is painted there looks at the player, too, or it would fade; her lips most of all.
        objectNormal.x += sign(turn.x) * 2.0 * lean * smoothstep(20.0, 30.0, place.x) * objectNormal.z;
        float least = smoothstep(28.0, 14.0, place.x) * smoothstep(2.02, 1.94, angle);
        objectNormal.x = sign(turn.x) * max(abs(objectNormal.x), least * mouth);
      #endif
    } else {
      // Foreshortened, the smile's far corner would stand up as a thin spike: it comes down, and then sinks in behind her lips.
      ahead -= 0.38 * mouth * smoothstep(1.0, 1.1, angle) * aside;
      float lower = 0.17 * min(place.x, 20.0) * smoothstep(50.0, 20.0, place.x);
      transformed.y -= lower * mouth * smoothstep(0.8, 1.0, angle) * ${MM};
    }
    // Beyond the edge of her face an eye would be a thin sliver: the far one sinks in behind her nose, and seen from behind the
    // near one slides out of sight as well. With the far one go brow and cheek, which would bulge out beside nose and lips.
    float hidden = far ? smoothstep(1.04, 1.115, angle) : smoothstep(1.85, 1.94, angle);
    hidden *= far ? smoothstep(60.0, 40.0, abs(place.y)) : smoothstep(38.0, 20.0, abs(place.y - 4.0));
    ahead -= (far ? 12.0 : 8.0) * hidden * smoothstep(4.0, 14.0, place.x) * smoothstep(80.0, 60.0, place.x);
    #ifdef SUNLIT
      // Lashes stand off her face, and fade once their eye is gone.
      if (far) objectNormal.x -= 2.0 * sign(turn.x) * smoothstep(0.7, 1.0, hidden) * smoothstep(14.0, 30.0, place.x);
    #endif
    if (far || hidden > 0.0) {
      float narrower = far ? 0.9 * max(0.0, angle - 0.52) * smoothstep(1.18, 1.14, angle) : 0.45 * hidden;
      float beside = max(0.0, min(place.x - 12.0, far ? (85.0 - place.x) * 3.3 : (77.0 - place.x) * 5.5));
      // Its outer corner, with the wing of its liner, most of all.
      beside *= 1.0 + 0.14 * smoothstep(45.0, 68.0, place.x);
      float toNose = narrower * beside * smoothstep(-66.0, -40.0, place.y) * smoothstep(64.0, 14.0, place.y);
      // It stays on her face, whose front is round.
      vec2 across = min(vec2(place.x, place.x - toNose) / (81.0 + 0.08 * place.y), 1.0);
      vec2 depth = pow(max(1.0 - pow(across, vec2(2.5)), 0.0), vec2(0.4)) * (89.5 + 0.24 * place.y);
      ahead += depth.y - depth.x + (far ? 0.1 * toNose : 0.0);
      transformed.x -= sign(transformed.x) * toNose * ${MM};
    }
    transformed.z += ahead * ${MM};
    #ifndef SUNLIT
      // All skin there looks at the player a little: nose, mouth and chin would be darker than her cheek, in flat patches.
      float least = 0.42 + 1.2 * clamp(angle - 1.57, 0.0, 0.4) + 0.5 * smoothstep(-38.0, -68.0, place.y);
      float outwards = objectNormal.x * sign(turn.x);
      float turned = 0.5 * (outwards + least + length(vec2(outwards - least, 0.15)));
      float toPlayer = smoothstep(1.06, 1.57, angle);
      // Below her nose earlier: seen past it, her far cheek would be a stain above her lips. Softly from the middle, or a crease
      // would run down from there over her chin.
      float below = smoothstep(-20.0, -38.0, place.y) * smoothstep(0.0, 18.0, place.x);
      if (far) toPlayer = max(toPlayer, smoothstep(0.8, 1.06, angle) * below);
      objectNormal.x = sign(turn.x) * mix(outwards, turned, toPlayer * smoothstep(75.0, 50.0, place.x));
    #endif
  }`
