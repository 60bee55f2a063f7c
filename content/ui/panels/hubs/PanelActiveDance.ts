import { poster } from './poster'

export default poster('ball', 2, [8, 28], 'dance')
