import type { Theme } from '../../themes'
import type { Fringe } from './fringe'
import type { HairOptions } from './makeHair'

/** Where two sets share a style, another fringe or dyed tips tell them apart. */
const CUTS: Record<string, { fringe?: Fringe; dye?: string }> = {
  zqk_015: { dye: '#ffd23f' },
  zqk_016: { dye: '#ff9a5c' },
  zqk_020: { fringe: 'wisps', dye: '#7fe0e8' },
  zqk_021: { fringe: 'hime' },
  zqk_022: { fringe: 'curtain', dye: '#a58cff' },
  zqk_030: { dye: '#8fa8ff' },
  vmr_001: { fringe: 'sweep', dye: '#6f7cf0' },
  vmr_004: { fringe: 'curtain' },
  vmr_005: { fringe: 'blunt', dye: '#e82f4a' },
  vmr_006: { fringe: 'curtain' },
  vmr_008: { dye: '#ff8fd0' },
  vmr_ip001: { fringe: 'blunt' },
  vmr_ip002: { fringe: 'curtain' },
  vmr_ip004: { fringe: 'curtain', dye: '#c81e3e' },
  vmr_ip005: { fringe: 'curtain', dye: '#f59ae8' },
  vmr_ip006: { fringe: 'hime' },
  vmr_ip007: { fringe: 'wisps' },
  vmr_ip008: { dye: '#d0b8ff' },
  vmr_ip009: { fringe: 'blunt' },
  vmr_ip010: { fringe: 'wisps', dye: '#ffb04a' },
  vmr_ip011: { fringe: 'wisps', dye: '#ff9ad0' },
  vmr_ip012: { fringe: 'sweep' },
  vmr_ip013: { dye: '#1fa58c' },
  vmr_ip014: { fringe: 'blunt', dye: '#ff9ab8' },
  vmr_ip016: { dye: '#82adfa' },
}

export const hairOf = ({ id, hair, hairColor }: Theme): HairOptions => ({ style: hair, color: hairColor, ...CUTS[id] })
