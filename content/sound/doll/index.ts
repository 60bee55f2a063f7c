import { delight, giggle, hey, hum, meow, please, tada } from './sayings'
import type { Saying } from './sayings'

export const sayings = { delight, giggle, hey, hum, meow, please, tada } satisfies Record<string, Saying>
