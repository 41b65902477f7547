/*
 * Lets two devices work on one invoice at the same moment: both correct it, one changes it while
 * the other sends it, or both send it. Every contest issues a fresh invoice, so rounds do not
 * disturb each other. Afterwards the owner's session or the KSeF of this run is asked what
 * remained, and that is compared with what the outcome of the contest allows.
 */
import { randomUUID } from 'node:crypto'
import { issueInvoice, openCorrection } from '../invoice'
import { given } from '../person'
import { type Contest, refusing } from './Contest'

/**
 * Shared by both contests that send, so together they get eight invoices in one run, however many
 * rounds there are.
 */
let sent = 0
/** KSeF takes only so many one by one. */
const most = 8

async function correctTwice(contest: Contest): Promise<void> {
  const { world, books } = contest
  const original = await issueInvoice(world)
  const { items, store } = await openCorrection(world, original.id)
  // Spread last into each line, so the correction takes the whole invoice down to nothing.
  const left = { quantity: 0, amount_net: 0, amount_vat: 0, amount_gross: 0 }
  const lines = items.map(({ name, vat_rate }) => ({
    name,
    unit: 'szt',
    price_net: 10,
    price_gross: null,
    vat_rate,
    ...left,
  }))
  // The id is made when the call starts, so the two devices store two different corrections and
  // not one correction twice.
  const correct = () => () => store(randomUUID(), lines)
  const what = 'one invoice is corrected on two devices'
  await contest.win(what, correct(), correct())
  const { client } = await world.company.owner.comesIn()
  const corrections = await given(client.from('invoices').select(['id']).eq('corrected_invoice_id', original.id))
  books.compare(what, 1, corrections.length)
}

/** KSeF has what the invoice says, whoever was first. */
async function changeWhileSending(contest: Contest): Promise<void> {
  // Counted before it is compared: the eighth passes, the ninth and later ones return without
  // issuing an invoice.
  if ((sent += 1) > most) return
  const { world, books } = contest
  const { id, number } = await issueInvoice(world)
  const { client } = await world.company.owner.comesIn()
  const line = { name: 'Chleb', unit: 'szt', quantity: 2, price_net: 10, price_gross: null, vat_rate: '5' }
  const send = refusing(() =>
    client.invoke('ksef-api', {
      body: { action: 'send_invoice', organization_id: world.company.organization, invoice_id: id },
    }),
  )
  const what = 'an invoice is changed while it goes to KSeF'
  const [, changed] = await contest.meet(what, send, () =>
    client.call('replace_invoice_items', {
      p_invoice_id: id,
      p_items: [{ ...line, amount_net: 20, amount_vat: 1, amount_gross: 21 }],
    }),
  )
  // Sent once more when the two are through, so that KSeF can be asked about the invoice even if
  // the first sending was refused.
  await send()
  // The change makes it 2 × 10 net and 1 of tax, so 21_00 in the smallest unit. If the change was
  // refused, the 10_50 of the issued invoice must have arrived.
  books.compare(what, changed.done ? 21_00 : 10_50, world.ksef.sentBy(world.company.nip).get(number))
}

/** Two people press the same button. */
async function sendTwice(contest: Contest): Promise<void> {
  if ((sent += 1) > most) return
  const { world, books } = contest
  const { id, number, net, vat } = await issueInvoice(world)
  const { client } = await world.company.owner.comesIn()
  const body = { action: 'send_invoice', organization_id: world.company.organization, invoice_id: id } as const
  const send = refusing(() => client.invoke('ksef-api', { body }))
  const what = 'an invoice is sent to KSeF on two devices'
  await contest.meet(what, send, send)
  await send()
  const { ksef_status } = await given(client.from('invoices').select(['ksef_status']).eq('id', id).single())
  // Amount and status are compared together: KSeF must hold the gross sum, and our own row must
  // say that it was confirmed.
  books.compare(what, [net + vat, 'confirmed'], [world.ksef.sentBy(world.company.nip).get(number), ksef_status])
}

export const invoices = [correctTwice, changeWhileSending, sendTwice]
