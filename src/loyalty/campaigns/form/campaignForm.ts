/*
 * Holds the rules for a campaign's entries and the two conversions between them and the table's
 * columns. The form has a day and an hour apart, the table one moment, scheduled_at: entriesOf
 * splits it and columnsOf joins it again in Polish time.
 */
import type { UseFormReturn } from 'react-hook-form'
import { z } from 'zod'
import { formatClock, polishMoment, toPolishDay } from '@/core/dates'
import { translate } from '@/core/texts'
import { requiredText } from '@/core/ui'
import type { Campaign } from '../useLoyaltyCampaigns'

/**
 * The order here is the order of the choices in the form, and the type of the counts is built from
 * these names too.
 */
export const audiences = ['all', 'inactive', 'vip'] as const
export const longest = { title: 60, body: 200 }

export const campaignSchema = z
  .object({
    title: requiredText().max(longest.title),
    body: requiredText().max(longest.body),
    target: z.enum(audiences).default('all'),
    day: z.iso.date().nullable(),
    time: z.string().nullable(),
  })
  // nobody's phone rings at midnight because an hour was forgotten
  .refine(({ day, time }) => !day || time, {
    // The path puts the message under the hour, which is the field to fill in.
    error: () => translate('loyalty.campaigns.timeMissing'),
    path: ['time'],
  })

/**
 * The entries after validation, with defaults filled in; the form itself holds the looser input
 * type, where target may still be undefined.
 */
export type CampaignEntries = z.output<typeof campaignSchema>
export type CampaignForm = UseFormReturn<z.input<typeof campaignSchema>, unknown, CampaignEntries>

export const entriesOf = ({ title, body, target, scheduled_at }: Campaign): CampaignEntries => ({
  title,
  body,
  target: audiences.find((known) => known === target) ?? 'all',
  day: scheduled_at && toPolishDay(scheduled_at),
  time: scheduled_at && formatClock(scheduled_at),
})

/**
 * Day and hour are taken out so that they never reach the table as columns. Without both of them
 * scheduled_at is null, as in a draft with no plan.
 */
export const columnsOf = ({ day, time, ...columns }: CampaignEntries) => ({
  ...columns,
  scheduled_at: day && time ? polishMoment(day, time) : null,
})
