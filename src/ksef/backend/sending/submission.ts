import type { Backend } from '#backend/backend'
import { service, type Value } from '#backend/database/database'

export interface Submission {
  id: string
  organization_id: string
  invoice_id: string
  ksef_credential_id: string | null
  ksef_environment: 'test' | 'prod'
  status: 'pending' | 'sent' | 'confirmed' | 'failed' | 'rejected' | 'offline'
  xml: string | null
  session_reference: string | null
  ksef_reference_number: string | null
  attempts: number
}

export type InvoiceState = 'pending' | 'sending' | 'sent' | 'confirmed' | 'rejected' | 'error'

/** What is written on the submission and on its invoice, in one go. */
interface Change {
  submission: Partial<Record<string, Value>>
  invoice: { ksef_status: InvoiceState } & Partial<Record<string, Value>>
}

const assignments = (changes: object, from: number) =>
  Object.keys(changes)
    .map((column, place) => `${column} = $${from + place}`)
    .join(', ')

/** KSeF, or this server, took longer than a turn lasts: somebody else goes on with the submission. */
export class TakenOver extends Error {}

/** Gives whether it was written: what somebody else has taken since is his to write. */
export async function record(
  backend: Backend,
  { id, invoice_id, attempts }: Submission,
  change: Change,
): Promise<boolean> {
  return backend.database.transaction(service, async (run) => {
    const [own] = await run(
      `update ksef_outgoing_invoices set ${assignments(change.submission, 3)} where id = $1 and attempts = $2 returning id`,
      [id, attempts, ...(Object.values(change.submission) as Value[])],
    )
    if (!own) return false
    await run(`update invoices set ${assignments(change.invoice, 2)} where id = $1`, [
      invoice_id,
      ...(Object.values(change.invoice) as Value[]),
    ])
    return true
  })
}

/** Takes a submission for as long as a hand-over may last, unless somebody else has it or it is done. */
export async function take(backend: Backend, id: string, onlyDue = false): Promise<Submission | null> {
  const [taken] = await backend.database.run<{ taken: Submission }>(
    service,
    `update ksef_outgoing_invoices known set taken_until = now() + interval '3 minutes', attempts = attempts + 1
     where id = $1 and next_attempt_at is not null and (taken_until is null or taken_until < now())
       and (not $2 or next_attempt_at <= now())
     returning to_jsonb(known) as taken`,
    [id, onlyDue],
  )
  return taken?.taken ?? null
}

export const release = (backend: Backend, { id, attempts }: Submission) =>
  backend.database.run(
    service,
    'update ksef_outgoing_invoices set taken_until = null where id = $1 and attempts = $2',
    [id, attempts],
  )

export const secondsFromNow = (seconds: number): Date => new Date(Date.now() + seconds * 1000)

/** Ever longer pauses, up to six hours. */
export const nextAttempt = ({ attempts }: Submission, atLeastSeconds = 0): Date =>
  secondsFromNow(Math.max(atLeastSeconds, Math.min(60 * 2 ** Math.min(attempts - 1, 10), 6 * 3600)))
