/** A fingernail of the doll in the room. */
export interface ManicureModelRow {
  modelId: string
}

export interface ManicureNailDecorationRow {
  id: number
}

/** Where a finger's nail lies. In all layouts y goes up, and fractions of a height count from the bottom. */
export interface ManicureContainerLayout {
  apx: number
  apy: number
  width: number
  height: number
  /** Scale of the parts that ask for it. */
  normalizeScale: number
  rotate: number
  x: number
  y: number
}

/** Where a part's picture lies in one slot. */
export interface ManicurePartLayout {
  apx: number
  apy: number
  /** The point of the finger's container from which x and y count; both 0: the origin of the hand. */
  parentApx: number
  parentApy: number
  rotate: number
  scaleX: number
  scaleY: number
  x: number
  y: number
  order?: number
}

export interface ManicurePartContainerRow {
  id: number
  /** By finger; added at the start. */
  layouts?: Record<string, ManicureContainerLayout>
}

/** Type and id of a picture; 1 is an image, its id the path. */
export type ManicureResource = [type: number, id: string]

export interface ManicureEffectResource {
  resType: number
  id: string
  order: number
  pos: { x: number; y: number }
  scaleX: number
  scaleY: number
  rotate: number
}

export interface ManicurePartRow {
  id: number
  type: number
  name: string
  icon: string
  /** Set: the part is brushed onto five nails. */
  brushIcon?: string
  resources: ManicureResource[]
  effectResources: ManicureEffectResource[]
  /** Its type's row, and its layouts by slot; both are added at the start. */
  typeData?: ManicurePartTypeRow | undefined
  layouts?: Record<string, ManicurePartLayout>
}

export interface ManicurePartTypeRow {
  id: number
  name: string
  slotCount: number
  /** Part in every slot at first; 0 none. */
  defaultId: number
  /** Types that count as in use together with this one. */
  subTypes: number[]
  /** A set from the start on. */
  banSlotIndexes: number[] | Set<number>
  /** 0: not removable. */
  removeOrder: number
  defaultLayout: Partial<ManicurePartLayout>
  /** Drawing order of each resource. */
  orders: number[]
  hitTestDistance: number
  /** Slots that a customer's wish is put into. */
  shopDisplaySlotIndexes: number[]
  /** A new part flies in, the old one drops and fades. */
  bMoveAction: boolean
  bUseShapeContainer: boolean
  bUseShapeResources: boolean
  bUseClipperParent: boolean
  bUseFirstLayout: boolean
  bUseResourceIndexWithLayoutIndex: boolean
  bUseContainerNormalizeScale: boolean
}

/** One nail of a nail shape, by finger. */
export interface ManicureShapeRow {
  resources: ManicureResource[]
}

/** A customer of the nail shop and her wish. */
export interface ManicureStageRow {
  id: number
  npcId: string
  /** The part that is this customer's hand and sleeve. */
  handId: number
  /** Parts in the order of applying. */
  partIds: number[]
  /** The design on the doll's own nails: texture by fingernail model. */
  modelMaps: Record<string, string>
}
