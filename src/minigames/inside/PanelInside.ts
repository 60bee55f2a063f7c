import type { Point } from '../../engine/2d/Node'
import { Logger } from '../../core/Logger'
import { Timer } from '../../core/Timer'
import { mgrInside } from '../../data/activities/mgrInside'
import { mgrRole } from '../../data/role/mgrRole'
import { InsideRoomScene } from '../../avatar/rooms/InsideRoomScene'
import { PanelStyle } from '../../ui/panels/PanelStyle'
import { withScene } from '../../ui/views/withScene'
import { loadGameFiles } from '../playArea/gameFiles'
import { PLAY_AREA_NODES, PlayAreaPanel } from '../playArea/PlayAreaPanel'
import { PaiShouGame } from './PaiShouGame'
import { Promotion } from './Promotion'

const AREA = 1
/** Seconds in which the last stars reach the score bar. */
const AFTER_CLAPS = 0.5

/** The playroom, where the player gives her doll high fives and packs customers' orders with her. */
export class PanelInside extends withScene(PlayAreaPanel, 'res/ui/PanelInside.json', {
  ...PLAY_AREA_NODES,
  cc_buttonStartPaiShou: 'UIButton',
  cc_paiShouLeftTime: 'Label',
  cc_buttonStartCaiZhuang: 'UIButton',
  cc_cztgLeftTime: 'Label',
  cc_circleNode: 'Sprite',
  cc_circleRing: 'Sprite',
  cc_circlePeak: 'Sprite',
}) {
  override panelStyle: PanelStyle = PanelStyle.FULL_SCREEN
  readonly room = new InsideRoomScene()
  claps: PaiShouGame | undefined
  private promotion: Promotion | undefined

  override buildUi(): void {
    mgrRole.tryOpenPanelRankVideoTips()
    this.buildArea(AREA, [
      {
        game: mgrInside.paiShou,
        button: this.buttonStartPaiShou,
        leftTime: this.paiShouLeftTime,
        guide: 'ENTER_PAISHOU',
        enter: () => this.startClaps(),
      },
      {
        game: mgrInside.cztg,
        button: this.buttonStartCaiZhuang,
        leftTime: this.cztgLeftTime,
        guide: 'ENTER_CZTG',
        enter: () => this.startPromotion(),
      },
    ])
    this.registerMsg({
      CLICK_PAI_SHOU_CIRCLE: (from: Point) => this.showScore(from),
      PAI_SHOU_OVER: () => this.endClaps(),
    })
  }

  override update(): void {
    super.update()
    if (this.isFocus) this.claps?.update(Timer.deltaTime)
  }

  private startClaps(): void {
    this.scoreBar.checkColorEggMianJu()
    this.room.moveToClaps()
    this.showHint('playArea.3')
    loadGameFiles(PaiShouGame.FILES, this, () => (this.claps = new PaiShouGame(this, this.avatar, this.room.camera!)))
  }

  private endClaps(): void {
    this.claps?.dispose()
    this.claps = undefined
    this.avatar.playIdle()
    this.room.moveToMain()
    this.showResult(mgrInside.paiShou)
    this.scheduleOnce(AFTER_CLAPS, this.showMenus)
  }

  private startPromotion(): void {
    mgrInside.startCztg()
    if (!mgrInside.curOrders.length) {
      Logger.error('PanelInside: caizhuang_db holds no orders')
      this.showMenus()
      return
    }
    loadGameFiles(Promotion.FILES, this, () => {
      this.promotion = new Promotion(this, this.room, (delivered) => this.endPromotion(delivered))
    })
  }

  private endPromotion(delivered: boolean): void {
    if (!this.promotion) return
    this.promotion.dispose()
    this.promotion = undefined
    this.room.moveToMain()
    this.showMenus()
    if (delivered) this.showResult(mgrInside.cztg)
  }

  override dispose(): void {
    this.claps?.dispose()
    this.promotion?.dispose()
    this.promotion = undefined
    super.dispose()
  }
}
