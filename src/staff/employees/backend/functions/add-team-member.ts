import type { ServerFunctions } from '@/core/client/schema'
import { addAccount, asService, cleanEmail, findAccount, isGoodPassword, isShared } from '#backend/auth/accounts'
import { countTry } from '#backend/auth/limits'
import { hashPassword } from '#backend/auth/secrets'
import { service } from '#backend/database/database'
import { refuse, serverFunction } from '#backend/functions/serverFunction'

type Entry = ServerFunctions['add-team-member']

/** The columns of the company's file in which the entries stand. */
const columns = {
  full_name: 'fullName',
  phone: 'phone',
  address_street: 'addressStreet',
  address_city: 'addressCity',
  address_state: 'addressState',
  address_postal_code: 'addressPostalCode',
  address_country: 'addressCountry',
  address_voivodeship: 'addressVoivodeship',
  address_county: 'addressCounty',
  address_municipality: 'addressMunicipality',
  citizenship: 'citizenship',
  position: 'position',
  department: 'department',
  id_number: 'idNumber',
  id_document_type: 'idDocumentType',
  birth_date: 'birthDate',
  pesel: 'pesel',
} as const satisfies Record<string, keyof Entry['body']>

const written = Object.keys(columns).map((column, place) => `${column} = coalesce($${place + 3}, ${column})`)

/**
 * Gives somebody an account and a place in the company. Who has worked with the system before, here or for another company,
 * keeps his account with its password, and the new employer only begins a file of his own.
 */
export default serverFunction<Entry['body'], Entry['result']>(async (body, { backend, run, requireUser }) => {
  const uid = await requireUser()
  const { organizationId, role, password } = body
  // a window from before an update names none
  const branches = [...(body.branchIds ?? [])]
  await run(`select access.require($1, 'employees', 'create')`, [organizationId])
  for (const branch of branches)
    await run(`select access.require($1, 'employees', 'create', $2)`, [organizationId, branch])
  const [reach] = await run<{ everybody: boolean; branches: string[] }>(
    `select $1 = any (access.orgs_with_others('employees', everybody => true)) as everybody,
       access.branches('employees') as branches`,
    [organizationId],
  )
  if (role !== 'member') refuse('Nowy pracownik zaczyna bez uprawnień administratora', 403)
  const fullName = String(body.fullName ?? '').trim()
  if (!fullName) refuse('Podaj imię i nazwisko')
  const email = cleanEmail(body.email)
  if (isShared(backend, email)) refuse('Podaj adres e-mail pracownika')
  if (!isGoodPassword(password)) refuse('Hasło nie spełnia wymagań bezpieczeństwa')
  await countTry(backend, [`employees added by ${uid}`, 200, 60])

  const known = await findAccount(asService(backend), { email })
  const passwordHash = known ? null : await hashPassword(password)
  return backend.database.transaction(service, async (work) => {
    const userId =
      known?.id ?? (await addAccount(work, { email, passwordHash, confirmed: true, fullName, organizationId }))
    if (!userId) refuse('Ten adres e-mail ma już konto')
    const file = [userId, organizationId]
    if (known) {
      const [person] = await work<{ here: boolean; worked: boolean; elsewhere: boolean }>(
        `select exists (select from organization_members where user_id = $1 and organization_id = $2) as here,
           exists (select from staff.employments where user_id = $1) as worked,
           exists (select from staff.employments where user_id = $1 and organization_id = $2
             and coalesce(not last_branches && $3::uuid[], true)) as elsewhere`,
        [...file, reach!.branches],
      )
      if (person!.here) refuse('Osoba z tym adresem e-mail już pracuje w tej firmie')
      // whoever has an account for something else has not been anybody's employee
      if (!person!.worked) refuse('Ten adres e-mail ma już konto')
      // her file with its pay comes back with her, and is not for whoever could not open it while she was here
      if (person!.elsewhere && !reach!.everybody)
        refuse(
          'Ta osoba pracowała już w firmie, w innym lokalu. Przyjmie ją ktoś, kto widzi wszystkich pracowników.',
          403,
        )
      await work('update staff.people set organization_id = coalesce(organization_id, $2) where id = $1', file)
    }
    await work('insert into organization_members (user_id, organization_id) values ($1, $2)', file)
    await work('insert into user_roles (user_id, organization_id) values ($1, $2)', file)
    await work(
      `update staff.employments set employment_status = 'active', ${written.join(', ')}
       where user_id = $1 and organization_id = $2`,
      [...file, ...Object.values(columns).map((name) => (name === 'fullName' ? fullName : body[name] || null))],
    )
    await work(
      `insert into employee_branches (user_id, organization_id, branch_id)
       select $1, $2, branch from unnest($3::uuid[]) branch on conflict do nothing`,
      [...file, branches],
    )
    return { userId, hadAccount: Boolean(known) }
  })
})
