import { readFileSync } from 'node:fs'
import protobuf from 'protobufjs'
import type { MessageName } from '.'

const { root } = protobuf.parse(readFileSync('src/proto/vum.proto', 'utf8'), { keepCase: true })

/** A message type as the protobuf runtime reads it from the schema. */
export const reference = (name: MessageName) => root.lookupType(`vum.${name}`)

/** A message with all fields set, nested ones included. Lists have two elements. */
export function filled(type: protobuf.Type): Record<string, unknown> {
  const value = ({ type, id }: protobuf.Field) => {
    if (type === 'string') return `星环${id}`
    if (type === 'int32') return id % 2 ? 100 * id : -id
    if (type === 'int64') return id % 2 ? 2 ** 40 + id : -id
    return filled(reference(type as MessageName))
  }
  return Object.fromEntries(
    type.fieldsArray.map(field => [field.name, field.repeated ? [value(field), value(field)] : value(field)]),
  )
}
