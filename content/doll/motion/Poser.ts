import { Euler, Matrix4, Quaternion, Vector3 } from 'three'
import { smooth } from '../shape/vector'
import { HALVES, Skeleton } from '../skeleton'
import type { Posture } from './Pose'

const DEGREE = Math.PI / 180
const UP = new Vector3(0, 1, 0)
const SIDEWAYS = new Vector3(1, 0, 0)
/**
 * Degrees by which each finger leaves the middle one while it is straight; side by side they would be a paddle. In a fist
 * they come as much closer, so that the little one does not stand off.
 */
const SPREAD = [0, -7, 0, 9]

const axes = (y: Vector3, forwards: Vector3) => {
  const x = new Vector3().crossVectors(y, forwards).normalize()
  return new Matrix4().makeBasis(x, y, new Vector3().crossVectors(x, y))
}

/** Puts a skeleton into a posture; legs follow from where the feet stand. */
export class Poser {
  readonly skeleton: Skeleton

  constructor(skeleton = new Skeleton()) {
    this.skeleton = skeleton
  }

  apply(posture: Posture) {
    const { bones } = this.skeleton
    const turn = (name: string) => new Quaternion().fromArray(posture[name]!).normalize()
    const set = (bone: string, q: Quaternion) => bones[`Bip001_${bone}`]!.quaternion.copy(q)
    const root = bones.Bip001!
    const [x, y, z] = posture.body as [number, number, number]
    root.position.set(x / 100, 0.92 + y / 100, z / 100)
    root.scale.setScalar(1)
    root.quaternion.identity()

    const hips = turn('hips')
    const waist = turn('waist')
    const chest = turn('chest')
    set('Pelvis', hips)
    // Skirts hang on a node of their own, which takes back most of the lean: a tilted hip must not tilt the hem.
    const { z: lean } = new Euler().setFromQuaternion(hips, 'YXZ')
    const upright = new Quaternion().setFromEuler(new Euler(0, 0, -lean * 0.85))
    set('Hips', upright)
    const seat = hips.clone().multiply(upright)
    set('Spine', waist)
    set('Spine1', chest)
    // The face keeps looking where it should; the neck takes two fifths of what that asks.
    const head = hips.clone().multiply(waist).multiply(chest).invert().multiply(turn('head'))
    const neck = new Quaternion().slerp(head, 0.4)
    set('Neck', neck)
    set('Head', neck.clone().invert().multiply(head))

    for (const [side, sign] of [
      ['L', 1],
      ['R', -1],
    ] as const) {
      for (const bone of ['Clavicle', 'UpperArm', 'Forearm', 'Hand']) set(`${side}_${bone}`, turn(`${side}_${bone}`))
      const hand = turn(`${side}_Hand`)
      const twist = new Quaternion(0, hand.y, 0, hand.w).normalize()
      if (twist.w < 0) twist.set(0, -twist.y, 0, -twist.w)
      set(`${side}_ForeTwist`, new Quaternion().slerp(twist, 0.5))
      const curl = posture[`${side}_fingers`]!
      for (let i = 0; i < 4; i++) {
        const [base, tip] = [curl[i * 2]!, curl[i * 2 + 1]!]
        // The thumb bends across the palm, the others into it.
        const [aside, asideTip, into] = i ? [SPREAD[i]! * (1 - base / 60), 0, 1] : [base, tip * 0.9, 0.6]
        const bend = (x: number, z: number) =>
          new Quaternion().setFromEuler(new Euler(x * DEGREE, 0, -z * into * sign * DEGREE, 'ZXY'))
        set(`${side}_Finger${i}`, bend(aside, base))
        set(`${side}_Finger${i}1`, bend(asideTip, tip))
      }
    }
    root.updateMatrixWorld(true)
    for (const side of ['L', 'R'] as const) this.#leg(side, posture[`${side}_foot`]!, seat, posture.knees![0]!)
    for (const [half, whole] of Object.entries(HALVES))
      bones[half]!.quaternion.identity().slerp(bones[whole]!.quaternion, 0.5)

    const whole = turn('whole')
    const size = Math.max(0.001, posture.size![0]!)
    root.scale.setScalar(size)
    root.position.multiplyScalar(size).applyQuaternion(whole).add(new Vector3().fromArray(posture.place!))
    root.quaternion.copy(whole)
    root.updateMatrixWorld(true)
  }

  #leg(side: 'L' | 'R', foot: number[], hips: Quaternion, open: number) {
    const { bones, rest } = this.skeleton
    const [x, z, up, yaw, heel] = foot as [number, number, number, number, number]
    const name = `Bip001_${side}_`
    const spot = (bone: string) => new Vector3().setFromMatrixPosition(rest[name + bone]!)
    const [hipRest, kneeRest, ankleRest, ball] = [spot('Thigh'), spot('Calf'), spot('Foot'), spot('Toe')]

    // Lifting the heel turns the foot about its ball, lifting the toes about the heel.
    const facing = new Quaternion().setFromAxisAngle(UP, yaw * DEGREE)
    const pitch = new Quaternion().setFromAxisAngle(SIDEWAYS, heel * DEGREE)
    const sole = facing.clone().multiply(pitch)
    const pivot = heel < 0 ? ankleRest.clone().setY(ball.y) : ball
    const ankle = ankleRest.clone().sub(pivot).applyQuaternion(sole)
    ankle
      .add(pivot.clone().sub(ball).applyQuaternion(facing))
      .add(ball)
      .add(new Vector3(x, up, z).multiplyScalar(0.01))

    const hip = new Vector3().setFromMatrixPosition(bones[`${name}Thigh`]!.matrixWorld)
    const upper = kneeRest.distanceTo(hipRest)
    const lower = ankleRest.distanceTo(kneeRest)
    const way = ankle.clone().sub(hip)
    const length = Math.min(way.length(), (upper + lower) * 0.9995)
    way.normalize()
    // Knees point half with the hips, half with the foot.
    const pole = new Vector3(0, 0, 0.5).applyQuaternion(hips).add(new Vector3(0, 0, 0.6).applyQuaternion(facing))
    pole.applyAxisAngle(UP, open * DEGREE * (side === 'L' ? 1 : -1))
    pole.addScaledVector(way, -pole.dot(way)).normalize()
    const cos = (upper ** 2 + length ** 2 - lower ** 2) / (2 * upper * length)
    const knee = hip
      .clone()
      .addScaledVector(way, upper * cos)
      .addScaledVector(pole, upper * Math.sqrt(Math.max(0, 1 - cos * cos)))
    const end = hip.clone().addScaledVector(way, length)

    const turned = (from: Vector3, to: Vector3, restFrom: Vector3, restTo: Vector3) => {
      const before = axes(restTo.clone().sub(restFrom).normalize(), new Vector3(0, 0, 1))
      const after = axes(to.clone().sub(from).normalize(), pole)
      return new Quaternion().setFromRotationMatrix(after.multiply(before.transpose()))
    }
    const thigh = turned(hip, knee, hipRest, kneeRest)
    const calf = turned(knee, end, kneeRest, ankleRest)
    bones[`${name}Thigh`]!.quaternion.copy(hips).invert().multiply(thigh)
    bones[`${name}Calf`]!.quaternion.copy(thigh).invert().multiply(calf)
    bones[`${name}Foot`]!.quaternion.copy(calf).invert().multiply(sole)
    // Toes stay flat while the heel is up, and go with the foot when it leaves the floor, or shoes would break in two.
    const flat = heel < 0 ? 0 : smooth(6, 1, up)
    bones[`${name}Toe`]!.quaternion.identity().slerp(pitch.invert(), flat)
  }
}
