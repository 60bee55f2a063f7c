/*
 * Asks the player to follow and shows the rewards for it, with a gold button and a plain text
 * button below.
 */
import { button, dialog, group, image, textButton, words } from '../../compose'

/** Up to five rewards stand side by side. */
const reward = (place: number) =>
  image('kit/card', { name: `cc_reward${place}`, x: (place - 3) * 84, width: 78, height: 96 }, [
    image('', { name: `cc_rewardIcon${place}`, y: -14, width: 58, height: 58 }),
    words('head', { name: `cc_label_reward${place}`, text: '*1', y: 29, width: 70, height: 28, fontSize: 19 }),
  ])

/**
 * The five places run from x -168 to 168 in steps of 84, with place 3 in the middle. Each count
 * reads *1 until it is set. The follow button's words are written out here and not looked up by
 * key, but its label has a name through which they can be changed.
 */
export default dialog({ height: 570, title: { name: undefined, key: 'platform.2' }, crest: true, close: false }, [
  image('icons/letter', { y: -168, width: 92, height: 92 }),
  words('body', { key: 'platform.3', y: -92, width: 396, height: 56, fontSize: 20, wordWrap: true }),
  words('body', { key: 'platform.4', y: -38, width: 396, height: 50, fontSize: 20, wordWrap: true }),
  group(
    { name: 'cc_rewardListNode', y: 44 },
    [1, 2, 3, 4, 5].map((place) => reward(place)),
  ),
  button({ name: 'cc_buttonFollow', labelName: 'cc_labelFollow', text: '关注领取', kind: 'gold', y: 144, width: 330 }),
  textButton('cc_buttonThank', { key: 'platform.7', y: 212 }),
])
