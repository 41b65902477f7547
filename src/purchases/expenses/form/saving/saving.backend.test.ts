/*
 * Runs the real upload and stock receipt against a backend application with a seeded database,
 * over a connection that loses answers. The client module is replaced by an empty object that the
 * test fills once its connection exists. Files are sent until none is left over, then goods are
 * received twice and finally taken back, with the database checked after these steps.
 */
import { afterAll, beforeAll, expect, it, vi } from 'vitest'
import { createApplication } from '#backend/application'
import { service } from '#backend/database/database'
import { twoOrganisations } from '#backend/testing/twoOrganisations'
import { createData } from '@/core/client/data'
import { createFiles } from '@/core/client/files'
import { fromNet, newLine } from '../lines/expenseLine'
import { receiveExpenseToStock } from '../stock/stockReceipt'
import { uploadExpenseAttachments } from './storeFiles'

/**
 * Calls to `vi.mock` are moved above the imports, so the object they use must be hoisted too. It
 * has to stay the same object: the modules under test hold on to it, and `Object.assign` fills it
 * later.
 */
const client = vi.hoisted(() => ({}) as ReturnType<typeof createData> & { files: ReturnType<typeof createFiles> })
vi.mock('@/core/client/backendClient', () => ({ backendClient: client }))

let house: Awaited<ReturnType<typeof twoOrganisations>>
beforeAll(async () => {
  house = await twoOrganisations()
})
// If the setup failed, `house` is undefined and there is nothing to close.
afterAll(() => house?.close())

it('stores the files and the goods of an expense once, whichever answers get lost', async () => {
  const { organization, branch, admin } = house.north
  const [expense, product] = [crypto.randomUUID(), crypto.randomUUID()]
  await house.seed(`
    insert into expenses (id, organization_id, branch_id) values ('${expense}', '${organization}', '${branch}');
    insert into inventory_products (id, organization_id, branch_id, name, unit, current_quantity)
      values ('${product}', '${organization}', '${branch}', 'Cukinia', 'kg', 10)`)
  const application = createApplication(house.backend)
  const answered = new Set<string>()
  // The request is carried out first and only its answer is thrown away, once for each path. The
  // caller sees a network failure although the backend has already done the work, which is the
  // case in which a plain retry would store things twice.
  const send: typeof fetch = async (address, init) => {
    const response = await application.request(address as string, init)
    const what = new URL(address as string).pathname
    if (answered.has(what)) return response
    answered.add(what)
    throw new TypeError('Failed to fetch')
  }
  const connection = await house.connection(admin, 'http://backend', send)
  Object.assign(client, createData(connection), { files: createFiles(connection) })
  vi.spyOn(console, 'error').mockImplementation(() => {})

  let files = ['Faktura łódź 03.2024.pdf', 'Faktura łódź 03.2024.pdf'].map(
    (name) => new File(['%PDF'], name, { type: 'application/pdf' }),
  )
  // Each round sends only the files that the one before reported as not stored; the limit keeps a
  // file that never succeeds from looping forever.
  for (let tries = 0; files.length; tries += 1) {
    expect(tries).toBeLessThan(4)
    files = (await uploadExpenseAttachments(organization, expense, files)).map(({ file }) => file)
  }
  const line = newLine({ description: 'Cukinia', ...fromNet(100, '5') })
  const entries = { expense_date: '2027-01-02', contractor_id: null, invoice_number: 'FV 1' }
  const goods = [{ line, productId: product, quantity: 4 }]
  const receive = (lines: typeof goods) => receiveExpenseToStock(organization, expense, entries, lines)
  // The first answer is lost, so this rejects although the goods may be in; the second call must
  // not add them again.
  await expect(receive(goods)).rejects.toThrow()
  await receive(goods)

  const stored = await house.backend.database.run<{ file_name: string; file_path: string }>(
    service,
    'select file_name, file_path from expense_attachments join files.objects on path = file_path',
  )
  // Two files of the same name must both remain, each as one row; the join leaves out rows without
  // a stored object.
  expect(stored.map(({ file_name }) => file_name)).toEqual(['Faktura łódź 03.2024.pdf', 'Faktura łódź 03.2024.pdf'])
  expect(stored[0]!.file_path).toMatch(new RegExp(`^${organization}/${expense}/Faktura_odz_03_2024_\\d{13}\\.pdf$`))
  const stock = () =>
    house.backend.database.run(
      service,
      'select current_quantity::float8 as stock, last_purchase_price::float8 as price from inventory_products where id = $1',
      [product],
    )
  // 10 kg were there and 4 came in, once. The price is the net amount by quantity: 100 / 4 = 25.
  expect(await stock()).toEqual([{ stock: 14, price: 25 }])
  // left out before the expense was saved again
  await receive([])
  expect(await stock()).toEqual([{ stock: 10, price: null }])
})
