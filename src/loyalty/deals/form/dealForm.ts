/*
 * Defines what the deal form holds, when it is valid, and how it converts to and from the stored
 * row. A stored deal goes through entriesOf into the form, and columnsOf turns the entries back
 * into columns. The two must stay inverse to each other, because an edit is found by comparing
 * columns made from the entries before and after it.
 */
import type { UseFormReturn } from 'react-hook-form'
import { z } from 'zod'
import { formatClock, getPolishToday, polishMoment, toPolishDay } from '@/core/dates'
import { toGrosze } from '@/core/money'
import { translate } from '@/core/texts'
import { optionalText, requiredText } from '@/core/ui'
import { audiences, dealTypes } from '../deal'
import type { Deal } from '../useLoyaltyDeals'

const amount = () => z.number().min(0).nullable()
const time = () => z.string().nullable()

interface Span {
  from_day: string
  from_time: string | null
  until_day: string | null
  until_time: string | null
}

/** Amounts are in złoty, and moments a day and a time. */
export const dealSchema = z
  .object({
    title: requiredText(),
    description: optionalText(),
    deal_type: z.enum(dealTypes).default('discount_percent'),
    value: amount(),
    min_order_value: amount(),
    max_redemptions_per_customer: z.number().int().min(1).default(1),
    target: z.enum(audiences).default('all'),
    is_app_exclusive: z.boolean().default(true),
    is_active: z.boolean().default(true),
    from_day: z.iso.date(),
    from_time: time(),
    until_day: z.iso.date().nullable(),
    until_time: time(),
    display_order: z.number().int().min(0).nullable(),
    product_id: z.string().nullable(),
    variant_id: z.string().nullable(),
    promo_price: amount(),
    is_rotation_pool: z.boolean(),
  })
  .refine(({ deal_type, value }) => deal_type !== 'discount_percent' || (value ?? 0) <= 100, {
    // The limit of 100 applies to percentages only; an empty value counts as 0 and passes here.
    error: () => translate('loyalty.tooManyPercent'),
    path: ['value'],
  })
  .refine(({ deal_type, value, promo_price }) => !deal_type.startsWith('discount') || value || promo_price !== null, {
    // A discount needs a value other than 0 or a promo price, and a promo price of 0 is enough.
    // The types free_item and bundle don't start with "discount" and pass without either.
    error: () => translate('loyalty.deals.nothingOff'),
    path: ['value'],
  })
  .refine((entries) => !entries.until_day || untilOf(entries)! > fromOf(entries), {
    // The end must be later than the start, not equal to it. For a start at 18:00, an end on the
    // same day without a time passes as 23:59, while 17:00 is refused.
    error: () => translate('loyalty.deals.endsBefore'),
    path: ['until_day'],
  })

export type DealEntries = z.output<typeof dealSchema>
export type DealForm = UseFormReturn<z.input<typeof dealSchema>, unknown, DealEntries>

const fromOf = ({ from_day, from_time }: Span) => polishMoment(from_day, from_time ?? '00:00')
/** Without a time, until the end of the day. */
const untilOf = ({ until_day, until_time }: Span) => until_day && polishMoment(until_day, until_time ?? '23:59')

export const startOfNew = () => ({ from_day: getPolishToday(), from_time: formatClock(Date.now()) })

/**
 * Null stays null in both directions, so an empty amount isn't confused with 0.
 */
const inZloty = (grosze: number | null) => (grosze === null ? null : grosze / 100)
const inGrosze = (zloty: number | null) => (zloty === null ? null : toGrosze(zloty))

export const entriesOf = (deal: Deal): DealEntries => ({
  ...deal,
  value: deal.deal_type === 'discount_fixed' ? deal.value / 100 : deal.value,
  min_order_value: inZloty(deal.min_order_value),
  promo_price: inZloty(deal.promo_price),
  from_day: toPolishDay(deal.valid_from),
  from_time: formatClock(deal.valid_from),
  until_day: deal.valid_until && toPolishDay(deal.valid_until),
  until_time: deal.valid_until && formatClock(deal.valid_until),
})

/** The deal as it is stored: a fixed discount in grosze, a free product and a set in złoty. */
export function columnsOf(entries: DealEntries) {
  // The split moments are taken out here so that the rest holds no keys that the table lacks.
  const { from_day, from_time, until_day, until_time, ...columns } = entries
  // An empty value is stored as 0. A fixed discount of 15.5 becomes 1550, while a percentage of 20
  // stays 20.
  const value = columns.value ?? 0
  return {
    ...columns,
    value: columns.deal_type === 'discount_fixed' ? toGrosze(value) : value,
    min_order_value: inGrosze(columns.min_order_value),
    promo_price: inGrosze(columns.promo_price),
    display_order: columns.display_order ?? 0,
    valid_from: fromOf({ from_day, from_time, until_day, until_time }),
    valid_until: untilOf({ from_day, from_time, until_day, until_time }),
  }
}
