import { poster } from './poster'

export default poster('classRoom', 4, [21, 31], 'cap')
