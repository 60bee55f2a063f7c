import { afterEach, expect, test } from 'vitest'
import type { GuideId } from '../../../src/meta/guide/GuideEvent'
import { takeItems } from '../kit/bag'
import { middleOf, Player } from '../kit/Player'
import { MATCHING, PHOTO, Pupil, PUPIL, SUMS } from './Pupil'

/** Every lesson pays five points of it. */
const EXPERIENCE = '1005'
let player: Player
afterEach(async () => {
  const errors = await player.ask('errors')
  await player.close()
  expect(errors).toEqual([])
})

async function comeToClass(...guides: GuideId[]): Promise<Pupil> {
  player = await Player.returning({ ...PUPIL, guides })
  const pupil = new Pupil(player)
  await pupil.enter()
  return pupil
}

test('three lessons are studied, to praise, a pass and a time-out; the next students come over time', async () => {
  const pupil = await comeToClass()
  const [first, , third] = await pupil.inside('seated')
  const experience = await pupil.inside('count', EXPERIENCE)

  await pupil.beginLesson(PHOTO)
  await pupil.gluePhoto([12, -15, 18])
  expect(await pupil.confirm('PanelClassStudenStageResult')).toBeCloseTo(85, -1)
  await player.tapWhenStill('PanelClassReward.buttonStart')
  await takeItems(player)
  expect(await pupil.inside('honours', first!)).toEqual({ level: 1, flowers: 1 })

  await pupil.beginLesson(SUMS)
  await pupil.doSums([true, false, true])
  expect(await pupil.confirm('PanelClassStudenMathStageResult')).toBe(67)
  await takeItems(player)

  await pupil.beginLesson(MATCHING)
  await pupil.joinPairs(true)
  expect(await pupil.confirm('PanelClassStudenMatchingStageResult')).toBe(34)
  // She leaves while her pay is still being shown.
  await player.sees('PanelItemGet')
  expect(await pupil.inside('standing')).toEqual([third])
  await player.reload(100)
  expect(await pupil.inside('count', EXPERIENCE)).toBe(experience + 15)

  await pupil.enter()
  const present = () =>
    player.page.evaluate(() => window.probe!.value('PanelClassRoom.seats.students').filter(Boolean).length)
  expect(await present()).toBe(0)
  expect(await player.ask('value', 'PanelClassRoom.labelFindTime.text')).toMatch(/^0[23]:\d\d$/)
  await player.skip(200)
  await player.pass(2)
  expect(await present()).toBe(1)
  await player.tapWhenStill('PanelClassRoom.buttonFind')
  await player.pass(2)
  expect(await present()).toBe(2)
})

test('three lessons are taught, a score is changed, and the one who is called comes back from the corridor', async () => {
  const pupil = await comeToClass('PANEL_TEACHER_STAGE_IDLE', 'PANEL_TEACHER_CHANGE_SCORE_IDLE')
  const [first, second, third] = await pupil.inside('seated')

  await pupil.beginLesson('PanelClassTeacherStage')
  await pupil.stamp('PanelClassTeacherStage', ['No', 'Ok', 'No'])
  expect(await pupil.confirm('PanelClassTeacherStage')).toBe(34)
  await takeItems(player)
  await player.tap('PanelClassOutSide.buttonRoom')

  await pupil.beginLesson('PanelClassTeacherMathStage')
  await pupil.stamp('PanelClassTeacherMathStage', ['Ok', 'Ok', 'Ok'])
  await player.pass(1)
  await player.tap('PanelClassTeacherMathStage.buttonChange')
  const knob = middleOf(await player.settled('PanelClassTeacherChangeScore.nodeSlidingBlock'))
  // She hesitates, and a finger shows her the slider.
  expect((await player.until(() => window.probe!.finger(), undefined, 5)).y).toBeCloseTo(knob.y, -1)
  await player.press(knob)
  await player.slide({ x: 10, y: knob.y + 60 })
  // The phone takes the touch away, and the next one is not for the knob.
  await player.feel('touchCancel', [])
  await player.press({ x: 200, y: knob.y + 60 })
  await player.slide({ x: 300, y: knob.y + 60 })
  await player.lift()
  await player.tap('PanelClassTeacherChangeScore.buttonSure')
  expect(await player.ask('rect', 'PanelClassTeacherMathStage.buttonChange')).toBeNull()
  expect(await pupil.confirm('PanelClassTeacherMathStage')).toBe(0)
  await takeItems(player)

  // The first may have been called back to her seat by now.
  const outside = await pupil.inside('standing')
  expect(outside).toEqual((await pupil.inside('seated')).includes(first!) ? [second] : [first, second])
  const called = `PanelClassOutSide.students.${outside.length - 1}`
  await player.tapWhenStill(`${called}.buttonAdv`)
  await player.pass(1.5)
  expect(await pupil.inside('standing')).toEqual(outside.slice(0, -1))
  const left = await player.page.evaluate(() =>
    window.probe!.value('PanelClassOutSide.students').flatMap((one: any) => one?.roleId ?? []),
  )
  expect(left).toEqual(outside.slice(0, -1))
  await player.tap('PanelClassOutSide.buttonRoom')

  await pupil.beginLesson('PanelClassTeacherMatchingStage')
  await pupil.stamp('PanelClassTeacherMatchingStage', ['Ok', 'No', 'Ok'])
  expect(await pupil.confirm('PanelClassTeacherMatchingStage')).toBe(67)
  await takeItems(player)
  await player.untilValue('PanelClassRoom.seats.isAnybodyLeaving', false)
  expect(await pupil.inside('seated')).not.toContain(third)
  await player.tap('PanelClassRoom.buttonClose')
  await player.settled('PanelMain.buttonClassRoom')
  expect((await player.ask('panels')).filter((key) => key.startsWith('PanelClass'))).toEqual([])
})

test('the guides lead a child who cannot read through her first lesson', async () => {
  const guides = ['ENTER_CLASS_ROOM', 'ENTER_STUDENT_STAGE', 'PANEL_STUDENT_STAGE_ENTER_IDLE'] as const
  player = await Player.returning({ ...PUPIL, guides: [...guides] })
  await player.tapWhenStill('PanelMain.buttonClassRoom')
  await player.tapFinger()
  await player.sees(PHOTO, 5)
  // She takes a piece where the finger starts, goes where it goes, and holds on.
  for (const index of [0, 1, 2]) {
    await player.untilValue(`${PHOTO}.isSliding`, false)
    const way: { x: number; y: number }[] = []
    for (let look = 0; look < 60; look++) {
      way.push(await player.until(() => window.probe!.finger()))
      await player.pass(0.1)
    }
    way.sort((a, b) => b.x - a.x)
    await player.press({ x: way[0]!.x, y: way[0]!.y })
    await player.slide(way.at(-1)!)
    await player.until((now) => window.probe!.value('PanelClassStudentStage.index') !== now, index, 5)
    await player.lift()
  }
  expect(await new Pupil(player).confirm('PanelClassStudenStageResult')).toBeGreaterThanOrEqual(60)
})
