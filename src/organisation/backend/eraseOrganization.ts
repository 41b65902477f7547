import type { Run } from '#backend/database/database'
import { deleteInPieces, emptyTables } from './emptyTables'

/** At once; each is looked for in every table that names people. */
const ACCOUNTS = 50

/** Orders between its own branches, with a company that is gone as well, and what it has never sent. */
const ofNobodyElse = `$1 in (seller_org_id, buyer_org_id) and (
  not exists (select from organizations where id in (seller_org_id, buyer_org_id) and id <> $1)
  or sent_at is null and shipped_at is null
    and $1 = case order_type when 'delivery_note' then seller_org_id else buyer_org_id end)`

/**
 * Deletes an organisation for good: its data, its files, and the accounts of people who have worked for nobody else. What
 * was begun is finished by the next call. The operator's own invoices to it stay, and so do the orders of companies that it
 * has traded with.
 */
export async function eraseOrganization(run: Run, organization: string): Promise<void> {
  await run(
    `update inter_org_orders set status = 'cancelled' where status in ('sent', 'confirmed') and $1 in (seller_org_id, buyer_org_id)`,
    [organization],
  )
  await deleteInPieces(run, 'inter_org_orders', ofNobodyElse, organization)
  // who worked there is asked below
  const people = ['organization_members', 'user_roles', 'staff.employments']
  await emptyTables(run, 'organizations', organization, { except: people })
  const nobodysElse = `select user_id from staff.employments said
    where organization_id = $1
      and not exists (select from staff.employments other where user_id = said.user_id and organization_id <> $1)
      and not exists (select from partners where user_id = said.user_id)`
  // some are guests of other companies, whose cards stay theirs
  await run(
    `update auth.users set app_metadata = app_metadata || '{"guest": true}' where id in (${nobodysElse}) and id in (
       select user_id from loyalty_customers customer join loyalty_memberships on customer_id = customer.id)`,
    [organization],
  )
  const accounts = `delete from auth.users where id in (
    select id from auth.users where id in (${nobodysElse}) and not app_metadata ? 'guest' limit ${ACCOUNTS}) returning 1`
  while ((await run(accounts, [organization])).length === ACCOUNTS);
  await run('delete from organizations where id = $1', [organization])
}

/** Those whose time has come, of the ones that the condition names; one that cannot go holds up no other. */
export async function eraseOrganizations(run: Run, which: string): Promise<void> {
  const due = await run<{ id: string }>(
    `select id from organizations where deletion_scheduled_at <= now() and ${which}`,
  )
  const failures: unknown[] = []
  for (const { id } of due) await eraseOrganization(run, id).catch((error: unknown) => failures.push(error))
  if (failures.length) throw new AggregateError(failures, failures.map(String).join('; '))
}
