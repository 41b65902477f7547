/*
 * Edits a contract's reminders as a table whose rows live wholly in the form's contract_reminders
 * field. Every edit, addition and removal hands a whole new array to field.onChange, so there is
 * no second copy of the rows to keep in step. Rows are found by id, not by place. A new row gets a
 * random id here, under which saveReminders later stores it, and starts as an active renewal dated
 * today in Poland with an empty description.
 */
import { useController } from 'react-hook-form'
import { getPolishToday, shortDay } from '@/core/dates'
import { useLanguage } from '@/core/texts'
import { Checkbox, DateInput, Field, Ledger, Section, Select, TextInput } from '@/core/ui'
import { reminderKinds } from '../kinds'
import type { ContractForm, Reminder } from './contract'

export function Reminders({ form }: { form: ContractForm }) {
  const { t } = useLanguage()
  // One controller holds the entire list, so fieldState gives the message about the list as a
  // whole, while faults in single rows are read from formState.
  const { field, fieldState } = useController({ control: form.control, name: 'contract_reminders' })
  const reminders = field.value as Reminder[]
  const { errors } = form.formState
  // Lays the changes over a copy of the matching row and keeps the other rows as the same objects.
  // The values are typed as unknown, so the compiler does not check that a value fits its key; the
  // schema does that at validation.
  const change = (changed: Reminder, changes: Partial<Record<keyof Reminder, unknown>>) =>
    field.onChange(reminders.map((one) => (one.id === changed.id ? { ...one, ...changes } : one)))
  return (
    <Section title={t('serviceContracts.remindersList')}>
      {reminders.length === 0 && <p className="mb-2 text-soft">{t('serviceContracts.noReminders')}</p>}
      <Field error={fieldState.error?.message}>
        <Ledger
          aria-label={t('serviceContracts.remindersList')}
          lines={reminders}
          columns={[
            {
              key: 'date',
              head: t('serviceContracts.reminderDate'),
              width: '10rem',
              // Validation errors are kept by place in the array, but the column is given only the
              // row, so its id is turned into an index: the second reminder reads
              // contract_reminders[1].reminder_date.
              error: ({ id }) => {
                const place = reminders.findIndex((one) => one.id === id)
                return errors.contract_reminders?.[place]?.reminder_date?.message
              },
              cell: (line) => (
                <DateInput
                  ahead
                  aria-label={t('serviceContracts.reminderDate')}
                  value={line.reminder_date}
                  onValueChange={(reminder_date) => change(line, { reminder_date })}
                />
              ),
            },
            {
              key: 'type',
              head: t('serviceContracts.reminderType'),
              width: '9rem',
              // The options come from the same reminderKinds that the schema's enum is built on,
              // so a kind added there can be chosen here and passes validation.
              cell: (line) => (
                <Select
                  aria-label={t('serviceContracts.reminderType')}
                  options={Object.entries(reminderKinds).map(([value, name]) => ({ value, label: t(name) }))}
                  value={line.reminder_type as string}
                  onValueChange={(reminder_type) => change(line, { reminder_type })}
                />
              ),
            },
            {
              key: 'description',
              head: t('serviceContracts.reminderDescription'),
              // The text is held as typed and trimmed by the schema at validation, so a space at
              // the end does not vanish while somebody is still writing.
              cell: (line) => (
                <TextInput
                  aria-label={t('serviceContracts.reminderDescription')}
                  value={line.description}
                  onValueChange={(description) => change(line, { description })}
                />
              ),
            },
            {
              key: 'active',
              head: t('serviceContracts.reminderActive'),
              width: '5rem',
              // Switching a reminder off keeps the row with its date and text; the paper view then
              // shows the reminderOff text in place of the description.
              cell: (line) => (
                <span className="flex justify-center">
                  <Checkbox
                    aria-label={t('serviceContracts.reminderActive')}
                    value={line.is_active}
                    onValueChange={(is_active) => change(line, { is_active })}
                  />
                </span>
              ),
            },
          ]}
          paper={({ reminder_date, reminder_type, description, is_active }) => ({
            title: t(reminderKinds[reminder_type]),
            sum: reminder_date && shortDay(reminder_date),
            note: is_active ? description : t('serviceContracts.reminderOff'),
          })}
          addLabel={t('serviceContracts.addReminder')}
          onAdd={() =>
            field.onChange([
              ...reminders,
              {
                id: crypto.randomUUID(),
                reminder_date: getPolishToday(),
                reminder_type: 'renewal',
                description: '',
                is_active: true,
              } satisfies Reminder,
            ])
          }
          onRemove={({ id }) => field.onChange(reminders.filter((one) => one.id !== id))}
        />
      </Field>
    </Section>
  )
}
