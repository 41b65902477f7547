import { z } from 'zod'
import { optionalText, requiredText } from '@/core/ui'

/** What one says of a register, when it is made and later on. */
export const registerEntries = {
  name: requiredText(),
  description: optionalText(),
  include_in_daily_report: z.boolean(),
  max_cash_for_report: z.number().min(0).nullable(),
  available_for_pos: z.boolean(),
  available_for_wages: z.boolean(),
  is_safe: z.boolean(),
  always_show_safe_transfer: z.boolean(),
}
const schema = z.object(registerEntries)
export type RegisterEntries = z.input<typeof schema>

/** Only a safe can always be offered. */
export const recordOf = <Entries extends { is_safe: boolean; always_show_safe_transfer: boolean }>(
  entries: Entries,
) => ({
  ...entries,
  always_show_safe_transfer: entries.is_safe && entries.always_show_safe_transfer,
})
