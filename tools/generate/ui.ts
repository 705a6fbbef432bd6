import { mkdirSync, readdirSync, readFileSync, rmSync } from 'node:fs'
import { basename, dirname, join, relative, resolve } from 'node:path'
import { type HTMLElement, parse } from 'node-html-parser'
import { componentKinds, ownClass, tagKinds } from '../../src/engine/ui/kinds'
import { filesBelow, write } from './files'

/**
 * Joins each UI package (assets/ui/Mail/*.html) into the one file that the client loads. Also writes its typed views:
 * one class per component, with a field for every named child, controller and transition.
 */
export const inputs = ['assets/ui', 'src', 'tools/gallery']

/** One component of a package. */
interface Part {
  packageName: string
  name: string
  /** Its file, for error messages. */
  where: string
  template: HTMLElement
  style: string
  controllers: string[]
  transitions: string[]
  /** The class with the component's behaviour, and its file without extension. */
  behaviour?: { name: string; file: string }
}

type Packages = Map<string, Part[]>

const words = (text?: string) => text?.split(/\s+/).filter(Boolean) ?? []

export function run() {
  generateViews(['assets/ui', 'tools/gallery/ui'], ['src', 'tools/gallery'], 'generated')
}

export function generateViews(assets: string[], sources: string[], out: string) {
  const packages: Packages = new Map()
  const classes = classFiles(sources)
  for (const folder of assets)
    for (const entry of readdirSync(folder, { withFileTypes: true }))
      if (entry.isDirectory()) packages.set(entry.name, readPackage(join(folder, entry.name), classes))
  mkdirSync(join(out, 'ui'), { recursive: true })
  const engine = relative(resolve(out, 'ui'), resolve('src/engine/ui'))
  const mistakes: unknown[] = []
  for (const [name, parts] of packages) {
    try {
      if (parts.length) write(join(out, `ui/${name}.ts`), views(parts, packages, engine, join(out, 'ui')))
      write(join(out, `ui/${name}Binder.ts`), binder(name, parts, engine, join(out, 'ui')))
      write(join(out, `public/ui/${name}.html`), joined(parts))
    } catch (mistake) {
      mistakes.push(mistake)
    }
  }
  // Removes the files of deleted packages.
  for (const file of [...filesBelow(join(out, 'ui'), '.ts'), ...filesBelow(join(out, 'public/ui'), '.html')])
    if (!packages.has(basename(file).replace(/(Binder)?\.\w+$/, ''))) rmSync(file)
  // Reported only now, so that all other packages are still written.
  if (mistakes.length) throw new Error(mistakes.map(mistake => (mistake as Error).message).join('\n'))
}

/**
 * Files of classes by package and class name, such as `Mail/MailRow`. The package is the one whose views the file
 * imports.
 */
function classFiles(sources: string[]) {
  const files = new Map<string, string>()
  for (const file of sources.flatMap(folder => filesBelow(folder, '.ts')))
    for (const [, packageName] of readFileSync(file, 'utf8').matchAll(/'#gen\/ui\/(\w+)'/g))
      files.set(`${packageName}/${basename(file, '.ts')}`, file)
  return files
}

function readPackage(folder: string, classes: Map<string, string>): Part[] {
  const packageName = basename(folder)
  const files = readdirSync(folder).filter(file => file.endsWith('.html'))
  return files.sort().map(file => {
    const where = join(folder, file)
    const template = readTemplate(where)
    const styles = template.querySelectorAll('style')
    const style = styles.map(element => element.textContent).join('\n')
    for (const element of styles) element.remove()

    const className = template.getAttribute('is')
    const classFile = className && classes.get(`${packageName}/${className}`)
    if (className && !classFile)
      console.warn(`${where}: no file ${className}.ts below src uses #gen/ui/${packageName}`)
    return {
      packageName,
      name: basename(file, '.html'),
      where,
      template,
      style,
      controllers: words(template.getAttribute('controllers')),
      transitions: words(template.getAttribute('transitions')),
      behaviour: classFile ? { name: className, file: classFile.replace(/\.ts$/, '') } : undefined,
    }
  })
}

/**
 * With `like="Name"`, or `like="Package/Name"` for another package, a template inherits everything from that template.
 * Its own children replace inherited ones of the same name, or come at the end.
 */
function readTemplate(where: string): HTMLElement {
  const file = parse(readFileSync(where, 'utf8'))
  const template = file.querySelector('template')
  if (!template) throw new Error(`${where}: has no <template>`)
  if (file.children.length > 1) throw new Error(`${where}: everything has to be inside the <template>`)
  const { like, ...own } = template.attributes
  if (!like) return template
  const folder = dirname(where)
  const whole = readTemplate(join(like.includes('/') ? dirname(folder) : folder, `${like}.html`))
  if (like.includes('/')) nameFully(whole, dirname(like))
  whole.setAttributes({ ...whole.attributes, ...own })
  for (const child of template.children) {
    const same = child.hasAttribute('name') && whole.querySelector(`[name=${child.getAttribute('name')}]`)
    if (same) same.replaceWith(child)
    else whole.appendChild(child)
  }
  return whole
}

/** Adds the package to component addresses in a template that another package inherits. */
function nameFully(template: HTMLElement, packageName: string) {
  for (const attribute of ['of', 'item', 'folder'])
    for (const child of template.querySelectorAll(`[${attribute}]`)) {
      const address = child.getAttribute(attribute)!
      if (!address.includes('/')) child.setAttribute(attribute, `${packageName}/${address}`)
    }
}

// --- HTML for the client

/**
 * Styles find named children by a class. When a page turns, browsers check all elements with an attribute that any rule
 * mentions, whatever its value, but only those elements that have a certain class.
 */
const nameClass = (name: string) => `n-${name}`
/** The class of the component itself. */
const rootClass = (packageName: string, name: string) => `${packageName}-${name}`

function joined(parts: Part[]) {
  const templates = parts.map(({ packageName, name, template }) => {
    template.setAttribute('id', name)
    template.classList.add(rootClass(packageName, name))
    for (const child of template.querySelectorAll('[name]'))
      child.classList.add(nameClass(child.getAttribute('name')!))
    return template.toString().replace(/>\s+</g, '> <')
  })
  const styles = parts.filter(part => part.style.trim()).map(ownStyle)
  return `${templates.join('\n')}\n<style>\n${styles.join('\n')}\n</style>\n`
}

/**
 * Limits a component's styles to its own children, which have its `ownClass`; nested components aren't affected. The
 * added classes have no specificity, so that a screen can override the place and size of a component. Keyframes can't
 * be limited, so their names begin with the component's name.
 */
function ownStyle({ packageName, name, style }: Part) {
  const keyframes: string[] = []
  let rules = style.replace(/@keyframes\s+[\w-]+\s*\{(?:[^{}]*\{[^{}]*\})*[^{}]*\}/g, frames => {
    keyframes.push(frames)
    return ''
  })
  for (const [index, frames] of keyframes.entries()) {
    const motion = /@keyframes\s+([\w-]+)/.exec(frames)![1]!
    const own = `${packageName}-${name}-${motion}`
    keyframes[index] = frames.replace(motion, own)
    const uses = new RegExp(`(?<![\\w-])${motion}(?![\\w-])`, 'g')
    rules = rules.replace(/(?<![\w-])animation(-name)?\s*:[^;}]*/g, rule => rule.replace(uses, own))
  }
  const root = `:where(.${rootClass(packageName, name)})`
  const own = `:where(.${ownClass(`${packageName}/${name}`)})`
  rules = rules
    .replace(/\/\*.*?\*\//gs, '')
    .replace(/\[name=["']?([\w-]+)["']?\]/g, (_, name: string) => `.${nameClass(name)}`)
    .replace(/[^{};]+(?=\{)/g, selectors => {
      // A condition such as @media is no selector.
      if (selectors.trimStart().startsWith('@')) return selectors
      return selectors.replace(ofOneElement, (one: string, at: number) => {
        if (one.includes(':scope')) return one.replace(':scope', root)
        const isChild = selectors.slice(0, at).trimEnd().endsWith('>')
        return isAnything(one, isChild) ? one : one.replace(/^([a-z][\w-]*|\*)?/i, `$&${own}`)
      })
    })
  return rules + keyframes.join('\n')
}

/** Matches the part of a selector that concerns one element, with brackets that are nested up to four deep. */
const inBrackets = Array(3)
  .fill(0)
  .reduce(deeper => `(?:[^()]|\\(${deeper}\\))*`, '[^()]*')
const ofOneElement = new RegExp(`(?:\\[[^\\]]*\\]|\\(${inBrackets}\\)|[^\\s>+~,[(])+`, 'g')

/**
 * Whether a selector may match elements that code has added. `[name=ls_item] > *` includes the rows of a list, and the
 * drawing of a picture is always added by code.
 */
const isAnything = (one: string, isChild: boolean) =>
  one === 'svg' || (isChild && /^(\*|:(?!is\())/.test(one))

// --- typed views for the code

/** Children that a kind of component already offers in another form: `button.title` is the text itself. */
const taken: Record<string, string[]> = { Button: ['title', 'icon'] }

function views(parts: Part[], packages: Packages, engine: string, out: string) {
  const fromEngine = new Set(['create'])
  const imports = new Set<string>()
  const own = (type: string) => {
    fromEngine.add(type)
    return type
  }

  const typeOf = (part: Part) => {
    const { behaviour, packageName, name } = part
    if (behaviour) imports.add(`import type { ${behaviour.name} } from '${relative(out, behaviour.file)}'`)
    else if (packageName !== parts[0]!.packageName)
      imports.add(`import type { ${name}UI } from './${packageName}'`)
    return behaviour?.name ?? `${name}UI`
  }

  const classes = parts.map(part => {
    const { packageName, name, where, template } = part
    const kind = template.getAttribute('extends') ?? 'Component'
    if (!componentKinds.includes(kind)) throw new Error(`${where}: extends="${kind}" is unknown`)

    const fields = new Map<string, string>()
    const add = (field: string, type: string) => {
      if (!/^[a-z_]\w*$/i.test(field)) throw new Error(`${where}: ${field} can't be used as a field name`)
      if (fields.has(field)) throw new Error(`${where}: two children are called ${field}`)
      fields.set(field, type)
    }
    for (const controller of part.controllers) add(controller, own('Controller'))
    for (const transition of part.transitions) add(transition, own('Transition'))
    for (const child of template.querySelectorAll('*')) {
      if (child.hasAttribute('style'))
        throw new Error(`${where}: the page's security policy blocks style="…"`)
      const type = childType(child, part, packages, typeOf, own)
      const field = child.getAttribute('name')
      if (field) add(field, taken[kind]?.includes(field) ? '' : type())
    }
    checkStyle(part, fields)

    const lines = [...fields].map(([field, type]) => type && `  declare readonly ${field}: ${type}\n`)
    return `export class ${name}UI extends ${own(kind)} {
  static readonly URL: string = 'ui://${packageName}/${name}'
  static create() {
    return create(${name}UI.URL) as ${typeOf(part)}
  }
${lines.join('')}}
`
  })
  const ours = `import { ${[...fromEngine].sort().join(', ')} } from '${engine}'`
  return `${ours}\n${[...imports].sort().join('\n')}\n\n${classes.join('\n')}`
}

/** Checks a child's addresses and pages. Returns a function for its type, as only named children need one. */
function childType(
  child: HTMLElement,
  parent: Part,
  packages: Packages,
  typeOf: (part: Part) => string,
  own: (type: string) => string,
): () => string {
  const { where, controllers } = parent
  const find = (address = '') => {
    const [of, name] = address.includes('/') ? address.split('/') : [parent.packageName, address]
    const part = packages.get(of!)?.find(other => other.name === name)
    if (!part) throw new Error(`${where}: there is no component ${of}/${name}`)
    return part
  }
  const page = child.getAttribute('page')
  if (page && !controllers.includes(page.split('=')[0]!))
    throw new Error(`${where}: page="${page}" refers to no controller`)

  const tag = child.tagName.toUpperCase()
  if (tag === 'USE') {
    const part = find(child.getAttribute('of'))
    checkUse(child, part, where)
    return () => typeOf(part)
  }
  if (tag === 'UL' && child.hasAttribute('item')) {
    const row = find(child.getAttribute('item'))
    const folder = child.hasAttribute('folder') && find(child.getAttribute('folder'))
    const kind = child.classList.contains('long') ? 'LongList' : 'List'
    return () =>
      folder ? `${own('Tree')}<${typeOf(folder)} | ${typeOf(row)}>` : `${own(kind)}<${typeOf(row)}>`
  }
  return () => own(tagKinds[tag] ?? 'Component')
}

/** Attributes that `use` may have, besides the controllers of the component that it places. */
const useAttributes = ['of', 'name', 'class', 'icon', 'page', 'hidden', 'toggle', 'shows', 'popup']

function checkUse(child: HTMLElement, part: Part, where: string) {
  const known = [...useAttributes, ...part.controllers.map(name => name.toLowerCase())]
  const wrong = Object.keys(child.attributes).find(name => !known.includes(name.toLowerCase()))
  const has = (name: string) => part.template.querySelector(`[name=${name}]`)
  const missing =
    wrong ??
    (child.text.trim() && !has('title') ? 'title' : undefined) ??
    (child.hasAttribute('icon') && !has('icon') ? 'icon' : undefined)
  if (missing) throw new Error(`${where}: ${part.packageName}/${part.name} has no ${missing}`)
}

/**
 * Refuses styles for missing children, as nobody would notice that they do nothing. Also refuses rules for all elements
 * inside a component: browsers would check everything in any component that turns a page.
 */
function checkStyle({ style, where }: Part, fields: Map<string, string>) {
  const [, rule] = /(\[data-[^{},]*[\s>](?:\*|:not\([^()]*\)))\s*[{,]/.exec(style) ?? []
  if (rule) throw new Error(`${where}: a style has to name the children that change, not ${rule}`)
  for (const [, name] of style.matchAll(/\[name=["']?([\w-]+)/g))
    if (!fields.has(name!)) throw new Error(`${where}: a style refers to ${name}, which does not exist`)
}

function binder(packageName: string, parts: Part[], engine: string, out: string) {
  const bound = parts.filter(part => part.behaviour)
  const imports = bound.map(
    ({ behaviour }) => `import { ${behaviour!.name} } from '${relative(out, behaviour!.file)}'\n`,
  )
  const pairs = bound.map(({ name, behaviour }) => `${name}: ${behaviour!.name}`)
  return `import { bind } from '${engine}'
${[...new Set(imports)].join('')}
export class ${packageName}Binder {
  /** Gives the package's components their behaviour. Runs before the first of them is made. */
  static bindAll() {
    bind('${packageName}', { ${pairs.join(', ')} })
  }
}
`
}
