/*
 * Fills a test database with organisations and people directly through SQL, with the service
 * claims. A house comes first, because the rows of a person point to its organisation and branch.
 * What makePerson returns can be handed to run as claims, so that a test asks with that person's
 * rights.
 */
import { randomUUID } from 'node:crypto'
import { type Claims, type Database, service } from '../database/database'

export interface House {
  organization: string
  branch: string
}

/**
 * Builds the statement from the row's keys: { id, name } becomes (id, name) values ($1, $2). Table
 * and column names go into the text unquoted, so they must come from code; the values travel apart
 * from it.
 */
const insert = async (database: Database, table: string, row: Record<string, unknown>): Promise<void> => {
  const columns = Object.keys(row)
  const places = columns.map((_, index) => `$${index + 1}`)
  const values = Object.values(row) as string[]
  await database.run(service, `insert into ${table} (${columns.join(', ')}) values (${places.join(', ')})`, values)
}

/** An active organisation with one branch. */
export async function makeHouse(database: Database, name = 'Pizzeria'): Promise<House> {
  const [organization, branch] = [randomUUID(), randomUUID()]
  await insert(database, 'organizations', { id: organization, name, status: 'active' })
  await insert(database, 'branches', { id: branch, organization_id: organization, name })
  return { organization, branch }
}

/**
 * Somebody who works in the house and has passed every step of the sign-in: an administrator, or an employee with these
 * flags in these modules, as in { pos: ['pos_can_access_sales'] }.
 */
export async function makePerson(
  database: Database,
  { organization, branch }: House,
  rights: 'admin' | Record<string, string[]>,
): Promise<Claims & { uid: string; sid: string }> {
  const [uid, sid] = [randomUUID(), randomUUID()]
  const belongs = { user_id: uid, organization_id: organization }
  await insert(database, 'auth.users', { id: uid, email: `${uid}@example.com`, email_confirmed_at: new Date() })
  await insert(database, 'staff.people', {
    id: uid,
    full_name: `Person ${uid.slice(0, 4)}`,
    organization_id: organization,
  })
  await insert(database, 'organization_members', belongs)
  await insert(database, 'user_roles', { ...belongs, role: rights === 'admin' ? 'admin' : 'member' })
  await insert(database, 'employee_branches', { ...belongs, branch_id: branch })
  // An administrator gets no rows here, the role has to suffice. For { pos:
  // ['pos_can_access_sales'] } one row is written with has_access and that flag true, so a flag
  // must be the name of a column.
  for (const [module_name, flags] of rights === 'admin' ? [] : Object.entries(rights)) {
    const granted = Object.fromEntries(['has_access', ...flags].map((flag) => [flag, true]))
    await insert(database, 'user_permissions', { ...belongs, module_name, ...granted })
  }
  // The session is verified for this organisation and for 24 hours from now.
  await insert(database, 'auth.sessions', {
    id: sid,
    user_id: uid,
    opened_by: 'password',
    code_passed_at: new Date(),
    verified_until: new Date(Date.now() + 24 * 3600_000),
    verified_for: organization,
  })
  return { role: 'authenticated', uid, sid }
}
