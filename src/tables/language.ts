/** Where texts of tables come from: the client hands in its language service, the server stays with the source. */
export interface LanguageSource {
  /** Whether the current language is the one that the tables are written in. */
  isSource(): boolean
  getTranslated(table: string, field: string, id: number | string): string
}

let language: LanguageSource = { isSource: () => true, getTranslated: () => 'unkown' }

export function setLanguageSource(source: LanguageSource) {
  language = source
}

/** A row keeps the source text of its field `name` under `_name`. */
export function translate(
  table: string,
  field: string,
  row: { id: number | string; [cell: string]: unknown },
) {
  return language.isSource()
    ? (row[`_${field}`] as string | undefined)
    : language.getTranslated(table, field, row.id)
}
