/*
 * Turns assignments to plain fields into setter calls on a `DynamicBone`. Reads come from the
 * record, which the proxy itself does not change, so a writer must store the value there too;
 * `PropEditorBase.write` does so before it reads back.
 */
import type { DynamicBone } from '../../avatar/bones/DynamicBone'
import type { DynamicBoneRecord } from '../../avatar/config/configRecords'

const SENDERS = {
  df: (bone, value) => bone.setDisplacementFactor(value),
  dl: (bone, value) => bone.setMaxDisplacement(value),
  c1s: (bone, value) => bone.setCollider1Size(value),
  c2s: (bone, value) => bone.setCollider2Size(value),
  c3s: (bone, value) => bone.setCollider3Size(value),
  c4s: (bone, value) => bone.setCollider4Size(value),
  c5s: (bone, value) => bone.setCollider5Size(value),
  c6s: (bone, value) => bone.setCollider6Size(value),
  // The slider holds the strength of a downward pull: 0.5 becomes a y of -0.5.
  gravity: (bone, value) => bone.setGravity({ x: 0, y: -value, z: 0 }),
} satisfies Record<string, (bone: DynamicBone, value: number) => void>

export type BoneField = keyof typeof SENDERS

/** What the sliders edit: a field is read from the record, and written to the swinging bones. */
export class DynamicBoneProxy {
  constructor(bone: DynamicBone, record: DynamicBoneRecord) {
    for (const field of Object.keys(SENDERS) as BoneField[]) {
      const send = (value: number) => SENDERS[field](bone, value)
      Object.defineProperty(this, field, { get: () => record[field], set: send })
    }
  }
}
