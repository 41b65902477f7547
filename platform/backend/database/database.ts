/** On whose behalf a statement runs. The row rules read these. */
export interface Claims {
  role: 'anon' | 'authenticated' | 'service'
  /** the signed-in user */
  uid: string | null
  /** the sign-in session, which knows the steps that the user has passed */
  sid: string | null
  /** the organisation in which the user's page works, as it says itself: it opens nothing */
  organization?: string | undefined
}

export const service: Claims = { role: 'service', uid: null, sid: null }
export const nobody: Claims = { role: 'anon', uid: null, sid: null }

export type Value = string | number | boolean | null | Date | Uint8Array | readonly unknown[] | object

/** Runs one statement; its text never holds a value from outside, values travel as $1, $2, … */
export type Run = <Row = Record<string, unknown>>(sql: string, values?: readonly Value[]) => Promise<Row[]>

export interface Database {
  /**
   * One statement as one transaction in one round trip. Its plan is kept, so its text should repeat. The column named in
   * asBytes comes as bytes in UTF-8: a large text that is only passed on is not read on its way.
   */
  run<Row = Record<string, unknown>>(
    claims: Claims,
    sql: string,
    values?: readonly Value[],
    asBytes?: string,
  ): Promise<Row[]>
  /** Several statements in one transaction; an exception rolls all of it back. */
  transaction<Result>(claims: Claims, work: (run: Run) => Promise<Result>): Promise<Result>
  /**
   * Calls back for each notification on the channel until the returned function is called. After a lost connection it is
   * heard again by itself, and `missed` is told.
   */
  listen(channel: string, heard: (payload: string) => void, missed?: () => void): Promise<() => Promise<void>>
  close(): Promise<void>
}

/** A refusal of the database, with PostgreSQL's own code. */
export class DatabaseError extends Error {
  constructor(
    message: string,
    readonly code: string,
    readonly details: string | null = null,
    readonly hint: string | null = null,
    readonly constraint: string | null = null,
  ) {
    super(message)
  }
}
