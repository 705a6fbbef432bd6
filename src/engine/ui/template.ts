import { translated } from './translations'

/** `{name}` or `{name=default}` in a text stands for a value that code sets. */
const variable = /\{(\w+)(?:=([^{}]*))?\}/g

export type Values = Record<string, string | number>

/** Fills the variables of a text; one without a value shows its default. `guard` sees every value first. */
export function fillTemplate(
  template: string,
  values: Values,
  guard: (text: string) => string = text => text,
) {
  return translated(template).replace(variable, (_, name: string, fallback = '') =>
    Object.hasOwn(values, name) ? guard(translated(String(values[name]))) : fallback,
  )
}
