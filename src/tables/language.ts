/** Source of translated table texts. Set by the client; the server keeps the source language. */
export interface LanguageSource {
  /** Whether the current language is the source language of the tables. */
  isSource(): boolean
  getTranslated(table: string, field: string, id: number | string): string
}

let language: LanguageSource = { isSource: () => true, getTranslated: () => 'unkown' }

export function setLanguageSource(source: LanguageSource) {
  language = source
}

/** The row keeps the original text of a field `name` as `_name`. */
export function translate(
  table: string,
  field: string,
  row: { id: number | string; [cell: string]: unknown },
) {
  return language.isSource()
    ? (row[`_${field}`] as string | undefined)
    : language.getTranslated(table, field, row.id)
}
