/*
 * Shows a drawer with one form that either creates a calendar or edits an existing one; whether
 * `calendar` is null decides the titles, the starting values, the fields and the mutation. The
 * outer component holds just the drawer, while Entries owns the form and does the saving. A submit
 * goes through the schema into `save`, which calls the mutation and closes the drawer through
 * onDone once that has answered true. Cancel calls the same onDone without saving.
 */
import { z } from 'zod'
import { useUserBranches } from '@/core/organisation'
import { newestRow } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import {
  ActionBar,
  Button,
  Drawer,
  DrawerContent,
  Form,
  FormField,
  optionalText,
  requiredText,
  Select,
  SubmitButton,
  Swatches,
  Switch,
  Textarea,
  TextInput,
  useForm,
} from '@/core/ui'
import type { TaskCalendar } from '../records/useTaskCalendars'
import { useTaskCalendarMutations } from './useTaskCalendarMutations'

/** What calendars can be told apart by, with the key of what each is called. */
const TASK_CALENDAR_COLORS = [
  ['blue', '#3b82f6'],
  ['green', '#22c55e'],
  ['red', '#ef4444'],
  ['yellow', '#eab308'],
  ['violet', '#8b5cf6'],
  ['pink', '#ec4899'],
  ['orange', '#f97316'],
  ['turquoise', '#06b6d4'],
  ['grey', '#6b7280'],
] as const

/**
 * Name and branch must be filled in, the description may be left out. is_active is part of the
 * form even for a new calendar, which has no switch for it and takes it from the default values.
 */
const schema = z.object({
  name: requiredText(),
  branch_id: requiredText(),
  description: optionalText(),
  color: z.string(),
  is_active: z.boolean(),
})

/**
 * Picks just the fields of the schema, so the id and other columns of the row stay out of the
 * form.
 */
const entriesOf = ({ name, branch_id, description, color, is_active }: TaskCalendar): z.input<typeof schema> => ({
  name,
  branch_id,
  description,
  color,
  is_active,
})

/** Makes a calendar of a branch, or changes the given one. */
export function TaskCalendarDialog({
  calendar,
  defaultBranchId,
  open,
  onOpenChange,
}: {
  calendar: TaskCalendar | null
  /**
   * Preselects the branch of a new calendar; an existing one keeps its own, whatever is passed
   * here.
   */
  defaultBranchId: string | null
  open: boolean
  onOpenChange: (open: boolean) => void
}) {
  const { t } = useLanguage()
  return (
    <Drawer open={open} onOpenChange={onOpenChange}>
      <DrawerContent
        title={t(calendar ? 'taskCalendars.edit' : 'taskCalendars.new')}
        description={t(calendar ? 'taskCalendars.editText' : 'taskCalendars.newText')}
      >
        <Entries calendar={calendar} defaultBranchId={defaultBranchId} onDone={() => onOpenChange(false)} />
      </DrawerContent>
    </Drawer>
  )
}

function Entries({
  calendar,
  defaultBranchId,
  onDone,
}: {
  calendar: TaskCalendar | null
  defaultBranchId: string | null
  onDone: () => void
}) {
  const { t } = useLanguage()
  const { allBranches } = useUserBranches({ moduleName: 'tasks' })
  const { createCalendar, updateCalendar } = useTaskCalendarMutations()
  // With exactly one branch there is nothing to decide, so it is filled in. With none or several
  // this is null, and unless defaultBranchId is given the user has to choose, since the schema
  // requires a branch.
  const onlyBranch = allBranches.length === 1 ? allBranches[0]!.id : null
  const form = useForm(
    schema,
    calendar
      ? {
          values: entriesOf(calendar),
          // Reads the row again by its id and maps it like `values`, so both have the same shape.
          newest: async () => entriesOf(await newestRow('task_calendars', calendar.id)),
        }
      : {
          defaultValues: {
            branch_id: defaultBranchId ?? onlyBranch,
            color: '#3b82f6',
            is_active: true,
          },
        },
  )
  // An update sends `changes`, whose type leaves out the branch because that field is disabled
  // while editing. A creation sends the four entries, without is_active.
  const save = async (
    { name, branch_id, description, color }: z.output<typeof schema>,
    changes: Partial<Omit<z.output<typeof schema>, 'branch_id'>>,
  ) => {
    const isDone = calendar
      ? await updateCalendar(calendar.id, changes)
      : await createCalendar({ name, branch_id, description, color })
    // The mutation has already told the user what went wrong. Returning before onDone keeps the
    // drawer open, so that the entries can be sent again.
    if (!isDone) return false
    onDone()
  }
  return (
    <Form
      form={form}
      onSubmit={save}
      foot={
        <ActionBar>
          <Button onClick={onDone}>{t('tasks.cancel')}</Button>
          <SubmitButton>{t(calendar ? 'tasks.saveChanges' : 'taskCalendars.create')}</SubmitButton>
        </ActionBar>
      }
    >
      <FormField form={form} name="name" label={t('taskCalendars.name')}>
        {(field) => <TextInput {...field} placeholder={t('taskCalendars.namePlaceholder')} />}
      </FormField>
      <FormField form={form} name="branch_id" label={t('tasks.details.branch')} disabled={Boolean(calendar)}>
        {(field) => (
          <Select
            {...field}
            placeholder={t('tasks.selectBranch')}
            options={allBranches.map(({ id, name }) => ({ value: id, label: name }))}
          />
        )}
      </FormField>
      <FormField form={form} name="description" label={t('tasks.taskDescription')}>
        {(field) => <Textarea {...field} rows={2} placeholder={t('taskCalendars.descriptionPlaceholder')} />}
      </FormField>
      <FormField form={form} name="color" label={t('taskCalendars.colour')}>
        {(field) => (
          <Swatches
            {...field}
            options={TASK_CALENDAR_COLORS.map(([name, value]) => ({
              value,
              label: t(`taskCalendars.colours.${name}`),
            }))}
          />
        )}
      </FormField>
      {calendar && (
        <FormField form={form} name="is_active" help={t('taskCalendars.activeNote')}>
          {(field) => <Switch {...field} label={t('taskCalendars.active')} />}
        </FormField>
      )}
    </Form>
  )
}
