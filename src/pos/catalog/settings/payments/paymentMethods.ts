import { Banknote, Building2, CreditCard, Gift, type LucideIcon, Receipt, Smartphone, Wallet } from 'lucide-react'
import { z } from 'zod'
import type { Row } from '@/core/client/tables'

export type PaymentMethod = Row<'pos_payment_methods'>

export const PAYMENT_METHOD_ICONS: { value: string; label: string; icon: LucideIcon }[] = [
  { value: 'banknote', label: 'Banknot', icon: Banknote },
  { value: 'credit-card', label: 'Karta', icon: CreditCard },
  { value: 'smartphone', label: 'Telefon', icon: Smartphone },
  { value: 'building-2', label: 'Bank', icon: Building2 },
  { value: 'wallet', label: 'Portfel', icon: Wallet },
  { value: 'gift', label: 'Voucher', icon: Gift },
  { value: 'receipt', label: 'Paragon', icon: Receipt },
]

export const paymentMethodIcon = (value: string | null | undefined): LucideIcon =>
  PAYMENT_METHOD_ICONS.find((icon) => icon.value === value)?.icon ?? Banknote

/** Every branch has these two: the cash report counts on them. */
export const SYSTEM_PAYMENT_CODES = ['cash', 'card'] as const

export const isSystemPaymentMethod = (code: string): code is (typeof SYSTEM_PAYMENT_CODES)[number] =>
  (SYSTEM_PAYMENT_CODES as readonly string[]).includes(code)

export const PAYMENT_METHOD_SCHEMA = z.object({
  code: z.string().trim().min(1, 'Kod jest wymagany'),
  name: z.string().trim().min(1, 'Nazwa jest wymagana'),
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
  const code = entries.code.trim().toLowerCase().replace(/\s+/g, '-')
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
