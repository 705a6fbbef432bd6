import { translated } from './translations'

/** `{name}` or `{name=default}` in a text is a variable. */
const variable = /\{(\w+)(?:=([^{}]*))?\}/g

export type Values = Record<string, string | number>

/** Fills the variables of a text. Variables without a value show their default. `guard` is applied to every value. */
export function fillTemplate(
  template: string,
  values: Values,
  guard: (text: string) => string = text => text,
) {
  return translated(template).replace(variable, (_, name: string, fallback = '') =>
    Object.hasOwn(values, name) ? guard(translated(String(values[name]))) : fallback,
  )
}
