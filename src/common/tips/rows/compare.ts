/** Pages of a row that compares its attribute. */
enum Compared {
  NOT,
  HIGHER,
  LOWER,
  EQUAL,
}

/** Compares a value with that of another piece, if there is one. */
export function compare(value: number, other?: number): Compared {
  if (other === undefined) return Compared.NOT
  if (value === other) return Compared.EQUAL
  return value > other ? Compared.HIGHER : Compared.LOWER
}
