import type { Decoded } from '../aside/jobs'
import { toCard } from './toCard'

/** Who has asked for a picture and will want it again for as long as it lives: a screen. */
export interface Keeper {
  readonly isDisposed: boolean
}

export type Decode = () => Promise<Decoded>

/** The pictures that take memory now, the longest unasked first. */
const awake = new Set<KeptPicture>()
const picturesOf = new WeakMap<object, readonly KeptPicture[]>()

/**
 * A loaded picture, which is in memory only once and only while it is wanted: as a bitmap until it is first drawn, then
 * on the graphics card. Put to sleep, nothing stays but its file's bytes, from which it wakes when it is asked for or
 * drawn again; the same after a lost context.
 */
export class KeptPicture {
  static asker: () => Keeper | undefined = () => undefined
  /** How many are being decoded anew. */
  static waking = 0

  readonly width: number
  readonly height: number
  /** Bytes that it takes in memory. */
  size = 0
  /** Until it is on the card. */
  bitmap: ImageBitmap | undefined
  /** Drops what the card holds, so that the next drawing looks at `bitmap` again. */
  onChange: () => void = () => {}
  /** Brings `bitmap` to the card without drawing it. */
  upload: () => void = () => {}
  private decode: Decode
  private keeper: Keeper | undefined
  askedAt = 0
  private coming: Promise<void> | undefined

  private constructor(decoded: Decoded, decode: Decode) {
    this.width = decoded.width
    this.height = decoded.height
    this.decode = decode
    this.take(decoded)
    this.ask()
  }

  static async from(decode: Decode): Promise<KeptPicture> {
    return new KeptPicture(await decode(), decode)
  }

  /** Says which pictures belong to a resource or a texture. */
  static link<Resource extends object>(resource: Resource, pictures: readonly KeptPicture[]): Resource {
    picturesOf.set(resource, pictures)
    return resource
  }
  static of(resource: unknown): readonly KeptPicture[] {
    return picturesOf.get(resource as object) ?? []
  }

  /** Decodes all anew, for a sharper screen; until then they stay as they are. */
  static renew(): void {
    for (const picture of awake) void picture.wake()
  }

  /** Puts pictures to sleep until the rest fits into so many bytes; never one that is shown, kept or just asked for. */
  static tidy(findShown: () => ReadonlySet<KeptPicture>, budget: number, graceSeconds: number): void {
    let shown: ReadonlySet<KeptPicture> | undefined
    let total = 0
    for (const picture of awake) total += picture.size
    for (const picture of awake) {
      if (total <= budget) return
      if (picture.isKept || Date.now() - picture.askedAt < graceSeconds * 1000) continue
      // Being shown is as good as being asked for: the tree is searched again only when the grace is over.
      if ((shown ??= findShown()).has(picture)) {
        picture.askedAt = Date.now()
        continue
      }
      total -= picture.size
      picture.sleep()
    }
  }

  static get allAwake(): KeptPicture[] {
    return [...awake]
  }

  get isAwake(): boolean {
    return awake.has(this)
  }
  private get isKept(): boolean {
    return this.keeper?.isDisposed === false
  }

  /** Somebody wants it; settles when it can be drawn. */
  ask(): Promise<void> | undefined {
    this.askedAt = Date.now()
    if (!this.isKept) this.keeper = KeptPicture.asker()
    if (!awake.delete(this)) return this.wake()
    awake.add(this)
    return undefined
  }

  /** Settles when it is on the card, or when nobody can tell before it is drawn. */
  async goToCard(): Promise<void> {
    if (this.bitmap) await toCard.bring(this.size, () => this.bitmap && this.upload())
  }

  /** The drawing library has uploaded `bitmap`, or found none. */
  onUploaded(): void {
    if (this.bitmap) this.closeBitmap()
    else {
      awake.delete(this)
      void this.ask()
    }
  }

  sleep(): void {
    awake.delete(this)
    this.keeper = undefined
    this.closeBitmap()
    this.onChange()
  }

  private take({ bitmap }: Decoded): void {
    this.closeBitmap()
    this.bitmap = bitmap
    this.size = bitmap.width * bitmap.height * 4
    awake.add(this)
  }

  private wake(): Promise<void> {
    if (this.coming) return this.coming
    KeptPicture.waking++
    this.coming = this.decode()
      .then(
        (decoded) => {
          this.take(decoded)
          this.onChange()
        },
        (error) => console.error('A picture that was loaded cannot be decoded again:', error),
      )
      .finally(() => {
        this.coming = undefined
        KeptPicture.waking--
      })
    return this.coming
  }

  private closeBitmap(): void {
    this.bitmap?.close?.()
    this.bitmap = undefined
  }
}
