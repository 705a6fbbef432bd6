/** A table whose rows are returned as they are stored: translations and masked words. */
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

/** Translated table texts by `Table#field#id`. */
export class SLanguageDataPool extends PlainPool<{ desc: string }> {
  static readonly instance = new SLanguageDataPool()
}

export class SMaskWordsDataPool extends PlainPool<{ mask_word: string }> {
  static readonly instance = new SMaskWordsDataPool()
}
