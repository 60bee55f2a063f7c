import { Matrix4, Quaternion, Vector3 } from 'three'
import type { Object3D } from 'three'
import { betweenCells } from '../models/betweenCells'
import type { Stand } from './DynamicBoneNode'

/** The node between her shoulder blades, and where it is on a doll as she was made. */
const SOCKET = 'Guadian_beibu'
const SOCKET_AT = new Vector3(0, 1.2, -0.056)
/** Between these heights hair comes from her head on to her back, and lies along that from there on. */
const [BACK, HEAD] = [1.28, 1.4]

/** Cells of the plane behind her, metres, and where the lower left one lies. */
export const ROOM_CELL = 0.03
export const ROOM_COLUMNS = 48
export const ROOM_LEFT = (-ROOM_COLUMNS / 2) * ROOM_CELL
export const ROOM_LOW = 0.6

/** Where her hair hangs: between her and what she wears on her back (`side` is 1), or over it (-1). */
export interface HairRoom {
  side: 1 | -1
  /** For each cell, how far behind her hair may be; over a thing, less than how far it must be. */
  ends: Float32Array
  /** By this share the hair on her back is shorter. */
  shorter?: number
}

const point = new Vector3()
const scale = new Vector3()

/** Keeps hair out of what she wears on her back. */
export class UnderLoad {
  readonly socket: Object3D
  private readonly inverse = new Matrix4()
  private readonly turn = new Quaternion()

  static below(root: Object3D): UnderLoad | undefined {
    const socket = root.getObjectByName(SOCKET)
    return socket && new UnderLoad(socket)
  }

  static give(root: Object3D, room: HairRoom | undefined): void {
    const socket = root.getObjectByName(SOCKET)
    if (socket) socket.userData.hairRoom = room
  }

  private constructor(socket: Object3D) {
    this.socket = socket
  }

  /** The socket's matrix must be up to date. */
  locate(): void {
    if (!this.socket.userData.hairRoom) return
    this.inverse.copy(this.socket.matrixWorld).invert()
    this.socket.matrixWorld.decompose(point, this.turn, scale)
  }

  /** Moves a place in hair behind her; what hangs from it lies along her back. */
  hold({ place, turn }: Stand): void {
    const room = this.socket.userData.hairRoom as HairRoom | undefined
    if (!room) return
    const { x, y, z } = point.copy(place).applyMatrix4(this.inverse).add(SOCKET_AT)
    const rises = z < 0 ? (room.shorter ?? 0) * Math.max(0, BACK - y) : 0
    const end = betweenCells(room.ends, (x - ROOM_LEFT) / ROOM_CELL, (y - ROOM_LOW) / ROOM_CELL, ROOM_COLUMNS)
    const depth = -z * room.side - end
    if (depth > 0 || rises) {
      point.y += rises
      point.z += Math.max(0, depth) * room.side
      place.copy(point.sub(SOCKET_AT)).applyMatrix4(this.socket.matrixWorld)
    }
    const share = Math.min(1, Math.max(0, (HEAD - y) / (HEAD - BACK)))
    if (room.side > 0) turn.slerp(this.turn, share)
  }
}
