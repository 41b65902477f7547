/*
 * Checks against a test database that readInvoiceDocument returns the whole invoice to an
 * administrator and a cashier of the organisation that owns it, and null to the administrator of
 * another. The module under test imports a shared client, which is replaced here by an object that
 * signIn fills for one person at a time. Each read must therefore come after the signIn of the
 * person it is meant for.
 */
import { randomUUID } from 'node:crypto'
import { afterAll, beforeAll, expect, it, vi } from 'vitest'
import { type Person, twoOrganisations } from '#backend/testing/twoOrganisations'
import { createData } from '@/core/client/data'
import { readInvoiceDocument } from './readInvoice'

/**
 * vi.mock is moved above the imports, so the object it hands out has to be hoisted as well, or it
 * would not exist yet when the factory runs.
 */
const client = vi.hoisted(() => ({}))
vi.mock('@/core/client/backendClient', () => ({ backendClient: client }))

let house: Awaited<ReturnType<typeof twoOrganisations>>
beforeAll(async () => {
  house = await twoOrganisations()
})
// The optional call covers a setup that failed before house was assigned.
afterAll(() => house?.close())

/**
 * Changes the client in place, because readInvoice already holds a reference to this very object.
 */
async function signIn(person: Person) {
  Object.assign(client, createData(await house.connection(person)))
}

it('brings office and till all that the paper says, and nothing to others', async () => {
  const { organization, branch, admin, employee } = house.north
  const cashier = await employee({ pos: ['pos_can_access_sales'] })
  const order = randomUUID()
  await house.seed(`insert into pos_orders (id, organization_id, branch_id, order_number)
    values ('${order}', '${organization}', '${branch}', 1)`)
  // The invoice is made under the cashier's own identity, not through seed. Its header carries no
  // total; the 21.6 expected below is the sum of two lines of 10.8.
  const [row] = await house.backend.database.run<{ made: { invoice_id: string } }>(
    { role: 'authenticated', ...cashier },
    'select create_invoice_atomic(null, $1, $2, $3) as made',
    [
      JSON.stringify({
        organization_id: organization,
        branch_id: branch,
        pos_order_id: order,
        buyer_name: 'Jan Gęś',
        invoice_number: 'FV/1',
        invoice_date: '2027-01-02',
      }),
      JSON.stringify(
        ['Zupa', 'Wino'].map((name) => ({
          name,
          quantity: 1,
          price_net: 10,
          vat_rate: '8',
          amount_net: 10,
          amount_vat: 0.8,
          amount_gross: 10.8,
        })),
      ),
      cashier.uid,
    ],
  )
  // Written to the branch after the invoice was made, and expected below under branch, not among
  // the invoice's own fields.
  await house.seed(`update branches set company_bank_account = '12' where id = '${branch}'`)
  for (const person of [admin, cashier]) {
    await signIn(person)
    expect(await readInvoiceDocument(row!.made.invoice_id)).toMatchObject({
      amount_gross: 21.6,
      buyer_name: 'Jan Gęś',
      contractor: null,
      branch: { company_bank_account: '12' },
      items: [{ name: 'Zupa' }, { name: 'Wino' }],
      advances: [],
    })
  }
  // The other organisation's administrator must get null, not an error.
  await signIn(house.south.admin)
  expect(await readInvoiceDocument(row!.made.invoice_id)).toBeNull()
})
