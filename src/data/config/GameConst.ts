import { sampleChannel } from './sampleChannel'

/** Images and bitmap fonts that many screens share, and the sample channel information. */
export const GameConst = {
  img_single_color: 'res/singleColor.png',
  img_alpha_mask: 'res/alpha_mask.png',
  bmf_score: 'res/font/num_score.fnt',
  bmf_rank: 'res/font/num_rank.fnt',
  bmf_laji: 'res/font/num_laji.fnt',
  bmf_over: 'res/font/num_over.fnt',
  bmf_class: 'res/font/num_class.fnt',
  bmf_math: 'res/font/num_math.fnt',
  chn_data: sampleChannel,
} as const
