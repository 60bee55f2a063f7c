import { isMap } from '../core/shapes'

/** The object that a text of JSON stands for; an empty one for any other text. */
export function readMap(json: string | undefined): Record<string, any> {
  try {
    const value: unknown = JSON.parse(json ?? '')
    return isMap(value) ? value : {}
  } catch {
    return {}
  }
}
