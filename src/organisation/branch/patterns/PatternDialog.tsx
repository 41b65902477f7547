/*
 * Shows a dialog whose single form either adds an invoice pattern or edits a stored one. The
 * schema checks the entries first; a submit then goes to changes.update if a pattern was given,
 * and to changes.add if it was null. The dialog closes when that mutation resolves, and stays open
 * with the entries when it is rejected.
 */
import { z } from 'zod'
import { newestRow } from '@/core/queries'
import { useLanguage, translate } from '@/core/texts'
import {
  Button,
  Checkbox,
  Dialog,
  DialogContent,
  DialogFooter,
  DialogHeader,
  DialogTitle,
  Form,
  FormField,
  NumberInput,
  requiredText,
  Select,
  SubmitButton,
  TextInput,
  useForm,
} from '@/core/ui'
import { findRepeating, type InvoicePattern, OFFERED_TYPES, prefixOf } from './numbering'
import type { usePatternChanges } from './useInvoicePatterns'

/**
 * The text is looked up inside the error callback, so it is translated when a check fails and not
 * when the schema is built at module load. Whole numbers from 0 to 999,999 pass; -1, 1.5 and
 * 1,000,000 all get the same message.
 */
export const lastNumber = () => {
  const error = () => translate('invoicePatterns.wrongCounter')
  return z.int({ error }).min(0, { error }).max(999_999, { error })
}

const schema = z
  .object({
    name: requiredText(),
    pattern: requiredText(),
    invoice_type: z.enum(['VAT', 'KOR', 'ZAL', 'ROZ', 'KOR_ZAL', 'KOR_ROZ', 'PRO']),
    current_number: lastNumber(),
    is_default: z.boolean(),
    reset_yearly: z.boolean(),
    reset_monthly: z.boolean(),
  })
  .superRefine((entries, context) => {
    // The pattern and the two reset boxes are judged together: 'FV/{YYYY}/{NNN}' passes by itself
    // but fails once reset_monthly is ticked. The message stands at the pattern field, even when a
    // tick brought it about.
    const why = findRepeating(entries.pattern, entries)
    if (why) context.addIssue({ code: 'custom', path: ['pattern'], message: translate(why) })
  })

/**
 * The starting pattern names year, month and number, so either reset can be ticked without
 * changing it.
 */
const unset = {
  name: '',
  pattern: 'FV/{YYYY}/{MM}/{NNN}',
  invoice_type: 'VAT' as const,
  current_number: 0,
  is_default: false,
  reset_yearly: false,
  reset_monthly: false,
}

export interface PatternFormProps {
  /** a stored pattern, or null for a new one */
  pattern: InvoicePattern | null
  changes: ReturnType<typeof usePatternChanges>
  onClose: () => void
}

export function PatternDialog({ open, ...form }: PatternFormProps & { open: boolean }) {
  const { t } = useLanguage()
  return (
    <Dialog open={open} onOpenChange={form.onClose}>
      <DialogContent>
        <DialogHeader>
          <DialogTitle>{t(form.pattern ? 'invoicePatterns.edit' : 'invoicePatterns.add')}</DialogTitle>
        </DialogHeader>
        <PatternForm {...form} />
      </DialogContent>
    </Dialog>
  )
}

function PatternForm({ pattern, changes, onClose }: PatternFormProps) {
  const { t } = useLanguage()
  // A stored pattern fills the form and brings a way to read its newest row by id; a new one has
  // no row yet and begins from unset.
  const form = useForm(
    schema,
    pattern ? { values: pattern, newest: () => newestRow('invoice_patterns', pattern.id) } : { defaultValues: unset },
  )
  // A pattern of a type that is not offered, such as 'PRO', gets its own type as the sole option,
  // so editing it cannot turn it into another type.
  const types =
    pattern && !OFFERED_TYPES.some((type) => type === pattern.invoice_type) ? [pattern.invoice_type] : OFFERED_TYPES
  return (
    <Form
      form={form}
      onSubmit={(entries, changed) => {
        // Taken from the full entries, because update accepts a partial set in which pattern or
        // name may be absent. changes.add works out its own prefix.
        const prefix = prefixOf(entries.pattern, entries.name)
        const saved = pattern
          ? changes.update.mutateAsync({ ...changed, prefix, id: pattern.id })
          : changes.add.mutateAsync(entries)
        // A rejection becomes the value false, so the form receives a settled promise and onClose
        // is not called.
        return saved.then(onClose, () => false as const)
      }}
    >
      <FormField form={form} name="name" label={t('invoicePatterns.name')}>
        {(field) => <TextInput {...field} />}
      </FormField>
      <FormField form={form} name="invoice_type" label={t('invoicePatterns.type')}>
        {(field) => (
          <Select {...field} options={types.map((value) => ({ value, label: t(`invoicePatterns.types.${value}`) }))} />
        )}
      </FormField>
      <FormField form={form} name="pattern" label={t('invoicePatterns.pattern')} help={t('invoicePatterns.tokens')}>
        {(field) => <TextInput {...field} spellCheck={false} autoComplete="off" />}
      </FormField>
      <FormField form={form} name="reset_monthly">
        {(field) => <Checkbox {...field} label={t('invoicePatterns.resetMonthly')} />}
      </FormField>
      <FormField form={form} name="reset_yearly">
        {(field) => <Checkbox {...field} label={t('invoicePatterns.resetYearly')} />}
      </FormField>
      <FormField
        form={form}
        name="current_number"
        label={t('invoicePatterns.lastNumber')}
        help={t('invoicePatterns.lastNumberHelp')}
      >
        {(field) => <NumberInput {...field} decimals={0} />}
      </FormField>
      <FormField form={form} name="is_default">
        {(field) => <Checkbox {...field} label={t('invoicePatterns.useAsDefault')} />}
      </FormField>
      <DialogFooter>
        <Button onClick={onClose}>{t('common.cancel')}</Button>
        <SubmitButton>{t(pattern ? 'common.save' : 'invoicePatterns.add')}</SubmitButton>
      </DialogFooter>
    </Form>
  )
}
