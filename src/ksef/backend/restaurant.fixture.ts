/*
 * Builds a whole restaurant for the KSeF tests: a test database, a temporary data folder, a branch
 * with its company details, an administrator and the sample system. Tests act through the returned
 * functions: connect adds credentials, issue makes invoices, call sends API requests, and tick and
 * later run the jobs. A new branch has no credential until the test links one. Whoever makes a
 * restaurant must close it.
 */
import { randomUUID } from 'node:crypto'
import { mkdtempSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { createApplication } from '#backend/application'
import { signAccessToken } from '#backend/auth/tokens'
import type { Backend } from '#backend/backend'
import { type Claims, service, type Value } from '#backend/database/database'
import { readSettings } from '#backend/settings'
import { testDatabase } from '#backend/testing/database'
import { makeHouse, makePerson } from '#backend/testing/people'
import { createInvoke } from '@/core/client/functions'
import { seal } from '#backend/secrets/secrets'
import type { InvoiceSource } from './document/source'
import fetchJob from './jobs/fetch-from-ksef'
import sendJob from './jobs/send-to-ksef'
import { standInOf } from './standIn/sampleSystem'
import { writeSupplierInvoice } from './standIn/suppliers'

export const NIP = '5252248481'
export const TOKEN = '20260101-EC-secret-token-of-this-test'

/** A restaurant whose branch is connected to a system that the test holds in its hand. */
export async function connectedRestaurant() {
  const folder = mkdtempSync(join(tmpdir(), 'ksef-'))
  const database = await testDatabase()
  const logged: string[] = []
  const backend: Backend = {
    database,
    settings: readSettings({ DATA_FOLDER: folder, SECRET: randomUUID() }),
    log: (_, text) => void logged.push(text),
  }
  // Runs as the service, for set-up and for looking at results; what a user may do is tested
  // through call or issue.
  const run = <Row>(sql: string, values: readonly Value[] = []) => database.run<Row>(service, sql, values)
  const house = await makeHouse(database)
  const office = await makePerson(database, house, 'admin')
  await run(
    `update branches set company_legal_name = 'Piec sp. z o.o.', company_nip = $2, company_address = 'Lipowa 1',
       company_city = 'Warszawa' where id = $1`,
    [house.branch, NIP],
  )
  // Adds a credential and returns its id, but links it to no branch. Each call makes another row,
  // also for the same tax number.
  const connect = async (nip = NIP) => {
    const [made] = await run<{ id: string }>(
      `insert into ksef_credentials (organization_id, nip, name, token, is_sample, default_expense_branch_id)
       values ($1, $2, 'Piec', $3, true, $4) returning id`,
      [house.organization, nip, seal(backend.settings, TOKEN), house.branch],
    )
    return made!.id
  }
  const application = createApplication(backend)
  // Requests go straight into the application object instead of over the network, so no port is
  // opened, while the access token and the routing are still put to use.
  const callAs = async (person: Claims & { uid: string; sid: string }) => {
    const token = await signAccessToken(backend, person.uid, person.sid, 3600)
    const invoke = createInvoke({
      url: 'http://backend',
      key: 'public-key',
      accessToken: () => Promise.resolve(token),
      fetch: async (input, init) => application.request(input as string, init),
    })
    // The body is spread last, so a test can name another organization.
    return async (action: string, body: object = {}) => {
      const { data, error } = await invoke('ksef-api', {
        body: { action, organization_id: house.organization, ...body } as never,
      })
      // A refused request throws, while an answer with success: false comes back as data; tests
      // expect one or the other accordingly.
      if (error) throw new Error(error.message)
      return data as Record<string, unknown>
    }
  }
  // Calls the work of a job directly, so tests need not wait for its schedule.
  const due = (job: typeof sendJob) => job.work({ backend, run, due: new Date() })

  return {
    backend,
    house,
    office,
    logged,
    run,
    connect,
    callAs,
    call: await callAs(office),
    system: await standInOf(backend),
    /** The clock comes to what is due. */
    tick: () => due(sendJob),
    /** Lets the clock come to whatever waits. */
    async later() {
      // Rows without a next attempt stay as they are, as nothing waits there. tick, by contrast,
      // moves no times and sends only what is due already.
      await run('update ksef_outgoing_invoices set next_attempt_at = now() where next_attempt_at is not null')
      await run('update ksef_fetches set next_attempt_at = now()')
      await due(sendJob)
      await due(fetchJob)
    },
    // Issued as the administrator, not as the service, so the database's rules for users apply.
    // The Swedish locale writes a date as 2026-06-01, and the Warsaw time zone keeps the Polish
    // day on a machine that runs in UTC. The one line has 8% tax, so the default net of 100 makes
    // 108 gross; data can override any field of the invoice.
    async issue(data: Record<string, unknown> = {}, net = 100): Promise<string> {
      const [made] = await database.run<{ id: string }>(
        office,
        `select create_invoice_atomic(null, $1::jsonb, $2::jsonb, $3) ->> 'invoice_id' as id`,
        [
          JSON.stringify({
            organization_id: house.organization,
            branch_id: house.branch,
            buyer_name: 'Jan Kot',
            invoice_date: new Date().toLocaleDateString('sv', { timeZone: 'Europe/Warsaw' }),
            ...data,
          }),
          JSON.stringify([
            {
              name: 'Obiad',
              quantity: 1,
              price_net: net,
              vat_rate: '8',
              amount_net: net,
              amount_vat: net * 0.08,
              amount_gross: net * 1.08,
            },
          ]),
          office.uid,
        ],
      )
      return made!.id
    },
    // The connection is closed before the folder is removed.
    async close() {
      await database.close()
      rmSync(folder, { recursive: true, force: true })
    },
  }
}
export type Restaurant = Awaited<ReturnType<typeof connectedRestaurant>>

const party = (name: string, nip: string) => ({ name, nip, address: 'Leśna 5', postal_code: '90-001', city: 'Łódź' })

/** A document that a supplier sends to the restaurant. */
export const supplierXml = (invoice_number: string, net = 100, rest: Partial<InvoiceSource['invoice']> = {}): string =>
  writeSupplierInvoice(
    { ...party('Hurtownia Dąb SA', '1234563218'), account: '61109010140000071219812874' },
    party('Piec sp. z o.o.', NIP),
    [['Mąka', 1, 'kg', net, 23]],
    { invoice_number, invoice_date: '2026-06-01', due_date: '2026-06-15', ...rest },
  )
