import { poster } from './poster'

export default poster('salon', 8, [14, 16], 'polish')
