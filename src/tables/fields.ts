import type { DrawItem, MyAttrData, MyItemData } from './cells'

/** Format of a cell. Plain cells are read as they are; the others are converted when the row is first read. */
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
  /** Exists only as a type: the type of the converted value. */
  declare readonly value: T

  constructor(
    readonly form: F,
    /** The table that the cell refers to, or pictures such as `ui://IconItemBig/*`. */
    readonly target?: string,
    /** Default for rows that omit the field. Lists are optional anyway. */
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
/** `1#2|3#4#5`: the first number of each group refers to a row. */
export const groups = new Field<number[][], 'groups'>('groups')
/** `class#id#count|…` */
export const items = new Field<MyItemData[], 'items'>('items')
/** A price: only counted items, since it is compared with the count under its id. */
export const costs = items.to('Item')
/** Quality of an item or unit, which decides its colour and label. */
export const quality = number.to('EquipQuality')
/** `attribute#value|…` */
export const attrs = new Field<MyAttrData[], 'attrs'>('attrs', 'BasicAttribute')
/** `id#weight|…` */
export const draws = new Field<DrawItem[], 'draws'>('draws')
/** A text for players, in the current language. */
export const translated = new Field<string, 'translated'>('translated')
export const translatedTexts = new Field<string[], 'translatedTexts'>('translatedTexts')

/** The name of a picture in a UI package. `as` is the pattern from which code builds the name. */
export const picture = (uiPackage: string, as = '*') => text.to(`ui://${uiPackage}/${as}`)
/** The name of a figure or an effect. */
export const animation = text.to('anim')

export type Fields = Record<string, Field>

type WithId<F> = F extends { id: Field } ? F : F & { id: typeof number }

export interface Table<F = Fields> {
  readonly fields: F
  /**
   * First value of the last number in the keys. It counts up without a gap, as readers stop at the first missing row.
   */
  readonly from?: number
}

/** Declares a table. Every row has a numeric `id` unless the fields say otherwise. */
export function table<const F extends Fields>(fields: F, rules: { from?: number } = {}) {
  return { fields: { id: number, ...fields }, ...rules } as unknown as Table<WithId<F>>
}

type Plain = Field<unknown, 'number' | 'text'>

/** A converted row. */
export type RowOf<F> = { readonly [K in keyof F]: F[K] extends Field<infer T> ? T : never } & {
  readonly bsplit?: boolean
}

/** A row as it is stored: only its plain cells can be read. */
export type RawRowOf<F> = { readonly [K in keyof F as F[K] extends Plain ? K : never]: RowOf<F>[K] }
