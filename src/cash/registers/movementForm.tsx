/*
 * Holds the entries of one cash movement: what they must look like, what they do to the balance,
 * and the fields to type them in. The schema gives the form its types, so a change there reaches
 * both of them. The caller makes the form and hands it in; nothing here sends it.
 */
import { useWatch, type UseFormReturn } from 'react-hook-form'
import { z } from 'zod'
import { useLanguage } from '@/core/texts'
import { DateInput, FormField, MoneyInput, optionalText, requiredText, Strip, Textarea, TextInput } from '@/core/ui'

/**
 * The amount has no sign: it is at least 0.01, and transaction_type alone tells whether it comes
 * or goes.
 */
export const movementSchema = z.object({
  transaction_type: z.enum(['receipt', 'payment']),
  amount: z.number().min(0.01),
  description: requiredText(),
  category: optionalText(),
  transaction_date: z.iso.date(),
  notes: optionalText(),
})
export type MovementEntries = z.input<typeof movementSchema>
/**
 * The last type is what a submit hands on once the schema has passed the entries.
 */
export type MovementForm = UseFormReturn<MovementEntries, unknown, z.output<typeof movementSchema>>

/** What the entries do to the register: a payment takes the amount away. */
export function useEffectOf(form: MovementForm) {
  // Watches these two entries only, so typing in the notes does not draw the watcher anew.
  const [kind, amount] = useWatch({ control: form.control, name: ['transaction_type', 'amount'] })
  const isPayment = kind === 'payment'
  // A payment of 25 gives -25, a receipt of 25 gives 25. An amount not yet typed counts as 0.
  return { isPayment, effect: (isPayment ? -1 : 1) * (amount ?? 0) }
}

/** What is written on a KP or a KW. */
export function MovementFields({
  form,
  hasKind = true,
  hasCategory = false,
}: {
  form: MovementForm
  /**
   * Without the strip the form's own transaction_type still holds and still picks the example
   * shown for the description.
   */
  hasKind?: boolean
  hasCategory?: boolean
}) {
  const { t } = useLanguage()
  const { isPayment } = useEffectOf(form)
  return (
    <>
      {hasKind && (
        <FormField form={form} name="transaction_type">
          {(field) => (
            <Strip
              {...field}
              aria-label={t('cash.transactionTypeLabel')}
              options={[
                { value: 'receipt', label: t('cash.cashReceived') },
                { value: 'payment', label: t('cash.cashPaid') },
              ]}
            />
          )}
        </FormField>
      )}
      <FormField form={form} name="amount" label={t('cash.amountLabel')}>
        {(field) => <MoneyInput {...field} />}
      </FormField>
      <FormField form={form} name="description" label={t('cash.transactionDescriptionLabel')}>
        {(field) => (
          <TextInput
            {...field}
            placeholder={t(isPayment ? 'cash.transactionDescriptionExample' : 'cash.receiptDescriptionExample')}
          />
        )}
      </FormField>
      {hasCategory && (
        <FormField form={form} name="category" label={t('cash.categoryLabel')}>
          {(field) => <TextInput {...field} placeholder={t('cash.categoryExample')} />}
        </FormField>
      )}
      <FormField form={form} name="transaction_date" label={t('cash.date')}>
        {(field) => <DateInput {...field} />}
      </FormField>
      <FormField form={form} name="notes" label={t('cash.notesLabel')}>
        {(field) => <Textarea {...field} rows={2} />}
      </FormField>
    </>
  )
}
