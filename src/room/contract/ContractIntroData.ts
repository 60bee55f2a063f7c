import type { CartoonModel } from '../../avatar/models/CartoonModel'
import type { MainRoomScene } from '../../avatar/rooms/MainRoomScene'
import type { RoleAvatar } from '../../avatar/doll/RoleAvatar'
import type { RoomType } from '../../data/ids/RoomType'

/** The stage on which a new doll has arrived, as the main screen takes it over. */
export interface ContractIntroData {
  room: MainRoomScene
  avatar: RoleAvatar
  /** The rig that carries the camera. */
  shexiangji: CartoonModel
  gemstone: CartoonModel
}

/** With it the main screen goes on where a doll's arrival has ended. */
export interface ContractArrivalContext {
  type: RoomType
  parts: null
  data: ContractIntroData
  /** She takes the place of another doll. */
  bSwitch: boolean
}
