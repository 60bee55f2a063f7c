/*
 * Keeps the state of one face through a chain of care steps and makes the object that carries out
 * each step. The constructor needs a doll whose models are there: it resets the sheets she wears
 * and sets marks and hairs on nodes of her face. `begin` then makes the object of a step and
 * stores it in `opts`, from which later steps take the data of earlier ones. `dispose` clears all
 * this from the doll, which must still exist then.
 */
import type { Camera } from 'three'
import type { Node } from '../../engine/2d/Node'
import type { Scene3D } from '../../engine/3d/Scene3D'
import { MathUtil } from '../../core/util/MathUtil'
import type { ResLoader } from '../../core/loading/ResLoader'
import { db } from '../../data/config/db'
import { mgrPart } from '../../data/outfits/mgrPart'
import { BaseOpt } from '../../avatar/models/BaseOpt'
import type { RoleAvatar } from '../../avatar/doll/RoleAvatar'
import { isGuidedRun } from './isGuidedRun'
import { AcneMark } from './props/AcneMark'
import { FoamBubble } from './props/FoamBubble'
import { StrayHair } from './props/StrayHair'
import { WaterDrop } from './props/WaterDrop'
import { type FaceStep, SkincareStep } from './SkincareStep'
import { AcneMarkOpt } from './steps/AcneMarkOpt'
import { EyebrowTrimOpt } from './steps/EyebrowTrimOpt'
import { FaceMaskOpt } from './steps/FaceMaskOpt'
import { NoseStripOpt } from './steps/NoseStripOpt'
import { PeelFaceMaskOpt } from './steps/PeelFaceMaskOpt'
import { PeelNoseStripOpt } from './steps/PeelNoseStripOpt'
import { showPeeled } from './steps/PeelOpt'
import { RinseOpt } from './steps/RinseOpt'
import { SoapOpt } from './steps/SoapOpt'
import { WipeDryOpt } from './steps/WipeDryOpt'

const NOSE_STRIP = 'ty_heitou'
const FACE_MASK = 'ty_mianmo'
const WORN = ['mianwen_zang', NOSE_STRIP, FACE_MASK, 'hf_taozhuang', 'hf_toushi']
/**
 * Not part of `outfit`, but loaded along with it, and taken off again in `dispose`.
 */
const PUT_ON = ['heitoutie', 'mianmo']

/** Her face during a visit: all that is wrong with it, and the steps that have been begun on it. */
export class CaredFace {
  /** All items that belong to skincare alone. */
  static readonly PARTS = [...WORN, ...PUT_ON, AcneMark.MODEL, WaterDrop.MODEL]

  /**
   * Finished steps stay in here beside the current one, since rinsing reads from the soap step and
   * drying from the rinsing step.
   */
  opts: Partial<Record<FaceStep, BaseOpt>> = {}
  douYinList: AcneMark[] = []
  zaMaoList: StrayHair[] = []
  private setting: [RoleAvatar, Scene3D, Camera]

  /** What she wears before the run; the tutorial leaves the nose out. */
  static get outfit(): string[] {
    return WORN.filter((id) => id !== NOSE_STRIP || !isGuidedRun())
  }

  /** With these there, no step has to wait for a file. */
  static addFiles(loader: ResLoader): void {
    mgrPart.addPartResList(mgrPart.checkDefaultParts([...this.outfit, ...PUT_ON]), loader, true)
    const props = [FoamBubble.MODEL, WaterDrop.MODEL, AcneMark.MODEL, ...StrayHair.MODELS]
    for (const id of props) loader.addModel(db.get_model_db(id)?.resPath)
  }

  constructor(avatar: RoleAvatar, scene: Scene3D, camera: Camera) {
    this.setting = [avatar, scene, camera]
    for (const sheet of [NOSE_STRIP, FACE_MASK]) showPeeled(avatar.getModelByModelId(sheet), 0)
    // Its outline shows where to rub, when its turn has come.
    avatar.getModelByModelId(FACE_MASK)?.hide()
    // In a guided run both lists stay empty, and `dispose` has no marks or hairs to remove.
    if (isGuidedRun()) return
    const nodeOf = (name = '') => avatar.baseFace!.findChild(name)!
    // Taking the first few of a shuffled list gives random nodes without repeating an entry, which
    // separate random picks could do.
    const points = MathUtil.shuffle(BaseOpt.FACE_ATTACH_NODE)
    this.douYinList = points.slice(0, AcneMark.COUNT).map((name) => new AcneMark(nodeOf(name)))
    this.zaMaoList = StrayHair.MODELS.map((id) => new StrayHair(id, nodeOf(db.get_model_db(id)?.attachNode)))
  }

  /** `itemIcon` is what the finger will hold. */
  begin(step: FaceStep, itemIcon: Node): BaseOpt {
    // The object is stored only after `makeOpt` has returned, so a step can look up its
    // forerunners but not itself. Beginning a step twice would replace the first object, and
    // `dispose` would no longer reach it.
    return (this.opts[step] = this.makeOpt(step, itemIcon))
  }

  /**
   * The order matters for three steps: TU_FEI_ZAO must have begun before SHUI_XI, and SHUI_XI
   * before CA_GAN. The casts hide a missing forerunner from the type check, and the call on it
   * would throw.
   */
  private makeOpt(step: FaceStep, itemIcon: Node): BaseOpt {
    const { setting, opts } = this
    switch (step) {
      case SkincareStep.TU_FEI_ZAO:
        return new SoapOpt(...setting)
      case SkincareStep.SHUI_XI:
        return new RinseOpt(...setting)
          .setFeiZaoData((opts[SkincareStep.TU_FEI_ZAO] as SoapOpt).getFeiZaoData())
          .setItemIcon(itemIcon)
      case SkincareStep.CA_GAN:
        return new WipeDryOpt(...setting).setShuiDiEffects((opts[SkincareStep.SHUI_XI] as RinseOpt).getShuiDiEffects())
      case SkincareStep.HEI_TOU_TIE:
        return new NoseStripOpt(...setting)
      case SkincareStep.SI_HEI_TOU_TIE:
        return new PeelNoseStripOpt(...setting)
      case SkincareStep.FU_MIAN_MO:
        return new FaceMaskOpt(...setting)
      case SkincareStep.SI_MIAN_MO:
        return new PeelFaceMaskOpt(...setting)
      case SkincareStep.XIU_MEI_MAO:
        return new EyebrowTrimOpt(...setting).setZaMao(this.zaMaoList)
      case SkincareStep.QU_DOU_YIN:
        return new AcneMarkOpt(...setting).setDouYin(this.douYinList)
    }
  }

  /** Before the doll goes: her face is used again and must carry nothing of this. */
  dispose(): void {
    // This covers steps long finished as well as the current one. The parts of `PUT_ON` are
    // removed even if the run never got as far as their steps.
    for (const thing of [...Object.values(this.opts), ...this.douYinList, ...this.zaMaoList]) thing.dispose()
    for (const part of PUT_ON) this.setting[0].removePart(part)
  }
}
