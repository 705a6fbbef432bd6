/** From texts as packages and code have them to today's language. Another object after each change of language. */
export let translations: Record<string, string> = {}

export function setTranslations(texts: Record<string, string>) {
  translations = texts
}

/** Texts of tables, of players, and whatever else has no translation stay as they are. */
export const translated = (text: string) => translations[text] ?? text
