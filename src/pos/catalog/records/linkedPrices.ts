import { useState } from 'react'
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
 * Net and gross follow each other: whichever is typed, the other one changes. Another rate keeps the price that was typed
 * last, and the net price where none was.
 *
 *   {(field) => <MoneyInput {...prices.gross(field)} />}
 */
export function useLinkedPrices<Values extends Priced, Output>(given: UseFormReturn<Values, unknown, Output>) {
  const form = given as unknown as UseFormReturn<Priced>
  const [typed, setTyped] = useState<'net' | 'gross'>('net')
  const followNet = (rate: VatRate | null) =>
    form.setValue('sell_price_gross', netToGross(form.getValues('sell_price_net') ?? 0, rate ?? 0), marked)
  const followGross = (rate: VatRate | null) =>
    form.setValue('sell_price_net', grossToNet(form.getValues('sell_price_gross') ?? 0, rate ?? 0), marked)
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
    net: followedBy<number>(() => {
      setTyped('net')
      followNet(form.getValues('vat_rate'))
    }),
    gross: followedBy<number>(() => {
      setTyped('gross')
      followGross(form.getValues('vat_rate'))
    }),
    rate: followedBy<VatRate>((rate) => (typed === 'gross' ? followGross(rate) : followNet(rate))),
  }
}
