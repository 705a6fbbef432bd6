/*
 * Parses the schema and splits the direct entries of its package into messages and enums. Each
 * message is then used twice: as a TypeScript type for the code, and as a line of the `schema`
 * text, where a field's position stands for its number. Both come from the same parsed objects, so
 * they can't disagree.
 */
import { readFileSync } from 'node:fs'
import { Enum, type Field, parse, Type } from 'protobufjs'
import { write } from './files'

/** Turns the message schema into types and the small table that drives the codec. */
export const inputs = ['src/proto/vum.proto']

const source = 'src/proto/vum.proto'
const numbers = ['int32', 'int64']

export function run() {
  // `keepCase` keeps field names as the schema writes them instead of turning them into camel
  // case. The other option also accepts `//` comments as documentation.
  const { root } = parse(readFileSync(source, 'utf8'), { keepCase: true, alternateCommentMode: true })
  const entries = root.lookup('vum')
  if (!entries || !('nestedArray' in entries)) throw new Error(`${source}: has no package vum`)
  const all = entries.nestedArray as unknown[]
  const messages = all.filter(entry => entry instanceof Type)
  const enums = all.filter(entry => entry instanceof Enum)
  // Collected before any field is looked at, so that a message may refer to one that is declared
  // later.
  const names = new Set(messages.map(message => message.name))

  const types = messages.map(message => {
    const fields = message.fieldsArray.map(field => {
      // `names` holds messages only, so a field whose type is an enum is refused as well.
      if (!names.has(field.type) && !numbers.includes(field.type) && field.type !== 'string')
        throw new Error(`${source}: ${message.name}.${field.name} has the unknown type ${field.type}`)
      const type = numbers.includes(field.type) ? 'number' : field.type
      // Only a single nested message may be absent. Numbers, texts and lists are required in the
      // type.
      const optional = !field.repeated && names.has(field.type)
      return `${comment(field.comment, '  ')}  ${field.name}${optional ? '?' : ''}: ${type}${field.repeated ? '[]' : ''}\n`
    })
    const head = comment(message.comment)
    // An empty interface would accept any field.
    if (!fields.length) return `${head}export type ${message.name} = Record<string, never>\n`
    return `${head}export interface ${message.name} {\n${fields.join('')}}\n`
  })
  write(
    'generated/proto.ts',
    `${types.join('\n')}
export interface Messages {
${messages.map(({ name }) => `  ${name}: ${name}`).join('\n')}
}

${enums.map(({ name, values }) => `export enum ${name} {\n${members(values)}}\n`).join('\n')}
/**
 * A line a message: its name and its fields in the order of their numbers, "-" for a number without field.
 * After a field's name stands "*" for a list, then "+" for int64, "$" for a text, ":" and the message's name.
 */
export const schema = \`
${messages.map(message => [message.name, ...columns(message)].join(' ')).join('\n')}
\`
`,
  )
}

function comment(text: string | null, indent = '') {
  return text ? `${indent}/** ${text.replace(/\s+/g, ' ')} */\n` : ''
}

function members(values: Record<string, number>) {
  return Object.entries(values)
    .map(([name, value]) => `  ${name} = ${value},\n`)
    .join('')
}

function columns(message: Type) {
  // The 0 gives a message without fields an empty list instead of a length of minus infinity.
  const last = Math.max(0, ...message.fieldsArray.map(field => field.id))
  // Fields with the numbers 1 and 3 give three columns: index 1 looks up number 2, finds nothing
  // and becomes `-`.
  return Array.from({ length: last }, (_, index) => column(message.fieldsById[index + 1]))
}

function column(field?: Field) {
  if (!field) return '-'
  const marks: Record<string, string> = { int32: '', int64: '+', string: '$' }
  // `??` keeps the empty mark of int32, which `||` would replace by `:int32`. A list `ids` of
  // int64 becomes `ids*+`, and a single `item` of the message `Item` becomes `item:Item`.
  return `${field.name}${field.repeated ? '*' : ''}${marks[field.type] ?? `:${field.type}`}`
}
