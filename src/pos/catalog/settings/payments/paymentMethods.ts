/*
 * Describes the payment methods: their row type, the icons to choose from, and the two codes with
 * a special role.
 */
import { Banknote, Building2, CreditCard, Gift, type LucideIcon, Receipt, Smartphone, Wallet } from 'lucide-react'
import type { Row } from '@/core/client/tables'

export type PaymentMethod = Row<'pos_payment_methods'>

/**
 * Each value also needs a text under posConfig.payments.icons, because the form builds that key
 * from it.
 */
export const PAYMENT_METHOD_ICONS = [
  { value: 'banknote', icon: Banknote },
  { value: 'credit-card', icon: CreditCard },
  { value: 'smartphone', icon: Smartphone },
  { value: 'building-2', icon: Building2 },
  { value: 'wallet', icon: Wallet },
  { value: 'gift', icon: Gift },
  { value: 'receipt', icon: Receipt },
] as const

/**
 * Null, undefined and unknown names all give the banknote.
 */
export const paymentMethodIcon = (value: string | null | undefined): LucideIcon =>
  PAYMENT_METHOD_ICONS.find((icon) => icon.value === value)?.icon ?? Banknote

/** Every branch has these two: the cash report counts on them. */
export const SYSTEM_PAYMENT_CODES = ['cash', 'card'] as const

/**
 * Compares exactly, so “Cash” fails until it is put in small letters. The narrowed type lets the
 * form build the keys cashNote and cardNote.
 */
export const isSystemPaymentMethod = (code: string): code is (typeof SYSTEM_PAYMENT_CODES)[number] =>
  (SYSTEM_PAYMENT_CODES as readonly string[]).includes(code)
