/** The caller's own words that travel with an advert request and come back with every result. */
export interface AdvUserData {
  advName: string
  /** Any JSON value, for instance the id of the part that the advert unlocks. */
  params?: unknown
  /** Set when a native advert was tapped. */
  bClick?: boolean
}

/** An advert's content that the game lays out itself. */
export interface NativeData {
  title: string
  desc: string
  /** Address of the picture. */
  url: string
  /** Text on the button. */
  targetTitle: string
}

export interface NativeAdvert {
  nativeData: NativeData
  userData: AdvUserData
}
