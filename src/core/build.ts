/** Which generation of commands the platform layer speaks. */
export const SdkVersion = { NONE: 'None', V5: 'V5', V6: 'V6' } as const
export type SdkVersion = (typeof SdkVersion)[keyof typeof SdkVersion]

// The build tool replaces this; a program that runs the sources as they are has none.
const environment = (import.meta as { env?: Record<string, string | undefined> }).env ?? {}

/** Settings that one build of the game is made with; `GameGlobal` hands most of them on. */
export const build = {
  /** Test build: the platform answers its own requests, and nothing is sent out. */
  H5_TEST: environment['VITE_H5_TEST'] === '1',
  /** Three characters that begin the code of the developers' menu in the settings; without them it has no way in. */
  DEVELOPER_PREFIX: environment['VITE_DEVELOPER_PREFIX'] ?? '',
  /** Part of the save record's storage key: two games on one address keep apart. */
  GAME_ID: '1224',
  GAME_VERSION: 'v1224.2002',
  /** A stored record of another version is thrown away. */
  RECORD_VERSION: 16,
  SDK_VERSION: SdkVersion.V6 as SdkVersion,
  /** Steps per second of scene tweeners that move by fixed steps. */
  gameFrameRate: 50,
}
