import { mkdirSync, readdirSync, readFileSync } from 'node:fs'
import { basename, join, relative } from 'node:path'
import { type HTMLElement, parse } from 'node-html-parser'
import { filesBelow, write } from './files'

/**
 * Joins each UI package (assets/ui/Mail/*.html) into the one file that the client loads, and writes its
 * typed views: a class a component with a field for every named child and controller.
 */
export const inputs = ['assets/ui', 'src']

/** What a tag of a package is to code, when it has a name. */
const tags: Record<string, string> = { SPAN: 'Label', P: 'Label', I: 'Picture', BUTTON: 'Button' }

interface Part {
  name: string
  template: HTMLElement
  style: string
}

export function run() {
  const classFiles = new Map<string, string[]>()
  for (const file of filesBelow('src', '.ts')) {
    const name = basename(file, '.ts')
    classFiles.set(name, [...(classFiles.get(name) ?? []), file])
  }
  const packages = new Map<string, Part[]>()
  for (const entry of readdirSync('assets/ui', { withFileTypes: true })) {
    if (entry.isDirectory()) packages.set(entry.name, readPackage(entry.name))
  }
  mkdirSync('generated/ui', { recursive: true })
  for (const [name, parts] of packages) {
    write(`generated/public/ui/${name}.html`, joined(name, parts))
    if (parts.length) write(`generated/ui/${name}.ts`, views(name, parts, packages, classFiles))
    write(`generated/ui/${name}Binder.ts`, binder(name, parts, classFiles))
  }
}

function readPackage(name: string): Part[] {
  const folder = `assets/ui/${name}`
  return readdirSync(folder)
    .filter(file => file.endsWith('.html'))
    .map(file => {
      const template = parse(readFileSync(join(folder, file), 'utf8')).querySelector('template')
      if (!template) throw new Error(`${folder}/${file}: has no <template>`)
      const styles = template.querySelectorAll('style')
      const style = styles.map(element => element.textContent).join('\n')
      for (const element of styles) element.remove()
      return { name: basename(file, '.html'), template, style }
    })
}

/**
 * A component's styles reach its own children and end at nested components. Its `:scope` counts for
 * nothing in the cascade, so that the screen that places a component has the last word on its place and size.
 */
function joined(packageName: string, parts: Part[]) {
  const templates = parts.map(({ name, template }) => {
    template.setAttribute('id', name)
    return template.toString().replace(/>\s+</g, '> <')
  })
  const styles = parts
    .filter(part => part.style.trim())
    .map(
      ({ name, style }) =>
        `@scope ([data-ui="${packageName}/${name}"]) to (:scope [data-ui] > *) {${style.replace(/:scope/g, ':where(:scope)')}}`,
    )
  return `${templates.join('\n')}\n<style>\n${styles.join('\n')}\n</style>\n`
}

/** The class that gives a component its behaviour: a file of the class's name that uses the package's views. */
function behaviourFile(packageName: string, part: Part, classFiles: Map<string, string[]>) {
  const name = part.template.getAttribute('is')
  if (!name) return
  const uses = (file: string) => readFileSync(file, 'utf8').includes(`#gen/ui/${packageName}'`)
  const file = classFiles.get(name)?.find(uses)
  if (!file)
    console.warn(
      `assets/ui/${packageName}/${part.name}.html: no file ${name}.ts below src uses #gen/ui/${packageName}`,
    )
  return file ? { name, file: relative('generated/ui', file).replace(/\.ts$/, '') } : undefined
}

function views(
  packageName: string,
  parts: Part[],
  packages: Map<string, Part[]>,
  classFiles: Map<string, string[]>,
) {
  const engine = new Set(['create'])
  const imports = new Set<string>()
  const own = (type: string) => {
    engine.add(type)
    return type
  }

  const typeOf = (address: string, where: string): string => {
    const [of, name] = address.includes('/')
      ? (address.split('/') as [string, string])
      : [packageName, address]
    const part = packages.get(of)?.find(other => other.name === name)
    if (!part) throw new Error(`${where}: there is no component ${of}/${name}`)
    const behaviour = behaviourFile(of, part, classFiles)
    if (behaviour) imports.add(`import type { ${behaviour.name} } from '${behaviour.file}'`)
    else if (of !== packageName) imports.add(`import type { ${name}UI } from './${of}'`)
    return behaviour?.name ?? `${name}UI`
  }

  const classes = parts.map(({ name, template }) => {
    const where = `assets/ui/${packageName}/${name}.html`
    const fields = new Map<string, string>()
    for (const page of template.getAttribute('controllers')?.split(' ') ?? [])
      fields.set(page, own('Controller'))
    for (const child of template.querySelectorAll('[name]')) {
      const field = child.getAttribute('name')!
      if (fields.has(field)) throw new Error(`${where}: two children are named ${field}`)
      const tag = child.tagName.toUpperCase()
      if (tag === 'USE') fields.set(field, typeOf(child.getAttribute('of') ?? '', where))
      else if (tag === 'UL')
        fields.set(field, `${own('List')}<${typeOf(child.getAttribute('item') ?? '', where)}>`)
      else fields.set(field, own(tags[tag] ?? 'Component'))
    }
    const lines = [...fields].map(([field, type]) => `  declare readonly ${field}: ${type}\n`)
    return `export class ${name}UI extends ${own(template.getAttribute('extends') ?? 'Component')} {
  static readonly URL = 'ui://${packageName}/${name}'
  static create() {
    return create(${name}UI.URL) as ${name}UI
  }
${lines.join('')}}
`
  })
  return `import { ${[...engine].sort().join(', ')} } from '../../src/engine/ui'\n${[...imports].sort().join('\n')}\n\n${classes.join('\n')}`
}

function binder(packageName: string, parts: Part[], classFiles: Map<string, string[]>) {
  const bound = parts.flatMap(part => {
    const behaviour = behaviourFile(packageName, part, classFiles)
    return behaviour ? [{ item: part.name, ...behaviour }] : []
  })
  const imports = bound.map(({ name, file }) => `import { ${name} } from '${file}'\n`)
  return `import { bind } from '../../src/engine/ui'
${[...new Set(imports)].join('')}
export class ${packageName}Binder {
  /** Gives the package's components their behaviour. Runs before the first of them is made. */
  static bindAll() {
    bind('${packageName}', { ${bound.map(({ item, name }) => `${item}: ${name}`).join(', ')} })
  }
}
`
}
