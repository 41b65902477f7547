/*
 * Takes sign-up, partner registration and the forgetting of old sign-ins through the application's
 * server code in one process, against a test database. The browser is played by stubbed globals:
 * fetch hands its requests straight to the server, and localStorage is a Map. Mails are read as
 * files from a temporary folder, and the links in them are followed to confirm an address. Both
 * tests share that database and folder, and they start the background jobs by hand.
 */
import { randomUUID } from 'node:crypto'
import { mkdtempSync, readdirSync, readFileSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { afterAll, beforeAll, expect, it, vi } from 'vitest'
import { createApplication } from '#backend/application'
import type { Backend } from '#backend/backend'
import { type Database, type Run, service } from '#backend/database/database'
import { readSettings } from '#backend/settings'
import { testDatabase } from '#backend/testing/database'
import mailOperator from '@/operator/backend/jobs/mail-operator-messages'
import forgetSignIns from './backend/jobs/forget-sign-ins'

/**
 * The backend gets this folder as DATA_FOLDER, and its outgoing mail turns up in the subfolder
 * where mailTo looks.
 */
const folder = mkdtempSync(join(tmpdir(), 'kelmora-sign-up-'))
const origin = 'http://localhost:4700'
const password = 'Zupa-Pomidorowa-7'
const company = { nip: '5252248481', name: 'Roma', regon: '525224848', city: 'Warszawa', postal_code: '00-238' }
let database: Database
let backend: Backend

/** A browser with the application's own page; what it asks goes to the server in this process. */
beforeAll(async () => {
  database = await testDatabase()
  const settings = readSettings({
    DATA_FOLDER: folder,
    SECRET: randomUUID(),
    OPERATOR_EMAIL: 'operator@kelmora.example',
  })
  backend = { database, settings, log: () => {} }
  const server = createApplication(backend)
  const kept = new Map<string, string>()
  // The page address carries plan=pos, which the operator's mail has to name later as the chosen
  // plan.
  vi.stubGlobal('window', { location: new URL(`${origin}/auth?tab=signup&plan=pos`), addEventListener: () => {} })
  vi.stubGlobal('localStorage', {
    getItem: (key: string) => kept.get(key) ?? null,
    setItem: (key: string, value: string) => void kept.set(key, value),
    removeItem: (key: string) => void kept.delete(key),
  })
  vi.stubGlobal('fetch', (address: string, init: RequestInit) => server.request(address.slice(origin.length), init))
})
afterAll(async () => {
  vi.unstubAllGlobals()
  // If beforeAll failed before there was a database, nothing is to be closed, and the folder still
  // has to go.
  await database?.close()
  rmSync(folder, { recursive: true, force: true })
})

/** The newest e-mail, once there are so many. */
const mailTo = (email: string, count = 1) =>
  vi.waitFor(() => {
    // waitFor tries again after a throw, so a mail folder that does not exist yet is one more
    // reason to wait.
    const files = readdirSync(join(folder, 'mail')).filter((name) => name.includes(email))
    expect(files.length).toBeGreaterThanOrEqual(count)
    // The last name in sort order counts as the newest, which holds as long as the file names sort
    // by time of writing.
    return readFileSync(join(folder, 'mail', files.sort().at(-1)!), 'utf8')
  })

async function follow(mail: string): Promise<void> {
  const link = new URL(mail.match(/http:\S+\/token\/link\?\S+/)![0])
  // The key moves from the link's query into the body of a POST, which goes to the bare path.
  const body = new URLSearchParams({ key: link.searchParams.get('key')! })
  await fetch(`${origin}${link.pathname}`, { method: 'POST', body })
}

const read: Run = (sql, values) => database.run(service, sql, values)

it('opens a company with what the form told, and credits the partner whose link is still good', async () => {
  // Loaded here and not at the top, because static imports run before beforeAll: a module that
  // looks at window or localStorage while loading would find neither.
  const { registerPartner } = await import('./partner/partners')
  const { signUp } = await import('./account/signUp')
  const registration = { email: 'partner@example.com', password: 'osiem888', full_name: 'Piotr', company_name: '' }
  expect(await registerPartner(registration)).toEqual({ success: true })
  // No condition is needed while this is the only partner.
  const [partner] = await read(`update partners set status = 'active' returning referral_code, company_name`)
  expect(partner).toEqual({ referral_code: expect.stringMatching(/^P[0-9A-Z]{8,11}$/), company_name: null })

  // -1 puts the expiry an hour into the past, 1 an hour ahead. The lapsed code earns nothing and
  // stays in localStorage; the good one is gone after the sign-up.
  for (const [email, hours] of [
    ['late@example.com', -1],
    ['anna@example.com', 1],
  ] as const) {
    localStorage.setItem('partner_referral_code', partner!.referral_code as string)
    localStorage.setItem('partner_referral_expiry', new Date(Date.now() + hours * 3600_000).toISOString())
    await signUp(email, password, 'Anna Nowak', '600 700 800', company)
    expect(localStorage.getItem('partner_referral_code')).toBe(hours > 0 ? null : partner!.referral_code)
    // once more, as when the e-mail is late: the browser has given the code away by now
    if (hours > 0) await signUp(email, password, 'Anna Nowak', '600 700 800', company)
    // the operator hears of it while the account still waits for its confirmation
    await vi.waitFor(async () =>
      expect(await read(`select from operator_messages where told ->> 'email' = $1`, [email])).toHaveLength(1),
    )
    await mailOperator.work({ backend, run: read, due: new Date() })
    const news = await mailTo('operator@kelmora.example')
    for (const line of ['Firma: Roma', `E-mail: ${email}`, 'Wybrany pakiet: POS']) expect(news).toContain(line)
    // on another device: what the browser knew, the server knows
    await follow(await mailTo(email))
  }
  // Three sign-ups, two messages: repeating the second address adds none.
  expect(await read('select from operator_messages')).toHaveLength(2)
  expect(
    await read(
      `select profile.full_name, organization.name, organization.nip, organization.city
       from organizations organization join organization_members member on member.organization_id = organization.id
       join profiles profile on profile.id = member.user_id where profile.email = $1`,
      ['anna@example.com'],
    ),
  ).toEqual([{ full_name: 'Anna Nowak', name: 'Roma', nip: company.nip, city: 'Warszawa' }])
  expect(await read('select customer_email from partner_referrals')).toEqual([{ customer_email: 'anna@example.com' }])

  // whoever has an account becomes a partner with it, and nobody else learns that there is one
  const anna = { email: 'anna@example.com', password: 'osiem888', full_name: 'Anna Nowak' }
  // The answer is the same as for an unknown address. The partner row appears only after the
  // mailed link is followed, so the list is at first unchanged.
  expect(await registerPartner(anna)).toEqual({ success: true })
  const partners = () => read('select email from partners order by email')
  expect(await partners()).toEqual([{ email: registration.email }])
  await follow(await mailTo(anna.email, 2))
  expect(await partners()).toEqual([{ email: anna.email }, { email: registration.email }])
})

it('forgets after 90 days when and from where somebody signed in', async () => {
  for (const past of [89, 91]) {
    // 89 and 91 lie on either side of the limit, so one row of each table has to survive. The
    // inserts select from staff.people and add nothing if it is empty.
    const when = `now() - make_interval(days => ${past})`
    await read(
      `insert into auth_logins (user_id, platform, created_at) select id, 'web', ${when} from staff.people limit 1`,
    )
    await read(`insert into login_attempts (user_id, success, verification_method, latitude, longitude, created_at)
      select id, true, 'location', 52.2, 21, ${when} from staff.people limit 1`)
  }
  await forgetSignIns.work({ backend, run: read, due: new Date() })
  expect(
    await read(`select (select count(*)::integer from auth_logins) as sign_ins,
      (select count(*)::integer from login_attempts) as places`),
  ).toEqual([{ sign_ins: 1, places: 1 }])
})
