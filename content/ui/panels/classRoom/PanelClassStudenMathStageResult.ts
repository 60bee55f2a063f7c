import { markingSheet } from './markingSheet'

export default markingSheet('math', 'game')
