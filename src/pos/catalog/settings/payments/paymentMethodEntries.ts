/*
 * Checks what was typed for a payment method and turns it into the record to store. The schema
 * requires a code and a name; paymentMethodRecord then normalises the code and derives from it the
 * flags a sale relies on.
 */
import { z } from 'zod'
import { translate } from '@/core/texts'
import { isSystemPaymentMethod, type PaymentMethod } from './paymentMethods'

/**
 * The messages are functions, so they are translated when a check fails, not when the module
 * loads.
 */
export const PAYMENT_METHOD_SCHEMA = z.object({
  code: z
    .string()
    .trim()
    .min(1, { error: () => translate('posConfig.payments.codeMissing') }),
  name: z
    .string()
    .trim()
    .min(1, { error: () => translate('posConfig.page.nameMissing') }),
  icon: z.string(),
  is_delivery_platform: z.boolean(),
  delivery_platform_required: z.boolean(),
  opens_cash_drawer: z.boolean(),
})

/** What is stored of the form's entries; what cash and card mean to a sale is not for the form to say. */
export function paymentMethodRecord(
  entries: z.output<typeof PAYMENT_METHOD_SCHEMA>,
  stored: Pick<PaymentMethod, 'is_cash_based' | 'requires_terminal'> | null,
) {
  // “ Blik  Online ” becomes “blik-online”: a run of spaces turns into a single hyphen.
  const code = entries.code.trim().toLowerCase().replace(/\s+/g, '-')
  // Tested on the normalised code, so “Cash” can't be a delivery platform either. Without a
  // platform, the duty to choose one is dropped too.
  const is_delivery_platform = entries.is_delivery_platform && !isSystemPaymentMethod(code)
  return {
    ...entries,
    code,
    is_cash_based: code === 'cash' || (stored?.is_cash_based ?? false),
    requires_terminal: code === 'card' || (stored?.requires_terminal ?? false),
    is_delivery_platform,
    delivery_platform_required: is_delivery_platform && entries.delivery_platform_required,
  }
}
