import { randomInt } from 'node:crypto'
import { terminalSuffix } from '#backend/auth/accounts'
import { hashPassword } from '#backend/auth/secrets'
import { service } from '#backend/database/database'
import { refuse, serverFunction } from '#backend/functions/serverFunction'
import type { ServerFunctions } from '@/core/client/schema'
import { addTerminalAccount } from '../terminalAccounts'

type Entry = ServerFunctions['create-pos-terminal']

// somebody types this on a tablet: nothing that is read as something else, and few changes of the keyboard
const letters = 'abcdefghjkmnpqrstuvwxyz'
const digits = '23456789'
const random = (length: number, signs: string) => Array.from({ length }, () => signs[randomInt(signs.length)]).join('')

const makePassword = () =>
  [
    random(1, letters).toUpperCase() + random(3, letters),
    random(4, letters),
    random(4, letters),
    random(4, digits),
  ].join('-')

export default serverFunction<Entry['body'], Entry['result']>(
  async ({ organizationId, branchId }, { backend, run, requireUser }) => {
    await requireUser()
    if (!branchId) refuse('Wybierz lokal')
    await run(`select access.require($1, 'pos', 'pos_can_access_config', $2)`, [organizationId, branchId])

    const password = makePassword()
    const account = { passwordHash: await hashPassword(password), organizationId, branchId }
    for (;;) {
      const email = `kasa-${random(6, letters)}${terminalSuffix(backend)}`
      const made = await backend.database.transaction(service, (work) =>
        addTerminalAccount(work, { ...account, email }),
      )
      if (made) return { email, password }
    }
  },
)
