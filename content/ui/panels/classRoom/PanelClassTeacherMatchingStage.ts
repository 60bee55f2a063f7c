import { markingSheet } from './markingSheet'

export default markingSheet('matching', 'teacher')
