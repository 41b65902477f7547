/** Splits SQL into its statements; strings, quoted names, dollar-quoted bodies and comments stay whole. */
export function splitStatements(sql: string): string[] {
  const token = /--[^\n]*|\/\*[\s\S]*?\*\/|'(?:[^']|'')*'|"(?:[^"]|"")*"|(\$\w*\$)[\s\S]*?\1|;/g
  const statements: string[] = []
  let from = 0
  for (const match of sql.matchAll(token)) {
    if (match[0] !== ';') continue
    statements.push(sql.slice(from, match.index).trim())
    from = match.index + 1
  }
  statements.push(sql.slice(from).trim())
  return statements.filter((statement) => withoutComments(statement) !== '')
}

/** The statement in small letters, as far as it says something. */
export const withoutComments = (statement: string) =>
  statement
    .replace(/--[^\n]*|\/\*[\s\S]*?\*\//g, '')
    .trim()
    .toLowerCase()

const creates = /^create (?:unlogged )?table (?:if not exists )?([\w."]+)/
const refersTo = /\b(?:references|like)\s+([\w."]+)/g
const plain = (name: string) => name.replace(/"/g, '').replace(/^public\./, '')

/**
 * Puts statements of many files into an order that PostgreSQL accepts, so that a table may refer to one of another
 * room: types, then tables after the tables they refer to, then functions, then all the rest as written.
 */
export function orderStatements(statements: string[]): string[] {
  const types: string[] = []
  const tables = new Map<string, { statement: string; needs: string[] }>()
  const functions: string[] = []
  const rest: string[] = []
  for (const statement of statements) {
    const text = withoutComments(statement)
    const table = text.match(creates)?.[1]
    if (table) {
      if (tables.has(plain(table))) throw new Error(`table ${plain(table)} is defined twice`)
      const needs = [...text.matchAll(refersTo)].map((match) => plain(match[1]!))
      tables.set(plain(table), { statement, needs })
    } else if (/^create (type|domain|extension|schema|sequence|collation)\b/.test(text)) types.push(statement)
    else if (/^create (or replace )?(function|procedure)\b/.test(text)) functions.push(statement)
    else rest.push(statement)
  }

  const ordered: string[] = []
  const state = new Map<string, 'open' | 'done'>()
  const visit = (name: string, path: string[]) => {
    const table = tables.get(name)
    if (!table || state.get(name) === 'done') return
    if (state.get(name) === 'open') {
      const circle = [...path.slice(path.indexOf(name)), name].join(' → ')
      throw new Error(`tables refer to each other in a circle (${circle}); add one reference by "alter table"`)
    }
    state.set(name, 'open')
    for (const need of table.needs) if (need !== name) visit(need, [...path, name])
    state.set(name, 'done')
    ordered.push(table.statement)
  }
  for (const name of tables.keys()) visit(name, [])
  return [...types, ...ordered, ...functions, ...rest]
}
