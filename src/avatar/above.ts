/** What the doll and her room ask of the floors above them. */
interface Above {
  classRoom: {
    /** The armband that her role in the class room gives her. */
    getXiuBiaoModelData(): { bYouXiu: boolean | null; yxModelId: string | null; wxModelId: string | null }
    /** The certificate on the wall. */
    getJiangZhuangModelId(): string | null | undefined
  }
  fashionShow: {
    /** Outfits are drawn at random from what has been loaded. */
    setLoadedParts(parts: readonly string[]): void
  }
}

/** The start-up connects it; until then she is no pupil. */
export const above: Above = {
  classRoom: {
    getXiuBiaoModelData: () => ({ bYouXiu: null, yxModelId: null, wxModelId: null }),
    getJiangZhuangModelId: () => null,
  },
  fashionShow: { setLoadedParts: () => {} },
}
