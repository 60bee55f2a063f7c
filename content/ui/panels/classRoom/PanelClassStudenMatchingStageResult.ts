import { markingSheet } from './markingSheet'

export default markingSheet('matching', 'game')
