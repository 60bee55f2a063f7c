import type { CartoonRecord } from '../../avatar/config/configRecords'
import { ColorEditor, type EditorRow, SliderEditor, TabEditor } from './propEditors'

/** The editors of a toon material, from the top. */
export const TOON_ROWS: EditorRow<keyof CartoonRecord>[] = [
  [ColorEditor, '漫反射颜色', 'albedoColor'],
  [SliderEditor, '漫反射亮度', 'albedoIdentity'],
  [SliderEditor, '阴影范围', 'shadowRange'],
  [SliderEditor, '阴影强度', 'shadowIntensity'],
  [ColorEditor, '阴影颜色', 'shadowColor'],
  [SliderEditor, '阴影边界', 'shadowBoundary'],
  [SliderEditor, '高亮范围', 'specularRange'],
  [SliderEditor, '高亮强度', 'specularIntensity'],
  [ColorEditor, '高亮颜色', 'specularColor'],
  [SliderEditor, '轮廓宽度', 'outlineWidth'],
  [SliderEditor, '轮廓强度', 'outlineLightness'],
  [ColorEditor, '轮廓颜色', 'outlineColor'],
  [SliderEditor, '重影范围', 'secondShadowRange'],
  [SliderEditor, '重影强度', 'secondShadowIntensity'],
  [ColorEditor, '重影颜色', 'secondShadowColor'],
  [SliderEditor, '重影边界', 'secondShadowBoundary'],
  [SliderEditor, '边缘高光范围', 'EdgeHightRange'],
  [SliderEditor, '边缘高光强度', 'EdgeHightIntensity'],
  [ColorEditor, '边缘高光颜色', 'EdgeHightColor'],
  [SliderEditor, '边缘高光边界', 'EdgeHightBoundary'],
  [SliderEditor, 'alphaTestValue', 'alphaTestValue'],
  [TabEditor, '', 'renderMode', ['不透', '不透双面', '裁剪单面', '裁剪双面', '半透', '半透双面']],
]
