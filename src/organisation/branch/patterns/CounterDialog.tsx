/*
 * Lets the user set the last used number of an invoice pattern. The outer component draws the
 * dialog and passes the rest of its props to the inner form, which checks the entry and sends it
 * with the pattern's id to changes.setCounter.
 */
import { z } from 'zod'
import { newestRow } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import {
  Button,
  Dialog,
  DialogContent,
  DialogDescription,
  DialogFooter,
  DialogHeader,
  DialogTitle,
  Form,
  FormField,
  NumberInput,
  SubmitButton,
  useForm,
} from '@/core/ui'
import type { InvoicePattern } from './numbering'
import { lastNumber, type PatternFormProps } from './PatternDialog'

/**
 * The rule for a valid number comes from PatternDialog, so it is defined in one place.
 */
const schema = z.object({ current_number: lastNumber() })

/**
 * A counter belongs to an existing pattern, so the pattern is required here; the panel renders
 * this dialog only when it has one.
 */
type CounterFormProps = PatternFormProps & { pattern: InvoicePattern }

/** For a company that goes on with the numbers of its former program. */
export function CounterDialog({ open, ...form }: CounterFormProps & { open: boolean }) {
  const { t } = useLanguage()
  return (
    <Dialog open={open} onOpenChange={form.onClose}>
      <DialogContent>
        <DialogHeader>
          <DialogTitle>{t('invoicePatterns.setCounter')}</DialogTitle>
          <DialogDescription>{form.pattern.name}</DialogDescription>
        </DialogHeader>
        <CounterForm {...form} />
      </DialogContent>
    </Dialog>
  )
}

/**
 * A successful save closes the dialog. A failed one is turned into false instead of a rejection,
 * and the dialog stays open with the entry.
 */
function CounterForm({ pattern: { id, current_number }, changes, onClose }: CounterFormProps) {
  const { t } = useLanguage()
  // Starts from the number in the listed pattern; newest reads the row by its id, as the listed
  // one may have aged.
  const form = useForm(schema, { values: { current_number }, newest: () => newestRow('invoice_patterns', id) })
  return (
    <Form
      form={form}
      // saved also when it stays: a counter that begins anew then goes on
      onSubmit={(entries) => changes.setCounter.mutateAsync({ id, ...entries }).then(onClose, () => false as const)}
    >
      <FormField
        form={form}
        name="current_number"
        label={t('invoicePatterns.lastNumber')}
        help={t('invoicePatterns.lastNumberHelp')}
      >
        {(field) => <NumberInput {...field} decimals={0} />}
      </FormField>
      <DialogFooter>
        <Button onClick={onClose}>{t('common.cancel')}</Button>
        <SubmitButton>{t('common.save')}</SubmitButton>
      </DialogFooter>
    </Form>
  )
}
