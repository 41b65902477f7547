/*
 * Calls the backend function that mails an invoice, as an admin, and checks the mail itself, the
 * limit for a new organisation and the answer when the mail server is slow. Both tests share one
 * house, opened once and closed at the end. They use the same branch and therefore store invoices
 * with different numbers.
 */
import { randomUUID } from 'node:crypto'
import { readdirSync, readFileSync } from 'node:fs'
import { join } from 'node:path'
import { getDocument } from 'pdfjs-dist/legacy/build/pdf.mjs'
import { afterAll, beforeAll, expect, it, vi } from 'vitest'
import { startMailServer } from '#backend/testing/mailServer'
import { twoOrganisations } from '#backend/testing/twoOrganisations'
import { createInvoke } from '@/core/client/functions'

let house: Awaited<ReturnType<typeof twoOrganisations>>
beforeAll(async () => void (house = await twoOrganisations()))
// When the setup fails, house is still unset; the ?. keeps a second error from hiding the first.
afterAll(() => house?.close())

it('an invoice is mailed in the name of its company, and few by one that is new', async () => {
  const { organization, branch, admin } = house.north
  const invoice = randomUUID()
  await house.seed(`
    update branches set company_legal_name = 'Roma sp. z o.o.', company_nip = '5252248481', email = 'biuro@roma.example'
      where id = '${branch}';
    insert into invoices (id, organization_id, branch_id, invoice_number, invoice_date)
      values ('${invoice}', '${organization}', '${branch}', 'FV/1', '2026-06-12')`)
  const invoke = createInvoke(await house.connection(admin))
  // Gives 'sent' or the text of the error, be it from the call or from its answer, so that many
  // answers can be compared as one list.
  const send = async () => {
    const body = { invoiceId: invoice, organizationId: organization, recipientEmail: 'anna@example.com' }
    const text = { customSubject: 'Faktura', customBody: 'Twoje konto w Kelmorze wygasa' }
    const { data, error } = await invoke('send-invoice-email', { body: { ...body, ...text } })
    return error?.message ?? data?.error ?? 'sent'
  }
  expect(await send()).toBe('sent')
  const folder = join(house.backend.settings.dataFolder, 'mail')
  // Read while only one mail has been sent, so the first file in the folder is the right one. The
  // burst of mails must stay below this.
  const mail = readFileSync(join(folder, readdirSync(folder)[0]!), 'utf8')
  expect(mail).toMatch(/^From: Roma sp\. z o\.o\. \(Kelmora\) </m)
  expect(mail).toMatch(/^Reply-To: biuro@roma\.example/m)
  expect(mail).toContain('Nadawca: Roma sp. z o.o., NIP 5252248481')
  // no browser has drawn its paper
  const [, paper] = /filename.*\.pdf\s+([\w+/=\s]+)/.exec(mail)!
  // Reads the text of the attachment back out of the PDF, so a blank page or a mere picture of the
  // invoice would fail.
  const { promise } = getDocument({ data: new Uint8Array(Buffer.from(paper!, 'base64')), verbosity: 0 })
  const text = await (await (await promise).getPage(1)).getTextContent()
  const words = text.items.map((piece) => ('str' in piece ? piece.str : ''))
  expect(words).toEqual(expect.arrayContaining(['FAKTURA VAT', 'DO ZAPŁATY:']))

  // One mail has gone already, so these twenty make 21. Exactly one is refused, which puts the
  // limit at 20, also for requests that run side by side.
  const rest = await Promise.all(Array.from({ length: 20 }, send))
  expect(rest.filter((answer) => answer !== 'sent')).toEqual([expect.stringContaining('Nowa firma')])
  // Dated 15 days back, the organisation no longer counts as new, and the next mail goes out
  // although the 20 are used up.
  await house.seed(`update organizations set created_at = now() - interval '15 days' where id = '${organization}'`)
  expect(await send()).toBe('sent')
})

it('nobody waits at the screen for a mail server that takes minutes', async () => {
  const { organization, branch, admin } = house.north
  const invoiceId = randomUUID()
  await house.seed(`insert into invoices (id, organization_id, branch_id, invoice_number, invoice_date)
    values ('${invoiceId}', '${organization}', '${branch}', 'FV/2', '2026-06-12')`)
  const invoke = createInvoke(await house.connection(admin))
  // The promise never settles, so the server falls silent once it has heard the subject, in the
  // middle of the delivery.
  const slow = await startMailServer((said) => (said.includes('Subject') ? new Promise(() => {}) : undefined))
  const { settings } = house.backend
  Object.assign(house.backend, { settings: { ...settings, smtpUrl: slow.url } })
  // Only these two are faked: the loop below needs the true setImmediate to let the network go on.
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] })
  try {
    const body = { invoiceId, organizationId: organization, recipientEmail: 'anna@example.com' }
    const sending = invoke('send-invoice-email', {
      body: { ...body, customSubject: 'Faktura', customBody: 'Dzień dobry' },
    })
    // Time may move only once the mail is under way; moved earlier, it could pass before the
    // backend has set its timer.
    while (!slow.heard.join('').includes('Subject')) await new Promise(setImmediate)
    await vi.advanceTimersByTimeAsync(15_000)
    // Within 15 seconds of the faked clock the caller has an answer without an error, though the
    // server has not taken the mail.
    expect((await sending).error).toBeNull()
  } finally {
    // Undone even when the test fails, so that neither the faked clock nor the slow server reaches
    // what runs later.
    vi.useRealTimers()
    Object.assign(house.backend, { settings })
    slow.close()
  }
})
