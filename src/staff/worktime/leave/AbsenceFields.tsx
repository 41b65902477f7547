/*
 * Renders the form for entering or editing an absence and keeps dependent fields in step. The
 * whole form is watched, so the chosen branch decides which employees are offered, and the typed
 * values drive the notice about shifts elsewhere. Changing the branch clears the person, and an
 * effect picks a new one when the list of working people changes. Saving is left to the caller's
 * `onSubmit`.
 */
import { type ComponentProps, useEffect, useEffectEvent } from 'react'
import type { UseFormReturn } from 'react-hook-form'
import { useSearchParams } from 'react-router'
import { shortDay } from '@/core/dates'
import { useSignedIn } from '@/core/signedIn'
import { useLanguage } from '@/core/texts'
import {
  ActionBar,
  Alert,
  ButtonLink,
  Combobox,
  DateInput,
  Form,
  FormField,
  Select,
  SubmitButton,
  Textarea,
  TextInput,
} from '@/core/ui'
import { pathBack } from '../hours/filters'
import { useOfferedEmployees } from '../schedule/useBranchEmployees'
import { ABSENCE_TYPES, type Entered, type Typed } from './absence'
import { type StoredAbsence, useShiftsElsewhere } from './useAbsence'

/**
 * Submitting is disabled while no branch is chosen or no employee is on offer. The notice about
 * shifts elsewhere does not block it.
 */
export function AbsenceFields({
  form,
  branches,
  onlyUser,
  stored,
  onSubmit,
}: {
  form: UseFormReturn<Entered, unknown, Entered>
  branches: readonly { id: string; name: string }[]
  /** Who enters only his own absences. */
  onlyUser: string | null
  /**
   * When given, an existing absence is being edited: its person is neither preselected nor cleared
   * here, and the button says save instead of add.
   */
  stored?: StoredAbsence
  onSubmit: ComponentProps<typeof Form<Entered, Entered>>['onSubmit']
}) {
  const { t } = useLanguage()
  const [address] = useSearchParams()
  const typed: Typed = form.watch()
  const { working, employees } = useOfferedEmployees(typed.branch_id, stored)
  const { data: elsewhere = [] } = useShiftsElsewhere(typed)
  const { setValue } = form

  const userId = useSignedIn().user?.id
  // An effect event reads the latest form values and user without making them dependencies, so
  // picking a person by hand does not run the choice again.
  const chooseSomebody = useEffectEvent(() => {
    // Leaves the person alone when editing, when the user enters only their own absences, while
    // the list is still missing, or when the person typed already works in this branch.
    if (stored || onlyUser || !working || working.some(({ id }) => id === typed.user_id)) return
    // Prefers the signed-in user if they work here, otherwise the first on the list. An empty list
    // gives null, which clears the field.
    const likely = working.find(({ id }) => id === userId) ?? working[0]
    setValue('user_id', likely?.id ?? (null as never))
  })
  useEffect(() => chooseSomebody(), [working])
  return (
    <Form
      form={form}
      onSubmit={onSubmit}
      foot={
        <ActionBar>
          <ButtonLink to={pathBack(address, 'leave')}>{t('leaveForm.cancel')}</ButtonLink>
          <SubmitButton disabled={!typed.branch_id || employees.length === 0}>
            {t(stored ? 'leaveForm.save' : 'leaveForm.add')}
          </SubmitButton>
        </ActionBar>
      }
    >
      <FormField form={form} name="branch_id" label={t('leaveForm.branch')} short>
        {(field) => (
          <Select
            {...field}
            placeholder={t('leaveForm.selectBranch')}
            options={branches.map(({ id, name }) => ({ value: id, label: name }))}
            onValueChange={(branch) => {
              field.onValueChange(branch)
              // Cleared at once so that nobody from the previous branch stays chosen while the new
              // list loads; the effect above then fills the field.
              if (!stored && !onlyUser) setValue('user_id', null as never)
            }}
          />
        )}
      </FormField>
      <FormField
        form={form}
        name="user_id"
        label={t('leaveForm.employee')}
        short
        disabled={onlyUser !== null}
        help={working?.length === 0 && t('leaveForm.nobodyThere')}
      >
        {(field) => (
          <Combobox
            {...field}
            placeholder={t('leaveForm.selectEmployee')}
            options={employees.map(({ id, name }) => ({ value: id, label: name || t('leaveForm.noName') }))}
          />
        )}
      </FormField>
      <FormField form={form} name="start_date" label={t('leaveForm.startDate')} short>
        {(field) => (
          <DateInput
            {...field}
            onValueChange={(day) => {
              field.onValueChange(day)
              // Days written like "2026-06-12" sort correctly as strings. With an end of
              // 2026-06-12, moving the start to 2026-06-15 pulls the end to the 15th; moving the
              // start earlier leaves the end as it is.
              if (day && typed.end_date && typed.end_date < day) setValue('end_date', day, { shouldDirty: true })
            }}
          />
        )}
      </FormField>
      <FormField form={form} name="end_date" label={t('leaveForm.endDate')} short>
        {(field) => <DateInput {...field} />}
      </FormField>
      {elsewhere.length > 0 && (
        <Alert variant="wait">
          {t('leaveForm.worksElsewhere', {
            shifts: elsewhere.map(({ date, branches }) => `${shortDay(date)} (${branches?.name ?? '?'})`).join(', '),
          })}
        </Alert>
      )}
      <FormField form={form} name="schedule_type" label={t('leaveForm.type')}>
        {(field) => (
          <Select
            {...field}
            options={ABSENCE_TYPES.map((value) => ({ value, label: t(`leaveForm.types.${value}`) }))}
          />
        )}
      </FormField>
      {typed.schedule_type === 'other' && (
        <FormField form={form} name="other_description" label={t('leaveForm.description')} required>
          {(field) => <TextInput {...field} placeholder={t('leaveForm.descriptionExample')} />}
        </FormField>
      )}
      <FormField form={form} name="notes" label={t('leaveForm.notes')}>
        {(field) => <Textarea {...field} rows={3} placeholder={t('leaveForm.notesExample')} />}
      </FormField>
    </Form>
  )
}
