import { markingSheet } from './markingSheet'

export default markingSheet('photo', 'game')
