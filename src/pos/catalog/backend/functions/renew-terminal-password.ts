/*
 * Gives a till's account a new password and ends its sessions. The account is looked up first,
 * because the permission is asked for the branch where that till stands.
 */
import { replacePassword, signOutEverywhere, terminalSuffix } from '#backend/auth/accounts'
import { service } from '#backend/database/database'
import { refuse, serverFunction } from '#backend/functions/serverFunction'
import type { ServerFunctions } from '@/core/client/schema'
import { makeTerminalPassword } from '../terminalAccounts'

type Entry = ServerFunctions['renew-terminal-password']

export default serverFunction<Entry['body'], Entry['result']>(
  async ({ organizationId, accountId }, { backend, run, requireUser }) => {
    await requireUser()
    const [account] = await backend.database.run<{ email: string; branch_id: string | null }>(
      service,
      `select email, (select branch_id from employee_branches place
         where place.user_id = said.user_id and place.organization_id = said.organization_id limit 1) as branch_id
       from staff.employments said join staff.people on id = user_id
       where said.user_id = $1 and said.organization_id = $2 and is_pos_terminal`,
      [accountId, organizationId],
    )
    // An unknown account is checked with a null branch and refused further down, after the
    // permission.
    await run(`select access.require($1, 'pos', 'pos_can_access_config', $2)`, [
      organizationId,
      account?.branch_id ?? null,
    ])
    // a person's own account is nobody else's to open
    if (!account?.email.endsWith(terminalSuffix(backend))) refuse('Tego terminala już nie ma')

    const password = makeTerminalPassword()
    await replacePassword(backend, accountId, password)
    // Comes after the new password is in place; the other way round, the old one could open
    // another session in between.
    await signOutEverywhere(backend, accountId)
    return { email: account.email, password }
  },
)
