import type { Backend } from '#backend/backend'
import { isLocal } from '#backend/auth/redirects'
import type { OnlineWay, PaymentProvider } from '../../serverFunctions'

/** A restaurant's account at a provider. */
export interface Account {
  id: string
  secret: string
  isTest: boolean
}

/** What a guest owes for an order. */
export interface Charge {
  order: string
  orderNumber: number
  /** in złote */
  amount: number
  /** where the provider sends the guest afterwards */
  returnUrl: string
  /** by the clock in Poland: until then the guest can pay */
  payableUntil: string
  way?: OnlineWay
}

/** Where the guest pays. What is in the form is posted there, in its order. */
export interface PaymentPage {
  payment_url: string
  form_data?: Record<string, string>
}

/** What a provider tells of a payment; no outcome while it is under way. */
export interface Notice {
  /** the bank may take back what was paid */
  outcome: 'paid' | 'failed' | 'taken_back' | null
  amount: number
  /** the provider's own number of the payment */
  reference: string
}

/** The provider does not begin the payment; the guest chooses another way. */
export class PaymentRefused extends Error {}

export const standInPath = '/functions/v1/payment-stand-in'

const settingOf = (backend: Backend, provider: PaymentProvider, isTest: boolean) =>
  backend.settings.get(`${provider.toUpperCase()}_${isTest ? 'TEST_' : ''}URL`)

/** On a machine of its own, a stand-in plays each provider that has no address. */
export const isPlayed = (backend: Backend, provider: PaymentProvider) =>
  isLocal(backend) && !settingOf(backend, provider, true) && !settingOf(backend, provider, false)

/** The provider's address for payments that are real or only tried; nothing when a stand-in takes its place. */
export function addressOf(backend: Backend, provider: PaymentProvider, { isTest }: Account): string | null {
  if (isPlayed(backend, provider)) {
    backend.log('warning', `${provider} is a stand-in: its address is not set`)
    return null
  }
  const address = settingOf(backend, provider, isTest)
  if (!address) throw new PaymentRefused('Płatności online nie są połączone z tym systemem.')
  return address.replace(/\/+$/, '')
}

/** The server as the provider reaches it. */
export const noticeAddress = ({ settings }: Backend, provider: PaymentProvider) =>
  `${settings.get('BACKEND_URL') ?? settings.publicUrl}/functions/v1/${provider}-notice`
