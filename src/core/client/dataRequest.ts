/** What a query is on its way to the server: names and values, never text that somebody would have to parse. */

export const operators = ['eq', 'neq', 'gt', 'gte', 'lt', 'lte', 'in', 'like', 'ilike', 'is'] as const
export type Operator = (typeof operators)[number]

export type Condition =
  | readonly [column: string, operator: Operator, value: unknown]
  | { readonly any: readonly Condition[] }
  | { readonly all: readonly Condition[] }
  | { readonly not: readonly Condition[] }
  /** there is a related row that meets all of these */
  | { readonly having: string; readonly where: readonly Condition[] }

export type Order = readonly [column: string, direction: 'asc' | 'desc', nulls?: 'first' | 'last']

/** A column, "*" for all, or relations with what to take of them; "name:relation" gives a relation another name. */
export type Selection = readonly (string | { readonly [relation: string]: 'count' | Selection })[]

/** Which rows, in which order. */
export interface Rows {
  readonly where?: readonly Condition[]
  readonly order?: readonly Order[]
  readonly offset?: number
  readonly limit?: number
  /** the same for nested rows, by the name under which they are selected */
  readonly nested?: { readonly [name: string]: Rows }
}

export interface Result extends Rows {
  readonly select?: Selection
  /** exactly one row, or at most one; else a list */
  readonly expect?: 'one' | 'optional'
  /** also how many rows there are in all, whatever the range */
  readonly count?: boolean
}

export type TableRequest = Result &
  (
    | { readonly action: 'read' | 'count' | 'delete' }
    | { readonly action: 'insert'; readonly rows: readonly object[] }
    | { readonly action: 'update'; readonly values: object }
    | {
        readonly action: 'upsert'
        readonly rows: readonly object[]
        readonly onConflict?: readonly string[]
        readonly ignoreDuplicates?: boolean
      }
  )

export type ProcedureRequest = Result & { readonly args: object }
