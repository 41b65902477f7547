/*
 * Gives the checkout its payment methods: those in the till's start data when there are some,
 * otherwise a built-in pair of cash and card with translated names.
 */
import { useLanguage } from '@/core/texts'
import type { SalePaymentMethod } from '../records/startData'
import { useTill } from '../screen/TillProvider'

const usual = { is_delivery_platform: false, delivery_platform_required: false } as const

/** How guests can pay here; a branch that never said takes cash and cards. */
export function usePaymentMethods(): readonly SalePaymentMethod[] {
  const { t } = useLanguage()
  const { payment_methods: methods } = useTill().startData
  // One configured method is enough to drop both defaults, so a branch that lists just cards gets
  // no cash here.
  if (methods.length > 0) return methods
  return [
    {
      ...usual,
      id: 'cash',
      code: 'cash',
      name: t('pos.cash'),
      icon: 'banknote',
      is_cash_based: true,
      requires_terminal: false,
      opens_cash_drawer: true,
    },
    {
      ...usual,
      id: 'card',
      code: 'card',
      name: t('pos.card'),
      icon: 'credit-card',
      is_cash_based: false,
      requires_terminal: true,
      opens_cash_drawer: false,
    },
  ]
}
