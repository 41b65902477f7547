import { type Database, service } from '../database/database'
import statement from './catalogue.sql?raw'

/** The tables and procedures of schema public, as the database itself describes them. */
export interface Catalogue {
  tables: Map<string, Table>
  /** every procedure of a name; several differ in their arguments */
  procedures: Map<string, Procedure[]>
}

/** Something with named columns: a table, or the rows that a procedure gives. */
export interface Source {
  name: string
  columns: Map<string, Column>
  relations: Map<string, Relation>
}

export interface Column {
  name: string
  type: string
  required: boolean
  /** the expression that fills the column when it is left out */
  default: string | null
  /** what its own checks say */
  checks: string[]
  /** read by the backend alone */
  hidden: boolean
  /** what the database asks before the column is read: a condition in SQL and the columns of the row in it */
  guard: { condition: string; columns: string[] } | null
  /** kept apart from its row, and sealed */
  secret: boolean
  /** whether a signed-in caller may write it in a new row, or in one that exists */
  addable: boolean
  changeable: boolean
}

export interface Table extends Source {
  /** the columns of the primary key */
  key: string[]
}

export interface Relation {
  to: string
  many: boolean
  /** the table that holds the reference */
  owner: string
  /** pairs of a column here and a column there */
  on: [here: string, there: string][]
}

export interface Procedure {
  name: string
  parameters: Parameter[]
  gives: 'nothing' | 'value' | 'values' | 'row' | 'rows'
  type: string
  /** the columns of a row */
  source: Source
  /** the table whose rows it gives */
  table: string | null
  /** whether anybody but the backend may call it */
  open: boolean
  changesData: boolean
  /** how its calls are counted when somebody could guess a secret by them; the argument says whose */
  guess: { of: string | null } | null
  /** how many calls may come in so many minutes from one network address at one place, and from one phone */
  pace: {
    minutes: number
    address: { most: number; place: string }
    phone: { most: number; token: string } | null
  } | null
}

export interface Parameter {
  name: string
  type: string
  optional: boolean
}

interface Facts {
  tables: { name: string; columns: Column[]; key: string[] | null }[] | null
  links: Link[] | null
  procedures:
    | {
        name: string
        parameters: Parameter[] | null
        results: Parameter[] | null
        type: string
        table: string | null
        set: boolean
        open: boolean
        changesData: boolean
        remark: string | null
      }[]
    | null
}

interface Link {
  name: string
  from: string
  to: string
  columns: [from: string, to: string][]
  unique: boolean
}

const readOnly = { hidden: false, guard: null, secret: false, addable: false, changeable: false }

const byName = <Item extends { name: string }>(items: Item[]) => new Map(items.map((item) => [item.name, item]))

export async function readCatalogue(database: Pick<Database, 'run'>): Promise<Catalogue> {
  const [row] = await database.run<{ catalogue: string }>(service, statement)
  const facts = JSON.parse(row!.catalogue) as Facts
  const tables = byName(
    (facts.tables ?? []).map(({ name, columns, key }): Table => ({
      name,
      columns: byName(columns),
      key: key ?? [],
      relations: new Map(),
    })),
  )
  relate(tables, facts.links ?? [])

  const procedures = new Map<string, Procedure[]>()
  for (const { name, parameters, results, type, table, set, open, changesData, remark } of facts.procedures ?? []) {
    const columns = (results ?? []).map((result): Column => ({
      ...result,
      ...readOnly,
      required: true,
      default: null,
      checks: [],
    }))
    const guess = /^guess(?: of (\w+))?$/.exec(remark ?? '')
    const pace = paceIn(remark)
    const isRow = table !== null || columns.length > 1 || (set && columns.length === 1)
    const gives = type === 'void' ? 'nothing' : `${isRow ? ('row' as const) : ('value' as const)}${set ? 's' : ''}`
    procedures.set(name, [
      ...(procedures.get(name) ?? []),
      {
        name,
        parameters: parameters ?? [],
        gives: gives as Procedure['gives'],
        type,
        table,
        open,
        changesData,
        guess: guess && { of: guess[1] ?? null },
        pace,
        source: tables.get(table ?? '') ?? { name, columns: byName(columns), relations: new Map() },
      },
    ])
  }
  return { tables, procedures }
}

/** "from one address 60 in 10 minutes at each p_branch_id, 10 by each p_session_token"; the last part is for phones. */
function paceIn(remark: string | null): Procedure['pace'] {
  const said = /^from one address (\d+) in (\d+) minutes at each (\w+)(?:, (\d+) by each (\w+))?$/.exec(remark ?? '')
  if (!said) return null
  const [, most, minutes, place, mostOfOne, phone] = said
  return {
    minutes: Number(minutes),
    address: { most: Number(most), place: place! },
    phone: phone ? { most: Number(mostOfOne), token: phone } : null,
  }
}

/**
 * Names the ways between tables. A reference is known by its column and by its constraint, seen from the other side by
 * its constraint alone; the other table's name serves where nothing else links the two. In a table that refers to
 * itself, the column leads to the parent, and the other names to the children.
 */
function relate(tables: Map<string, Table>, links: Link[]): void {
  const pair = ({ from, to }: Link) => [from, to].sort().join(' ')
  const ways = new Map<string, number>()
  for (const link of links) ways.set(pair(link), (ways.get(pair(link)) ?? 0) + 1)

  for (const link of links) {
    const { name, from, to, columns } = link
    const child = tables.get(from)!.relations
    const parent = tables.get(to)!.relations
    const up: Relation = { to, many: false, owner: from, on: columns }
    const down: Relation = {
      to: from,
      many: !link.unique,
      owner: from,
      on: columns.map(([here, there]) => [there, here]),
    }
    if (columns.length === 1) child.set(columns[0]![0], up)
    if (from !== to) child.set(name, up)
    parent.set(name, down)
    if (ways.get(pair(link)) === 1) {
      if (from !== to) child.set(to, up)
      parent.set(from, down)
    }
  }
}
