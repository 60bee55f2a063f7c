import type { PanelName } from '../../core/PanelName'
import type { Point } from '../../engine/2d/Node'

/** Dolls that a new player can choose from; all others have to be found. */
export const FIRST_DOLLS = 7
export const SCALE = 0.8

const rows = (ys: number[], xs: number[]): Point[] => ys.flatMap((y) => xs.map((x) => ({ x, y })))

/** Places of the dolls' cards: of the first ones, or of all of them. */
export const placesOf = (all: boolean): Point[] =>
  all ? rows([-265, -30, 205], [-210, -70, 70, 210]) : [...rows([-279, -36.5], [-168, 0, 168]), { x: 0, y: 206 }]

/** Where a hidden doll can be found. */
interface Source {
  panel: PanelName
  context?: object
  /** Keys of the words that tell of her, and of the button that leads there. */
  text: string
  button: string
  /** On the way over the big button. */
  okButton?: string
  /** Without this advert the activity is closed, as these words say. */
  advert?: string
  closed?: string
}

const fateTest = (text: string): Source => ({
  panel: 'PanelRoleTest',
  text,
  button: 'panelContract.7',
  advert: 'role_test',
  closed: 'panelContract.13',
})

export const sources: Partial<Record<number, Source>> = {
  7: fateTest('panelContract.2'),
  8: fateTest('panelContract.3'),
  9: {
    panel: 'PanelDancePreview',
    context: {},
    text: 'panelContract.4',
    button: 'panelContract.8',
    advert: 'draw_dance',
    closed: 'panelContract.14',
  },
  10: { panel: 'PanelClassRoom', context: {}, text: 'panelContract.5', button: 'panelContract.9' },
  11: {
    panel: 'PanelDancePreview',
    context: {},
    text: 'panelContract.6',
    button: 'panelDancePreview.1',
    okButton: 'panelContract.10',
  },
}

/** What the big button does while the player looks for another doll; tips by their text keys. */
export type Offer = { tip: string } | 'ask' | 'film' | 'source'

export interface Chances {
  current: number | null
  isUnlocked: boolean
  /** A film gives her, or the activity in which she hides is open. */
  hasWay: boolean
}

export function offerFor(index: number, { current, isUnlocked, hasWay }: Chances): Offer {
  if (index === current || isUnlocked) return 'ask'
  if (!hasWay) return { tip: sources[index]?.closed ?? 'panelContract.15' }
  return index < FIRST_DOLLS ? 'film' : 'source'
}

/** The statistics event of a first choice; the last two dolls came later and have numbers apart. */
export const firstChoiceEvent = (index: number): number => (index < 5 ? 2003 : 2034) + index
