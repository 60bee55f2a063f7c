import { poster } from './poster'

export default poster('partners', 8, [14, 16], 'polish')
