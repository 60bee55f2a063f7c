import { Component } from '../../engine/2d/Component'

/** Gives a view its call per frame, as long as its node is shown and active. */
export class ViewUpdateScript extends Component {
  view: { update?(): void } | undefined

  override onUpdate(): void {
    this.view?.update!()
  }
}
