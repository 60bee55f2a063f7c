/** A font file of the page, as "res/font/fonts.json" lists them. */
export interface WebFont {
  url: string
  /** "Display", "DisplayZh", "Body" or "BodyZh". */
  family: string
  weight: string
  /** Codes of the languages that need it; absent: all. */
  languages?: string[]
}
