import { THREE, holder, lesson, rule, submit } from './school'

export default lesson('classTalk.9', 780, [
  ...THREE.map((k) => holder(`cc_nodeTest${k}`, { y: 204 * k - 452, scaleX: 1.3, scaleY: 1.3 })).flatMap(
    (question, i) => (i ? [rule(204 * i - 350), question] : [question]),
  ),
  submit(),
])
