/*
 * Gets the official receipt with the integration that sent the invoice, keeps it on the submission
 * and returns it. If that fails, it plans another try or gives up, and throws either way.
 */
import type { Backend } from '#backend/backend'
import { service } from '#backend/database/database'
import { withKsef } from '../system/connection'
import { toFailure } from '../system/failure'
import { isAwaiting, isProblem, senderOf } from './prepare'
import { nextAttempt, type Submission } from './submission'

/** Fetches the official receipt of an invoice and keeps it. */
export async function fetchReceipt(backend: Backend, submission: Submission): Promise<string> {
  const [invoice] = await backend.database.run<{ number: string }>(
    service,
    'select ksef_invoice_reference as number from invoices where id = $1',
    [submission.invoice_id],
  )
  try {
    const credential = await senderOf(backend, submission)
    const { upo } = await withKsef(backend, credential, ({ client }) =>
      client.sessionStatus.getInvoiceUpoByKsefNumber(submission.session_reference!, invoice!.number),
    )
    // The turn's attempts count guards the write: if the row has another count by now, nothing is
    // changed.
    await backend.database.run(
      service,
      `update ksef_outgoing_invoices set upo = $3, upo_received_at = now(), next_attempt_at = null
       where id = $1 and attempts = $2`,
      [submission.id, submission.attempts, upo],
    )
    return upo
  } catch (error) {
    const failure = toFailure(error)
    // After attempt 20 one more date is still set; from 21 on it becomes null.
    await backend.database.run(
      service,
      'update ksef_outgoing_invoices set next_attempt_at = $3 where id = $1 and attempts = $2',
      // what never comes is given up; whoever wants it asks for it himself
      [
        submission.id,
        submission.attempts,
        submission.attempts > 20 ? null : nextAttempt(submission, failure.waitSeconds),
      ],
    )
    // Problems and awaited numbers keep their class, because advance tells them from failures of
    // KSeF by it.
    throw isProblem(error) || isAwaiting(error) ? error : failure
  }
}
