export interface ItemRecord {
  itemId: string
  count: number
}

/** What the dialog of a received item shows. */
export interface ItemGetContext {
  item: ItemRecord
  /** Offers more of it for watching a film. */
  bAdv: boolean
  onClose?: (() => void) | undefined
  /** Another present comes after it. */
  isFollowed?: boolean | undefined
  /** Place of the share row. */
  shareIdx?: number | undefined
  count?: number | undefined
}
