import { MgrBase } from '../../core/MgrBase'
import { db } from '../config/db'

/** Punctuation, blanks and control characters that a name may not hold. */
const SYMBOLS = /[!-/:-@[-`{-~ \t\n\r\b]/

/** Looks through texts that players enter. */
export class mgrBadWord extends MgrBase {
  static readonly REP_STR = '**'
  /** Words to filter: those of the table "badword_db", which this game does without. */
  private static words: string[] = []

  static override onload(): void {
    if (db.hasDb('badword_db')) this.setWords((db.getDb('badword_db') as { word: string }[]).map(({ word }) => word))
  }

  static setWords(words: string[]): void {
    this.words = words
  }

  /** True when the text holds none of the words. */
  static checkStr(text: string | undefined): boolean {
    return !text || !this.words.some((word) => text.includes(word))
  }

  static filterStr(text: string, replacement = this.REP_STR): string {
    return this.words.reduce((filtered, word) => filtered.replace(word, () => replacement), text)
  }

  static hasSymbol(text: string): boolean {
    return SYMBOLS.test(text)
  }

  static filterSymbol(text: string | undefined): string {
    return (text ?? '').replace(new RegExp(SYMBOLS, 'g'), '')
  }
}
