import { middleOf, type Player, type Point } from '../kit/Player'

const PANEL = 'PanelSkincare'
/** Steps that are done with the bare finger. */
const PEELS = [4, 6]
const NOSE_STRIP = 3
const BROWS = 7
const MARKS = 8

/** A player's hand during skincare: it goes by what is seen on her face. */
export class Carer {
  /** Is called between two strokes, with the finger down; true ends the work. */
  onStroke: (stroke: number) => Promise<boolean> | boolean = () => false
  private player: Player

  constructor(player: Player) {
    this.player = player
  }

  step(): Promise<number | undefined> {
    return this.player.ask('value', `${PANEL}.curOptType`)
  }

  async enter(): Promise<void> {
    await this.player.tap('PanelMain.buttonPlay')
    await this.player.settled(`${PANEL}.buttonStartSkincare`)
  }

  /** Declines the advert and says yes. */
  async begin(): Promise<void> {
    await this.player.tap(`${PANEL}.buttonStartSkincare`)
    await this.answer('PanelAdvDialog', 'buttonNo')
    await this.answer('PanelDialog', 'buttonYes')
    await this.player.until((path) => window.probe!.value(path) === 0, `${PANEL}.curOptType`)
  }

  async answer(dialog: string, button: string): Promise<void> {
    await this.player.tapWhenStill(`${dialog}.${button}`)
    await this.player.seesNo(dialog)
  }

  /** 0 for coins, 1 for diamonds, 2 for an advert. */
  async choose(place: number): Promise<void> {
    await this.player.tapWhenStill(`${PANEL}.shelf.skincareItems.${place}`)
    await this.player.until((path) => Boolean(window.probe!.value(path)), `${PANEL}.itemIcon.skin`)
  }

  /** Works until the present step is over. */
  async work(): Promise<void> {
    const { player } = this
    const step = (await this.step())!
    const peels = PEELS.includes(step)
    const [nose, cheek] = [await this.spot('c_center'), await this.spot('face_side')]
    const radius = cheek.x - nose.x
    const tip = peels ? { x: 0, y: 0 } : await this.takeProduct()
    const moveTo = ({ x, y }: Point, steps = 8) => player.slide({ x: x - tip.x, y: y - tip.y }, steps)
    const onFace = (x: number, y: number) => ({ x: nose.x + x * radius, y: nose.y + y * radius })

    for (let stroke = 0; (await this.step()) === step; stroke++) {
      if (stroke > 150) throw new Error(`Step ${step} does not come to an end`)
      const side = stroke % 2 ? 1 : -1
      if (peels) {
        if (!stroke) await player.press(onFace(1.2, 0))
        await moveTo(onFace(1.2 - 0.3 * (stroke + 1), 0.03 * stroke), 3)
      } else if (step === NOSE_STRIP) {
        await moveTo(onFace(0.3 * side, 0.05 * (stroke % 7)))
      } else if (step === BROWS) {
        await moveTo(await this.spot(`mei_${stroke % 12 < 6 ? 'l' : 'r'}_0${(stroke % 6) + 1}`), 4)
      } else if (step === MARKS) {
        await moveTo(await this.spot(await player.ask('value', `${PANEL}.face.douYinList.${stroke % 3}.nodeName`)))
        await player.pass(0.08)
      } else {
        await moveTo(onFace(0.7 * side, 0.6 - 0.2 * (stroke % 9)))
      }
      if (await this.onStroke(stroke)) break
    }
    await player.lift()
  }

  /** Returns the way from the finger to where the product works. */
  private async takeProduct(): Promise<Point> {
    const holder = await this.player.settled(`${PANEL}.itemIcon`)
    await this.player.press(middleOf(holder))
    await this.player.until((path) => window.probe!.value(path), `${PANEL}.curOpt.isTouched`)
    return this.player.page.evaluate(
      ([panel, width]) => {
        const { curOpt, itemIcon } = window.probe!.value(panel)
        const scale = width / (itemIcon.width * itemIcon.scaleX)
        return { x: curOpt.getBrushOffset().x * scale, y: curOpt.getBrushOffset().y * scale }
      },
      [PANEL, holder.width] as const,
    )
  }

  private async spot(name: string): Promise<Point> {
    return (await this.player.ask('spot', name))!
  }
}
