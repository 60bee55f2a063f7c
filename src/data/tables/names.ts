export interface NameRow {
  name: string
  name1: string
}

/** A half of a made-up name. */
export interface RandomNameRow {
  word: string
}
