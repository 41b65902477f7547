/*
 * Sets the invoices written down in the books against three views of them: the product's list,
 * what KSeF holds, and the café's expenses. The company's half runs first and only reads. The
 * café's half first has to fetch its invoices from KSeF, because its expenses, debts and finance
 * report are read after that. Sums are net plus VAT in groszy, so złoty from the product pass
 * through groszy before they are compared.
 */
import { setTimeout as wait } from 'node:timers/promises'
import { groszy, type Invoice, sum } from '../books'
import { given } from '../person'
import type { World } from '../world'

/** What was billed stands in the list of invoices, in KSeF, and among the café's expenses, each with the same sum. */
export async function checkInvoices({ company, cafe, ksef, books }: World, month: string): Promise<void> {
  const sumsOf = (invoices: Invoice[]) => invoices.map(({ number, net, vat }) => [number, net + vat] as const)
  const billed = sumsOf(books.invoices)
  // Pro formas stay in the product's list but are left out of what KSeF must have. A correction
  // has no type and so counts as sent.
  const sent = books.invoices.filter(({ type }) => type !== 'PRO')
  const bought = sumsOf(books.invoices.filter((invoice) => invoice.buyer === cafe.nip))

  const { client } = await company.owner.comesIn()
  const listed = await given(
    client.call('get_organization_invoices_paginated', {
      p_organization_id: company.organization,
      p_limit: 1000,
      p_offset: 0,
    }),
  )
  books.compareEach(
    'list of invoices',
    billed,
    listed.map(({ invoice_number, amount_gross }) => [invoice_number, groszy(amount_gross)]),
  )
  const states = listed.filter(({ invoice_type }) => invoice_type !== 'PRO').map(({ ksef_status }) => ksef_status)
  // The set folds equal states into one: three confirmed invoices give ['confirmed'], while a
  // single one in another state adds a second entry and shows as a difference. With nothing sent,
  // no state is expected at all.
  books.compare('states of the invoices in KSeF', sent.length > 0 ? ['confirmed'] : [], [...new Set(states)])
  const numbers = books.invoices.map(({ number }) => number)
  // Keeps each number that already stood earlier in the list: A, B, A gives A.
  const repeated = numbers.filter((number, index) => numbers.indexOf(number) < index)
  books.compare('numbers that several invoices have', [], repeated)
  const former = numbers.filter((number) => books.formerNumbers.includes(number))
  books.compare('numbers that were given before the company came', [], former)
  // The company's own number is always among them, so KSeF is asked about it even when the books
  // hold nothing sent under it.
  for (const nip of new Set([company.nip, ...sent.map(({ seller }) => seller ?? company.nip)])) {
    const own = sent.filter(({ seller }) => (seller ?? company.nip) === nip)
    books.compareEach(`invoices that KSeF has from ${nip}`, sumsOf(own), ksef.sentBy(nip))
    books.compare(`those that name one which KSeF has not`, [], ksef.namingOutsiders(nip))
  }

  const buyer = (await cafe.owner.comesIn()).client
  // the newest have come since the last night's fetch
  const fetching = { action: 'fetch_invoices', organization_id: cafe.organization } as const
  // Asks at most 50 times with a tenth of a second between, as one answer may leave more to fetch.
  // After the last try the checks go on with whatever has arrived.
  for (let tries = 0; tries < 50; tries++) {
    const { hasMoreNewInvoices } = await given(buyer.invoke('ksef-api', { body: fetching }))
    if (!hasMoreNewInvoices) break
    await wait(100)
  }
  const spent = await given(
    buyer.call('get_organization_expenses_paginated', {
      p_organization_id: cafe.organization,
      p_limit: 1000,
      p_offset: 0,
    }),
  )
  books.compareEach(
    'expenses that the café got from KSeF',
    bought,
    spent.map(({ invoice_number, amount_gross }) => [invoice_number!, groszy(amount_gross)]),
  )
  const owed = await given(buyer.from('b2b_invoices').select(['remaining_amount']).neq('payment_status', 'paid'))
  // The books count each invoice for goods in full, so this holds only while the café has paid
  // nothing towards them.
  books.compare(
    'what the café still owes for deliveries',
    sum(books.invoices.filter(({ goods }) => goods).map(({ net, vat }) => net + vat)),
    sum(owed.map(({ remaining_amount }) => groszy(remaining_amount))),
  )
  const [finance] = await given(
    buyer.call('get_branch_revenue_summary', {
      p_org_id: cafe.organization,
      p_month_start: `${month}-01`,
      p_month_end: `${month}-31`,
    }),
  )
  books.compare(
    'what the café has spent, in its finance report',
    sum(bought.map(([, amount]) => amount)),
    groszy(sum(Object.values(finance!.expenses_by_category).map(({ total }) => total))),
  )
}
