import type { FieldValues, UseFormReturn } from 'react-hook-form'
import type { BoundField } from '@/core/ui'
import type { VatRate } from './records'
import { grossToNet, netToGross } from './values'

interface Priced extends FieldValues {
  sell_price_net: number | null
  sell_price_gross: number | null
  vat_rate: VatRate
}

/** What follows an entry is a change too. */
const marked = { shouldDirty: true }

/**
 * Net and gross follow each other: whichever is typed, the other one changes, and with another rate the net price stays.
 *
 *   {(field) => <MoneyInput {...prices.gross(field)} />}
 */
export function linkedPrices<Values extends Priced, Output>(given: UseFormReturn<Values, unknown, Output>) {
  const form = given as unknown as UseFormReturn<Priced>
  const rate = () => form.getValues('vat_rate')
  const followedBy =
    <Value>(follow: (value: Value | null) => void) =>
    <Field extends BoundField<Value | null>>(field: Field): Field => ({
      ...field,
      onValueChange: (value: Value | null) => {
        field.onValueChange(value)
        follow(value)
      },
    })
  return {
    net: followedBy<number>((net) => form.setValue('sell_price_gross', netToGross(net ?? 0, rate()), marked)),
    gross: followedBy<number>((gross) => form.setValue('sell_price_net', grossToNet(gross ?? 0, rate()), marked)),
    rate: followedBy<VatRate>((chosen) =>
      form.setValue('sell_price_gross', netToGross(form.getValues('sell_price_net') ?? 0, chosen ?? 0), marked),
    ),
  }
}
