import type { DrawItem, MyAttrData, MyItemData } from './cells'

/** What a cell holds. Plain cells are read as they stand; the others are converted when a row is first fetched. */
export type Form =
  | 'number'
  | 'text'
  | 'numbers'
  | 'texts'
  | 'groups'
  | 'items'
  | 'attrs'
  | 'draws'
  | 'translated'
  | 'translatedTexts'

export class Field<T = unknown, F extends Form = Form> {
  /** Only a type: the value that code reads. */
  declare readonly value: T

  constructor(
    readonly form: F,
    /** What the numbers or texts of the cell name: a table, or pictures such as `ui://IconItemBig/*`. */
    readonly target?: string,
    /** What a row that leaves the field out gets. Lists may always be left out. */
    readonly fallback?: T,
  ) {}

  to(target: string) {
    return new Field<T, F>(this.form, target, this.fallback)
  }

  or(fallback: T) {
    return new Field<T, F>(this.form, this.target, fallback)
  }
}

export const number = new Field<number, 'number'>('number')
export const text = new Field<string, 'text'>('text')
/** `1|2|3` */
export const numbers = new Field<number[], 'numbers'>('numbers')
/** `a|b|c` */
export const texts = new Field<string[], 'texts'>('texts')
/** `1#2|3#4#5`: the first number of a group is the one that names a row. */
export const groups = new Field<number[][], 'groups'>('groups')
/** `class#id#count|…` */
export const items = new Field<MyItemData[], 'items'>('items')
/** Items that are paid: only counted ones, since a price is compared with the count under its id. */
export const costs = items.to('Item')
/** Of an item or a unit: the row says its colour and its name. */
export const quality = number.to('EquipQuality')
/** `attribute#value|…` */
export const attrs = new Field<MyAttrData[], 'attrs'>('attrs', 'BasicAttribute')
/** `id#weight|…` */
export const draws = new Field<DrawItem[], 'draws'>('draws')
/** A text that the player reads, in the current language. */
export const translated = new Field<string, 'translated'>('translated')
export const translatedTexts = new Field<string[], 'translatedTexts'>('translatedTexts')

/** The name of a picture in a UI package; `as` is how the code builds the picture's name from the cell. */
export const picture = (uiPackage: string, as = '*') => text.to(`ui://${uiPackage}/${as}`)
/** The name of a figure or an effect. */
export const animation = text.to('anim')

export type Fields = Record<string, Field>

type WithId<F> = F extends { id: Field } ? F : F & { id: typeof number }

export interface Table<F = Fields> {
  readonly fields: F
  /** The last number of the keys counts up from here without a gap, since readers stop at the first one. */
  readonly from?: number
}

/** A table's row: every row has an `id`, a number unless the fields say otherwise. */
export function table<const F extends Fields>(fields: F, rules: { from?: number } = {}) {
  return { fields: { id: number, ...fields }, ...rules } as unknown as Table<WithId<F>>
}

type Plain = Field<unknown, 'number' | 'text'>

/** A fetched row. */
export type RowOf<F> = { readonly [K in keyof F]: F[K] extends Field<infer T> ? T : never } & {
  readonly bsplit?: boolean
}

/** A row as it lies in the table: only its plain cells can be read. */
export type RawRowOf<F> = { readonly [K in keyof F as F[K] extends Plain ? K : never]: RowOf<F>[K] }
