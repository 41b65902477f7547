import { countFrom } from '@/organisation/branch/patterns/numbering'
import type { Agenda } from '../agenda'
import type { Invoice } from '../books'
import { issue } from '../catering'
import { today } from '../clock'
import { contractorOf } from '../company/contractors'
import { given } from '../person'
import type { Server } from '../server'
import type { World } from '../world'
import { hotel } from './guestInvoices'

/** How a branch's next ordinary invoice would be called. */
async function nextOf({ company }: World, branch: string) {
  const { client } = await company.owner.comesIn()
  const numbering = await given(client.call('invoice_numbering', { p_branch_id: branch }))
  const { id, next_number } = numbering.find(({ invoice_type }) => invoice_type === 'VAT')!
  return { id, number: next_number! }
}

/** The company has issued invoices this month already: it says how many, and all its branches count on from there. */
async function bringNumber(world: World): Promise<void> {
  const { company, books, tills } = world
  const last = 49
  const { client } = await company.owner.comesIn()
  const usual = await nextOf(world, tills.market.branch.id)
  const counter = client.from('invoice_patterns').update(countFrom(last, today()))
  await given(counter.eq('id', usual.id).select(['id']).single())
  const numbered = (number: number) => usual.number.replace('001', String(number).padStart(3, '0'))
  books.formerNumbers = Array.from({ length: last }, (_, index) => numbered(index + 1))
  for (const { branch } of Object.values(tills)) {
    const next = await nextOf(world, branch.id)
    books.compare(`${branch.name}, its next invoice after the former program's`, numbered(last + 1), next.number)
  }
}

let doubled: Invoice

/** At one till the former program still runs, and has given the next number to an invoice of its own. */
async function doubleNumber(world: World): Promise<void> {
  const { company, books, ksef, tills } = world
  const buyer = await contractorOf(await company.owner.comesIn(), company.organization, hotel)
  const { number } = await nextOf(world, tills.market.branch.id)
  ksef.isTold(books.invoices.find((invoice) => invoice.isOfReceipt)!.number, number)
  doubled = await issue(world, { id: buyer, nip: hotel.nip }, 5, {})
  books.compare('the number that was shown', number, doubled.number)
}

/** KSeF has refused it: it gets another number, and goes once more. */
async function renumber(world: World): Promise<void> {
  const { company, books, tills } = world
  const { client } = await company.owner.comesIn()
  const state = client.from('invoices').select(['ksef_status']).eq('id', doubled.id).single()
  books.compare('an invoice whose number KSeF knows from elsewhere', 'rejected', (await given(state)).ksef_status)
  const { number } = await nextOf(world, tills.market.branch.id)
  const renamed = { p_invoice_id: doubled.id, p_items: null, p_changes: { invoice_number: number } }
  const { error } = await client.call('replace_invoice_items', renamed)
  if (error) throw new Error(error.message)
  doubled.number = number
  const sent = { action: 'send_invoice', organization_id: company.organization, invoice_id: doubled.id } as const
  await given(client.invoke('ksef-api', { body: sent }))
}

/** The owner has a look at the test system, and comes back: what KSeF has it keeps. */
async function tryTestSystem({ company }: World): Promise<void> {
  const { client } = await company.owner.comesIn()
  for (const ksef_environment of ['test', 'prod'] as const) {
    const access = client.from('ksef_credentials').update({ ksef_environment })
    await given(access.eq('nip', company.nip).select(['id']).single())
  }
}

export function planFormerProgram(world: World<Server>, agenda: Agenda): void {
  if (agenda.number === 1) agenda.at('05:14', () => bringNumber(world))
  if (agenda.number === 3) {
    agenda.at('12:10', () => doubleNumber(world))
    // what KSeF was given at half past one, it has judged by now
    agenda.at('14:00', () => world.server.worksOff())
    agenda.at('14:10', () => renumber(world))
    agenda.at('18:10', () => tryTestSystem(world))
  }
}
