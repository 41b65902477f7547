/*
 * Shows one form for both adding and editing a category. What `edited` holds decides between them:
 * a category fills the form with its entries and sends only the changes with its id, while a
 * parent starts an empty form and sends all entries with a new id. The dialog closes once saving
 * has succeeded; a failure goes to `told` and leaves the form open.
 */
import { useState } from 'react'
import { useWatch } from 'react-hook-form'
import { z } from 'zod'
import { newestRow } from '@/core/queries'
import { translate, useLanguage } from '@/core/texts'
import {
  Button,
  Dialog,
  DialogContent,
  DialogFooter,
  DialogHeader,
  DialogTitle,
  Form,
  FormField,
  Select,
  SubmitButton,
  TextInput,
  useForm,
  useLast,
} from '@/core/ui'
import { categoryWithDescendants } from '../records/descendants'
import { told } from '../records/changes'
import type { Category } from '../records/records'
import { CategoryColourField } from './CategoryColourField'
import { DEFAULT_CATEGORY_COLOR } from './categoryColors'
import type { CategoryManager } from './useCategoryManager'

/** The category that is edited, or where a new one will stand. */
export type EditedCategory = { category: Category } | { parent: string | null }

/**
 * Takes six hex digits in either case, such as #a1B2c3, but not the short #abc. The message is
 * looked up when the check fails, not when the module loads, so it follows the language in use by
 * then.
 */
export const colour = () =>
  z.string().regex(/^#[0-9a-f]{6}$/i, { error: () => translate('posConfig.categories.badColour') })

/**
 * The name is trimmed before its length is checked, so blanks alone count as missing.
 */
const schema = z.object({
  name: z
    .string()
    .trim()
    .min(1, { error: () => translate('posConfig.categories.nameMissing') }),
  color: colour(),
  parent_category_id: z.string().transform((id) => id || null),
})

/**
 * The form has no null: a root's parent becomes '' here, and the schema turns '' back into null on
 * the way out.
 */
const entriesOf = ({ name, color, parent_category_id }: Category) => ({
  name,
  color: color ?? DEFAULT_CATEGORY_COLOR,
  parent_category_id: parent_category_id ?? '',
})

interface FormProps {
  edited: EditedCategory
  categories: Category[]
  saveCategory: CategoryManager['saveCategory']
  onClose: () => void
}

export function CategoryDialog({ edited, ...rest }: Omit<FormProps, 'edited'> & { edited: EditedCategory | null }) {
  // `edited` is already null while the dialog closes, so the form is drawn from `last` instead.
  const last = useLast(edited)
  return (
    <Dialog open={edited !== null} onOpenChange={(open) => !open && rest.onClose()}>
      <DialogContent>{last && <CategoryForm edited={last} {...rest} />}</DialogContent>
    </Dialog>
  )
}

function CategoryForm({ edited, categories, saveCategory, onClose }: FormProps) {
  const { t } = useLanguage()
  // Made once for as long as the form is mounted: sending again after a failure repeats the same
  // id.
  const [newId] = useState(() => crypto.randomUUID())
  const category = 'category' in edited ? edited.category : null
  const given = ('parent' in edited && edited.parent) || ''
  const form = useForm(
    schema,
    category
      ? {
          values: entriesOf(category),
          // Passes through entriesOf as well, so that the newest row has the same shape as
          // `values` and the two can be compared.
          newest: async () => entriesOf(await newestRow('pos_product_categories', category.id)),
        }
      : { defaultValues: { name: '', color: DEFAULT_CATEGORY_COLOR, parent_category_id: given } },
  )
  // Watched, because the example, the note below the field and the wording for a new category
  // change as soon as another parent is chosen.
  const parent = useWatch({ control: form.control, name: 'parent_category_id' })
  const noParent = t('posConfig.categories.noParent')
  const example = t(parent ? 'posConfig.categories.subExample' : 'posConfig.categories.example')
  const addition = t(parent ? 'posConfig.categories.addSub' : 'posConfig.categories.add')

  const own = category ? categoryWithDescendants(categories, category.id) : new Set<string>()
  // Only roots can be chosen as a parent, and never the edited category itself.
  const offered = categories.filter(({ id, parent_category_id }) => parent_category_id === null && !own.has(id))
  // one that stands deeper is kept without being offered
  const deeper = offered.some(({ id }) => id === parent) ? undefined : categories.find(({ id }) => id === parent)
  // With Drinks > Wine > Red, editing Red finds Wine outside the offered roots. The select then
  // gets null as its value and Wine's name as its placeholder, while the form keeps Wine's id;
  // saving without touching the field leaves Red where it is.
  const options = [
    { value: '', label: noParent },
    ...offered.map(({ id, name, color }) => ({ value: id, label: name, colour: color ?? DEFAULT_CATEGORY_COLOR })),
  ]

  return (
    <>
      <DialogHeader>
        <DialogTitle>{category ? t('posConfig.categories.edit') : addition}</DialogTitle>
      </DialogHeader>
      <Form
        form={form}
        onSubmit={(entries, changes) =>
          saveCategory
            .mutateAsync(category ? { ...changes, id: category.id } : { ...entries, newId })
            .then(onClose, told)
        }
      >
        <FormField
          form={form}
          name="parent_category_id"
          label={t('posConfig.categories.parent')}
          help={parent ? t('posConfig.categories.parentNote') : t('posConfig.categories.noParentNote')}
        >
          {(field) => (
            <Select
              {...field}
              value={deeper ? null : field.value}
              placeholder={deeper?.name ?? noParent}
              options={options}
            />
          )}
        </FormField>
        <FormField form={form} name="name" label={t('posConfig.categories.name')}>
          {(field) => (
            // oxlint-disable-next-line jsx-a11y/no-autofocus -- the form was opened to type it
            <TextInput {...field} autoFocus placeholder={example} />
          )}
        </FormField>
        <FormField form={form} name="color" label={t('common.color')}>
          {(field) => <CategoryColourField {...field} own={t('posConfig.categories.ownColour')} />}
        </FormField>
        <DialogFooter>
          <Button onClick={onClose}>{t('common.cancel')}</Button>
          <SubmitButton>{category ? t('common.save') : addition}</SubmitButton>
        </DialogFooter>
      </Form>
    </>
  )
}
