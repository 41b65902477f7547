/*
 * Sets out the three kinds of discount, how each is displayed and which values it may have. The
 * schema checks every field alone; `isPossibleDiscount` adds the rule that ties the value to its
 * kind, and the form has to call it separately.
 */
import { Banknote, type LucideIcon, Percent, Tag } from 'lucide-react'
import { z } from 'zod'
import type { Row } from '@/core/client/tables'
import { formatNumber, requiredText } from '@/core/ui'
import { formatFee } from '../../records/values'

export type Discount = Row<'pos_discounts'>
export type DiscountType = Discount['discount_type']

/**
 * `Record` makes the compiler ask for an icon as soon as a new kind is added.
 */
export const discountIcons: Record<DiscountType, LucideIcon> = {
  percentage: Percent,
  fixed: Banknote,
  final_price: Tag,
}

/** "-10%", "-20,00 PLN", "= 0,00 PLN" */
export function formatDiscount({ discount_type, value }: Pick<Discount, 'discount_type' | 'value'>): string {
  // Percentages are kept as whole per cents, 10 and not 0.1, so nothing is multiplied.
  if (discount_type === 'percentage') return `-${formatNumber(value)}%`
  return `${discount_type === 'fixed' ? '-' : '= '}${formatFee(value)}`
}

export const DISCOUNT_SCHEMA = z.object({
  name: requiredText(),
  discount_type: z.enum(['percentage', 'fixed', 'final_price']),
  value: z.number(),
  is_active: z.boolean(),
  note_enabled: z.boolean(),
  note_required: z.boolean(),
})

/** A bill may be brought down to nothing; a discount takes something off it, and at most everything. */
export function isPossibleDiscount({ discount_type, value }: Pick<Discount, 'discount_type' | 'value'>): boolean {
  // Here the value is a price, not a deduction, so 0 passes. Of percentages, 100 is the last
  // accepted; a fixed amount has no upper limit here.
  if (discount_type === 'final_price') return value >= 0
  return value > 0 && (discount_type === 'fixed' || value <= 100)
}
