import { findProgram, install } from './programs'

/** The programs that start each of the engines besides Chromium's; both need a screen, which Xvfb feigns. */
const STARTERS = { WebKit: ['WebKitWebDriver'], Firefox: ['firefox-esr', 'firefox'] }
const PACKAGES = ['webkit2gtk-driver', 'firefox-esr', 'xvfb']

export type OtherBrowser = keyof typeof STARTERS
export const OTHER_BROWSERS = Object.keys(STARTERS) as OtherBrowser[]

/** Path of what starts it, if it can run here. */
export const findOther = (browser: OtherBrowser): string | undefined =>
  findProgram(['Xvfb']) && findProgram(STARTERS[browser])

/** Gives those that cannot be had: on Debian, as root, the packages are installed. */
export function lackingBrowsers(): OtherBrowser[] {
  const lacking = () => OTHER_BROWSERS.filter((browser) => !findOther(browser))
  if (lacking().length) install('WebKit and Firefox', PACKAGES)
  return lacking()
}
