import { z } from 'zod'
import type { Row } from '@/core/client/tables'

const amount = z.number().nullable()

/** What a manager may correct of a closed shift. */
export const entriesSchema = z.object({
  opening_cash: amount,
  closing_cash: amount,
  terminal_card_amount: amount,
  declared_delivery_amount: amount,
  declared_transfer_amount: amount,
  notes_close: z.string().nullable(),
  delivery_sales: z.array(z.object({ platform: z.string(), pos_amount: z.number(), declared_amount: z.number() })),
})
export type Entries = z.output<typeof entriesSchema>

export const entriesOf = (shift: Row<'pos_cashier_shifts'>): Entries => ({
  opening_cash: shift.opening_cash,
  closing_cash: shift.closing_cash,
  terminal_card_amount: shift.terminal_card_amount,
  declared_delivery_amount: shift.declared_delivery_amount,
  declared_transfer_amount: shift.declared_transfer_amount,
  notes_close: shift.notes_close,
  delivery_sales: shift.delivery_sales ?? [],
})

/** As the procedure takes them: an emptied amount leaves the stored one, an emptied note clears it. Null without any. */
export function toCorrections(changes: Partial<Entries>) {
  const corrections = Object.entries(changes).flatMap(([name, value]) =>
    name === 'notes_close' ? [[`p_${name}`, value ?? '']] : value === null ? [] : [[`p_${name}`, value]],
  )
  return corrections.length ? (Object.fromEntries(corrections) as Record<string, unknown>) : null
}
