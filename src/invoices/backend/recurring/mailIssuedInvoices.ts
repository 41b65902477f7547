import type { Backend } from '#backend/backend'
import type { Run } from '#backend/database/database'
import type { Row } from '@/core/client/tables'
import { letterOf } from '../../view/email/letter'
import { mailInvoice } from '../mailInvoice'
import { tellOfTrouble } from './tellOfTrouble'

/** After 5, 15, 45 minutes and so on, a day and a half in all. */
const MOST_TRIES = 7

interface Waiting {
  id: string
  schedule: string
  invoice: string
  to: string
  tries: number
}

/**
 * One invoice that waits for its e-mail, which waits for the number from KSeF, a day at most. Should the server die over it, it is
 * tried again later; nobody else takes it meanwhile.
 */
const takeNext = (run: Run) =>
  run<Waiting>(`
    update recurring_invoice_history taken
    set mail_tries = mail_tries + 1, mail_at = now() + make_interval(mins => 5 * (3 ^ mail_tries)::integer)
    where id = (
      select history.id from recurring_invoice_history history join invoices on invoices.id = invoice_id
      where mail_to is not null and mail_at <= now() and access.is_open(invoices.organization_id)
        and (ksef_status not in ('pending', 'sending', 'sent') or history.created_at < now() - interval '1 day')
      order by mail_at limit 1 for update of history skip locked)
    returning id, recurring_invoice_id as schedule, invoice_id as invoice, mail_to as "to", mail_tries as tries`)

export async function mailIssuedInvoices(backend: Backend, run: Run): Promise<void> {
  for (let [next] = await takeNext(run); next; [next] = await takeNext(run)) {
    const { id, schedule, invoice, to, tries } = next
    const [issued] = await run<{ row: Row<'invoices'> }>(
      'select to_jsonb(invoice) as row from invoices invoice where id = $1',
      [invoice],
    )
    if (!issued) continue
    const { subject, text } = letterOf(issued.row)
    const reason = await mailInvoice(backend, { id: invoice, to, subject, text, user: null })
    const isOver = !reason || tries >= MOST_TRIES
    await run(
      `update recurring_invoice_history set error_message = $2, mail_to = case when not $3 then mail_to end where id = $1`,
      [id, reason, isOver],
    )
    if (reason && (tries === 1 || isOver))
      await tellOfTrouble(backend, run, schedule, isOver ? 'givenUp' : 'notMailed', reason)
  }
}
