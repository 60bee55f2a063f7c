import { SoundId } from '../../src/data/ids/SoundId'
import { AnimName as Clip } from '../../src/avatar/models/AnimName'
import type {
  AnimationFaceRow,
  AnimationRow,
  EffectRow,
  PartTypeRow,
  SpineRow,
  UiRoleAnimRow,
} from '../../src/data/tables/dressUp'
import type { Grouped, Keyed } from '../../src/data/tables/index'
import { CLIP_IDS } from '../doll/clipIds'
import { FIGURES } from '../figures/ids'
import { PART } from './parts'
import { clip, effect, icon } from './paths'

/** Every movement that the workshop makes, of the doll as well as of the things around her. */
export const animation_db: Keyed<AnimationRow> = Object.fromEntries(CLIP_IDS.map((id) => [id, { path: clip(id) }]))

const smile = { faceAnims: [Clip.FACE_IDLE02, 'face_zjm-face_dianji03'], deltaTime: 0 }
/** She laughs, or cannot believe it, or winks. */
const delight = {
  faceAnims: ['face_zjm-face_dianji01', 'face_zjm-face_dianji02', 'face_zjm-face_dianji03'],
  deltaTime: 0,
}
const calm = { faceAnims: [Clip.FACE_IDLE01], deltaTime: 0 }
const own = (...faceAnims: string[]) => ({ faceAnims, deltaTime: 0 })

/** Her face while the body moves; it blinks by itself. */
export const animation_face_db: Keyed<AnimationFaceRow> = {
  // The pause is short, so that another face has always followed a blink when the next one is due.
  [Clip.MAIN_IDLE]: { faceAnims: ['face_zjm-aside', 'face_zjm-down', Clip.FACE_IDLE02], deltaTime: 2 },
  [Clip.HUFU_IDLE]: calm,
  [Clip.HUFU_KAISHI]: smile,
  [Clip.HUFU_ZAMAO_L]: own('face_hufu-face_zamao'),
  [Clip.HUFU_ZAMAO_R]: own('face_hufu-face_zamao'),
  [Clip.MAIN_HUDONG1]: own('face_zjm-face_dianji01'),
  [Clip.MAIN_HUDONG2]: own('face_zjm-face_dianji02'),
  [Clip.MAIN_HUDONG3]: own('face_zjm-face_dianji03'),
  [Clip.LAOYU_IDLE]: own('face_laoyu-idle'),
  [Clip.LAOYU_LOOK]: own('face_laoyu-look'),
  [Clip.PIJUAN01]: own('face_pijuan-pijuan01'),
  [Clip.PIJUAN03]: own('face_pijuan-pijuan03'),
  [Clip.PIJUAN_IDLE]: own('face_pijuan-pijuan_idle'),
  [Clip.LOSE]: own('face_jiesuan-shibai'),
  [Clip.LAJI_IDLE]: own(Clip.FACE_LAJI_IDLE),
  [Clip.LAJI_1]: own(Clip.FACE_LAJI_DIU01),
  [Clip.LAJI_2]: own(Clip.FACE_LAJI_DIU02),
  [Clip.LAJI_CUO]: own(Clip.FACE_LAJI_CUO),
  [Clip.LAJI_WANCHENG]: own(Clip.FACE_LAJI_WANCHENG),
  [Clip.ZHUAN_SHEN]: smile,
  [Clip.LIHE_IDLE]: calm,
  [Clip.LIHE_CLOSE]: smile,
  [Clip.ZBS_BU_XI_HUAN]: own('face_jiesuan-shibai'),
  [Clip.ZBS_XI_HUAN]: own('face_zjm-face_dianji01'),
  ...Object.fromEntries([1, 2, 3].map((pose) => [`zbs-xuanze0${pose}`, calm])),
  [Clip.XING_LAI]: own('face_zjm_chenshui-xinglai'),
  ...Object.fromEntries(
    [
      Clip.MAIN_MEIJIA_SHOW1,
      Clip.MAIN_MEIJIA_SHOW2,
      Clip.HUFU_ZANTONG1,
      Clip.HUFU_ZANTONG2,
      Clip.HUFU_ZANTONG3,
      Clip.HUFU_WANCHENG,
      Clip.WIN,
    ].map((id) => [id, delight]),
  ),
  ...Object.fromEntries([Clip.MAIN_XIUBIAO, Clip.SHOW01, Clip.SHOW02].map((id) => [id, smile])),
}

/** Effects by number; what each looks like is told by its file. */
// prettier-ignore
const EFFECTS = [
  101, 104, 105, 106, 107, 108, 109, 110, 111, 112, 113, 114, 115, 117, 118, 119, 120, 121, 123, 124, 125, 126, 127,
  128, 129, 130, 131, 132, 133, 134, 135, 136, 139, 140, 141, 142, 143, 144, 145, 146, 147, 149, 150, 151, 152, 153,
  154, 155, 156, 157, 159, 160, 171, 172, 173, 174, 175, 176, 177, 184, 185, 189, 190, 191, 192, 193, 194, 195, 196,
  197, 198, 199, 201,
  // Arrivals of the dolls: rose, sky, gold, leaf.
  211, 212, 213, 214,
  // Dressing up: the dust of a brush, the sparks of a new part.
  230, 231,
]
const BUBBLES = ['lemon', 'green', 'blue', 'purple', 'orange']

export const effect_db: Keyed<EffectRow> = {
  ...Object.fromEntries(EFFECTS.map((id) => [id, { res: effect(`effect_${id}`), type: 0 }])),
  ...Object.fromEntries(
    BUBBLES.map((color) => [
      `2d/anim_node/68_bubble_${color}/68_bubble_${color}`,
      { res: effect(`bubble_${color}`), type: 0 },
    ]),
  ),
}

/** The clip that a skeletal animation starts with; the others are started by the game. */
const FIRST_CLIPS: Record<string, string> = {
  yindao: 'idle',
  jinyu: 'idle',
  cj_jinyuhei: 'idle',
  cj_heibanca: 'idle',
  ui_luping: 'idle',
  role_kavendor: 'idle',
}

export const spine_db: Keyed<SpineRow> = Object.fromEntries(
  FIGURES.map((id) => {
    const anim = FIRST_CLIPS[id] ?? (/^q_|^110/.test(id) ? 'idle' : '')
    return [
      id,
      {
        skeletonData: `res/spine/${id}.json`,
        aniMode: 0,
        skin: 'default',
        scaleX: 1,
        scaleY: 1,
        timeScale: 1,
        anim,
        loop: true,
      },
    ]
  }),
)

/** What she does by herself on the main screen. `animFuncName` must name something that she can do in every row. */
const act = (animFuncName: string, weight: number, more: Partial<UiRoleAnimRow> = {}): UiRoleAnimRow => ({
  animFuncName,
  weight,
  cd: 0,
  ...more,
})
export const ui_role_anim_db: Grouped<UiRoleAnimRow> = {
  panelmain: [
    act('playIdle', 60),
    act('playIdle', 12, { animId: Clip.MAIN_HUDONG1, cd: 20, soundId: SoundId.LAUGHS }),
    act('playIdle', 12, { animId: Clip.MAIN_HUDONG2, cd: 20, soundId: SoundId.HUMS }),
    act('playIdle', 10, { animId: Clip.SHOW02, cd: 40 }),
    act('playHuDie', 8, { cd: 60 }),
    act('playShowZhiJia', 10, { checkFunName: 'checkShowZhiJia', cd: 40 }),
    act('playWantZhiJia', 4, { cd: 90 }),
    act('playShowXiuBiao', 10, { checkFunName: 'checkShowXiuBiao', cd: 40 }),
    act('playWantXiuBiao', 4, { checkFunName: 'checkWantXiuBiao', cd: 90 }),
  ],
}

/** She turns her face a little to the brush; while it works on her lids she keeps them closed. */
const towards = (side: 'zuo' | 'you', closed = false): [string, string] => [
  `huazhuang-${side}`,
  closed ? Clip.FACE_BIYAN_01 : `face_huazhuang-${side}`,
]
const painted = { cameraIdx: 0, paintable: true }

const near = (name: string, picture: string, more: Partial<PartTypeRow>): PartTypeRow => ({
  name,
  icon: icon(picture),
  cameraIdx: 0,
  leftAnim: towards('zuo'),
  rightAnim: towards('you'),
  ...more,
})
const worn = (name: string, picture: string, cameraIdx: number, more: Partial<PartTypeRow> = {}): PartTypeRow => ({
  name,
  icon: icon(picture),
  cameraIdx,
  bBoneTransform: true,
  ...more,
})
const eyes = { ...painted, leftAnim: towards('zuo', true), rightAnim: towards('you', true) }

export const part_type_db: Keyed<PartTypeRow> = {
  [PART.brows]: near('Brows', 'brow', { ...painted, defaultPartId: '18000' }),
  [PART.lashes]: near('Lashes', 'eyelash', { ...painted, defaultPartId: '21000' }),
  [PART.shadow]: near('Eye shadow', 'eyeshadow', { ...eyes, defaultPartId: '19000' }),
  [PART.pupils]: near('Eyes', 'pupil', { defaultPartId: '20000' }),
  [PART.blush]: near('Blush', 'blush', { ...painted, defaultPartId: '22000' }),
  [PART.lips]: near('Lips', 'lips', { ...painted, defaultPartId: '23000' }),
  [PART.pattern]: near('Face painting', 'brush', { defaultPartId: '24000' }),
  [PART.ornament]: near('Face gems', 'diamond', { attachNode: 'Guadian_toufa' }),
  [PART.hair]: worn('Hair', 'hair', 1, { defaultPartId: '15014', changeAnimId: 'huanzhuang-toufa' }),
  [PART.headwear]: worn('Headwear', 'crown', 1, { changeAnimId: 'huanzhuang-toushi' }),
  [PART.jewels]: worn('Jewels', 'necklace', 1, { changeAnimId: 'huanzhuang-jingshi' }),
  [PART.shoes]: worn('Shoes', 'shoes', 2, { defaultPartId: '12014', changeAnimId: 'huanzhuang-xiezi' }),
  [PART.dress]: worn('Dress', 'dress', 2, { defaultPartId: '11014', changeAnimId: 'huanzhuang-yifu' }),
  [PART.back]: worn('Back', 'wings', 2, { changeAnimId: 'huanzhuang-beibu' }),
  [PART.aura]: worn('Magic air', 'star', 2, { attachNode: 'Bip001', bBoneTransform: false }),
  // Places on the face that only skincare uses: nose strip, its picture, face mask, its picture, spots, drops.
  ...Object.fromEntries(
    ['Nose strip', 'Nose strip', 'Face mask', 'Face mask', 'Spots', 'Drops'].map((name, i) => [
      15 + i,
      { name, icon: icon('brush'), cameraIdx: 0 },
    ]),
  ),
}
