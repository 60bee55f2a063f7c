import { group, image, words } from '../compose'

/** The place that takes touches is taller than the pill. */
const counter = (name: string, kind: 'coin' | 'diamond', x: number) =>
  group({ name: `cc_button${name}`, x, y: 52, width: 150, height: 56 }, [
    image('kit/pill', { width: 142, height: 42 }),
    words('head', { name: `cc_${kind}Count`, x: 8, y: -1, width: 76, fontSize: 22 }),
    image(`icons/${kind}`, { name: `cc_${kind}Icon`, x: -68, width: 44, height: 44 }),
    image('kit/add', { name: `cc_${kind}Add`, x: 56, width: 34, height: 34 }),
  ])

export default group({}, [counter('Coin', 'coin', -18), counter('Diamon', 'diamond', 148)])
