/*
 * Brings invoices from KSeF into the database in small steps that can be resumed. beginFetch makes
 * a row in ksef_fetches or finds one that fits; advanceFetch claims that row for a while and lets
 * step do the next piece: order a package, or open the ordered one, store its documents and move
 * the start on. What one step has to tell the next stands in the row, so another server can take
 * over after a stop. A caller repeats advanceFetch until the row is done. Purchases become rows of
 * ksef_invoices and may be booked, while own invoices are kept as raw documents.
 */
import type { Backend } from '#backend/backend'
import { service } from '#backend/database/database'
import { bookByItself } from '../booking/book'
import { type Credential, readCredential, withKsef } from '../system/connection'
import { toFailure } from '../system/failure'
import { openPackage, type Order, orderPackage, type Package } from './packages'
import { purchaseRow } from './purchase'

/**
 * The row as to_jsonb gives it at the moment of the claim: times are strings, and later updates do
 * not show here. A null export_reference means that no package is on order, and a null asked_until
 * that the fetch has no end.
 */
interface Fetch {
  id: string
  organization_id: string
  ksef_credential_id: string
  log_id: string
  asked_from: string
  asked_until: string | null
  makes_expenses: boolean
  export_reference: string | null
  export_key: string | null
  created_at: string
  is_own: boolean
}

const DAY = 86_400_000
/** KSeF answers for three months at a time. */
const LONGEST = 90 * DAY
/** How far back the first fetch of a new integration goes. */
const FIRST = 30 * DAY

const run = <Row>(backend: Backend, sql: string, values: Parameters<Backend['database']['run']>[2]) =>
  backend.database.run<Row>(service, sql, values)

/** Whether what comes is booked by itself. Into the test system anybody can write. */
export const makesExpenses = ({ is_production, auto_create_expenses }: Credential): boolean =>
  is_production && auto_create_expenses

export interface Range {
  from: Date
  until: Date
}

/** A new fetch, or the one that is at it; without a range of everything since the last one. */
export async function beginFetch(
  backend: Backend,
  credential: Credential,
  range: Range | null,
  makesExpenses: boolean,
  isOwn = false,
): Promise<string> {
  return backend.database.transaction(service, async (inside) => {
    // Held until the transaction ends, one lock for each credential. Without it two calls at once
    // could both find no fetch and each insert one.
    await inside(`select pg_advisory_xact_lock(hashtextextended('fetch ' || $1::text, 0))`, [credential.id])
    // An open fetch matches an open one, a range one with the same two ends. range_from is
    // compared because asked_from moves on with each package. A finished fetch still counts for a
    // while, so that its result can be told; one whose failure was told does not, so the next call
    // starts anew.
    const [known] = await inside<{ id: string }>(
      `select id from ksef_fetches where ksef_credential_id = $1 and is_own = $4 and (
          asked_until is null and $2::timestamptz is null or asked_until = $3 and range_from = $2)
        and (not is_done or told_at is null and created_at > now() - interval '15 minutes' or told_at > now() - interval '2 minutes')
        and not exists (select from ksef_sync_log where id = log_id and status = 'failed' and told_at is not null)
       order by created_at desc limit 1`,
      [credential.id, range?.from ?? null, range?.until ?? null, isOwn],
    )
    if (known) return known.id
    const from =
      range?.from ?? (credential.fetched_until ? new Date(credential.fetched_until) : new Date(Date.now() - FIRST))
    // One statement makes both rows, so no fetch is without its log. asked_from and range_from
    // start out equal.
    const [made] = await inside<{ id: string }>(
      `with log as (
         insert into ksef_sync_log (organization_id, ksef_credential_id, status) values ($1, $2, 'in_progress') returning id)
       insert into ksef_fetches (organization_id, ksef_credential_id, log_id, asked_from, range_from, asked_until, makes_expenses, is_own)
       select $1, $2, id, $3, $3, $4, $5, $6 from log returning id`,
      [credential.organization_id, credential.id, from, range?.until ?? null, makesExpenses, isOwn],
    )
    return made!.id
  })
}

/**
 * A step that was cut off opens the same package again, and documents that are already here are
 * passed over.
 */
async function keepOwn(backend: Backend, { ksef_credential_id }: Fetch, { documents }: Package): Promise<void> {
  for (const [number, xml] of documents)
    await run(backend, 'insert into ksef_own_documents values ($1, $2, $3) on conflict do nothing', [
      ksef_credential_id,
      number,
      xml,
    ])
}

/** A server that was stopped holds its fetch no longer than this; one that is at it says so again and again. */
const HELD = `interval '2 minutes'`
const hold = (backend: Backend, { id }: Fetch) =>
  run(backend, `update ksef_fetches set taken_until = now() + ${HELD} where id = $1`, [id])

/** Stores what is new. What is here already stays as it is. */
async function takeIn(backend: Backend, fetch: Fetch, { documents }: Package): Promise<void> {
  const all = [...documents]
  // 450 documents go in as 200, 200 and 50, and the hold is renewed before each batch so that a
  // big package does not outlast it.
  for (let start = 0; start < all.length; start += 200) {
    await hold(backend, fetch)
    const rows = await Promise.all(
      all.slice(start, start + 200).map(([number, xml]) => purchaseRow(backend, number, xml)),
    )
    // Rows and counters change in one statement and cannot drift apart. With 200 rows of which 180
    // are new, processed grows by 200, success by 180 and skipped by 20.
    await run(
      backend,
      `with added as (
         insert into ksef_invoices (organization_id, ksef_credential_id, ksef_reference_number, invoice_number, invoice_type,
           issue_date, seller_nip, seller_name, buyer_nip, net_amount, vat_amount, gross_amount, currency_code, exchange_rate,
           gross_in_currency, raw_xml)
         select $1, $2, ksef_reference_number, invoice_number, invoice_type, issue_date, seller_nip, seller_name, buyer_nip,
           net_amount, vat_amount, gross_amount, currency_code, exchange_rate, gross_in_currency, raw_xml
         from jsonb_populate_recordset(null::ksef_invoices, $3::jsonb)
         on conflict (organization_id, ksef_reference_number) do nothing returning id)
       update ksef_sync_log set invoices_processed = invoices_processed + $5,
         invoices_success = invoices_success + (select count(*) from added),
         invoices_skipped = invoices_skipped + $5 - (select count(*) from added)
       where id = $4`,
      [fetch.organization_id, fetch.ksef_credential_id, JSON.stringify(rows), fetch.log_id, rows.length],
    )
  }
}

/** Books what this fetch has brought, also what a server that was stopped has left. */
async function bookAll(backend: Backend, fetch: Fetch): Promise<void> {
  if (!fetch.makes_expenses) return
  // Looks by time and not by package, so invoices that an earlier step stored but did not book are
  // found as well.
  const waiting = await run<{ id: string }>(
    backend,
    `select id from ksef_invoices where ksef_credential_id = $1 and synced_at >= $2 and processing_status = 'pending'
       and linked_expense_id is null order by issue_date`,
    [fetch.ksef_credential_id, fetch.created_at],
  )
  for (const [place, { id }] of waiting.entries()) {
    if (place % 50 === 0) await hold(backend, fetch)
    if (await bookByItself(backend, id))
      await run(backend, 'update ksef_fetches set expenses_created = expenses_created + 1 where id = $1', [fetch.id])
  }
}

async function finish(backend: Backend, fetch: Fetch, completeUntil: string | null): Promise<void> {
  await run(
    backend,
    'update ksef_fetches set is_done = true, export_reference = null, export_key = null where id = $1',
    [fetch.id],
  )
  await run(backend, `update ksef_sync_log set status = 'completed', finished_at = now() where id = $1`, [fetch.log_id])
  // The credential's dates belong to purchases. Own invoices must not move the point where the
  // next purchase fetch begins.
  if (fetch.is_own) return
  // A fetch of a chosen range leaves fetched_until alone, since there may be a gap before it.
  // greatest keeps the date from going back, and passes over a null on the first fetch.
  await run(
    backend,
    `update ksef_credentials set last_sync_at = now(),
       fetched_until = case when $2 then greatest(fetched_until, $3) else fetched_until end where id = $1`,
    [fetch.ksef_credential_id, fetch.asked_until === null && completeUntil !== null, completeUntil],
  )
}

/**
 * A null order clears reference and key together, which makes the next step order again. Without
 * "from" the start stays where it was.
 */
async function keepOrder(backend: Backend, { id }: Fetch, order: Order | null, from?: string): Promise<void> {
  await run(
    backend,
    'update ksef_fetches set export_reference = $2, export_key = $3, asked_from = coalesce($4, asked_from) where id = $1',
    [id, order?.reference ?? null, order?.key ?? null, from ?? null],
  )
}

/** One step of a fetch: orders a package, or takes in one that is ready. */
async function step(backend: Backend, fetch: Fetch): Promise<void> {
  const credential = await readCredential(backend, fetch.ksef_credential_id)
  const from = Date.parse(fetch.asked_from)
  const until = fetch.asked_until ? Date.parse(fetch.asked_until) : Date.now()
  // A span of 200 days is asked for as 90, 90 and 20, because asked_from has moved on by the time
  // this is worked out again.
  const isPart = until - from > LONGEST
  if (!fetch.export_reference) {
    const to = isPart ? new Date(from + LONGEST).toISOString() : fetch.asked_until
    const order = await withKsef(backend, credential, (connection) =>
      orderPackage(backend, connection, fetch.is_own ? 'Subject1' : 'Subject2', fetch.asked_from, to),
    )
    if (order) await keepOrder(backend, fetch, order)
    else await finish(backend, fetch, null)
    return
  }
  const order = { reference: fetch.export_reference, key: fetch.export_key! }
  const opened = await withKsef(backend, credential, (connection) => openPackage(backend, connection, order))
  // The reference stays in the row, so the next step asks for the same package.
  if (opened === 'waiting') return
  // The start is unchanged, so the same span is ordered again.
  if (opened === 'gone') return keepOrder(backend, fetch, null)
  if (opened === 'nothing') return finish(backend, fetch, null)
  if (fetch.is_own) await keepOwn(backend, fetch, opened)
  else {
    // Storing comes before booking, which reads the stored rows, and both come before the start
    // moves on. A stop in between repeats the package instead of losing it.
    await takeIn(backend, fetch, opened)
    await bookAll(backend, fetch)
  }
  // A package that KSeF has cut short says where to go on, and that comes before the end of a
  // 90-day part. With neither, the fetch is finished.
  const next = opened.next ?? (isPart ? new Date(from + LONGEST).toISOString() : null)
  if (next) await keepOrder(backend, fetch, null, next)
  else await finish(backend, fetch, opened.completeUntil)
}

/** Brings a fetch one step on, unless somebody else is at it; says why it cannot go on now. */
export async function advanceFetch(backend: Backend, id: string): Promise<string | null> {
  // Check and claim are one update, so of two callers at once one gets the row. The other gets
  // null, as after a good step: null does not mean that the fetch is done.
  const [taken] = await run<{ fetch: Fetch }>(
    backend,
    `update ksef_fetches known set taken_until = now() + ${HELD}
     where id = $1 and not is_done and next_attempt_at <= now() and (taken_until is null or taken_until < now())
     returning to_jsonb(known) as fetch`,
    [id],
  )
  if (!taken) return null
  let wait = 0
  try {
    await step(backend, taken.fetch)
    await run(backend, 'update ksef_sync_log set error_message = null where id = $1', [taken.fetch.log_id])
    return null
  } catch (error) {
    const { message, details, passes, waitSeconds } = toFailure(error)
    backend.log('warning', `Purchase invoices did not come from KSeF: ${details || message}`)
    // At least a minute, even when the failure names a shorter wait; 300 seconds stay 300.
    wait = Math.max(waitSeconds, 60)
    // When the failure passes, the log keeps its status and the fetch stays open for another try.
    // Otherwise both are closed here.
    await run(
      backend,
      `with log as (
         update ksef_sync_log set error_message = $2, status = case when $3 then status else 'failed' end,
           finished_at = case when $3 then finished_at else now() end where id = $1)
       update ksef_fetches set is_done = not $3 where log_id = $1`,
      [taken.fetch.log_id, message, passes],
    )
    return message
  } finally {
    // Runs after success and failure alike. After a good step the wait is 0 and the next one may
    // follow at once; if the server dies before this, the claim runs out by itself.
    await run(
      backend,
      'update ksef_fetches set taken_until = null, next_attempt_at = now() + make_interval(secs => $2) where id = $1',
      [id, wait],
    )
  }
}
