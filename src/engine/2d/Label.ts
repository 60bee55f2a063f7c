import { Text } from './Text'

/** The text of a screen, as scene files hold it; a kind of its own, so that code can tell it from plain text. */
export class Label extends Text {}
