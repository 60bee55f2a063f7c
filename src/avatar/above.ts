/**
 * What the doll and her room ask of the floors above them. The class room and the fashion show make themselves known
 * here when they load.
 */
export const above: {
  classRoom?: {
    /** The armband that her role in the class room gives her. */
    getXiuBiaoModelData(): { bYouXiu: boolean | null; yxModelId: string | null; wxModelId: string | null }
    /** The certificate on the wall. */
    getJiangZhuangModelId(): string | null | undefined
  }
  fashionShow?: {
    /** Outfits are drawn at random from what has been loaded. */
    setLoadedParts(parts: readonly string[]): void
  }
} = {}
