/*
 * Opens an organization for an existing user or for a new account made along with it. Input is
 * checked and the password hashed first. One transaction then finds or adds the owner, opens the
 * organization and logs the deed, so a failure on the way leaves no account without its company.
 */
import { addAccount, cleanEmail, isShared } from '#backend/auth/accounts'
import { hashPassword } from '#backend/auth/secrets'
import { service } from '#backend/database/database'
import { Refusal } from '#backend/refusal'
import { refuse, serverFunction } from '#backend/functions/serverFunction'
import type { ServerFunctions } from '@/core/client/schema'
import { requireOperator } from '#backend/functions/requireOperator'

type Entry = ServerFunctions['admin-create-organization']

const SHORTEST_PASSWORD = 8

export default serverFunction<Entry['body'], Entry['result']>(async (body, context) => {
  const { backend } = context
  const operator = await requireOperator(context)
  const name = String(body.organizationName ?? '').trim()
  if (!name) refuse('Podaj nazwę organizacji')
  const { existingUserId } = body
  const password = String(body.adminPassword ?? '')
  const fullName = String(body.adminName ?? '').trim()
  // An existing user takes precedence: the name, address and password sent along are then neither
  // checked nor used.
  const email = existingUserId ? '' : cleanEmail(body.adminEmail)
  if (!existingUserId) {
    if (!fullName) refuse('Podaj imię i nazwisko')
    if (isShared(backend, email)) refuse('Podaj adres e-mail osoby, a nie terminala')
    if (password.length < SHORTEST_PASSWORD || password.length > 500)
      refuse(`Hasło musi mieć co najmniej ${SHORTEST_PASSWORD} znaków`)
  }
  // Done ahead of the transaction, so that none stays open while the hash is computed.
  const passwordHash = existingUserId ? null : await hashPassword(password)
  return backend.database.transaction(service, async (run) => {
    // Only a confirmed account counts. The share lock keeps its rows from being changed or deleted
    // by others until the organization is open.
    const [known] = existingUserId
      ? await run<{ id: string; organization_id: string | null }>(
          `select people.id, people.organization_id from staff.people join auth.users account using (id)
           where people.id = $1 and email_confirmed_at is not null for share`,
          [existingUserId],
        )
      : []
    if (existingUserId && !known) throw new Refusal(409, 'P0002', 'Tego konta już nie ma')
    const owner = known?.id ?? (await addAccount(run, { email, passwordHash, confirmed: true, fullName }))
    // addAccount gives no id back when the address is taken, and the operator is told to pick that
    // user instead.
    if (!owner) throw new Refusal(409, '23505', 'Ten adres e-mail ma już konto, więc wybierz istniejącego użytkownika.')
    const [opened] = await run<{ id: string }>('select open_organization($1, $2) as id', [
      owner,
      { organization_name: name },
    ])
    // whoever works elsewhere goes on there until he chooses the new company himself
    if (known?.organization_id)
      await run('update staff.people set organization_id = $2 where id = $1', [owner, known.organization_id])
    await run(`select access.log_deed('created', $1, $2)`, [opened!.id, operator])
    return { organizationId: opened!.id }
  })
})
