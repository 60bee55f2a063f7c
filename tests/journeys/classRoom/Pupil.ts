import { PLAIN_OK } from '../kit/bag'
import { sideOf } from '../kit/inGame'
import { middleOf, type Player } from '../kit/Player'
import type * as classSide from './classSide'

const side = sideOf<typeof classSide>('tests/journeys/classRoom/classSide.ts')
const HALL = 'PanelClassRoom'
export const PHOTO = 'PanelClassStudentStage'
export const MATCHING = 'PanelClassStudentMatchingStage'
export const SUMS = 'PanelClassStudentMathStage'

/** Far from her next level, which would interrupt her. */
export const PUPIL = { width: 360, height: 640, level: 20, cop: PLAIN_OK }

/** A player's ways in the class room. She solves homework from what its pictures show. */
export class Pupil {
  readonly player: Player

  constructor(player: Player) {
    this.player = player
  }

  inside<K extends keyof typeof classSide>(name: K, ...args: Parameters<(typeof classSide)[K]>) {
    return side(this.player.page, name, ...args)
  }

  async enter(): Promise<void> {
    await this.player.tapWhenStill('PanelMain.buttonClassRoom')
    await this.player.settled(`${HALL}.buttonStartStudent`)
  }

  /** Whichever of the three lessons comes. */
  async begin(role: 'Student' | 'Teacher'): Promise<string> {
    await this.player.untilValue(`${HALL}.seats.isAnybodyLeaving`, false)
    await this.player.tapWhenStill(`${HALL}.buttonStart${role}`)
    return this.player.until(
      (start) => window.probe!.panels().find((key) => key.startsWith(start)),
      `PanelClass${role}`,
    )
  }

  /** Leaves the other lessons until this one comes. */
  async beginLesson(wanted: string): Promise<void> {
    for (;;) {
      const lesson = await this.begin(wanted.includes('Teacher') ? 'Teacher' : 'Student')
      if (lesson === wanted) return
      await this.player.tap(`${lesson}.buttonClose`)
      await this.player.pass(0.5)
    }
  }

  /** Each piece comes 125 px right of and below its place; she misses that by so many pixels of the design. */
  async gluePhoto(misses: number[]): Promise<void> {
    const { player } = this
    const scale = player.page.viewportSize()!.width / 576
    for (const [index, miss] of misses.entries()) {
      await player.untilValue(`${PHOTO}.isSliding`, false)
      const from = middleOf(await player.settled(`${PHOTO}.spritePhoto${index + 1}`))
      await player.press(from)
      await player.slide({ x: from.x - (125 - miss) * scale, y: from.y - 125 * scale })
      await player.until((now) => window.probe!.value('PanelClassStudentStage.index') !== now, index, 5)
      await player.lift()
    }
  }

  /** With `swapped`, the first two lines change their ends. */
  async joinPairs(swapped = false): Promise<void> {
    const { player } = this
    const card = (column: string, slot: number) => `${MATCHING}.item.board.${column}Datas.${slot}.nodeSprite`
    const motif = async (path: string) => /_(\d+)\./.exec(await player.ask('value', `${path}.skin`))![1]
    const at = async (path: string) => middleOf(await player.until((key) => window.probe!.rect(key), path))
    const rights = await Promise.all([1, 2, 3].map((slot) => motif(card('right', slot))))
    for (const slot of [1, 2, 3]) {
      const partner = rights.indexOf(await motif(card('left', swapped && slot < 3 ? 3 - slot : slot))) + 1
      await player.press(await at(card('left', slot)))
      await player.slide(await at(card('right', partner)))
      await player.lift()
    }
    await player.pass(0.5)
    await player.tap(`${MATCHING}.buttonFinished`)
  }

  async doSums(rights: boolean[]): Promise<void> {
    const { player } = this
    for (const [index, isRight] of rights.entries()) {
      const item = `${SUMS}.items.${index}`
      await player.untilValue(`${item}.resNode.visible`, true)
      await player.pass(1.4)
      const choice = await player.page.evaluate(
        ([path, wanted]) => {
          const sum = window.probe!.value(path)
          const count = (heap: any): number => heap.children.flatMap((row: any) => row.children).length
          const sign = sum.imageOperate.skin.includes('add') ? 1 : -1
          const result = count(sum.nodeItemAll1) + sign * count(sum.nodeItemAll2)
          return sum.answers.findIndex((answer: number) => (answer === result) === wanted) + 1
        },
        [item, isRight] as const,
      )
      await player.tap(`${item}.buttonAnswer${choice}`)
    }
    await player.tap(`${SUMS}.buttonFinished`)
  }

  async stamp(sheet: string, marks: ('Ok' | 'No')[]): Promise<void> {
    for (const [index, mark] of marks.entries()) {
      await this.player.untilValue(`${sheet}.button${mark}${index + 1}.interactable`, true)
      await this.player.tap(`${sheet}.button${mark}${index + 1}`)
    }
  }

  /** Waits for the score and confirms it. */
  async confirm(sheet: string): Promise<number> {
    await this.player.until((key) => window.probe!.value(`${key}.rating`), sheet)
    await this.player.pass(1)
    const score = Number(await this.player.ask('value', `${sheet}.labelScore.text`))
    await this.player.tap(`${sheet}.buttonSure`)
    await this.player.seesNo(sheet)
    return score
  }
}
