import { poster } from './poster'

export default poster('salon', 8, [16, 14], 'polish')
