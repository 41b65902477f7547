import { z } from 'zod'
import { optionalText, requiredText } from '@/core/ui'

/** The end may come before the start: such a shift runs past midnight. */
export const entrySchema = z.object({
  branch_id: requiredText(),
  user_id: requiredText(),
  date: requiredText(),
  start_time: requiredText(),
  end_time: requiredText(),
  notes: optionalText(),
})

export type Typed = z.input<typeof entrySchema>
export type Entered = z.output<typeof entrySchema>
