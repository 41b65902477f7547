import { malformed } from './input'

/** The values of a statement. Its text holds only their places, so that it stays the same for every value. */
export class Values {
  readonly list: (string | null)[] = []

  /** Keeps the value and gives its place, as an expression of the type. */
  add(value: unknown, type: string): string {
    this.list.push(textFor(value, type))
    return `$${this.list.length}::text::${type}`
  }

  /** A list is read once, on its way in: as a text it would be read anew for each row that is compared with it. */
  addList(values: unknown[], type: string): string {
    this.list.push(textFor(values, `${type}[]`))
    return `$${this.list.length}::${type}[]`
  }
}

/** A value in the form in which PostgreSQL reads its type. */
function textFor(value: unknown, type: string): string | null {
  if (value === null || value === undefined) return null
  if (type === 'json' || type === 'jsonb') return JSON.stringify(value)
  if (type.endsWith('[]') && Array.isArray(value)) {
    const items = value.map((item) => {
      const text = textFor(item, Array.isArray(item) ? type : type.slice(0, -2))
      if (text === null) return 'null'
      return Array.isArray(item) ? text : `"${text.replace(/["\\]/g, '\\$&')}"`
    })
    return `{${items.join(',')}}`
  }
  if (typeof value === 'object') throw malformed(`A value of type ${type} was expected, not ${typeName(value)}`)
  return String(value as string | number | boolean)
}

const typeName = (value: object) => (Array.isArray(value) ? 'a list' : 'an object')
