/*
 * Draws the fields shared by adding and editing, bound by name to the form it is given. It keeps
 * no state of its own: the watched times decide on the hint about the next day, and the watched
 * entry feeds the warning about overlapping shifts. Saving is left to the form around it.
 */
import type { UseFormReturn } from 'react-hook-form'
import { useLanguage } from '@/core/texts'
import { Combobox, DateInput, FormField, Select, Textarea, TimeInput } from '@/core/ui'
import { AlreadyThen } from './AlreadyThen'
import type { Entered, Typed } from './entryForm'

type Named = { id: string; name: string | null }

/** Who works where and when. */
export function EntryFields({
  form,
  branches,
  employees,
  disabled = false,
  hasTimes = true,
  own,
}: {
  /**
   * Typed is what the fields hold while being filled in, where values may be missing; Entered is
   * what the schema gives once they are valid.
   */
  form: UseFormReturn<Typed, unknown, Entered>
  branches: readonly Named[]
  employees: readonly Named[]
  disabled?: boolean
  /**
   * False for absences, which takes away the time fields and the overlap warning together.
   */
  hasTimes?: boolean
  /** The rows that are being edited. */
  own: readonly string[]
}) {
  const { t } = useLanguage()
  // Compared as text: 22:00 to 06:00 shows the hint about the next day, 08:00 to 16:00 does not,
  // nor do equal times. With either one empty there is no hint.
  const [start, end] = form.watch(['start_time', 'end_time'])
  // A person or branch without a name, or with an empty one, still gets a label and can be chosen.
  const options = (list: readonly Named[]) =>
    list.map(({ id, name }) => ({ value: id, label: name || t('addScheduleDialog.noName') }))
  return (
    <>
      <FormField form={form} name="branch_id" label={t('addScheduleDialog.branch')} disabled={disabled}>
        {(field) => <Select {...field} options={options(branches)} placeholder={t('addScheduleDialog.selectBranch')} />}
      </FormField>
      <FormField form={form} name="user_id" label={t('addScheduleDialog.employee')} disabled={disabled}>
        {(field) => (
          <Combobox {...field} options={options(employees)} placeholder={t('addScheduleDialog.selectEmployee')} />
        )}
      </FormField>
      <FormField form={form} name="date" label={t('addScheduleDialog.date')} disabled={disabled}>
        {(field) => <DateInput {...field} />}
      </FormField>
      {hasTimes && (
        <>
          <FormField form={form} name="start_time" label={t('addScheduleDialog.startTime')} short disabled={disabled}>
            {(field) => <TimeInput {...field} />}
          </FormField>
          <FormField
            form={form}
            name="end_time"
            label={t('addScheduleDialog.endTime')}
            short
            disabled={disabled}
            help={start && end && end < start && t('addScheduleDialog.nextDay')}
          >
            {(field) => <TimeInput {...field} />}
          </FormField>
          {!disabled && <AlreadyThen entry={form.watch()} own={own} />}
        </>
      )}
      <FormField form={form} name="notes" label={t('addScheduleDialog.notes')} disabled={disabled}>
        {(field) => <Textarea {...field} rows={3} placeholder={t('addScheduleDialog.notesPlaceholder')} />}
      </FormField>
    </>
  )
}
