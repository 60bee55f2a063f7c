/*
 * Attaches a DynamicBone to the node at each record's route, or counts one more user where it has
 * one already. Stopping takes the same records and counts down again, so each start needs one
 * matching stop: a missing one leaves the chain swinging, one too many ends it for other wearers.
 */
import type { Object3D } from 'three'
import { addComponent, getComponent } from '../../engine/3d/Component3D'
import { childByPath } from '../../engine/3d/nodes'
import type { DynamicBoneRecord } from '../config/configRecords'
import { DynamicBone } from './DynamicBone'

/** Makes chains below a node swing; tells whether there was any that did not yet. */
export function startSwinging(node: Object3D, records: readonly DynamicBoneRecord[]): boolean {
  let added = false
  for (const record of records) {
    const root = childByPath(node, record.route)
    if (!root) continue
    const known = getComponent(root, DynamicBone)
    // The record isn't applied here: a shared chain keeps the settings of the part that started
    // it.
    if (known) {
      known.users++
      known.extend()
      continue
    }
    addComponent(root, new DynamicBone((bone) => tune(bone, record)))
    added = true
  }
  return added
}

/** A chain that another worn part shares goes on swinging. */
export function stopSwinging(node: Object3D, records: readonly DynamicBoneRecord[]): void {
  for (const { route } of records) {
    const root = childByPath(node, route)
    const bone = root && getComponent(root, DynamicBone)
    if (!bone) continue
    bone.users--
    if (bone.users > 0) bone.Refresh()
    else bone.destroy()
  }
}

function tune(bone: DynamicBone, record: DynamicBoneRecord): void {
  bone.setDisplacementFactor(record.df)
  bone.setMaxDisplacement(record.dl)
  bone.setCollider1Size(record.c1s)
  bone.setCollider2Size(record.c2s)
  bone.setCollider3Size(record.c3s)
  bone.setCollider4Size(record.c4s)
  bone.setCollider5Size(record.c5s)
  bone.setCollider6Size(record.c6s)
  bone.setColliderHair(0)
  // Records give the downward pull as a positive number.
  bone.setGravity({ x: 0, y: -record.gravity, z: 0 })
}
