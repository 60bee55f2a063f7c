import { Tools } from '../../src/core/util/Tools'
import { describeModel } from '../../src/engine/3d/files'
import type { ShaderVariant } from '../../src/engine/3d/shaderVariants'
import { readTuning, TUNED, withVariants } from '../tuned/tuning'
import type { Recipe } from '../workshop/recipe'

const FACE = 'res/_unity/Conventional/face.mdl'

/**
 * Programs that the doll, her clothes, her room and the props need, compiled behind the loading screen: each line is a
 * shader with its switches. FACE stands for the bones and expressions of her face. The list was taken from a game in
 * which all of these had appeared (`mgr3DConfig.recordShaderCompileInfo`); a program that is missing here only costs a
 * short halt when it is first used.
 */
const PROGRAMS = `
  CartoonShader ALBEDOTEXTURE COLOR DOUBLE FACE
  CartoonShader ALBEDOTEXTURE COLOR DOUBLE BONE
  CartoonShader ALBEDOTEXTURE COLOR DOUBLE BONE ALPHATEST
  CartoonShader ALBEDOTEXTURE COLOR DOUBLE BONE TRANSPARENT
  CartoonShader ALBEDOTEXTURE COLOR
  CartoonShader ALBEDO_COLOR COLOR BONE
  CartoonShader COLOR BONE
  CartoonShader COLOR DOUBLE BONE
  CartoonShader COLOR DOUBLE
  CartoonShader COLOR
  CartoonShader COLOR SHINE SHINE_GEM
  MapShader COLOR DOUBLE
  MapShader COLOR DOUBLE ALPHATEST
  MapShader COLOR DOUBLE TRANSPARENT DAYLIGHT
  MapShader COLOR DOUBLE TRANSPARENT LAMPLIGHT
  PaintMaterialTest ALBEDOTEXTURE COLOR TRANSPARENT SUNLIT FACE
  PaintMaterialTest ALBEDOTEXTURE COLOR TRANSPARENT DOUBLE SUNLIT FACE
  PaintMaterialTest ALBEDOTEXTURE COLOR TRANSPARENT SUNLIT FACE DEF_PAINT_MASK
  PaintMaterialTest ALBEDOTEXTURE COLOR TRANSPARENT DOUBLE SUNLIT FACE DEF_PAINT_MASK
  PaintMaterialTest COLOR SHINE SHINE_GEM
  PaintMaterialTest COLOR SHINE SHINE_GEM DEF_TRANSITION_DISSOLVE
`

export default {
  stage: 1,
  jobs: () => [{ name: 'avatar/shaders', data: null, needs: [FACE], sources: [TUNED] }],
  make(_job, desk) {
    const expressions = describeModel(desk.read(FACE)).meshes![0]!.extras.targetNames?.length ?? 0
    const variants = PROGRAMS.trim()
      .split('\n')
      .map((line): ShaderVariant => {
        const [shaderName, ...switches] = line.replace('FACE', `BONE MORPH_${expressions}`).trim().split(' ')
        return { shaderName: shaderName!, defineNames: switches, passIndex: 0, subShaderIndex: 0 }
      })
    return {
      'res/cfg/shaderCompile.txt': Tools.compressToBase64(
        JSON.stringify(withVariants(variants, readTuning(TUNED).shaders)),
      ),
    }
  },
} satisfies Recipe<null>
