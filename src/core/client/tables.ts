import type { Json, Tables } from './schema'
import type { TableName } from './selection'

export type Row<Name extends TableName> = Tables[Name]['row']

/** A new row. What may be empty or fills itself may be left out; what only the backend writes must be. */
export type Insert<Name extends TableName> = string extends Tables[Name]['closed']['add']
  ? `Only the backend adds rows to ${Name}`
  : NewRow<Tables[Name]['row'] & Tables[Name]['secret'], Tables[Name]['filled'], Tables[Name]['closed']['add']>

/** The columns to change, with their new values. */
export type Update<Name extends TableName> = string extends Tables[Name]['closed']['change']
  ? `Only the backend changes rows of ${Name}`
  : Changes<Tables[Name]['row'] & Tables[Name]['secret'], Tables[Name]['closed']['change']>

type Flat<Type> = { [Key in keyof Type]: Type[Key] }
type Closed<Columns> = { [Column in Columns & string]?: never }

type Optional<Columns, Filled> = {
  [Column in keyof Columns]: null extends Columns[Column] ? Column : Column extends Filled ? Column : never
}[keyof Columns]

type NewRow<Columns, Filled, Shut> = Flat<
  { [Column in Exclude<keyof Columns, Optional<Columns, Filled> | Shut>]: Given<Columns[Column]> } & {
    [Column in Exclude<Optional<Columns, Filled>, Shut>]?: Given<Columns[Column]>
  } & Closed<Shut>
>

type Changes<Columns, Shut> = Flat<{ [Column in Exclude<keyof Columns, Shut>]?: Given<Columns[Column]> } & Closed<Shut>>

/** Lists may be read-only on their way out, and JSON may be any record, also one with a declared interface. */
export type Given<Value> = Json extends Value ? Value | object : Value extends (infer Item)[] ? readonly Item[] : Value
