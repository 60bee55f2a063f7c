import { holder, lesson, submit } from './school'

export default lesson(undefined, 780, [holder('cc_nodeTests', { y: 14, scaleX: 1.3, scaleY: 1.3 }), submit()])
