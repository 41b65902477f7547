import { PAYMENT_ALLOWED_HOSTS } from '../../payments/hosts'
import { answerOf, call } from '../backend'
import { usePolled } from '../usePolled'
import { isPlayedAt } from './paymentAddress'

const EVERY_MS = 2000

/** Posts the fields to the provider's payment page, which takes the browser there. */
export function redirectToAutopay(address: string, fields: Record<string, string>): void {
  let url: URL
  try {
    url = new URL(address)
  } catch {
    throw new Error('Invalid Autopay payment URL')
  }
  const isTheirs = url.protocol === 'https:' && PAYMENT_ALLOWED_HOSTS.autopay.includes(url.hostname)
  if (!isTheirs && !isPlayedAt(url, 'autopay')) throw new Error('Invalid Autopay payment URL domain')
  const form = document.createElement('form')
  form.method = 'POST'
  form.action = address
  for (const [name, value] of Object.entries(fields)) {
    const field = document.createElement('input')
    field.type = 'hidden'
    field.name = name
    field.value = String(value)
    form.append(field)
  }
  document.body.append(form)
  form.submit()
}

/** How the payment of the guest's order stands, read again every two seconds while it is asked for. */
export const useQRMenuPaymentStatus = (sessionToken: string | null, orderId: string | null, enabled: boolean) =>
  usePolled(
    sessionToken && orderId && enabled
      ? () => answerOf(call('qr_menu_get_payment_status', { p_session_token: sessionToken, p_order_id: orderId }))
      : null,
    EVERY_MS,
  )
