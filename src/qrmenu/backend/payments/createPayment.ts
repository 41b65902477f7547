/*
 * Builds the server function by which a guest starts an online payment, alike for each provider
 * but for the begin step passed in. The request only names the order; what is owed comes from the
 * database. The checks go from the order to the limit on attempts to the restaurant's account, and
 * the first that fails answers the guest. After them the charge is put together and handed to
 * begin.
 */
import { asService } from '#backend/auth/accounts'
import { mayTry } from '#backend/auth/limits'
import type { Backend } from '#backend/backend'
import { serverFunction } from '#backend/functions/serverFunction'
import type { PaymentProvider, PaymentStart } from '../../serverFunctions'
import { accountFor } from './accounts'
import { type Account, type Charge, type PaymentPage, PaymentRefused } from './provider'
import { returnAddress } from './returnAddress'

type Begin = (backend: Backend, account: Account, charge: Charge) => PaymentPage | Promise<PaymentPage>

interface Owed {
  id: string
  order_number: number
  amount: number
  is_paid: boolean
  payable_until: string
}

/** Sends a guest to pay for an order of his own. What it costs is what stands on the bill. */
export const createPayment = (provider: PaymentProvider, begin: Begin) =>
  serverFunction<PaymentStart['body'], PaymentStart['result']>(async (body, { backend, request }) => {
    const { order_id, session_token, branch_id, way } = body
    // Order, branch, session and provider must all match, so an order's id alone finds nothing.
    // payable_until is the later of two times: for an order of 12:00 that is opened at 13:55 it is
    // 14:10, not 14:00.
    const [owed] = await asService(backend)<Owed>(
      `select id, order_number, (total_amount + deposit_total)::float as amount,
         payment_status = 'paid' or access.has_payment(id) as is_paid,
         to_char(greatest(qr_menu_orders.created_at + interval '2 hours', now() + interval '15 minutes')
           at time zone 'Europe/Warsaw', 'YYYY-MM-DD HH24:MI:SS') as payable_until
       from qr_menu_orders join pos_orders on id = order_id
       where id = access.as_uuid($1) and branch_id = access.as_uuid($2) and session_id = (access.qr_session($3)).id
         and payment_provider = $4 and status in ('open', 'pending')`,
      [String(order_id), String(branch_id), String(session_token), provider],
    )
    const refuse = (error: string) => ({ success: false, error })
    if (!owed || owed.amount <= 0) return refuse('Nie ma zamówienia do opłacenia.')
    if (owed.is_paid) return refuse('To zamówienie jest już opłacone.')
    // Comes after the checks above, so an order that is already paid uses up no attempt.
    if (!(await mayTry(backend, [`payment of ${owed.id}`, 10, 10]))) return refuse('Spróbuj ponownie za kilka minut.')
    const account = await accountFor(backend, provider, owed.id)
    if (!account) return refuse('Restauracja nie przyjmuje jeszcze płatności online.')

    const path = `/menu/${branch_id}/payment-return?order_id=${order_id}`
    const returnUrl = await returnAddress(backend, owed.id, request.headers.get('origin') ?? '', path)
    const { id, order_number, amount, payable_until } = owed
    // Any way but blik or card is left out, and begin then chooses for itself.
    const charge: Charge = {
      order: id,
      orderNumber: order_number,
      amount,
      returnUrl,
      payableUntil: payable_until,
      ...((way === 'blik' || way === 'card') && { way }),
    }
    try {
      return { success: true, ...(await begin(backend, account, charge)) }
    } catch (error) {
      // A refusal carries words meant for the guest; every other error is passed on.
      if (error instanceof PaymentRefused) return refuse(error.message)
      throw error
    }
  })
