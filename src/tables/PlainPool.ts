/** Rows that are handed out exactly as they are stored: translations, words that texts must not contain. */
class PlainPool<Row> {
  private rows: Record<string, Row> = {}

  init(rows: Record<string, Row>) {
    this.rows = rows
  }

  getLine(key: string | number): Row | undefined {
    return Object.hasOwn(this.rows, key) ? this.rows[key] : undefined
  }

  getData(): Readonly<Record<string, Row>> {
    return this.rows
  }
}

/** Translated texts of tables, under `Table#field#id`. */
export class SLanguageDataPool extends PlainPool<{ desc: string }> {
  static readonly instance = new SLanguageDataPool()
}

export class SMaskWordsDataPool extends PlainPool<{ mask_word: string }> {
  static readonly instance = new SMaskWordsDataPool()
}
