import type { Node } from '../../engine/2d/Node'
import { TweenUtil } from '../../ui/toolkit/TweenUtil'

/** The lucky cat bounces like jelly and laughs for a moment; `size` is her scale at rest. */
export function cheerCat(cat: Node, size: number): void {
  const laugh = (on: boolean) => {
    cat.getChildByName('glad')!.visible = on
    cat.getChildByName('calm')!.visible = !on
  }
  laugh(true)
  TweenUtil.tween(cat, true)
    .to(0.05, { scaleX: size * 1.12, scaleY: size * 0.86 })
    .to(0.25, { scaleX: size, scaleY: size }, TweenUtil.OPTION.BACK_OUT)
    .delay(0.5)
    .call(() => laugh(false))
    .start()
}
