const LOWEST = 280
const DELAYS = [0.0091, 0.0153, 0.0247, 0.0379]
const AMOUNT = 0.2

/**
 * Gives music of one channel width for headphones. What goes to the left is taken from the right, so the single
 * speaker of a phone plays the original.
 */
export function widen(context: BaseAudioContext, from: AudioNode, to: AudioNode): void {
  const sides = context.createChannelMerger(2)
  const high = context.createBiquadFilter()
  high.type = 'highpass'
  high.frequency.value = LOWEST
  from.connect(high)
  from.connect(sides, 0, 0)
  from.connect(sides, 0, 1)
  sides.connect(to)
  for (const [index, seconds] of DELAYS.entries()) {
    const delay = context.createDelay(0.1)
    delay.delayTime.value = seconds
    high.connect(delay)
    for (const side of [0, 1]) {
      const gain = context.createGain()
      gain.gain.value = (index + side) % 2 ? -AMOUNT : AMOUNT
      delay.connect(gain)
      gain.connect(sides, 0, side)
    }
  }
}
