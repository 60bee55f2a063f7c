/*
 * Drives the main screen through waking, daily dialogs, the main quest, the channel's buttons and
 * the tired doll. Each test starts a player of its own and works the interface by touch, while
 * `atHome` calls helpers inside the page that read counts or push quests and mood forward
 * directly. Most payments are proved by a count taken before and one taken after, so the order of
 * these reads matters.
 */
import { afterEach, expect, test } from 'vitest'
import { Player } from '../kit/Player'
import { income } from '../kit/prices'
import { atHome, COINS, DIAMONDS, screens, SMALL } from './home'

const HOUR = 3600
/** The dialog of what was got has its close button. */
const plain = { ...SMALL, language: 'en', cop: { b_adv_reward_confirm: 0, b_adv_delay: 0 } } as const

let player: Player
// The errors are read while the page can still answer, but compared after it is closed, so a
// failed comparison leaves no page open.
afterEach(async () => {
  const errors = await player.ask('errors')
  await player.close()
  expect(errors).toEqual([])
})

/**
 * Leads from the start of a visit to the open offline dialog. It expects her asleep: no panel but
 * the main one, and no rectangle for Play because that button isn't shown.
 */
async function wake(): Promise<void> {
  await player.pass(1)
  expect(await screens(player)).toEqual(['PanelMain'])
  expect(await player.ask('rect', 'PanelMain.buttonPlay')).toBeNull()
  // A finger shows the gem, however late that has come.
  await player.until(() => window.probe!.value('PanelMain').getEffect('135', false))
  await player.touch(await player.until(() => window.probe!.spot('gemstone')))
  await player.sees('PanelOffline')
}

test('she is woken with her offline income, which waits until it is claimed and is paid once', async () => {
  player = await Player.returning({ ...SMALL, greeted: true, lateFiles: 6, doll: 5 })
  const before = await atHome(player.page, 'count', COINS)
  // Ten hours are 36000 seconds, four times the 9000 for which income is expected below, so the
  // limit is reached for certain.
  await player.reload(10 * HOUR)
  await wake()
  await player.tapWhenStill('PanelOffline.buttonClose')
  await player.seesNo('PanelOffline')
  await player.settled('PanelMain.buttonPlay')
  // Closing the dialog pays nothing. The income stays due and is offered again after the next
  // reload.
  expect(await atHome(player.page, 'count', COINS)).toBe(before)

  await player.reload()
  await wake()
  // Her income of two and a half hours at most.
  expect(await player.ask('value', 'PanelOffline.smallCount.text')).toBe(String(income(1, 9000)))
  await player.tapWhenStill('PanelOffline.buttonAdv')
  await player.sees('PanelItemGet')
  await player.reload()
  await player.sees('PanelSign')
  // This claim pays three times the amount shown. Reading the count after one more reload shows
  // that the payment was kept and that the offline dialog didn't pay a second time.
  expect(await atHome(player.page, 'count', COINS)).toBe(before + 3 * income(1, 9000))
})

test('one daily dialog greets her, then none for a while: the sign-in before the quests, and no film', async () => {
  player = await Player.returning({ ...SMALL, greeted: true })
  await player.sees('PanelSign')
  await atHome(player.page, 'reachDailyGoal')
  // Skips time, rebuilds the main screen and returns the panels open a second later, with the
  // sign-in tip's state as the last element. The calls build on each other: 600 seconds after the
  // first dialog none comes, and with 120 more, about 720 in all, the next one does.
  const greeting = async (secondsLater: number) => {
    await player.skip(secondsLater)
    await atHome(player.page, 'comeHome')
    await player.sees('PanelMain')
    await player.pass(1)
    return [...(await screens(player)), await player.ask('value', 'PanelMain.tips.signTip.isActive')]
  }
  expect(await greeting(600)).toEqual(['PanelMain', true])
  expect(await greeting(120)).toEqual(['PanelMain', 'PanelSign', true])
  // With no free present left the tip goes out, and the quest dialog, whose goal was reached at
  // the start, gets its turn.
  await atHome(player.page, 'takeFreePresents')
  expect(await greeting(720)).toEqual(['PanelMain', 'PanelQuest', false])
})

test('the main quest pays once, names the next goal, and sends Play where that lies', async () => {
  // In a good mood she would play indoors.
  player = await Player.returning({ ...plain, items: { 1020: 1000 } })
  const tip = () => player.ask('value', 'PanelMain.mainQuestTip.text')
  await player.settled('PanelMain.buttonMainQuest')
  expect(await tip()).toBe('Tap to go')
  const before = await atHome(player.page, 'count', DIAMONDS)
  await atHome(player.page, 'reachMainGoal')
  expect(await tip()).toBe('Tap to get reward')
  await player.tap('PanelMain.buttonMainQuest')
  await player.tapWhenStill('PanelItemGet.buttonClose')
  await player.pass(1)
  expect(await tip()).toBe('Tap to go')
  // This tap comes after the payment, when the tip has turned back. Had it paid again, the gain
  // would be 20 diamonds and not 10.
  await player.tapWhenStill('PanelMain.buttonMainQuest')
  expect(await atHome(player.page, 'count', DIAMONDS)).toBe(before + 10)
  await player.tap('PanelMain.buttonPlay')
  await player.sees('PanelSkincare')
})

test('who is too tired for the game that the quest asks for is led to skincare, and from then on to the game', async () => {
  player = await Player.returning({ ...plain, items: { 1020: 9 } })
  // Walks the same way on both calls, so that only her mood decides where Play leads. `askForGame`
  // commits quests until the head one asks for a game outside, and does nothing if that is so
  // already.
  const follow = async (area: string) => {
    await player.settled('PanelMain.buttonMainQuest')
    await atHome(player.page, 'askForGame')
    await player.tap('PanelMain.buttonMainQuest')
    await player.tapWhenStill('PanelMain.buttonPlay')
    await player.sees(area)
    await player.seesNo('PanelMain')
  }
  await follow('PanelSkincare')
  await atHome(player.page, 'cheerUp')
  await player.tapWhenStill('PanelSkincare.buttonClose')
  await follow('PanelOutside')
})

test("the channel's buttons: other games only when switched on, and diamonds for the shortcut", async () => {
  player = await Player.returning(plain)
  await player.settled('PanelMain.buttonMainQuest')
  for (const name of ['buttonMoreGame', 'gameIcon']) expect(await player.ask('rect', `PanelMain.${name}`)).toBeNull()
  await atHome(player.page, 'configure', { some_function: '1;1;1;1;1;1;1;1;1;1' })
  const asked = () => atHome(player.page, 'asked')
  // The first call installs the recorder and returns an empty list. It has to come before the tap,
  // or the command would go unrecorded.
  await asked()
  await player.tapWhenStill('PanelMain.gameIcon')
  expect(await asked()).toContain('/c/jumpOtherGame')
  const button = await player.settled('PanelMain.buttonMoreGame')
  // The lower edge of this button must lie above the upper edge of `buttonCoin`, so the two don't
  // overlap.
  expect(button.y + button.height).toBeLessThan((await player.settled('PanelMain.buttonCoin')).y)

  const before = await atHome(player.page, 'count', DIAMONDS)
  await player.tap('PanelMain.buttonInstall')
  await player.pass(1)
  // PanelInstall may or may not come in between; both ways end at the same reward.
  if ((await screens(player)).includes('PanelInstall')) await player.tapWhenStill('PanelInstall.buttonOk')
  await player.sees('PanelItemGet')
  await player.reload()
  await player.settled('PanelMain.buttonMainQuest')
  expect(await player.ask('rect', 'PanelMain.buttonInstall')).toBeNull()
  expect(await atHome(player.page, 'count', DIAMONDS)).toBe(before + 50)
})

test('a tired doll nods off and yawns again and again, until something cheers her up', async () => {
  player = await Player.returning({ ...SMALL, lateFiles: 3, items: { 1020: 0 } })
  // The pair of clips is awaited twice, one after the other, which proves that nodding off and
  // yawning repeat in this order and don't happen just once.
  for (const clip of ['pijuan-pijuan0', 'pijuan-pijuan_idle', 'pijuan-pijuan0', 'pijuan-pijuan_idle'])
    await atHome(player.page, 'untilShePlays', clip)
  await atHome(player.page, 'cheerUp')
  await atHome(player.page, 'untilShePlays', 'zjm-idle')
})
