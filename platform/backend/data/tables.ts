import { Refusal } from '../refusal'
import type { Catalogue, Table } from './catalogue'
import { type Fields, fieldsOf, limits, listOf, malformed } from './input'
import { quoted, RowWriter } from './rows'
import { asJson, expectedOf, limitOf, type Statement } from './statement'

/** What a request asks of a table: one statement, but none without rows, and several where rows to upsert differ. */
export function tableStatements(catalogue: Catalogue, name: string, request: Fields): Statement[] {
  const { action } = request
  const table = catalogue.tables.get(name)
  if (!table) throw new Refusal(404, '42P01', `There is no table ${name}`)
  if (action === 'read') return [read(catalogue, table, request)]
  if (action === 'count') return [count(catalogue, table, request)]
  if (request.limit !== undefined || request.offset !== undefined) throw malformed('Written rows have no range')
  if (action === 'update' || action === 'delete') return [change(catalogue, table, request)]
  if (request.where !== undefined) throw malformed('New rows meet no conditions')
  const rows = listOf(request.rows, 'rows').map((row) => fieldsOf(row, 'A row'))
  if (rows.length > 1 && expectedOf(request)) throw malformed('Several rows are written where one is expected')
  if (action === 'insert') return rows.length ? [add(catalogue, table, request, rows)] : []
  if (action === 'upsert') return alike(rows).map((group) => add(catalogue, table, request, group))
  throw malformed(`There is no action ${JSON.stringify(action)}`)
}

const nameOf = (table: Table) => `public.${quoted(table.name)}`

function read(catalogue: Catalogue, table: Table, request: Fields): Statement {
  const writer = new RowWriter(catalogue)
  const limit = limitOf(request) ?? limits.page
  const rows = writer.rows(table, nameOf(table), { ...request, limit })
  const total = request.count
    ? `(select count(*) from (${writer.rows(table, nameOf(table), { select: [], where: request.where })}) r)`
    : 'count(*)'
  return writer.statement(`select ${asJson(request)} as body, ${total} as count from (${rows}) r`)
}

function count(catalogue: Catalogue, table: Table, { where }: Fields): Statement {
  const writer = new RowWriter(catalogue)
  const rows = writer.rows(table, nameOf(table), { select: [], where })
  return writer.statement(`select count(*)::text as body, null as count from (${rows}) r`)
}

/** What is answered of the written rows, which the statement knows as "done". */
function written(writer: RowWriter, table: Table, request: Fields): { body: string; returning: string } {
  const { select, nested, order } = request
  const rows = select === undefined ? null : writer.rows(table, 'done', { select, nested, order })
  const returning = [...writer.needed].map((name) => `t.${quoted(name)}`).join(', ') || 'true'
  return { body: rows ? `(select ${asJson(request)} from (${rows}) r)` : 'null', returning }
}

/**
 * Updates or deletes. Row rules silently pass over what the caller sees but may not write: here that is a refusal. Where
 * one row is expected and several are found, none is written.
 */
function change(catalogue: Catalogue, table: Table, request: Fields): Statement {
  const writer = new RowWriter(catalogue)
  const where = writer.where({ source: table, alias: 't', depth: 0 }, request.where)
  if (where.length === 0) throw new Refusal(400, '21000', 'To change or delete rows takes a condition')
  const { body, returning } = written(writer, table, request)
  const limit = expectedOf(request) ? ' and (select n from seen) < 2' : ''
  const meets = `where ${where.join(' and ')}`

  let write = `delete from ${nameOf(table)} t`
  if (request.action === 'update') {
    const values = fieldsOf(request.values, 'values')
    const columns = columnsOf(table, [values])
    const given = writer.values.add(values, 'json')
    const set = columns.map((name) => `${quoted(name)} = ${writtenOver(writer, table, name, 'given')}`).join(', ')
    write = `update ${nameOf(table)} t set ${set} from json_populate_record(null::${nameOf(table)}, ${given}) given`
  }
  return writer.statement(`with seen as (select count(*) as n from ${nameOf(table)} t ${meets}),
      done as (${write} ${meets}${limit} returning ${returning}),
      reached as (select count(*) as n from done)
      select ${body} as body, seen.n as count,
        case when seen.n <> reached.n${limit && ' and seen.n < 2'} then
          access.refuse(format('permission denied for %s of %s rows', seen.n - reached.n, seen.n))
        end
      from seen, reached`)
}

function add(catalogue: Catalogue, table: Table, request: Fields, rows: Fields[]): Statement {
  const writer = new RowWriter(catalogue)
  const { body, returning } = written(writer, table, request)
  const columns = columnsOf(table, rows)
  const names = columns.map(quoted).join(', ')
  const given = writer.values.add(rows, 'json')
  const missing = new Set(columns.filter((name) => rows.some((row) => !Object.hasOwn(row, name))))
  const source =
    missing.size === 0
      ? `json_populate_recordset(null::${nameOf(table)}, ${given}) given`
      : `json_array_elements(${given}) item, json_populate_record(${defaults(table, missing)}, item) given`
  const conflict = request.action === 'upsert' ? onConflict(writer, table, request, columns) : ''
  return writer.statement(`with done as (
        insert into ${nameOf(table)} as t (${names}) select ${columns.map((name) => `given.${quoted(name)}`).join(', ')}
        from ${source}${conflict} returning ${returning}
      )
      select ${body} as body, (select count(*) from done) as count`)
}

/** A row that holds the defaults of these columns: what a row leaves out although its neighbours name it. */
function defaults(table: Table, missing: Set<string>): string {
  const values = [...table.columns.values()].map((column) => (missing.has(column.name) && column.default) || 'null')
  return `row(${values.join(', ')})::${nameOf(table)}`
}

function onConflict(writer: RowWriter, table: Table, request: Fields, columns: string[]): string {
  const target = request.onConflict === undefined ? table.key : listOf(request.onConflict, 'onConflict')
  const key = columnsOf(table, [Object.fromEntries(target.map((name) => [name, null]))])
  const conflict = ` on conflict (${key.map(quoted).join(', ')}) do`
  if (request.ignoreDuplicates === true) return `${conflict} nothing`
  const others = columns.filter((name) => !key.includes(name))
  const changeable = others.filter((name) => table.columns.get(name)!.changeable)
  const fixed = changeable.length ? others.filter((name) => !changeable.includes(name)) : []
  // a row that names nothing but its key is still touched when rows are to come back
  const set = changeable.length ? changeable : others.length || request.select === undefined ? others : key.slice(0, 1)
  if (set.length === 0) return `${conflict} nothing`
  const values = set.map((name) => `${quoted(name)} = ${writtenOver(writer, table, name, 'excluded')}`)
  const kept = fixed.map((name) => {
    // what only a new row may name has to be as it was, and as the caller reads it, in one that exists
    const unchanged = `${writer.read(table, table.columns.get(name)!, 't')} is not distinct from excluded.${quoted(name)}`
    return `(${unchanged} or access.refuse(${refusal(name, 'excluded')}))`
  })
  return `${conflict} update set ${values.join(', ')}${kept.length ? ` where ${kept.join(' and ')}` : ''}`
}

/**
 * The new value of a column of a row that exists. Who may not read what stands there writes nothing over it: a form that
 * got it empty sends it back empty.
 */
function writtenOver(writer: RowWriter, table: Table, name: string, row: 'given' | 'excluded'): string {
  const value = `${row}.${quoted(name)}`
  const column = table.columns.get(name)!
  if (!column.guard) return value
  return `case when ${writer.mayRead(table, column, 't')} then ${value}
    when ${value} is null or access.refuse(${refusal(name, row)}) then t.${quoted(name)} end`
}

const refusal = (name: string, row: 'given' | 'excluded') =>
  `format('permission denied to change ${name} to %s', ${row}.${quoted(name)})`

function columnsOf(table: Table, rows: Fields[]): string[] {
  const names = [...new Set(rows.flatMap((row) => Object.keys(row)))]
  const unknown = names.find((name) => !table.columns.has(name))
  if (unknown !== undefined) throw new Refusal(400, '42703', `${table.name} has no column ${JSON.stringify(unknown)}`)
  if (names.length === 0) throw malformed('There is no column to write')
  return names
}

/** Rows that name the same columns, together: an upsert keeps what a row does not name. */
function alike(rows: Fields[]): Fields[][] {
  const groups = new Map<string, Fields[]>()
  for (const row of rows) {
    const columns = Object.keys(row).sort().join()
    const group = groups.get(columns)
    if (group) group.push(row)
    else groups.set(columns, [row])
  }
  return [...groups.values()]
}
