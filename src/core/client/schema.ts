/**
 * What the backend offers. Each room adds its own share to these interfaces: tables and procedures by its generated
 * tables.gen.ts (npm run types), server functions by its serverFunctions.ts.
 */

/**
 * A table: its row, the columns that callers write but never read, the required ones that fill themselves, those that only
 * the backend writes, and its relations.
 */
export interface Tables {}

/** The ways from each table to others: by a reference's column or constraint, or by the other table's name. */
export declare namespace Relations {}

export interface One<To> {
  to: To
  many: false
}

export interface Many<To> {
  to: To
  many: true
}

/**
 * A stored procedure: its named arguments, and its result or rows. The database does not tell which of these may be empty,
 * so the procedure's SQL says it behind the type:
 *
 *   returns table (
 *     id uuid,
 *     note text -- or null
 *   )
 */
export interface Procedures {}

/** What a procedure's rows are to a query. */
export interface Rows<Row> {
  row: Row
  relations: object
}

/** A server function: the body it takes and its result. */
export interface ServerFunctions {}

/**
 * What stands in a JSON column or comes back from a procedure as JSON, where a room says it more precisely than `Json`:
 *
 *   declare module '@/core/client/schema' {
 *     interface Shapes {
 *       'pos_orders.payments': { method: string; amount: number }[]
 *       get_user_branches: { all_branches: Branch[]; assigned_branches: Branch[] }
 *     }
 *   }
 */
export interface Shapes {}

export type Json = string | number | boolean | readonly (Json | null)[] | { readonly [key: string]: Json | null }

/** The shape that a room declared under this name, or any JSON. */
export type Shaped<Name extends string> = Name extends keyof Shapes ? Shapes[Name] : Json
