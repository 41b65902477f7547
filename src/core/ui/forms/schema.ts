import type { Control, FieldValues } from 'react-hook-form'
import type { z } from 'zod'

const schemas = new WeakMap<object, z.ZodType>()

/** By its control, which a form keeps for life. */
export const rememberSchema = <Values extends FieldValues, Output>(
  control: Control<Values, unknown, Output>,
  schema: z.ZodType,
) => void schemas.set(control, schema)

interface Definition {
  type: string
  defaultValue?: unknown
  innerType?: z.ZodType
  in?: z.ZodType
  element?: z.ZodType
}
const definitionOf = (schema: z.ZodType) => schema.def as unknown as Definition

/** What stands around a schema without being one itself: a default, a transformation. */
function bare(schema: z.ZodType): z.ZodType {
  const { innerType, in: input } = definitionOf(schema)
  return innerType || input ? bare((innerType ?? input)!) : schema
}

/** The entries that a schema of an object names. */
const shapeOf = (schema: z.ZodType): Record<string, z.ZodType> =>
  (bare(schema) as { shape?: Record<string, z.ZodType> }).shape ?? {}

/** What the schema says of one entry: `name`, `address.city`, `lines.0.amount`. */
const entryOf = (schema: z.ZodType, path: string): z.ZodType | undefined =>
  path
    .split('.')
    .reduce<z.ZodType | undefined>(
      (at, name) => at && (/^\d+$/.test(name) ? definitionOf(bare(at)).element : shapeOf(at)[name]),
      schema,
    )

const empty = [null, '', false, []]
const answers = new WeakMap<z.ZodType, boolean>()

function refusesEmpty(schema: z.ZodType): boolean {
  const known = answers.get(schema)
  if (known !== undefined) return known
  const answer = !empty.some((value) => schema.safeParse(value).success)
  answers.set(schema, answer)
  return answer
}

/** Whether a form may not be sent while this entry is empty. */
export function isRequired<Values extends FieldValues, Output>(
  control: Control<Values, unknown, Output>,
  name: string,
): boolean {
  const schema = schemas.get(control)
  const entry = schema && entryOf(schema, name)
  return entry !== undefined && refusesEmpty(entry)
}

function startOf(schema: z.ZodType): unknown {
  const { type, defaultValue, innerType, in: input } = definitionOf(schema)
  if (defaultValue !== undefined) return defaultValue
  if (type === 'nullable') return null
  if (innerType || input) return startOf((innerType ?? input)!)
  if (type === 'array') return []
  if (type === 'boolean') return false
  if (type === 'object') return startsOf(schema)
  return schema.safeParse('').success ? '' : null
}

/** With what a new entry begins: what the schema gives as `default`, a list with none, a switch off, all else empty. */
export const startsOf = (schema: z.ZodType): FieldValues =>
  Object.fromEntries(Object.entries(shapeOf(schema)).map(([name, entry]) => [name, startOf(entry)]))

/** Of a row with all its columns, those that the form is about. */
export function entriesOf(schema: z.ZodType, row: FieldValues): FieldValues {
  const names = Object.keys(shapeOf(schema))
  return names.length ? Object.fromEntries(names.filter((name) => name in row).map((name) => [name, row[name]])) : row
}
