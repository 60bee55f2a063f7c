/**
 * What makes the defaults of the settings fit for a child's game: it lies over them on every channel, and only what a
 * service names lies over it.
 */
export const childCop = {
  /** 1: a tap beside a dialog's window starts its film. */
  b_adv_full_screen: 0,
  /** 1: a tick box, whose wording is drawn by lot, decides whether a plain OK starts the film. */
  b_adv_reward_confirm: 0,
  /** 1: the way past a film is shown some seconds after the button of the film. */
  b_adv_delay: 0,
  /** Chances of the lucky cat's invitation after: her coins, a mood, "item got", a new doll, destiny, a partner test. */
  cat_ratios: '100;100;0;100;100;100',
  /** Seconds from one invitation to the next. */
  cat_delta_time: 600,
}
