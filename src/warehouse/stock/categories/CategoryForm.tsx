/*
 * A form that adds a category to a branch, or edits one if it is given. What the user enters must
 * pass the schema and then goes to saveWarehouseCategory. If that refuses, its message is returned
 * to the form, which stays open; otherwise onDone runs, as it does on cancel.
 */
import { useState } from 'react'
import { z } from 'zod'
import { useLanguage } from '@/core/texts'
import {
  ActionBar,
  Button,
  ColourChoice,
  Form,
  FormField,
  optionalText,
  requiredText,
  SubmitButton,
  TextInput,
  useForm,
} from '@/core/ui'
import type { StockCategory } from '../../shared/useStockCategories'
import { FIRST_COLOUR, useCategoryColours } from './colours'
import { type CategoryEntries, useCategoryWrites } from './useCategoryWrites'

/**
 * A colour is # and six hex digits in either case: #6366F1 passes, #63f does not.
 */
const schema = z.object({
  name: requiredText(),
  description: optionalText(),
  color: z
    .string()
    .regex(/^#[0-9a-f]{6}$/i)
    .default(FIRST_COLOUR),
})

export function CategoryForm({
  branchId,
  category,
  last,
  onDone,
}: {
  branchId: string
  category: StockCategory | null
  /** the highest place among the branch's categories, −1 without any */
  last: number
  onDone: () => void
}) {
  const { t } = useLanguage()
  const colours = useCategoryColours()
  const { saveWarehouseCategory } = useCategoryWrites(branchId)
  const form = useForm(schema, category ? { values: category } : {})
  // Made once per mount, so a new category that is submitted again after a failure is sent with
  // the same id and not with a fresh one.
  const [id] = useState(() => category?.id ?? crypto.randomUUID())

  const save = async (entries: CategoryEntries, changes: Partial<CategoryEntries>) => {
    // For a new category the second argument is null, which makes the save an insert.
    const refused = await saveWarehouseCategory(entries, category && changes, { id, last })
    if (refused) return refused
    onDone()
  }
  return (
    <Form
      form={form}
      onSubmit={save}
      foot={
        <ActionBar>
          <Button onClick={onDone}>{t('common.cancel')}</Button>
          <SubmitButton>{t(category ? 'warehouse.saveChanges' : 'warehouse.addCategory')}</SubmitButton>
        </ActionBar>
      }
    >
      <FormField form={form} name="name" label={t('warehouse.categoryName')}>
        {(field) => <TextInput {...field} />}
      </FormField>
      <FormField form={form} name="description" label={t('warehouse.categoryDescription')}>
        {(field) => <TextInput {...field} />}
      </FormField>
      <FormField form={form} name="color" label={t('warehouse.color')}>
        {(field) => <ColourChoice {...field} options={colours} own={t('warehouse.ownColour')} />}
      </FormField>
    </Form>
  )
}
