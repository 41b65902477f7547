import type { Backend } from '../backend'
import type { Claims } from '../database/database'
import type { Published } from './published'

type Row = Record<string, unknown>

/**
 * What callers may hear. Answers are kept until rights change somewhere, which is rare beside the changes of rows; all
 * connections of a caller share them.
 */
export class Rights {
  private answers = new Map<string, Promise<unknown>>()

  constructor(private readonly backend: Backend) {}

  forget(): void {
    this.answers = new Map()
  }

  may(claims: Claims, action: 'listen' | 'send', topic: string): Promise<boolean> {
    const key = `${keyOf(claims)} ${action} ${topic}`
    const known = this.answers.get(key) as Promise<boolean> | undefined
    if (known) return known
    const asked = this.backend.database.run<{ may: boolean }>(claims, 'select realtime.may($1, $2)', [action, topic])
    return this.keep(
      key,
      asked.then(([row]) => row!.may),
    )
  }

  /** Those of the rows that the caller may read, each with the columns that the caller may read. */
  async visible(
    claims: Claims,
    table: Published,
    rows: readonly (Row | null)[],
  ): Promise<(row: Row | null) => Row | null> {
    const columns = claims.role === 'service' ? [] : table.columns[claims.role]
    if (columns.length === 0) return () => null
    const keyFor = (row: Row) =>
      `${keyOf(claims)} ${table.name} ${JSON.stringify(table.judged.map((column) => row[column]))}`
    const unknown = new Map<string, Row>()
    /** for each row that is told the columns that stay closed */
    const told = new Map<string, Promise<string[] | null>>()
    for (const row of rows) {
      if (!row) continue
      const key = keyFor(row)
      const known = this.answers.get(key) as Promise<string[] | null> | undefined
      if (known) told.set(key, known)
      else unknown.set(key, row)
    }
    if (unknown.size > 0) {
      const guards = Object.entries(table.guards).map(
        ([column, condition]) => `case when (${condition}) is not true then '${column}' end`,
      )
      const judged = this.backend.database.run<{ closed: string[] | null }>(
        claims,
        // all parts of the text come from the database's own catalogue
        `select case when ${table.rule} then array_remove(array[${guards.join()}]::text[], null) end as closed
         from jsonb_populate_recordset(null::public."${table.name}", $1::text::jsonb) "${table.name}"`,
        [JSON.stringify([...unknown.values()])],
      )
      for (const [place, key] of [...unknown.keys()].entries())
        told.set(
          key,
          this.keep(
            key,
            judged.then((answers) => answers[place]!.closed),
          ),
        )
    }
    const closed = new Map<string, string[]>()
    for (const [key, answer] of told) {
      const columnsOf = await answer
      if (columnsOf) closed.set(key, columnsOf)
    }
    return (row) => {
      const hidden = row && closed.get(keyFor(row))
      if (!hidden) return null
      return Object.fromEntries(columns.map((column) => [column, hidden.includes(column) ? null : row[column]]))
    }
  }

  /** A question that failed is asked again. */
  private keep<Answer>(key: string, answer: Promise<Answer>): Promise<Answer> {
    const { answers } = this
    answers.set(key, answer)
    answer.catch(() => answers.delete(key))
    return answer
  }
}

const keyOf = ({ role, uid, sid }: Claims) => `${role} ${uid} ${sid}`
