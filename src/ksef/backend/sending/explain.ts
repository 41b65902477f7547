import type { Backend } from '#backend/backend'
import { service } from '#backend/database/database'
import { toFailure } from '../system/failure'
import { isAwaiting, isProblem } from './prepare'
import { type InvoiceState, nextAttempt, record, secondsFromNow, type Submission } from './submission'

export interface Outcome {
  status: InvoiceState
  description: string | null
}

export async function stateOf(backend: Backend, invoiceId: string): Promise<Outcome> {
  const [row] = await backend.database.run<Outcome>(
    service,
    `select ksef_status as status, coalesce(ksef_processing_description, ksef_status_description) as description
     from invoices where id = $1`,
    [invoiceId],
  )
  return row ?? { status: 'error', description: 'Tej faktury już nie ma.' }
}

/** Nothing was handed over, or nobody knows: what is to be done about it stands on the invoice. */
export async function explain(
  backend: Backend,
  submission: Submission,
  before: InvoiceState,
  error: unknown,
): Promise<void> {
  const { status } = await stateOf(backend, submission.invoice_id)
  const failure = isAwaiting(error) || isProblem(error) ? null : toFailure(error)
  // what may be there already is never changed: it is asked for, or sent again as it was. So is what was issued without KSeF
  const isFixed =
    before === 'sending' ||
    before === 'sent' ||
    (status === 'sending' && (failure?.isAway || failure?.isAnswer === false))
  const waits = failure?.passes ?? isAwaiting(error)
  const { message } = failure ?? (error as Error)
  const invoice = isFixed ? (before === 'sent' ? 'sent' : 'sending') : waits ? 'pending' : 'error'
  const isOwn = await record(backend, submission, {
    submission: {
      status: before === 'sent' ? 'sent' : !waits ? 'failed' : failure ? 'offline' : 'pending',
      error_message: message,
      // KSeF has said itself when it is ready again
      next_attempt_at: failure?.waitSeconds
        ? secondsFromNow(failure.waitSeconds)
        : nextAttempt(submission, waits ? 0 : 3600),
    },
    invoice: {
      ksef_status: invoice,
      ksef_status_description: message,
      ksef_processing_code: null,
      ksef_processing_description: waits ? null : message,
      ...(!isFixed && { ksef_verification_url: null, ksef_xml_hash: null }),
    },
  })
  if (!failure || !isOwn) return
  backend.log(
    failure.passes ? 'warning' : 'error',
    `KSeF did not take an invoice: ${failure.details || failure.message}`,
  )
  await backend.database.run(service, 'select access.log_ksef_sending($1, $2)', [
    submission.ksef_credential_id,
    message,
  ])
}
