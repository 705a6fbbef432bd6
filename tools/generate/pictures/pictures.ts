/** Drawings as SVG text, by package and name. */
export type Pictures = Map<string, Map<string, string>>

export function put(pictures: Pictures, packageName: string, name: string, svg: string) {
  const others = pictures.get(packageName) ?? new Map<string, string>()
  pictures.set(packageName, others)
  if (others.has(name)) throw new Error(`ui://${packageName}/${name} is defined twice`)
  others.set(name, svg)
}
