/** Two pictures that belong together. */
export interface ClassMatchingRow {
  id: number
  /** 1 dolls and masters, 2 magics and dolls. */
  gid: number
  itemId1: number
  itemId2: number
}

export interface ClassMatchingItemRow {
  icon: string
}

export interface ClassMathStageRow {
  id: number
  itemCount1: number
  itemIcon1: string
  itemCount2: number
  itemIcon2: string
  operateIcon: string
  /** The three answers offered. */
  displayScores: number[]
  correctScore: number
}

/** How far a student has come. */
export interface ClassRoomLevelRow {
  id: number
  name: string
  tlite: string
  texture?: string
  icon?: string
  /** Armband of the student's figure. */
  xbIcon: string
  /** Armbands of the doll, on a bare arm and on a sleeve. */
  wxModelId?: string
  yxModelId?: string
  /** Outfit parts that have sleeves. */
  yxPartIds: string[]
  /** Certificate in the home room. */
  jzModelId?: string
}

export interface ClassRoomRoleRow {
  id: number
  /** The student comes when this quest's reward is ready; empty: from the start. */
  unlockQuestId?: string
  contractIdx: number
  spineId: string
  iconUrl: string
  name: string
  /** Text keys: what is told about her, her name, her class. */
  description: string
  tlite2: string
  tlite3: string
}

export interface ClassRoomSeatRow {
  /** Students who may sit here, the dearest first. */
  roleIds: number[]
}

export interface StudentStageRow {
  id: number
  /** Dress, hair and decoration. */
  pictureUrl1: string
  pictureUrl2: string
  pictureUrl3: string
  picturePos1: [x: number, y: number]
  picturePos2: [x: number, y: number]
  picturePos3: [x: number, y: number]
}

export interface StudentStageOffsetRow {
  score: number
}

export interface StudentStageScoreRow {
  /** Lower bound of the band. */
  score: number
  /** 1 sent out, 2 passed, 3 praised. */
  rating: number
}

export interface TeacherStageRow {
  id: number
  pictureUrl1: string
  pictureUrl2: string
  pictureUrl3: string
  pictureOffsetX: [max: number, min: number]
  pictureOffsetY: [max: number, min: number]
}
