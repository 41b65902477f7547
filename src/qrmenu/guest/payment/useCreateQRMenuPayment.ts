import { useState } from 'react'
import type { OnlineWay, PaymentProvider } from '../../serverFunctions'
import { invoke } from '../backend'
import { isAllowedPaymentUrl } from './paymentAddress'
import { redirectToAutopay } from './useAutopayPayment'

interface PaymentStart {
  orderId: string
  sessionToken: string
  branchId: string
  provider: PaymentProvider
  way?: OnlineWay | undefined
  /** called when the provider waits for the guest, before the browser goes there */
  onLeave: () => void
}

async function startPayment({ orderId, sessionToken, branchId, provider, way, onLeave }: PaymentStart) {
  const { data, error } = await invoke(provider === 'montonio' ? 'montonio-create-payment' : 'autopay-create-payment', {
    body: { order_id: orderId, session_token: sessionToken, branch_id: branchId, ...(way && { way }) },
  })
  if (error) throw error
  if (!data.success) throw new Error(data.error || 'Payment initiation failed')
  const { payment_url: address, form_data: fields } = data
  if (provider === 'montonio') {
    if (!address) throw new Error('No payment URL received')
    if (!isAllowedPaymentUrl(address, provider)) throw new Error('Invalid payment URL domain')
    onLeave()
    window.location.assign(address)
    return
  }
  if (!address || !fields) throw new Error('No payment URL or form data received')
  if (!isAllowedPaymentUrl(address, 'autopay')) throw new Error('Invalid payment URL domain')
  redirectToAutopay(address, fields)
  onLeave()
}

/** Takes the guest to the payment page of the restaurant's provider. */
export function useCreateQRMenuPayment() {
  const [isPending, setIsPending] = useState(false)
  return {
    isPending,
    async mutate(start: PaymentStart) {
      setIsPending(true)
      try {
        await startPayment(start)
        // a guest who goes back from the payment finds the page as he left it: busy, with the cart that has been ordered
        window.addEventListener('pageshow', ({ persisted }) => persisted && window.location.reload())
      } catch (error) {
        // after a success the page is on its way out, and its button stays busy until then
        setIsPending(false)
        throw error
      }
    },
  }
}
