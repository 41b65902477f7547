/*
 * Form for adding an hourly rate or editing a given one; whether a rate is passed decides the
 * starting values, the write and the messages. An edit can also be marked as a correction, which
 * reveals a date and sends it along with the changes. The form closes itself after a successful
 * save and stays open after a failed one.
 */
import { useState } from 'react'
import { useWatch } from 'react-hook-form'
import { z } from 'zod'
import { getPolishToday } from '@/core/dates'
import { failureText } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import {
  ActionBar,
  Button,
  Checkbox,
  DateInput,
  Form,
  FormField,
  MoneyInput,
  notify,
  requiredText,
  SubmitButton,
  TextInput,
  useForm,
} from '@/core/ui'
import type { Rate, RateChanges, RateEntries } from './useRates'

/**
 * An amount of 0 passes, a negative or missing one does not. The date is checked even while its
 * field is hidden, so it needs a valid starting value.
 */
const schema = z.object({
  rate_name: requiredText(),
  hourly_rate: z.number().min(0),
  is_active: z.boolean(),
  /** it was mistyped: entries since a day are worth what it says now */
  corrects: z.boolean(),
  since: z.iso.date(),
})

type Entries = z.output<typeof schema>

/** A new rate, or the one that is given. */
export function RateForm({
  rate,
  onAdd,
  onChange,
  onClose,
}: {
  rate: Rate | null
  onAdd: (id: string, entries: RateEntries) => Promise<void>
  onChange: (id: string, changes: RateChanges) => Promise<void>
  onClose: () => void
}) {
  const { t } = useLanguage()
  // Made once per opened form, so a second try after a failed save sends the same id instead of a
  // fresh one.
  const [newId] = useState(() => crypto.randomUUID())
  // The date starts at the first of the current month in Poland: "2025-03-17" is cut to "2025-03"
  // and becomes "2025-03-01". Keeping it in state gives every render the same value.
  const [correction] = useState(() => ({ corrects: false, since: `${getPolishToday().slice(0, 7)}-01` }))
  const form = useForm(
    schema,
    rate
      ? {
          values: {
            rate_name: rate.rate_name,
            hourly_rate: rate.hourly_rate,
            is_active: rate.is_active,
            ...correction,
          },
        }
      : { defaultValues: { is_active: true, ...correction } },
  )
  // Watched so that ticking the box shows the date field at once and hides the help text under the
  // amount.
  const isCorrected = useWatch({ control: form.control, name: 'corrects' })

  const save = async ({ corrects, since, ...entries }: Entries, changed: Partial<Entries>) => {
    // The correction fields are not part of the rate, so they are taken out before the changes are
    // counted. A changed date without the tick therefore writes nothing, though the form still
    // reports success and closes. With the tick, an amount changed to 32 is sent as hourly_rate 32
    // plus corrected_since.
    const { corrects: _, since: __, ...changes } = changed
    try {
      if (!rate) await onAdd(newId, entries)
      else if (corrects) await onChange(rate.id, { ...changes, corrected_since: since })
      else if (Object.keys(changes).length) await onChange(rate.id, changes)
    } catch (error) {
      notify.error(`${t(rate ? 'hourlyRates.rateUpdateError' : 'hourlyRates.rateAddError')}: ${failureText(error)}`)
      // Returning false before onClose keeps the drawer and the entries in place for another try.
      return false
    }
    notify.success(t(rate ? 'hourlyRates.rateUpdated' : 'hourlyRates.rateAdded'))
    onClose()
  }
  return (
    <Form
      form={form}
      onSubmit={save}
      foot={
        <ActionBar>
          <Button onClick={onClose}>{t('common.cancel')}</Button>
          <SubmitButton>{t(rate ? 'common.save' : 'common.add')}</SubmitButton>
        </ActionBar>
      }
    >
      <FormField form={form} name="rate_name" label={t('hourlyRates.rateName')}>
        {(field) => <TextInput {...field} placeholder={t('hourlyRates.rateNamePlaceholder')} autoComplete="off" />}
      </FormField>
      <FormField
        form={form}
        name="hourly_rate"
        label={t('hourlyRates.rateAmount')}
        short
        help={rate && !isCorrected && t('hourlyRates.fromNowOn')}
      >
        {(field) => <MoneyInput {...field} unit="zł/h" />}
      </FormField>
      <FormField form={form} name="is_active">
        {(field) => <Checkbox {...field} label={t('hourlyRates.isOffered')} />}
      </FormField>
      {rate && (
        <FormField form={form} name="corrects">
          {(field) => <Checkbox {...field} label={t('hourlyRates.correctsEntries')} />}
        </FormField>
      )}
      {isCorrected && (
        <FormField
          form={form}
          name="since"
          label={t('hourlyRates.correctedSince')}
          short
          help={t('hourlyRates.cashStays')}
        >
          {(field) => <DateInput {...field} />}
        </FormField>
      )}
    </Form>
  )
}
