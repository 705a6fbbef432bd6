/** Pages of a row that marks its attribute. */
enum Compared {
  NOT,
  HIGHER,
  LOWER,
  EQUAL,
}

/** Marks a value against that of another piece, if it has one. */
export function compare(value: number, other?: number): Compared {
  if (other === undefined) return Compared.NOT
  if (value === other) return Compared.EQUAL
  return value > other ? Compared.HIGHER : Compared.LOWER
}
