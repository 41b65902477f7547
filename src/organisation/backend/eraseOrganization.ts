import type { Run } from '#backend/database/database'
import { emptyTables } from './emptyTables'

/**
 * Deletes an organisation for good: its data, its files, and the accounts of people who have worked for nobody else. What
 * was begun is finished by the next call. The operator's own invoices to it stay.
 */
export async function eraseOrganization(run: Run, organization: string): Promise<void> {
  // who worked there is asked below
  const people = ['organization_members', 'user_roles', 'staff.employments']
  await emptyTables(run, 'organizations', organization, { except: people })
  await run(
    `delete from auth.users account using staff.employments said
     where said.organization_id = $1 and said.user_id = account.id
       and not exists (select from staff.employments other where user_id = account.id and organization_id <> $1)
       and not exists (select from partners where user_id = account.id)`,
    [organization],
  )
  await run('delete from organizations where id = $1', [organization])
}
