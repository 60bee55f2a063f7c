/** Where the picture of a doll from head to foot lies. */
export const figure = (role: number) => `res/role/${role}_figure.webp`
