/*
 * Defines what a valid contract form holds and derives its types from the schema, so the two
 * cannot drift apart. The form works on the input type, and a submit yields the output type, with
 * defaults filled in and descriptions trimmed.
 */
import type { UseFormReturn } from 'react-hook-form'
import { z } from 'zod'
import { translate } from '@/core/texts'
import { optionalText, requiredText } from '@/core/ui'
import { type ContractKind, contractKinds, reminderKinds } from '../kinds'

type ReminderKind = keyof typeof reminderKinds

/**
 * The cast restores the literal keys that Object.keys widens to string, and promises at least one,
 * so words must not be empty.
 */
const keysOf = <Key extends string>(words: Record<Key, string>) => Object.keys(words) as [Key, ...Key[]]

/**
 * A null or blank description comes out as an empty string, so the parsed Reminder never carries
 * null there.
 */
const reminder = z.object({
  id: z.string(),
  reminder_date: z.iso.date(),
  reminder_type: z.enum(keysOf<ReminderKind>(reminderKinds)),
  description: z
    .string()
    .nullable()
    .transform((text) => text?.trim() ?? ''),
  is_active: z.boolean(),
})
export type Reminder = z.output<typeof reminder>

/**
 * ISO dates sort as strings just as they do in time, so a plain >= is enough: an end on the start
 * day passes, an end of 2027-02-28 after a start of 2027-03-01 fails, and a null end is accepted
 * as open-ended.
 */
export const contractSchema = z
  .object({
    branch_id: requiredText(),
    contract_type: z.enum(keysOf<ContractKind>(contractKinds)).default('energy'),
    provider: requiredText(),
    contract_number: optionalText(),
    start_date: z.iso.date(),
    end_date: z.iso.date().nullable(),
    monthly_cost: z.number().nullable(),
    notes: optionalText(),
    contract_reminders: z.array(reminder),
  })
  .refine(({ start_date, end_date }) => !end_date || end_date >= start_date, {
    path: ['end_date'],
    // Being a function, it looks the text up when the check fails and not once when the module
    // loads.
    error: () => translate('serviceContracts.endsBeforeStart'),
  })

export type ContractEntries = z.output<typeof contractSchema>
export type ContractForm = UseFormReturn<z.input<typeof contractSchema>, unknown, ContractEntries>
