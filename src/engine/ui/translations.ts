/** Translations of template and code texts into the current language. A change of language replaces the object. */
export let translations: Record<string, string> = {}

export function setTranslations(texts: Record<string, string>) {
  translations = texts
}

/** Texts without a translation, such as those of tables and players, stay as they are. */
export const translated = (text: string) => translations[text] ?? text
