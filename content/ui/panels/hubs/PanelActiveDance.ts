import { poster } from './poster'

export default poster('ball', 2, [13, 28], 'dance')
