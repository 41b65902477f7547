import { randomInt } from 'node:crypto'
import { terminalSuffix } from '#backend/auth/accounts'
import { hashPassword } from '#backend/auth/secrets'
import { service } from '#backend/database/database'
import { refuse, serverFunction } from '#backend/functions/serverFunction'
import { isPasswordValid } from '@/auth/passwordRules'
import type { ServerFunctions } from '@/core/client/schema'
import { addTerminalAccount } from '../terminalAccounts'

type Entry = ServerFunctions['create-pos-terminal']

/** Somebody types this on a tablet: nothing that is read as something else, no change of the keyboard but for a few signs. */
const signs = 'abcdefghjkmnpqrstuvwxyz23456789'
const random = (length: number) => Array.from({ length }, () => signs[randomInt(signs.length)]).join('')

function makePassword(): string {
  const password = `${random(1).toUpperCase()}${random(3)}-${random(4)}-${random(4)}-${random(4)}`
  return isPasswordValid(password) ? password : makePassword()
}

export default serverFunction<Entry['body'], Entry['result']>(
  async ({ organizationId, branchId }, { backend, run, requireUser }) => {
    await requireUser()
    if (!branchId) refuse('Wybierz lokal')
    await run(`select access.require($1, 'pos', 'pos_can_access_config', $2)`, [organizationId, branchId])

    const password = makePassword()
    const account = { passwordHash: await hashPassword(password), organizationId, branchId }
    for (;;) {
      const email = `kasa-${random(6)}${terminalSuffix(backend)}`
      const made = await backend.database.transaction(service, (work) =>
        addTerminalAccount(work, { ...account, email }),
      )
      if (made) return { email, password }
    }
  },
)
