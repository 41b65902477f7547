/*
 * Answers the status page with whether the database can be written to and the mail server is
 * ready, what KSeF last did and the uptime by month. The two probes run side by side, and the
 * queries for KSeF and history follow only if the database passed. Requests to the same backend
 * share one promise for a short while, so many viewers cost one set of checks.
 */
import { asService } from '#backend/auth/accounts'
import type { Backend } from '#backend/backend'
import { webHook } from '#backend/functions/serverFunction'
import { isMailServerReady } from '#backend/mail/mail'
import type { ServiceStatus } from '../../status/answer'

const mostMonths = 16

/** The share of each month's time, in percent, for which the server has worked; the last minutes are not counted yet. */
const readHistory = (backend: Backend) =>
  asService(backend)<ServiceStatus['history'][number]>(
    `with measured as (
       select min(began_at) as since from service_days
     ), heard as (
       select case when succeeded_at > now() - interval '3 minutes' then succeeded_at else now() end as until
       from jobs.schedule where name = 'measure-service'
     ), months as (
       select month::date as first, greatest(month at time zone 'Europe/Warsaw', since) as since,
         least((month + interval '1 month') at time zone 'Europe/Warsaw', until) as until
       from measured, heard, generate_series(
         date_trunc('month', since at time zone 'Europe/Warsaw'), until at time zone 'Europe/Warsaw', '1 month') month
     )
     select to_char(first, 'YYYY-MM') as month,
       least(100, floor(10000 * coalesce(sum(seconds), 0) / extract(epoch from until - months.since)) / 100) as uptime
     from months left join service_days on day >= first and day < first + interval '1 month'
     where until - months.since > interval '1 hour'
     group by first, months.since, until order by first desc limit $1`,
    [mostMonths],
  )

/** What KSeF did when a company last asked it something. */
const readKsef = (backend: Backend) =>
  asService(backend)<NonNullable<ServiceStatus['ksef']>>(
    `select answered_at, coalesce(answered_at >= coalesce(silent_at, '-infinity'), false) as answers from ksef_answers`,
  )

async function find(backend: Backend): Promise<ServiceStatus> {
  // A failed write becomes false instead of an error, so a database that is down is still reported
  // in an ordinary answer.
  const [database, email] = await Promise.all([
    asService(backend)('select access.try_writing()').then(
      () => true,
      () => false,
    ),
    isMailServerReady(backend),
  ])
  // An empty table gives null, and so does a database that is down, which is not asked again.
  const [ksef = null] = database ? await readKsef(backend) : []
  return { database, email, ksef, history: database ? await readHistory(backend) : [] }
}

const keptMilliseconds = 20_000
const known = new WeakMap<Backend, Promise<ServiceStatus>>()

/** A sign of life for the status page; whoever asks within the same moment shares the answer. */
export default webHook(['GET'], async (_, { backend }) => {
  const answer = known.get(backend) ?? find(backend)
  if (!known.has(backend)) {
    // The promise is stored before it settles, so requests that come during a slow check join it
    // instead of starting another.
    known.set(backend, answer)
    // Time runs from the start of the check, not its end. Without unref the timer would hold a
    // stopping process open.
    setTimeout(() => known.delete(backend), keptMilliseconds).unref()
  }
  return Response.json(await answer, { headers: { 'cache-control': 'no-store' } })
})
