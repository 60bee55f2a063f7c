import { group, image } from '../../compose'
import { square } from '../../panels/classRoom/school'

/** Hangs in a row that is as high as itself. */
export default group({ ...square(37), anchorY: 0 }, [image('', { name: 'cc_icon', ...square(36) })])
