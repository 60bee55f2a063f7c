import type { Node } from '../../engine/2d/Node'
import type { Component } from '../../engine/2d/Component'
import type { Text } from '../../engine/2d/Text'
import { loadWebFonts } from '../../engine/2d/webFonts'
import { findClass } from '../../engine/classes'
import { loader } from '../../engine/loader/Loader'
import { ResType } from '../../engine/loader/ResType'
import { FileRecord } from '../FileRecord'
import { GameGlobal } from '../GameGlobal'
import { i18n } from './i18n'
import { Language, LanguageCode } from './Language'
import { Logger } from '../Logger'
import { MgrBase } from '../MgrBase'

const RECORD_KEY = 'mgrI18n1'
/** By the path of a language's own font: that file, or the common one if there is none. */
const fontFiles = new Map<string, Promise<string>>()
const COMPONENT = 'script/common/I18nComponent'

const CHANNEL_LANGUAGES: Record<string, Language> = {
  'en-us': Language.en,
  zh: Language.zhcn,
  'pt-br': Language.pt,
  vi: Language.vi,
  id: Language.id,
  hi: Language.hi,
}

/** Pieces of players' names. */
export interface NameTable {
  values: string[]
}

/** The game's language: texts by key, and pictures with lettering. */
export class mgrI18n extends MgrBase {
  static curLanguage: Language | undefined
  static recordLanguage: Language | undefined
  static sdkLanguage: Language | undefined
  static bonLoad = false

  /** Random-name tables; the start-up fills them when the files arrive. */
  static en1: NameTable | undefined
  static en2: NameTable | undefined
  static id1: NameTable | undefined
  static id2: NameTable | undefined
  static pt1: NameTable | undefined
  static pt2: NameTable | undefined
  static vi1: NameTable | undefined
  static vi2: NameTable | undefined
  static zhcn1: NameTable | undefined
  static zhcn2: NameTable | undefined

  /** A language once recorded wins over the channel's. */
  static override onload(): void {
    this.bonLoad = true
    const record = FileRecord.getData<{ curLanguage?: Language }>(RECORD_KEY)
    this.recordLanguage = record ? record.curLanguage : this.channelLanguage()
    this.setLanguage(this.recordLanguage ?? this.channelLanguage())
  }

  static getLanguage(): Language {
    return (this.curLanguage ??= this.channelLanguage())
  }

  static setLanguage(language: Language): void {
    this.curLanguage = language
    FileRecord.setData(RECORD_KEY, { curLanguage: language })
    void loadWebFonts(LanguageCode[language])
    GameGlobal.sendMsg('MSG_I18N_REFRESH')
  }

  static setSdkLanguage(code: string): void {
    this.sdkLanguage = Object.hasOwn(CHANNEL_LANGUAGES, code) ? CHANNEL_LANGUAGES[code] : Language.en
  }

  /** The text of a key such as "panelSign.5"; the key itself when there is none. */
  static getText(key: string): string {
    let found: unknown = i18n.languages[LanguageCode[this.getLanguage()]]
    for (const piece of String(key).split('.')) {
      found = found && Object.hasOwn(found, piece) ? (found as Record<string, unknown>)[piece] : undefined
    }
    if (!found) return key
    if (Logger.isDebugLevel) Logger.debug('多语言文字====', found)
    return found as string
  }

  /** The path of a picture with lettering: "pnl_loading_01.png", or "a.b" for "a/b.jpg". None before the start. */
  static getImage(name: string): string | undefined {
    if (!this.bonLoad) return undefined
    const ending = name.includes('.png') ? '.png' : '.jpg'
    const path = name.replace(ending, '').split('.').join('/')
    return `res/i18n/${LanguageCode[this.getLanguage()]}/${path}${ending}`
  }

  static trySetI18nText(node: Node, key: string): void {
    componentOf(node).key = key
  }

  static trySetI18nArtistFont(node: Node, fontName: string): void {
    componentOf(node).artistFont = fontName
  }

  /** Gives a label the language's own font of pictures, or the common one of that name. */
  static loadFont(fontName: string, label: Text | undefined): void {
    if (!this.bonLoad || !label) return
    const language = this.getLanguage()
    const own = `res/i18n/${LanguageCode[language]}/font/${fontName}.fnt`
    if (!fontFiles.has(own)) {
      fontFiles.set(
        own,
        loader.loadAsync(own, ResType.TEXT).then((found) => (found ? own : `res/font/${fontName}.fnt`)),
      )
    }
    void fontFiles.get(own)!.then((file) => {
      if (!label.destroyed && language === this.getLanguage()) label.font = file
    })
  }

  /** Texts, too, may come this way: the component decides by the kind of node. */
  static trySetI18nImage(node: Node | null | undefined, key: string): void {
    if (node) this.trySetI18nText(node, key)
    else console.error('多语言图片节点为空', key)
  }

  private static channelLanguage(): Language {
    return this.sdkLanguage ?? Language.zhcn
  }
}

function componentOf(node: Node) {
  const componentClass = findClass(COMPONENT) as new () => Component & { key: string; artistFont: string }
  return node.getComponent(componentClass) ?? node.addComponent(componentClass)
}
