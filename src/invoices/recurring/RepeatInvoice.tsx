/*
 * Turns an existing invoice into a schedule that issues it again, by way of a form in a drawer.
 * The form asks only for rhythm, payment term, numbering and what is sent by itself; everything
 * else is taken from the invoice at the moment of saving. Values pass through the schema, are
 * joined in `save` with the invoice's own data and go to `createRecurring`, and the drawer closes
 * only when that succeeds. The first day is worked out by the same function for the preview and
 * for the saved row.
 */
import { useState } from 'react'
import { z } from 'zod'
import { getPolishToday, writeDay } from '@/core/dates'
import { useLanguage } from '@/core/texts'
import {
  ActionBar,
  Button,
  Drawer,
  DrawerContent,
  FieldRow,
  Form,
  FormField,
  formatAmount,
  NumberInput,
  optionalText,
  Rule,
  Rules,
  Select,
  SubmitButton,
  TextInput,
  useForm,
} from '@/core/ui'
import { useEnvironment } from '@/ksef'
import { currencySign } from '../shared/amounts'
import { firstDay, FREQUENCIES, type Frequency, type Repeatable, templateOf } from './schedule'
import { useNumberingPatterns, useRecurringWrites } from './useRecurringInvoices'

/**
 * In days; only what the form starts with, as any whole number from 0 to 365 is accepted.
 */
const USUAL_TERM = 14
/**
 * Used only when the invoice names no payment method.
 */
const TRANSFER = '6'

/**
 * The days go up to 31 although many months are shorter, because `firstDay` cuts the date to the
 * end of the month. `interval_months` must be valid for each frequency, even where its field is
 * hidden, which is why the form starts it at 1.
 */
const schema = z.object({
  name: optionalText(),
  frequency: z.enum(['monthly', 'quarterly', 'yearly', 'custom']),
  interval_months: z.number().int().min(1).max(120),
  day_of_month: z.number().int().min(1).max(31),
  payment_days: z.number().int().min(0).max(365),
  pattern_id: z.string().nullable(),
  auto_send_email: z.boolean(),
  auto_send_ksef: z.boolean(),
})

export const RepeatInvoice = ({
  invoice,
  open,
  onOpenChange,
}: {
  /**
   * `Repeatable` lets only VAT and PRO invoices in, so a caller has to narrow the type first, as
   * `isRepeatable` does.
   */
  invoice: Repeatable
  open: boolean
  onOpenChange: (open: boolean) => void
}) => {
  const { t } = useLanguage()
  return (
    <Drawer open={open} onOpenChange={onOpenChange}>
      <DrawerContent title={t('recurringInvoices.repeat')} description={t('recurringInvoices.repeatText')}>
        <Entries invoice={invoice} onDone={() => onOpenChange(false)} />
      </DrawerContent>
    </Drawer>
  )
}

function Entries({ invoice, onDone }: { invoice: Repeatable; onDone: () => void }) {
  const { t, locale } = useLanguage()
  // Made once for as long as this form is mounted, so a second attempt to save carries the same
  // id. `createRecurring` relies on that to meet the row of the first attempt instead of adding
  // another schedule.
  const [id] = useState(() => crypto.randomUUID())
  const { createRecurring } = useRecurringWrites()
  const { data: patterns = [] } = useNumberingPatterns(invoice.branch_id, invoice.invoice_type)
  // The KSeF rule is offered only if the branch has an environment and the invoice is not a PRO
  // one. Where it is hidden, `auto_send_ksef` keeps its default, false.
  const reachesKsef = useEnvironment(invoice.branch_id) !== undefined && invoice.invoice_type !== 'PRO'
  const form = useForm(schema, {
    defaultValues: {
      frequency: 'monthly',
      interval_months: 1,
      day_of_month: 1,
      payment_days: USUAL_TERM,
      pattern_id: invoice.pattern_id,
      auto_send_email: false,
      auto_send_ksef: false,
    },
  })
  const [frequency, day, mails, sends] = form.watch(['frequency', 'day_of_month', 'auto_send_email', 'auto_send_ksef'])
  // Serves as placeholder and as the name that is saved when the field is left empty. The buyer's
  // name is used only for a contractor; an invoice without one, say number FV/7, gives "Cykliczna
  // - FV/7".
  const usualName = `Cykliczna - ${(invoice.contractor_id && invoice.buyer_name) || invoice.invoice_number}`
  // An empty address becomes null too, so that the `??` of the note below falls through to the
  // text about a missing address, and the rule is disabled.
  const address = invoice.contractor?.email || null
  // Watched values have not passed the schema yet: the day may be empty or 45 while somebody
  // types. Then there is no preview, and `firstDay` is not asked for a date that cannot be.
  const first = day && day <= 31 ? firstDay(day, getPolishToday()) : null
  const amount = `${formatAmount(invoice.amount_gross)} ${currencySign(invoice.currency_code)}`

  // A fixed frequency overrules the months in the form: quarterly saves 3 even if 5 was typed
  // before under custom. For custom the table holds null, so the typed number stays. The first day
  // is counted anew from today's date in Poland, so a form left open past midnight does not save
  // an old one. Day 31 on 2027-01-10 gives 2027-02-28.
  const save = async ({ name, interval_months, ...entries }: z.output<typeof schema>) => {
    const isCreated = await createRecurring({
      ...entries,
      id,
      name: name || usualName,
      interval_months: FREQUENCIES[entries.frequency] ?? interval_months,
      next_generation_date: firstDay(entries.day_of_month, getPolishToday()),
      source_invoice_id: invoice.id,
      branch_id: invoice.branch_id,
      contractor_id: invoice.contractor_id,
      invoice_type: invoice.invoice_type,
      payment_method: invoice.payment_method || TRANSFER,
      currency_code: invoice.currency_code,
      email_recipient: address,
      template_data: templateOf(invoice),
    })
    // `createRecurring` has already told the user what went wrong and does not throw. Without
    // `onDone` the drawer stays open with its entries, ready for another try.
    if (!isCreated) return false
    onDone()
  }
  return (
    <Form
      form={form}
      onSubmit={save}
      foot={
        <ActionBar>
          <Button onClick={onDone}>{t('common.cancel')}</Button>
          <SubmitButton>{t('recurringInvoices.create')}</SubmitButton>
        </ActionBar>
      }
    >
      <FormField form={form} name="name" label={t('recurringInvoices.nameOptional')}>
        {(field) => <TextInput {...field} placeholder={usualName} maxLength={200} />}
      </FormField>
      <FieldRow columns={2}>
        <FormField form={form} name="frequency" label={t('recurringInvoices.frequency')}>
          {(field) => (
            <Select<Frequency>
              {...field}
              options={(Object.keys(FREQUENCIES) as Frequency[]).map((value) => ({
                value,
                label: t(`recurringInvoices.frequencies.${value}`),
              }))}
            />
          )}
        </FormField>
        {frequency === 'custom' && (
          <FormField form={form} name="interval_months" label={t('recurringInvoices.everyMonths')}>
            {(field) => <NumberInput {...field} decimals={0} />}
          </FormField>
        )}
        <FormField
          form={form}
          name="day_of_month"
          label={t('recurringInvoices.dayOfMonth')}
          help={t('recurringInvoices.lastDay')}
        >
          {(field) => <NumberInput {...field} decimals={0} />}
        </FormField>
        <FormField form={form} name="payment_days" label={t('recurringInvoices.paymentDays')}>
          {(field) => <NumberInput {...field} decimals={0} />}
        </FormField>
        {patterns.length > 0 && (
          <FormField form={form} name="pattern_id" label={t('recurringInvoices.pattern')}>
            {(field) => (
              <Select
                {...field}
                placeholder={t('recurringInvoices.choosePattern')}
                options={patterns.map((pattern) => ({
                  value: pattern.id,
                  label: patterns.length > 1 ? `${pattern.name} (${pattern.pattern})` : pattern.name,
                }))}
              />
            )}
          </FormField>
        )}
      </FieldRow>
      <Rules>
        <Rule
          title={t('recurringInvoices.autoEmail')}
          note={address ?? t('recurringInvoices.noAddress')}
          disabled={!address}
          value={mails ?? false}
          onValueChange={(value) => form.setValue('auto_send_email', value, { shouldDirty: true })}
        />
        {reachesKsef && (
          <Rule
            title={t('recurringInvoices.autoKsef')}
            value={sends ?? false}
            onValueChange={(value) => form.setValue('auto_send_ksef', value, { shouldDirty: true })}
          />
        )}
      </Rules>
      {first && (
        <p aria-live="polite">
          {t('recurringInvoices.first', { day: writeDay(first, locale, { year: false }), amount })}
        </p>
      )}
    </Form>
  )
}
