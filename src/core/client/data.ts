import type { Connection } from './connection'
import type { TableRequest } from './dataRequest'
import { Query } from './query'
import type { Procedures, Tables } from './schema'
import type { Checked, Selected, Selection, Source, TableName } from './selection'
import type { Given, Insert, Update } from './tables'

type Written<Name extends TableName> = Query<Tables[Name], [], null>

class Table<Name extends TableName> {
  constructor(
    private readonly connection: Connection,
    private readonly name: Name,
  ) {}

  private ask<Asked>(request: TableRequest): Asked {
    return new Query(this.connection, `tables/${this.name}`, request) as Asked
  }

  /** Reads rows; at most 1000 unless a limit or range says otherwise. */
  select<const Wanted extends Selection<Tables[Name]> = readonly ['*']>(
    columns?: Checked<Tables[Name], Wanted>,
  ): Query<Tables[Name], Wanted, Selected<Tables[Name], Wanted>[]> {
    return this.ask<Query<Tables[Name], [], null>>({ action: 'read' }).select(columns)
  }

  /** How many rows meet the conditions, without the rows. */
  count(): Query<Tables[Name], [], number> {
    return this.ask({ action: 'count' })
  }

  /** Adds rows, all of them or none. They come back in their order when asked for. */
  insert(rows: Insert<Name> | readonly Insert<Name>[]): Written<Name> {
    return this.ask({ action: 'insert', rows: listOf(rows) })
  }

  /**
   * Adds rows, or changes those that have the same values in the columns of onConflict (by default the primary key); what a
   * row does not name stays. Rows that name the same columns come back together.
   */
  upsert(
    rows: Insert<Name> | readonly Insert<Name>[],
    options: { onConflict?: readonly (keyof Tables[Name]['row'] & string)[]; ignoreDuplicates?: boolean } = {},
  ): Written<Name> {
    return this.ask({ action: 'upsert', rows: listOf(rows), ...options })
  }

  /** Changes the rows that meet the conditions; there has to be one. */
  update(values: Update<Name>): Written<Name> {
    return this.ask({ action: 'update', values: values as object })
  }

  /** Removes the rows that meet the conditions; there has to be one. */
  delete(): Written<Name> {
    return this.ask({ action: 'delete' })
  }
}

const listOf = (rows: unknown) => (Array.isArray(rows) ? rows : [rows]) as object[]

type ArgumentsOf<Entry> = Entry extends { args: infer Args } ? { [Name in keyof Args]: Given<Args[Name]> } : never

type Called<Entry> = Entry extends { rows: infer From extends Source }
  ? Query<From, ['*'], From['row'][]>
  : Entry extends { result: infer Result }
    ? Pick<Query<Source, [], Result>, 'then' | 'signal'>
    : never

type Call = <Name extends keyof Procedures>(
  name: Name,
  ...args: object extends ArgumentsOf<Procedures[Name]>
    ? [args?: ArgumentsOf<Procedures[Name]>]
    : [args: ArgumentsOf<Procedures[Name]>]
) => Called<Procedures[Name]>

export function createData(connection: Connection) {
  const call = (name: string, args: object = {}) => new Query(connection, `procedures/${name}`, { args })
  return {
    from: <const Name extends keyof Tables>(table: Name) => new Table(connection, table),
    call: call as unknown as Call,
  }
}
