import { service } from '#backend/database/database'
import type { FunctionContext } from '#backend/functions/serverFunction'
import { refuse } from '#backend/functions/serverFunction'
import { parseKsefInvoiceXml } from '../../reader/parseKsefInvoiceXml'
import type { ContractorMapping, FetchedInvoices } from '../../serverFunctions'
import { book, type Choice, type Purchase } from '../booking/book'
import { findMapping } from '../booking/mapping'
import { paymentOf, settledIn, signalsOf } from '../booking/reading'
import { advanceFetch, beginFetch, makesExpenses, type Range } from '../fetching/fetch'
import { purchaseRow } from '../fetching/purchase'
import { type Credential, readCredential, withKsef } from '../system/connection'
import { type Organisation, ownCredential, requireKsef, told } from './caller'

interface FetchBody {
  ksef_credential_id?: string
  date_from?: string
  date_to?: string
  auto_create_expenses?: boolean
}

const DAY = 86_400_000
const MOST_DAYS = 90
const dayStart = (day: string) => Date.parse(`${day}T00:00:00Z`)

function rangeOf({ date_from: first, date_to: last }: FetchBody): Range | null {
  if (!first) return null
  const from = new Date(dayStart(first))
  // the days are Poland's, and a day more does no harm: nothing comes twice
  const until = new Date(Math.max(dayStart(last ?? first) + 2 * DAY, from.getTime()))
  if (Number.isNaN(from.getTime() + until.getTime())) return refuse('Podaj daty jako RRRR-MM-DD.')
  if (until.getTime() - from.getTime() > (MOST_DAYS + 2) * DAY) return refuse(`Wybierz najwyżej ${MOST_DAYS} dni.`)
  return { from: new Date(from.getTime() - DAY), until }
}

const WAIT = 20_000
const pause = (milliseconds: number) => new Promise((resolve) => setTimeout(resolve, milliseconds))

interface State {
  is_done: boolean
  status: string
  fresh: boolean
  new: number
  skipped: number
  expenses: number
  problem: string | null
  invoices: FetchedInvoices['invoices']
}

/** How far a fetch is. What it brought is told once. */
async function tell({ backend }: FunctionContext, id: string): Promise<State> {
  const [state] = await backend.database.run<State>(
    service,
    `with told as (update ksef_fetches set told_at = now() where id = $1 and is_done and told_at is null returning id)
     select is_done, log.status, exists (select from told) as fresh, invoices_success as new, invoices_skipped as skipped,
       expenses_created as expenses, log.error_message as problem,
       (select coalesce(jsonb_agg(jsonb_build_object('ksef_reference_number', ksef_reference_number, 'invoice_number',
          invoice_number)), '[]') from ksef_invoices invoice where invoice.ksef_credential_id = known.ksef_credential_id
          and synced_at >= known.created_at and exists (select from told)) as invoices
     from ksef_fetches known join ksef_sync_log log on log.id = log_id where known.id = $1`,
    [id],
  )
  return state!
}

export async function fetchInvoices(
  body: Organisation & FetchBody,
  context: FunctionContext,
): Promise<FetchedInvoices> {
  const organisation = await requireKsef(body, context)
  const { backend } = context
  const credentials: Credential[] = body.ksef_credential_id
    ? [await ownCredential(context, organisation, body.ksef_credential_id)]
    : await allCredentials(context, organisation)
  const range = rangeOf(body)
  const fetches = await Promise.all(
    credentials.map((credential) =>
      beginFetch(backend, credential, range, makesExpenses(credential) && body.auto_create_expenses !== false),
    ),
  )
  const until = Date.now() + WAIT
  await Promise.all(
    fetches.map(async (id) => {
      for (let rest = 500; ; rest = Math.min(rest * 1.5, 4000)) {
        const problem = await advanceFetch(backend, id)
        const [state] = await backend.database.run<{ ends: boolean }>(
          service,
          'select is_done or next_attempt_at > now() as ends from ksef_fetches where id = $1',
          [id],
        )
        if (problem || state?.ends || Date.now() + rest > until) return
        // a package that is ordered is often ready at once
        await pause(rest)
      }
    }),
  )
  const states = await Promise.all(fetches.map((id) => tell(context, id)))
  return report(states, credentials)
}

async function allCredentials({ backend }: FunctionContext, organisation: string): Promise<Credential[]> {
  const rows = await backend.database.run<{ id: string }>(
    service,
    'select id from ksef_credentials where organization_id = $1 and is_active order by created_at',
    [organisation],
  )
  return Promise.all(rows.map(({ id }) => readCredential(backend, id)))
}

function report(states: State[], credentials: Credential[]): FetchedInvoices {
  const sum = (name: 'new' | 'skipped' | 'expenses') =>
    states.reduce((total, state) => total + (state.fresh ? state[name] : 0), 0)
  const problems = states.flatMap(({ problem }, place) =>
    problem ? [states.length > 1 ? `${credentials[place]!.name}: ${problem}` : problem] : [],
  )
  const failed = states.some(({ status }) => status === 'failed')
  const isOpen = states.some(({ is_done }) => !is_done)
  const message = [...problems, isOpen && !failed && 'Faktury jeszcze idą z KSeF. Reszta pojawi się na liście sama.']
    .filter(Boolean)
    .join(' ')
  return {
    success: !failed,
    ...(failed && { error: problems.join(' ') }),
    newInvoices: sum('new'),
    skippedExisting: sum('skipped'),
    expenses_created: sum('expenses'),
    // whoever is told to wait does not ask again at once
    hasMoreNewInvoices: isOpen && problems.length === 0,
    remainingNewInvoices: 0,
    ...(message && { message }),
    invoices: states.flatMap(({ invoices }) => invoices),
  }
}

/** A purchase invoice that the caller may see, with its document. */
async function purchase(
  body: Organisation,
  condition: 'id' | 'ksef_reference_number',
  value: string,
  context: FunctionContext,
): Promise<Purchase & { raw_xml: string }> {
  const organisation = await requireKsef(body, context)
  const [row] = await context.run<{ purchase: Purchase }>(
    `select to_jsonb(known) as purchase from ksef_invoices known where organization_id = $1 and ${condition}::text = $2`,
    [organisation, value],
  )
  const found = row?.purchase ?? refuse('Tej faktury już nie ma.', 404)
  if (found.raw_xml) return { ...found, raw_xml: found.raw_xml }
  const credential = await ownCredential(
    context,
    organisation,
    found.ksef_credential_id ?? refuse('Tej integracji KSeF już nie ma.'),
  )
  const { xml } = await withKsef(context.backend, credential, ({ client }) =>
    client.invoices.getInvoice(found.ksef_reference_number),
  )
  await context.backend.database.run(
    service,
    `update ksef_invoices set (net_amount, vat_amount, gross_amount, currency_code, exchange_rate, gross_in_currency, raw_xml) = (
       select net_amount, vat_amount, gross_amount, currency_code, exchange_rate, gross_in_currency, raw_xml
       from jsonb_populate_record(null::ksef_invoices, $2::jsonb)) where id = $1`,
    [found.id, JSON.stringify(await purchaseRow(context.backend, found.ksef_reference_number, xml))],
  )
  return { ...found, raw_xml: xml }
}

export const readDocument = (body: Organisation & { ksef_reference_number: string }, context: FunctionContext) =>
  told(async () => {
    const { raw_xml } = await purchase(body, 'ksef_reference_number', body.ksef_reference_number, context)
    return { success: true, xml: raw_xml }
  })

export const lookUpMapping = (body: Organisation & { ksef_invoice_id: string }, context: FunctionContext) =>
  told(async () => {
    const invoice = await purchase(body, 'id', body.ksef_invoice_id, context)
    const read = parseKsefInvoiceXml(invoice.raw_xml)!
    const signals = signalsOf(read)
    const mapping = await findMapping(context.backend, invoice, signals)
    return {
      success: true,
      mapping: mapping as never,
      signals,
      xml_payment: paymentOf(read),
      settled_amount: settledIn(read),
    }
  })

/** Money that goes to another account than last time may go to a stranger. */
async function accountWarning({ backend }: FunctionContext, invoice: Purchase): Promise<string | null> {
  const account = (xml: string | null) => parseKsefInvoiceXml(xml)?.payment.bankAccount.replace(/\D/g, '') ?? ''
  const now = account(invoice.raw_xml)
  if (!now) return null
  const [last] = await backend.database.run<{ xml: string }>(
    service,
    `select raw_xml as xml from ksef_invoices where organization_id = $1 and seller_nip = $2 and id <> $3
       and raw_xml like '%NrRB%' order by issue_date desc limit 1`,
    [invoice.organization_id, invoice.seller_nip, invoice.id],
  )
  return last && account(last.xml) && account(last.xml) !== now
    ? 'Na tej fakturze jest inny rachunek bankowy niż na poprzedniej tego dostawcy. Sprawdź go, zanim zapłacisz.'
    : null
}

export const createExpense = (
  body: Organisation & { ksef_invoice_id: string; expense_data: Choice },
  context: FunctionContext,
) =>
  told(async () => {
    const invoice = await purchase(body, 'id', body.ksef_invoice_id, context)
    const { expense_data: choice } = body
    for (const branch of new Set([choice.branch_id, ...(choice.splits ?? []).map(({ branch_id }) => branch_id)]))
      // whoever may add expenses there may also make one of an invoice
      await context.run(
        `select case when $1 = any (access.orgs_with('expenses', 'create')) and $2 = any (access.branches('expenses'))
           then access.require($1, 'expenses', 'create', $2)
           else access.require($1, 'invoices_ksef', 'access', $2) end`,
        [invoice.organization_id, branch],
      )
    const { expense_id, was_linked } = await book(context.backend, invoice, choice, context.caller.uid ?? null)
    const warning = await accountWarning(context, invoice)
    return {
      success: true,
      expense: { id: expense_id },
      was_linked,
      raw_xml: invoice.raw_xml,
      ...(warning && { bank_account_warning: warning }),
    }
  })

const MAPPED = [
  'contractor_nip',
  'contractor_name',
  'default_branch_id',
  'default_category_id',
  'default_payment_status',
  'default_payment_method',
  'default_branch_splits',
  'ksef_credential_id',
  'recipient_nip',
  'recipient_identifier',
]

export async function saveMapping(body: Organisation & { mapping: ContractorMapping }, context: FunctionContext) {
  const organisation = await requireKsef(body, context)
  if (!/^\d{10}$/.test(body.mapping.contractor_nip)) return { success: false, error: 'NIP dostawcy to 10 cyfr.' }
  // the caller's own rights decide, also over what the mapping refers to
  const [saved] = await context.run<{ is_new: boolean }>(
    `with known as (
       select stored.id from ksef_contractor_mappings stored
       join jsonb_populate_record(null::ksef_contractor_mappings, $2::jsonb) written using (contractor_nip)
       where stored.organization_id = $1 and (stored.ksef_credential_id, stored.recipient_nip, stored.recipient_identifier)
         is not distinct from (written.ksef_credential_id, written.recipient_nip, written.recipient_identifier))
     insert into ksef_contractor_mappings (organization_id, ${MAPPED.join(', ')})
     select $1, ${MAPPED.join(', ')} from jsonb_populate_record(null::ksef_contractor_mappings, $2::jsonb)
     on conflict (organization_id, ksef_credential_id, contractor_nip, recipient_nip, recipient_identifier) do update set
       ${MAPPED.slice(1, 7)
         .map((column) => `${column} = excluded.${column}`)
         .join(', ')}, is_active = true, updated_at = now()
     returning not exists (select from known) as is_new`,
    [organisation, JSON.stringify(body.mapping)],
  )
  return { success: true, action: saved!.is_new ? ('created' as const) : ('updated' as const) }
}
