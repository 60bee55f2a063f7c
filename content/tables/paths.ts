/** Where the pictures and 3D files lie that the tables name. Recipes that make them take the paths from here. */

/** Drawn icons of the screens, such as "coin". */
export const icon = (name: string) => `res/ui/icons/${name}.png`

/** Photograph of a part that can be owned, by its model's id. */
export const photo = (modelId: string) => `res/icon/${modelId}.webp`

/** Head of a role, round, and her portrait down to the waist. */
export const head = (role: number) => `res/icon_head/${role}.png`
export const portrait = (role: number) => `res/role/${role}.webp`

/** An outfit set on a card, and large. */
export const suitIcon = (suit: number) => `res/suit/${suit}_icon.webp`
export const suitImage = (suit: number) => `res/suit/${suit}.webp`

const SPACE = 'res/_unity/Conventional/'
export const model = (id: string) => `${SPACE}${id}.mdl`
export const texture = (id: string) => `${SPACE}${id}.webp`
export const clip = (id: string) => `${SPACE}${id}.clip`
export const effect = (name: string) => `${SPACE}${name}.fx`
