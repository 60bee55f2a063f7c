/** The steps of a skincare run in their order; the number is also the `gid` of a step's products. */
export const SkincareStep = {
  /** Soap up. */
  TU_FEI_ZAO: 0,
  /** Rinse. */
  SHUI_XI: 1,
  /** Dry. */
  CA_GAN: 2,
  /** Put on the nose strip, and peel it. */
  HEI_TOU_TIE: 3,
  SI_HEI_TOU_TIE: 4,
  /** Put on the face mask, and peel it. */
  FU_MIAN_MO: 5,
  SI_MIAN_MO: 6,
  /** Pluck stray hairs of the brows. */
  XIU_MEI_MAO: 7,
  /** Rub away acne marks. */
  QU_DOU_YIN: 8,
  SUCCESS: 9,
} as const
export type SkincareStep = (typeof SkincareStep)[keyof typeof SkincareStep]
/** The steps in which there is something to do. */
export type FaceStep = Exclude<SkincareStep, typeof SkincareStep.SUCCESS>

const { TU_FEI_ZAO, SHUI_XI, CA_GAN, HEI_TOU_TIE, SI_HEI_TOU_TIE, FU_MIAN_MO, SI_MIAN_MO, XIU_MEI_MAO } = SkincareStep
const { QU_DOU_YIN, SUCCESS } = SkincareStep

export const FULL_RUN: readonly SkincareStep[] = Object.values(SkincareStep)
export const GUIDED_RUN: readonly SkincareStep[] = [TU_FEI_ZAO, SHUI_XI, CA_GAN, FU_MIAN_MO, SI_MIAN_MO, SUCCESS]

/** Events of the tutorial that show a player who hesitates what her finger should do. */
export type Gesture = 'OPT_IDLE_TU_LIAN' | 'OPT_IDLE_TU_BI_ZI' | 'OPT_IDLE_XIU_MEI_MAO' | 'OPT_IDLE_SI_MIAN_MO'

export const STEPS: Record<FaceStep, { statistic: number; gesture: Gesture }> = {
  [TU_FEI_ZAO]: { statistic: 2207, gesture: 'OPT_IDLE_TU_LIAN' },
  [SHUI_XI]: { statistic: 2208, gesture: 'OPT_IDLE_TU_LIAN' },
  [CA_GAN]: { statistic: 2209, gesture: 'OPT_IDLE_TU_LIAN' },
  [HEI_TOU_TIE]: { statistic: 2220, gesture: 'OPT_IDLE_TU_BI_ZI' },
  [SI_HEI_TOU_TIE]: { statistic: 2230, gesture: 'OPT_IDLE_SI_MIAN_MO' },
  [FU_MIAN_MO]: { statistic: 2210, gesture: 'OPT_IDLE_TU_LIAN' },
  [SI_MIAN_MO]: { statistic: 2231, gesture: 'OPT_IDLE_SI_MIAN_MO' },
  [XIU_MEI_MAO]: { statistic: 2232, gesture: 'OPT_IDLE_XIU_MEI_MAO' },
  [QU_DOU_YIN]: { statistic: 2221, gesture: 'OPT_IDLE_TU_LIAN' },
}
