export { ResType } from '../engine/loader/ResType'
