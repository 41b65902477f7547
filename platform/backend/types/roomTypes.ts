/*
 * Turns the database catalogue into one tables.gen.ts text per room. The catalogue says what
 * exists, while the SQL statements say which room's folder defines it and which results may be
 * null. Tables and procedures are sorted into rooms first, and the texts are joined only at the
 * end, because a table can add relations to a room other than its own.
 */
import type { Catalogue, Column, Procedure, Table } from '../data/catalogue'
import { schemaStatements } from '../schema/schema'
import { choicesOf, typeText } from './typeText'

interface Room {
  tables: string[]
  relations: Map<string, string[]>
  procedures: string[]
}

const head = `// Made by "npm run types" from the room's SQL. Change that, not this.
export {}
declare module '@/core/client/schema' {`

/**
 * Without columns the union is never, which matches no name.
 */
const union = (columns: Column[]) => columns.map(({ name }) => `'${name}'`).join(' | ') || 'never'
/**
 * A section without lines is left out altogether.
 */
const block = (title: string, lines: string[]) => (lines.length ? [`  ${title} {`, ...lines, '  }'] : [])

/** The text of each room's file: its tables, its procedures, and the relations that its references make. */
export function roomTypes(catalogue: Catalogue): Map<string, string> {
  const rooms = new Map<string, Room>()
  const places = definitions()
  // A name defined in /src/stock/backend/ belongs to src/stock. Names without a definition, or
  // defined outside such a folder, fall to src/core. The room is made on first use, so only rooms
  // with something to say get a file.
  const roomOf = (name: string) => {
    const file = places.get(name)?.file.match(/^\/(src\/.*)\/backend\//)?.[1] ?? 'src/core'
    if (!rooms.has(file)) rooms.set(file, { tables: [], relations: new Map(), procedures: [] })
    return rooms.get(file)!
  }

  for (const table of catalogue.tables.values()) {
    const room = roomOf(table.name)
    room.tables.push(tableText(table))
    // Written even when the table has no relations, since its text refers to Relations.<name>
    // regardless.
    if (!room.relations.has(table.name)) room.relations.set(table.name, [])
    for (const [name, { to, many, owner }] of table.relations) {
      // The line goes to the room that owns the relation, which may not be the table's. TypeScript
      // merges interfaces of the same name, so the parts from several files add up.
      const relations = roomOf(owner).relations
      relations.set(table.name, [
        ...(relations.get(table.name) ?? []),
        `      ${name}: ${many ? 'Many' : 'One'}<'${to}'>`,
      ])
    }
  }
  for (const [name, overloads] of catalogue.procedures) {
    // Overloads that are not open stay out of the types; when none is open, the procedure is not
    // mentioned at all. The others are joined as a union.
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

function tableText({ name, columns: byName }: Table): string {
  const columns = [...byName.values()]
  const lines = (hidden: boolean) =>
    columns
      .filter((column) => column.hidden === hidden)
      .map((column) => {
        // The first check that is a plain list of values narrows the type; without one the column
        // keeps its general type.
        const choices = column.checks.map(choicesOf).find(Boolean) ?? null
        const type = typeText(column.type, `${name}.${column.name}`, choices)
        // A guarded column may be null here even when the table requires it.
        return `        ${column.name}: ${type}${column.required && !column.guard ? '' : ' | null'}`
      })
  const secret = lines(true)
  // Required columns that have a default, so an insert can leave them out.
  const filled = columns.filter((column) => column.required && column.default !== null)
  // Names the columns that may not be written. When no column is writable this is string, which
  // closes every name; when all are, it is never.
  const closed = (writable: 'addable' | 'changeable') =>
    columns.some((column) => column[writable]) ? union(columns.filter((column) => !column[writable])) : 'string'
  return [
    `    ${name}: {`,
    '      row: {',
    ...lines(false),
    '      }',
    ...(secret.length ? ['      secret: {', ...secret, '      }'] : ['      secret: unknown']),
    `      filled: ${union(filled)}`,
    `      closed: { add: ${closed('addable')}; change: ${closed('changeable')} }`,
    `      relations: Relations.${name}`,
    '    }',
  ].join('\n')
}

/** What a procedure takes and gives; sql is the text that defines it. */
export function procedureText({ name, parameters, gives, type, table, source }: Procedure, sql: string): string {
  const args = parameters.map(
    (parameter) =>
      `${parameter.name}${parameter.optional ? '?' : ''}: ` +
      `${typeText(parameter.type, `${name}.${parameter.name}`)} | null`,
  )
  // Finds "or null" in a comment behind the word and its type. In "total numeric(10, 2), -- or
  // null" the brackets are taken whole, so their comma does not stop the match, while a comma or
  // line break elsewhere keeps a remark from counting for an earlier column.
  const orNull = (word: string) =>
    new RegExp(`\\b${word} (?:\\([^)]*\\)|[^,\\n(])*,?[ \\t]*(--|/\\*) or null\\b`, 'i').test(sql) ? ' | null' : ''
  const row = () =>
    table
      ? `Tables['${table}']['row']`
      : `{ ${[...source.columns.values()]
          .map((column) => `${column.name}: ${typeText(column.type, `${name}.${column.name}`)}${orNull(column.name)}`)
          .join('; ')} }`
  // These are functions so that only the chosen form is worked out.
  const result = {
    nothing: () => 'result: null',
    value: () => `result: ${typeText(type, name)}${orNull('returns')}`,
    values: () => `result: ${typeText(type, name)}[]`,
    // A row of a table may be missing as a whole; a row made of columns carries null on each
    // column instead.
    row: () => `result: ${row()}${table ? ' | null' : ''}`,
    rows: () => `rows: ${table ? `Tables['${table}']` : `Rows<${row()}>`}`,
  }[gives]()
  return `{ args: { ${args.join('; ')} }; ${result} }`
}

/** Where each table and procedure is defined, and by which text. */
function definitions(): Map<string, { file: string; sql: string }> {
  const found = new Map<string, { file: string; sql: string }>()
  for (const statement of schemaStatements()) {
    // Each statement must open with its file's path in a comment; further comments before create
    // are skipped. The last condition turns away names in other schemas: in staff.people the word
    // staff is followed by a dot, so nothing matches.
    const match =
      /^\/\* (\S+) \*\/(?:\s|--[^\n]*\n|\/\*[\s\S]*?\*\/)*create\s+(?:or\s+replace\s+)?(?:unlogged\s+)?(?:table|function|view)\s+(?:if\s+not\s+exists\s+)?(?:public\.)?(\w+)(?![\w.])/i.exec(
        statement,
      )
    // Overloads share a name, so their texts are joined and a remark in one counts for all of
    // them. The file is that of the last statement.
    if (match) found.set(match[2]!, { file: match[1]!, sql: (found.get(match[2]!)?.sql ?? '') + statement })
  }
  return found
}
