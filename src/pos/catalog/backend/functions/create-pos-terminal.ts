/*
 * Opens a sign-in account for a new till of a branch. The caller must be signed in and may
 * configure the POS of that branch; the answer then carries the made-up address and password,
 * while the account itself is given just the hash.
 */
import { terminalSuffix } from '#backend/auth/accounts'
import { hashPassword } from '#backend/auth/secrets'
import { service } from '#backend/database/database'
import { refuse, serverFunction } from '#backend/functions/serverFunction'
import type { ServerFunctions } from '@/core/client/schema'
import { addTerminalAccount, makeTerminalPassword, randomLetters } from '../terminalAccounts'

type Entry = ServerFunctions['create-pos-terminal']

export default serverFunction<Entry['body'], Entry['result']>(
  async ({ organizationId, branchId }, { backend, run, requireUser }) => {
    await requireUser()
    if (!branchId) refuse('Wybierz lokal')
    await run(`select access.require($1, 'pos', 'pos_can_access_config', $2)`, [organizationId, branchId])

    const password = makeTerminalPassword()
    const account = { passwordHash: await hashPassword(password), organizationId, branchId }
    // A falsy result means no account was made, so another address is drawn; the password and its
    // hash stay the same.
    for (;;) {
      const email = `kasa-${randomLetters(6)}${terminalSuffix(backend)}`
      const made = await backend.database.transaction(service, (work) =>
        addTerminalAccount(work, { ...account, email }),
      )
      if (made) return { email, password }
    }
  },
)
