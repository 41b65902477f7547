/*
 * Checks what is typed for a checklist template and turns it from and into the stored row.
 * entriesOf spreads a row's schedule over flat form fields, templateSchema checks them, and
 * recordOf packs them again, with scheduleOf keeping just the part that the chosen schedule type
 * uses. The chosen branches are checked here but are not part of what recordOf returns.
 */
import { z } from 'zod'
import type { Row } from '@/core/client/tables'
import { translate } from '@/core/texts'
import { optionalText, requiredText } from '@/core/ui'
import type { ChecklistTemplateItem, ScheduleConfig } from '../records/checklist'
import { scheduleTypes, workdays } from '../records/schedule'

export type ItemEntry = Omit<ChecklistTemplateItem, 'order'>

export const newItem = (): ItemEntry => ({ id: crypto.randomUUID(), text: '', requires_photo: false })

/**
 * One item with text is enough to pass; blank ones beside it are let through, because recordOf
 * drops them later.
 */
export const templateSchema = z.object({
  name: requiredText(),
  branchIds: z.array(z.string()).min(1),
  description: optionalText(),
  scheduleType: z.enum(scheduleTypes),
  daysOfWeek: z.array(z.number()),
  dayOfMonth: z.number(),
  items: z
    .array(z.object({ id: z.string(), text: z.string(), requires_photo: z.boolean() }))
    .refine((items) => items.some(({ text }) => text.trim()), { error: () => translate('checklists.itemsNeeded') }),
  isActive: z.boolean(),
})

type Entries = z.input<typeof templateSchema>

/**
 * Has no items, so whoever starts a form from these values must add them.
 */
export const CHECKLIST_TEMPLATE_FORM_DEFAULTS = {
  name: '',
  branchIds: [],
  description: null,
  scheduleType: 'daily',
  daysOfWeek: workdays,
  dayOfMonth: 1,
  isActive: true,
} satisfies Omit<Entries, 'items'>

/**
 * Both schedule fields get a value whatever the type, so a daily template switched to monthly
 * starts at day 1. The items' order is dropped here, since recordOf counts it anew from their
 * position.
 */
export const entriesOf = (template: Row<'checklist_templates'>): Entries => ({
  name: template.name,
  branchIds: [template.branch_id],
  description: template.description,
  scheduleType: template.schedule_type,
  daysOfWeek: template.schedule_config.days_of_week ?? workdays,
  dayOfMonth: template.schedule_config.day_of_month ?? 1,
  items: template.items.map(({ id, text, requires_photo }) => ({ id, text, requires_photo })),
  isActive: template.is_active,
})

/**
 * The field of the type not chosen is dropped: monthly with dayOfMonth 15 gives { day_of_month: 15
 * } though daysOfWeek is still filled, and daily gives {}.
 */
function scheduleOf({ scheduleType, daysOfWeek, dayOfMonth }: Entries): ScheduleConfig {
  if (scheduleType === 'weekly') return { days_of_week: daysOfWeek }
  return scheduleType === 'monthly' ? { day_of_month: dayOfMonth } : {}
}

/** What the database keeps; items that nobody filled in are left out. */
export const recordOf = (entries: z.output<typeof templateSchema>) => ({
  name: entries.name,
  description: entries.description,
  schedule_type: entries.scheduleType,
  schedule_config: scheduleOf(entries),
  items: entries.items.filter(({ text }) => text.trim()).map((item, index) => ({ ...item, order: index + 1 })),
  is_active: entries.isActive,
})
