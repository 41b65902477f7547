import type { PaymentProvider } from '../../serverFunctions'
import { isPaymentPlayed, PAYMENT_ALLOWED_HOSTS } from '../../payments/hosts'

const parse = (address: string): URL | null => {
  try {
    return new URL(address)
  } catch {
    return null
  }
}

/** The server's own page, while it plays the provider. */
export const isPlayedAt = ({ origin }: URL, provider: PaymentProvider) =>
  origin === window.location.origin && isPaymentPlayed(provider)

/** Whether an address belongs to the provider's payment pages: a guest's money goes nowhere else. */
export function isAllowedPaymentUrl(address: string, provider: string): boolean {
  const url = parse(address)
  const hosts = PAYMENT_ALLOWED_HOSTS[provider as PaymentProvider]
  if (!url || !hosts) return false
  if (isPlayedAt(url, provider as PaymentProvider)) return true
  return url.protocol === 'https:' && hosts.some((host) => url.hostname === host || url.hostname.endsWith(`.${host}`))
}
