import type { Backend } from '#backend/backend'
import { DatabaseError, type Run } from '#backend/database/database'
import { job } from '#backend/jobs/job'
import { type ExchangeRate, readExchangeRate } from '../exchangeRate'
import { mailIssuedInvoices } from '../recurring/mailIssuedInvoices'
import { tellOfTrouble } from '../recurring/tellOfTrouble'

interface Due {
  id: string
  currency: string
  sale_date: string
  today: string
}

const due = `select id, currency_code as currency, next_generation_date::text as sale_date, clock.today::text as today
  from recurring_invoices, (select (now() at time zone 'Europe/Warsaw')::date as today) clock
  where is_active and next_generation_date <= clock.today and access.is_open(organization_id)`

/**
 * Issues the invoices whose day has come, one for each day that a stop of the server has missed, and mails them. An invoice, its
 * number and the schedule's next day are stored together: what is cut off is done or still due. Its e-mail waits in the history
 * until the mail server has taken it.
 */
export default job({
  everyMinutes: 5,
  isFinal: true,
  async work({ backend, run }) {
    await run('select access.skip_recurring_invoices_of_absent()')
    const schedules = await run<Due>(
      `${due} and (retry_at is null or retry_at <= now()) order by next_generation_date, created_at`,
    )
    for (const { id } of schedules) await issueAll(backend, run, id)
    await mailIssuedInvoices(backend, run)
  },
})

class NoRate extends Error {}

/** What is the company's to mend, as far as the database refuses something; else the server is in trouble, not the invoice. */
const isOwnFailure = (error: unknown): error is Error =>
  error instanceof NoRate || (error instanceof DatabaseError && /^(22|23|42|P0)/.test(error.code))

async function issueAll(backend: Backend, run: Run, id: string): Promise<void> {
  try {
    for (;;) {
      const [next] = await run<Due>(`${due} and id = $1`, [id])
      if (!next) return
      const rate = await rateFor(backend, next)
      await run('select access.issue_recurring_invoice($1, $2::date, $3, $4::date)', [
        id,
        next.sale_date,
        rate?.rate ?? null,
        rate?.day ?? null,
      ])
    }
  } catch (error) {
    if (!isOwnFailure(error)) throw error
    const [noted] = await run<{ news: boolean }>('select access.note_recurring_failure($1, $2) as news', [
      id,
      error.message,
    ])
    if (noted!.news) await tellOfTrouble(backend, run, id, 'notIssued', error.message)
  }
}

async function rateFor(backend: Backend, { currency, sale_date, today }: Due): Promise<ExchangeRate | null> {
  if (currency === 'PLN') return null
  const found = await readExchangeRate(backend, currency, sale_date, today)
  if (!found) throw new NoRate(`Narodowy Bank Polski nie podał kursu ${currency}`)
  return found
}
