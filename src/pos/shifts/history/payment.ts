/*
 * Finds the icon and label for a payment code, from a fixed set first and then from the branch's
 * methods.
 */
import { Banknote, CreditCard, type LucideIcon, Split } from 'lucide-react'
import { translate } from '@/core/texts'
import { paymentMethodIcon } from '@/pos/catalog'
import type { BranchPaymentMethod } from './list/useHistoryOrders'

const usual: Record<string, LucideIcon> = { cash: Banknote, card: CreditCard, mixed: Split }

/** How an order was paid, in the branch's own words. */
export function paymentLook(code: string, methods: readonly BranchPaymentMethod[]) {
  const method = methods.find((one) => one.code === code)
  // These codes win even where the branch has a method with the same code.
  if (usual[code]) return { icon: usual[code], label: translate('posHistory', code) }
  return { icon: paymentMethodIcon(method?.icon), label: method?.name ?? code }
}
