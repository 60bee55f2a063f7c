import { image, languageImage, type Spec } from '../../compose'

/** A ribbon of the kit under a title that is a picture of words alone, which weighs far less in five languages. */
export const letteredRibbon = (name: string, picture: string, width: 320 | 400, spec: Spec, hue: '' | 'gold-' = '') =>
  image(`kit/ribbon-${hue}${width}`, { width, height: 70, ...spec }, [
    languageImage(picture, { name, y: -1, width: width - 110, height: 61 }),
  ])
