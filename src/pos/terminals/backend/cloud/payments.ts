/*
 * Keeps the rows of card payments in step with the outside service that drives the terminals. A
 * payment is found by id or by the till's key, claimed once before it is sent, and later settled
 * by asking the service what became of it. The database row is the shared state: conditional
 * updates decide between callers that arrive together, and a confirmed payment is not overwritten
 * by settle. Queries run as the service, so a caller's rights are checked only where findTerminal
 * is given that caller.
 */
import type { Backend } from '#backend/backend'
import { type Run, service } from '#backend/database/database'
import { readSecret } from '#backend/secrets/secrets'
import { reachService, Refused, type Task, Unheard, Unknown } from './service'

export interface Terminal {
  id: string
  organization_id: string
  branch_id: string
  gptom_tid: string
  apiKey: string
}

/**
 * The sums are text in złoty as the database gives them, unlike the service's whole grosze. Age is
 * in seconds since the row was created.
 */
export interface Payment {
  id: string
  organization_id: string
  branch_id: string
  payment_terminal_id: string | null
  idempotency_key: string
  pos_order_id: string | null
  transaction_type: string
  status: string
  result: string | null
  error_message: string | null
  amount: string
  asked_amount: string | null
  tip_amount: string | null
  dcc_currency: string | null
  masked_pan: string | null
  auth_code: string | null
  gptom_transaction_id: string | null
  refunded_payment_id: string | null
  age: number
}

const FINAL = ['confirmed', 'failed', 'cancelled']
/** After this no request is on its way any more. */
const LOST_AFTER_SECONDS = 60

/** Whether it is this caller who sends the payment to the service. */
export async function claim({ database }: Backend, { id }: Payment): Promise<boolean> {
  // Test and write are one statement, so of two callers at once the second finds sent_at filled
  // and gets no row. An id that does not exist also gives false.
  const claimed = await database.run(
    service,
    'update payment_transactions set sent_at = now() where id = $1 and sent_at is null returning id',
    [id],
  )
  return claimed.length > 0
}

export const isFinal = ({ status }: Pick<Payment, 'status'>) => FINAL.includes(status)

/**
 * Age is reckoned by the database's clock alone, so a server whose clock is off does not shift it.
 * The cast makes it a plain number.
 */
const read = 'select *, extract(epoch from now() - created_at)::float8 as age from payment_transactions'

export async function findPayment({ database }: Backend, id: string): Promise<Payment | null> {
  const [payment] = await database.run<Payment>(service, `${read} where id = $1`, [id])
  return payment ?? null
}

/** By the key that the till made for it. */
export async function findByKey({ database }: Backend, { branch_id }: Terminal, key: string): Promise<Payment | null> {
  // The key counts within its branch: the same key from another branch finds nothing.
  const [payment] = await database.run<Payment>(service, `${read} where branch_id = $1 and idempotency_key = $2`, [
    branch_id,
    key,
  ])
  return payment ?? null
}

/** A server-driven terminal of a branch in which the caller works; without a caller, any. */
export async function findTerminal(backend: Backend, id: string, asCaller?: Run): Promise<Terminal> {
  // The id is compared as text, so a malformed one finds no row instead of failing in a cast.
  const [found] = await backend.database.run<Terminal & { provider: string; gptom_api_key: string | null }>(
    service,
    'select id, organization_id, branch_id, provider, gptom_tid, gptom_api_key from payment_terminals where id::text = $1',
    [id],
  )
  if (!found) throw new Refused('Nie ma takiego terminala')
  // Runs with the caller's own rights, and its result is ignored: a refusal has to arrive as a
  // thrown error. It stands before the key is read, so a refused caller never gets that far.
  await asCaller?.(`select access.require($1, 'pos', 'access', $2)`, [found.organization_id, found.branch_id])
  const apiKey = await readSecret(backend, found.gptom_api_key)
  if (found.provider !== 'gptom' || !found.gptom_tid || !apiKey)
    throw new Refused('Terminal GP tom wymaga TID i klucza API — uzupełnij w ustawieniach terminali')
  return { ...found, apiKey }
}

/** Brings the row to what the service says; money that was taken stays taken. */
export async function settle(backend: Backend, payment: Payment): Promise<Payment> {
  // Without a terminal there is no key to ask the service with, so the row is returned as it is.
  if (isFinal(payment) || !payment.payment_terminal_id) return payment
  const terminal = await findTerminal(backend, payment.payment_terminal_id)
  let task: Task
  try {
    task = await reachService(backend, terminal.apiKey).find(payment.id)
  } catch (error) {
    // Unknown is a kind of Refused, but a plain Refused, such as for a bad key, is passed on to
    // the caller.
    if (!(error instanceof Unheard || error instanceof Unknown)) throw error
    // Silence proves nothing, so the row stays. Not knowing the payment counts only once a request
    // can no longer be on its way: at 45 seconds nothing changes, at 61 the row is marked. The
    // status stays waiting, so a later call asks again and can still settle it.
    if (error instanceof Unheard || payment.age <= LOST_AFTER_SECONDS || payment.error_message) return payment
    // nobody knows whether the guest was charged, but for the terminal
    await backend.database.run(
      service,
      `update payment_transactions set error_message = 'UNHEARD' where id = $1 and status = 'waiting'`,
      [payment.id],
    )
    return { ...payment, error_message: 'UNHEARD' }
  }
  if (task.state === 'WAITING') return payment
  // 1250 grosze become 12.5; both 0 and a missing amount become null.
  const zloty = (grosze?: number) => (grosze ? grosze / 100 : null)
  const [status, result] = {
    COMPLETED: ['confirmed', 'ACCEPTED'] as const,
    CANCELLED: ['cancelled', 'CANCELLED'] as const,
    DECLINED: ['failed', 'DECLINED'] as const,
  }[task.state]
  // The guard on confirmed lets a late answer correct a failed or cancelled row but not undo a
  // taken payment. An answer without a reason also clears an earlier UNHEARD.
  await backend.database.run(
    service,
    `update payment_transactions set status = $2, result = $3, error_message = $4, gptom_transaction_id = $5,
       tip_amount = $6, total_amount = $7, masked_pan = $8, auth_code = $9, dcc_currency = $10, dcc_amount = $11,
       dcc_exchange_rate = $12
     where id = $1 and status <> 'confirmed'`,
    [
      payment.id,
      status,
      result,
      task.reason ?? null,
      task.payment ?? null,
      zloty(task.tip),
      zloty(task.total),
      task.maskedPan || null,
      task.authCode ?? null,
      task.dcc?.currency ?? null,
      zloty(task.dcc?.amount),
      task.dcc?.exchangeRate ?? null,
    ],
  )
  // Read afresh, since the guard may have kept the update from touching the row; the caller gets
  // what is stored.
  return (await findPayment(backend, payment.id)) ?? payment
}
