import { productSetting } from '@/core/client/productSettings'
import type { PaymentProvider } from '../serverFunctions'

function hostOf(address: string): string {
  try {
    // older phones cannot ask beforehand
    return new URL(address).hostname
  } catch {
    return ''
  }
}

const hostsOf = (provider: string) => ({
  test: hostOf(productSetting(`${provider}_TEST_URL`)),
  production: hostOf(productSetting(`${provider}_URL`)),
})

/** Where each provider takes payments that are only tried, and real ones; empty while it has no address. */
export const paymentHosts: Record<PaymentProvider, { test: string; production: string }> = {
  montonio: hostsOf('MONTONIO'),
  autopay: hostsOf('AUTOPAY'),
}

/** The hosts on which a provider's payment pages may stand. */
export const PAYMENT_ALLOWED_HOSTS: Record<PaymentProvider, readonly string[]> = {
  montonio: [...Object.values(paymentHosts.montonio), ...productSetting('MONTONIO_PAGE_HOSTS').split(/[\s,]+/)].filter(
    Boolean,
  ),
  autopay: Object.values(paymentHosts.autopay).filter(Boolean),
}

/** Whether the server itself plays the provider: then the payment page stands on the server. */
export const isPaymentPlayed = (provider: PaymentProvider) =>
  productSetting('PAYMENT_STAND_IN') === 'on' && !paymentHosts[provider].test && !paymentHosts[provider].production
