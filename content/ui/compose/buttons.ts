import type { SceneNode } from '../../../src/engine/2d/sceneFormat'
import type { ButtonKind } from '../draw/colors'
import type { IconName } from '../icons'
import { component, group, image, type Spec } from './nodes'
import { buttonWords, words, type WordsSpec } from './words'

export interface ButtonSpec extends Omit<WordsSpec, 'name'> {
  name: string
  /** 56 in rows, 72 as a rule, 84 alone at the bottom of a screen. */
  height?: 56 | 72 | 84
  kind?: ButtonKind
  /** Before the words; a button that plays a film always carries the film mark. */
  icon?: IconName
  /** Names of the label and the icon, when code changes them. */
  labelName?: string
  iconName?: string
  children?: SceneNode[]
}

/** The wide button. One rose button a screen; mint where a film plays, gold where a reward waits. */
export function button(spec: ButtonSpec): SceneNode {
  const { kind = 'primary', height = 72, width = 200, text, key, labelName, iconName, children = [], ...rest } = spec
  const sign = spec.icon ?? (kind === 'advert' ? 'film' : undefined)
  const signSize = sign ? Math.round(height * 0.6) : 0
  const side = Math.round(height * 0.36)
  const room = width - 2 * side - (sign ? signSize + 8 : 0)
  const label = buttonWords(kind, Math.round(height * 0.42), {
    name: labelName,
    text,
    key,
    width: room,
    height: height - 14,
    x: sign ? (signSize + 8) / 2 : 0,
    y: -height * 0.04,
  })
  const hasWords = text !== undefined || key !== undefined || labelName !== undefined
  delete rest.icon
  return image(`kit/btn-${kind}-${height}`, { ...rest, width, height }, [
    ...(sign
      ? [
          image(`icons/${sign}`, {
            name: iconName,
            x: side + signSize / 2 - width / 2,
            y: -height * 0.04,
            ...square(signSize),
            ...(hasWords && { scripts: [component('UIBesideWords')] }),
          }),
        ]
      : []),
    ...(hasWords ? [label] : []),
    ...children,
  ])
}

const square = (size: number) => ({ width: size, height: size })

export const closeButton = (spec: Spec = {}) => image('kit/close', { name: 'cc_buttonClose', ...square(60), ...spec })

/** Leads back; the top left corner of screens that fill the canvas. */
export const backButton = (spec: Spec = {}) =>
  image('kit/round-back', { name: 'cc_buttonClose', ...square(64), ...spec })

export const redDot = (spec: Spec = {}) => image('btns/tip', { name: 'tip', ...square(26), ...spec })

/** A way out in words, for offers that the player may decline. */
export const textButton = (name: string, spec: WordsSpec, onDark = false) =>
  group({ name, x: spec.x, y: spec.y, width: spec.width ?? 220, height: 56 }, [
    words(onDark ? 'light' : 'note', {
      underline: true,
      fontSize: 20,
      width: spec.width ?? 220,
      ...spec,
      name: spec.name,
      x: 0,
      y: 0,
    }),
  ])

/** Icon on a plate with its name below, outlined, as it stands over the room. */
export function menuButton(icon: IconName, spec: ButtonSpec, children: SceneNode[] = []): SceneNode {
  const { text, key, ...rest } = spec
  return image('kit/plate', { ...rest, icon: undefined, ...square(86) } as Spec, [
    image(`icons/${icon}`, { y: -6, ...square(66) }),
    words('over', { text, key, y: 44, width: 104, height: 46 }),
    ...children,
  ])
}

/** The film's sign, at a corner of what plays one. */
export const filmBadge = (spec: Spec) => image('kit/film-badge', { width: 44, height: 34, ...spec })

/** A button that plays a film where there is no room for the film's sign beside the words. */
export const narrowFilmButton = (name: string, key: string, spec: Spec & { width: number }) =>
  image('kit/btn-advert-56', { name, height: 56, ...spec }, [
    words('over', {
      key,
      y: 1,
      width: spec.width - 26,
      height: 42,
      fontSize: 20,
      stroke: 4.4,
      strokeColor: '#0A6F61',
    }),
    filmBadge({ x: spec.width / 2 - 10, y: -29, width: 36, height: 28 }),
  ])
