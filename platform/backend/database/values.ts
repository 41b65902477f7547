/*
 * Turns PostgreSQL's text results into JavaScript values and JavaScript values into parameters.
 * Reading goes by the type number through one table of readers, in which each list type borrows
 * the reader of its items. Writing goes by the value itself, and the parameter's type matters only
 * for arrays, which are either JSON or a PostgreSQL list.
 */
import type { Value } from './database'
import type { Parameter } from './messages'

/** PostgreSQL's own numbers for its types. */
const types = {
  bool: 16,
  bytea: 17,
  char: 18,
  name: 19,
  int8: 20,
  int2: 21,
  int4: 23,
  text: 25,
  oid: 26,
  json: 114,
  float4: 700,
  float8: 701,
  bpchar: 1042,
  varchar: 1043,
  date: 1082,
  time: 1083,
  timestamp: 1114,
  timestamptz: 1184,
  interval: 1186,
  numeric: 1700,
  uuid: 2950,
  jsonb: 3802,
}
const lists: Record<number, number> = {
  1000: types.bool,
  1001: types.bytea,
  1002: types.char,
  1003: types.name,
  1016: types.int8,
  1005: types.int2,
  1007: types.int4,
  1009: types.text,
  1028: types.oid,
  199: types.json,
  1021: types.float4,
  1022: types.float8,
  1014: types.bpchar,
  1015: types.varchar,
  1182: types.date,
  1183: types.time,
  1115: types.timestamp,
  1185: types.timestamptz,
  1187: types.interval,
  1231: types.numeric,
  2951: types.uuid,
  3807: types.jsonb,
}

type Read = (text: string) => unknown

/** The forms in which JSON holds the same values: "2027-01-01T12:00:00" without a zone, "…+00:00" with one. */
const wallClock = (text: string) => text.replace(' ', 'T')
/**
 * "2027-01-01 12:00:00+00" becomes "2027-01-01T12:00:00+00:00". An offset that already has
 * minutes, such as +05:30, does not match and stays.
 */
const instant = (text: string) => wallClock(text).replace(/([+-]\d\d)$/, '$1:00')

const reads = new Map<number, Read>([
  [types.bool, (text) => text === 't'],
  ...[types.int2, types.int4, types.int8, types.oid, types.float4, types.float8, types.numeric].map(
    (type): [number, Read] => [type, Number],
  ),
  [types.json, (text) => JSON.parse(text) as unknown],
  [types.jsonb, (text) => JSON.parse(text) as unknown],
  [types.timestamp, wallClock],
  [types.timestamptz, instant],
  [types.bytea, (text) => Buffer.from(text.slice(2), 'hex')],
])
for (const [list, item] of Object.entries(lists)) reads.set(Number(list), (text) => readList(text, reads.get(item)))

/** How a result of this type is read; nothing when its text is the value. */
export const readerOf = (type: number): Read | undefined => reads.get(type)

function readList(text: string, read: Read = (item) => item): unknown[] {
  // A stack of open lists with a holder at the bottom. For {{1,2},{3}} each opening bracket pushes
  // an empty list and each closing one moves the finished list into the one below, so the holder
  // ends with [[1,2],[3]] as its only item.
  const outer: unknown[][] = [[]]
  // a list may say where it begins: [0:2]={…}
  const item = /([{}])|"((?:[^"\\]|\\.)*)"|([^{},"]+)/g
  item.lastIndex = text.indexOf('{')
  for (let match = item.exec(text); match; match = item.exec(text)) {
    // Exactly one of the three is set. A quoted "NULL" is the word, while a plain NULL is the
    // missing value.
    const [, bracket, quoted, plain] = match
    if (bracket === '{') outer.push([])
    else if (bracket === '}') {
      const done = outer.pop()!
      outer.at(-1)!.push(done)
    } else if (quoted !== undefined) outer.at(-1)!.push(read(quoted.replace(/\\(.)/gs, '$1')))
    else outer.at(-1)!.push(plain === 'NULL' ? null : read(plain!))
  }
  return outer[0]![0] as unknown[]
}

const isJson = (type: number | undefined) => type === types.json || type === types.jsonb

/** Whether the form of a value depends on the type of its parameter. */
export const needsType = (value: Value): boolean => Array.isArray(value)

export function parameterOf(value: Value | undefined, type: number | undefined): Parameter {
  if (value === null || value === undefined) return null
  if (typeof value !== 'object') return String(value)
  if (value instanceof Uint8Array) return value
  if (value instanceof Date) return value.toISOString()
  // With a JSON type [1,2] is sent as [1,2]; with another type, or none known, as the list
  // {"1","2"}. Other objects become JSON whatever the type.
  return Array.isArray(value) && !isJson(type) ? listText(value) : JSON.stringify(value)
}

function listText(list: readonly unknown[]): string {
  const items = list.map((item): string => {
    if (Array.isArray(item)) return listText(item)
    // Two backslashes are written because the list's own parser takes one away, which leaves the
    // \x that begins bytes in hex.
    if (item instanceof Uint8Array) return `"\\\\x${Buffer.from(item).toString('hex')}"`
    const text = parameterOf(item as Value, undefined) as string | null
    return text === null ? 'null' : `"${text.replace(/["\\]/g, '\\$&')}"`
  })
  return `{${items.join()}}`
}
