/*
 * Defines what a recurring notice is and converts it between its stored row and the form. read
 * accepts lists and objects whether they come as JSON text or as values, and entriesOf builds the
 * form values on it. noticeSchema checks those values, with demands that depend on the type, and
 * recordOf makes the columns to store. hasDays is the one place that says which types have days
 * and dates, and both the schema and recordOf rely on it.
 */
import { z } from 'zod'
import type { Row } from '@/core/client/tables'
import { type TextIn, translate } from '@/core/texts'
import { requiredText } from '@/core/ui'

export type Notice = Row<'wa_notifications'>

export const NOTICE_TYPES = ['quality_standards', 'delivery', 'duty_list', 'inventory'] as const
export type NoticeType = (typeof NOTICE_TYPES)[number]

/** When the day's hours of a branch begin and end. */
export interface DayHours {
  day_start: string
  day_end: string
}
/**
 * Used wherever a branch has no hours of its own, and for an input that was emptied.
 */
export const USUAL_HOURS: DayHours = { day_start: '10:00', day_end: '22:00' }

/** Lists and objects may arrive as text; what cannot be read counts as empty. */
function read<Value extends object>(told: unknown, empty: Value): Value {
  try {
    const value = typeof told === 'string' ? (JSON.parse(told) as unknown) : told
    // The fallback also says which shape is wanted: with [] only an array passes, with {} only an
    // object that is not one. Null needs its own check because its typeof is 'object' too. The
    // elements inside are not checked.
    return typeof value === 'object' && value !== null && Array.isArray(value) === Array.isArray(empty)
      ? (value as Value)
      : empty
  } catch {
    // JSON.parse throws on text such as 'broken', which thus reads as empty instead of failing the
    // whole list or form.
    return empty
  }
}

export const daysOf = ({ active_days }: Pick<Notice, 'active_days'>): number[] => read<number[]>(active_days, [])
export const branchesOf = ({ branch_ids }: Pick<Notice, 'branch_ids'>): string[] => read<string[]>(branch_ids, [])

/**
 * Counts lines that hold more than white space, so the empty lines used for spacing do not count:
 * two duties with an empty line between them give 2, and null gives 0.
 */
export const dutiesIn = (text: string | null): number => (text ?? '').split('\n').filter((line) => line.trim()).length

/** Duties and products to count have days and hours; the other notices go out whenever there is a reason. */
export const hasDays = (type: NoticeType): boolean => type === 'duty_list' || type === 'inventory'

/**
 * The object checks each field by itself, whatever the type: products_per_shift has to be a whole
 * number from 1 to 20. What depends on the type, or on two fields at once, is checked in
 * superRefine.
 */
export const noticeSchema = z
  .object({
    notification_type: z.enum(NOTICE_TYPES).default('quality_standards'),
    name: requiredText(),
    content: z.string().nullable(),
    duty_content_day: z.string().nullable(),
    duty_content_night: z.string().nullable(),
    products_per_shift: z.number().int().min(1).max(20).default(3),
    branch_ids: z.array(z.string()).default([]),
    branch_shift_config: z.record(z.string(), z.object({ day_start: z.string(), day_end: z.string() })).default({}),
    active_days: z.array(z.string()).default([]),
    active_from: z.iso.date().nullable(),
    active_to: z.iso.date().nullable(),
    wa_account: z.string().default(''),
    is_active: z.boolean().default(true),
  })
  .superRefine((entries, context) => {
    const { notification_type: type, active_from, active_to } = entries
    const ask = (path: string, key: TextIn<'notices.recurring'>) =>
      context.addIssue({ code: 'custom', path: [path], message: translate(`notices.recurring.${key}`) })
    // One shift with duties is enough. When both are blank, the issue goes to the day's field.
    if (type === 'duty_list' && !dutiesIn(entries.duty_content_day) && !dutiesIn(entries.duty_content_night))
      ask('duty_content_day', 'noDuties')
    if (!hasDays(type) && !entries.content?.trim()) ask('content', 'noText')
    // Dates written as year, month and day sort as text in the order of time, so comparing the
    // strings is enough. The same day for both passes, and so does an open end.
    if (hasDays(type) && active_from && active_to && active_to < active_from) ask('active_to', 'endsBefore')
  })
/**
 * The type after parsing, in which fields with a default are no longer optional.
 */
export type NoticeEntries = z.output<typeof noticeSchema>

/** What the form shows of a notice. */
export function entriesOf(notice: Notice) {
  // An older row may have its count under products_per_day_shift: { products_per_day_shift: 5 }
  // gives 5, and a row with neither key gives 3.
  const counts = read<{ products_per_shift?: number; products_per_day_shift?: number }>(notice.inventory_config, {})
  // The spread carries the row's other columns along; parsing with noticeSchema drops the keys it
  // does not name. Days become text here because the form's options are text.
  return {
    ...notice,
    products_per_shift: counts.products_per_shift ?? counts.products_per_day_shift ?? 3,
    branch_ids: branchesOf(notice),
    branch_shift_config: read<Record<string, DayHours>>(notice.branch_shift_config, {}),
    active_days: daysOf(notice).map(String),
  }
}

/**
 * Takes products_per_shift out of the entries, since it is stored inside inventory_config and not
 * as a column of its own.
 */
export function recordOf({ products_per_shift, ...entries }: NoticeEntries) {
  const dated = hasDays(entries.notification_type)
  // Days are sorted as numbers, so ['5', '1'] is stored as [1, 5] and the order of clicking makes
  // no difference. For types other than inventory the spread of false adds nothing, which leaves
  // inventory_config out of the record, so an update does not touch what is stored there.
  return {
    ...entries,
    frequency: 'every_5_min' as const,
    active_from: dated ? entries.active_from : null,
    active_to: dated ? entries.active_to : null,
    active_days: dated ? entries.active_days.map(Number).toSorted((a, b) => a - b) : [],
    ...(entries.notification_type === 'inventory' && { inventory_config: { products_per_shift } }),
  }
}
