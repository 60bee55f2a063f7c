import { poster } from './poster'

export default poster('ball', 7, [13, 30], 'shoes')
