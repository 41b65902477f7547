import { randomInt } from 'node:crypto'
import { addAccount } from '#backend/auth/accounts'
import type { Run } from '#backend/database/database'

// somebody types this on a tablet: nothing that is read as something else, and few changes of the keyboard
const letters = 'abcdefghjkmnpqrstuvwxyz'
const digits = '23456789'
const random = (length: number, signs: string) => Array.from({ length }, () => signs[randomInt(signs.length)]).join('')

export const randomLetters = (length: number): string => random(length, letters)

export const makeTerminalPassword = (): string =>
  [
    random(1, letters).toUpperCase() + random(3, letters),
    random(4, letters),
    random(4, letters),
    random(4, digits),
  ].join('-')

/** What everybody does who shares a till. Settings, reports and approvals are for people with accounts of their own. */
const rights = [
  'has_access',
  'can_view',
  'can_create',
  'can_edit',
  'pos_can_access_sales',
  'pos_can_access_kitchen',
  'pos_can_access_customer',
  'pos_can_access_tables',
  'pos_can_access_reservations',
  'pos_can_manage_reservations',
]

interface TerminalAccount {
  email: string
  passwordHash: string
  organizationId: string
  branchId: string
}

/** Adds the account of a shared till; null when the address is taken. Belongs into a transaction. */
export async function addTerminalAccount(
  run: Run,
  { email, passwordHash, organizationId, branchId }: TerminalAccount,
): Promise<string | null> {
  const [branch] = await run<{ name: string }>('select name from branches where id = $1', [branchId])
  const fullName = `Terminal POS – ${branch!.name}`
  const id = await addAccount(run, { email, passwordHash, confirmed: true, fullName, organizationId, isTerminal: true })
  if (!id) return null
  const member = [organizationId, id]
  await run('insert into organization_members (organization_id, user_id) values ($1, $2)', member)
  await run('insert into user_roles (organization_id, user_id) values ($1, $2)', member)
  await run('insert into employee_branches (organization_id, user_id, branch_id) values ($1, $2, $3)', [
    ...member,
    branchId,
  ])
  await run(
    `insert into user_permissions (organization_id, user_id, module_name, ${rights.join(', ')})
     values ($1, $2, 'pos', ${rights.map(() => 'true').join(', ')})`,
    member,
  )
  return id
}
