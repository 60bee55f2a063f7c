import { group } from '../compose'

/** The root of a drawn hand; code adds all the rest. */
export default group({})
