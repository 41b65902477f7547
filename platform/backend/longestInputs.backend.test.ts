/*
 * Sends very large or awkward inputs and measures how long a small read has to wait meanwhile.
 * Each entry of the table prepares its data and gives back a function that sends it; the test
 * starts that function and reads one branch again and again until it has ended. All entries share
 * one house and the admin of its north organisation, so what one stores is there for the next. The
 * last test uses the south organisation to check how much a new company may write.
 */
import { randomUUID } from 'node:crypto'
import { deflateSync } from 'node:zlib'
import { afterAll, beforeAll, expect, it } from 'vitest'
import { createData } from '@/core/client/data'
import { createFiles } from '@/core/client/files'
import { createInvoke } from '@/core/client/functions'
import { createApplication } from './application'
import { twoOrganisations } from './testing/twoOrganisations'

let house: Awaited<ReturnType<typeof twoOrganisations>>
let admin: Awaited<ReturnType<typeof house.connection>>
beforeAll(async () => {
  house = await twoOrganisations()
  admin = await house.connection(house.north.admin)
})
afterAll(() => house?.close())

/** Grey points without end in a small file; nothing checks its sums before it is unfolded. */
function hugePicture(side: number): Blob {
  // A PNG part is its length, name, content and checksum; the four bytes for the checksum stay
  // zero.
  const part = (name: string, content: Buffer) => {
    const length = Buffer.alloc(4)
    length.writeUInt32BE(content.length)
    return Buffer.concat([length, Buffer.from(name), content, Buffer.alloc(4)])
  }
  const head = Buffer.from([0, 0, 0, 0, 0, 0, 0, 0, 8, 6, 0, 0, 0])
  head.writeUInt32BE(side, 0)
  head.writeUInt32BE(side, 4)
  // Each row has one filter byte and four bytes per point: a side of 10,000 gives 40,001 × 10,000,
  // about 400 million bytes, which shrink well because all are zero.
  const points = deflateSync(Buffer.alloc((side * 4 + 1) * side))
  const signature = Buffer.from([0x89, 0x50, 0x4e, 0x47, 0x0d, 0x0a, 0x1a, 0x0a])
  return new Blob([signature, part('IHDR', head), part('IDAT', points), part('IEND', Buffer.alloc(0))], {
    type: 'image/png',
  })
}

/**
 * The line is put between quotes in the SQL as it is, so it must not contain an apostrophe.
 */
async function storeInvoice(line: string): Promise<string> {
  const { organization, branch } = house.north
  const id = randomUUID()
  await house.seed(`
    insert into invoices (id, organization_id, branch_id, invoice_number, invoice_date)
      values ('${id}', '${organization}', '${branch}', 'FV/${id}', '2026-06-12');
    insert into invoice_items (invoice_id, organization_id, name, quantity, price_net, vat_rate, amount_net, amount_vat,
      amount_gross, before_correction) values ('${id}', '${organization}', '${line}', 1, 1, '23', 1, 0.23, 1.23, false)`)
  return id
}

const mail = (invoiceId: string) =>
  createInvoke(admin)('send-invoice-email', {
    body: {
      invoiceId,
      organizationId: house.north.organization,
      recipientEmail: 'anna@example.com',
      customSubject: 'Faktura',
      customBody: 'Dzień dobry',
    },
  })

/**
 * The second @ at the very end makes it false, so a check may have to read through all the dots
 * first: 64,000 gives 64,003 characters.
 */
const address = (bytes: number) => `a@${'.a'.repeat(bytes / 2)}@`

/** Each is prepared first, and then sent while the till works. */
const longest: Record<string, () => Promise<() => Promise<unknown>>> = {
  // A guest has no connection, so this one goes to the application directly.
  async 'a false address of a guest'() {
    const application = createApplication(house.backend)
    const request = { method: 'POST', body: JSON.stringify({ email: address(64_000) }) }
    return async () => application.request('/auth/v1/recover', request)
  },
  async 'a false new address'() {
    const body = { action: 'change_own_email' as const, newEmail: address(1_000_000) }
    return () => createInvoke(admin)('change-email', { body })
  },
  async 'a false receiver of an invoice'() {
    const invoiceId = await storeInvoice('Zupa')
    const body = { invoiceId, organizationId: house.north.organization, recipientEmail: address(1_000_000) }
    return () => createInvoke(admin)('send-invoice-email', { body: { ...body, customSubject: '', customBody: '' } })
  },
  async 'an invoice with an endless line'() {
    const invoice = await storeInvoice('a'.repeat(150_000))
    return () => mail(invoice)
  },
  async 'a logo of a hundred million points'() {
    const { organization, branch } = house.north
    const path = `${organization}/${branch}/logo.png`
    // The upload has to succeed, or the mail would have no huge logo to deal with and the
    // measurement would prove nothing.
    expect((await createFiles(admin)('branch-logos').upload(path, hugePicture(10_000))).error).toBeNull()
    await house.seed(`update branches set logo_url = 'branch-logos/${path}' where id = '${branch}'`)
    const invoice = await storeInvoice('Zupa')
    return () => mail(invoice)
  },
  async 'a folder of slashes'() {
    const folder = `${'/'.repeat(5_000_000)}a`
    return () => createFiles(admin)('branch-logos').list(folder)
  },
  async 'a list of two million texts'() {
    const numbers = Array<string>(2_000_000).fill('1')
    // The async function turns the awaited query into a real promise, on which the test calls
    // finally.
    return async () => await createData(admin).from('contractors').select(['id']).in('nip', numbers)
  },
  async 'a text that fills a request'() {
    const row = { organization_id: house.north.organization, company_name: 'Młyn', notes: ' '.repeat(9_000_000) }
    return async () => await createData(admin).from('contractors').insert(row)
  },
}

it.each(Object.entries(longest))('%s keeps no till waiting', async (_, prepare) => {
  // Preparing may take long, as with packing the picture, and is therefore kept out of the
  // measured time.
  const send = await prepare()
  const read = async () => await createData(admin).from('branches').select(['id']).eq('id', house.north.branch)
  let isOver = false
  let longestWait = 0
  // The flag is set whether sending succeeds or fails, so the loop below ends in both cases.
  const sent = send().finally(() => (isOver = true))
  // At least one read is measured, even when sending is over at once.
  do {
    const began = performance.now()
    // A read that was refused would come back quickly and hide a wait, so the branch itself has to
    // arrive.
    expect((await read()).data).toHaveLength(1)
    // what keeps the thread busy also holds this pause up
    await new Promise((resolve) => setTimeout(resolve, 5))
    longestWait = Math.max(longestWait, performance.now() - began)
  } while (!isOver)
  // What the sending gives back is not looked at, so a refusal given as a result is fine, but a
  // rejected promise fails the test.
  await sent
  expect(longestWait).toBeLessThan(1500)
})

it('a new company fills a gigabyte with what it writes, and no more', async () => {
  const { organization } = house.south
  const own = createData(await house.connection(house.south.admin))
  const write = async (letters: number) =>
    (
      await own
        .from('contractors')
        .insert({ organization_id: organization, company_name: 'Młyn', notes: 'a'.repeat(letters) })
    ).error
  expect(await write(2 ** 20)).toBeNull()
  // Setting the count to 1024 megabytes spares the test from really writing a gigabyte.
  await house.seed(`update files.received set megabytes = 1024 where organization_id = '${organization}'`)
  // Once the count is full, ten letters are refused just like a whole megabyte.
  for (const letters of [2 ** 20, 10]) expect(await write(letters)).toMatchObject({ status: 413, code: '54000' })
  // The count stays full; only the company's age changes, and at 15 days the same small write
  // passes.
  await house.seed(`update organizations set created_at = now() - interval '15 days' where id = '${organization}'`)
  expect(await write(10)).toBeNull()
})
