/*
 * Holds what a coupon may contain and how a stored one is read. The schema checks and tidies the
 * form's entries, and the generator makes codes that pass it. For stored rows, lastDayOf cuts the
 * day out of the moment, stateOf builds on it, and worthOf writes the discount.
 */
import { z } from 'zod'
import type { Row } from '@/core/client/tables'
import { getPolishToday } from '@/core/dates'
import { translate } from '@/core/texts'
import { formatMoney, formatNumber, requiredText } from '@/core/ui'

export type Coupon = Row<'loyalty_coupons'>

/**
 * 36 signs, the same ones that the schema's pattern allows.
 */
const SIGNS = 'ABCDEFGHIJKLMNOPQRSTUVWXYZ0123456789'

/** Eight signs, each as likely as the others. */
export function generateCouponCode(): string {
  let code = ''
  while (code.length < 8) {
    // 256 % 36 is 4, so bytes from 252 up are drawn again. The 252 left give each sign exactly 7
    // bytes; byte 40, for one, becomes 40 % 36 = 4, an E. The default of 0 only satisfies the
    // type, as the array has one element.
    const [byte = 0] = crypto.getRandomValues(new Uint8Array(1))
    // the last few bytes would favour the first letters
    if (byte < 256 - (256 % SIGNS.length)) code += SIGNS[byte % SIGNS.length]
  }
  return code
}

/**
 * The code is trimmed and capitalised before the pattern sees it, so ' kod123 ' passes as KOD123.
 * A percentage may be 100 at most, while an amount has no upper limit.
 */
export const couponSchema = z
  .object({
    name: requiredText(),
    code: z
      .string()
      .trim()
      .toUpperCase()
      .regex(/^[A-Z0-9]{6,8}$/, { error: () => translate('loyalty.coupons.badCode') }),
    discount_type: z.enum(['percent', 'fixed']).default('percent'),
    discount_value: z.number().gt(0).default(10),
    max_uses: z.number().int().min(1).default(1),
    valid_until: z.iso.date().nullable(),
  })
  .refine(({ discount_type, discount_value }) => discount_type === 'fixed' || discount_value <= 100, {
    error: () => translate('loyalty.tooManyPercent'),
    path: ['discount_value'],
  })
export type CouponEntries = z.output<typeof couponSchema>

/**
 * Reads the day in UTC, matching the UTC midnight that addCoupon writes; local time could give the
 * day before. Null stays null.
 */
export const lastDayOf = ({ valid_until }: Pick<Coupon, 'valid_until'>): string | null =>
  valid_until && new Date(valid_until).toISOString().slice(0, 10)

export type CouponState = 'active' | 'usedUp' | 'expired'

export function stateOf(coupon: Coupon, today = getPolishToday()): CouponState {
  // Comes before the date, so a coupon both used up and past its day is shown as used up. One that
  // is switched off counts the same way.
  if (!coupon.is_active || coupon.times_used >= coupon.max_uses) return 'usedUp'
  const last = lastDayOf(coupon)
  // Days written as YYYY-MM-DD sort as text. The comparison is strict, so a coupon is still active
  // on its last day.
  return last && last < today ? 'expired' : 'active'
}

export const worthOf = ({ discount_type, discount_value }: Pick<Coupon, 'discount_type' | 'discount_value'>): string =>
  discount_type === 'percent' ? `${formatNumber(discount_value)}%` : formatMoney(discount_value)
