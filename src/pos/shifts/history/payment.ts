import { Banknote, CreditCard, type LucideIcon } from 'lucide-react'
import { paymentMethodIcon } from '@/pos/catalog'
import type { BranchPaymentMethod } from './list/useHistoryOrders'

const usual: Record<string, { icon: LucideIcon; label: string }> = {
  cash: { icon: Banknote, label: 'Gotówka' },
  card: { icon: CreditCard, label: 'Karta' },
}

/** How an order was paid, in the branch's own words. */
export function paymentLook(code: string, methods: readonly BranchPaymentMethod[]) {
  const method = methods.find((one) => one.code === code)
  return usual[code] ?? { icon: paymentMethodIcon(method?.icon), label: method?.name ?? code }
}
