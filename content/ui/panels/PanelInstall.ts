import { button, dialog, image, words } from '../compose'

export default dialog({ height: 420 }, [
  image('kit/halo', { y: -150, width: 190, height: 190 }),
  image('icons/phone', { y: -150, width: 120, height: 120 }),
  words('body', { key: 'platform.8', y: 8, width: 384, height: 130, wordWrap: true, leading: 3 }),
  button({ name: 'cc_buttonOk', key: 'platform.9', y: 128, width: 240 }),
])
