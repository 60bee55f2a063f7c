import { poster } from './poster'

export default poster('midnight', 7, [13, 30], 'shoes')
