/** Kinds of resources; the value names the decoder that the loader uses. */
export const ResType = {
  BUFFER: 'BUFFER',
  PREFAB2D: 'PREFAB2D',
  IMAGE: 'IMAGE',
  TEXT: 'TEXT',
  PACKED_TEXT: 'PACKED_TEXT',
  JSON: 'JSON',
  SOUND: 'SOUND',
  ATLAS: 'ATLAS',
  PREFAB3D: 'PREFAB3D',
  MATERIAL: 'MATERIAL',
  TEXTURE2D: 'TEXTURE2D',
  MESH: 'MESH',
  ANIMATIONCLIP: 'ANIMATIONCLIP',
} as const
export type ResType = (typeof ResType)[keyof typeof ResType]
