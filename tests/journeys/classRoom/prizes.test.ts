/*
 * Two journeys through the classroom, played in the real game and checked by what it shows and
 * what it has kept. The first swaps a student in through the yearbook and then claims the prize of
 * one egg; the second wins a doll over three turns of one lesson. `Pupil` drives the class and
 * reads its state, while `Player` taps and waits. Each test puts its own game into the shared
 * `player`, which the hook after it checks for errors and closes. Both reload near the end, so
 * that what they check last comes from the save and not from memory.
 */
import { afterEach, expect, test } from 'vitest'
import { takeItems } from '../kit/bag'
import { Player } from '../kit/Player'
import { Pupil, PUPIL } from './Pupil'

const TOMBERIL = 10
let player: Player
// The errors are asked for while the page still lives, and judged only after it is closed, so that
// a failing check does not leave the game open.
afterEach(async () => {
  const errors = await player.ask('errors')
  await player.close()
  expect(errors).toEqual([])
})

test('the yearbook brings a student to class, and the egg of the blackboard pays once', async () => {
  player = await Player.returning({ ...PUPIL, language: 'pt' })
  const pupil = new Pupil(player)
  await pupil.enter()
  const before = await pupil.inside('seated')
  // The newcomer must differ from whoever has the first seat, or the swap could not be seen: with
  // 2 seated there it is 5, with anyone else it is 2.
  const absent = before[0] === 2 ? 5 : 2
  await player.tapWhenStill('PanelClassRoom.buttonGraduation')
  await player.tapWhenStill(`PanelSchoolYearbook.cells.${absent}.buttonAdvStudy`)
  await player.pass(0.5)
  expect(await pupil.inside('seated')).toEqual([absent, before[1], before[2]])
  expect(await player.ask('rect', `PanelSchoolYearbook.cells.${absent}.buttonAdvStudy`)).toBeNull()
  await player.tap('PanelSchoolYearbook.cells.1.buttonUnlock')
  await player.settled('PanelDialog.buttonNo')
  await player.tap('PanelDialog.buttonNo')
  await player.tap('PanelSchoolYearbook.buttonClose')
  await player.untilValue('PanelClassRoom.seats.students.0.roleId', absent)

  await player.tap('PanelClassRoom.buttonEgg')
  await player.tapWhenStill('PanelClassColorEggs.eggs.2.buttonOpen')
  await player.tapWhenStill('PanelClassColorEggs.eggs.2.buttonGo')
  await player.seesNo('PanelClassColorEggs')
  // The scribbles are not there at every visit.
  while (!(await player.page.evaluate(() => !!window.probe!.value('PanelClassRoom.spineHeibanca')))) {
    // Leaving and entering again makes a new visit. The loop has no limit of its own; only the
    // time limit of the test ends it if the scribbles stay away.
    await player.tap('PanelClassRoom.buttonClose')
    await pupil.enter()
  }
  await player.tap('PanelClassRoom.buttonHeiBanCa1')
  await player.tapWhenStill('PanelDialog.buttonYes')
  await player.settled('PanelClassColorEggs.eggs.2.buttonGet')
  await player.tapWhenStill('PanelClassColorEggs.eggs.2.buttonGet')
  await player.sees('PanelItemGet')
  await player.reload()
  expect(await pupil.inside('prizesOf', '6002')).toEqual([1, 1])
  await pupil.enter()
  await player.tapWhenStill('PanelClassRoom.buttonEgg')
  await player.settled('PanelClassColorEggs.eggs.1.buttonOpen')
  // The wait for the button of another egg proves that the panel is open, so null here means that
  // the prize is gone and not that the panel is late.
  expect(await player.ask('rect', 'PanelClassColorEggs.eggs.2.buttonGet')).toBeNull()
})

test('praised for the fourth time, Tomberil is won and arrives with her armband', async () => {
  player = await Player.returning(PUPIL)
  const pupil = new Pupil(player)
  // Three are given beforehand, so the one lesson below brings the fourth.
  await pupil.inside('giveRank', TOMBERIL, 3)
  await pupil.enter()
  if ((await pupil.inside('seated'))[2] !== TOMBERIL) await player.tapWhenStill('PanelClassRoom.buttonAdvTomberil')
  // Hers is the last turn.
  for (const turn of [0, 1, 2]) {
    const sheet = await pupil.begin('Teacher')
    // In the first two turns the third stamp is a 'No'; only her own turn, the last, gets three
    // times 'Ok'.
    await pupil.stamp(sheet, ['Ok', 'Ok', turn < 2 ? 'No' : 'Ok'])
    await pupil.confirm(sheet)
    if (turn < 2) await takeItems(player)
  }
  // Praise alone does not bond her: until the reward panel is answered, no doll is set and nothing
  // is won.
  expect(await pupil.inside('bond')).toEqual({ doll: 0, isWon: false })
  await player.tapWhenStill('PanelClassReward.buttonAdv')
  await takeItems(player)
  await player.tapWhenStill('PanelClassRoleGet.buttonSure')
  await player.tapWhenStill('PanelDialog.buttonYes')
  await player.tap('PanelClassRoleGet.buttonBox', 120)
  await player.tap('PanelClassRoleGet.buttonCircle', 90)
  await player.seesNo('PanelClassRoleGet')
  await player.settled('PanelMain.buttonClassRoom')
  expect((await player.ask('panels')).filter((key) => /Main|Class/.test(key))).toEqual(['PanelMain'])
  await player.reload()
  expect(await pupil.inside('bond')).toEqual({ doll: TOMBERIL, isWon: true })
  await player.pass(1)
  expect(await pupil.inside('honoursAtHome')).toEqual({ armband: true, certificate: true })
})
