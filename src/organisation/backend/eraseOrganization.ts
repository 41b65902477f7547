import { DatabaseError, type Run } from '#backend/database/database'

const PIECE = 2000

interface Owned {
  table: string
  column: string
}

/** Deletes the organisation's rows of one table, a piece at a time: years of sales hold nobody else up. */
async function empty(run: Run, { table, column }: Owned, organization: string): Promise<void> {
  // the partitions of the files share their places, but not their names
  const key = table === 'files.objects' ? 'bucket, path' : 'ctid'
  const piece = `delete from ${table} where (${key}) in (select ${key} from ${table} where ${column} = $1 limit ${PIECE})
    returning 1`
  while ((await run(piece, [organization])).length === PIECE);
}

/** Empties the tables; what other rows still refer to has its turn after them. */
async function emptyAll(run: Run, tables: Owned[], organization: string): Promise<void> {
  const waiting: Owned[] = []
  for (const owned of tables)
    try {
      await empty(run, owned, organization)
    } catch (error) {
      if (!(error instanceof DatabaseError) || error.code !== '23503') throw error
      waiting.push(owned)
    }
  if (waiting.length > 0 && waiting.length < tables.length) await emptyAll(run, waiting, organization)
}

/**
 * Deletes an organisation for good: its data, its files, and the accounts of people who have worked for nobody else. What
 * was begun is finished by the next call. The operator's own invoices to it stay.
 */
export async function eraseOrganization(run: Run, organization: string): Promise<void> {
  const tables = await run<Owned>(
    `select conrelid::regclass::text as "table", quote_ident(attname) as "column"
     from pg_constraint join pg_attribute on attrelid = conrelid and attnum = conkey[1]
     where confrelid = 'organizations'::regclass and contype = 'f' and confdeltype = 'c' and conparentid = 0
       -- secrets go with the organisation itself
       and has_table_privilege(conrelid, 'delete')
       -- who worked there is asked below
       and conrelid not in ('organization_members'::regclass, 'user_roles'::regclass, 'staff.employments'::regclass)
     order by 1, 2`,
  )
  await emptyAll(run, tables, organization)
  await run(
    `delete from auth.users account using staff.employments said
     where said.organization_id = $1 and said.user_id = account.id
       and not exists (select from staff.employments other where user_id = account.id and organization_id <> $1)
       and not exists (select from partners where user_id = account.id)`,
    [organization],
  )
  await run('delete from organizations where id = $1', [organization])
}
