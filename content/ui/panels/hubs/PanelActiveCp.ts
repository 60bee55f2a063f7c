import { poster } from './poster'

export default poster('partners', 3, [11, 12], 'couple')
