import type { Catalogue, Procedure, Table } from '../data/catalogue'
import { schemaStatements } from '../schema/schema'
import { choicesOf, typeText } from './typeText'

export interface ColumnFacts {
  table: string
  column: string
  checks: string[]
  addable: boolean
  changeable: boolean
}

interface Room {
  tables: string[]
  relations: Map<string, string[]>
  procedures: string[]
}

const head = `// Made by "npm run types" from the room's SQL. Change that, not this.
export {}
declare module '@/core/client/schema' {`

const union = (names: string[]) => names.map((name) => `'${name}'`).join(' | ') || 'never'
const block = (title: string, lines: string[]) => (lines.length ? [`  ${title} {`, ...lines, '  }'] : [])

/** The text of each room's file: its tables, its procedures, and the relations that its references make. */
export function roomTypes(catalogue: Catalogue, facts: ColumnFacts[]): Map<string, string> {
  const rooms = new Map<string, Room>()
  const places = definitions()
  const roomOf = (name: string) => {
    const file = places.get(name)?.file.match(/^\/(src\/.*)\/backend\//)?.[1] ?? 'src/core'
    if (!rooms.has(file)) rooms.set(file, { tables: [], relations: new Map(), procedures: [] })
    return rooms.get(file)!
  }

  for (const table of catalogue.tables.values()) {
    const room = roomOf(table.name)
    room.tables.push(
      tableText(
        table,
        facts.filter((fact) => fact.table === table.name),
      ),
    )
    if (!room.relations.has(table.name)) room.relations.set(table.name, [])
    for (const [name, { to, many, owner }] of table.relations) {
      const relations = roomOf(owner).relations
      relations.set(table.name, [
        ...(relations.get(table.name) ?? []),
        `      ${name}: ${many ? 'Many' : 'One'}<'${to}'>`,
      ])
    }
  }
  for (const [name, overloads] of catalogue.procedures) {
    const open = overloads.filter((procedure) => procedure.open)
    if (open.length === 0) continue
    const sql = places.get(name)?.sql ?? ''
    roomOf(name).procedures.push(`    ${name}: ${open.map((each) => procedureText(each, sql)).join(' | ')}`)
  }

  return new Map(
    [...rooms].map(([folder, { tables, relations, procedures }]) => [
      `${folder}/tables.gen.ts`,
      [
        head,
        ...block('interface Tables', tables),
        ...block(
          'namespace Relations',
          [...relations].flatMap(([name, lines]) => [`    interface ${name} {`, ...lines, '    }']),
        ),
        ...block('interface Procedures', procedures),
        '}',
        '',
      ].join('\n'),
    ]),
  )
}

function tableText({ name, columns }: Table, facts: ColumnFacts[]): string {
  const lines = (hidden: boolean) =>
    facts
      .filter(({ column }) => columns.get(column)!.hidden === hidden)
      .map(({ column, checks }) => {
        const { type, required } = columns.get(column)!
        const choices = checks.map(choicesOf).find(Boolean) ?? null
        return `        ${column}: ${typeText(type, `${name}.${column}`, choices)}${required ? '' : ' | null'}`
      })
  const secret = lines(true)
  const filled = facts.filter(({ column }) => columns.get(column)!.required && columns.get(column)!.default !== null)
  const closed = (writable: 'addable' | 'changeable') =>
    facts.some((fact) => fact[writable]) ? union(facts.filter((f) => !f[writable]).map((f) => f.column)) : 'string'
  return [
    `    ${name}: {`,
    '      row: {',
    ...lines(false),
    '      }',
    ...(secret.length ? ['      secret: {', ...secret, '      }'] : ['      secret: unknown']),
    `      filled: ${union(filled.map((fact) => fact.column))}`,
    `      closed: { add: ${closed('addable')}; change: ${closed('changeable')} }`,
    `      relations: Relations.${name}`,
    '    }',
  ].join('\n')
}

function procedureText({ name, parameters, gives, type, table, source }: Procedure, sql: string): string {
  const args = parameters.map(
    (parameter) =>
      `${parameter.name}${parameter.optional ? '?' : ''}: ` +
      `${typeText(parameter.type, `${name}.${parameter.name}`)} | null`,
  )
  const orNull = (column: string) =>
    new RegExp(`\\b${column}\\b[^,\\n]*,?[ \\t]*(--|/\\*) or null\\b`, 'i').test(sql) ? ' | null' : ''
  const row = () =>
    table
      ? `Tables['${table}']['row']`
      : `{ ${[...source.columns.values()]
          .map((column) => `${column.name}: ${typeText(column.type, `${name}.${column.name}`)}${orNull(column.name)}`)
          .join('; ')} }`
  const result = {
    nothing: () => 'result: null',
    value: () => `result: ${typeText(type, name)}${orNull('returns')}`,
    values: () => `result: ${typeText(type, name)}[]`,
    row: () => `result: ${row()}${table ? ' | null' : ''}`,
    rows: () => `rows: ${table ? `Tables['${table}']` : `Rows<${row()}>`}`,
  }[gives]()
  return `{ args: { ${args.join('; ')} }; ${result} }`
}

/** Where each table and procedure is defined, and by which text. */
function definitions(): Map<string, { file: string; sql: string }> {
  const found = new Map<string, { file: string; sql: string }>()
  for (const statement of schemaStatements()) {
    const match =
      /^\/\* (\S+) \*\/(?:\s|--[^\n]*\n|\/\*[\s\S]*?\*\/)*create\s+(?:or\s+replace\s+)?(?:unlogged\s+)?(?:table|function|view)\s+(?:if\s+not\s+exists\s+)?(?:public\.)?(\w+)(?![\w.])/i.exec(
        statement,
      )
    if (match) found.set(match[2]!, { file: match[1]!, sql: (found.get(match[2]!)?.sql ?? '') + statement })
  }
  return found
}
