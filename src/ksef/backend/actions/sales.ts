/*
 * Serves a user's requests about sales invoices in KSeF: sending one or several, refreshing a
 * status, and giving back the receipt or the document. An action first finds its invoices through
 * visible, with the context's own run, and sending also passes requireSender; later database work
 * here runs as service, so those checks have to come first. Sending puts a submission in the queue
 * and then pushes it on, either while the user waits or in a task that outlives the answer. Checks
 * that fail before told call refuse with a status code, while the later ones answer with an error
 * text.
 */
import type { Backend } from '#backend/backend'
import { service } from '#backend/database/database'
import type { FunctionContext } from '#backend/functions/serverFunction'
import { refuse } from '#backend/functions/serverFunction'
import { credentialOf } from '../sending/prepare'
import { fetchReceipt } from '../sending/receipt'
import { type Outcome, stateOf } from '../sending/explain'
import { advance, sendAndWait } from '../sending/send'
import type { Submission } from '../sending/submission'
import { type Credential, readCredential, withKsef } from '../system/connection'
import { type Organisation, organisationOf, told } from './caller'

interface Known extends Outcome {
  id: string
  invoice_type: string
  number: string | null
}

/** The invoices that the caller may see. */
async function visible(
  body: Organisation,
  ids: readonly string[],
  { run, requireUser }: FunctionContext,
): Promise<Known[]> {
  await requireUser()
  // An id that is unknown or belongs to another organisation is left out of the result without an
  // error. visibleOne turns that gap into a 404, while sendInvoices works on whatever remains. The
  // aliases give the row the field names that Outcome and Known use.
  return run<Known>(
    `select id, invoice_type, ksef_status as status, ksef_status_description as description, ksef_invoice_reference as number
     from invoices where organization_id = $1 and id = any ($2::uuid[])`,
    [organisationOf(body), [...ids]],
  )
}

/** Whoever only views an invoice does not issue it: what KSeF has taken can never be taken back. */
async function requireSender(invoices: readonly Known[], { run }: FunctionContext): Promise<void> {
  // Looks for counterexamples: invoices that the caller may neither issue nor edit in both their
  // organisation and their branch. "is not true" lets a null comparison, such as that of a null
  // branch, count as no right. The select names no columns, but even an empty row object is
  // truthy, so a single such invoice refuses the whole batch. An empty list finds nothing and
  // passes.
  const [refused] = await run(
    `select from invoices where id = any ($1::uuid[])
       and not access.may_issue(organization_id, branch_id)
       and (organization_id = any (access.orgs_with('invoices', 'edit')) and branch_id = any (access.branches('invoices'))) is not true`,
    [invoices.map(({ id }) => id)],
  )
  if (refused) refuse('Nie masz prawa wystawiać faktur. Poproś o nie administratora.', 403)
}

async function visibleOne(body: Organisation & { invoice_id: string }, context: FunctionContext): Promise<Known> {
  const [invoice] = await visible(body, [body.invoice_id], context)
  return invoice ?? refuse('Tej faktury już nie ma.', 404)
}

const pause = (seconds: number) => new Promise((resolve) => setTimeout(resolve, seconds * 1000))

/**
 * Gives back the id of the submission, which advance and sendAndWait need. The delay goes to the
 * database function as seconds counted from the database's own clock.
 */
async function queue({ backend }: FunctionContext, invoice: Known, afterSeconds = 0): Promise<string> {
  // a branch without an integration is said at once
  await credentialOf(backend, invoice.id)
  // PostgreSQL carries out the update in the "with" part although the select doesn't read from it.
  // Resetting the status and queueing are one statement, so neither can take effect without the
  // other. The status list keeps an invoice that has moved on in the meantime from falling back to
  // pending.
  const [queued] = await backend.database.run<{ id: string }>(
    service,
    `with waiting as (
       update invoices set (ksef_status, ksef_status_description, ksef_processing_code, ksef_processing_description) =
         ('pending', null, null, null) where id = $1 and ksef_status in ('not_sent', 'draft', 'rejected', 'error'))
     select access.queue_for_ksef($1, now() + make_interval(secs => $2)) as id`,
    [invoice.id, afterSeconds],
  )
  return queued!.id
}

/**
 * A pending invoice doesn't count as there, so asking again takes it through queue once more.
 */
const isThere = ({ status }: Outcome) => status === 'sending' || status === 'sent' || status === 'confirmed'

/** Whether the invoice goes with a receipt whose number is still to be printed; a printer that fails is not waited for. */
async function awaitsReceipt({ backend }: FunctionContext, { id }: Known): Promise<boolean> {
  // The age limit bounds the wait: 20 seconds after the invoice was created the answer turns
  // false, with or without a receipt number. Null notes make the containment test null, and "is
  // not true" reads that as a number still to come.
  const [row] = await backend.database.run<{ awaits: boolean }>(
    service,
    `select fp and pos_order_id is not null and created_at > now() - interval '20 seconds'
       and (ksef_notes @> '[{"key": "NumerParagonu"}]') is not true as awaits from invoices where id = $1`,
    [id],
  )
  return row?.awaits ?? false
}

async function sendInBackground(context: FunctionContext, invoice: Known, submission: string): Promise<void> {
  // Asks once a second. The loop needs no counter, because the 20 seconds in the query end it.
  while (await awaitsReceipt(context, invoice)) await pause(1)
  await sendAndWait(context.backend, submission, invoice.id)
}

export async function sendInvoice(
  body: Organisation & { invoice_id: string; in_background?: boolean },
  context: FunctionContext,
) {
  // Visibility is settled before the right to issue, so somebody who can't see the invoice gets a
  // 404 and not a 403.
  const invoice = await visibleOne(body, context)
  await requireSender([invoice], context)
  if (invoice.invoice_type === 'PRO') return { success: false, error: 'Pro forma nie idzie do KSeF.' }
  return told(async () => {
    if (isThere(invoice))
      return { success: true, ...(invoice.status === 'confirmed' && { auto_status: invoice.status }) }
    // the till asks for each of its invoices; everybody can read what the test system has
    if (body.in_background) {
      // With a test credential that has automatic sending off, a background request reports
      // success and queues nothing. The same invoice sent in the foreground skips this check and
      // is queued.
      const { is_production, auto_send_enabled } = await credentialOf(context.backend, invoice.id)
      if (!is_production && !auto_send_enabled) return { success: true }
    }
    // the clock leaves it alone until its receipt is printed
    const waits = body.in_background && (await awaitsReceipt(context, invoice))
    // The 30 seconds outlast the 20 that awaitsReceipt allows. For an invoice made 5 seconds ago
    // the wait ends within about 15 more, well before the queued time comes.
    const submission = await queue(context, invoice, waits ? 30 : 0)
    if (body.in_background) {
      // Not awaited, so the till gets its answer at once. Without the catch, a failure here would
      // be an unhandled rejection, as no caller holds this promise.
      sendInBackground(context, invoice, submission).catch((error: Error) =>
        context.backend.log('error', error.message),
      )
      return { success: true }
    }
    // A rejection still answers success: true, so the caller has to look at auto_status. For the
    // remaining states, a description becomes the error unless the invoice is sent; without a
    // description the answer is a plain success.
    const { status, description } = await sendAndWait(context.backend, submission, invoice.id)
    if (status === 'confirmed') return { success: true, auto_status: 'confirmed' as const }
    if (status === 'rejected')
      return { success: true, auto_status: 'rejected' as const, auto_error: description ?? undefined }
    return status === 'sent' || !description ? { success: true } : { success: false, error: description }
  })
}

export async function sendInvoices(body: Organisation & { invoice_ids: readonly string[] }, context: FunctionContext) {
  const invoices = await visible(body, body.invoice_ids, context)
  await requireSender(invoices, context)
  const waiting: [Known, string][] = []
  // A set, so that one cause shared by many invoices is told once.
  const problems = new Set<string>()
  for (const invoice of invoices) {
    // Pro formas and invoices already there are passed over silently: they add neither to
    // sent_count nor to the problems.
    if (invoice.invoice_type === 'PRO' || isThere(invoice)) continue
    // told wraps each invoice separately, so a failure it turns into an error answer leaves the
    // loop free to queue the rest.
    const answer = await told(async () => {
      waiting.push([invoice, await queue(context, invoice)])
      return { success: true }
    })
    if ('error' in answer) problems.add(answer.error)
  }
  // Runs on after the answer has gone. The first pass advances the submissions in order, the
  // second comes back to them two seconds later. A stuck one ends the whole task, and this task
  // then leaves those after it alone.
  void (async () => {
    for (const [, submission] of waiting) if ((await advance(context.backend, submission)).isStuck) return
    // by then KSeF has numbered most of them
    await pause(2)
    for (const [, submission] of waiting) if ((await advance(context.backend, submission, true)).isStuck) return
  })().catch((error: Error) => context.backend.log('error', error.message))
  const error = [...problems].join(' ')
  // Fails only if nothing was queued and something went wrong. Of three invoices with one queued
  // and two refused for the same reason, the answer is success, a sent_count of 1 and one error
  // text.
  return { success: waiting.length > 0 || !error, sent_count: waiting.length, ...(error && { error }) }
}

/**
 * An invoice may have several submissions; the newest one counts. The result is undefined when
 * there is none, as with an imported invoice.
 */
const submissionOf = async ({ backend }: FunctionContext, invoiceId: string) => {
  const [row] = await backend.database.run<{ submission: Submission & { upo: string | null } }>(
    service,
    `select to_jsonb(known) as submission from ksef_outgoing_invoices known where invoice_id = $1
     order by created_at desc limit 1`,
    [invoiceId],
  )
  return row?.submission
}

export async function checkStatus(body: Organisation & { invoice_id: string }, context: FunctionContext) {
  const { id } = await visibleOne(body, context)
  const submission = await submissionOf(context, id)
  // Brings a planned attempt forward to now before advance is called. A submission without a
  // planned attempt keeps its null, and a finished one is left as it is.
  if (submission && submission.status !== 'confirmed' && submission.status !== 'rejected')
    await context.backend.database.run(
      service,
      'update ksef_outgoing_invoices set next_attempt_at = now() where id = $1 and next_attempt_at is not null',
      [submission.id],
    )
  const { said } = submission ? await advance(context.backend, submission.id) : {}
  // Read again after advance, because the status that visibleOne found may be out of date by now.
  const { status, description } = await stateOf(context.backend, id)
  return {
    success: true,
    dbStatus: status,
    ...(description && { error: description }),
    ...(said && { _debug: [said] }),
  }
}

/** The screens know an imported invoice by these words. */
const WITHOUT_SESSION = 'Brak referencji sesji: ta faktura przyszła z KSeF, a nie z tego systemu.'

export async function receiptOf(body: Organisation & { invoice_id: string }, context: FunctionContext) {
  const { id, status } = await visibleOne(body, context)
  return told(async () => {
    const submission = await submissionOf(context, id)
    if (!submission?.session_reference) return { success: false, error: WITHOUT_SESSION }
    if (status !== 'confirmed') return { success: false, error: 'KSeF nie potwierdził jeszcze tej faktury.' }
    // A stored receipt is used as it is; KSeF is asked only when the submission has none.
    return { success: true, upo_xml: submission.upo ?? (await fetchReceipt(context.backend, submission)) }
  })
}

/** An imported invoice is shown to the company that issued it, whichever branch it was given to. */
async function issuerOf(backend: Backend, invoiceId: string): Promise<Credential> {
  // Matches by the digits of the seller's NIP, so dashes or a country prefix don't matter. Among
  // several credentials, the one whose environment fits the verification address comes first, then
  // the branch's own, then a production one. "nulls last" keeps an unknown comparison from
  // winning, as descending order would otherwise put nulls on top.
  const [issuer] = await backend.database.run<{ id: string }>(
    service,
    `select credential.id from invoices join branches branch on branch.id = branch_id
     join ksef_credentials credential on credential.organization_id = invoices.organization_id
       and credential.nip = regexp_replace(seller_nip, '\\D', '', 'g') and credential.is_active
     where invoices.id = $1
     order by (ksef_verification_url like 'https://qr-test.%') = (credential.ksef_environment = 'test') desc nulls last,
       credential.id = branch.ksef_credential_id desc nulls last, credential.is_production desc limit 1`,
    [invoiceId],
  )
  // Without a matching active credential, the one that sending would use has to do.
  return issuer ? readCredential(backend, issuer.id) : credentialOf(backend, invoiceId)
}

/** The document as it was sent; of an imported invoice, as KSeF has it. */
export async function documentOf(body: Organisation & { invoice_id: string }, context: FunctionContext) {
  const { id, number } = await visibleOne(body, context)
  return told(async () => {
    const submission = await submissionOf(context, id)
    const known = { success: true, ...(number && { ksef_number: number }) }
    // The stored XML wins, so an invoice sent from here needs no call to KSeF. Otherwise the KSeF
    // number is required, since the download asks by it.
    if (submission?.xml) return { ...known, invoice_xml: submission.xml }
    if (!number) return { success: false, error: 'Ta faktura nie była jeszcze w KSeF.' }
    const { xml } = await withKsef(context.backend, await issuerOf(context.backend, id), ({ client }) =>
      client.invoices.getInvoice(number),
    )
    return { ...known, invoice_xml: xml }
  })
}
