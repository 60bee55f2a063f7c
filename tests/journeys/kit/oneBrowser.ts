import { afterAll, beforeAll } from 'vitest'
import { launchBrowser, Player } from './Player'

Player.looksAway = true
beforeAll(async () => {
  // Pages that live for seconds are not worth their best machine code.
  Player.browser = await launchBrowser(['--js-flags=--no-turbofan'])
})
afterAll(() => Player.browser!.close())
