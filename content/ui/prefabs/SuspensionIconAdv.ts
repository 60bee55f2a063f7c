import { group } from '../compose'

export default group({ width: 80, height: 80, anchorX: 0, anchorY: 0 })
