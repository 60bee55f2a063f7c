//IMPORTS
const PAINTS = { count: 7, first: 24, pitch: 48 }

/** Shows where on the board a dance is drawn; any colour will do. */
export class PanelDanceAnswer extends withScene(PanelBase, 'res/ui/PanelDanceAnswer.json', {
  cc_mask: 'Sprite',
  cc_bg: 'Sprite',
  cc_labelHint: 'Label',
  cc_nodeGou: 'Image',
  cc_nodeCells: 'Sprite',
  cc_nodeTips: 'Sprite',
  cc_buttonSure: 'UIButton',
  cc_buttonClose: 'UIButton',
}) {
  protected override openAndCloseAnimEnabled = true
  declare context: { danceAnimId: string; fOnJump?: () => void }
  private adverts = new InstOrBanner('', 'banner_dance_answer')

  override buildUi(): void {
    const row = db.get_dance_anim_db(this.context.danceAnimId)
    if (!row) return
    this.labelHint.text = mgrI18n.getText(row.tlite)
    this.nodeCells.children[row.tipPos - 1]?.addChild(this.nodeTips).pos(0, 0)
    UIHelper.playBreathe(this.nodeTips)
    this.nodeGou.x = PAINTS.first + PAINTS.pitch * MathUtil.random(0, PAINTS.count - 1)
  }

  on_click_buttonSure(): void {
    this.close(true)
    this.context.fOnJump?.()
  }
  on_click_buttonClose(): void {
    this.close()
  }

  override onFocus(focused: boolean): void {
    super.onFocus(focused)
    this.adverts.onFocus(focused)
  }

  override dispose(): void {
    this.adverts.dispose()
    super.dispose()
  }
}
