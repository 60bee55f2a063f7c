import { MathUtil } from '../../core/util/MathUtil'

/** How rivals and contestants stand while they are looked at. */
export const POSES = ['zbs-xuanze01', 'zbs-xuanze02', 'zbs-xuanze03']

export const anyPose = (): string => MathUtil.randomFromArray(POSES)!
