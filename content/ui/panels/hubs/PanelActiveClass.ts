import { poster } from './poster'

export default poster('classRoom', 4, [29, 21], 'cap')
