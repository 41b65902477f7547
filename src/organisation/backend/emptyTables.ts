import { DatabaseError, type Run } from '#backend/database/database'

/** Whoever sells meanwhile waits for no longer than about this. */
const MOMENT_MS = 50
const [FEWEST, MOST] = [20, 2000]

interface Owned {
  table: string
  column: string
}

/** Deletes the rows of a table for which the condition holds with the id as $1. */
export async function deleteInPieces(run: Run, table: string, condition: string, id: string): Promise<void> {
  // the partitions of the files share their places, but not their names
  const key = table === 'files.objects' ? 'bucket, path' : 'ctid'
  const piece = `delete from ${table} where (${key}) in (select ${key} from ${table} where ${condition} limit $2)
    returning 1`
  // an order takes far longer to go than an entry of a log
  let [size, left] = [100, true]
  while (left) {
    const began = performance.now()
    left = (await run(piece, [id, size])).length === size
    const took = performance.now() - began
    size = Math.round(Math.min(Math.max((size * MOMENT_MS) / Math.max(took, 1), size / 4, FEWEST), size * 2, MOST))
  }
}

/**
 * Deletes what belongs to one organisation or branch, a piece at a time, so that years of sales hold nobody else up. What
 * was begun is finished by the next call.
 */
export async function emptyTables(
  run: Run,
  owner: 'organizations' | 'branches',
  id: string,
  { except = [] }: { except?: string[] } = {},
): Promise<void> {
  let tables = await run<Owned>(
    `select conrelid::regclass::text as "table", quote_ident(attname) as "column"
     from pg_constraint join pg_attribute on attrelid = conrelid and attnum = conkey[1]
     where confrelid = $1::regclass and contype = 'f' and confdeltype = 'c' and conparentid = 0
       -- secrets go with the row itself
       and has_table_privilege(conrelid, 'delete')
       and conrelid <> all ($2::text[]::regclass[])
     -- a branch or a shift takes its sales along, or changes each of them, in one statement: many rows go before the few
     -- that they refer to
     order by pg_relation_size(conrelid) desc, 1, 2`,
    [owner, except],
  )
  for (let before = Infinity; tables.length > 0 && tables.length < before;) {
    before = tables.length
    const waiting: Owned[] = []
    for (const owned of tables)
      try {
        await deleteInPieces(run, owned.table, `${owned.column} = $1`, id)
      } catch (error) {
        // other rows still refer to these: they have their turn after them
        if (!(error instanceof DatabaseError) || error.code !== '23503') throw error
        waiting.push(owned)
      }
    tables = waiting
  }
}
