import { poster } from './poster'

export default poster('destiny', 1, [3, 27], 'ball')
