/*
 * Shows one form in a dialog, both for adding an expense category and for editing one; a null
 * category means adding. The entries are checked against the schema and then go to one of the two
 * mutations in `changes`, which the parent owns. The dialog closes when the mutation succeeds and
 * stays open when it fails.
 */
import { z } from 'zod'
import { newestRow } from '@/core/queries'
import { translate, useLanguage } from '@/core/texts'
import {
  Button,
  ColourInput,
  Dialog,
  DialogContent,
  DialogFooter,
  DialogHeader,
  DialogTitle,
  Form,
  FormField,
  optionalText,
  requiredText,
  SubmitButton,
  TextInput,
  useForm,
} from '@/core/ui'
import type { ExpenseCategory, useCategoryChanges } from './useExpenseCategories'

/**
 * The colour may be null by type, yet null is tested as an empty text and fails, so a form without
 * a colour does not pass. '#3B82F6' passes, the short '#38f' does not.
 */
const schema = z.object({
  name: requiredText(),
  description: optionalText(),
  color: z
    .string()
    .nullable()
    .refine((colour) => /^#[0-9a-f]{6}$/i.test(colour ?? ''), {
      // A function, so the text is looked up when the check fails and not once when the module
      // loads, before the language is settled.
      error: () => translate('expenseCategories.wrongColour'),
    }),
})

export const usualColour = '#3b82f6'

interface CategoryFormProps {
  /** a stored category, or null for a new one */
  category: ExpenseCategory | null
  changes: ReturnType<typeof useCategoryChanges>
  onClose: () => void
}

export function CategoryDialog({ open, ...form }: CategoryFormProps & { open: boolean }) {
  const { t } = useLanguage()
  return (
    <Dialog open={open} onOpenChange={form.onClose}>
      <DialogContent>
        <DialogHeader>
          <DialogTitle>{t(form.category ? 'expenseCategories.edit' : 'expenseCategories.add')}</DialogTitle>
        </DialogHeader>
        <CategoryForm {...form} />
      </DialogContent>
    </Dialog>
  )
}

/**
 * A stored category without a colour gets the usual one here, otherwise its form would fail the
 * colour check before anything was touched.
 */
const entriesOf = ({ name, description, color }: ExpenseCategory) => ({
  name,
  description,
  color: color || usualColour,
})

function CategoryForm({ category, changes, onClose }: CategoryFormProps) {
  const { t } = useLanguage()
  // The stored row and its refetched newest state both pass through `entriesOf`, so they have the
  // same three entries and the same fallback colour and can be compared field by field.
  const form = useForm(
    schema,
    category
      ? {
          values: entriesOf(category),
          newest: async () => entriesOf(await newestRow('expense_categories', category.id)),
        }
      : { defaultValues: { name: '', description: '', color: usualColour } },
  )
  return (
    <Form
      form={form}
      onSubmit={(entries, changed) => {
        // An update sends only the changed entries with the id, leaving the other columns as they
        // are stored; a new category sends all its entries.
        const saved = category
          ? changes.update.mutateAsync({ ...changed, id: category.id })
          : changes.add.mutateAsync(entries)
        // A failure resolves to false instead of rejecting, and `onClose` is skipped, so what was
        // typed stays on screen.
        return saved.then(onClose, () => false as const)
      }}
    >
      <FormField form={form} name="name" label={t('expenseCategories.name')}>
        {(field) => <TextInput {...field} />}
      </FormField>
      <FormField form={form} name="description" label={t('expenseCategories.description')}>
        {(field) => <TextInput {...field} />}
      </FormField>
      <FormField form={form} name="color" label={t('expenseCategories.colour')}>
        {({ value, ...field }) => <ColourInput {...field} value={value ?? ''} />}
      </FormField>
      <DialogFooter>
        <Button onClick={onClose}>{t('common.cancel')}</Button>
        <SubmitButton>{t(category ? 'common.save' : 'expenseCategories.add')}</SubmitButton>
      </DialogFooter>
    </Form>
  )
}
