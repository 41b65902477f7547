import type { Backend } from '../backend'
import { type Claims, nobody } from '../database/database'
import type { Published } from './published'

type Row = Record<string, unknown>

/** What one caller may hear. Answers are kept until rights change somewhere, which is rare beside the changes of rows. */
export class Rights {
  private answers = new Map<string, boolean>()
  claims: Claims = nobody

  constructor(private readonly backend: Backend) {}

  forget(): void {
    this.answers = new Map()
  }

  async may(action: 'listen' | 'send', topic: string): Promise<boolean> {
    const { answers } = this
    const key = `${action} ${topic}`
    const known = answers.get(key)
    if (known !== undefined) return known
    const [row] = await this.backend.database.run<{ may: boolean }>(this.claims, 'select realtime.may($1, $2)', [
      action,
      topic,
    ])
    answers.set(key, row!.may)
    return row!.may
  }

  /** Those of the rows that the caller may read, each with the columns that the caller may read. */
  async visible(table: Published, rows: readonly (Row | null)[]): Promise<(row: Row | null) => Row | null> {
    const { answers, claims } = this
    const columns = claims.role === 'service' ? [] : table.columns[claims.role]
    if (columns.length === 0) return () => null
    const keyOf = (row: Row) => `${table.name} ${JSON.stringify(table.judged.map((column) => row[column]))}`
    const unknown = new Map<string, Row>()
    for (const row of rows) if (row && !answers.has(keyOf(row))) unknown.set(keyOf(row), row)
    if (unknown.size > 0) {
      const judged = await this.backend.database.run<{ seen: boolean }>(
        claims,
        // both parts of the text come from the database's own catalogue
        `select coalesce(${table.rule}, false) as seen
         from jsonb_populate_recordset(null::public."${table.name}", $1::text::jsonb) "${table.name}"`,
        [JSON.stringify([...unknown.values()])],
      )
      for (const [place, key] of [...unknown.keys()].entries()) answers.set(key, judged[place]!.seen)
    }
    return (row) =>
      row && answers.get(keyOf(row)) ? Object.fromEntries(columns.map((column) => [column, row[column]])) : null
  }
}
