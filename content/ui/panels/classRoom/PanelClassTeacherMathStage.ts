import { markingSheet } from './markingSheet'

export default markingSheet('math', 'teacher')
