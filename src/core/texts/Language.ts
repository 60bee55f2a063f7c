/** Languages by the numbers that the save record holds. */
export const Language = { zhcn: 0, zhtw: 1, en: 2, id: 3, hi: 4, vi: 5, pt: 6 } as const
export type Language = (typeof Language)[keyof typeof Language]

/** Names of a language's text table and picture folder, by its number. */
export const LanguageCode = ['zhcn', 'zhtw', 'en', 'id', 'hi', 'vi', 'pt'] as const
export type LanguageCode = (typeof LanguageCode)[number]
