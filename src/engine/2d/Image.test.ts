import { Texture } from 'pixi.js'
import { afterEach, expect, test, vi } from 'vitest'
import { loader } from '../loader/Loader'
import { ResType } from '../loader/ResType'
import { Image } from './Image'

const known = new Texture()
const late = new Texture()
let arrive: () => void

function showing(path: string): Image {
  loader.cacheRes('known.png', ResType.IMAGE, known)
  vi.spyOn(loader, 'load').mockImplementation((path: unknown, _kind, done?: (texture: any) => void) => {
    arrive = () => {
      loader.cacheRes('late.png', ResType.IMAGE, late)
      done?.(late)
    }
    if (path === 'known.png') done?.(known)
  })
  return new Image().loadImage(path)
}
afterEach(() => {
  vi.restoreAllMocks()
  loader.clearRes('late.png')
})

test('a picture stands for no other path: until the next one has come, nothing is seen', () => {
  const image = showing('known.png')
  expect(image.texture).toBe(known)
  image.skin = 'late.png'
  expect(image.texture).toBeNull()
  arrive()
  expect(image.texture).toBe(late)
  image.skin = 'known.png'
  expect(image.texture).toBe(known)
})

test('a picture that comes late does not take the place of one that was put there meanwhile', () => {
  const image = showing('late.png')
  image.texture = known
  arrive()
  expect(image.texture).toBe(known)
})

test('one that turns into another is seen until then, unless a third is wanted meanwhile', () => {
  const image = showing('known.png')
  image.turnInto('late.png')
  expect(image.texture).toBe(known)
  arrive()
  expect(image.texture).toBe(late)
  loader.clearRes('late.png')
  image.skin = 'known.png'
  image.turnInto('late.png')
  image.skin = 'known.png'
  arrive()
  expect(image.texture).toBe(known)
})
