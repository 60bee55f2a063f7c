import { format } from '../../core/texts/format'
import { Logger } from '../../core/Logger'
import { db } from '../../data/config/db'
import type { AvatarCommands, CommandName, Handlers, Slot } from './avatarCommands'
import { ManicurePartType, slotsOf } from './ManicurePartType'

/** By part type and slot. */
export type AvatarParts = Record<number, Record<number, { partId: number | null }>>

const T = ManicurePartType

/** Says which part sits in which slot of the drawn hand. */
export class sAvatar {
  static readonly SERIALIZE_VERSION = 1
  static readonly SERIALIZE_FORMAT_TYPES = [
    T.SHAPE,
    T.VARNISH,
    T.DECAL_BOTTOM,
    T.DECAL_FRONT,
    T.NAIL_DECORATION,
    T.RING,
    T.HAND_DECORATION,
    T.WRIST_DECORATION,
    T.BACKGROUND,
  ] as const

  allParts: AvatarParts = {}
  private handlers: Handlers = {
    CMD_AVATAR_PART_REPLACE: (args) => this.replace(args, args.partId),
    CMD_AVATAR_PART_REMOVE: (args) =>
      this.replace(args, db.get_manicure_part_type_db(args.partType)?.defaultId || null),
  }

  constructor() {
    this.setToDefault()
  }

  onCmd<Name extends CommandName>(name: Name, args: AvatarCommands[Name]): void {
    const handler: Handlers[Name] = this.handlers[name]
    if (handler) handler(args)
    else Logger.warn('[warn] sAvatar.onCmd handler !found! cmd.', name)
  }

  private replace({ partType, index }: Slot, partId: number | null): void {
    const slots = this.allParts[partType]
    if (slots) slots[index] = { partId }
    else Logger.warn(format('sAvatar._onCmdPartReplace parts not found! partType = %s', partType))
  }

  setToDefault(): void {
    this.allParts = {}
    for (const type of Object.values(db.get_manicure_part_type_db_map() ?? {})) {
      const slots = type.defaultId ? slotsOf(type) : []
      this.allParts[type.id] = Object.fromEntries(slots.map((slot) => [slot, { partId: type.defaultId }]))
    }
  }

  // ---- questions

  getPartId(partType: number, index = 1): number | null {
    return this.allParts[partType]?.[index]?.partId ?? null
  }

  getUsedParts(): AvatarParts {
    return this.allParts
  }

  getUsedPartIds(): number[] {
    return [...new Set(Object.keys(this.allParts).flatMap((type) => this.idsOf(Number(type))))]
  }

  private idsOf(partType: number): number[] {
    return Object.values(this.allParts[partType] ?? {}).flatMap(({ partId }) => partId ?? [])
  }

  isPartUsed(partId: number): boolean {
    return this.getUsedPartIds().includes(partId)
  }

  isPartTypeUsed(partType: number): boolean {
    const subTypes = db.get_manicure_part_type_db(partType)?.subTypes ?? []
    return [partType, ...subTypes].some((type) => this.idsOf(type).length > 0)
  }

  isAllUsedPartIsDefault(): boolean {
    return this.getUsedPartIds().every((id) => {
      const type = id ? db.get_manicure_part_db(id)?.typeData : undefined
      return !type || id === type.defaultId
    })
  }

  // ---- filling

  fillByParts(parts: AvatarParts | null | undefined): void {
    for (const [type, slots] of Object.entries(parts ?? {})) {
      for (const [slot, { partId }] of Object.entries(slots)) {
        this.replace({ partType: Number(type), index: Number(slot) }, partId)
      }
    }
  }

  /** Puts on a customer's wish: each part into the slots that its type names for it. */
  fillByDesign(partIds: readonly number[]): this {
    this.setToDefault()
    for (const partId of partIds) {
      const type = db.get_manicure_part_db(partId)?.typeData
      for (const index of type?.shopDisplaySlotIndexes ?? []) this.replace({ partType: type!.id, index }, partId)
    }
    return this
  }

  /** "1|1002@|2001@2001@@...": the version, then the slots of each written type. */
  serializeToText(): string {
    const fields = sAvatar.SERIALIZE_FORMAT_TYPES.map((type) =>
      slotsOf(db.get_manicure_part_type_db(type))
        .map((slot) => `${this.getPartId(type, slot) ?? ''}@`)
        .join(''),
    )
    return [sAvatar.SERIALIZE_VERSION, ...fields].join('|')
  }

  fillBySerializeText(text: string): void {
    this.setToDefault()
    const types = sAvatar.SERIALIZE_FORMAT_TYPES
    const [version, ...fields] = text.split('|')
    if (fields.length !== types.length || Number(version) !== sAvatar.SERIALIZE_VERSION) {
      Logger.warn('sAvatar.fillBySerializeText: wrong format', text)
      return
    }
    for (const [place, partType] of types.entries()) {
      for (const [slot, entry] of fields[place]!.split('@').entries()) {
        const [id] = entry.split(',')
        if (id) this.replace({ partType, index: slot + 1 }, Number(id))
      }
    }
  }

  dump(): void {
    for (const [type, slots] of Object.entries(this.allParts)) Logger.log('sAvatar', type, JSON.stringify(slots))
  }
}
