/*
 * Defines the payment statuses a user can choose and which of them imply a payment method.
 */
import type { Row } from '@/core/client/tables'

export type PaymentStatus = Row<'expenses'>['payment_status']
/** `auto`: as the invoice says. */
export type PaymentChoice = PaymentStatus | 'auto'

const METHODS = { tak_przelew: 'przelew', tak_gotowka: 'gotowka', tak_kompensata: 'kompensata' } as const
export const PAYMENT_STATUSES: readonly PaymentStatus[] = [
  'tak_przelew',
  'tak_gotowka',
  'tak_kompensata',
  'nie_oplacone',
  'nie_wiem',
]

/**
 * Unpaid, unknown, 'auto' and null give null, and `paymentDateFor` then gives no date.
 */
export const methodOf = (choice: PaymentChoice | null) =>
  choice && choice in METHODS ? METHODS[choice as keyof typeof METHODS] : null
