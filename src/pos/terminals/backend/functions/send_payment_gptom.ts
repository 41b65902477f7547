/*
 * Takes card payments, annulments and day closes from the till to a cloud payment service and
 * reports back how they went. A sale makes its own row in payment_transactions, while an annulment
 * needs a row that was authorised beforehand. From there both take one path: the row is claimed,
 * turned into an order and sent, and the till gets the row's id to poll with. Polling settles the
 * row and reads the outcome from it. A day close has no row here; it is begun by one action and
 * followed by another through the service's own task id.
 */
import type { Backend } from '#backend/backend'
import { service } from '#backend/database/database'
import { type FunctionContext, refuse, serverActions } from '#backend/functions/serverFunction'
import type { ServerFunctions } from '@/core/client/schema'
import { toGrosze } from '@/core/money'
import {
  claim,
  findByKey,
  findPayment,
  findTerminal,
  isFinal,
  type Payment,
  settle,
  type Terminal,
} from '../cloud/payments'
import { type Order, reachService, Refused, Unheard } from '../cloud/service'

type Body = ServerFunctions['send_payment_gptom']['body']
type Sale = Extract<Body, { tip_collect: boolean }>
type Void = Extract<Body, { operation: 'VOID' }>

const FAILED = 'Nie udało się wysłać płatności'

/** What the service or the terminal's settings refuse is an answer, not a failure of the call. */
async function orRefused<Result>(work: () => Promise<Result>): Promise<Result | { success: false; error: string }> {
  try {
    // The await matters: a promise returned without it would reject outside this try, and the
    // refusal would reach the caller as a thrown error.
    return await work()
  } catch (error) {
    if (error instanceof Refused) return { success: false, error: error.message }
    if (error instanceof Unheard) return { success: false, error: 'Usługa płatnicza nie odpowiada' }
    throw error
  }
}

/** The row of a sale: made once for its key, and found again by whoever sends the same sale once more. */
async function recordSale(backend: Backend, terminal: Terminal, sale: Sale, caller: string): Promise<Payment> {
  // Two calls with one key may arrive together. The unique pair of branch and key lets one insert
  // through, the other does nothing, and both read the same row below. An order id from another
  // branch finds nothing in the subselect and is stored as null.
  await backend.database.run(
    service,
    `insert into payment_transactions (organization_id, branch_id, payment_terminal_id, idempotency_key, pos_order_id,
       transaction_type, channel, amount, currency, created_by)
     values ($1, $2, $3, $4, (select id from pos_orders where id = $5 and branch_id = $2), $6, 'cloud', $7, $8, $9)
     on conflict (branch_id, idempotency_key) do nothing`,
    [
      terminal.organization_id,
      terminal.branch_id,
      terminal.id,
      sale.idempotency_key,
      sale.pos_order_id,
      sale.transaction_type,
      sale.amount,
      sale.currency,
      caller,
    ],
  )
  // A key that was used before must mean the same sale: same terminal, same type, same amount. The
  // amount first asked for is compared when there is one, because a prepaid card can lower the
  // booked amount. With 18 asked and 10 taken, a repeated 18 still matches, and 99 is refused.
  const payment = await findByKey(backend, terminal, sale.idempotency_key)
  if (
    payment?.payment_terminal_id !== terminal.id ||
    payment.transaction_type !== sale.transaction_type ||
    toGrosze(Number(payment.asked_amount ?? payment.amount)) !== toGrosze(sale.amount)
  )
    throw new Refused('Ten klucz należy do innej płatności')
  return payment
}

/** The row that authorize_terminal_refund made, when it allows just this; and the payment's number at the service. */
async function findAuthorised(backend: Backend, terminal: Terminal, asked: Void): Promise<Payment> {
  const refund = await findByKey(backend, terminal, asked.idempotency_key)
  // The payment to annul must be a confirmed sale of this same terminal and branch, looked up by
  // the number the service gave it.
  const [paid] = await backend.database.run<Payment>(
    service,
    `select * from payment_transactions
     where branch_id = $1 and payment_terminal_id = $2 and gptom_transaction_id = $3 and status = 'confirmed'
       and transaction_type in ('CARD', 'BLIK_PAYMENT')`,
    [terminal.branch_id, terminal.id, asked.origin_transaction_id],
  )
  // A missing refund row fails on the first comparison. The links to an order and to a payment may
  // be null, but where they are set they must point to the payment found above. A refund of 1
  // against a payment of 30 is refused.
  const isAllowed =
    refund?.transaction_type === 'REVERSAL' &&
    refund.payment_terminal_id === terminal.id &&
    paid !== undefined &&
    // an annulment gives all of it back
    toGrosze(Number(refund.amount)) === toGrosze(Number(paid.amount)) &&
    (refund.pos_order_id === null || refund.pos_order_id === paid.pos_order_id) &&
    (refund.refunded_payment_id === null || refund.refunded_payment_id === paid.id)
  if (!isAllowed) throw new Refused('Ten zwrot nie został autoryzowany')
  return refund
}

async function create(asked: Sale | Void, { backend, run, requireUser }: FunctionContext) {
  const caller = await requireUser()
  // Written as a negation so that a missing amount or NaN is refused as well; a plain test for
  // zero or less would let both pass.
  if (typeof asked.idempotency_key !== 'string' || !asked.idempotency_key || !(asked.amount > 0))
    return { success: false, error: 'Brak terminala, kwoty lub klucza idempotencji' }
  // below 0 it would take from the bill, and the payment would still count as the whole amount
  if (asked.operation !== 'VOID' && !((asked.tip_amount ?? 0) >= 0))
    return { success: false, error: 'Napiwek nie może być ujemny' }
  return orRefused(async () => {
    const terminal = await findTerminal(backend, asked.payment_terminal_id, run)
    const isVoid = asked.operation === 'VOID'
    const payment = isVoid
      ? await findAuthorised(backend, terminal, asked)
      : await recordSale(backend, terminal, asked, caller)
    // The till gets this same answer whether the order was sent now, was sent by another call, or
    // got no reply. It says that the row exists, not that anybody paid; poll tells that.
    const answer = { success: true, transaction_id: payment.id }
    // it may charge the guest again, so it is sent once: what became of it is asked, or seen at the terminal
    if (isFinal(payment) || !(await claim(backend, payment))) return answer

    // The service knows the payment by the row's id, not by the till's own key. Amounts go out in
    // grosze, so 12.35 becomes 1235. An annulment names the payment it undoes, and a sale brings
    // its method and tip instead.
    const order: Order = {
      terminal: terminal.gptom_tid,
      key: payment.id,
      amount: toGrosze(asked.amount),
      currency: asked.currency,
      reference: asked.origin_reference,
      ...(isVoid
        ? { payment: asked.origin_transaction_id }
        : {
            title: asked.title,
            method: asked.transaction_type,
            tip: toGrosze(asked.tip_amount ?? 0),
            asksForTip: asked.tip_collect,
          }),
    }
    try {
      await reachService(backend, terminal.apiKey).begin(order)
    } catch (error) {
      // it may have arrived all the same
      if (error instanceof Unheard) return answer
      if (!(error instanceof Refused)) throw error
      // The row is closed at once, since a refused order has no outcome to wait for. The condition
      // on the status keeps an outcome that was written in the meantime.
      await backend.database.run(
        service,
        `update payment_transactions set status = 'failed', result = 'DECLINED', error_message = $2
         where id = $1 and status = 'waiting'`,
        [payment.id, error.message],
      )
      return { success: false, transaction_id: payment.id, error: error.message || FAILED }
    }
    return answer
  })
}

export default serverActions<'send_payment_gptom'>({
  create,

  async poll({ transaction_id }, { backend, run, requireUser }) {
    await requireUser()
    // The row is read before the right is checked, because the organisation and branch to check
    // against come from it.
    const payment = await findPayment(backend, transaction_id)
    if (!payment) return refuse('Nie ma takiej transakcji', 404)
    await run(`select access.require($1, 'pos', 'access', $2)`, [payment.organization_id, payment.branch_id])
    return orRefused(async () => {
      const { status, result, amount, tip_amount, dcc_currency, error_message, masked_pan, auth_code } = await settle(
        backend,
        payment,
      )
      // The amount is the one on the settled row and can be lower than what was asked. A null tip
      // stays null, as Number(null) would turn it into 0.
      return {
        success: true,
        status,
        result,
        amount: Number(amount),
        tip_amount: tip_amount === null ? null : Number(tip_amount),
        dcc: dcc_currency ? { currency: dcc_currency } : null,
        error_message,
        masked_pan,
        auth_code,
      }
    })
  },

  async batch({ payment_terminal_id, title }, { backend, run, requireUser }) {
    await requireUser()
    return orRefused(async () => {
      const terminal = await findTerminal(backend, payment_terminal_id, run)
      // Closing the day needs the right to the configuration on top of what findTerminal checks,
      // so somebody who may only sell cannot do it.
      await run(`select access.require($1, 'pos', 'pos_can_access_config', $2)`, [
        terminal.organization_id,
        terminal.branch_id,
      ])
      const { id, batch } = await reachService(backend, terminal.apiKey).closeDay(terminal.gptom_tid, title)
      return { success: true, task_id: id, batch_id: batch }
    })
  },

  async batch_poll({ payment_terminal_id, task_id }, { backend, run, requireUser }) {
    await requireUser()
    return orRefused(async () => {
      const terminal = await findTerminal(backend, payment_terminal_id, run)
      const { state, batch } = await reachService(backend, terminal.apiKey).findClose(task_id)
      // Finished means no longer waiting, which includes a cancelled close. The caller has to read
      // the status to know whether the day was closed.
      return { success: true, finished: state !== 'WAITING', status: state, batch: batch ?? null }
    })
  },
})
