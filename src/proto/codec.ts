import protobuf from 'protobufjs/minimal'
import { schema } from '#gen/proto'

/*
 * Encodes and decodes all messages by the schema table. A value that is set is written, also 0 and ""; an unset one is
 * left out. Fields that were not sent are on the prototype of a decoded message only.
 *
 * Only the reader and the writer of protobufjs are used. Its runtime codecs need `Function`, which strict pages forbid,
 * and its generated code for 500 messages would be several times as large as this file and the schema.
 */

// 64-bit values become plain numbers: ids and times stay far below 2^53.
protobuf.util.Long = null as unknown as typeof protobuf.util.Long
protobuf.configure()

type Content = Record<string, unknown>
type Reader = protobuf.Reader
type Writer = protobuf.Writer

interface Field {
  name: string
  number: number
  list: boolean
  type: 'int32' | 'int64' | 'string' | Shape
}

interface Shape {
  fields: Field[]
  /** Fields by wire tag. Lists of numbers have two tags, packed and unpacked. */
  byTag: (Field | undefined)[]
  lists: string[]
  Message: new () => Content
}

const lines = new Map(
  schema
    .trim()
    .split('\n')
    .map(line => [line.split(' ', 1)[0]!, line]),
)
const shapes = new Map<string, Shape>()

export const names: ReadonlySet<string> = new Set(lines.keys())

function shapeOf(name: string): Shape {
  const known = shapes.get(name)
  if (known) return known
  const line = lines.get(name)
  if (!line) throw new Error(`No message ${name}`)
  function Message() {}
  // A plain record, so that code which copies messages can tell them from class instances.
  Message.prototype = {} as Content
  const shape: Shape = { fields: [], byTag: [], lists: [], Message: Message as unknown as Shape['Message'] }
  shapes.set(name, shape)
  for (const [number, column] of line.split(' ').entries()) {
    const field = number ? fieldOf(column, number) : undefined
    if (!field) continue
    shape.fields.push(field)
    shape.byTag[(number << 3) | wireTypeOf(field.type)] = field
    if (field.list) {
      shape.byTag[(number << 3) | 2] = field
      shape.lists.push(field.name)
    } else Message.prototype[field.name] = defaultOf(field.type)
  }
  return shape
}

const wireTypeOf = (type: Field['type']) => (type === 'int32' || type === 'int64' ? 0 : 2)

function fieldOf(column: string, number: number): Field | undefined {
  const [, name, list, mark, message] = /^(\w+)(\*?)([+$:]?)(\w*)$/.exec(column) ?? []
  if (!name) return
  const type = mark === ':' ? shapeOf(message!) : mark === '+' ? 'int64' : mark === '$' ? 'string' : 'int32'
  return { name, number, list: list === '*', type }
}

function defaultOf(type: Field['type']) {
  return type === 'string' ? '' : typeof type === 'string' ? 0 : undefined
}

export function encodeMessage(name: string, message: object): Uint8Array {
  const writer = protobuf.Writer.create()
  write(writer, shapeOf(name), message as Content)
  return writer.finish()
}

function write(writer: Writer, shape: Shape, message: Content) {
  for (const field of shape.fields) {
    if (!Object.hasOwn(message, field.name)) continue
    const value = message[field.name]
    if (value === undefined || value === null) continue
    if (!field.list) writeValue(writer, field, value)
    else if (!(value as unknown[]).length) continue
    else if (field.type === 'int32') writer.uint32((field.number << 3) | 2).int32s(value as number[])
    else if (field.type === 'int64') writer.uint32((field.number << 3) | 2).int64s(value as number[])
    else for (const item of value as unknown[]) writeValue(writer, field, item)
  }
}

function writeValue(writer: Writer, { number, type }: Field, value: unknown) {
  if (type === 'int32') writer.uint32(number << 3).int32(value as number)
  else if (type === 'int64') writer.uint32(number << 3).int64(value as number)
  else if (type === 'string') writer.uint32((number << 3) | 2).string(value as string)
  else {
    writer.uint32((number << 3) | 2).fork()
    write(writer, type, value as Content)
    writer.ldelim()
  }
}

export function decodeMessage(name: string, bytes: Uint8Array): object {
  return read(protobuf.Reader.create(bytes), shapeOf(name), bytes.length)
}

function read(reader: Reader, shape: Shape, end: number): Content {
  const message = new shape.Message()
  for (const name of shape.lists) message[name] = []
  while (reader.pos < end) {
    const tag = reader.tag()
    const field = shape.byTag[tag]
    if (!field) reader.skipType(tag & 7, 0, tag >>> 3)
    else if (!field.list) message[field.name] = readValue(reader, field.type)
    else if ((tag & 7) === wireTypeOf(field.type))
      (message[field.name] as unknown[]).push(readValue(reader, field.type))
    else if (field.type === 'int32') reader.int32s(message[field.name] as number[])
    else reader.int64s(message[field.name] as never)
  }
  if (reader.pos !== end) throw new RangeError('A field runs past the end of its message')
  return message
}

function readValue(reader: Reader, type: Field['type']) {
  if (type === 'int32') return reader.int32()
  if (type === 'int64') return reader.int64()
  if (type === 'string') return reader.string()
  const outer = reader.len
  const end = reader.size() + reader.pos
  if (end > outer) throw new RangeError('A message runs past the end of its frame')
  reader.len = end
  const message = read(reader, type, end)
  reader.len = outer
  return message
}
