import { Vector3 } from 'three'
import type { Camera } from 'three'
import type { Point } from '../../engine/2d/Node'
import { worldPosition } from '../../engine/3d/nodes'
import { GameGlobal } from '../../core/GameGlobal'
import { mgrSound } from '../../core/mgrSound'
import { SoundId } from '../../data/ids/SoundId'
import type { CartoonModel } from '../../avatar/models/CartoonModel'
import { mgrAlert } from '../../ui/alerts/mgrAlert'
import { UIHelper } from '../../ui/toolkit/UIHelper'

/** Eyes and face paintings sparkle over the whole face. */
const ON_FACE = { effect: '104', types: new Set([3, 6]) }
/** What is worn on her body sparkles at a bone, by part type. Painted parts have had their praise already. */
const ON_BODY: { effect: string; bones: Record<number, string> } = {
  effect: '231',
  bones: {
    7: 'c_center',
    8: 'Guadian_toufa',
    9: 'Guadian_toufa',
    10: 'Bip001_Neck',
    11: 'Bip001_L_Foot',
    12: 'Bip001_Pelvis',
    13: 'Bip001_Spine1',
    14: 'Bip001_Pelvis',
  },
}

const place = new Vector3()

/** Where a node of a model is seen on the stage. */
export function findOnStage(model: CartoonModel | undefined, name: string, camera?: Camera): Point | undefined {
  const node = model?.findChild(name)
  return node && camera ? UIHelper.worldToScreen(camera, worldPosition(node, place), { x: 0, y: 0 }) : undefined
}

/** The chime and the sparks with which a part is put on. */
export function playWearingJoy(type: number, body: CartoonModel | undefined, camera?: Camera): void {
  mgrSound.playSound(SoundId.WORN)
  if (ON_FACE.types.has(type)) {
    const face = { x: GameGlobal.canvasWidth / 2, y: GameGlobal.canvasHeight / 2 - 60 }
    mgrAlert.playParticleEffect(ON_FACE.effect, face, 1, 0.5)
  }
  const bone = ON_BODY.bones[type]
  const point = bone && findOnStage(body, bone, camera)
  if (point) mgrAlert.playParticleEffect(ON_BODY.effect, point, 0.5, 0.6)
}
